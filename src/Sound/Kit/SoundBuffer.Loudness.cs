namespace Quennarvolt.Sound.Kit;

/// <summary>Measures how loud people hear a sound, sets it to a target and keeps the peaks in bounds.</summary>
public sealed partial class SoundBuffer
{
    /// <summary>In LUFS: of the loudest 0.4 s for effects, of the whole for music.</summary>
    public float Loudness(bool whole = false)
    {
        var meter = new LoudnessMeter();
        meter.Add(this);
        return whole ? meter.Whole : meter.Loudest;
    }

    /// <summary>Sets the loudness and rounds off the peaks that would stick out.</summary>
    public SoundBuffer Loud(float lufs)
    {
        Scale(Gain(Math.Min(lufs - Loudness(), 40))).Limit();
        // The limiter took something away: give it back once.
        return lufs - Loudness() is var missing && missing > 0.3f ? Scale(Gain(missing)).Limit() : this;
    }

    /// <summary>Turns the sound down just before each peak and back up after it. Peaks between two samples count, too.</summary>
    public SoundBuffer Limit(float ceiling = -1.5f, float ahead = 0.0015f, float release = 0.06f)
    {
        // As long as a side of the sound, so all steps share it.
        float[] gain = GainForPeaks(Gain(ceiling));
        if (Array.TrueForAll(gain, static gain => gain == 1))
            return this;
        int reach = (int)(ahead * Rate);
        SpreadLowest(gain, reach, release);
        ScaleSmoothly(gain, reach);
        return this;
    }

    /// <summary>The gain for each sample that would bring it alone down to the top level.</summary>
    private float[] GainForPeaks(float top)
    {
        var need = new float[Length];
        for (int i = 0; i < need.Length; i++)
        {
            float peak = Math.Max(Peak(Left, i), Mono ? 0 : Peak(Right, i));
            need[i] = peak > top ? top / peak : 1;
        }
        return need;
    }

    /// <summary>Gives each sample the lowest gain within reach to both sides of it, let go slowly.</summary>
    private void SpreadLowest(float[] gain, int reach, float release)
    {
        int n = gain.Length;
        // The end of a loop looks ahead to its start, which has other gains by then.
        float[] start = gain[..Math.Min(reach, n)];
        float up = 1 - MathF.Exp(-1 / (release * Rate)),
            held = 1;
        // Those within reach that are lower than all after them.
        var lowest = new (int Place, float Gain)[2 * reach + 2];
        int first = 0,
            end = 0;
        for (int i = -Math.Min(n, Loops ? Rate : reach); i < n; i++)
        {
            int next = i + reach;
            float now = 1;
            if (next >= 0 || Loops)
            {
                float arriving =
                    next < n ? gain[(next + n) % n]
                    : Loops ? start[next % n]
                    : gain[n - 1];
                while (end > first && lowest[(end - 1) % lowest.Length].Gain >= arriving)
                    end--;
                lowest[end++ % lowest.Length] = (next, arriving);
                while (lowest[first % lowest.Length].Place < i - reach)
                    first++;
                now = lowest[first % lowest.Length].Gain;
            }
            held = now < held ? now : held + (now - held) * up;
            if (i >= 0)
                gain[i] = held;
        }
    }

    /// <summary>Scales each sample by the mean gain of it and those within reach after it.</summary>
    private void ScaleSmoothly(float[] gain, int reach)
    {
        double sum = 0;
        for (int i = 0; i < reach; i++)
            sum += gain[Wrap(i)];
        for (int i = 0; i < gain.Length; i++)
        {
            sum += gain[i + reach < gain.Length ? i + reach : Wrap(i + reach)];
            if (i > 0)
                sum -= gain[i - 1];
            float mean = Math.Min((float)(sum / (reach + 1)), 1);
            Left[i] *= mean;
            if (!Mono)
                Right[i] *= mean;
        }
    }

    /// <summary>The sample that a place before the start or beyond the end stands for.</summary>
    private int Wrap(int i) => Loops ? (i % Length + Length) % Length : Math.Clamp(i, 0, Length - 1);

    /// <summary>The larger of this sample and the middle between it and the next one.</summary>
    private static float Peak(float[] s, int i)
    {
        float here = Math.Abs(s[i]);
        if (here < 0.3f || i < 2 || i > s.Length - 4)
            return here;
        float between = 0.6f * (s[i] + s[i + 1]) - 0.128f * (s[i - 1] + s[i + 2]) + 0.028f * (s[i - 2] + s[i + 3]);
        return Math.Max(here, Math.Abs(between));
    }
}
