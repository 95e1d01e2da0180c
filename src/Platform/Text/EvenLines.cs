namespace Quennarvolt.Platform.Text;

/// <summary>
/// Chooses where the lines of a paragraph end. They get similar lengths, since a single word in the last line would catch the eye. Where it
/// can, a line ends together with a sentence, and it rarely ends at a hyphen.
/// </summary>
internal sealed class EvenLines
{
    /// <summary>How much a line may exceed its room: the widths were added up in another way when the lines were counted.</summary>
    private const float Rounding = 0.001f;

    private readonly List<Word> _words = [];

    // Two tables with a row for each number of lines, and a column for each number of words that they hold: the least cost of such lines,
    // and the word with which the last of them then begins.
    private float[] _costs = [];
    private int[] _firstWords = [];

    /// <summary>The result: the first letter of each line.</summary>
    private int[] _starts = [];

    /// <summary>What separates a word from the one before it.</summary>
    public enum Gap
    {
        Space,
        EndOfSentence,
        Hyphen,
    }

    /// <summary>A word's first letter, and where the word lies when the paragraph is a single line.</summary>
    private readonly record struct Word(int Letter, float Start, float End, Gap Gap);

    public void Clear() => _words.Clear();

    public void Add(int letter, float start, float end, Gap gap) => _words.Add(new Word(letter, start, end, gap));

    /// <summary>The first letter of each line; empty if the words don't fit into so few lines.</summary>
    public ReadOnlySpan<int> Break(int lines, float room)
    {
        int row = _words.Count + 1;
        ClearTables(lines, row);

        // To end well, two lines may differ in length by as much as a whole line.
        float length = _words[^1].End / lines;
        float worth = length * length / 2;
        for (int line = 1; line <= lines; line++)
        for (int next = line; next <= _words.Count; next++)
        {
            float end = _words[next - 1].End;
            float price = next == _words.Count ? 0 : PriceOf(_words[next].Gap) * worth;
            for (int first = next - 1; first >= line - 1 && end - _words[first].Start <= room + Rounding; first--)
            {
                float width = end - _words[first].Start;
                float cost = _costs[(line - 1) * row + first] + width * width + price;
                if (cost >= _costs[line * row + next])
                    continue;
                _costs[line * row + next] = cost;
                _firstWords[line * row + next] = first;
            }
        }

        int word = _words.Count;
        if (float.IsInfinity(_costs[lines * row + word]))
            return [];
        for (int line = lines; line > 0; line--)
        {
            word = _firstWords[line * row + word];
            _starts[line - 1] = _words[word].Letter;
        }
        return _starts.AsSpan(0, lines);
    }

    private void ClearTables(int lines, int row)
    {
        if (_costs.Length < (lines + 1) * row)
        {
            _costs = new float[(lines + 1) * row * 2];
            _firstWords = new int[_costs.Length];
        }
        if (_starts.Length < lines)
            _starts = new int[lines * 2];
        Array.Fill(_costs, float.PositiveInfinity, 0, (lines + 1) * row);
        _costs[0] = 0;
    }

    private static float PriceOf(Gap gap) =>
        gap switch
        {
            Gap.EndOfSentence => -1,
            Gap.Hyphen => 1,
            _ => 0,
        };
}
