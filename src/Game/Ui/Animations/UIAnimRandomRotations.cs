/*
 * Turns all targets about z by the same angle each frame, on unscaled time, and draws a new speed
 * and a new wait when the countdown runs out.
 */
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Spins its targets at a speed that changes at random, like an instrument that looks for something.</summary>
public sealed class UIAnimRandomRotations : UIAnim
{
    public Range DegreesPerSecond = new(50, 160);
    public float SpeedMulti = 1;
    public bool RandomDirection = true;

    /// <summary>Seconds until the speed changes.</summary>
    public Range ChangeInterval = new(0.4f, 1.4f);

    public Transform[] Targets = [];

    private float _speed;
    private float _untilChange;

    protected override void OnEnabled() => ChangeSpeed();

    protected override void OnUpdate()
    {
        // A positive speed turns clockwise: 100 degrees per second over 0.02 s give -2 degrees.
        float degrees = -Clock.UnscaledDelta * _speed * SpeedMulti;
        // The turn is added to each target's present rotation, so differences between their angles
        // remain.
        foreach (var target in Targets)
            target.LocalRotation *= Rotations.Euler(0, 0, degrees);
        _untilChange -= Clock.UnscaledDelta;
        if (_untilChange <= 0)
            ChangeSpeed();
    }

    private void ChangeSpeed()
    {
        _speed = DegreesPerSecond.GetRandom();
        // Half a turn of luck flips the sign; without RandomDirection the drawn sign stands.
        if (RandomDirection && SharedRandom.Range(0, 2) == 0)
            _speed = -_speed;
        _untilChange = ChangeInterval.GetRandom();
    }
}
