using static Quennarvolt.Sound.Kit.SoundBuffer;

namespace Quennarvolt.Sound.Kit;

/// <summary>
/// From notes to sound. All of a piece would take more than 100 MB, so it is made in stretches of some bars, and kept in a stream.
/// </summary>
public sealed partial record Piece
{
    /// <summary>Length of a stretch. Many notes repeat within it, and are made only once; with more bars it would take more memory.</summary>
    private const int BarsTogether = 8;

    /// <summary>How many different notes are in memory together. With more of them, what they leave behind would pile up.</summary>
    private const int NotesTogether = 4;

    /// <summary>Seconds that an instrument may sound after its note has ended.</summary>
    private const float Release = 3;

    /// <summary>After so many repeats nobody hears the echo any more.</summary>
    private const int Repeats = 10;

    private int Samples => (int)(Length * Rate);

    /// <summary>Writes the piece as 16-bit samples; both sides take turns.</summary>
    /// <param name="stream">An empty one, which can also be read. Until the piece is done, its mix lies behind the place of the samples.</param>
    public void WritePcm(Stream stream)
    {
        const int bytes = 2 * sizeof(short);
        var random = new Random(1);
        Master(
            Mix(stream, Samples * bytes, [.. Write(new Random(1))], _ => true),
            (part, at) =>
            {
                stream.Position = at * bytes;
                part.WritePcm(stream, random);
            }
        );
        stream.SetLength(Samples * bytes);
    }

    /// <summary>The whole piece in memory, for tools.</summary>
    /// <param name="seed">Another one takes other "maybe" notes, so that a piece can come back without repeating itself.</param>
    public SoundBuffer Render(int seed = 1)
    {
        var whole = Loop(Length).Stereo();
        Master(
            Mix(new MemoryStream(), 0, [.. Write(new Random(seed))], _ => true),
            (part, at) =>
            {
                part.Left.CopyTo(whole.Left, at);
                part.Right.CopyTo(whole.Right, at);
            }
        );
        return whole;
    }

    /// <summary>How loud each musician is by itself: mix with this when you can't trust your ears or your speakers.</summary>
    public IEnumerable<(string Musician, float Lufs)> Levels()
    {
        List<Hit> hits = [.. Write(new Random(1))];
        float all = LoudnessOf(_ => true);
        foreach (var musician in hits.Select(h => h.Musician).Distinct().ToList())
            yield return (musician.Play.Method.Name, LoudnessOf(t => t == musician) - all);

        float LoudnessOf(Func<Musician, bool> heard) => Mix(new MemoryStream(), 0, hits, heard).Play();
    }

    /// <summary>The last step of every piece: one firm level.</summary>
    /// <param name="take">Gets the finished piece part by part, each with its place, and maybe all of them again.</param>
    private void Master(LongLoop mix, Action<SoundBuffer, int> take)
    {
        const float ceiling = -2;
        float gain = Gain(Loudness - 2 - mix.Play()),
            rest = Gain(Loudness - mix.Play(s => Even(s))),
            missing = Loudness - mix.Play(s => Firm(s), take);
        // The limiter took something away: give it back once.
        if (missing > 0.3f)
            mix.Play(s => Firm(s).Scale(Gain(missing)).Limit(ceiling), take);

        SoundBuffer Even(SoundBuffer s) => s.Scale(gain).Compress(-16, 1.8f, 0.012f, 0.18f);
        SoundBuffer Firm(SoundBuffer s) => Even(s).Scale(rest).Limit(ceiling);
    }

    /// <summary>Makes each stretch with all that sounds on after its end, and lays it over the loop: so there are no seams.</summary>
    private LongLoop Mix(Stream stream, long from, List<Hit> hits, Func<Musician, bool> heard)
    {
        var loop = new LongLoop(stream, from, Samples);
        const int steps = BarsTogether * 16;
        float seconds = steps * Step + Release,
            repeat = EchoSteps * Step;
        SoundBuffer dry = Make(seconds + Repeats * repeat).Stereo(),
            hall = Make(seconds),
            echo = Make(seconds);
        var levels = hits.Select(h => h.Musician).Distinct().ToDictionary(m => m, Calibrate);
        int[] pushes = [.. hits.Where(h => h.Musician.Pushes).Select(h => h.Place)];
        // Half a step more, as times aren't exact.
        foreach (var stretch in hits.Where(h => heard(h.Musician)).GroupBy(h => (int)(h.At / Step + 0.5f) / steps))
        {
            int start = ControlAt(stretch.Key * steps * Step);
            dry.Clear();
            hall.Clear();
            echo.Clear();
            float[] push = dry.Pushes(pushes.Select(p => p - start), 60 / Beats * 0.9f, Samples);
            foreach (var alike in stretch.GroupBy(h => h with { At = 0 }).Chunk(NotesTogether))
            {
                var notes = new SoundBuffer[alike.Length];
                Parallel.For(0, notes.Length, i => notes[i] = alike[i].Key.Play());
                Parallel.Invoke(
                    () => Lay((note, m, at) => dry.AddBehind(push, m.Duck, note, at, levels[m], m.Pan)),
                    () => Lay((note, m, at) => hall.AddMono(note, at, levels[m] * m.Hall)),
                    () => Lay((note, m, at) => echo.AddMono(note, at, levels[m] * m.Echo))
                );

                void Lay(Action<SoundBuffer, Musician, int> add)
                {
                    foreach (var (i, places) in alike.Index())
                    foreach (var hit in places)
                        add(notes[i], hit.Musician, hit.Place - start);
                }
            }
            dry.Room(HallTime, 0.55f, 5200, of: hall);
            dry.Add(echo.High(320), gain: 0.5f).Echo(repeat, 0.46f, 0.5f, Repeats * repeat, of: echo);
            // A clear low end and a little air.
            loop.Add(dry.High(28).Tint(260, -1.5f).Tint(9000, 1.5f, 0.6f), start);
        }
        return loop;
    }

    /// <summary>The gain that brings one middle note (or chord) of this musician to its volume.</summary>
    private float Calibrate(Musician musician)
    {
        float pitch = musician.Drum > 0 ? musician.Drum : Hertz(2, musician.Octave, 0),
            alone = musician.Play(pitch, 0.4f, 0.8f, 0.7f).Loudness() + 10 * MathF.Log10(musician.Chord?.Length ?? 1);
        return Gain(musician.Volume - 22 - alone);
    }
}
