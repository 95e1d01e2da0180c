using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Mathematics;

/// <summary>The one random source of the game's logic. What is only looked at uses sources of its own.</summary>
public static class SharedRandom
{
    private static RandomSource _source = new(Environment.TickCount);

    static SharedRandom() => StaticState.OnReset(() => Seed(Environment.TickCount));

    public static RandomSource Source => _source;

    public static float Value => _source.Value;

    public static Vector2 OnUnitCircle => _source.OnUnitCircle;

    public static Vector3 OnUnitSphere => _source.OnUnitSphere;

    public static void Seed(int seed) => _source = new RandomSource(seed);

    /// <summary>Both ends possible.</summary>
    public static float Range(float from, float to) => _source.Range(from, to);

    /// <summary>The upper end is excluded; an empty range gives its lower end.</summary>
    public static int Range(int from, int to) => _source.Range(from, to);
}
