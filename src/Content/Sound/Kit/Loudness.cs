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
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0, z1 = 0, z2 = 0;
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

    /// <summary>Turns down just before each peak and back up after it; looks at the curve between samples, too.</summary>
    public SoundBuffer Limit(float ceiling = -1.5f, float ahead = 0.0015f, float release = 0.06f)
    {
        float top = Gain(ceiling);
        int n = Length,
            look = (int)(ahead * Rate);
        var need = new float[n];
        bool over = false;
        for (int i = 0; i < n; i++)
        {
            float peak = Math.Max(Peak(Left, i), Mono ? 0 : Peak(Right, i));
            need[i] = peak > top ? top / peak : 1;
            over |= peak > top;
        }
        if (!over)
            return this;
        // The lowest gain within reach, let go slowly, then smoothed over the same reach.
        var gain = new float[n];
        float up = 1 - MathF.Exp(-1 / (release * Rate)),
            held = 1;
        var lowest = new LinkedList<int>();
        for (int i = -Math.Min(n, Loops ? Rate : look); i < n; i++)
        {
            int next = i + look;
            float now = 1;
            if (next >= 0 || Loops)
            {
                int at = Loops ? (next + n) % n : Math.Min(next, n - 1);
                while (lowest.Count > 0 && need[Wrap(lowest.Last!.Value)] >= need[at])
                    lowest.RemoveLast();
                lowest.AddLast(next);
                while (lowest.First!.Value < i - look)
                    lowest.RemoveFirst();
                now = need[Wrap(lowest.First!.Value)];
            }
            held = now < held ? now : held + (now - held) * up;
            if (i >= 0)
                gain[i] = held;
        }
        var smooth = new float[n];
        double sum = 0;
        for (int i = -look; i < n; i++)
        {
            sum += gain[Wrap(i + look)];
            if (i > 0)
                sum -= gain[Wrap(i - 1)];
            if (i >= 0)
                smooth[i] = (float)(sum / (look + 1));
        }
        return Each(s =>
        {
            for (int i = 0; i < n; i++)
                s[i] *= Math.Min(smooth[i], 1);
        });

        int Wrap(int i) => Loops ? (i % n + n) % n : Math.Clamp(i, 0, n - 1);
    }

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
