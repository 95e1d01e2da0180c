using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Text;

/// <summary>A picture with the distance fields of glyphs, which lie in rows from the upper left.</summary>
internal abstract class GlyphPicture(string name, int width, int height) : Texture(name, width, height, null)
{
    private int _x;
    private int _y;
    private int _rowHeight;

    /// <summary>A glyph's part of the picture, and what takes its outline there.</summary>
    protected readonly record struct Cell(Matrix3x2 Transform, int X, int Y, int Width, int Height);

    /// <summary>Finds room for an outline that lies within the given bounds, in ems. Null if there is none left.</summary>
    protected Glyph? TakeRoom(Rect bounds, float pixelsPerEm, float advance, out Cell cell)
    {
        var min = Vector2.Round(bounds.Min * pixelsPerEm - new Vector2(DistanceField.Reach + 0.5f));
        var max = Vector2.Round(bounds.Max * pixelsPerEm + new Vector2(DistanceField.Reach + 0.5f));
        int width = (int)(max.X - min.X);
        int height = (int)(max.Y - min.Y);
        if (_x + width > Width)
        {
            _x = 0;
            _y += _rowHeight + 1;
            _rowHeight = 0;
        }
        cell = new Cell(new Matrix3x2(pixelsPerEm, 0, 0, -pixelsPerEm, -min.X, max.Y), _x, _y, width, height);
        if (_y + height > Height)
            return null;

        var uv = new Rect(_x / (float)Width, _y / (float)Height, width / (float)Width, height / (float)Height);
        _x += width + 1;
        _rowHeight = Math.Max(_rowHeight, height);
        return new Glyph(uv, Rect.FromCorners(min / pixelsPerEm, max / pixelsPerEm), advance, 2 * DistanceField.Reach / pixelsPerEm);
    }

    protected void Draw(Outline outline, in Cell cell, byte[] pixels) =>
        DistanceField.Draw(outline.Transformed(cell.Transform), pixels.AsSpan(cell.Y * Width + cell.X), Width, cell.Width, cell.Height);
}
