using System.Numerics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Developer;

/// <summary>
/// Plain controls for developers, drawn anew in each frame over everything else. A control tells in its call what was
/// done to it. Areas are window pixels; their x and y are the upper left corner, y down, and inside a scroll view they
/// count from the corner of its content.
/// </summary>
public sealed partial class Page
{
    /// <summary>A pointer that moved further is dragging something.</summary>
    private const float LongestPress = 12;
    private const float WheelStep = 60;

    private static readonly Color Face = Color.Hex(0x2C3F78);
    private static readonly Color Dark = Color.Hex(0x0A0F1F);
    private static readonly Color Line = Color.Hex(0x5873BC);
    private static readonly Color Accent = Color.Hex(0x02DFF9);

    private readonly Painter _painter = new();
    private readonly List<Writing> _writings = [];
    private readonly Stack<ScrollView> _scrolls = [];
    private readonly TextEditor _editor = new();
    private int _nextWriting;
    private int _nextField;
    private int _editedField = -1;
    private Vector2 _pointer;
    private Vector2 _pressedAt;

    /// <summary>Off, the next controls can't be used.</summary>
    public bool IsEnabled { get; set; } = true;

    /// <summary>The next controls are multiplied with it.</summary>
    public Color Tint { get; set; } = Color.White;

    internal PaintList Picture { get; } = new();

    private Vector2 Corner => _scrolls.TryPeek(out var scroll) ? scroll.Corner : Vector2.Zero;

    private readonly record struct ScrollView(Vector2 Corner, PaintClip? ClipAround);

    /// <summary>A text of this frame, kept for the next ones, in which it is mostly the same.</summary>
    private sealed class Writing
    {
        public readonly TextLayout Layout = new() { IsPlain = true };
        public PageText Look;
        public Rect Area;
    }

    public Vector2 Measure(string text, PageText look) => Write(text, look).Layout.Size;

    /// <summary>The text wraps inside its area.</summary>
    public void Label(Rect area, string text, PageText look) => Label(area, text, look, look.IsCentred ? 0.5f : 0);

    public void Box(Rect area, Color color) => Paint(OnScreen(area), color, default);

    /// <summary>Whether it was pressed in this frame.</summary>
    public bool Button(Rect area, string text = "")
    {
        Paint(OnScreen(area), IsHeld(area) ? Line : Face, Line);
        if (text.Length > 0)
            Label(area, text, PageText.Plain with { IsCentred = true });
        return IsPressed(area);
    }

    public bool Toggle(Rect area, string text, bool isOn)
    {
        float side = area.Height;
        Paint(OnScreen(area with { Width = side }), Dark, Line);
        if (isOn)
            Paint(OnScreen(new Rect(area.X + side / 4, area.Y + side / 4, side / 2, side / 2)), Accent, default);
        Label(new Rect(area.X + side * 1.3f, area.Y, area.Width - side * 1.3f, side), text, PageText.Plain, 0.5f);
        return isOn != IsPressed(area);
    }

    /// <summary>A press starts to edit it, a press elsewhere ends that.</summary>
    public string TextField(Rect area, string text)
    {
        int field = _nextField++;
        bool isPressed = IsPressed(area);
        if (Pointer.IsReleased)
            _editedField = isPressed ? field : _editedField == field ? -1 : _editedField;
        bool isEdited = _editedField == field;
        if (isEdited)
        {
            _editor.Text = text;
            _editor.ApplyKeys();
            text = _editor.Text;
        }
        Paint(OnScreen(area), Dark, isEdited ? Accent : Line);
        var writing = Label(new Rect(area.X + 8, area.Y, area.Width - 16, area.Height), text, PageText.Plain, 0.5f);
        if (isPressed)
            _editor.MoveTo(writing.Layout.NearestGap(_pointer.X, ForPainter(writing.Area)));
        if (isEdited)
            PaintCaret(writing);
        return text;
    }

