using System.Numerics;

namespace Quennarvolt.Platform.Mathematics;

/// <summary>Random numbers that repeat themselves for the same seed.</summary>
public sealed class RandomSource(int seed)
{
    private const int Steps = 1 << 24;

    private readonly Random _source = new(seed);

    /// <summary>A number from 0 to 1, both ends possible.</summary>
    public float Value => _source.Next(Steps) / (float)(Steps - 1);

    public Vector2 OnUnitCircle
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
            return new Vector2(cos, sin);
        }
    }

    public Vector3 OnUnitSphere
    {
        get
        {
            float y = Range(-1f, 1f);
            var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
            float radius = MathF.Sqrt(1 - y * y);
            return new Vector3(radius * cos, y, radius * sin);
        }
    }

    /// <summary>A number between the two, both ends possible.</summary>
    public float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>A whole number from the first up to but without the second; an empty range gives the first.</summary>
    public int Range(int from, int to) => to <= from ? from : _source.Next(from, to);
}
