using System.Numerics;

namespace Quennarvolt.Platform.Text;

/// <summary>The closed lines around a glyph or icon. Curves are kept as short straight pieces.</summary>
internal sealed class Outline
{
    private Vector2 _start;

    public List<(Vector2 From, Vector2 To)> Pieces { get; } = [];

    public Vector2 Pen { get; private set; }

    public Vector2 Min { get; private set; } = new(float.MaxValue);

    public Vector2 Max { get; private set; } = new(float.MinValue);

    public void MoveTo(Vector2 point)
    {
        Close();
        _start = Pen = point;
    }

    public void LineTo(Vector2 point)
    {
        if (point == Pen)
            return;
        Pieces.Add((Pen, point));
        Min = Vector2.Min(Min, Vector2.Min(Pen, point));
        Max = Vector2.Max(Max, Vector2.Max(Pen, point));
        Pen = point;
    }

    public void CurveTo(Vector2 control, Vector2 end)
    {
        var start = Pen;
        const int steps = 8;
        for (int i = 1; i <= steps; i++)
        {
            float t = i / (float)steps;
            LineTo(Vector2.Lerp(Vector2.Lerp(start, control, t), Vector2.Lerp(control, end, t), t));
        }
    }

    public void CurveTo(Vector2 control, Vector2 secondControl, Vector2 end)
    {
        var start = Pen;
        const int steps = 12;
        for (int i = 1; i <= steps; i++)
        {
            float t = i / (float)steps;
            var middle = Vector2.Lerp(control, secondControl, t);
            LineTo(
                Vector2.Lerp(
                    Vector2.Lerp(Vector2.Lerp(start, control, t), middle, t),
                    Vector2.Lerp(middle, Vector2.Lerp(secondControl, end, t), t),
                    t
                )
            );
        }
    }

    public void Close() => LineTo(_start);

    public void Add(Outline other, Matrix3x2 place)
    {
        foreach (var (from, to) in other.Pieces)
        {
            Pen = Vector2.Transform(from, place);
            LineTo(Vector2.Transform(to, place));
        }
        _start = Pen;
    }
}