    public float Slider(Rect area, float value, float min, float max)
    {
        if (IsHeld(area))
            value = min + (max - min) * Scalars.Clamp01((_pointer.X - OnScreen(area).X) / area.Width);
        Paint(OnScreen(area), Dark, Line);
        Paint(OnScreen(area with { Width = area.Width * Scalars.Clamp01((value - min) / (max - min)) }), Accent, default);
        return value;
    }

    /// <summary>Shows a part of larger content and returns how far it is moved, to be given back in the next frame.</summary>
    public Vector2 BeginScroll(Rect area, Vector2 contentSize, Vector2 offset)
    {
        var screen = OnScreen(area);
        if (screen.Contains(_pointer))
            offset.Y -= Pointer.Scroll * WheelStep;
        if (Pointer.IsHeld && screen.Contains(_pressedAt))
            offset -= new Vector2(Pointer.Delta.X, -Pointer.Delta.Y);
        offset = Vector2.Clamp(offset, Vector2.Zero, Vector2.Max(Vector2.Zero, contentSize - area.Size));
        _scrolls.Push(new ScrollView(screen.Min - offset, _painter.Clip));
        _painter.SetClip(new PaintClip(screen));
        return offset;
    }

    public void EndScroll() => _painter.SetClip(_scrolls.Pop().ClipAround);

    internal void Begin()
    {
        (IsEnabled, Tint) = (true, Color.White);
        _nextWriting = _nextField = 0;
        _pointer = new Vector2(Pointer.Position.X, Screen.Height - Pointer.Position.Y);
        if (Pointer.IsPressed)
            _pressedAt = _pointer;
        _painter.Begin(Picture);
        _painter.Place = new Matrix3x2(1, 0, 0, -1, 0, Screen.Height);
    }

    internal void End()
    {
        _scrolls.Clear();
        _painter.Finish();
    }

    /// <summary>Where a text of the last frame stands, as the pointer counts; none when it wasn't there.</summary>
    internal Vector2? PlaceOf(string text)
    {
        foreach (var writing in _writings.Take(_nextWriting))
            if (writing.Layout.Text.SequenceEqual(text))
                return ForPainter(writing.Area).Centre;
        return null;
    }

    private static Rect ForPainter(Rect area) => area with { Y = Screen.Height - area.Y - area.Height };

    private Rect OnScreen(Rect area) => area with { X = area.X + Corner.X, Y = area.Y + Corner.Y };

    private bool IsHeld(Rect area) => IsEnabled && Pointer.IsHeld && IsUnder(area, _pressedAt);

    private bool IsPressed(Rect area) =>
        IsEnabled
        && Pointer.IsReleased
        && IsUnder(area, _pressedAt)
        && IsUnder(area, _pointer)
        && Vector2.Distance(_pressedAt, _pointer) < LongestPress;

    private bool IsUnder(Rect area, Vector2 point) => OnScreen(area).Contains(point) && _painter.Clip?.Area.Contains(point) != false;

    private void PaintCaret(Writing writing)
    {
        var (start, end) = _editor.Selection;
        Paint(writing.Area with { X = XOf(start), Width = XOf(end) - XOf(start) }, Accent.WithAlpha(0.35f), default);
        Paint(writing.Area with { X = XOf(_editor.Caret), Width = 2 }, Color.White, default);

        float XOf(int character) => writing.Layout.PenBefore(character, ForPainter(writing.Area)).X;
    }

    private Writing Label(Rect area, string text, PageText look, float alignY)
    {
        var writing = Write(text, look);
        writing.Area = OnScreen(area);
        writing.Layout.AlignX = look.IsCentred ? 0.5f : 0;
        writing.Layout.AlignY = alignY;
        _painter.Text(ForPainter(writing.Area), writing.Layout, Tint);
        return writing;
    }

    private void Paint(Rect screen, Color fill, Color line) =>
        _painter.Box(ForPainter(screen), new BoxPaint(fill * Tint, fill * Tint, Radius: 4, Border: line.A * 2, Line: line * Tint));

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
}
