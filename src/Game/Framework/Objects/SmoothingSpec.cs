using Quennarvolt.Game.Framework.Mathematics;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>How a value follows another one.</summary>
public enum SmoothingType
{
    /// <summary>Not at all.</summary>
    Ignore = 0,

    /// <summary>At once.</summary>
    NoSmooth = 1,

    /// <summary>By a fixed share of what is missing in each step, however long that is.</summary>
    Exp = 2,

    /// <summary>By half of what is missing in so many seconds.</summary>
    Lambda = 3,
}

/// <param name="Param">The share or the half-life.</param>
public readonly record struct SmoothingSpec(SmoothingType Type, float Param = 0)
{
    public float SmoothLinear(float current, float target, float dt) =>
        Type switch
        {
            SmoothingType.NoSmooth => target,
            SmoothingType.Exp => current - (current - target) * Param,
            SmoothingType.Lambda => MathHelper.LambdaApproach(current, target, Param, dt),
            _ => current,
        };

    /// <summary>Degrees; it turns the short way round.</summary>
    public float SmoothAngular(float current, float target, float dt) => SmoothLinear(MathHelper.Wrap(current - target, -180, 180), 0, dt) + target;
}
