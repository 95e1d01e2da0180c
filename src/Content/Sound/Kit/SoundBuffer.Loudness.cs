namespace Quennarvolt.Content.Sound.Kit;

/// <summary>Measures how loud people hear a sound, sets it to a target and keeps the peaks in bounds.</summary>
public sealed partial class SoundBuffer
{
    /// <summary>Loudness by the broadcast rule (K weighting, LUFS). For effects the loudest 0.4 s, for music the whole.</summary>
    public float Loudness(bool whole = false)
    {
        int block = Rate / 10,
            count = Math.Max(4, (Length + block - 1) / block);
        double[] power = new double[count],
            other = new double[count];
        Each(s => AddWeightedPower(s, ReferenceEquals(s, Left) ? power : other, block));
        for (int i = 0; i < count; i++)
            power[i] += Mono ? power[i] : other[i];
        var windows = new List<double>();
        for (int i = 0; i + 4 <= count; i++)
            windows.Add((power[i] + power[i + 1] + power[i + 2] + power[i + 3]) / (4.0 * block));
        if (!whole)
            return ToLufs(windows.Max());
        double quiet = FromLufs(-70),
            mean = windows.Where(w => w > quiet).DefaultIfEmpty(1e-9).Average();
        return ToLufs(windows.Where(w => w > quiet && w > mean / 10).DefaultIfEmpty(1e-9).Average());
    }

    private static float ToLufs(double power) => (float)(-0.691 + 10 * Math.Log10(power + 1e-12));

    private static double FromLufs(float lufs) => Math.Pow(10, (lufs + 0.691) / 10);

    private static void AddWeightedPower(float[] s, double[] power, int block)
    {
        double x1 = 0,
            x2 = 0,
            y1 = 0,
            y2 = 0,
            z1 = 0,
            z2 = 0;
        for (int i = 0; i < s.Length; i++)
        {
            double x = s[i],
                y = 1.53512485958697 * x - 2.69169618940638 * x1 + 1.19839281085285 * x2 + 1.69065929318241 * y1 - 0.73248077421585 * y2,
                z = y - 2 * y1 + y2 + 1.99004745483398 * z1 - 0.99007225036621 * z2;
            (x2, x1, y2, y1, z2, z1) = (x1, x, y1, y, z1, z);
            power[i / block] += z * z;
        }
    }

    /// <summary>Sets the loudness and rounds off the peaks that would stick out above <c>ceiling</c> (dB).</summary>
    public SoundBuffer Loud(float lufs, bool whole = false, float ceiling = -1.5f)
    {
        Scale(Gain(Math.Min(lufs - Loudness(whole), 40))).Limit(ceiling);
        // The limiter took something away: give it back once.
        return lufs - Loudness(whole) is var missing && missing > 0.3f ? Scale(Gain(missing)).Limit(ceiling) : this;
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
        for (int i = -reach; i < gain.Length; i++)
        {
            sum += gain[Wrap(i + reach)];
            if (i > 0)
                sum -= gain[Wrap(i - 1)];
            if (i < 0)
                continue;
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
