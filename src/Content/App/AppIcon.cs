using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.App;

/// <summary>
/// The game's sign in task bars and window lists: a boost pad's double arrow on a hexagon of the merge grid. After a change,
/// <c>dotnet run --project tools/IconFile</c> makes the one that the program's file has on Windows.
/// </summary>
public static class AppIcon
{
    private const int Size = 128;
    private const float Middle = Size / 2f;
    private const float Radius = 63;
    private const float Frame = 7;
    private const float ArrowHalfWidth = 28;
    private const float ArrowThickness = 17;

    private static readonly float[] ArrowTips = [30, 59];

    /// <param name="size">Width and height in pixels.</param>
    public static Texture Paint(int size = Size)
    {
        float pixel = (float)Size / size;
        var canvas = new PaintCanvas(size, size);
        canvas.Fill((column, row) => ColorAt(MathF.Abs((column + 0.5f) * pixel - Middle), (row + 0.5f) * pixel, pixel));
        return canvas.ToTexture("App icon");
    }

    /// <param name="x">Distance from the middle.</param>
    private static Color ColorAt(float x, float y, float pixel)
    {
        float edge = DistanceToHexagon(x, MathF.Abs(y - Middle));
        var ground = Color.Lerp(Palette.Player, Palette.Ink3, y / Size);
        var color = Color.Lerp(ground, Color.White, Cover(edge + Frame, pixel));
        foreach (float tip in ArrowTips)
            color = Color.Lerp(color, Color.White, ArrowCover(x, y - tip, pixel));
        return color.WithAlpha(Cover(-edge, pixel));
    }

    /// <summary>Share of a pixel that an arrow covers: a bar that falls off to both sides of its tip.</summary>
    private static float ArrowCover(float x, float y, float pixel)
    {
        const float slope = 0.6f;
        float below = y - x * slope;
        return Cover(below, pixel) * Cover(ArrowThickness - below, pixel) * Cover(ArrowHalfWidth - x, pixel);
    }

    /// <summary>Distance from a hexagon with a corner at the top; below 0 inside.</summary>
    private static float DistanceToHexagon(float x, float y)
    {
        const float sin60 = 0.866f;
        return MathF.Max(x, x * 0.5f + y * sin60) - Radius * sin60;
    }

    /// <summary>Share of a pixel that is covered, by the pixel's distance inside the edge.</summary>
    private static float Cover(float distance, float pixel) => Scalars.Clamp01(distance / pixel + 0.5f);
}
