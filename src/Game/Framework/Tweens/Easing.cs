/*
 * Turns elapsed time into an eased fraction and blends floats, vectors, colours and rotations with
 * it. CalculateTime picks the formula and the Ease overloads apply its result; CurveOf samples
 * Ease to build a curve from keys. The private helpers hold one direction of a shape, and
 * CalculateTime mirrors them for the other: out is 1 - In(1 - x), and in-out joins two half-size
 * copies in the middle. No state is kept, so calls may come in any order.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Tweens;

/// <summary>Curves that shape the way from a start to an end.</summary>
public static partial class Easing
{
    private const int CurveSteps = 20;
    private const float HalfPi = MathF.PI / 2;
    /// <summary>
    /// Makes InBack dip to about -0.1, a tenth of the way, before it rises.
    /// </summary>
    private const float Overshoot = 1.70158f;
    /// <summary>
    /// In-out halves the curve and its dip. This larger value takes InBack down to about -0.2, so
    /// that a tenth is left after the halving.
    /// </summary>
    private const float InOutOvershoot = Overshoot * 1.525f;
    private const float ElasticPeriod = 0.3f;
    private const float InOutElasticPeriod = ElasticPeriod * 1.5f;

    public enum EaseType
    {
        Linear = 0,
        EaseIn = 1,
        EaseOut = 2,
        EaseInOut = 3,
        EaseInSine = 4,
        EaseOutSine = 5,
        EaseInOutSine = 6,
        EaseInExpo = 7,
        EaseOutExpo = 8,
        EaseInOutExpo = 9,
        EaseInCircle = 10,
        EaseOutCircle = 11,
        EaseInOutCircle = 12,
        EaseInElastic = 13,
        EaseOutElastic = 14,
        EaseInOutElastic = 15,
        EaseInBack = 16,
        EaseOutBack = 17,
        EaseInOutBack = 18,
        EaseInBounce = 19,
        EaseOutBounce = 20,
        EaseInOutBounce = 21,
    }

    /// <summary>The eased fraction: 0 at time 0, 1 at the end of the duration. Back and Elastic leave that range on the way.</summary>
    public static float CalculateTime(EaseType easing, float time, float duration)
    {
        // A way without length is at its end at once, and the division below never meets a 0.
        if (duration <= 0)
            return 1;
        // Not clamped, so callers decide what happens after the duration: Linear gives 1.5 at one
        // and a half durations, while EaseOut is back at 0 after two.
        float x = time / duration;
        // The halves of an in-out curve must meet at 0.5. EaseInOut gives 0.125 at x = 0.25 and
        // 0.875 at 0.75. A new EaseType needs an arm here, or the switch throws.
        return easing switch
        {
            EaseType.EaseIn => x * x,
            EaseType.EaseOut => -x * (x - 2),
            EaseType.EaseInOut => x < 0.5f ? 2 * x * x : 1 - 2 * Maths.Square(1 - x),
            EaseType.EaseInSine => 1 - MathF.Cos(x * HalfPi),
            EaseType.EaseOutSine => MathF.Sin(x * HalfPi),
            EaseType.EaseInOutSine => (1 - MathF.Cos(x * MathF.PI)) / 2,
            EaseType.EaseInExpo => InExpo(x),
            EaseType.EaseOutExpo => 1 - InExpo(1 - x),
            EaseType.EaseInOutExpo => x < 0.5f ? InExpo(2 * x) / 2 : 1 - InExpo(2 - 2 * x) / 2,
            EaseType.EaseInCircle => InCircle(x),
            EaseType.EaseOutCircle => 1 - InCircle(1 - x),
            EaseType.EaseInOutCircle => x < 0.5f ? InCircle(2 * x) / 2 : 1 - InCircle(2 - 2 * x) / 2,
            EaseType.EaseInElastic => InElastic(x, ElasticPeriod),
            EaseType.EaseOutElastic => 1 - InElastic(1 - x, ElasticPeriod),
            EaseType.EaseInOutElastic => x < 0.5f
                ? InElastic(2 * x, InOutElasticPeriod) / 2
                : 1 - InElastic(2 - 2 * x, InOutElasticPeriod) / 2,
            EaseType.EaseInBack => InBack(x, Overshoot),
            EaseType.EaseOutBack => 1 - InBack(1 - x, Overshoot),
            EaseType.EaseInOutBack => x < 0.5f ? InBack(2 * x, InOutOvershoot) / 2 : 1 - InBack(2 - 2 * x, InOutOvershoot) / 2,
            EaseType.EaseInBounce => 1 - OutBounce(1 - x),
            EaseType.EaseOutBounce => OutBounce(x),
            EaseType.EaseInOutBounce => x < 0.5f ? (1 - OutBounce(1 - 2 * x)) / 2 : (1 + OutBounce(2 * x - 1)) / 2,
            EaseType.Linear => x,
        };
    }

    /// <summary>The eased way as a curve, for clips.</summary>
    /// <param name="startTime">When the way begins.</param>
    public static Curve CurveOf(EaseType easing, float from, float to, float seconds, float startTime = 0)
    {
        return new Curve([.. Enumerable.Range(0, CurveSteps + 1).Select(KeyAt)]);

        CurveKey KeyAt(int step)
        {
            // The first and last keys have a neighbour on one side only, so their slope runs
            // between that one and the key itself.
            var (before, after) = (Math.Max(step - 1, 0), Math.Min(step + 1, CurveSteps));
            // Seconds must be above 0, since this divides by the time between keys. Linear from 0
            // to 10 in 2 seconds gives step 1 a slope of (1 - 0) / (0.2 - 0) = 5.
            float slope = (ValueAt(after) - ValueAt(before)) / (TimeAt(after) - TimeAt(before));
            return new(startTime + TimeAt(step), ValueAt(step), slope, slope);
        }

        float TimeAt(int step) => seconds * step / CurveSteps;
        // Steps stand in for time and duration, so the values don't depend on the seconds.
        float ValueAt(int step) => Ease(easing, step, CurveSteps, from, to);
    }

    /// <summary>
    /// Fractions outside 0 to 1 pass through: EaseInBack from 0 to 100 first falls to about -10.
    /// </summary>
    public static float Ease(EaseType easing, float time, float duration, float start, float end) =>
        start + (end - start) * CalculateTime(easing, time, duration);

    /// <summary>
    /// One fraction serves all components, so the way is a straight line whatever the curve.
    /// </summary>
    public static Vector2 Ease(EaseType easing, float time, float duration, Vector2 start, Vector2 end) =>
        start + (end - start) * CalculateTime(easing, time, duration);

    public static Vector3 Ease(EaseType easing, float time, float duration, Vector3 start, Vector3 end) =>
        start + (end - start) * CalculateTime(easing, time, duration);

    public static Vector4 Ease(EaseType easing, float time, float duration, Vector4 start, Vector4 end) =>
        start + (end - start) * CalculateTime(easing, time, duration);

    /// <summary>The colour never overshoots the end.</summary>
    public static Color Ease(EaseType easing, float time, float duration, Color start, Color end) =>
        Color.Lerp(start, end, CalculateTime(easing, time, duration));

    /// <summary>Turns along the shorter arc, without overshoot.</summary>
    public static Quaternion Ease(EaseType easing, float time, float duration, Quaternion start, Quaternion end) =>
        Quaternion.Slerp(start, end, Scalars.Clamp01(CalculateTime(easing, time, duration)));

    /// <summary>
    /// The power is still about 0.001 at 0, so the start needs its own arm to be exactly 0.
    /// </summary>
    private static float InExpo(float x) =>
        x switch
        {
            <= 0 => 0,
            1 => 1,
            _ => MathF.Pow(2, 10 * (x - 1)),
        };

    /// <summary>
    /// Max keeps the root from becoming NaN when x passes 1; the result then stays 1.
    /// </summary>
    private static float InCircle(float x) => 1 - MathF.Sqrt(MathF.Max(0, 1 - x * x));

    /// <summary>
    /// Taking off a quarter period makes the sine -1 at x = 1, so the swing reaches 1 without a
    /// jump.
    /// </summary>
    private static float InElastic(float x, float period) =>
        x switch
        {
            <= 0 => 0,
            >= 1 => 1,
            _ => -MathF.Pow(2, 10 * (x - 1)) * MathF.Sin((x - 1 - period / 4) * MathF.Tau / period),
        };

    /// <summary>
    /// Negative until x = overshoot / (overshoot + 1), about 0.63 for Overshoot.
    /// </summary>
    private static float InBack(float x, float overshoot) => x * x * ((overshoot + 1) * x - overshoot);

    private static float OutBounce(float x)
    {
        const float steepness = 7.5625f;
        const float unit = 1 / 2.75f;
        // Four parabolas that meet at 1, where the bounces hit the end. Between the hits the value
        // drops to 0.75, 0.9375 and 0.984375, so limits, centres and offsets must change together.
        return x switch
        {
            < unit => steepness * x * x,
            < 2 * unit => steepness * Maths.Square(x - 1.5f * unit) + 0.75f,
            < 2.5f * unit => steepness * Maths.Square(x - 2.25f * unit) + 0.9375f,
            _ => steepness * Maths.Square(x - 2.625f * unit) + 0.984375f,
        };
    }
}
