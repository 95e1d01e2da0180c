using System.Numerics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Mathematics;

/// <summary>The one random source of the game's logic. Effects that are only looked at use sources of their own.</summary>
public static class SharedRandom
{
    private static RandomSource _source = new(Environment.TickCount);

    static SharedRandom() => StaticState.OnReset(() => Seed(Environment.TickCount));

    public static RandomSource Source => _source;

    public static float Value => _source.Value;

    public static Vector2 OnUnitCircle => _source.OnUnitCircle;

    public static Vector3 OnUnitSphere => _source.OnUnitSphere;

    public static void Seed(int seed) => _source = new RandomSource(seed);

    /// <summary>A number between the two, both ends possible.</summary>
    public static float Range(float from, float to) => _source.Range(from, to);

    /// <summary>A whole number from the first up to but without the second; an empty range gives the first.</summary>
    public static int Range(int from, int to) => _source.Range(from, to);
}
