using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>A one-coloured sign.</summary>
public sealed class IconMark : Graphic
{
    [Designer]
    private Icon? _icon;

    [Designer]
    private GlyphPaint _look = new(Mathematics.Color.White);

    public Icon? Icon
    {
        get => _icon;
        set => Set(ref _icon, value);
    }

    public GlyphPaint Look
    {
        get => _look;
        set => Set(ref _look, value);
    }

    protected internal override void Paint(Painter painter)
    {
        if (_icon is { } icon)
            painter.Icon(Rect.Area, icon, _look with { Color = _look.Color * Color });
    }
}
