using System.Runtime.Intrinsics;

namespace Quennarvolt.Sound.Kit;

/// <summary>Colour, space and strength.</summary>
public sealed partial class SoundBuffer
{
    public SoundBuffer Low(Envelope cut, float resonance = 0.7f) => Filter(cut, resonance, 1, 0, 0);

    public SoundBuffer High(Envelope cut, float resonance = 0.7f) => Filter(cut, resonance, 0, 0, 1);

    /// <summary>Keeps what is around <c>centre</c>; higher <c>focus</c> is narrower and rings.</summary>
    public SoundBuffer Band(Envelope centre, float focus = 1) => Filter(centre, focus, 0, 1 / focus, 0);

    /// <summary>Raises or lowers the range around <c>centre</c>, everything else stays.</summary>
    public SoundBuffer Tint(float centre, float decibels, float focus = 0.8f) => Filter(centre, focus, 1, Gain(decibels) / focus, 1);

    /// <summary>A state-variable filter: the output is a mix of its low, middle and high part.</summary>
    private SoundBuffer Filter(Envelope cut, float resonance, float low, float band, float high)
    {
        // Both sides go through it together, which takes no longer than one.
        Vector128<float> m1 = default,
            m2 = default;
        float k = 1 / resonance,
            halfBand = (band - high * k) / 2,
            halfLow = (low - high) / 2;
        for (int i = -WarmUp / Step * Step; i < Length; i += Step)
        {
            float g = MathF.Tan(MathF.PI * Math.Clamp(cut.At(Time(i)), 10, 21000) / Rate),
                a1 = 2 / (1 + g * (g + k)),
                a2 = g * a1,
                a3 = g * a2;
            int start = i < 0 ? i + Length : i,
                count = Math.Min(Step, Length - start);
            Span<float> left = Left.AsSpan(start, count),
                right = Right.AsSpan(start, count);
            for (int j = 0; j < left.Length; j++)
            {
                Vector128<float> x = Vector128.Create(left[j], right[j], 0, 0),
                    rest = x - m2,
                    v1 = a1 * m1 + a2 * rest,
                    v2 = a2 * m1 + a3 * rest;
                if (i >= 0)
                {
                    var filtered = low * m2 + high * rest + halfBand * v1 + halfLow * v2;
                    left[j] = filtered[0];
                    right[j] = filtered[1];
                }
                m1 = v1 - m1;
                m2 += v2;
            }
        }
        return this;
    }

    public static float Gain(float decibels) => MathF.Pow(10, decibels / 20);

    public SoundBuffer Shape(Envelope level)
    {
        float gain = level.At(0);
        for (int i = 0; i < Length; i += Step)
        {
            float slope = (level.At((float)(i + Step) / Rate) - gain) / Step;
            gain = ScaleStep(i, gain, slope);
        }
        return this;
    }

    /// <summary>Scales what follows until the next time at which controls are read.</summary>
    /// <returns>The gain there.</returns>
    private float ScaleStep(int start, float gain, float slope)
    {
        int count = Math.Min(Step, Length - start);
        Span<float> left = Left.AsSpan(start, count),
            right = Mono ? [] : Right.AsSpan(start, count);
        for (int i = 0; i < left.Length; i++)
        {
            left[i] *= gain;
            if (i < right.Length)
                right[i] *= gain;
            gain += slope;
        }
        return gain;
    }

    public SoundBuffer Scale(float gain) =>
        Each(s =>
        {
            for (int i = 0; i < s.Length; i++)
                s[i] *= gain;
        });

    /// <summary>Overdrives the sound: warm at 1 to 2, dirty from 4. Quiet parts get louder, peaks are rounded.</summary>
    public SoundBuffer Drive(float amount) =>
        Each(s =>
        {
            float back = 1 / MathF.Tanh(amount);
            for (int i = 0; i < s.Length; i++)
            {
                float x = Math.Clamp(s[i] * amount, -3, 3);
                s[i] = x * (27 + x * x) / (27 + 9 * x * x) * back;
            }
        });

    /// <summary>What both sides have at a sample; silence after the end.</summary>
    private float Middle(int i) => i < Length ? (Left[i] + Right[i]) * 0.5f : 0;

    /// <summary>
    /// Adds a copy for each side that moves in pitch, for width and motion. In a loop, <c>rate</c> x length must be whole.
    /// </summary>
    public SoundBuffer Chorus(float mix = 0.5f, float rate = 0.5f, float depth = 0.0025f, float delay = 0.012f, float feedback = 0)
    {
        Stereo();
        return Each(s =>
        {
            float shift = ReferenceEquals(s, Left) ? 0 : 0.25f;
            var memory = new float[4096];
            int n = s.Length;
            for (int i = -WarmUp; i < n; i++)
            {
                float back = (delay + depth * Wave.Sin(0, rate * Time(i) + shift)) * Rate;
                int whole = (int)back;
                float part = back - whole,
                    x = s[i < 0 ? i + n : i],
                    y = memory[i - whole & 4095] * (1 - part) + memory[i - whole - 1 & 4095] * part;
                memory[i & 4095] = x + y * feedback;
                if (i >= 0)
                    s[i] = x + y * mix;
            }
        });
    }

