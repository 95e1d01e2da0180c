namespace Quennarvolt.Sound.Kit;

/// <summary>
/// A part of a piece: its chords (degrees of the key, one a bar, "6:7" shares a bar) and who plays what.
/// Patterns have 16 steps a bar and repeat until the section ends:
///   1 to 9 a degree   ' octave up   , octave down   # sharp   ! accent   ? maybe (half of the times)
///   - hold   . rest   x hit   X loud hit   o soft hit   spaces and | are only for the eye
/// </summary>
public sealed class Section(int bars, string chords, float bright = 1, float brightEnd = -1)
{
    public readonly int Bars = bars;
    public readonly string[] Chords = chords.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    public readonly Dictionary<Musician, string> Patterns = [];

    /// <summary>How hard everybody plays. Breaks need it: they are only felt when they are quieter.</summary>
    public float Strength { get; init; } = 1;

    public string this[Musician musician]
    {
        set => Patterns[musician] = value;
    }

    public float BrightAt(float part) => brightEnd < 0 ? bright : bright + (brightEnd - bright) * part;

    /// <summary>The same section with other notes for some; null takes a musician out.</summary>
    public Section With(params (Musician Musician, string? Pattern)[] changes)
    {
        var copy = new Section(Bars, string.Join(' ', Chords), bright, brightEnd) { Strength = Strength };
        foreach (var (musician, pattern) in Patterns)
            copy.Patterns[musician] = pattern;
        foreach (var (musician, pattern) in changes)
            if (pattern is null)
                copy.Patterns.Remove(musician);
            else
                copy.Patterns[musician] = pattern;
        return copy;
    }
}
