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
        Vector3 At(float x, float y, float z)
        {
            float width = y > 0 ? taper : 1;
            return centre + new Vector3(x * half.X * width, y * half.Y, z * half.Z * width);
        }
        Quad(At(-1, -1, -1), At(-1, 1, -1), At(1, 1, -1), At(1, -1, -1), color);
        Quad(At(1, -1, 1), At(1, 1, 1), At(-1, 1, 1), At(-1, -1, 1), color);
        Quad(At(-1, -1, 1), At(-1, 1, 1), At(-1, 1, -1), At(-1, -1, -1), color);
        Quad(At(1, -1, -1), At(1, 1, -1), At(1, 1, 1), At(1, -1, 1), color);
        Quad(At(-1, 1, -1), At(-1, 1, 1), At(1, 1, 1), At(1, 1, -1), top ?? color);
        if (!IsSimple)
            Quad(At(1, -1, -1), At(1, -1, 1), At(-1, -1, 1), At(-1, -1, -1), color);
    }

    /// <summary>Quads side by side, from the lower left corner. Each shows the whole texture.</summary>
    public void Grid(Vector3 corner, Vector3 toRight, Vector3 toTop, int columns, int rows, Color color)
    {
        for (int column = 0; column < columns; column++)
        for (int row = 0; row < rows; row++)
        {
            var lowerLeft = corner + toRight * column + toTop * row;
            Picture(lowerLeft, lowerLeft + toTop, lowerLeft + toTop + toRight, lowerLeft + toRight, new Rect(0, 0, 1, 1), color);
        }
    }

    /// <summary>A ball of radius 1 with a texture wrapped around it.</summary>
    public static Mesh Ball(string name, int sides)
    {
        var builder = new MeshBuilder();
        builder.Ball(Vector3.Zero, Vector3.One, Color.White, sides, isMapped: true);
        return builder.Build(name, creaseAngle: 80);
    }

    /// <summary>Rings around an axis, joined by bands; they face outward when the rings follow the axis.</summary>
    public void Lathe(Vector3 centre, Vector3 axis, int sides, params ReadOnlySpan<LatheRing> rings)
    {
        var turn = Rotations.FromTo(Vector3.UnitZ, axis);
        if (IsSimple)
            sides = Math.Min(sides, 6);
        Vector3 At(LatheRing ring, int side)
        {
            var (sine, cosine) = MathF.SinCos(side * MathF.Tau / sides);
            return centre + Vector3.Transform(new Vector3(cosine * ring.Radius, sine * ring.Radius, ring.Along), turn);
        }
        for (int i = 1; i < rings.Length; i++)
        for (int side = 0; side < sides; side++)
        {
            var (from, to) = (rings[i - 1], rings[i]);
            Quad(At(from, side), At(from, side + 1), At(to, side + 1), At(to, side), to.Color);
        }
    }

    /// <summary>An ellipsoid; when mapped, a texture goes once around it.</summary>
    public void Ball(Vector3 centre, Vector3 half, Color color, int sides = 14, bool isMapped = false)
    {
        int rows = sides / 2;
        Vector3 At(int side, int row)
        {
            var (sine, cosine) = MathF.SinCos(side * MathF.Tau / sides);
            var (up, aside) = MathF.SinCos((row / (float)rows - 0.5f) * MathF.PI);
            return centre + new Vector3(cosine * aside, up, sine * aside) * half;
        }
        Vector2 Uv(int side, int row) => isMapped ? new Vector2(side / (float)sides, 1 - row / (float)rows) : default;
        for (int row = 0; row < rows; row++)
        for (int side = 0; side < sides; side++)
            Quad(
                At(side, row),
                At(side, row + 1),
                At(side + 1, row + 1),
                At(side + 1, row),
                color,
                Uv(side, row),
                Uv(side, row + 1),
                Uv(side + 1, row + 1),
                Uv(side + 1, row)
            );
    }
}
