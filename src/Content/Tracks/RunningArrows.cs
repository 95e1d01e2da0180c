using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>The boards before tight bends: a light runs through their arrows along the road.</summary>
internal static class RunningArrows
{
    private const int Count = 4;
    private const int Size = 128;
    private const int PhysicsStepsForArrow = 6;

    private static readonly Lazy<Texture> Painted = new(Paint);

    /// <summary>Four arrows that point to the right. They can be repeated.</summary>
    public static Texture Texture => Painted.Value;

    public static void Light(SceneObject boards)
    {
        var light = boards.Add<SteppedPanFX>();
        (light.StepIncrementValue, light.StepIncrementInterval) = (-1f / Count, PhysicsStepsForArrow);
    }

    /// <summary>Paints the arrows in the colours that the light leaves: the last one is lit, and those before it have been.</summary>
    private static Texture Paint()
    {
        var canvas = new PaintCanvas(Size * Count, Size);
        canvas.Fill(
            static (x, y) =>
            {
                int place = x + Math.Abs(y - Size / 2);
                if (place % Size >= Size / 2)
                    return Color.Hex(0x14181F);
                float light = MathF.Pow(0.45f, Count - 1 - place / Size % Count);
                return MeshBuilder.Glowing(Color.Lerp(Color.Hex(0x6A4310), Palette.Amber, light), 0.1f + 0.9f * light);
            }
        );
        return canvas.ToSurface("running arrows", isTiled: true);
    }
}
