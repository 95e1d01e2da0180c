/*
 * Paints an icon into its element's rectangle, or nothing while it has none.
 */
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>A one-coloured sign.</summary>
public sealed class IconMark : Graphic
{
    public Icon? Icon
    {
        get;
        set => Set(ref field, value);
    }

    public GlyphPaint Look
    {
        get;
        set => Set(ref field, value);
    } = new(Mathematics.Color.White);

    protected internal override void Paint(Painter painter)
    {
        // The look's colour multiplies the graphic's own, so the default white leaves that one as
        // it is.
        if (Icon is { } icon)
            painter.Icon(Rect.Area, icon, Look with { Color = Look.Color * Color });
    }
}
