using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Text;

/// <summary>A one-coloured sign, drawn as sharply as text.</summary>
public sealed class Icon
{
    private const float PixelsPerSide = 60;

    internal Icon(string name, Glyph glyph)
    {
        Name = name;
        Glyph = glyph;
    }

    public string Name { get; }

    /// <summary>The icon as a glyph; its em is the side of the icon's square.</summary>
    internal Glyph Glyph { get; }

    /// <summary>The icon of that name; an empty one, with a line in the log, when it is missing.</summary>
    public static Icon Named(string name) => TypeCase.IconNamed(name);

    /// <summary>Makes an icon from the path of a vector picture with the given side length, y down.</summary>
    internal static Icon FromPath(string name, string path, float side, GlyphAtlas atlas)
    {
        var transform = new Matrix3x2(1 / side, 0, 0, -1 / side, 0, 1);
        return new Icon(name, atlas.Add(() => SvgPath.Read(path).Transformed(transform), new Rect(0, 0, 1, 1), PixelsPerSide, 1));
    }
}
