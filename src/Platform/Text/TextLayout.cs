using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Text;

/// <summary>
/// A text with the position of each of its letters. Its owner keeps it and changes the text; nothing is allocated as long as
/// the text doesn't grow beyond its longest.
/// </summary>
public sealed class TextLayout
{
    /// <summary>How many ems a text may exceed its room: the room was often measured for just this text.</summary>
    private const float Rounding = 0.005f;

    private static readonly Markup Markup = new();

    /// <summary>Used for one paragraph after the other.</summary>
    [NeedsNoReset]
    private static readonly EvenLines EvenLines = new();

    private char[] _text = [];
    private int _textLength;
    private Letter[] _letters = [];
    private Line[] _lines = new Line[1];
    private string[] _links = [];
    private int _letterCount;
    private int _lineCount;
    private bool _isRead;
    private Vector2 _arrangedFor = new(float.NaN);

    /// <summary>One visible character. Sizes are ems of the text's size.</summary>
    private struct Letter
    {
        public char Character;
        public Font Font;
        public float Scale;
        public float Advance;

        /// <summary>Space before the letter, if it is narrower than its room.</summary>
        public float Inset;
        public float X;
        public float Alpha;
        public Color? Color;
        public int Link;
    }

    /// <summary>The letters of a line, from Start up to but without End. Sizes are ems.</summary>
    private record struct Line(int Start, int End, float Width, float Baseline);

    public ReadOnlySpan<char> Text
    {
        get => _text.AsSpan(0, _textLength);
        set
        {
            if (value.SequenceEqual(Text))
                return;
            if (_text.Length < value.Length)
                _text = new char[Math.Max(value.Length, _text.Length * 2)];
            value.CopyTo(_text);
            _textLength = value.Length;
            _isRead = false;
        }
    }

    public TextStyle Style
    {
        get;
        set
        {
            if (ReferenceEquals(field, value))
                return;
            field = value;
            _isRead = false;
        }
    } = new(Font.Named("Body"), 20);

    /// <summary>Tags aren't read, but shown like any other text.</summary>
    public bool IsPlain
    {
        get;
        set
        {
            _isRead &= field == value;
            field = value;
        }
    }

    /// <summary>0 left, 0.5 middle, 1 right.</summary>
    public float AlignX { get; set; }

    /// <summary>0 top, 0.5 middle, 1 bottom. The middle is that of the capitals.</summary>
    public float AlignY { get; set; } = 0.5f;

    /// <summary>Only that many characters are painted; the others keep their space.</summary>
    public int VisibleCharacters { get; set; } = int.MaxValue;

    /// <summary>A further character right behind the visible ones, such as a cursor; it takes no space. 0 for none.</summary>
    public char Cursor { get; set; }

    public float CursorAlpha { get; set; } = 1;

    /// <summary>Number of characters without the tags.</summary>
    public int CharacterCount
    {
        get
        {
            Read();
            return _letterCount;
        }
    }

    /// <summary>The size in design units that the text was arranged with: smaller than the style's when it had to shrink.</summary>
    public float FontSize { get; private set; }

    /// <summary>Width and height that the arranged text covers.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>False when even the smallest size was too large for the room, or a word had to be cut.</summary>
    public bool Fits { get; private set; }

    /// <summary>Width of the longest line when no line is broken or shrunk.</summary>
    public float PreferredWidth
    {
        get
        {
            Arrange(new Vector2(float.PositiveInfinity));
            return Size.X;
        }
    }

    public float PreferredHeight(float width)
    {
        Arrange(new Vector2(width, float.PositiveInfinity));
        return Size.Y;
    }

    /// <summary>Breaks lines and chooses the size so that the text fits into the room, if it can.</summary>
    public void Arrange(Vector2 room)
    {
        Read();
        if (_arrangedFor == room)
            return;
        _arrangedFor = room;
        FontSize = Style.Size;
        while (true)
        {
            float width = Style.Wraps ? room.X / FontSize + Rounding : float.PositiveInfinity;
            bool hasWholeWords = BreakLines(width);
            if (Style.Wraps && _lineCount > 1 && hasWholeWords)
                BreakEvenly(width);
            var size = Measure();
            float shrinking = size.X > room.X + Rounding * FontSize ? room.X / size.X : 1;
            // A single line may be higher than its place, where only the capitals have to fit.
            if (_lineCount > 1 && size.Y > room.Y || !hasWholeWords)
                shrinking = MathF.Min(shrinking, 0.95f);
            Size = size;
            Fits = shrinking >= 1;
            if (Fits || FontSize <= Style.MinSize)
                break;
            FontSize = MathF.Max(Style.MinSize, FontSize * shrinking * 0.9999f);
        }
    }

