using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>A text with tags for colours, sizes and links. It shrinks or wraps to stay inside its rectangle, as its style says.</summary>
public sealed class Label : Graphic
{
    private readonly TextLayout _layout = new();

    [Designer]
    private string _text = "";

    [Designer]
    private TextStyle _style = new(Font.Named("Body"), 20);

    [Designer]
    private float _alignX;

    [Designer]
    private float _alignY = 0.5f;

    [Designer]
    private bool _isPlain;

    /// <summary>The text was given as characters, so the layout has it and there is no string yet.</summary>
    private bool _isTextInLayout;

    private int _visibleCharacters = int.MaxValue;
    private char _cursor;
    private float _cursorAlpha = 1;

    public string Text
    {
        get
        {
            if (_isTextInLayout)
                _text = _layout.Text.ToString();
            _isTextInLayout = false;
            return _text;
        }
        set
        {
            if (Text != value)
                Change(ref _text, value);
        }
    }

    public TextStyle Style
    {
        get => _style;
        set => Change(ref _style, value);
    }

    /// <summary>0 left, 0.5 middle, 1 right.</summary>
    public float AlignX
    {
        get => _alignX;
        set => Set(ref _alignX, value);
    }

    /// <summary>0 top, 0.5 middle, 1 bottom.</summary>
    public float AlignY
    {
        get => _alignY;
        set => Set(ref _alignY, value);
    }

    /// <summary>Tags aren't read, but shown like any other text.</summary>
    public bool IsPlain
    {
        get => _isPlain;
        set => Change(ref _isPlain, value);
    }

    /// <summary>Number of characters that show. The others only keep their space.</summary>
    public int VisibleCharacters
    {
        get => _visibleCharacters;
        set => Set(ref _visibleCharacters, value);
    }

    /// <summary>A further character right behind the visible ones, which takes no space; 0 for none.</summary>
    public char Cursor
    {
        get => _cursor;
        set => Set(ref _cursor, value);
    }

    public float CursorAlpha
    {
        get => _cursorAlpha;
        set => Set(ref _cursorAlpha, value);
    }

    /// <summary>Number of characters without the tags.</summary>
    public int CharacterCount => Layout.CharacterCount;

    /// <summary>False when the text is larger than its place even at its smallest size.</summary>
    public bool FitsIn
    {
        get
        {
            Layout.Arrange(Rect.Size);
            return _layout.Fits;
        }
    }

    /// <summary>The part of the label that its text takes.</summary>
    public Rect TextArea
    {
        get
        {
            var area = Rect.Area;
            Layout.Arrange(area.Size);
            var free = area.Size - _layout.Size;
            return new(area.X + free.X * AlignX, area.Y + free.Y * (1 - AlignY), _layout.Size.X, _layout.Size.Y);
        }
    }

    private TextLayout Layout
    {
        get
        {
            if (!_isTextInLayout)
                _layout.Text = _text;
            _layout.Style = _style;
            _layout.IsPlain = _isPlain;
            _layout.AlignX = _alignX;
            _layout.AlignY = _alignY;
            _layout.VisibleCharacters = _visibleCharacters;
            _layout.Cursor = _cursor;
            _layout.CursorAlpha = _cursorAlpha;
            return _layout;
        }
    }

    /// <summary>Sets the text without making a string, for numbers that run.</summary>
    public void SetText(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(Layout.Text))
            return;
        _layout.Text = text;
        _isTextInLayout = true;
        MarkContentChanged();
    }

    /// <summary>The id of the link under a window pixel.</summary>
    public string? LinkAt(Vector2 screen) => Rect.ScreenToLocal(screen, out var point) ? Layout.LinkAt(point, Rect.Area) : null;

    /// <summary>Where a link lies in the label's space; null if the text has fewer links.</summary>
    public Rect? AreaOfLink(int link) => Layout.AreaOfLink(link, Rect.Area);

    /// <summary>Where the character begins, counted from the label's left edge.</summary>
    public float LeftOf(int character) => Layout.PenBefore(character, Rect.Area).X - Rect.Area.X;

    /// <summary>The number of characters before a window pixel, for a text of one line.</summary>
    public int GapAt(Vector2 screen) => Rect.ScreenToLocal(screen, out var point) ? Layout.NearestGap(point.X, Rect.Area) : 0;

    protected internal override void Paint(Painter painter) => painter.Text(Rect.Area, Layout, Color);

    protected internal override float PreferredSize(Axis axis) =>
        axis == Axis.Horizontal ? Layout.PreferredWidth : Layout.PreferredHeight(Rect.Width);

    private void Change<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            MarkContentChanged();
    }
}
