using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>Watches the shooter from one of several sides.</summary>
public sealed class RangeCamera : Component
{
    private const float HalfLife = 0.17f;
    private const float LeastWidth = 36;

    /// <summary>In the ship's space: from behind, from before, from the side.</summary>
    private static readonly Vector3[] Sides = [new(0, 16, -46), new(0, 16, 150), new(95, 30, 35)];

    public ShootingRange Range = null!;

    private SmoothedFollower _ship = null!;
    private Camera _camera = null!;
    private float _fieldOfView;
    private int _side;

    public void ChangeSide() => _side = (_side + 1) % Sides.Length;

    /// <summary>The track's own cameras would cut in.</summary>
    protected override void OnStart()
    {
        GameCameraManager.Instance.OrNone()?.Object.SetActive(false);
        foreach (var camera in World.FindAll<GameCamera>())
            camera.Object.SetActive(false);
        _camera = Get<Camera>()!;
        _fieldOfView = _camera.FieldOfView;
        _ship = new SceneObject("Range camera's hold").Add<SmoothedFollower>();
        _ship.Position = new SmoothingSpec(SmoothingType.NoSmooth);
        _ship.Rotation = new SmoothingSpec(SmoothingType.Lambda, HalfLife);
        _ship.Moment = SmoothedFollower.UpdateType.Manual;
        Transform.SetParent(_ship.Transform);
        Transform.LocalPosition = Sides[_side];
    }

    protected override void OnLateUpdate()
    {
        if (!Range.Shooter)
            return;
        var ship = Range.Shooter.Transform;
        _ship.Target = ship;
        _ship.DoSmoothing(Clock.UnscaledDelta);
        Transform.LocalPosition = MathHelper.LambdaApproach(Transform.LocalPosition, Sides[_side], HalfLife, Clock.UnscaledDelta);
        Transform.LookAt(ship.Position + ship.Forward * 30);

        // Upright, the view would be too narrow for what happens around the ship.
        float wide = _camera.GetFovToAchieveHorizontalViewportSize(ship.Position, LeastWidth);
        _camera.FieldOfView = MathHelper.EaseTowards(_camera.FieldOfView, MathF.Max(_fieldOfView, wide), HalfLife, MathF.Min(Clock.UnscaledDelta, HalfLife));
    }
}
