using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>
/// Shows the shooter from the side of a fixed point, from behind or from the front. The camera travels with the ship and turns around
/// it calmly.
/// </summary>
public sealed class RangeCamera : Component
{
    /// <summary>Share of the way to its place around the ship, and to what it looks at there, that the camera makes in a second.</summary>
    private const float Rate = 1;

    /// <summary>If the fixed point is further away, the camera is on the way there.</summary>
    private const float GreatestDistance = 100;

    private const float FollowDistance = 100;
    private const float FollowHeight = 30;

    /// <summary>The camera looks at a point so far beyond the ship that the ship isn't in the way.</summary>
    private const float LeadDistance = 30;

    private static readonly int ModeCount = Enum.GetValues<Mode>().Length;

    public ShootingRange Range = null!;

    /// <summary>The fixed point beside the road.</summary>
    public Vector3 Anchor;

    private Mode _mode;
    private ActorLogicShip? _shown;

    /// <summary>Flies where the ship flies, without turning, and takes the camera along.</summary>
    private SmoothedFollower _carrier = null!;

    /// <summary>What the camera looks at, seen from the ship.</summary>
    private Vector3 _look;

    private enum Mode
    {
        Anchor,
        FollowForward,
        FollowReverse,
    }

    /// <summary>The camera is at its new place at once.</summary>
    public void CycleMode()
    {
        _mode = (Mode)(((int)_mode + 1) % ModeCount);
        _shown = null;
    }

    protected override void OnStart()
    {
        _carrier = new SceneObject("Range camera's hold").Add<SmoothedFollower>();
        _carrier.Position = new SmoothingSpec(SmoothingType.NoSmooth);
        _carrier.Moment = SmoothedFollower.UpdateType.Manual;
        Transform.SetParent(_carrier.Transform);
    }

    protected override void OnLateUpdate()
    {
        if (Range.Shooter.OrNone() is not { } ship)
            return;
        var (place, look) = FindView(ship);
        float share = ship == _shown ? Scalars.Clamp01(Clock.Delta * Rate) : 1;
        _shown = ship;
        _carrier.Target = ship.Transform;
        _carrier.DoSmoothing(Clock.Delta);
        Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, place, share);
        _look = Vector3.Lerp(_look, look, share);
        Transform.LookAt(ship.Position + _look);
    }

    /// <summary>Where the camera wants to be and to look, seen from the ship.</summary>
    private (Vector3 Place, Vector3 Look) FindView(ActorLogicShip ship)
    {
        if (_mode == Mode.Anchor)
        {
            var way = Anchor - ship.Position;
            return (Vectors.Normalise(way) * MathF.Min(GreatestDistance, way.Length()), Vector3.Zero);
        }
        var ahead = _mode == Mode.FollowForward ? ship.Forward : -ship.Forward;
        return (ship.Up * FollowHeight - ahead * FollowDistance, ahead * LeadDistance);
    }
}
