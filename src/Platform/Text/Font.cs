using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Text;

/// <summary>One face of type, as it lies beside the program.</summary>
public sealed class Font
{
    /// <summary>
    /// Further characters than plain ASCII: letters of western Europe and the marks in their texts, and letters for names from the rest of
    /// Europe.
    /// </summary>
    private const string FurtherCharacters =
        "ŒœŠšŸŽžıŁłĞğŞşẞ–—‘’‚“”„‹›…•€™−←→" + "ĄąĆćĘęŃńŚśŹźŻżČčĎďĚěĹĺĽľŇňŘřŔŕŤťŮůŐőŰűĐđĂăȘșȚțĀāĒēĢģĪīĶķĻļŅņŪūĖėĮįŲų";

    private const int LastCharacter = 0x2212;
    private const float PixelsPerEm = 64;

    private readonly ushort[] _indexOf = new ushort[LastCharacter + 1];
    private readonly List<Glyph> _glyphs = [];
    private readonly List<int> _numbers = [];
    private readonly TrueTypeFile? _file;
    private readonly float[] _kerning;

    internal Font(string name, TrueTypeFile file, GlyphAtlas atlas)
    {
        Name = name;
        _file = file;
        Add('?', atlas);
        for (char c = ' '; c <= 'ÿ'; c++)
            if (!char.IsControl(c))
                Add(c, atlas);
        foreach (char c in FurtherCharacters)
            Add(c, atlas);
        CapHeight = file.BoundsOf(file.GlyphOf('H')).Height;
        _kerning = new float[_glyphs.Count * _glyphs.Count];
        Array.Fill(_kerning, float.NaN);
    }

    /// <summary>Makes a font that shows each letter as a block, for when no other can be read.</summary>
    internal Font(string name, GlyphAtlas atlas)
    {
        Name = name;
        CapHeight = 0.7f;
        _glyphs.Add(atlas.Add(() => SvgPath.Read("M.05 0H.45V.7H.05Z"), new Rect(0.05f, 0, 0.4f, CapHeight), PixelsPerEm, 0.5f));
        _glyphs.Add(new Glyph(default, default, 0.3f, 0));
        _indexOf[' '] = 1;
        _kerning = new float[4];
    }

    public string Name { get; }

    /// <summary>Height of capital letters, in ems.</summary>
    public float CapHeight { get; }

    /// <summary>The font of that name; another one, with a line in the log, when it is missing.</summary>
    public static Font Named(string name) => TypeCase.FontNamed(name);

    /// <summary>Whether the font has the character. The font that only shows blocks takes all.</summary>
    public bool CanDraw(char character) => _file is null || character == '?' || IndexOf(character) > 0;

    /// <summary>The glyph of a character; a question mark for those that the font lacks.</summary>
    internal Glyph this[char character] => _glyphs[IndexOf(character)];

    /// <summary>How far apart the font moves the two letters, in ems; negative for closer.</summary>
    internal float KerningBetween(char left, char right)
    {
        int first = IndexOf(left);
        int second = IndexOf(right);
        ref float kerning = ref _kerning[first * _glyphs.Count + second];
        if (float.IsNaN(kerning))
            kerning = _file!.Kerning.Between(_numbers[first], _numbers[second]);
        return kerning;
    }

    private int IndexOf(char character) => character <= LastCharacter ? _indexOf[character] : 0;

    private void Add(char character, GlyphAtlas atlas)
    {
        int number = _file!.GlyphOf(character);
        if (number == 0)
            return;
        _indexOf[character] = (ushort)_glyphs.Count;
        _numbers.Add(number);
        _glyphs.Add(atlas.Add(() => _file.OutlineOf(number).WithoutOverlaps(), _file.BoundsOf(number), PixelsPerEm, _file.AdvanceOf(number)));
    }
}
