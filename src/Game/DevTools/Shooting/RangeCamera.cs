using System.Numerics;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>Watches the shooter from one of several sides.</summary>
public sealed class RangeCamera : Component
{
    private const float Softness = 4;

    /// <summary>In the ship's space: from behind, from before, from the side.</summary>
    private static readonly Vector3[] Sides = [new(0, 16, -46), new(0, 16, 150), new(95, 30, 35)];

    public ShootingRange Range = null!;

    private int _side;
    private Vector3? _place;

    public void ChangeSide() => _side = (_side + 1) % Sides.Length;

    /// <summary>The track's own cameras would cut in.</summary>
    protected override void OnStart()
    {
        GameCameraManager.Instance.OrNone()?.Object.SetActive(false);
        foreach (var camera in World.FindAll<GameCamera>())
            camera.Object.SetActive(false);
    }

    protected override void OnLateUpdate()
    {
        if (!Range.Shooter)
            return;
        var ship = Range.Shooter.Transform;
        var place = Vector3.Transform(Sides[_side], ship.Rotation);
        _place = Vector3.Lerp(_place ?? place, place, Scalars.Clamp01(Clock.UnscaledDelta * Softness));
        Transform.Position = ship.Position + _place.Value;
        Transform.LookAt(ship.Position + ship.Forward * 30);
    }
}
