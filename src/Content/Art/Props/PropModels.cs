/*
 * Models the coin, the experience star, cut stones and keys as meshes around the origin. Each
 * method fills a new MeshBuilder and shares no state with the others, so they can be called in any
 * order. Round parts are profiles turned about an axis, given as place along the axis, radius and
 * colour; the stone is put together from single triangles. Much of the paint glows a little, and
 * lighter and darker shades of one colour set the faces apart.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Props;

/// <summary>Small things that the player collects, about 2 units wide.</summary>
internal static class PropModels
{
    /// <summary>A thick coin with a star on its face, which looks against the z axis.</summary>
    public static Mesh Coin()
    {
        var gold = MeshBuilder.Glowing(Color.Hex(0xFFCB14), 0.16f);
        var edge = MeshBuilder.Glowing(Color.Hex(0xF09A00), 0.12f);
        var star = MeshBuilder.Glowing(Color.Hex(0xFFF27E), 0.3f);
        var builder = new MeshBuilder { Surface = Finish.Polished };
        // The profile runs from the middle of the front, over the edge, to the middle of the back.
        // The front face lies at -0.16, sunk 0.06 behind the raised rim at -0.22.
        builder.Lathe(
            Vector3.Zero,
            Vector3.UnitZ,
            40,
            new(-0.16f, 0.001f, gold),
            new(-0.16f, 0.74f, edge),
            new(-0.22f, 0.80f, gold),
            new(-0.22f, 0.94f, gold),
            new(-0.14f, 1, edge),
            new(0.14f, 1, edge),
            new(0.22f, 0.94f, edge),
            new(0.22f, 0.001f, gold)
        );
        // The star is placed level with the rim, not with the sunken face.
        builder.Star(new Vector3(0, 0, -0.22f), radius: 0.6f, tip: 0.12f, star, depth: 0.07f);
        return builder.Build("coin", 20);
    }

    /// <summary>Experience: a cut star of light.</summary>
    public static Mesh Star()
    {
        var light = MeshBuilder.Glowing(Color.Hex(0x9DF3FF), 0.35f);
        var shade = MeshBuilder.Glowing(Color.Hex(0x1FB8FF), 0.25f);
        var edge = MeshBuilder.Glowing(Color.Hex(0x0B6FE8), 0.2f);
        var builder = new MeshBuilder { Surface = Finish.Crystal };
        builder.Star(new Vector3(0, 0, -0.12f), radius: 1.05f, tip: 0.38f, light, shade, depth: 0.24f, edge);
        return builder.Build("star", 0);
    }

    /// <summary>A cut stone with that many sides.</summary>
    public static Mesh Stone(string name, Color color, int sides, float height)
    {
        var side = MeshBuilder.Glowing(color, 0.22f);
        var light = MeshBuilder.Glowing(color.Lighter(0.45f), 0.25f);
        var dark = MeshBuilder.Glowing(color.Darker(0.25f), 0.18f);
        // The radius is 0, so the corner has no effect on these two points.
        var (top, tip) = (At(0, 0.42f, 0), At(0, -0.95f, 0));
        var builder = new MeshBuilder { Surface = Finish.Crystal };
        for (int i = 0; i < sides; i++)
        {
            // The wide ring is shifted by half a corner against the upper one, so `after` lies
            // below the middle between `upper` and `nextUpper`. Four triangles a side then close
            // the stone: a gem with 8 sides has 32.
            var (upper, nextUpper) = (At(0.55f, 0.42f, i), At(0.55f, 0.42f, i + 1));
            var (before, after) = (At(1, 0.12f, i - 0.5f), At(1, 0.12f, i + 0.5f));
            // Shades alternate from side to side. With an odd number, such as 5, the last side and
            // the first are both even and look alike.
            bool isEven = i % 2 == 0;
            builder.Triangle(top, nextUpper, upper, light);
            builder.Triangle(upper, nextUpper, after, isEven ? side : light);
            builder.Triangle(upper, after, before, side);
            builder.Triangle(before, after, tip, isEven ? dark : side);
        }
        return builder.Build(name, 0);

        Vector3 At(float radius, float y, float corner)
        {
            // Corners may be halves, and corner `sides` is corner 0 again, which closes the ring.
            // Only y is stretched by the height: at 1.6 the stone reaches from -1.52 to 0.67.
            var rim = Vectors.OnCircle(corner, sides);
            return new Vector3(rim.X * radius, y * height, rim.Y * radius);
        }
    }

    /// <summary>A key with a light in its head and a circuit for teeth.</summary>
    public static Mesh Key(string name, Color color)
    {
        var dark = color.Darker(0.3f);
        var builder = new MeshBuilder { Surface = Finish.Polished };
        // Six steps make the head a hexagon. The profile starts and ends at radius 0.34 and has no
        // inner wall; the glowing box sits in that hole.
        builder.Lathe(
            new Vector3(0, 0.62f, 0),
            Vector3.UnitZ,
            6,
            new(-0.12f, 0.34f, dark),
            new(-0.16f, 0.4f, color),
            new(-0.16f, 0.6f, color.Lighter(0.25f)),
            new(-0.08f, 0.68f, color),
            new(0.08f, 0.68f, color),
            new(0.16f, 0.6f, dark),
            new(0.16f, 0.34f, dark)
        );
        builder.Box(new Vector3(0, 0.62f, 0), new Vector3(0.3f, 0.3f, 0.1f), MeshBuilder.Glowing(color.Lighter(0.3f), 0.8f));
        builder.Box(new Vector3(0, -0.38f, 0), new Vector3(0.13f, 0.62f, 0.11f), color);
        // Only the lowest tooth, at -0.9, passes the test and is longer.
        foreach (float height in (ReadOnlySpan<float>)[-0.9f, -0.62f, -0.34f])
            builder.Box(new Vector3(0.28f, height, 0), new Vector3(height < -0.8f ? 0.24f : 0.17f, 0.08f, 0.1f), color.Lighter(0.15f));
        return builder.Build(name, 20);
    }
}
