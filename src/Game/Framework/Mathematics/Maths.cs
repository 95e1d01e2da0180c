using System.Numerics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>Moves values towards others at a pace that doesn't depend on the frame rate.</summary>
public static partial class Maths
{
    private const float HalfToPowerGradient = -0.6852006f;

    /// <summary>The part of a distance that is covered in the time, when half of it is covered in each half-life.</summary>
    public static float LambdaDecay(float lambda, float dt) => lambda <= 0 ? 1 : 1 - MathF.Pow(2, -dt / lambda);

    /// <summary>The part of this distance that is covered in the time.</summary>
    /// <inheritdoc cref="LambdaDecay(float, float)"/>
    public static float LambdaDecay(float value, float lambda, float dt) => value * LambdaDecay(lambda, dt);

    /// <summary>Moves the value so that half of the way is left after each half-life, whatever the frame rate.</summary>
    public static float LambdaApproach(float value, float target, float lambda, float dt) =>
        value + LambdaDecay(target - value, lambda, dt);

    public static Vector2 LambdaApproach(Vector2 value, Vector2 target, float lambda, float dt) =>
        Vector2.Lerp(value, target, LambdaDecay(lambda, dt));

    public static Vector3 LambdaApproach(Vector3 value, Vector3 target, float lambda, float dt) =>
        Vector3.Lerp(value, target, LambdaDecay(lambda, dt));

    public static Quaternion LambdaApproach(Quaternion value, Quaternion target, float lambda, float dt) =>
        Quaternion.Lerp(value, target, LambdaDecay(lambda, dt));

    /// <summary>Does the same with the scaled time of this frame.</summary>
    public static float LambdaApproach(float value, float target, float lambda) => LambdaApproach(value, target, lambda, Clock.Delta);

    public static Vector2 LambdaApproach(Vector2 value, Vector2 target, float lambda) => LambdaApproach(value, target, lambda, Clock.Delta);

    public static Vector3 LambdaApproach(Vector3 value, Vector3 target, float lambda) => LambdaApproach(value, target, lambda, Clock.Delta);

    public static Quaternion LambdaApproach(Quaternion value, Quaternion target, float lambda) =>
        LambdaApproach(value, target, lambda, Clock.Delta);

    /// <summary>
    /// A quicker approximation of <see cref="LambdaApproach(float, float, float, float)"/>. It goes too far in steps of more than
    /// 1.4 half-lives.
    /// </summary>
    public static float EaseTowards(float value, float target, float lambda, float dt) =>
        value + (target - value) * (1 - HalfToPowerApprox(dt / lambda));

    /// <summary>Does the same with the scaled time of this frame.</summary>
    public static float EaseTowards(float value, float target, float lambda) => EaseTowards(value, target, lambda, Clock.Delta);

    /// <summary>One step of a spring that pulls a mass back to 0, while its damping takes speed away.</summary>
    /// <param name="externalForce">Pushes the mass in addition to the spring.</param>
    /// <returns>By how much the energy of spring and mass has changed.</returns>
    public static float StepSpring(
        ref float position,
        ref float velocity,
        float spring,
        float damping,
        float externalForce,
        float mass,
        float dt
    )
    {
        float before = EnergyOf(position, velocity);
        float acceleration = (externalForce - position * spring - velocity * damping) / mass;
        position += velocity * dt + acceleration * dt * dt / 2;
        velocity += acceleration * dt;
        return EnergyOf(position, velocity) - before;

        float EnergyOf(float position, float velocity) => (position * position * spring + velocity * velocity * mass) / 2;
    }

    /// <summary>Approximates 0.5 to that power by a straight line through its start.</summary>
    private static float HalfToPowerApprox(float power) => 1 + HalfToPowerGradient * power;
}
