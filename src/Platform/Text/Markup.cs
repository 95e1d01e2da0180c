/*
 * Keeps track of the style that tags have put in force while a caller walks through a text. Begin
 * comes first and resets the state; Read then takes the rest of the text from a tag on, and its
 * result tells how many characters to skip. Read splits the tag into name and value, and Apply
 * changes the state by them. The properties then describe the letters up to the next tag.
 */
using System.Globalization;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Text;

/// <summary>
/// Reads the tags of rich text: &lt;#RRGGBB&gt;, &lt;color=#RRGGBB&gt; or a name, &lt;alpha=#55&gt;, &lt;size=75%&gt;, &lt;b&gt;,
/// &lt;link=id&gt; and their closing tags. A tag that is never closed holds to the end. Anything else in angle brackets is text.
/// </summary>
internal sealed class Markup
{
    private const int MaxDepth = 8;

    /// <summary>
    /// Both arrays are stacks whose entry 0 is the text's own style. Push writes from entry 1 on,
    /// so the colour in entry 0 stays null.
    /// </summary>
    private readonly Color?[] _colors = new Color?[MaxDepth];
    private readonly float[] _sizes = new float[MaxDepth];
    private int _colorDepth;
    private int _sizeDepth;
    private int _boldDepth;
    private float _baseSize;

    /// <summary>Null while no tag gives a colour.</summary>
    public Color? Color => _colors[_colorDepth];

    public float Alpha { get; private set; }

    /// <summary>Size as a share of the text's own.</summary>
    public float Scale => _sizes[_sizeDepth];

    public bool IsBold => _boldDepth > 0;

    /// <summary>Number of the link, or -1 outside of links.</summary>
    public int Link { get; private set; }

    /// <summary>Ids of all links in the order of the text.</summary>
    public List<string> Links { get; } = [];

    /// <summary>
    /// Has to run before the first Read, since Scale is 0 until then. Old entries above 0 can stay,
    /// as Push overwrites them before they show.
    /// </summary>
    public void Begin(float baseSize)
    {
        _baseSize = baseSize;
        _colorDepth = _sizeDepth = _boldDepth = 0;
        _sizes[0] = Alpha = 1;
        Link = -1;
        Links.Clear();
    }

    /// <summary>Applies the tag at the start of the text. Returns the tag's length, or 0 when there is none.</summary>
    public int Read(ReadOnlySpan<char> text)
    {
        int end = text.IndexOf('>');
        // The index is -1 without a closing bracket, and 1 when nothing stands between the
        // brackets.
        if (end < 2)
            return 0;
        // The first character is skipped unseen, so the caller must have found the opening bracket
        // there.
        var tag = text[1..end];
        int separator = tag.IndexOf('=');
        var name = separator < 0 ? tag : tag[..separator];
        var value = separator < 0 ? default : tag[(separator + 1)..].Trim('"');
        return Apply(name, value) ? end + 1 : 0;
    }

    /// <summary>
    /// False leaves the state as it was, because values are read before anything is pushed. Names
    /// must be in lower case.
    /// </summary>
    private bool Apply(ReadOnlySpan<char> name, ReadOnlySpan<char> value)
    {
        switch (name)
        {
            case "color":
                return TryReadColor(value, out var color) && Push(_colors, ref _colorDepth, color);
            case "/color":
                _colorDepth = Math.Max(0, _colorDepth - 1);
                return true;
            case "alpha":
                if (value.Length != 3 || !TryReadHex(value, out uint alpha))
                    return false;
                // #55 is 85, so this gives 85 / 255, a third. Alpha has no stack: it holds until
                // the next alpha tag or Begin.
                Alpha = alpha / 255f;
                return true;
            case "size":
                return TryReadSize(value, out float size) && Push(_sizes, ref _sizeDepth, size);
            case "/size":
                _sizeDepth = Math.Max(0, _sizeDepth - 1);
                return true;
            case "b":
                _boldDepth++;
                return true;
            case "/b":
                _boldDepth = Math.Max(0, _boldDepth - 1);
                return true;
            case "link":
                // The number is the index of the id in Links, so two links with the same id still
                // differ.
                Link = Links.Count;
                Links.Add(value.ToString());
                return true;
            case "/link":
                Link = -1;
                return true;
            default:
                // Without the check for '#', a mere "red" in angle brackets would be taken for a
                // tag and not for text.
                return name is ['#', ..] && TryReadColor(name, out color) && Push(_colors, ref _colorDepth, color);
        }
    }

    /// <summary>
    /// When the stack is full, the value replaces the top one instead of running past the array.
    /// Seven levels fit above entry 0; an eighth overwrites the seventh, and the next closing tag
    /// uncovers the sixth.
    /// </summary>
    private static bool Push<T>(T[] values, ref int depth, T value)
    {
        if (depth < MaxDepth - 1)
            depth++;
        values[depth] = value;
        return true;
    }

    private bool TryReadSize(ReadOnlySpan<char> value, out float size)
    {
        bool isShare = value.EndsWith("%");
        if (!float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out size) || size <= 0)
            return false;
        // "75%" gives 0.75, and so does "30" in a text of size 40.
        size /= isShare ? 100 : _baseSize;
        return true;
    }

    private static bool TryReadColor(ReadOnlySpan<char> value, out Color? color)
    {
        color = value switch
        {
            "white" => Mathematics.Color.White,
            "black" => Mathematics.Color.Black,
            "red" => Mathematics.Color.Hex(0xFF0000),
            "green" => Mathematics.Color.Hex(0x00FF00),
            "blue" => Mathematics.Color.Hex(0x0000FF),
            "yellow" => Mathematics.Color.Hex(0xFFFF00),
            "orange" => Mathematics.Color.Hex(0xFF8000),
            "grey" => Mathematics.Color.Hex(0x808080),
            _ => null,
        };
        // Nine characters carry alpha in the last two digits: #FF800080 becomes the colour FF8000
        // with alpha 128 / 255.
        if (color is null && value.Length is 7 or 9 && TryReadHex(value, out uint number))
            color = value.Length == 7 ? Mathematics.Color.Hex(number) : Mathematics.Color.Hex(number >> 8, (number & 255) / 255f);
        return color is not null;
    }

    private static bool TryReadHex(ReadOnlySpan<char> value, out uint number)
    {
        number = 0;
        return value.Length > 1
            && value[0] == '#'
            && uint.TryParse(value[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out number);
    }
}
