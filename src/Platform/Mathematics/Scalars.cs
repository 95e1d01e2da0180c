using System.Runtime.CompilerServices;

namespace Quennarvolt.Platform.Mathematics;

public static class Scalars
{
    /// <summary>Raises to the minimum, then lowers to the maximum: bounds that cross give the maximum.</summary>
    /// <remarks>The native functions are one instruction each on any processor. Others take ten to tell 0 from -0.</remarks>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Clamp(float value, float min, float max) => float.MinNative(float.MaxNative(value, min), max);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Clamp01(float value) => Clamp(value, 0, 1);

    /// <summary>Blend with the factor kept in 0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Lerp(float from, float to, float factor) => from + (to - from) * Clamp01(factor);

    /// <summary>Where the value lies between two others, 0 to 1; 0 when they are equal.</summary>
    public static float InverseLerp(float from, float to, float value) => from == to ? 0 : Clamp01((value - from) / (to - from));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float MoveTowards(float from, float to, float step) =>
        MathF.Abs(to - from) <= step ? to
        : to > from ? from + step
        : from - step;

    /// <summary>
    /// The angle in radians that has this cosine, which is in -1 to 1. It is off by 3e-7 at most, and takes a fraction of the C library's
    /// time.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float ArcCosine(float cosine)
    {
        // In pairs, the terms don't wait for each other.
        float x = MathF.Abs(cosine);
        float square = x * x;
        float low = 1.5707963268f - 0.2145988016f * x + (0.0889789874f - 0.0501743046f * x) * square;
        float high = 0.0308918810f - 0.0170881256f * x + (0.0066700901f - 0.0012624911f * x) * square;
        float angle = (low + high * (square * square)) * MathF.Sqrt(1 - x);
        return cosine < 0 ? MathF.PI - angle : angle;
    }

    /// <summary>The value wrapped into 0 to length, also from below.</summary>
    public static float Repeat(float value, float length) => Clamp(value - MathF.Floor(value / length) * length, 0, length);

    public static float PingPong(float value, float length) => length - MathF.Abs(Repeat(value, length * 2) - length);

    public static float SmoothStep(float factor)
    {
        factor = Clamp01(factor);
        return factor * factor * (3 - 2 * factor);
    }
}
