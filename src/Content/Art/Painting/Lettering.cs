/*
 * Turns short texts into thick leaning strokes on a canvas. The letters are parsed once from point
 * lists into a table, and the public methods work out how many pixels one grid cell takes, then
 * hand the strokes to a private method that measures each nearby pixel's distance to them. Texts
 * are laid out by the same advance that measures their width, so measuring and painting stay in
 * step. Signs skip the table and bring their own point list, but share scale, thickness and lean
 * with the letters.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Art.Painting;

/// <summary>The sign painter's letters: leaning capitals and digits of thick strokes, for everything that is painted on models.</summary>
public static class Lettering
{
    /// <summary>
    /// Distance from row 0 to row 6, not the number of rows. Strokes stick out by half their
    /// thickness above and below, so the full height is CellsHigh + Thickness, or 7.3 cells.
    /// </summary>
    private const float CellsHigh = 6;
    private const float Thickness = 1.3f;
    /// <summary>
    /// Counted from the last column of one letter to the first column of the next. Half a stroke
    /// reaches in from each side, so 1.75 - 1.3 = 0.45 cells stay clear between upright strokes.
    /// </summary>
    private const float Gap = 1.75f;
    /// <summary>
    /// Columns of shift per row, or 6 * 0.16 = 0.96 columns between top and bottom.
    /// </summary>
    private const float Lean = 0.16f;

    /// <summary>Strokes through points on a grid 5 wide and 7 high: column and row, from the upper left.</summary>
    private static readonly Dictionary<char, Vector2[][]> Letters = new()
    {
        ['0'] = Strokes("10 30 41 45 36 16 05 01 10"),
        ['1'] = Strokes("01 20 26"),
        ['2'] = Strokes("01 10 30 41 42 06 46"),
        ['3'] = Strokes("00 40 22 33 44 45 36 16 05"),
        ['4'] = Strokes("36 30 04 44"),
        ['5'] = Strokes("40 00 02 32 43 45 36 06"),
        ['6'] = Strokes("40 10 01 05 16 36 45 44 33 03"),
        ['7'] = Strokes("00 40 16"),
        ['8'] = Strokes("13 02 01 10 30 41 42 33 13 04 05 16 36 45 44 33"),
        ['9'] = Strokes("43 13 02 01 10 30 41 45 36 06"),
        ['A'] = Strokes("06 02 20 42 46|04 44"),
        ['B'] = Strokes("33 42 41 30 00 06 36 45 44 33 03"),
        ['C'] = Strokes("40 10 01 05 16 46"),
        ['D'] = Strokes("00 20 42 44 26 06 00"),
        ['E'] = Strokes("40 00 06 46|03 33"),
        ['F'] = Strokes("40 00 06|03 33"),
        ['G'] = Strokes("40 10 01 05 16 46 43 23"),
        ['H'] = Strokes("00 06|40 46|03 43"),
        ['I'] = Strokes("00 06"),
        ['J'] = Strokes("30 35 26 06"),
        ['K'] = Strokes("00 06|40 13 46|03 13"),
        ['L'] = Strokes("00 06 36"),
        ['M'] = Strokes("06 00 23 40 46"),
        ['N'] = Strokes("06 00 46 40"),
        ['O'] = Strokes("10 30 41 45 36 16 05 01 10"),
        ['P'] = Strokes("06 00 30 41 43 34 04"),
        ['Q'] = Strokes("10 30 41 45 36 16 05 01 10|24 46"),
        ['R'] = Strokes("06 00 30 41 42 33 03|23 46"),
        ['S'] = Strokes("40 10 01 02 13 33 44 45 36 06"),
        ['T'] = Strokes("00 40|20 26"),
        ['U'] = Strokes("00 05 16 36 45 40"),
        ['V'] = Strokes("00 03 26 43 40"),
        ['W'] = Strokes("00 06 23 46 40"),
        ['X'] = Strokes("00 46|40 06"),
        ['Y'] = Strokes("00 23 40|23 26"),
        ['Z'] = Strokes("00 40 06 46"),
    };

    /// <summary>Width of a text whose capitals have the given height.</summary>
    public static float WidthOf(string text, float height)
    {
        // Each advance brings a gap, but there is one gap fewer than letters, so the sum starts
        // one gap short.
        float cells = -Gap;
        foreach (char letter in text)
            cells += Advance(letter);
        // Half a stroke sticks out at either end, which adds one thickness. "I1" at height 7.3 has
        // cells of one pixel: -1.75 + 1.75 + (1.75 + 2) + 1.3 = 5.05 pixels.
        return (cells + Thickness) * height / (CellsHigh + Thickness);
    }

    /// <summary>Paints around a middle point.</summary>
    public static void Paint(PaintCanvas canvas, string text, Vector2 middle, float height, Color color)
    {
        float cell = height / (CellsHigh + Thickness);
        // The place of grid point 00 of the first letter, not the edge of its paint. The thickness
        // is taken off the width again because it sticks out evenly on both sides and must not
        // move the middle.
        var start = middle - new Vector2(WidthOf(text, height) - Thickness * cell, CellsHigh * cell) / 2;
        foreach (char letter in text)
        {
            // Characters without strokes, such as a space or a small letter, paint nothing but
            // still move on by their advance.
            if (Letters.TryGetValue(letter, out var strokes))
                Paint(canvas, strokes, start, cell, color);
            start.X += Advance(letter) * cell;
        }
    }

    /// <summary>Paints a sign that is written like the letters: strokes through points on their grid.</summary>
    public static void PaintSign(PaintCanvas canvas, string strokes, Vector2 middle, float height, Color color)
    {
        // A sign is centred by the grid, with column 2 and row 3 at the middle, whatever points it
        // uses. One drawn only in the left columns therefore appears left of the middle.
        float cell = height / (CellsHigh + Thickness);
        Paint(canvas, Strokes(strokes), middle - new Vector2(4, CellsHigh) * cell / 2, cell, color);
    }

    private static void Paint(PaintCanvas canvas, Vector2[][] strokes, Vector2 start, float cell, Color color)
    {
        // Only pixels that a stroke can reach are worth a measurement.
        var reach = new Vector2(Thickness / 2 + 1 / cell);
        // The loops below cover the box around all points, widened by half a stroke and one pixel,
        // which is 1 / cell in grid units. Without that pixel the soft edge could be cut off.
        var first = strokes.SelectMany(static stroke => stroke).Aggregate(Vector2.Min) - reach;
        var last = strokes.SelectMany(static stroke => stroke).Aggregate(Vector2.Max) + reach;
        for (int y = (int)(start.Y + first.Y * cell); y <= start.Y + last.Y * cell; y++)
        {
            // The lean turns around row 3, so it doesn't shift the letter as a whole. At row 0 it
            // is -0.48: the pixel is looked up 0.48 columns further left, which moves the painted
            // top to the right. The column range subtracts the same value to follow the slant.
            float lean = ((y - start.Y) / cell - CellsHigh / 2) * Lean;
            for (int x = (int)(start.X + (first.X - lean) * cell); x <= start.X + (last.X - lean) * cell; x++)
            {
                var place = (new Vector2(x, y) - start) / cell;
                place.X += lean;
                // Inside minus outside, in pixels: a pixel half a pixel within the edge gets the
                // full colour, one on the edge half of it, one half a pixel outside none. Blend
                // drops shares of 0 and places off the canvas, so the loops needn't clip.
                canvas.Blend(x, y, color, Scalars.Clamp01((Thickness / 2 - DistanceTo(strokes, place)) * cell + 0.5f));
            }
        }
    }

    /// <summary>
    /// Distance in cells to the nearest segment of all strokes together, so crossing strokes are
    /// painted once and show no seam. Squares are compared and only the result gets a root. A
    /// stroke of a single point has no segment and leaves no mark.
    /// </summary>
    private static float DistanceTo(Vector2[][] strokes, Vector2 place)
    {
        float nearest = float.MaxValue;
        foreach (var stroke in strokes)
            for (int i = 1; i < stroke.Length; i++)
                nearest = MathF.Min(nearest, Vector2.DistanceSquared(place, Vectors.NearestBetween(stroke[i - 1], stroke[i], place)));
        return MathF.Sqrt(nearest);
    }

    /// <summary>
    /// Each letter in the table starts at column 0, so its largest column is its width: 0 for I, 4
    /// for M. Unknown characters count as 2 columns wide.
    /// </summary>
    private static float Advance(char letter) =>
        Gap + (Letters.TryGetValue(letter, out var strokes) ? strokes.Max(stroke => stroke.Max(point => point.X)) : 2);

    /// <summary>
    /// A bar parts strokes and a single space parts points; the first digit is the column, the
    /// second the row. "00 40|20 26" gives a line from (0, 0) to (4, 0) and one from (2, 0) to (2,
    /// 6). A doubled space leaves an empty point, which fails on its first digit.
    /// </summary>
    private static Vector2[][] Strokes(string points) =>
        [.. points.Split('|').Select(stroke => stroke.Split(' ').Select(point => new Vector2(point[0] - '0', point[1] - '0')).ToArray())];
}
