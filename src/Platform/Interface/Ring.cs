using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>A ring or a part of it, for timers and gauges.</summary>
public sealed class Ring : Graphic
{
    [Designer]
    private float _amount = 1;

    [Designer]
    private float _start;

    [Designer]
    private float _thickness = 8;

    [Designer]
    private int _segments;

    /// <summary>Share of the ring that shows, 0 to 1, clockwise.</summary>
    public float Amount
    {
        get => _amount;
        set => Set(ref _amount, value);
    }

    /// <summary>Where the visible part starts, in turns clockwise from the top.</summary>
    public float Start
    {
        get => _start;
        set => Set(ref _start, value);
    }

    public float Thickness
    {
        get => _thickness;
        set => Set(ref _thickness, value);
    }

    /// <summary>Number of pieces that the ring is cut into; 0 for none.</summary>
    public int Segments
    {
        get => _segments;
        set => Set(ref _segments, value);
    }

    protected internal override void Paint(Painter painter)
    {
        var area = Rect.Area;
        float radius = (Math.Min(area.Width, area.Height) - _thickness) / 2;
        if (_amount > 0 && radius > 0)
            painter.Arc(area.Centre, radius, _thickness, Color, _amount, _start, _segments);
    }
}
