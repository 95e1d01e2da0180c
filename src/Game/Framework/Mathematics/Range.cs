using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>A minimum and a maximum; both belong to it.</summary>
public struct Range(float min, float max)
{
    public float Min = min;
    public float Max = max;

    public readonly bool Contains(float value) => value >= Min && value <= Max;

    public readonly float GetRandom() => SharedRandom.Range(Min, Max);
}
