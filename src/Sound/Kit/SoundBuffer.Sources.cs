/*
 * Adds oscillators, noise, random grains and struck modes onto the samples a buffer already holds,
 * and returns the same buffer so that calls chain. Saws and Thump are built from Tone; Tone and Fm
 * ask CloseCycle for a pitch correction when the sound loops. Tone, Fm and Noise read their
 * envelopes every Step samples and move the gain along a line in between. Nothing here lengthens
 * the buffer, so it needs its full length first. Call Stereo before Noise or Crackle if the sides
 * should differ, since it copies what is already there.
 */
namespace Quennarvolt.Sound.Kit;

/// <summary>What makes sound: each adds itself to what is there.</summary>
public sealed partial class SoundBuffer
{
    /// <summary>
    /// The phase counts in turns: 0.25 starts a quarter of the way into the cycle.
    /// </summary>
    public SoundBuffer Tone(Wave wave, Envelope pitch, Envelope level, double phase = 0) => Tone(wave, pitch, level, phase, 1, 1);

    /// <summary>
    /// Takes a gain per side. On a mono sound only the left one counts.
    /// </summary>
    private SoundBuffer Tone(Wave wave, Envelope pitch, Envelope level, double phase, float left, float right)
    {
        double close = Loops ? CloseCycle(pitch) : 1;
        float gain = level.At(0),
            slope = 0;
        uint at = Wave.Turns(phase);
        for (int start = 0; start < Length; start += Step)
        {
            float t = (float)start / Rate,
                hertz = pitch.At(t);
            uint turn = Wave.Turns(hertz * close / Rate);
            var table = wave.For(hertz);
            // Aims from the gain reached so far, not from the envelope's last value, so rounding
            // errors don't pile up and no step begins with a jump.
            slope = (level.At(t + (float)Step / Rate) - gain) / Step;
            int count = Math.Min(Step, Length - start);
            // Both sides of a mono sound are one array, so an empty right span keeps the tone from
            // being added twice.
            Span<float> l = Left.AsSpan(start, count),
                r = Mono ? [] : Right.AsSpan(start, count);
            for (int i = 0; i < l.Length; i++)
            {
                at += turn;
                float x = Wave.Read(table, at) * gain;
                l[i] += x * left;
                if (i < r.Length)
                    r[i] += x * right;
                gain += slope;
            }
        }
        return this;
    }

    /// <summary>The tiny change of pitch after which a loop holds a whole number of cycles.</summary>
    private double CloseCycle(Envelope pitch)
    {
        // Sums cycles over the same steps as the oscillators, short last one included. Half a
        // second at 440.6 Hz gives 220.3 cycles, so the factor is 220 / 220.3, about 0.9986. At
        // least one cycle remains.
        double cycles = 0;
        for (int i = 0; i < Length; i += Step)
            cycles += pitch.At((float)i / Rate) * Math.Min(Step, Length - i) / Rate;
        return Math.Max(1, Math.Round(cycles)) / cycles;
    }

    /// <summary>Several saws, slightly apart in pitch and spread over the sides: wide and strong. <c>spread</c> in cents.</summary>
    public SoundBuffer Saws(Envelope pitch, Envelope level, int count = 7, float spread = 18, float width = 0.8f, Wave? wave = null)
    {
        if (width > 0)
            Stereo();
        for (int v = 0; v < count; v++)
        {
            // Places run evenly from -1 to 1, and odd voices go to the other side than even ones.
            // Dividing by the root of the count keeps the power about level as voices are added.
            float place = count == 1 ? 0 : 2f * v / (count - 1) - 1,
                side = (v % 2 == 0 ? 1 : -1) * width * Math.Abs(place),
                gain = 1.1f / MathF.Sqrt(count);
            // Squaring the place crowds the inner voices: with 7 voices and 18 cents they lie 0,
            // 2, 8 and 18 cents off the pitch.
            Envelope own = pitch * MathF.Pow(2, place * MathF.Abs(place) * spread / 1200);
            // Staggered starts (0, 0.38, 0.76, 0.15...) keep the saws from jumping together at the
            // first sample.
            double phase = v * 0.381966 % 1;
            // The squares of both gains add up to the same sum for any side. Width must stay
            // within 1, or a root turns into NaN.
            Tone(wave ?? Wave.Saw, own, level, phase, gain * MathF.Sqrt(1 - side), gain * MathF.Sqrt(1 + side));
        }
        return this;
    }

