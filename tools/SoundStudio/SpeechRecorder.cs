/*
 * Turns each spoken line into a row of text: its id and a Base64 table of bytes. Speak runs
 * espeak-ng and brings its samples to Speech.Rate, then Analyse steps through them by Speech.Hop
 * and writes strength, pitch, voicing and the Speech.Shapes reflections for each step. Shape
 * supplies the reflections and the energy from which the strength is computed.
 */
using System.Diagnostics;
using Quennarvolt.Sound.Kit;

namespace Quennarvolt.SoundStudio;

/// <summary>
/// Makes the table of spoken lines. Only needed when lines change: it asks the program espeak-ng (a Debian package) to speak
/// and keeps the movement of mouth and pitch, not the sound.
/// </summary>
internal static class SpeechRecorder
{
    private const string Voice = "en-us";

    /// <summary>Bytes before the first sample.</summary>
    private const int WavHeader = 44;

    /// <summary>
    /// The whole text is built before the file is written, so a line that can't be spoken throws
    /// and leaves the old table as it was.
    /// </summary>
    public static void Record(string file) =>
        File.WriteAllText(
            file,
            string.Concat(
                SpokenLines.All.Select(static line => $"{line.Id} {Convert.ToBase64String(Analyse(Speak(line.Words, line.Speed)))}\n")
            )
        );

    internal static float[] Speak(string words, int speed)
    {
        var start = new ProcessStartInfo("espeak-ng") { RedirectStandardOutput = true };
        foreach (string argument in new[] { "--stdout", "-v", Voice, "-s", $"{speed}", "-p", "45", "-a", "100", words })
            start.ArgumentList.Add(argument);
        using var program = Process.Start(start)!;
        var memory = new MemoryStream();
        // Reads to the end before waiting: with a full pipe the program would block and never
        // exit.
        program.StandardOutput.BaseStream.CopyTo(memory);
        program.WaitForExit();
        if (program.ExitCode != 0 || memory.Length <= WavHeader)
            throw new InvalidOperationException($"espeak-ng doesn't speak \"{words}\" with the voice {Voice}");
        var wav = memory.ToArray();
        // A WAV header holds the sample rate at byte 24. What follows the header is read as 16-bit
        // samples of a single channel.
        int rate = BitConverter.ToInt32(wav, 24);
        var samples = new float[(wav.Length - WavHeader) / 2];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = BitConverter.ToInt16(wav, WavHeader + 2 * i) / 32768f;
        return Resample(samples, rate);
    }

    private static float[] Resample(float[] from, int rate)
    {
        // The product is taken as long, as it can exceed an int for a few seconds of sound.
        var to = new float[(int)((long)from.Length * Speech.Rate / rate)];
        for (int i = 0; i < to.Length; i++)
        {
            double x = (double)i * rate / Speech.Rate,
                sum = 0;
            // Weighs the 32 samples around x by a sinc that a cosine fades out towards both sides.
            // Neighbours beyond the ends are skipped, and at d = 0 the weight is 1, which avoids 0
            // / 0.
            for (int j = (int)x - 15; j <= (int)x + 16; j++)
                if (j >= 0 && j < from.Length && x - j is var d)
                    sum += from[j] * (d == 0 ? 1 : Math.Sin(Math.PI * d) / (Math.PI * d)) * (0.5 + 0.5 * Math.Cos(Math.PI * d / 17));
            to[i] = (float)sum;
        }
        return to;
    }

