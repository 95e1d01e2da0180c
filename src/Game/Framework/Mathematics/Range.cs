using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>A minimum and a maximum; both belong to it.</summary>
public struct Range(float min, float max)
{
    public float Min = min;
    public float Max = max;

    public readonly float Length => Max - Min;

    public readonly float Centre => (Min + Max) / 2;

    public readonly bool Contains(float value) => value >= Min && value <= Max;

    public readonly float GetRandom() => SharedRandom.Range(Min, Max);

    public readonly float Lerp(float factor) => Scalars.Lerp(Min, Max, factor);

    public readonly float InverseLerp(float value) => Scalars.InverseLerp(Min, Max, value);
}
