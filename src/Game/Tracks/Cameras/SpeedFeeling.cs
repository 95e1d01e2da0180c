using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>
/// The faster the target flies, the wider its camera sees, the more the wind can be seen and the more the world streaks
/// past, but never the ship itself. Whatever stops the ship shakes the camera.
/// </summary>
public sealed class SpeedFeeling : Component
{
    private const float SlowSpeed = 80;
    private const float TopSpeed = 260;
    private const float WiderAtTopSpeed = 0.16f;
    private const float Lambda = 0.2f;
    private const float ShipRadius = 9;
    private const float StrongestWind = 60;

    /// <summary>Speed that a ship may lose in a second by braking, without a jolt.</summary>
    private const float HardestBraking = 320;
    private const float SmallestJolt = 8;
    private const float StrongestJolt = 60;

    public ParticleSystem? Wind;

    /// <summary>The camera's field of view for a target at rest.</summary>
    public float FieldOfView;

    private GameCamera _camera = null!;
    private float _strength;
    private float _speed;

    protected override void OnCreated()
    {
        _camera = Get<GameCamera>()!;
        FieldOfView = _camera.Camera.FieldOfView;
    }

    protected override void OnLateUpdate()
    {
        ShakeWhenStopped();
        float wanted = Scalars.InverseLerp(SlowSpeed, TopSpeed, _speed);
        _strength = Maths.LambdaApproach(_strength, wanted, Lambda);
        _camera.Camera.FieldOfView = FieldOfView * (1 + WiderAtTopSpeed * _strength);
        if (Wind)
            Wind.Rate = StrongestWind * _strength;
        ViewEffects.SpeedBlur = _strength;
        if (_camera.Target is not { } target)
            return;
        var ship = _camera.Camera.WorldToViewport(target.Position);
        float radius = ShipRadius / MathF.Max(1, ship.Z) / Camera.SlopeOf(_camera.Camera.FieldOfView) / 2;
        ViewEffects.SharpSpot = new Vector3(ship.X, ship.Y, radius);
    }

    protected override void OnDisabled() => ViewEffects.SpeedBlur = 0;

    private void ShakeWhenStopped()
    {
        float before = _speed;
        _speed = _camera.TargetSpeed;
        float jolt = before - _speed - HardestBraking * Clock.Delta;
        if (jolt > SmallestJolt && _speed > 0)
            _camera.Shake(decayLambda: 0.12f, MathF.Min(1, jolt / StrongestJolt), frequency: 9);
    }
}
