using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>A ring of a turned shape: how far along the axis, how wide, and the colour of the band that ends here.</summary>
public readonly record struct LatheRing(float Along, float Radius, Color Color);

public sealed partial class MeshBuilder
{
    /// <summary>A box that gets narrower towards the top.</summary>
    public void Box(Vector3 centre, Vector3 half, Color color, float taper = 1, Color? top = null)
    {
        Vector3 P(float x, float y, float z)
        {
            float width = y > 0 ? taper : 1;
            return centre + new Vector3(x * half.X * width, y * half.Y, z * half.Z * width);
        }
        Quad(P(-1, -1, -1), P(-1, 1, -1), P(1, 1, -1), P(1, -1, -1), color);
        Quad(P(1, -1, 1), P(1, 1, 1), P(-1, 1, 1), P(-1, -1, 1), color);
        Quad(P(-1, -1, 1), P(-1, 1, 1), P(-1, 1, -1), P(-1, -1, -1), color);
        Quad(P(1, -1, -1), P(1, 1, -1), P(1, 1, 1), P(1, -1, 1), color);
        Quad(P(-1, 1, -1), P(-1, 1, 1), P(1, 1, 1), P(1, 1, -1), top ?? color);
        if (!IsSimple)
            Quad(P(1, -1, -1), P(1, -1, 1), P(-1, -1, 1), P(-1, -1, -1), color);
    }

    /// <summary>A ball of radius 1 with a texture wrapped around it.</summary>
    public static Mesh Ball(string name, int sides)
    {
        var builder = new MeshBuilder();
        int rings = sides / 2;
        Vector3 P(int side, int ring)
        {
            var (sine, cosine) = MathF.SinCos(side * MathF.Tau / sides);
            var (height, radius) = MathF.SinCos((ring / (float)rings - 0.5f) * MathF.PI);
            return new Vector3(sine * radius, height, cosine * radius);
        }
        Vector2 Uv(int side, int ring) => new(side / (float)sides, ring / (float)rings);
        for (int ring = 0; ring < rings; ring++)
        for (int side = 0; side < sides; side++)
            builder.Quad(
                P(side, ring),
                P(side, ring + 1),
                P(side + 1, ring + 1),
                P(side + 1, ring),
                Color.White,
                Uv(side, ring),
                Uv(side, ring + 1),
                Uv(side + 1, ring + 1),
                Uv(side + 1, ring)
            );
        return builder.Build(name, creaseAngle: 80);
    }

    /// <summary>Rings around an axis, joined by bands; they face outward when the rings follow the axis.</summary>
    public void Lathe(Vector3 centre, Vector3 axis, int sides, params ReadOnlySpan<LatheRing> rings)
    {
        var turn = Rotations.FromTo(Vector3.UnitZ, axis);
        if (IsSimple)
            sides = Math.Min(sides, 6);
        Vector3 P(LatheRing ring, int side)
        {
            var (sine, cosine) = MathF.SinCos(side * MathF.Tau / sides);
            return centre + Vector3.Transform(new Vector3(cosine * ring.Radius, sine * ring.Radius, ring.Along), turn);
        }
        for (int i = 1; i < rings.Length; i++)
        for (int side = 0; side < sides; side++)
        {
            var (from, to) = (rings[i - 1], rings[i]);
            Quad(P(from, side), P(from, side + 1), P(to, side + 1), P(to, side), to.Color);
        }
    }

    /// <summary>An ellipsoid.</summary>
    public void Ball(Vector3 centre, Vector3 half, Color color, int sides = 14)
    {
        int rows = sides / 2;
        Vector3 P(int side, int row)
        {
            var (sine, cosine) = MathF.SinCos(side * MathF.Tau / sides);
            var (up, aside) = MathF.SinCos((row / (float)rows - 0.5f) * MathF.PI);
            return centre + new Vector3(cosine * aside, up, sine * aside) * half;
        }
        for (int row = 0; row < rows; row++)
        for (int side = 0; side < sides; side++)
            Quad(P(side, row), P(side, row + 1), P(side + 1, row + 1), P(side + 1, row), color);
    }
}
