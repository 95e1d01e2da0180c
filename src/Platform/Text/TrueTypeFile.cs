/*
 * Parses the bytes of a TrueType font and turns characters into glyph numbers, widths, bounds and
 * outlines. The constructor locates the tables and reads the values that later lookups rely on;
 * after that, queries read straight from the byte array and cache nothing. A caller first maps a
 * character with GlyphOf, then passes the number to the other queries. Outlines come either from
 * contours or from parts, which lead back to OutlineOf. Missing tables or a missing character map
 * throw in the constructor, which TypeCase logs as an unreadable font.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Text;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Text;

/// <summary>Reads what a font file says about its glyphs. All sizes come in ems, y up from the baseline.</summary>
internal sealed class TrueTypeFile
{
    /// <summary>
    /// Kept without copying, and TypeCase hands the same array to the atlas, so its content must
    /// stay unchanged.
    /// </summary>
    private readonly byte[] _data;
    /// <summary>
    /// Table tag to byte position, counted from the start of the file.
    /// </summary>
    private readonly Dictionary<string, int> _tables = [];
    /// <summary>
    /// Ems per font unit: with 2048 units to the em, a stored 1024 becomes 0.5.
    /// </summary>
    private readonly float _unit;
    private readonly bool _hasLongOffsets;
    private readonly int _widthCount;
    private readonly int _characterMap;

    public TrueTypeFile(byte[] data)
    {
        _data = data;
        // The directory starts at byte 12 with 16 bytes per table: the tag comes first, the
        // position 8 bytes in.
        for (int i = 0; i < Word(4); i++)
            _tables[Encoding.ASCII.GetString(data, 12 + i * 16, 4)] = Number(12 + i * 16 + 8);
        if (!_tables.ContainsKey("glyf"))
            throw new InvalidDataException("no TrueType outlines");
        _unit = 1f / Word(_tables["head"] + 18);
        _hasLongOffsets = Word(_tables["head"] + 50) != 0;
        _widthCount = Word(_tables["hhea"] + 34);
        _characterMap = FindCharacterMap();
        // Comes last because it receives this object, whose fields must be set by then. A font
        // without the table passes 0.
        Kerning = new PairKerning(this, _tables.GetValueOrDefault("GPOS"), _unit);
    }

    public PairKerning Kerning { get; }

    public int Word(int at) => BinaryPrimitives.ReadUInt16BigEndian(_data.AsSpan(at));

    public int SignedWord(int at) => BinaryPrimitives.ReadInt16BigEndian(_data.AsSpan(at));

    public int Number(int at) => BinaryPrimitives.ReadInt32BigEndian(_data.AsSpan(at));

    /// <summary>Number of a character's glyph; 0 for characters that the font lacks.</summary>
    public int GlyphOf(char character)
    {
        // The map holds four parallel arrays of two-byte entries, one entry per segment; the field
        // stores twice the segment count. The extra 2 before the starts skips a padding word.
        int segments = Word(_characterMap + 6) / 2;
        int ends = _characterMap + 14;
        int starts = ends + segments * 2 + 2;
        int deltas = starts + segments * 2;
        int ranges = deltas + segments * 2;
        for (int i = 0; i < segments; i++)
        {
            // Segments are sorted by their end, so the first that ends at or after the character
            // is the only candidate.
            if (Word(ends + i * 2) < character)
                continue;
            int start = Word(starts + i * 2);
            if (start > character)
                return 0;
            int range = Word(ranges + i * 2);
            // A nonzero range is a distance in bytes from its own entry to the segment's glyph
            // list.
            int glyph = range == 0 ? character : Word(ranges + i * 2 + range + (character - start) * 2);
            // The sum wraps at 16 bits, which lets an unsigned delta act as a negative one: 65 +
            // 65500 = 65565 becomes 29.
            return glyph == 0 ? 0 : (glyph + Word(deltas + i * 2)) & 0xFFFF;
        }
        return 0;
    }

    /// <summary>
    /// Glyphs beyond the last stored width share it, so a font with a single entry gives the same
    /// width throughout.
    /// </summary>
    public float AdvanceOf(int glyph) => Word(_tables["hmtx"] + Math.Min(glyph, _widthCount - 1) * 4) * _unit;

    /// <summary>The rectangle around a glyph; empty for one that shows nothing.</summary>
    public Rect BoundsOf(int glyph)
    {
        int at = _tables["glyf"] + Offset(glyph);
        // Equal neighbouring offsets mean no data; reading on would take the next glyph's header
        // for this one.
        return Offset(glyph) == Offset(glyph + 1)
            ? default
            : Rect.FromCorners(
                new Vector2(SignedWord(at + 2), SignedWord(at + 4)) * _unit,
                new Vector2(SignedWord(at + 6), SignedWord(at + 8)) * _unit
            );
    }

    public Outline OutlineOf(int glyph)
    {
        var outline = new Outline();
        int at = _tables["glyf"] + Offset(glyph);
        if (Offset(glyph) == Offset(glyph + 1))
            return outline;
        // A negative count marks a glyph made of parts. Either kind of data follows the 10-byte
        // header.
        int contours = SignedWord(at);
        if (contours >= 0)
            ReadContours(at + 10, contours, outline);
        else
            ReadParts(at + 10, outline);
        return outline;
    }

    /// <summary>
    /// Short offsets are stored halved. Callers also ask for glyph + 1, so the table needs one
    /// entry more than there are glyphs.
    /// </summary>
    private int Offset(int glyph) => _hasLongOffsets ? Number(_tables["loca"] + glyph * 4) : Word(_tables["loca"] + glyph * 2) * 2;

    /// <summary>The map of the characters up to 65535, which every font for text has.</summary>
    private int FindCharacterMap()
    {
        int table = _tables["cmap"];
        for (int i = 0; i < Word(table + 2); i++)
        {
            int map = table + Number(table + 4 + i * 8 + 4);
            if (Word(map) == 4)
                return map;
        }
        throw new InvalidDataException("no usable character map");
    }

    private void ReadContours(int at, int count, Outline outline)
    {
        int ends = at;
        // The ends are indices of last points, so the final one plus 1 is the number of points.
        int points = count == 0 ? 0 : Word(ends + (count - 1) * 2) + 1;
        at += count * 2;
        // Skips the hinting instructions, which are preceded by their length.
        at += 2 + Word(at);

        var flags = new byte[points];
        for (int i = 0; i < points; i++)
        {
            flags[i] = _data[at++];
            if ((flags[i] & 8) == 0)
                continue;
            // A repeated flag is stored once with a count: a count of 3 fills four entries in
            // total, and i moves along with them.
            for (int repeats = _data[at++]; repeats > 0; repeats--, i++)
                flags[i + 1] = flags[i];
        }
        var positions = new Vector2[points];
        // X steps precede the Y steps in the data, so two passes are needed. Steps add up in whole
        // units and are scaled afterwards, which keeps rounding errors from accumulating.
        for (int i = 0, x = 0; i < points; i++)
            positions[i].X = (x += ReadStep(ref at, flags[i], 2, 16)) * _unit;
        for (int i = 0, y = 0; i < points; i++)
            positions[i].Y = (y += ReadStep(ref at, flags[i], 4, 32)) * _unit;

        for (int contour = 0, first = 0; contour < count; contour++)
        {
            int end = Word(ends + contour * 2) + 1;
            DrawContour(positions.AsSpan(first..end), flags.AsSpan(first..end), outline);
            first = end;
        }
    }

    /// <summary>
    /// One-byte steps take their sign from the second flag: 20 means +20 if set, otherwise -20. For
    /// longer steps, that flag means "unchanged" and no byte is consumed.
    /// </summary>
    private int ReadStep(ref int at, byte flags, int isShort, int isSameOrPositive)
    {
        bool isSet = (flags & isSameOrPositive) != 0;
        if ((flags & isShort) != 0)
            return isSet ? _data[at++] : -_data[at++];
        if (isSet)
            return 0;
        at += 2;
        return SignedWord(at - 2);
    }

    /// <summary>
    /// Draws a closed line of the glyph. The file leaves out points of the curve that lie in the middle between two control points.
    /// </summary>
    private static void DrawContour(ReadOnlySpan<Vector2> points, ReadOnlySpan<byte> flags, Outline outline)
    {
        if (points.Length < 2)
            return;
        bool IsOnCurve(ReadOnlySpan<byte> all, int index) => (all[index % all.Length] & 1) != 0;

        // If point 0 is a control point, drawing begins at the last point, or midway between the
        // two if that is a control point as well.
        int first = IsOnCurve(flags, 0) ? 0 : points.Length - 1;
        var start = IsOnCurve(flags, first) ? points[first] : (points[0] + points[^1]) / 2;
        outline.MoveTo(start);
        // Runs one past the end to return to the first index, hence the modulo.
        for (int i = first + 1; i <= first + points.Length; i++)
        {
            var point = points[i % points.Length];
            if (IsOnCurve(flags, i))
            {
                outline.LineTo(point);
                continue;
            }
            var next = points[(i + 1) % points.Length];
            // Reached with a control point only if both ends are control points; the curve then
            // ends at the computed start.
            bool isLast = i == first + points.Length;
            if (isLast)
                outline.CurveTo(point, start);
            else if (IsOnCurve(flags, i + 1))
                outline.CurveTo(point, next);
            else
                outline.CurveTo(point, (point + next) / 2);
        }
        outline.Close();
    }

    /// <summary>Reads a glyph that is put together from others, such as a letter with an accent.</summary>
    private void ReadParts(int at, Outline outline)
    {
        const int hasWords = 1,
            hasOffsets = 2,
            hasScale = 8,
            hasMore = 32,
            hasTwoScales = 64,
            hasMatrix = 128;
        int flags;
        do
        {
            flags = Word(at);
            // Parts can themselves consist of parts; their outlines are already in ems.
            var part = OutlineOf(Word(at + 2));
            at += 4;
            var offset =
                (flags & hasWords) != 0
                    ? new Vector2(SignedWord(at), SignedWord(at + 2))
                    : new Vector2((sbyte)_data[at], (sbyte)_data[at + 1]);
            at += (flags & hasWords) != 0 ? 4 : 2;
            var transform = Matrix3x2.Identity;
            if ((flags & hasScale) != 0)
                transform.M11 = transform.M22 = Fraction(ref at);
            else if ((flags & hasTwoScales) != 0)
                (transform.M11, transform.M22) = (Fraction(ref at), Fraction(ref at));
            else if ((flags & hasMatrix) != 0)
                (transform.M11, transform.M12, transform.M21, transform.M22) = (
                    Fraction(ref at),
                    Fraction(ref at),
                    Fraction(ref at),
                    Fraction(ref at)
                );
            // Without this flag the two values have been stepped over, but the part isn't moved.
            if ((flags & hasOffsets) != 0)
                transform.Translation = offset * _unit;
            outline.Add(part.Transformed(transform));
        } while ((flags & hasMore) != 0);
    }

    /// <summary>
    /// Signed fixed-point number with 14 fractional bits: 8192 gives 0.5.
    /// </summary>
    private float Fraction(ref int at)
    {
        at += 2;
        return SignedWord(at - 2) / 16384f;
    }
}
