using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Mathematics;

/// <summary>The one random source of the game's logic; seeded, it repeats itself.</summary>
public static class SharedRandom
{
    static SharedRandom() => StaticState.OnReset(() => _source = new Random());

    private static Random _source = new();

    public static void Seed(int seed) => _source = new Random(seed);

    /// <summary>0 to 1, both ends possible.</summary>
    public static float Value => _source.Next(1 << 24) / (float)((1 << 24) - 1);

    /// <summary>Both ends possible.</summary>
    public static float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>The upper end is excluded; an empty range gives its lower end.</summary>
    public static int Range(int from, int to) => to <= from ? from : _source.Next(from, to);

    public static Vector3 OnUnitSphere
    {
        get
        {
            float y = Range(-1f, 1f);
            float angle = Range(0, MathF.Tau);
            float radius = MathF.Sqrt(1 - y * y);
            return new Vector3(radius * MathF.Cos(angle), y, radius * MathF.Sin(angle));
        }
    }

    public static Vector3 InUnitSphere => OnUnitSphere * MathF.Cbrt(Value);

    public static Vector2 InUnitCircle
    {
        get
        {
            float angle = Range(0, MathF.Tau);
            return new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * MathF.Sqrt(Value);
        }
    }
}
