/*
 * Draws trees, boulders, crystals and layered mountains as stacked rings of corners around the
 * current spot. Trees hand their rings to Column, while Rock and Crystal are two settings of
 * Boulder, which roughens and joins the corners itself, as Mesa does for its layers. Draws from
 * the shared random stream come before any branch on the simple version, so both versions leave
 * the stream in the same state; keep that order when adding a draw.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks.Places;

public sealed partial class Scenery
{
    private static readonly Color Bark = Color.Hex(0x5A4632);

    /// <summary>A fir or a round tree.</summary>
    public void Tree(Color leaves)
    {
        float size = Between(4, 8);
        // Two of three trees are firs. The simple version ignores the result, but has to make the
        // draw to stay in step.
        bool isFir = random.Next(3) > 0;
        builder.Surface = Finish.Earth;
        var light = leaves.Darker(Between(0, 0.35f));
        var dark = light.Darker(0.3f);
        if (IsSimple)
            Column(0, 4, new(size * 0.2f, size * 0.38f, dark), new(size * 1.5f, 0.02f, light));
        else if (isFir)
            Column(
                -1,
                6,
                new(0, size * 0.06f, Bark),
                new(size * 0.3f, size * 0.06f, Bark),
                new(size * 0.3f, size * 0.38f, dark),
                new(size * 0.95f, size * 0.2f, light),
                new(size * 0.9f, size * 0.28f, light),
                new(size * 1.7f, 0.02f, light)
            );
        else
            Column(
                -1,
                7,
                new(0, size * 0.07f, Bark),
                new(size * 0.4f, size * 0.07f, Bark),
                new(size * 0.4f, size * 0.3f, dark),
                new(size * 0.75f, size * 0.5f, light),
                new(size * 1.1f, size * 0.4f, light),
                new(size * 1.35f, 0.05f, light)
            );
    }

    /// <summary>
    /// Ring heights are multiplied by steepness and size: at size 4 the top lies at 1 * 0.7 * 4 =
    /// 2.8, and the lowest ring 0.84 below the ground.
    /// </summary>
    public void Rock(float size, Color color) =>
        Boulder(size, color, sides: 7, [(-0.3f, 1.1f), (0.25f, 1), (0.75f, 0.62f), (1, 0)], steepness: 0.7f, lean: 0);

    /// <summary>A sharp crystal that leans a little.</summary>
    public void Crystal(float size, Color color) =>
        Boulder(size, color, sides: 5, [(-0.2f, 0.5f), (0.3f, 0.6f), (1.2f, 0.35f), (2.6f, 0)], steepness: 1.5f, lean: 0.3f);

    /// <summary>A rock, given as heights and radii of four rough rings.</summary>
    private void Boulder(float size, Color color, int sides, (float Up, float Radius)[] rings, float steepness, float lean)
    {
        // The axis of the boulder: each ring's middle is its height times this vector, so higher
        // rings shift farther. A crystal's tip at 2.6 stands 3.9 sizes high and up to 0.78 sizes
        // aside on each axis.
        var leaning = new Vector3(Between(-lean, lean), steepness, Between(-lean, lean));
        // One draw seeds a separate generator for the corners, so their number, which differs in
        // the simple version, does not touch the shared stream.
        int seed = random.Next();
        if (IsSimple)
        {
            // Boulders below size 5 are left out of the simple version; the others get four sides.
            if (size < 5)
                return;
            sides = 4;
        }
        builder.Surface = lean > 0 ? Finish.Enamel : Finish.Earth;
        var rough = new Random(seed);
        var corners = new Vector3[rings.Length, sides + 1];
        for (int ring = 0; ring < rings.Length; ring++)
        {
            for (int side = 0; side < sides; side++)
            {
                var rim = Vectors.OnCircle(side, sides);
                float radius = rings[ring].Radius * (0.75f + 0.45f * rough.NextSingle());
                corners[ring, side] = (leaning * rings[ring].Up + new Vector3(rim.X * radius, 0, rim.Y * radius)) * size;
            }
            // The last column repeats the first; a newly roughened corner there would leave a gap
            // in the ring.
            corners[ring, sides] = corners[ring, 0];
        }
        for (int ring = 1; ring < rings.Length; ring++)
        for (int side = 0; side < sides; side++)
        {
            // Ring 3 closes the top in a lighter tone, which counts on four rings. The sides below
            // cycle through three shades.
            var tone = ring == 3 ? color.Lighter(0.12f) : color.Darker(0.14f * (side % 3));
            builder.Quad(corners[ring - 1, side], corners[ring, side], corners[ring, side + 1], corners[ring - 1, side + 1], tone);
        }
    }

    /// <summary>A table mountain with layers.</summary>
    public void Mesa(float width, float height, Color color)
    {
        const int Sides = 11;
        var sand = Color.Hex(0xF0C090);
        LatheRing[] layers =
        [
            new(-0.15f, 1.5f, color),
            new(0.22f, 1.12f, color.Darker(0.12f)),
            new(0.3f, 1, color),
            new(0.52f, 0.97f, Color.Lerp(color, sand, 0.35f)),
            new(0.58f, 0.93f, color.Darker(0.25f)),
            new(0.9f, 0.9f, color),
            new(1, 0.84f, Color.Lerp(color, sand, 0.2f)),
            new(1.01f, 0, Color.Lerp(color, sand, 0.3f)),
        ];
        builder.Surface = Finish.Earth;
        // Each side keeps one roughness through all layers, so the bands lie above one another.
        // Entry 11 repeats entry 0 to close the ring.
        var rough = new float[Sides + 1];
        var crest = new float[Sides + 1];
        for (int i = 0; i < Sides; i++)
            (rough[i], crest[i]) = (Between(0.75f, 1.25f) * width, Between(0.8f, 1.08f));
        (rough[Sides], crest[Sides]) = (rough[0], crest[0]);
        Vector3 Corner(LatheRing layer, int side)
        {
            var rim = Vectors.OnCircle(side, Sides);
            // The crest acts more the higher a layer lies: with a crest of 0.8, a layer at 0.9
            // comes to 0.9 * 0.82 = 0.738. The middle of the top has radius 0 and takes a fixed
            // 0.94, so that the faces of all sides meet in one point.
            float up = layer.Along * (layer.Radius > 0 ? Scalars.Lerp(1, crest[side], layer.Along) : 0.94f);
            return new Vector3(rim.X * layer.Radius * rough[side], up * height, rim.Y * layer.Radius * rough[side]);
        }
        for (int i = 1; i < layers.Length; i++)
        for (int side = 0; side < Sides; side++)
            builder.Quad(
                Corner(layers[i - 1], side),
                Corner(layers[i], side),
                Corner(layers[i], side + 1),
                Corner(layers[i - 1], side + 1),
                layers[i].Color
            );
    }
}