    private static byte[] Analyse(float[] s)
    {
        const int window = Speech.Rate / 40;
        // Cut silence at both ends.
        int first = Array.FindIndex(s, x => Math.Abs(x) > 0.008f),
            end = Array.FindLastIndex(s, x => Math.Abs(x) > 0.006f) + window;
        // Starts three hops early to keep a soft onset. If no sample is loud enough, FindIndex
        // gives -1 and this becomes 0.
        first = Math.Max(0, first - 3 * Speech.Hop);
        var table = new List<byte>();
        var part = new double[window];
        for (int at = first; at < end; at += Speech.Hop)
        {
            for (int i = 0; i < window; i++)
            {
                int j = at + i - window / 2;
                // Subtracting most of the previous sample lifts the treble, and the Hamming window
                // fades the edges of the part.
                part[i] = (Get(j) - 0.93 * Get(j - 1)) * (0.54 - 0.46 * Math.Cos(Math.Tau * i / (window - 1)));
            }
            var (shape, rest) = Shape(part);
            var (pitch, voice) = PitchAt(at);
            // The mean square of the Hamming window is about 0.4, so this undoes its loss of
            // energy.
            double strength = Math.Sqrt(rest / (window * 0.4));
            // A factor of ten is 60 steps: 0.25 gives 255 and 0.025 gives 195.
            table.Add((byte)(strength < 1e-5 ? 0 : Math.Clamp(Math.Round(255 + 60 * Math.Log10(strength * 4)), 0, 255)));
            // 64 steps an octave above 50 Hz, so 100 Hz gives 64 and 200 Hz gives 128.
            table.Add((byte)Math.Clamp(Math.Round(64 * Math.Log2(pitch / 50)), 0, 255));
            table.Add((byte)Math.Round(255 * voice));
            // The arcsine gives finer steps near -1 and 1. A reflection of 0 becomes 128, 0.5
            // becomes 171 and -0.5 becomes 85.
            foreach (double k in shape)
                table.Add((byte)Math.Clamp(Math.Round(128 + Math.Asin(Math.Clamp(k, -0.9999, 0.9999)) * 256 / Math.PI), 1, 255));
        }
        return [.. table];

        double Get(int i) => i >= 0 && i < s.Length ? s[i] : 0;

        (double Pitch, double Voice) PitchAt(int at)
        {
            const int span = Speech.Rate / 50;
            // In silence no lag beats 0, so the pitch stays 110 and the voicing is 0.
            double best = 0,
                pitch = 110;
            for (int lag = Speech.Rate / 220; lag <= Speech.Rate / 65; lag++)
            {
                double ab = 0,
                    aa = 1e-7,
                    bb = 1e-7;
                for (int i = -span; i < span; i++)
                {
                    double a = Get(at + i - lag / 2),
                        b = Get(at + i - lag / 2 + lag);
                    ab += a * b;
                    aa += a * a;
                    bb += b * b;
                }
                // The shorter of two equal answers is taken, to avoid errors of an octave.
                double match = ab / Math.Sqrt(aa * bb) - lag * 0.0002;
                if (match > best)
                    (best, pitch) = (match, (double)Speech.Rate / lag);
            }
            // A match of 0.45 or less counts as unvoiced, 0.6 as half voiced and 0.75 or more as
            // fully voiced.
            return (pitch, Math.Clamp((best - 0.45) / 0.3, 0, 1));
        }
    }

    /// <summary>Linear prediction: the tube (as reflections) through which the sound has come, and what is left without it.</summary>
    private static (double[] Shape, double Left) Shape(double[] part)
    {
        var r = new double[Speech.Shapes + 1];
        for (int lag = 0; lag < r.Length; lag++)
        for (int i = lag; i < part.Length; i++)
            r[lag] += part[i] * part[i - lag];
        // The small addition keeps rest above zero in silence, where the division below would
        // otherwise fail.
        double rest = r[0] = r[0] * 1.00002 + 1e-9;
        double[] a = new double[r.Length],
            shape = new double[Speech.Shapes];
        a[0] = 1;
        for (int i = 1; i < r.Length; i++)
        {
            double sum = 0;
            for (int j = 0; j < i; j++)
                sum += a[j] * r[i - j];
            double k = -sum / rest;
            shape[i - 1] = k;
            // Updates the coefficients in pairs from both ends, reading both before writing
            // either. Going past i / 2 would change pairs twice.
            for (int j = 0; j <= i / 2; j++)
                (a[j], a[i - j]) = (a[j] + k * a[i - j], a[i - j] + k * a[j]);
            rest *= 1 - k * k;
        }
        return (shape, rest);
    }
}
