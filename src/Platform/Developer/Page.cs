using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Developer;

/// <summary>
/// Plain texts and boxes for developers, drawn anew in each frame. Areas are window pixels; their x and y are the upper left
/// corner, y down.
/// </summary>
public sealed class Page
{
    private readonly Painter _painter = new();

    /// <summary>The texts of this frame, kept for the next ones, in which they are mostly the same.</summary>
    private readonly List<Writing> _writings = [];

    private int _nextWriting;

    internal PaintList Picture { get; } = new();

    /// <summary>Writes a text that wraps inside its area.</summary>
    public void Label(Rect area, string text, PageText look)
    {
        var writing = Write(text, look);
        writing.Area = ForPainter(area);
        writing.Layout.AlignX = writing.Layout.AlignY = look.IsCentred ? 0.5f : 0;
        _painter.Text(writing.Area, writing.Layout, Color.White);
    }

    public void Box(Rect area, Color color) => _painter.Box(ForPainter(area), new BoxPaint(color, color, Radius: 4));

    /// <summary>A straight line between two points of the window.</summary>
    public void Stroke(Vector2 from, Vector2 to, Color color, float width = 2.5f)
    {
        var way = to - from;
        float length = way.Length();
        var transform = _painter.Transform;
        _painter.Transform = Matrix3x2.CreateRotation(MathF.Atan2(way.Y, way.X)) * Matrix3x2.CreateTranslation((from + to) / 2);
        _painter.Box(new Rect(-length / 2, -width / 2, length, width), new BoxPaint(color, color));
        _painter.Transform = transform;
    }

    public void Triangle(Vector2 a, Vector2 b, Vector2 c, Color color)
    {
        var transform = _painter.Transform;
        _painter.Transform = Matrix3x2.Identity;
        _painter.Triangle(a, b, c, color);
        _painter.Transform = transform;
    }

    internal void Begin()
    {
        _nextWriting = 0;
        _painter.Begin(Picture);
        _painter.Transform = new Matrix3x2(1, 0, 0, -1, 0, Screen.Height);
    }

    internal void End() => _painter.Finish();

    /// <summary>Where a text of the last frame stands, in the pointer's coordinates; null when it wasn't there.</summary>
    internal Vector2? MiddleOf(string text) =>
        _writings.Take(_nextWriting).FirstOrDefault(writing => writing.Layout.Text.SequenceEqual(text))?.Area.Centre;

    private static Rect ForPainter(Rect area) => area with { Y = Screen.Height - area.Y - area.Height };

    private Writing Write(string text, PageText look)
    {
        if (_nextWriting == _writings.Count)
            _writings.Add(new Writing());
        var writing = _writings[_nextWriting++];
        if (writing.Look != look)
        {
            writing.Look = look;
            writing.Layout.Style = new TextStyle(Font.Named("Body"), look.Size) { Wraps = true, Paint = new GlyphPaint(look.Color) };
        }
        writing.Layout.Text = text;
        writing.Layout.Arrange(new Vector2(float.PositiveInfinity));
        return writing;
    }

    private sealed class Writing
    {
        public readonly TextLayout Layout = new() { IsPlain = true };
        public PageText Look;
        public Rect Area;
    }
}
