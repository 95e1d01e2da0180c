using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>Watches the shooter from one of several sides.</summary>
public sealed class RangeCamera : Component
{
    private const float Softness = 4;

    /// <summary>In the ship's space: from behind, from before, from the side.</summary>
    private static readonly Vector3[] Sides = [new(0, 14, -42), new(0, 14, 60), new(55, 22, 20)];

    public ShootingRange Range = null!;

    private int _side;
    private Vector3? _place;

    public void ChangeSide() => _side = (_side + 1) % Sides.Length;

    protected override void OnLateUpdate()
    {
        if (!Range.Shooter)
            return;
        var ship = Range.Shooter.Transform;
        var place = Vector3.Transform(Sides[_side], ship.Rotation);
        _place = Vector3.Lerp(_place ?? place, place, Scalars.Clamp01(Clock.UnscaledDelta * Softness));
        Transform.Position = ship.Position + _place.Value;
        Transform.LookAt(ship.Position + ship.Forward * 12);
    }
}
