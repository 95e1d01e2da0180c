/*
 * Draws where living, active followers near the camera look ahead to, and short news of those that
 * come and go. Begin subscribes to two events of the register, whose handlers add entries to one
 * list; Draw drops the entries that have run out and shows the rest. Each Begin needs its End
 * before the next one, or the handlers would be subscribed twice and tell everything double.
 */
using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Shows where everybody on the track steers, and for a moment who has come and who has gone.</summary>
internal sealed class FollowerLines
{
    private const float SecondsOfNews = 2;

    private static readonly Color News = Color.Hex(0xFFD34A);

    /// <summary>
    /// Place is where the follower was when the news was made, so the text stays there after the
    /// follower has moved on.
    /// </summary>
    private readonly List<(string Text, Vector3 Place, double Until)> _news = [];

    public static Color ColorOf(ActorLogicBase actor) => actor.Allegiance == Allegiance.Player ? Color.Hex(0x02DFF9) : Color.Hex(0xFF6AA8);

    public void Begin()
    {
        ActorRegister.SplinerAdded += OnAdded;
        ActorRegister.SplinerRemoved += OnRemoved;
    }

    public void End()
    {
        ActorRegister.SplinerAdded -= OnAdded;
        ActorRegister.SplinerRemoved -= OnRemoved;
        _news.Clear();
    }

    /// <param name="reach">Distance from the camera up to which there are lines.</param>
    public void Draw(Vector3 camera, float reach)
    {
        foreach (var follower in ActorRegister.Spliners)
            if (follower.IsActorAlive && follower.Object.IsActiveInHierarchy && Vector3.Distance(follower.Position, camera) < reach)
            {
                DebugDraw.DrawLine(follower.Position, follower.PosLookAhead, ColorOf(follower));
                DebugDraw.DrawStar(follower.PosLookAhead, innerRadius: 0.4f, outerRadius: 2, ColorOf(follower));
            }
        // Old news goes before the test of distance, so entries also run out while the camera is
        // far away.
        _news.RemoveAll(static news => news.Until < Clock.UnscaledTime);
        foreach (var (text, place, _) in _news)
            if (Vector3.Distance(place, camera) < reach)
                DebugDraw.DrawText(place, text, News);
    }

    private void OnAdded(ActorLogicSpliner follower) => Tell(follower, "comes");

    private void OnRemoved(ActorLogicSpliner follower) => Tell(follower, "goes");

    private void Tell(ActorLogicSpliner follower, string what) =>
        _news.Add(($"{follower.ActorData.DisplayName} {what}", follower.Position, Clock.UnscaledTime + SecondsOfNews));
}
