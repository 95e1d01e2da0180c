using System.Numerics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Framework.Mathematics;

public static class MathHelper
{
    /// <summary>The part of a distance that is covered in the time, when half of it is covered in each half-life.</summary>
    public static float LambdaDecay(float lambda, float dt) => lambda <= 0 ? 1 : 1 - MathF.Pow(2, -dt / lambda);

    /// <summary>Moves the value so that half of the way is left after each half-life, whatever the frame rate.</summary>
    public static float LambdaApproach(float value, float target, float lambda, float dt) =>
        value + (target - value) * LambdaDecay(lambda, dt);

    public static Vector2 LambdaApproach(Vector2 value, Vector2 target, float lambda, float dt) =>
        Vector2.Lerp(value, target, LambdaDecay(lambda, dt));

    public static Vector3 LambdaApproach(Vector3 value, Vector3 target, float lambda, float dt) =>
        Vector3.Lerp(value, target, LambdaDecay(lambda, dt));

    public static Quaternion LambdaApproach(Quaternion value, Quaternion target, float lambda, float dt) =>
        Quaternion.Lerp(value, target, LambdaDecay(lambda, dt));

    /// <summary>In this frame's scaled time.</summary>
    public static float LambdaApproach(float value, float target, float lambda) =>
        LambdaApproach(value, target, lambda, Clock.Delta);

    public static Vector2 LambdaApproach(Vector2 value, Vector2 target, float lambda) =>
        LambdaApproach(value, target, lambda, Clock.Delta);

    public static Vector3 LambdaApproach(Vector3 value, Vector3 target, float lambda) =>
        LambdaApproach(value, target, lambda, Clock.Delta);

    public static Quaternion LambdaApproach(Quaternion value, Quaternion target, float lambda) =>
        LambdaApproach(value, target, lambda, Clock.Delta);

    /// <summary>Pulls an offset back to 0 like a spring, through it and back again. Half of its speed is lost in each half-life.</summary>
    public static void StepSpring(ref Vector2 offset, ref Vector2 speed, float swingsPerSecond, float halfLife, float dt)
    {
        float pull = MathF.Tau * swingsPerSecond;
        speed = (speed - offset * (pull * pull * dt)) * (1 - LambdaDecay(halfLife, dt));
        offset += speed * dt;
    }

    /// <summary>The height at x of the line through two points, also beyond them.</summary>
    public static float Lerp(float x1, float y1, float x2, float y2, float x) => (y2 - y1) / (x2 - x1) * (x - x1) + y1;

    /// <summary>From the minimum up to, but without, the maximum.</summary>
    public static float Wrap(float value, float closedMin, float openMax)
    {
        if (value >= closedMin && value < openMax)
            return value;
        float range = openMax - closedMin;
        float offset = (value - closedMin) % range;
        if (offset < 0)
            offset += range;
        return offset < range ? offset + closedMin : closedMin;
    }

    public static int Wrap(int value, int closedMin, int openMax)
    {
        if (value >= closedMin && value < openMax)
            return value;
        int range = openMax - closedMin;
        if (range == 0)
            return value;
        int offset = (value - closedMin) % range;
        return (offset < 0 ? offset + range : offset) + closedMin;
    }
}
