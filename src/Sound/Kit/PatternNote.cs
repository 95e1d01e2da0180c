namespace Quennarvolt.Sound.Kit;

/// <summary>One step of a pattern, as <see cref="Section"/> describes it.</summary>
/// <param name="Kind">A rest, a held note, a hit of a drum (each by its own sign), or n for a degree.</param>
internal readonly record struct PatternNote(char Kind, int Degree, int Octave, int Sharp, float Strength, bool Maybe)
{
    public static List<PatternNote> Read(string pattern)
    {
        var notes = new List<PatternNote>();
        foreach (char c in pattern)
            if (c is '.' or '-')
                notes.Add(new(c, 0, 0, 0, 0, false));
            else if (c is 'x' or 'X' or 'o')
                notes.Add(
                    new(
                        c,
                        1,
                        0,
                        0,
                        c == 'X' ? 1
                            : c == 'x' ? 0.8f
                            : 0.4f,
                        false
                    )
                );
            else if (c is >= '1' and <= '9')
                notes.Add(new('n', c - '0', 0, 0, 0.8f, false));
            else if (c is not (' ' or '|' or '\n' or '\r'))
                notes[^1] = c switch
                {
                    '\'' => notes[^1] with { Octave = notes[^1].Octave + 1 },
                    ',' => notes[^1] with { Octave = notes[^1].Octave - 1 },
                    '#' => notes[^1] with { Sharp = 1 },
                    '!' => notes[^1] with { Strength = 1 },
                    '?' => notes[^1] with { Maybe = true },
                    _ => throw new FormatException($"'{c}' in \"{pattern}\""),
                };
        return notes;
    }
}