    /// <summary>The id of the link at a point of the area that the text was painted into.</summary>
    public string? LinkAt(Vector2 point, Rect area)
    {
        Arrange(area.Size);
        for (int i = 0; i < _lineCount; i++)
        {
            var pen = PenOf(_lines[i], area);
            if (MathF.Abs(point.Y - pen.Y - Style.Font.CapHeight * FontSize / 2) > Style.LineHeight * FontSize / 2)
                continue;
            for (int k = _lines[i].Start; k < _lines[i].End; k++)
            {
                ref readonly var letter = ref _letters[k];
                float x = pen.X + letter.X * FontSize;
                if (letter.Link >= 0 && point.X >= x && point.X < x + letter.Advance * FontSize)
                    return _links[letter.Link];
            }
        }
        return null;
    }

    /// <summary>Where a link begins, up to its end or that of the line. Null if the text has fewer links.</summary>
    public Rect? AreaOfLink(int link, Rect area)
    {
        Arrange(area.Size);
        for (int i = 0; i < _lineCount; i++)
        {
            var pen = PenOf(_lines[i], area);
            float left = float.MaxValue;
            float right = 0;
            for (int k = _lines[i].Start; k < _lines[i].End; k++)
                if (_letters[k].Link == link)
                    (left, right) = (MathF.Min(left, _letters[k].X), _letters[k].X + _letters[k].Advance);
            if (right > 0)
                return new Rect(
                    pen.X + left * FontSize,
                    pen.Y + (Style.Font.CapHeight - Style.LineHeight) * FontSize / 2,
                    (right - left) * FontSize,
                    Style.LineHeight * FontSize
                );
        }
        return null;
    }

    /// <summary>Where the pen stands before that character, on the line's baseline, in the area that the text was painted into.</summary>
    public Vector2 PenBefore(int character, Rect area)
    {
        Arrange(area.Size);
        int at = 0;
        while (at < _lineCount - 1 && _lines[at + 1].Start <= character)
            at++;
        var line = _lines[at];
        return PenOf(line, area) + new Vector2(character < line.End ? _letters[character].X : line.Width, 0) * FontSize;
    }

    /// <summary>The gap between characters that is nearest to the x of a point, for a text of one line.</summary>
    public int NearestGap(float x, Rect area)
    {
        int gap = 0;
        while (gap < CharacterCount && (PenBefore(gap, area).X + PenBefore(gap + 1, area).X) / 2 < x)
            gap++;
        return gap;
    }

    /// <summary>Adds all visible glyphs with their positions in the area.</summary>
    internal void Place(Rect area, List<PlacedGlyph> glyphs)
    {
        Arrange(area.Size);
        for (int i = 0; i < _lineCount; i++)
        {
            var pen = PenOf(_lines[i], area);
            int end = Math.Min(_lines[i].End, VisibleCharacters);
            for (int k = _lines[i].Start; k < end; k++)
            {
                ref readonly var letter = ref _letters[k];
                var glyph = letter.Font[letter.Character];
                if (Style.LetterWidth > 0)
                    glyph = glyph.Within(Style.LetterWidth);
                if (glyph.Area.Width > 0 && letter.Alpha > 0)
                    glyphs.Add(
                        new PlacedGlyph(
                            glyph,
                            pen + new Vector2((letter.X + letter.Inset) * FontSize, 0),
                            letter.Scale * FontSize,
                            letter.Alpha,
                            letter.Color
                        )
                    );
            }
        }
        if (Cursor != 0)
            glyphs.Add(new PlacedGlyph(Style.Font[Cursor], PenBefore(VisibleCharacters, area), FontSize, CursorAlpha, null));
    }

    /// <summary>Where the pen starts on the line's baseline, y up.</summary>
    private Vector2 PenOf(in Line line, Rect area) =>
        new(
            area.X + (area.Width - line.Width * FontSize) * AlignX,
            area.Max.Y - (area.Height - Size.Y) * AlignY - line.Baseline * FontSize
        );

    private void Read()
    {
        if (_isRead)
            return;
        _isRead = true;
        _arrangedFor = new Vector2(float.NaN);
        _letterCount = 0;
        if (_letters.Length < Text.Length)
            _letters = new Letter[Math.Max(Text.Length, _letters.Length * 2)];

        Markup.Begin(Style.Size);
        var rest = Text;
        while (rest.Length > 0)
        {
            int length = rest[0] == '<' && !IsPlain ? Markup.Read(rest) : 0;
            if (length == 0)
            {
                Add(rest[0]);
                length = 1;
            }
            rest = rest[length..];
        }
        if (Markup.Links.Count > 0)
            _links = [.. Markup.Links];
    }

