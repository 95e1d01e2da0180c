namespace Quennarvolt.Sound.Kit;

/// <summary>A piece of music as data. The end runs on into the start.</summary>
public sealed partial record Piece(string Id, string Title, float Beats, string Root, int[] Scale, Section[] Form)
{
    public static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11],
        Minor = [0, 2, 3, 5, 7, 8, 10];

    /// <summary>Delays every second step by this part of a step.</summary>
    public float Swing { get; init; }

    /// <summary>Length of the hall in seconds, and time of the echo in steps.</summary>
    public float HallTime { get; init; } = 2;
    public float EchoSteps { get; init; } = 3;

    public float Loudness { get; init; } = -16;

    /// <summary>Text key of the piece's title and artist.</summary>
    public string TextKey { get; init; } = "";

    private float Step => 60 / Beats / 4;

    public float Length => Form.Sum(s => s.Bars) * 16 * Step;

    private readonly record struct Hit(Musician Musician, float At, float Pitch, float Seconds, float Strength, float Bright)
    {
        /// <summary>The sample at which it begins.</summary>
        public int Place => (int)(At * SoundBuffer.Rate);

        public SoundBuffer Play() => Musician.Play(Pitch, Seconds, Strength, Bright);
    }

    /// <summary>Long melody notes half a tone above a note of their chord: they sound wrong, whatever the instrument.</summary>
    public IEnumerable<string> Clashes()
    {
        int bars = 0;
        foreach (var section in Form)
        {
            foreach (var (musician, pattern) in section.Patterns.Where(p => p.Key is { Drum: 0, Chord: null, FollowsChord: false }))
            {
                var line = PatternNote.Read(pattern);
                for (int s = 0; s < section.Bars * 16; s++)
                {
                    var note = line[s % line.Count];
                    int held = 1;
                    while (line[(s + held) % line.Count].Kind == '-' && held < 64)
                        held++;
                    if (note.Kind != 'n' || held < 4)
                        continue;
                    for (int at = s; at < s + held && at < section.Bars * 16; at += 4)
                        if (
                            new[] { 0, 2, 4 }.Any(third =>
                                (Semitones(note.Degree - 1) + note.Sharp - Semitones(ChordRoot(section, at) + third) + 48) % 12 == 1
                            )
                        )
                        {
                            yield return $"{musician.Play.Method.Name} {note.Degree} over {ChordRoot(section, at) + 1}, bar {bars + at / 16 + 1} step {at % 16 + 1}";
                            break;
                        }
                }
            }
            bars += section.Bars;
        }
    }

    /// <summary>The chord's root as a degree of the key, from 0.</summary>
    private static int ChordRoot(Section section, int step)
    {
        var bar = section.Chords[step / 16 % section.Chords.Length].Split(':');
        return bar[step % 16 * bar.Length / 16][0] - '1';
    }

    private IEnumerable<Hit> Write(Random random)
    {
        int bar = 0;
        foreach (var section in Form)
        {
            int steps = section.Bars * 16;
            foreach (var (musician, pattern) in section.Patterns)
            {
                var line = PatternNote.Read(pattern);
                for (int s = 0; s < steps; s++)
                {
                    var note = line[s % line.Count];
                    if (note.Kind is '.' or '-' || note.Maybe && random.Next(2) == 0)
                        continue;
                    int held = 1;
                    while (s + held < steps && line[(s + held) % line.Count].Kind == '-')
                        held++;
                    float at = (bar * 16 + s + (s % 2 == 1 ? Swing : 0)) * Step,
                        // Notes are louder on the beat and lighter between: nobody plays like a machine.
                        strength =
                            section.Strength
                            * note.Strength
                            * (
                                s % 8 == 0 ? 1
                                : s % 4 == 0 ? 0.95f
                                : s % 2 == 0 ? 0.88f
                                : 0.8f
                            ),
                        bright = MathF.Round(section.BrightAt((float)s / steps) * 12) / 12;
                    foreach (float pitch in Pitches(musician, section, s, note))
                        yield return new(musician, at, pitch, held * Step, MathF.Round(strength * 20) / 20, bright);
                }
            }
            bar += section.Bars;
        }
    }

    private IEnumerable<float> Pitches(Musician musician, Section section, int step, PatternNote note)
    {
        if (musician.Drum > 0)
            return [musician.Drum];
        int root = ChordRoot(section, step);
        if (musician.Chord is null)
        {
            // A bass stays above the key note. Higher players keep close to it on both sides.
            int from =
                !musician.FollowsChord ? 0
                : musician.Octave > 2 && root > 3 ? root - 7
                : root;
            return [Hertz(from + note.Degree - 1, musician.Octave + note.Octave, note.Sharp)];
        }
        return musician
            .Chord.Select(d =>
            {
                int degree = root + d - 1;
                // The chord is folded around a fixed middle, so notes that two chords share stay where they are.
                int low = Semitones(degree) % 12;
                return Pitch.Midi(Base(musician.Octave) + (low > 7 ? low - 12 : low));
            })
            .Distinct();
    }

    private int Base(int octave) => (int)MathF.Round(69 + 12 * MathF.Log2(Pitch.Note(Root + octave) / 440));

    private int Semitones(int degree)
    {
        int octave = (int)MathF.Floor(degree / 7f);
        return Scale[degree - octave * 7] + 12 * octave;
    }

    private float Hertz(int degree, int octave, int sharp) => Pitch.Midi(Base(octave) + Semitones(degree) + sharp);
}