    /// <summary>A sine bent by another one. Whole <c>ratio</c>: musical; others: metal and glass. <c>depth</c> 0.5 soft, 5 harsh.</summary>
    public SoundBuffer Fm(Envelope pitch, float ratio, Envelope depth, Envelope level) =>
        Each(s =>
        {
            // This closes the carrier. The bending sine closes too only if its own cycles, ratio
            // times as many, come out whole.
            double close = Loops ? CloseCycle(pitch) : 1;
            uint phase = 0,
                other = 0,
                turn = 0,
                otherTurn = 0;
            // Depth is in radians, but Wave.Sin takes turns, hence the division.
            float gain = level.At(0),
                slope = 0,
                bend = depth.At(0) / MathF.Tau,
                bendSlope = 0;
            for (int i = 0; i < s.Length; i++)
            {
                if (i % Step == 0)
                {
                    float t = (float)i / Rate,
                        next = t + (float)Step / Rate;
                    double step = pitch.At(t) * close / Rate;
                    turn = Wave.Turns(step);
                    otherTurn = Wave.Turns(step * ratio);
                    slope = (level.At(next) - gain) / Step;
                    bendSlope = (depth.At(next) / MathF.Tau - bend) / Step;
                }
                phase += turn;
                other += otherTurn;
                s[i] += Wave.Sin(phase, bend * Wave.Sin(other, 0)) * gain;
                gain += slope;
                bend += bendSlope;
            }
        });

    /// <summary>The push in the chest: a sine that drops to <c>pitch</c>. Small speakers can't play below 60 Hz, so its overtones carry it.</summary>
    public SoundBuffer Thump(float pitch, float seconds, float level = 1) =>
        Tone(Wave.Sine, Envelopes.Glide(pitch * 3.2f, pitch, seconds * 0.2f), Envelopes.Hit(0.001f, seconds) * level)
            .Tone(Wave.Sine, Envelopes.Glide(pitch * 7, pitch * 2, seconds * 0.2f), Envelopes.Hit(0.001f, seconds * 0.7f) * (level * 0.55f))
            .Tone(
                Wave.Triangle,
                Envelopes.Glide(pitch * 9, pitch * 3.02f, seconds * 0.15f),
                Envelopes.Hit(0.001f, seconds * 0.45f) * (level * 0.3f)
            );

    public SoundBuffer Noise(Envelope level, int seed = 1)
    {
        Noise(Left, level, seed);
        // Another seed gives the right side its own noise, which sounds wide.
        if (!Mono)
            Noise(Right, level, seed + 77);
        return this;
    }

    private void Noise(float[] s, Envelope level, int seed)
    {
        // The lowest bit is set because the shifts below would turn a state of zero into zero
        // forever.
        uint x = (uint)seed * 2654435761 | 1;
        float gain = level.At(0),
            slope = 0;
        for (int i = 0; i < s.Length; i++)
        {
            if (i % Step == 0)
                slope = (level.At((float)(i + Step) / Rate) - gain) / Step;
            x ^= x << 13;
            x ^= x >> 17;
            x ^= x << 5;
            s[i] += (int)x * (1f / int.MaxValue) * gain;
            gain += slope;
        }
    }

    /// <summary>Single grains at random times, <c>perSecond</c> on average: sparks, debris, fire. Let <c>level</c> fade, too, or late grains click.</summary>
    public SoundBuffer Crackle(Envelope perSecond, Envelope level, int seed = 1)
    {
        // Both sides draw from one generator, so the right gets other grains than the left, and a
        // seed repeats exactly.
        var random = new Random(seed);
        return Each(s =>
        {
            for (int i = 0; i < s.Length; i++)
            {
                float t = (float)i / Rate;
                // A chance per sample: 48 grains per second means one sample in 1000.
                if (random.NextSingle() * Rate < perSecond.At(t))
                    s[i] += (random.NextSingle() * 2 - 1) * level.At(t);
            }
        });
    }

    /// <summary>Something hard is hit once: each mode of the timbre rings and dies by itself.</summary>
    public SoundBuffer Struck(float pitch, Timbre timbre, float level = 1, float length = 1, float at = 0) =>
        Each(s =>
        {
            int start = (int)(at * Rate);
            foreach (var (ratio, strength, decay) in timbre.Modes)
            {
                float hertz = pitch * ratio;
                // Leaves out modes near or above half the sample rate, which would fold back as
                // wrong tones. At 4000 Hz, Coin loses its 6.1 mode (24400 Hz).
                if (hertz > 19000)
                    continue;
                // Falls to e^-6.9, a thousandth, after the decay time. Turning the point (x, y)
                // and shrinking it per sample replaces a sine call, and x starts at 0 so the hit
                // begins without a jump.
                float shrink = MathF.Exp(-6.9f / (decay * length * Rate)),
                    c = MathF.Cos(MathF.Tau * hertz / Rate) * shrink,
                    q = MathF.Sin(MathF.Tau * hertz / Rate) * shrink,
                    x = 0,
                    y = strength * level;
                // Runs a fifth past the decay time, to about 0.00025 of the start. Ringing beyond
                // the buffer is cut, in loops too.
                int end = Math.Min(s.Length, start + (int)(decay * length * 1.2f * Rate));
                for (int i = start; i < end; i++)
                {
                    (x, y) = (x * c + y * q, y * c - x * q);
                    s[i] += x;
                }
            }
        });
}
