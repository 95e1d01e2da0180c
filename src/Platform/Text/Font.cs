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
        "ŒœŠšŸŽžıŁłĞğŞşẞ–—‘’‚“”„‹›…•€™−" + "ĄąĆćĘęŃńŚśŹźŻżČčĎďĚěĹĺĽľŇňŘřŔŕŤťŮůŐőŰűĐđĂăȘșȚțĀāĒēĢģĪīĶķĻļŅņŪūĖėĮįŲų";

    private const int LastCharacter = '−';

    internal const float PixelsPerEm = 64;

    private readonly ushort[] _indexOf = new ushort[LastCharacter + 1];
    private readonly List<Glyph> _glyphs = [];
    private readonly List<int> _numbers = [];
    private readonly TrueTypeFile? _file;
    private readonly RareLetters? _rareLetters;
    private readonly float[] _kerning;

    internal Font(string name, TrueTypeFile file, GlyphAtlas atlas)
    {
        Name = name;
        _file = file;
        _rareLetters = new RareLetters(file);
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

    /// <summary>Whether there is a glyph for the character. The font that only shows blocks takes all.</summary>
    public bool CanDraw(char character) =>
        _rareLetters is null || IndexOf(character) > 0 || _rareLetters.Has(character) || TypeCase.JapaneseLetters?.Has(character) == true;

    /// <summary>The glyph of a character; a question mark for those that have none.</summary>
    internal Glyph this[char character] => IndexOf(character) is > 0 and var index ? _glyphs[index] : FindRare(character) ?? _glyphs[0];

    /// <summary>How far apart the font moves the two letters, in ems; negative for closer.</summary>
    internal float KerningBetween(char left, char right)
    {
        int first = IndexOf(left);
        int second = IndexOf(right);
        if (first == 0 || second == 0)
            return KerningOfRare(left, right);
        ref float kerning = ref _kerning[first * _glyphs.Count + second];
        if (float.IsNaN(kerning))
            kerning = _file!.Kerning.Between(_numbers[first], _numbers[second]);
        return kerning;
    }

    private Glyph? FindRare(char character) =>
        _rareLetters is null || char.IsControl(character)
            ? null
            : _rareLetters.Find(character) ?? TypeCase.JapaneseLetters?.Find(character);

    private float KerningOfRare(char left, char right) =>
        _file?.GlyphOf(left) is > 0 and var first && _file.GlyphOf(right) is > 0 and var second ? _file.Kerning.Between(first, second) : 0;

    /// <summary>Index of a usual character among the glyphs; 0 for all others.</summary>
    private int IndexOf(char character) => character <= LastCharacter ? _indexOf[character] : 0;

    private void Add(char character, GlyphAtlas atlas)
    {
        int number = _file!.GlyphOf(character);
        if (number == 0)
            return;
        _indexOf[character] = (ushort)_glyphs.Count;
        _numbers.Add(number);
        _glyphs.Add(
            atlas.Add(() => _file.OutlineOf(number).WithoutOverlaps(), _file.BoundsOf(number), PixelsPerEm, _file.AdvanceOf(number))
        );
    }
}
