using Quennarvolt.Game.Framework.Mathematics;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>How a value follows another one.</summary>
public enum SmoothingType
{
    /// <summary>The value doesn't follow.</summary>
    Ignore = 0,

    /// <summary>The value is always the same as the other one.</summary>
    NoSmooth = 1,

    /// <summary>Each step closes a fixed share of the gap, however long the step is.</summary>
    Exp = 2,

    /// <summary>Half of the gap is closed in so many seconds.</summary>
    Lambda = 3,
}

/// <param name="Param">The share for <see cref="SmoothingType.Exp"/>, the half-life for <see cref="SmoothingType.Lambda"/>.</param>
public readonly record struct SmoothingSpec(SmoothingType Type, float Param = 0)
{
    public float SmoothLinear(float current, float target, float dt) =>
        Type switch
        {
            SmoothingType.NoSmooth => target,
            SmoothingType.Exp => current - (current - target) * Param,
            SmoothingType.Lambda => Maths.LambdaApproach(current, target, Param, dt),
            SmoothingType.Ignore => current,
        };

    /// <summary>In degrees. The value turns the shorter way round.</summary>
    public float SmoothAngular(float current, float target, float dt) =>
        SmoothLinear(MathF.IEEERemainder(current - target, 360), 0, dt) + target;
}
