using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// The look of a panel, button or badge: a box, and below it any number of further boxes such as an edge plate, a glow
/// or a shadow. Screens share styles; a changed copy is made with <c>with</c>.
/// </summary>
public sealed record ShapeStyle
{
    public BoxPaint Box { get; init; } = new(Color.White, Color.White);

    /// <summary>A further box that is drawn first, below this one.</summary>
    public ShapeStyle? Below { get; init; }

    /// <summary>Where this box lies relative to the element, y up.</summary>
    public Vector2 Offset { get; init; }

    /// <summary>How much larger than the element the box is on each side.</summary>
    public float Grow { get; init; }

    /// <summary>While pressed, the upper box drops by this and all soft boxes vanish.</summary>
    public float PressDepth { get; init; }

    /// <summary>The look of a control that is switched off; null if it stays the same.</summary>
    public ShapeStyle? WhenOff { get; init; }

    public static ShapeStyle Plain(Color color, float radius = 0) => new() { Box = new BoxPaint(color, color, radius) };

    public static ShapeStyle Gradient(Color top, Color bottom, float radius = 12, float border = 0, Color line = default) =>
        new() { Box = new BoxPaint(top, bottom, radius, border, line) };

    /// <summary>The same style, leaning like italic type: sideways by this share of its height.</summary>
    public ShapeStyle Leaning(float lean) =>
        this with
        {
            Box = Box with { Lean = lean },
            Below = Below?.Leaning(lean),
            WhenOff = WhenOff?.Leaning(lean),
        };

    public ShapeStyle WithGloss(float gloss) => this with { Box = Box with { Gloss = gloss } };

    /// <summary>The same style with a hard edge that shows below the box.</summary>
    public ShapeStyle WithPlate(Color color, float depth) =>
        OnTopOf(new ShapeStyle { Box = new BoxPaint(color, color, Box.Radius, Lean: Box.Lean), Offset = new Vector2(0, -depth) }) with
        {
            // A line of the edge still shows while the box is pressed.
            PressDepth = depth - 1,
        };

    public ShapeStyle WithShadow(float softness, float alpha, float drop) =>
        OnTopOf(Soft(Color.Hex(0x02040C, alpha), softness, Box.Radius + softness * 0.3f) with { Offset = new Vector2(0, -drop) });

    public ShapeStyle WithGlow(Color color, float softness) => OnTopOf(Soft(color, softness, Box.Radius));

    private ShapeStyle Soft(Color color, float softness, float radius) =>
        new() { Box = new BoxPaint(color, color, radius, Lean: Box.Lean, Softness: softness) };

    /// <summary>Adds a box below all others of the style.</summary>
    private ShapeStyle OnTopOf(ShapeStyle lowest) => this with { Below = Below is null ? lowest : Below.OnTopOf(lowest) };
}
