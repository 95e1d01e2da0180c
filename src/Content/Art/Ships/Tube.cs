using System.Numerics;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>A cut through a tube: its middle, half width and height above and below.</summary>
internal readonly record struct TubeSection(Vector3 Middle, float HalfWidth, float Above, float Below)
{
    public TubeSection(Vector3 middle, float radius)
        : this(middle, radius, radius, radius) { }

    /// <summary>The same cut, smaller or larger, and moved ahead.</summary>
    public TubeSection Times(float size, float ahead = 0) =>
        new(Middle + Vector3.UnitZ * ahead, HalfWidth * size, Above * size, Below * size);

    /// <summary>The point of the cut at an angle: 0 is the outer side, positive angles lie above.</summary>
    public Vector3 At(float angle, float corners)
    {
        var (sine, cosine) = MathF.SinCos(angle);
        float power = 2 / corners;
        float height = sine > 0 ? Above : Below;
        return Middle
            + new Vector3(
                HalfWidth * MathF.CopySign(MathF.Pow(MathF.Abs(cosine), power), cosine),
                height * MathF.CopySign(MathF.Pow(MathF.Abs(sine), power), sine),
                0
            );
    }
}

/// <summary>A body from front to back. Angles: 0 at the outer side, positive above. A closed one stands beside the middle.</summary>
internal sealed record Tube(Func<float, TubeSection> SectionAt, Func<float, float, Skin> SkinAt)
{
    public int Steps { get; init; } = 16;
    public int Sides { get; init; } = 14;
    public float Corners { get; init; } = 2;
    public bool IsClosed { get; init; }

    /// <summary>A tube whose bands lie between the given cuts.</summary>
    public static Tube Through(TubeSection[] cuts, params Skin[] bands) =>
        new(along => cuts[(int)MathF.Round(along * bands.Length)], (along, _) => bands[(int)(along * bands.Length)])
        {
            Steps = bands.Length,
        };
}
