/*
 * Models a single watch and a forearm that wears a row of them, each in a MeshBuilder of its own.
 * Both get their dials from AddDial, which places rim, face and hands around a given point, facing
 * the viewer on the negative z side.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>Watches for those who are never late.</summary>
internal static class ComicWatches
{
    /// <summary>A watch with its strap, two units high.</summary>
    public static Mesh Watch()
    {
        var builder = new MeshBuilder();
        builder.Box(new Vector3(0, 0, 0.1f), new Vector3(0.28f, 1.1f, 0.05f), Palette.Hot);
        // The back of the dial, at z 0.08, sinks into the strap, whose front is at 0.05.
        AddDial(builder, default, 0.62f, 0);
        return builder.Build("watch", 40);
    }

    /// <summary>A forearm from the left, with that many watches.</summary>
    public static Mesh Arm(int watches)
    {
        var (sleeve, cuff, skin) = (Color.Hex(0x2B313D), Color.Hex(0xFF7A1A), Color.Hex(0xF4D2B8));
        var builder = new MeshBuilder();
        // The sleeve's round end and the cuff around it stay off the first watch.
        builder.Limb(new Vector3(-4.6f, -0.25f, 0), new Vector3(-2.1f, -0.05f, 0), 0.75f, 0.62f, sleeve);
        // The cuff ends at x -1.45 with a closed disc that hides the sleeve's round end. The first
        // dial starts at -1.19.
        builder.Lathe(
            new Vector3(-1.95f, -0.04f, 0),
            Vector3.UnitX,
            26,
            new(0, 0.5f, cuff),
            new(0, 0.68f, cuff),
            new(0.5f, 0.66f, cuff),
            new(0.5f, 0, cuff)
        );
        builder.Limb(new Vector3(-2, -0.05f, 0), new Vector3(2, 0.1f, 0), 0.5f, 0.4f, skin);
        builder.Ball(new Vector3(2.45f, 0.1f, 0), new Vector3(0.52f, 0.46f, 0.42f), skin, 24);
        for (int i = 0; i < 4; i++)
            builder.Ball(new Vector3(2.75f, 0.34f - i * 0.19f, -0.24f), new Vector3(0.22f, 0.12f, 0.16f), skin, 16);
        for (int i = 0; i < watches; i++)
        {
            // Dials are 0.94 wide, so a step of 1.08 leaves 0.14 between them. Watches 0 to 2 sit
            // at -0.72, 0.36 and 1.44; the forearm ends at 2, so a fourth would land on the hand.
            // Zero gives a bare arm.
            float x = -0.72f + i * 1.08f;
            builder.Lathe(
                new Vector3(x - 0.14f, 0.03f, 0),
                Vector3.UnitX,
                26,
                new(0, 0.4f, ComicModels.Black),
                new(0, 0.54f, ComicModels.Black),
                new(0.28f, 0.54f, ComicModels.Black),
                new(0.28f, 0.4f, ComicModels.Black)
            );
            AddDial(builder, new Vector3(x, 0.03f, -0.56f), 0.47f, i);
        }
        return builder.Build("arm with watches", 50);
    }

    private static void AddDial(MeshBuilder builder, Vector3 place, float radius, int hour)
    {
        builder.Lathe(
            place,
            -Vector3.UnitZ,
            32,
            new(-0.08f, radius, Palette.Amber),
            new(0.1f, radius, Palette.Amber),
            new(0.1f, radius * 0.82f, Palette.Amber),
            new(0.05f, radius * 0.8f, Color.White),
            new(0.05f, 0, Color.White)
        );
        var middle = place - Vector3.UnitZ * 0.1f;
        // Turns are in radians, clockwise from the top. The hour only shifts the hands a little,
        // so that neighbours differ: for 2 the long hand turns 0.14 and the short one 2.04.
        foreach (var (length, turn) in (ReadOnlySpan<(float, float)>)[(0.62f, hour * 0.07f), (0.42f, 2 + hour * 0.02f)])
        {
            var (sine, cosine) = MathF.SinCos(turn);
            builder.Limb(middle, middle + new Vector3(sine, cosine, 0) * radius * length, 0.035f, 0.03f, ComicModels.Black);
        }
    }
}
