/*
 * Builds the props of the comic landscapes, from rocks and plants to a gondola and a lighthouse,
 * each as a mesh of its own. Every public method starts a new MeshBuilder, fills it with lathed
 * profiles, limbs, balls or quads, and returns what Build makes of it, so the methods can be
 * called in any order. Rocks, clouds and the bush get their irregular look from Noise.ValueAt, fed
 * with the index of the piece and a number for the variant. The two lighthouse methods share
 * AddStripe, whose taper lets stripes stack without a step.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>Things that stand around in the landscapes of the comics.</summary>
internal static class ComicLands
{
    /// <summary>A weathered rock, two units wide and one and a half high.</summary>
    public static Mesh Rock(Color color, int kind)
    {
        var builder = new MeshBuilder();
        for (int i = 0; i < 6; i++)
        {
            // Size, x and z take their noise from kind, kind + 1 and kind + 2, so neighbouring
            // kinds reuse some of each other's values in other roles. With noise of 0.5
            // throughout, a boulder has size 0.75, its foot at -0.0375, slightly in the ground,
            // and its top at about 0.94.
            float size = 0.55f + 0.4f * Noise.ValueAt(i, kind);
            var place = new Vector3((Noise.ValueAt(i, kind + 1) - 0.5f) * 1.3f, size * 0.45f, (Noise.ValueAt(i, kind + 2) - 0.5f) * 0.5f);
            builder.Lathe(
                place - Vector3.UnitY * size * 0.5f,
                Vector3.UnitY,
                7,
                new(0, size * 0.9f, color),
                new(size * 0.7f, size * 0.8f, color),
                new(size * 1.25f, size * 0.4f, color.Lighter(0.12f)),
                new(size * 1.3f, 0, color.Lighter(0.12f))
            );
        }
        return builder.Build($"rock {kind}", 20);
    }

    /// <summary>A pile of sand, two units wide and one high.</summary>
    public static Mesh Pile(Color color)
    {
        var builder = new MeshBuilder();
        // The radius shrinks fairly evenly up to 0.86, then from 0.14 to 0 within the last 0.04,
        // which blunts the tip.
        builder.Lathe(
            default,
            Vector3.UnitY,
            30,
            new(0, 1.1f, color),
            new(0.2f, 0.86f, color),
            new(0.65f, 0.38f, color),
            new(0.86f, 0.14f, color),
            new(0.9f, 0, color)
        );
        return builder.Build("pile", 60);
    }

    /// <summary>A tall stone, four units high.</summary>
    public static Mesh Pillar(Color color)
    {
        var builder = new MeshBuilder();
        // The waist is narrowest at 2.2 with a radius of 0.62, and the stone widens to 0.95 above
        // it, so that its head overhangs.
        builder.Lathe(
            default,
            Vector3.UnitY,
            9,
            new(0, 1.15f, color),
            new(0.9f, 0.75f, color),
            new(2.2f, 0.62f, color.Lighter(0.1f)),
            new(3, 0.95f, color),
            new(3.7f, 0.9f, color.Lighter(0.16f)),
            new(4, 0.5f, color.Lighter(0.16f)),
            new(4.05f, 0, color)
        );
        return builder.Build("pillar", 20);
    }

    /// <summary>A cactus, two units high.</summary>
    public static Mesh Cactus()
    {
        var green = Color.Hex(0x2F9E5A);
        var builder = new MeshBuilder();
        builder.Limb(new Vector3(0, 0.2f, 0), new Vector3(0, 1.8f, 0), 0.34f, 0.32f, green);
        foreach (int side in (int[])[-1, 1])
        {
            // The arms branch off at different heights: the left one at 0.66, the right one at
            // 0.94. Both then rise by 0.6.
            var elbow = new Vector3(side * 0.78f, 0.8f + side * 0.14f, 0);
            builder.Limb(new Vector3(0, elbow.Y, 0), elbow, 0.19f, 0.19f, green);
            builder.Limb(elbow, elbow + Vector3.UnitY * 0.6f, 0.19f, 0.17f, green);
        }
        for (int i = 0; i < 40; i++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, scatter the thorns around the trunk
            // without visible columns. The negative absolute cosine folds those of the back to the
            // front, at negative z. The roots lie 0.33 from the axis, about at the trunk's
            // surface, and climb from 0.2 to about 1.84.
            var (sine, cosine) = MathF.SinCos(i * 2.4f);
            var root = new Vector3(sine * 0.33f, 0.2f + i * 0.042f, -MathF.Abs(cosine) * 0.33f);
            builder.Limb(root, root + new Vector3(sine, 0.2f, -MathF.Abs(cosine)) * 0.14f, 0.025f, 0.008f, Color.White);
        }
        builder.Ball(new Vector3(0.08f, 2.14f, 0), new Vector3(0.2f, 0.12f, 0.2f), Palette.OpponentTop, 16);
        return builder.Build("cactus", 50);
    }

    /// <summary>A gondola in black and gold on the water, four units long.</summary>
    public static Mesh Gondola()
    {
        const int Parts = 16;
        var builder = new MeshBuilder { Surface = Finish.Enamel };
        for (int i = 0; i < Parts; i++)
        {
            var (a, b) = (At(i), At(i + 1));
            foreach (int side in (int[])[-1, 1])
            {
                var (c, d) = (Aside(a, i, side), Aside(b, i + 1, side));
                builder.Quad(a.Keel, c, d, b.Keel, ComicModels.Black);
                // The hull is a single sheet, so the same quad is added again with its corners in
                // reverse order, to have a face on the inside too.
                builder.Quad(b.Keel, d, c, a.Keel, ComicModels.Black);
                builder.Limb(c, d, 0.04f, 0.04f, Palette.Amber);
            }
        }
        builder.Limb(new Vector3(2, 1.1f, 0), new Vector3(2.15f, 1.65f, 0), 0.06f, 0.1f, Palette.Amber);
        builder.Box(new Vector3(-0.2f, 0.42f, 0), new Vector3(0.4f, 0.1f, 0.3f), Palette.Hot);
        return builder.Build("gondola", 40);

        static (Vector3 Keel, float Rise) At(int part)
        {
            // Parts 0 to 16 become x from -2 to 2. The cube keeps the keel nearly flat amidships
            // and bends it up at the ends: it lies at -0.05 in the middle, about 0.05 at x = 1 and
            // 0.715 at the tips.
            float x = part / (float)Parts * 4 - 2;
            float rise = MathF.Pow(MathF.Abs(x) / 2, 3) * 0.85f;
            return (new Vector3(x, rise * 0.9f - 0.05f, 0), rise);
        }

        // The upper edge of the hull beside a point of the keel. The sine makes it 0.46 wide to
        // each side in the middle and closes it at both tips, while the boards get lower there,
        // from 0.42 to about 0.24.
        static Vector3 Aside((Vector3 Keel, float Rise) at, int part, int side) =>
            at.Keel + new Vector3(0, 0.42f * (1 - at.Rise * 0.5f), side * 0.46f * MathF.Sin(part * MathF.PI / Parts));
    }

    /// <summary>The lower part of a lighthouse, three units high.</summary>
    public static Mesh LighthouseBase()
    {
        var builder = new MeshBuilder();
        // Each stripe starts with the radius at which the one below ends: 1.1, 0.99 and 0.88. The
        // 0.11 here has to match the taper in AddStripe.
        for (int i = 0; i < 3; i++)
            AddStripe(builder, i, 1.1f - i * 0.11f, i % 2 == 0 ? Color.White : Palette.Hot);
        return builder.Build("half a lighthouse", 40);
    }

    /// <summary>The lighthouse's lamp with its roof.</summary>
    public static Mesh LighthouseTop()
    {
        var builder = new MeshBuilder();
        // Its foot is at height 0, not on top of the base, so whoever puts the two together has to
        // lift it by 3. The lathe below starts at 1, where this stripe ends.
        AddStripe(builder, 0, 0.72f, Palette.Hot);
        builder.Lathe(
            Vector3.UnitY,
            Vector3.UnitY,
            20,
            new(0, 0.7f, ComicModels.Black),
            new(0.08f, 0.7f, ComicModels.Black),
            new(0.08f, 0.36f, Palette.Coin),
            new(0.6f, 0.36f, Palette.Coin),
            new(0.6f, 0.55f, Palette.Hot),
            new(1, 0, Palette.Hot)
        );
        return builder.Build("lamp of a lighthouse", 40);
    }

    /// <summary>A round bush, one unit high.</summary>
    public static Mesh Bush()
    {
        var builder = new MeshBuilder();
        for (int i = 0; i < 17; i++)
        {
            float x = (i / 16f - 0.5f) * 3.4f;
            // The outline is an arch, 0.62 high in the middle and about 0.28 at the outermost
            // balls, where x is 1.7. Max keeps the root valid if the row is ever made wider than
            // about 1.9 to each side.
            float top = 0.62f * MathF.Sqrt(MathF.Max(0, 1 - x * x / 3.6f));
            var green = Color.Hex(
                i % 3 == 0 ? 0x3FA65Au
                : i % 3 == 1 ? 0x2F9150u
                : 0x56BB62u
            );
            builder.Ball(
                new Vector3(x, top * (0.6f + 0.5f * Noise.ValueAt(i, 3)), -0.4f * Noise.ValueAt(i, 5)),
                new Vector3(0.5f, 0.44f, 0.4f),
                green,
                18
            );
        }
        // One wide, flat ball fills the gaps between the small ones and gives the bush a closed
        // foot.
        builder.Ball(new Vector3(0, -0.25f, 0), new Vector3(1.9f, 0.7f, 0.3f), Color.Hex(0x2F9150), 30);
        return builder.Build("bush", 60);
    }

    /// <summary>A pole, 5 units high, whose flag blows to the right.</summary>
    public static Mesh Flag(Color color, Color second)
    {
        var builder = new MeshBuilder();
        builder.Limb(default, new Vector3(0, 5, 0), 0.07f, 0.06f, Color.White);
        const int Parts = 12;
        // Here up counts downwards from the upper edge at 4.8. At part 0 both waves are zero, so
        // the cloth stays on the pole; the vertical one grows to an amplitude of 0.2 at part 12,
        // the loose end.
        Vector3 OnCloth(int part, float up) =>
            new(part * 0.17f, 4.8f - up + MathF.Sin(part * 0.75f) * 0.1f * part / 6, MathF.Sin(part * 0.9f) * 0.15f);
        for (int i = 0; i < Parts; i++)
        {
            builder.Quad(OnCloth(i, 0.6f), OnCloth(i, 0), OnCloth(i + 1, 0), OnCloth(i + 1, 0.6f), color);
            builder.Quad(OnCloth(i, 1.2f), OnCloth(i, 0.6f), OnCloth(i + 1, 0.6f), OnCloth(i + 1, 1.2f), second);
        }
        return builder.Build("flag", 60);
    }

    /// <summary>A cloud of balls, two units high.</summary>
    public static Mesh Cloud(int kind)
    {
        var builder = new MeshBuilder();
        for (int i = 0; i < 7; i++)
        {
            float x = (i - 3) * 0.62f;
            // Balls shrink by 0.17 for each step from the middle, before the noise is added, so
            // the cloud is thick in the middle and thin at its ends.
            float size = 0.95f - MathF.Abs(i - 3) * 0.17f + 0.2f * Noise.ValueAt(i, kind);
            builder.Ball(new Vector3(x, size * 0.55f - 0.4f, i % 2 * 0.2f), new Vector3(size * 0.85f, size * 0.8f, 0.3f), Color.White, 26);
        }
        return builder.Build($"cloud {kind}", 70);
    }

    /// <summary>
    /// Narrows by 0.11 over its height of 1, so the radius has to be larger than that. The last
    /// point closes the top with a flat disc.
    /// </summary>
    private static void AddStripe(MeshBuilder builder, float height, float radius, Color color) =>
        builder.Lathe(new Vector3(0, height, 0), Vector3.UnitY, 24, new(0, radius, color), new(1, radius - 0.11f, color), new(1, 0, color));

    /// <summary>A checkered banner between two posts, across the way of whoever flies to the right.</summary>
    public static Mesh FinishPost()
    {
        var builder = new MeshBuilder();
        foreach (int side in (int[])[-1, 1])
            builder.Limb(new Vector3(side * 1.5f, 0, side * 1.2f), new Vector3(side * 1.5f, 3.4f, side * 1.2f), 0.08f, 0.08f, Color.White);
        for (int column = 0; column < 10; column++)
        for (int row = 0; row < 3; row++)
        {
            // The banner runs slantwise from post to post, so it crosses the way along x and still
            // shows its squares from the side. The three rows reach from 2.5 to 3.4, where the
            // posts end.
            var from = Vector3.Lerp(new(-1.5f, 0, -1.2f), new(1.5f, 0, 1.2f), column / 10f);
            var to = Vector3.Lerp(new(-1.5f, 0, -1.2f), new(1.5f, 0, 1.2f), (column + 1) / 10f);
            var (below, above) = (Vector3.UnitY * (2.5f + row * 0.3f), Vector3.UnitY * (2.8f + row * 0.3f));
            builder.Quad(from + below, from + above, to + above, to + below, (column + row) % 2 == 0 ? ComicModels.Black : Color.White);
        }
        return builder.Build("finish", 20);
    }
}
