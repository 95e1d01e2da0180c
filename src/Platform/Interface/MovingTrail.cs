using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Text;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface;

/// <summary>A ribbon along the way that its element came, from the element to the far end.</summary>
public sealed class MovingTrail : Graphic
{
    private const int MostPoints = 48;

    public Gradient Gradient = Gradient.Fading(Mathematics.Color.White);

    /// <summary>Half width at the element and at the far end, in design units.</summary>
    public float Width = 14;
    public float EndWidth = 2;

    public float WidthMultiplier = 1;

    /// <summary>How long a point of the trail stays.</summary>
    public float Seconds = 0.25f;

    /// <summary>Points of the way in window pixels, the newest one last.</summary>
    private readonly List<(Vector2 Position, double Time)> _points = new(MostPoints);

    /// <summary>Forgets the way so far, such as before the element starts somewhere else.</summary>
    public void Clear() => _points.Clear();

    protected internal override void Paint(Painter painter)
    {
        var (transform, scale) = (painter.Transform, painter.PixelsPerUnit * WidthMultiplier);
        // The points are window pixels, so the element's own place doesn't count.
        painter.Transform = new Matrix3x2(1, 0, 0, -1, 0, Screen.Height);
        for (int i = _points.Count - 1; i > 0; i--)
        {
            var along = _points[i].Position - _points[i - 1].Position;
            var side = Vectors.Perpendicular(along) / MathF.Max(0.01f, along.Length()) * scale;
            painter.Strip(CrossAt(i, side), CrossAt(i - 1, side));
        }
        painter.Transform = transform;
    }

    protected override void OnCreated() => TakesTouches = false;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Clear();
    }

    protected override void OnLateUpdate()
    {
        if (_points.Count == MostPoints)
            _points.RemoveAt(0);
        _points.Add((new Vector2(Transform.Position.X, Transform.Position.Y), Clock.UnscaledTime));
        while (_points.Count > 1 && Clock.UnscaledTime - _points[0].Time > Seconds)
            _points.RemoveAt(0);
        if (_points[0].Position != _points[^1].Position)
            InterfaceSystem.MarkChanged();
    }

    private Painter.Cross CrossAt(int index, Vector2 side)
    {
        float age = Scalars.Clamp01((float)(Clock.UnscaledTime - _points[index].Time) / Seconds);
        return new Painter.Cross(_points[index].Position, side * Scalars.Lerp(Width, EndWidth, age), Gradient.At(age) * Color);
    }
}
