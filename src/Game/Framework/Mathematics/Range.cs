using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>A minimum and a maximum, which both belong to the range.</summary>
public struct Range(float min, float max)
{
    public float Min = min;
    public float Max = max;

    public readonly float Length => Max - Min;

    public readonly float Centre => (Min + Max) / 2;

    public readonly bool Contains(float value) => Maths.IsInClosedRange(value, Min, Max);

    public readonly float GetRandom() => SharedRandom.Range(Min, Max);

    /// <summary>The value at that share of the range. The share is limited to 0 to 1.</summary>
    public readonly float Lerp(float share) => Scalars.Lerp(Min, Max, share);

    /// <summary>The share of the range at which the value lies, from 0 to 1. It is 0 for an empty range.</summary>
    public readonly float InverseLerp(float value) => Scalars.InverseLerp(Min, Max, value);
}
