/*
 * Collects lines of text about a brain and writes them in a column below its actor, while the line
 * to its target and the radar marks are drawn in the world. Draw reads the brain afresh on each
 * call and keeps nothing, so it has to be called for every frame that should show it. Parts that
 * the brain lacks are left out.
 */
using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Shows what a brain is doing, how much waits until that is done, whom it sees and is after, and what it holds the best target worth.</summary>
internal static class BrainLines
{
    private const float BelowActor = 6;
    private const float LineHeight = 5;

    private static readonly Color Thought = Color.Hex(0xB99CFF);
    private static readonly Color Seen = Color.Hex(0x4DE06A);

    public static void Draw(BrainActorBase brain)
    {
        var actor = brain.OwnerActor;
        var lines = new List<string>();
        // Relies on the order of the enum: it covers the kinds from Move up to, but without, All.
        for (var type = BehaviourKind.Move; type < BehaviourKind.All; type++)
            if (brain.GetBehaviour(type) is { } top)
                lines.Add($"{top.BehaviourType}{DescribeOthers(brain, type, top)}");
        if (brain.BehaviourControllingOrientation)
            lines.Add("turns by itself");
        if (brain.Target.OrNone() is { } target)
        {
            lines.Add(
                $"after {target.ActorData.DisplayName} for {brain.TimeSinceTargetAssigned:0} s{(brain.TargetInfo is { IsFullyOnScreen: false } ? ", out of sight" : "")}"
            );
            DebugDraw.DrawLine(actor.LookOrigin, target.TargetPos, Thought);
        }
        // Matches only a list with at least one entry, and takes the first as the best.
        if (brain.KnowledgeSystem?.KnowledgeList is [var best, ..] known)
            lines.Add($"knows {known.Count}, the best worth {best.ThreatValue:0}");
        if (brain is BrainSpliner { KnowledgeSysSpliner: { } radar })
            DrawRadar(actor, radar);
        // The first text is 6 below the actor and each further one 5 lower, so the third is at 16.
        for (int i = 0; i < lines.Count; i++)
            DebugDraw.DrawText(actor.Position, lines[i], Thought, offset: -Vector3.UnitY * (BelowActor + i * LineHeight));
    }

    private static string DescribeOthers(BrainActorBase brain, BehaviourKind type, BehaveBase top)
    {
        // The stack size includes the behaviour on top, so 3 gives ", 2 waiting" and 1 gives
        // nothing.
        string waiting = brain.GetBehaviourStackSize(type) is > 1 and var size ? $", {size - 1} waiting" : "";
        return brain.GetDefaultBehaviour(type) is var usual && usual != top.BehaviourType ? $"{waiting}, usually {usual}" : waiting;
    }

    /// <summary>Marks the ships on the radar. Those that it hasn't seen for a moment fade.</summary>
    private static void DrawRadar(ActorLogicBase actor, KnowledgeSystemSpliner radar)
    {
        foreach (var seen in radar.ObjectsBehind.Concat(radar.ObjectsInFront))
        {
            if (!seen.Ship)
                continue;
            // Freshness serves as opacity, so it is limited to the range from 0 to 1.
            var color = Seen.WithAlpha(Scalars.Clamp01(seen.Freshness));
            DebugDraw.DrawStar(seen.Ship.TargetPos, innerRadius: 0.4f, outerRadius: 2, color, seen.Ship.Transform);
            DebugDraw.DrawLine(seen.Ship.TargetPos, actor.TargetPos, color);
        }
    }
}
