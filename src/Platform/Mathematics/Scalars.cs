using System.Runtime.CompilerServices;

namespace Quennarvolt.Platform.Mathematics;

public static class Scalars
{
    /// <summary>Raises to the minimum, then lowers to the maximum: bounds that cross give the maximum.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Clamp(float value, float min, float max) => MathF.Min(MathF.Max(value, min), max);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Clamp01(float value) => Clamp(value, 0, 1);

    /// <summary>Blend with the factor kept in 0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Lerp(float from, float to, float factor) => from + (to - from) * Clamp01(factor);

    /// <summary>Where the value lies between two others, 0 to 1; 0 when they are equal.</summary>
    public static float InverseLerp(float from, float to, float value) =>
        from == to ? 0 : Clamp01((value - from) / (to - from));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float MoveTowards(float from, float to, float step) =>
        MathF.Abs(to - from) <= step ? to : from + MathF.Sign(to - from) * step;

    /// <summary>The value wrapped into 0 to length, also from below.</summary>
    public static float Repeat(float value, float length) => Clamp(value - MathF.Floor(value / length) * length, 0, length);

    public static float PingPong(float value, float length) => length - MathF.Abs(Repeat(value, length * 2) - length);

    public static float SmoothStep(float factor)
    {
        factor = Clamp01(factor);
        return factor * factor * (3 - 2 * factor);
    }
}
