using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Text;

/// <summary>
/// A second picture, for glyphs that few texts need. It takes no memory until there is one, and gets each when a text first shows it.
/// </summary>
internal sealed class RareGlyphs() : GlyphPicture("rare glyphs", 2048, 1024)
{
    private byte[]? _pixels;
    private int _version;

    public override byte[]? Pixels
    {
        get => _pixels;
        // The picture stays here, since more glyphs may follow.
        internal set { }
    }

    internal override int Version => _version;

    /// <summary>Draws an outline that lies within the given bounds, in ems. Null if the picture is full.</summary>
    public Glyph? Add(Outline outline, Rect bounds, float pixelsPerEm, float advance)
    {
        if (TakeRoom(bounds, pixelsPerEm, advance, out var cell) is not { } glyph)
            return null;
        Draw(outline, cell, _pixels ??= new byte[Width * Height]);
        _version++;
        return glyph with { IsRare = true };
    }
}
