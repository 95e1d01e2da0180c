using System.Numerics;

namespace Quennarvolt.Platform.Text;

/// <summary>How much closer two glyphs stand than their widths say, or how much further apart.</summary>
internal sealed class PairKerning
{
    private const int PairLookup = 2;
    private const int ExtensionLookup = 9;
    private const int FeatureKern = 0x6B65726E;

    /// <summary>
    /// Gaps wider than this many ems are ignored: no pair needs them. The italic faces move h, k and b further away from most digits, which
    /// was meant for letters with a caron.
    /// </summary>
    private const float WidestGap = 0.1f;

    private readonly TrueTypeFile _file;
    private readonly float _unit;
    private readonly List<int[]> _lookups = [];

    /// <summary>Start of the font's table of glyph positions; 0 when it has none.</summary>
    public PairKerning(TrueTypeFile file, int table, float unit)
    {
        _file = file;
        _unit = unit;
        if (table == 0)
            return;
        int features = table + file.Word(table + 6);
        int lookups = table + file.Word(table + 8);
        var used = new SortedSet<int>();
        for (int i = 0; i < file.Word(features); i++)
        {
            if (file.Number(features + 2 + i * 6) != FeatureKern)
                continue;
            int feature = features + file.Word(features + 2 + i * 6 + 4);
            for (int k = 0; k < file.Word(feature + 2); k++)
                used.Add(file.Word(feature + 4 + k * 2));
        }
        foreach (int index in used)
            _lookups.Add(ReadLookup(lookups + file.Word(lookups + 2 + index * 2)));
    }

    /// <summary>How far apart the font moves two glyphs, in ems; negative for closer.</summary>
    public float Between(int left, int right)
    {
        int sum = 0;
        foreach (var tables in _lookups)
        foreach (int table in tables)
            if (TryRead(table, left, right, out int value))
            {
                sum += value;
                break;
            }
        return sum * _unit > WidestGap ? 0 : sum * _unit;
    }

    private int[] ReadLookup(int lookup)
    {
        int type = _file.Word(lookup);
        var tables = new List<int>();
        for (int i = 0; i < _file.Word(lookup + 4); i++)
        {
            int table = lookup + _file.Word(lookup + 6 + i * 2);
            if (type == PairLookup)
                tables.Add(table);
            else if (type == ExtensionLookup && _file.Word(table + 2) == PairLookup)
                tables.Add(table + _file.Number(table + 4));
        }
        return [.. tables];
    }

    private bool TryRead(int table, int left, int right, out int value)
    {
        value = 0;
        int index = CoverageIndex(table + _file.Word(table + 2), left);
        if (index < 0)
            return false;
        // The values of a pair stand one after the other: one for each bit that is set in the two formats. Bit 2 is the advance.
        int firstFormat = _file.Word(table + 4);
        int sizes = (BitOperations.PopCount((uint)firstFormat) + BitOperations.PopCount((uint)_file.Word(table + 6))) * 2;
        int advance = (firstFormat & 4) == 0 ? -1 : BitOperations.PopCount((uint)firstFormat & 3) * 2;
        int record;
        if (_file.Word(table) == 1)
        {
            record = FindPair(table + _file.Word(table + 10 + index * 2), right, sizes + 2);
            if (record < 0)
                return false;
        }
        else
        {
            int row = ClassOf(table + _file.Word(table + 8), left) * _file.Word(table + 14);
            record = table + 16 + (row + ClassOf(table + _file.Word(table + 10), right)) * sizes;
        }
        if (advance >= 0)
            value = _file.SignedWord(record + advance);
        return true;
    }

    /// <summary>Where the values of the pair stand, or -1.</summary>
    private int FindPair(int set, int right, int size)
    {
        for (int i = 0, at = set + 2; i < _file.Word(set); i++, at += size)
            if (_file.Word(at) == right)
                return at + 2;
        return -1;
    }

    /// <summary>Index of a glyph in a list of covered glyphs, or -1.</summary>
    private int CoverageIndex(int coverage, int glyph)
    {
        bool isList = _file.Word(coverage) == 1;
        int at = FindRange(coverage + 4, _file.Word(coverage + 2), isList ? 2 : 6, glyph);
        return at < 0 ? -1
            : isList ? (at - coverage - 4) / 2
            : _file.Word(at + 4) + glyph - _file.Word(at);
    }

    private int ClassOf(int definition, int glyph)
    {
        if (_file.Word(definition) == 1)
        {
            int index = glyph - _file.Word(definition + 2);
            return index >= 0 && index < _file.Word(definition + 4) ? _file.Word(definition + 6 + index * 2) : 0;
        }
        int at = FindRange(definition + 4, _file.Word(definition + 2), 6, glyph);
        return at < 0 ? 0 : _file.Word(at + 4);
    }

    /// <summary>Searches a sorted list of glyphs, or of ranges of glyphs. Returns where the entry stands, or -1.</summary>
    private int FindRange(int list, int count, int size, int glyph)
    {
        int low = 0;
        int high = count - 1;
        while (low <= high)
        {
            int middle = (low + high) / 2;
            int at = list + middle * size;
            if (glyph < _file.Word(at))
                high = middle - 1;
            else if (glyph > _file.Word(at + (size > 2 ? 2 : 0)))
                low = middle + 1;
            else
                return at;
        }
        return -1;
    }
}
