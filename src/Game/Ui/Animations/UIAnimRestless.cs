/*
 * Draws a wanted speed and scale at random intervals and lets the present ones approach them each
 * frame, so that neither jumps. The angle is kept here and replaces the object's rotation, while
 * the scale is read back from X and written to all three axes.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Turns to and fro and breathes at random, like an instrument that looks for something.</summary>
public sealed class UIAnimRestless : UIAnim
{
    private const float HalfLife = 0.12f;

    /// <summary>To either side.</summary>
    public Range DegreesPerSecond = new(50, 160);

    public Range Scale = new(0.92f, 1.06f);

    /// <summary>Seconds until both change.</summary>
    public Range Interval = new(0.4f, 1.4f);

    private float _untilChange;
    private float _wantedSpeed;
    private float _wantedScale = 1;
    private float _speed;
    private float _angle;

    protected override void OnUpdate()
    {
        float delta = Clock.UnscaledDelta;
        _untilChange -= delta;
        // The countdown starts at 0, so the first update already draws both values.
        if (_untilChange <= 0)
        {
            _untilChange = Interval.GetRandom();
            // A drawn 0 becomes -1 and a 1 stays 1, which gives the direction.
            _wantedSpeed = DegreesPerSecond.GetRandom() * (SharedRandom.Range(0, 2) * 2 - 1);
            _wantedScale = Scale.GetRandom();
        }
        _speed = MathHelper.LambdaApproach(_speed, _wantedSpeed, HalfLife, delta);
        // Keeps the angle within one turn: 359 + 100 * 0.02 = 361 becomes 1.
        _angle = (_angle + _speed * delta) % 360;
        Transform.LocalRotation = Rotations.Euler(0, 0, _angle);
        Transform.LocalScale = new Vector3(MathHelper.LambdaApproach(Transform.LocalScale.X, _wantedScale, HalfLife, delta));
    }
}
