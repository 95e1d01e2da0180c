using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>A ring or a part of it, for timers and gauges.</summary>
public sealed class Ring : Graphic
{
    /// <summary>Share of the ring that shows, 0 to 1, clockwise.</summary>
    public float Amount
    {
        get;
        set => Set(ref field, value);
    } = 1;

    /// <summary>Where the visible part starts, in turns clockwise from the top.</summary>
    public float Start
    {
        get;
        set => Set(ref field, value);
    }

    public float Thickness
    {
        get;
        set => Set(ref field, value);
    } = 8;

    /// <summary>Number of pieces that the ring is cut into; 0 for none.</summary>
    public int Segments
    {
        get;
        set => Set(ref field, value);
    }

    protected internal override void Paint(Painter painter)
    {
        var area = Rect.Area;
        float radius = (Math.Min(area.Width, area.Height) - Thickness) / 2;
        if (Amount > 0 && radius > 0)
            painter.Arc(area.Centre, radius, Thickness, Color, Amount, Start, Segments);
    }
}
