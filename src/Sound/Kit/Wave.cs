namespace Quennarvolt.Sound.Kit;

/// <summary>
/// One cycle of a waveform, kept once per octave with only the overtones that can be played there,
/// so that high notes stay clean.
/// </summary>
public sealed class Wave
{
    private const int Size = 4096;
    private static readonly float[] SineTable = new float[Size];

    public static readonly Wave Sine,
        Saw,
        Square,
        Triangle,
        // Odd and few overtones with a gap: hollow, like blown glass.
        Glass,
        // Strong around the 3rd to 6th overtone: a reed or a small horn.
        Reed;

    private readonly float[][] _octaves = new float[11][];

    static Wave()
    {
        for (int i = 0; i < Size; i++)
            SineTable[i] = MathF.Sin(MathF.Tau * i / Size);
        Sine = new(n => n == 1 ? 1 : 0);
        Saw = new(n => 0.6f / n);
        Square = new(n => n % 2 == 1 ? 0.8f / n : 0);
        Triangle = new(n => n % 2 == 1 ? 0.85f / (n * n) * (n % 4 == 1 ? 1 : -1) : 0);
        Glass = new(n => n is 1 or 4 or 7 or 11 ? 0.8f / n : 0);
        Reed = new(n => n > 40 ? 0 : 0.5f / n * (1 + 2.5f * MathF.Exp(-(n - 4) * (n - 4) / 6f)));
    }

    /// <param name="overtone">Gives the strength of the n-th overtone. The first is the note itself.</param>
    private Wave(Func<int, float> overtone)
    {
        var sum = new float[Size];
        int n = 1;
        for (int octave = _octaves.Length - 1; octave >= 0; octave--)
        {
            for (; n <= 1024 >> octave; n++)
                if (overtone(n) is var strength && strength != 0)
                    for (int i = 0; i < Size; i++)
                        sum[i] += strength * SineTable[i * n & Size - 1];
            _octaves[octave] = [.. sum, sum[0]];
        }
    }

    /// <summary>The table for this pitch: overtones up to about 28 kHz, whose mirror images nobody hears.</summary>
    internal float[] For(float pitch)
    {
        int octave = 0;
        while (octave < _octaves.Length - 1 && (1024 >> octave) * pitch > 28000)
            octave++;
        return _octaves[octave];
    }

    /// <param name="phase">A whole turn in 32 bits: it wraps by itself and never drifts.</param>
    internal static float Read(float[] table, uint phase)
    {
        uint i = phase >> 20;
        float a = table[i];
        return a + (table[i + 1] - a) * ((phase & 0xFFFFF) * (1f / 0x100000));
    }

    internal static uint Turns(double turns) => (uint)(long)Math.Round(turns % 1 * 4294967296.0);

    internal static float Sin(uint phase, float turns) => Read(Sine._octaves[0], phase + (uint)(long)(turns * 4294967296f));
}
