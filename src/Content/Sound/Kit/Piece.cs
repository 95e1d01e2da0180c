namespace Quennarvolt.Content.Sound.Kit;

/// <summary>A piece of music as data. The end runs on into the start.</summary>
public sealed record Piece(string Id, string Title, float Beats, string Root, int[] Scale, Section[] Form)
{
    /// <summary>How many different notes of a musician are in memory together: enough to keep all cores at work.</summary>
    private const int NotesAtOnce = 8;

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

    private readonly record struct Hit(Musician Musician, float At, float Pitch, float Seconds, float Strength, float Bright);

    /// <summary>Another <c>seed</c> takes other "maybe" notes, so that a piece can come back without repeating itself.</summary>
    public SoundBuffer Render(int seed = 1) => Mix([.. Write(new Random(seed))], _ => true).Master(Loudness);

    /// <summary>How loud each musician is by itself: mix with this when you can't trust your ears or your speakers.</summary>
    public IEnumerable<(string Musician, float Lufs)> Levels()
    {
        List<Hit> hits = [.. Write(new Random(1))];
        float all = Mix(hits, _ => true).Loudness(whole: true);
        foreach (var musician in hits.Select(h => h.Musician).Distinct().ToList())
            yield return (musician.Play.Method.Name, Mix(hits, t => t == musician).Loudness(whole: true) - all);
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

    /// <summary>A piece takes 30 MB for each side of it, so nothing is kept for longer than it is needed.</summary>
    private SoundBuffer Mix(List<Hit> hits, Func<Musician, bool> heard)
    {
        SoundBuffer dry = SoundBuffer.Loop(Length).Stereo(),
            hall = SoundBuffer.Loop(Length),
            echo = SoundBuffer.Loop(Length);
        LayNotes(hits, heard, dry, hall, echo);
        dry.Room(HallTime, 0.55f, 5200, of: hall);
        return dry.Add(echo.High(320), gain: 0.5f).Echo(EchoSteps * Step, 0.46f, 0.5f, of: echo);
    }

    /// <summary>Goes musician by musician: each different note is made once, on all cores, laid wherever it is played, and forgotten.</summary>
    private void LayNotes(List<Hit> hits, Func<Musician, bool> heard, SoundBuffer dry, SoundBuffer hall, SoundBuffer echo)
    {
        float[] push = dry.Pushes(hits.Where(h => h.Musician.Pushes).Select(h => h.At), 60 / Beats * 0.9f);
        foreach (var own in hits.GroupBy(h => h.Musician).Where(t => heard(t.Key)))
        {
            var musician = own.Key;
            float level = Calibrate(musician);
            foreach (var alike in own.GroupBy(h => h with { At = 0 }).Chunk(NotesAtOnce))
            {
                var notes = new SoundBuffer[alike.Length];
                Parallel.For(0, notes.Length, i => notes[i] = Play(alike[i].Key));
                Parallel.Invoke(
                    () => Lay((note, at) => dry.AddBehind(push, musician.Duck, note, at, level, musician.Pan)),
                    () => Lay((note, at) => hall.AddMono(note, at, level * musician.Hall)),
                    () => Lay((note, at) => echo.AddMono(note, at, level * musician.Echo))
                );

                void Lay(Action<SoundBuffer, float> add)
                {
                    foreach (var (i, places) in alike.Index())
                    foreach (var hit in places)
                        add(notes[i], hit.At);
                }
            }
        }

        static SoundBuffer Play(Hit note) => note.Musician.Play(note.Pitch, note.Seconds, note.Strength, note.Bright);
    }

    /// <summary>The gain that brings one middle note (or chord) of this musician to its volume.</summary>
    private float Calibrate(Musician musician)
    {
        float pitch = musician.Drum > 0 ? musician.Drum : Hertz(2, musician.Octave, 0),
            alone = musician.Play(pitch, 0.4f, 0.8f, 0.7f).Loudness() + 10 * MathF.Log10(musician.Chord?.Length ?? 1);
        return SoundBuffer.Gain(musician.Volume - 22 - alone);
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