    private void Add(char character)
    {
        if (character == '\r')
            return;
        if (Style.IsUpperCase)
            character = character == 'ß' ? 'ẞ' : char.ToUpperInvariant(character);
        var font = Markup.IsBold && Style.BoldFont is { } bold ? bold : Style.Font;
        float width = font[character].Advance;
        float room = Style.LetterWidth > 0 ? Style.LetterWidth : width + Style.Spacing;
        if (
            Style.LetterWidth == 0
            && _letterCount > 0
            && _letters[_letterCount - 1] is { } previous
            && previous.Font == font
            && previous.Scale == Markup.Scale
        )
            _letters[_letterCount - 1].Advance += font.KerningBetween(previous.Character, character) * Markup.Scale;
        _letters[_letterCount++] = new Letter
        {
            Character = character,
            Font = font,
            Scale = Markup.Scale,
            Advance = character == '\n' ? 0 : room * Markup.Scale,
            Inset = Style.LetterWidth > width ? (room - width) / 2 * Markup.Scale : 0,
            Alpha = Markup.Alpha,
            Color = Markup.Color ?? (Markup.Link >= 0 ? Style.LinkColor : null),
            Link = Markup.Link,
        };
    }

    /// <summary>Breaks the text into lines. False when a word was longer than a line and had to be cut.</summary>
    private bool BreakLines(float room)
    {
        bool hasWholeWords = true;
        _lineCount = 0;
        int start = 0;
        int breakAt = -1;
        float x = 0;
        for (int i = 0; i < _letterCount; i++)
        {
            ref var letter = ref _letters[i];
            if (letter.Character == '\n')
            {
                AddLine(start, i);
                start = i + 1;
                breakAt = -1;
                x = 0;
                continue;
            }
            if (x + letter.Advance > room && letter.Character != ' ' && i > start)
            {
                hasWholeWords &= breakAt > start;
                int next = breakAt > start ? breakAt : i;
                AddLine(start, WithoutSpaces(start, next));
                start = next;
                breakAt = -1;
                x = PutLetters(start, i).Width;
            }
            letter.X = x;
            x += letter.Advance;
            if (letter.Character is ' ' or '-')
                breakAt = i + 1;
        }
        AddLine(start, _letterCount);
        return hasWholeWords;
    }

    /// <summary>Moves the breaks so that lines are of similar length. Each paragraph keeps its number of lines.</summary>
    private void BreakEvenly(float room)
    {
        int last;
        for (int first = 0; first < _lineCount; first = last + 1)
        {
            last = first;
            while (last < _lineCount - 1 && _letters[_lines[last].End].Character != '\n')
                last++;
            if (last == first)
                continue;
            int end = _lines[last].End;
            ReadWords(_lines[first].Start, end);
            var starts = EvenLines.Break(last - first + 1, room);
            for (int i = starts.Length - 1; i >= 0; i--)
            {
                _lines[first + i] = PutLetters(starts[i], WithoutSpaces(starts[i], end));
                end = starts[i];
            }
        }
    }

    private void ReadWords(int start, int end)
    {
        EvenLines.Clear();
        int word = start;
        float wordStart = 0;
        float wordEnd = 0;
        float x = 0;
        for (int i = start; i < end; i++)
        {
            char character = _letters[i].Character;
            if (i > start && character != ' ' && _letters[i - 1].Character is ' ' or '-')
            {
                EvenLines.Add(word, wordStart, wordEnd, GapBefore(word));
                word = i;
                wordStart = x;
            }
            x += _letters[i].Advance;
            if (character != ' ')
                wordEnd = x;
        }
        EvenLines.Add(word, wordStart, wordEnd, GapBefore(word));
    }

    private EvenLines.Gap GapBefore(int letter) =>
        letter < 2 ? EvenLines.Gap.Space
        : _letters[letter - 1].Character == '-' ? EvenLines.Gap.Hyphen
        : _letters[letter - 2].Character is '.' or '!' or '?' or ':' ? EvenLines.Gap.EndOfSentence
        : EvenLines.Gap.Space;

    /// <summary>Puts letters side by side, as the line that they make.</summary>
    private Line PutLetters(int start, int end)
    {
        float x = 0;
        for (int i = start; i < end; i++)
        {
            _letters[i].X = x;
            x += _letters[i].Advance;
        }
        return new Line(start, end, x, 0);
    }

    private int WithoutSpaces(int start, int end)
    {
        while (end > start && _letters[end - 1].Character == ' ')
            end--;
        return end;
    }

    private void AddLine(int start, int end)
    {
        if (_lineCount == _lines.Length)
            Array.Resize(ref _lines, _lines.Length * 2);
        float width = end > start ? _letters[end - 1].X + _letters[end - 1].Advance : 0;
        _lines[_lineCount++] = new Line(start, end, width, 0);
    }

    /// <summary>Puts the lines below each other; a line is as high as its largest letter.</summary>
    private Vector2 Measure()
    {
        float width = 0;
        float height = 0;
        for (int i = 0; i < _lineCount; i++)
        {
            ref var line = ref _lines[i];
            float scale = line.End > line.Start ? 0 : 1;
            for (int k = line.Start; k < line.End; k++)
                scale = MathF.Max(scale, _letters[k].Scale);
            line.Baseline = height + (Style.LineHeight + Style.Font.CapHeight) * scale / 2;
            height += Style.LineHeight * scale;
            width = MathF.Max(width, line.Width);
        }
        return new Vector2(width, height) * FontSize;
    }
}
