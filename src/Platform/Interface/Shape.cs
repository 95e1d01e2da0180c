using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>A drawn panel, button or badge.</summary>
public sealed class Shape : Graphic
{
    private const float AlphaWhenOff = 0.6f;

    public ShapeStyle Style
    {
        get;
        set => Set(ref field, value);
    } = ShapeStyle.Plain(Color.White);

    internal bool IsPressed
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The shape belongs to a control that is switched off, and shows the look for that.</summary>
    internal bool IsOff
    {
        get;
        set => Set(ref field, value);
    }

    protected internal override float ContentAlpha => IsOff && Style.WhenOff is not null ? AlphaWhenOff : 1;

    protected internal override Vector2 ContentShift => new(0, -Drop);

    private float Drop => IsPressed ? Style.PressDepth : 0;

    protected internal override void Paint(Painter painter) => Paint(painter, IsOff && Style.WhenOff is { } off ? off : Style, -Drop);

    private void Paint(Painter painter, ShapeStyle style, float drop)
    {
        if (style.Below is { } below)
            Paint(painter, below, 0);
        // A pressed shape lies on the ground and casts no shadow.
        if (IsPressed && style.Box.Softness > 0)
            return;
        var area = Rect.Area;
        var min = area.Min + style.Offset + new Vector2(-style.Grow, drop - style.Grow);
        painter.Box(new Rect(min.X, min.Y, area.Width + 2 * style.Grow, area.Height + 2 * style.Grow), Tinted(style.Box));
    }

    private BoxPaint Tinted(in BoxPaint box) =>
        Color == Color.White ? box : box with { Top = box.Top * Color, Bottom = box.Bottom * Color, Line = box.Line * Color };
}
