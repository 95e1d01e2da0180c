using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>A minimum and a maximum; both belong to it.</summary>
public struct Range(float min, float max)
{
    public float Min = min;
    public float Max = max;

    public readonly float Length => Max - Min;

    public readonly float Centre => (Min + Max) / 2;

    public readonly bool Contains(float value) => MathHelper.IsInClosedRange(value, Min, Max);

    public readonly float GetRandom() => SharedRandom.Range(Min, Max);

    /// <summary>The value at that share of it, which is kept in 0 to 1.</summary>
    public readonly float Lerp(float share) => Scalars.Lerp(Min, Max, share);

    /// <summary>At which share of it the value lies, 0 to 1; 0 if it is empty.</summary>
    public readonly float InverseLerp(float value) => Scalars.InverseLerp(Min, Max, value);
}
