using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>A text with tags for colours, sizes and links. It shrinks or wraps to stay inside its rectangle, as its style says.</summary>
public sealed class Label : Graphic
{
    private readonly TextLayout _layout = new();

    /// <summary>The text was given as characters, so the layout has it and there is no string yet.</summary>
    private bool _isTextInLayout;

    public string Text
    {
        get
        {
            if (_isTextInLayout)
                field = _layout.Text.ToString();
            _isTextInLayout = false;
            return field;
        }
        set
        {
            if (Text != value)
                Change(ref field, value);
        }
    } = "";

    public TextStyle Style
    {
        get;
        set => Change(ref field, value);
    } = new(Font.Named("Body"), 20);

    /// <summary>0 left, 0.5 middle, 1 right.</summary>
    public float AlignX
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>0 top, 0.5 middle, 1 bottom.</summary>
    public float AlignY
    {
        get;
        set => Set(ref field, value);
    } = 0.5f;

    /// <summary>Tags aren't read, but shown like any other text.</summary>
    public bool IsPlain
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Number of characters that show. The others only keep their space.</summary>
    [field: RuntimeState]
    public int VisibleCharacters
    {
        get;
        set => Set(ref field, value);
    } = int.MaxValue;

    /// <summary>A further character right behind the visible ones, which takes no space; 0 for none.</summary>
    [field: RuntimeState]
    public char Cursor
    {
        get;
        set => Set(ref field, value);
    }

    [field: RuntimeState]
    public float CursorAlpha
    {
        get;
        set => Set(ref field, value);
    } = 1;

    /// <summary>Number of characters without the tags.</summary>
    public int CharacterCount => Layout.CharacterCount;

    /// <summary>False when the text is larger than its area even at its smallest size.</summary>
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
                _layout.Text = Text;
            _layout.Style = Style;
            _layout.IsPlain = IsPlain;
            _layout.AlignX = AlignX;
            _layout.AlignY = AlignY;
            _layout.VisibleCharacters = VisibleCharacters;
            _layout.Cursor = Cursor;
            _layout.CursorAlpha = CursorAlpha;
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
