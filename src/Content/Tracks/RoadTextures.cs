/*
 * Creates a road's three materials together with the object, and paints the surface's texture
 * pixel by pixel. PaintSurface turns a pixel into a place across and along the road, gets its
 * paint from Markings, then shades it with noise, joints and studs. The texture is tiled, so marks
 * that repeat along the road must fit into its height a whole number of times.
 */
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>The materials of a road: its surface, and everything beside it.</summary>
internal sealed class RoadTextures(TrackDesign design)
{
    private const int Size = 1024;

    public Material Surface { get; } = new($"{design.Id} road") { Texture = PaintSurface(design) };

    public Material Boards { get; } = new("road edges") { Texture = TeamBoards.Texture };

    public Material Arrows { get; } = new("bend arrows") { Texture = RunningArrows.Texture };

    /// <summary>Four sections of road, its direction upwards: asphalt with joints, lane marks, arrows and glowing edge lines.</summary>
    private static Texture PaintSurface(TrackDesign design)
    {
        var canvas = new PaintCanvas(Size, Size);
        canvas.Fill(
            (x, y) =>
            {
                // 0 in the middle and 1 at both edges, so the marks of the two halves mirror each
                // other.
                float aside = MathF.Abs(x / (Size - 1f) - 0.5f) * 2;
                float along = 1 - y / (float)Size;
                // Returns before the shading, whose result is built from red, green and blue
                // alone.
                if (aside is > 0.905f and < 0.945f)
                    return MeshBuilder.Glowing(design.Accent, 0.92f);
                var color = Markings(design, aside, along);
                float tone = 0.9f + 0.1f * Noise.At(x * 0.6f, y * 0.6f) - 0.1f * Noise.Layered(x * 0.015f, y * 0.006f, 3);
                // Three rows in every 256 make the joint between sections.
                bool isJoint = y % (Size / 4) < 3 || MathF.Abs(aside - 0.62f) < 0.004f;
                bool isStudded = aside is > 0.36f and < 0.6f && (x / 4 + y / 4) % 8 == 0;
                tone *=
                    isJoint ? 0.66f
                    : isStudded ? 0.86f
                    : 1;
                return new Color(color.R * tone, color.G * tone, color.B * tone);
            }
        );
        return canvas.ToSurface($"{design.Id} road", isTiled: true);
    }

    /// <summary>
    /// The first match wins, so the order of the tests decides where marks meet.
    /// </summary>
    private static Color Markings(TrackDesign design, float aside, float along)
    {
        var road = design.Road;
        if (aside > 0.945f)
            return Color.Lerp(road, Color.Black, 0.35f);
        if (MathF.Abs(aside - 0.34f) < 0.008f)
            return Color.Lerp(road, Color.White, 0.5f);
        if (aside < 0.012f && along * 4 % 1 < 0.5f)
            return Color.Lerp(road, design.Accent, 0.75f);
        // The mark falls back as it runs outwards, from about 0.19 along at 0.05 aside to 0.16 at
        // 0.24, so both halves form a tip that points ahead. Testing along below 0.5 drops the
        // second of two repeats.
        float arrow = (along * 2 + aside * 0.35f) % 1;
        if (aside is > 0.05f and < 0.24f && arrow is > 0.4f and < 0.46f && along < 0.5f)
            return Color.Lerp(road, Color.White, 0.34f);
        if (aside is > 0.8f and < 0.89f && (along * 8 + aside * 6) % 1 < 0.5f)
            return Color.Lerp(road, design.Accent, 0.35f);
        return road;
    }
}
