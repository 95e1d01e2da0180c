namespace Quennarvolt.Platform.Text;

/// <summary>Letters of a font file that few texts need. Each gets its glyph when a text first shows it.</summary>
internal sealed class RareLetters(TrueTypeFile file)
{
    private readonly Dictionary<char, Glyph?> _glyphs = [];

    public bool Has(char character) => NumberOf(character) > 0;

    /// <summary>The letter's glyph; null if the file lacks it, or if there are too many rare ones.</summary>
    public Glyph? Find(char character)
    {
        if (!_glyphs.TryGetValue(character, out var glyph))
            _glyphs[character] = glyph = NumberOf(character) is > 0 and var number ? Make(number) : null;
        return glyph;
    }

    /// <summary>Number of a letter's glyph; 0 if there is none, and for marks that have to be put onto other letters.</summary>
    private int NumberOf(char character) => file.GlyphOf(character) is > 0 and var number && file.AdvanceOf(number) > 0 ? number : 0;

    private Glyph? Make(int number)
    {
        var bounds = file.BoundsOf(number);
        float advance = file.AdvanceOf(number);
        return bounds.Width > 0
            ? TypeCase.RareGlyphs.Add(file.OutlineOf(number).WithoutOverlaps(), bounds, Font.PixelsPerEm, advance)
            : new Glyph(default, default, advance, 0);
    }
}
