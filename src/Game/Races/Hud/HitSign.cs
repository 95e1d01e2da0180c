using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Actors.Words;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>Shows at the edge of the picture that the rival was hit out of sight, such as by a mine far behind.</summary>
public sealed class HitSign : InterfacePart
{
    private const float SecondsShown = 0.9f;
    private const float FadeSeconds = 0.25f;
    private const float Pulse = 1.4f;

    /// <summary>Distance from the middle of the sign to the edges of the picture.</summary>
    private static readonly Vector2 Margin = new(90, 60);

    public FadeGroup Fade = null!;
    public FloatingWords SignPlace = null!;

    private ActorLogicShip? _rival;
    private float _secondsLeft;

    private InterfaceRect Sign => Rect;

    protected override void OnEnabled() => (_secondsLeft, Fade.Alpha) = (0, 0);

    protected override void OnUpdate()
    {
        _secondsLeft -= Clock.UnscaledDelta;
        Fade.Alpha = Scalars.Clamp01(_secondsLeft / FadeSeconds);
        if (Fade.Alpha > 0)
            SignPlace.Settle();
        else
            SignPlace.Leave();
        var rival = RaceSession.Round?.OpponentShip;
        if (rival == _rival)
            return;
        _rival = rival;
        if (rival)
            rival.Damaged += _ => OnHit(rival);
    }

    private void OnHit(ActorLogicShip rival)
    {
        if (RaceSession.Round is not { State: Round.RoundState.Racing } || PlaceAtEdge(rival) is not { } place)
            return;
        Sign.LocalPosition = new Vector3(place, 0);
        if (_secondsLeft <= 0)
            Tweening.PingScale(this, Pulse, FadeSeconds);
        _secondsLeft = SecondsShown;
    }

    /// <summary>Where the sign goes; null if the ship can be seen.</summary>
    private Vector2? PlaceAtEdge(ActorLogicShip ship)
    {
        if (SceneCameras.ActiveCamera.OrNone() is not { } camera)
            return null;
        var area = Sign.ParentRect!.Area;
        var seen = camera.WorldToScreen(ship.TargetPos);
        bool isAhead = seen.Z > 0;
        if ((isAhead && ship.TargetPos.IsOnScreen(camera)) || !Sign.ParentRect.ScreenToLocal(new Vector2(seen.X, seen.Y), out var place))
            return null;
        // A ship behind the camera counts as below the picture.
        if (!isAhead)
            place = new Vector2(area.Centre.X * 2 - place.X, area.Min.Y);
        return Vector2.Clamp(place, area.Min + Margin, area.Max - Margin);
    }
}