    /// <summary>Adds repeats that change sides and get darker.</summary>
    /// <param name="of">What is repeated, if not the sound itself. In a loop it has the same length.</param>
    public SoundBuffer Echo(float time, float feedback = 0.4f, float mix = 0.3f, float tail = 1, SoundBuffer? of = null)
    {
        of ??= this;
        Stereo().AtLeast(of.Length + (int)(tail * Rate));
        int delay = (int)(time * Rate),
            n = Length;
        float[] a = new float[delay],
            b = new float[delay];
        float darkA = 0,
            darkB = 0;
        int at = 0;
        for (int i = -WarmUp; i < n; i++)
        {
            int read = i < 0 ? i + n : i;
            float outA = a[at],
                outB = b[at];
            darkA += (outA - darkA) * 0.45f;
            darkB += (outB - darkB) * 0.45f;
            a[at] = of.Middle(read) + darkB * feedback;
            b[at] = darkA * feedback / Math.Max(feedback, 0.5f);
            if (++at == delay)
                at = 0;
            if (i >= 0)
            {
                Left[i] += outA * mix;
                Right[i] += outB * mix;
            }
        }
        return this;
    }

    private static readonly int[] RoomDelays = [1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797];
    private static readonly int[] DiffuserDelays = [142, 379, 107, 277];

    /// <summary>
    /// Adds a room of eight delays that feed each other. <c>seconds</c> is the time to silence: 0.3 a booth, 1 a hall, 3 a canyon.
    /// </summary>
    /// <param name="of">What sounds in the room, if not the sound itself. In a loop it has the same length.</param>
    public SoundBuffer Room(float seconds, float mix = 0.2f, float dark = 6000, SoundBuffer? of = null)
    {
        of ??= this;
        int n = Loops ? Length : of.Length + (int)(seconds * 0.8f * Rate);
        Stereo().AtLeast(n);
        const int mask = 4095;
        var line = new float[8][];
        var diffuse = new float[4][];
        Span<float> low = stackalloc float[8],
            read = stackalloc float[8],
            keep = stackalloc float[8];
        float size = seconds < 0.5f ? 0.55f
            : seconds < 1.2f ? 0.8f
            : 1,
            soft = 1 - MathF.Exp(-MathF.Tau * dark / Rate);
        Span<int> delay = stackalloc int[8];
        for (int j = 0; j < 8; j++)
        {
            line[j] = new float[mask + 1];
            delay[j] = (int)(RoomDelays[j] * size);
            keep[j] = MathF.Pow(10, -3f * delay[j] / (seconds * Rate));
        }
        for (int j = 0; j < 4; j++)
            diffuse[j] = new float[512];
        float high = 0;
        for (int i = -WarmUp; i < n; i++)
        {
            int at = i < 0 ? i + n : i;
            float x = of.Middle(at);
            // Keeps low rumble out of the room.
            high += (x - high) * 0.018f;
            x -= high;
            for (int j = 0; j < 4; j++)
            {
                float old = diffuse[j][i - DiffuserDelays[j] & 511],
                    y = x - 0.62f * old;
                diffuse[j][i & 511] = y;
                x = old + 0.62f * y;
            }
            float sum = 0;
            for (int j = 0; j < 8; j++)
            {
                float y = line[j][i - delay[j] & mask] * keep[j];
                low[j] += (y - low[j]) * soft;
                read[j] = low[j];
                sum += low[j];
            }
            sum *= 0.25f;
            for (int j = 0; j < 8; j++)
                line[j][i & mask] = read[j] - sum + ((j & 1) == 0 ? x : -x) * 0.5f;
            if (i >= 0)
            {
                Left[i] += (read[0] + read[2] - read[5] + read[7]) * mix;
                Right[i] += (read[1] - read[3] + read[4] + read[6]) * mix;
            }
        }
        return this;
    }

    /// <summary>Evens out the level: everything above <c>threshold</c> (dB) is turned down by <c>ratio</c>.</summary>
    public SoundBuffer Compress(float threshold = -18, float ratio = 3, float attack = 0.008f, float release = 0.12f)
    {
        float rise = 1 - MathF.Exp(-1 / (attack * Rate / Step)),
            fall = 1 - MathF.Exp(-1 / (release * Rate / Step)),
            level = 0,
            gain = 1,
            limit = Gain(threshold);
        int n = Length;
        for (int i = -WarmUp / Step * Step; i < n; i += Step)
        {
            float peak = 0;
            int start = i < 0 ? i + n : i,
                end = Math.Min(start + Step, n);
            for (int j = start; j < end; j++)
                peak = Math.Max(peak, Math.Max(Math.Abs(Left[j]), Math.Abs(Right[j])));
            level += (peak - level) * (peak > level ? rise : fall);
            float next = level > limit ? MathF.Pow(level / limit, 1 / ratio - 1) : 1,
                slope = (next - gain) / Step;
            if (i >= 0)
                ScaleStep(i, gain, slope);
            gain = next;
        }
        return this;
    }
}
