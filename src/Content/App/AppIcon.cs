using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.App;

/// <summary>The game's sign in task bars and window lists: a boost pad's double arrow on a hexagon of the merge grid.</summary>
public static class AppIcon
{
    private const int Size = 128;
    private const float Middle = Size / 2f;
    private const float Radius = 63;
    private const float Frame = 7;
    private const float ArrowHalfWidth = 28;
    private const float ArrowThickness = 17;

    private static readonly float[] ArrowTips = [30, 59];

    public static Texture Paint()
    {
        var canvas = new PaintCanvas(Size, Size);
        canvas.Fill(ColorAt);
        return canvas.ToTexture("App icon");
    }

    private static Color ColorAt(int column, int row)
    {
        float x = MathF.Abs(column + 0.5f - Middle);
        float y = row + 0.5f;
        float edge = DistanceToHexagon(x, MathF.Abs(y - Middle));
        var ground = Color.Lerp(Palette.Player, Palette.Ink3, y / Size);
        var color = Color.Lerp(ground, Color.White, Cover(edge + Frame));
        foreach (float tip in ArrowTips)
            color = Color.Lerp(color, Color.White, ArrowCover(x, y - tip));
        return color.WithAlpha(Cover(-edge));
    }

    /// <summary>Share of a pixel that an arrow covers: a bar that falls off to both sides of its tip.</summary>
    private static float ArrowCover(float x, float y)
    {
        const float slope = 0.6f;
        float below = y - x * slope;
        return Cover(below) * Cover(ArrowThickness - below) * Cover(ArrowHalfWidth - x);
    }

    /// <summary>Distance from a hexagon with a corner at the top; below 0 inside.</summary>
    private static float DistanceToHexagon(float x, float y)
    {
        const float sin60 = 0.866f;
        return MathF.Max(x, x * 0.5f + y * sin60) - Radius * sin60;
    }

    /// <summary>Share of a pixel that is covered, by the pixel's distance inside the edge.</summary>
    private static float Cover(float distance) => Scalars.Clamp01(distance + 0.5f);
}
