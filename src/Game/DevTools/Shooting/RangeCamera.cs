using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>Shows the shooter from a fixed point beside the road, from behind or from the front.</summary>
public sealed class RangeCamera : Component
{
    private const float HalfLife = 0.17f;
    private const float LeastWidth = 36;

    /// <summary>If the ship is further away, the fixed point follows it, and so the view swings around the ship.</summary>
    private const float GreatestDistance = 100;

    private const float FollowDistance = 100;
    private const float FollowHeight = 30;

    /// <summary>The camera looks at a point so far beyond the ship that the ship isn't in the way.</summary>
    private const float LeadDistance = 30;

    private static readonly int ModeCount = Enum.GetValues<Mode>().Length;

    public ShootingRange Range = null!;

    /// <summary>The fixed point beside the road.</summary>
    public Vector3 Anchor;

    private SmoothedFollower _ship = null!;
    private Camera _camera = null!;
    private float _fieldOfView;
    private Mode _mode;

    private enum Mode
    {
        Anchor,
        FollowForward,
        FollowReverse,
    }

    /// <summary>Place of the camera in the ship's space.</summary>
    private Vector3 Place
    {
        get
        {
            var way = _ship.Transform.ToLocalPoint(Anchor);
            return _mode switch
            {
                Mode.FollowForward => new Vector3(0, FollowHeight, -FollowDistance),
                Mode.FollowReverse => new Vector3(0, FollowHeight, FollowDistance),
                _ => way * MathF.Min(1, GreatestDistance / way.Length()),
            };
        }
    }

    /// <summary>The camera is at its new place at once.</summary>
    public void CycleMode()
    {
        _mode = (Mode)(((int)_mode + 1) % ModeCount);
        Transform.LocalPosition = Place;
    }

    protected override void OnStart()
    {
        _camera = GetInChildren<Camera>()!;
        _fieldOfView = _camera.FieldOfView;
        _ship = new SceneObject("Range camera's hold").Add<SmoothedFollower>();
        _ship.Position = new SmoothingSpec(SmoothingType.NoSmooth);
        _ship.Rotation = new SmoothingSpec(SmoothingType.Lambda, HalfLife);
        _ship.Moment = SmoothedFollower.UpdateType.Manual;
        Transform.SetParent(_ship.Transform);
    }

    protected override void OnLateUpdate()
    {
        if (!Range.Shooter)
            return;
        var ship = Range.Shooter.Transform;
        _ship.Target = ship;
        _ship.DoSmoothing(Clock.UnscaledDelta);
        Transform.LocalPosition = MathHelper.LambdaApproach(Transform.LocalPosition, Place, HalfLife, Clock.UnscaledDelta);
        float lead = _mode switch
        {
            Mode.FollowForward => LeadDistance,
            Mode.FollowReverse => -LeadDistance,
            _ => 0,
        };
        Transform.LookAt(ship.Position + ship.Forward * lead);

        // In an upright window the view would be too narrow for what happens around the ship.
        float wide = _camera.GetFovToAchieveHorizontalViewportSize(ship.Position, LeastWidth);
        _camera.FieldOfView = MathHelper.EaseTowards(_camera.FieldOfView, MathF.Max(_fieldOfView, wide), HalfLife, MathF.Min(Clock.UnscaledDelta, HalfLife));
    }
}
