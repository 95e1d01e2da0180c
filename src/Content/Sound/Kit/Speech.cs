using Quennarvolt.Content.Sound.Effects;
namespace Quennarvolt.Content.Sound.Kit;

/// <summary>
/// Speaks lines that were stored as a table: every 10 ms the shape of the mouth, the strength, the pitch and how much breath.
/// The sound itself is made here, by the same oscillators as everything else.
/// </summary>
public static class Speech
{
    /// <summary>Half the sample rate: a voice needs no more.</summary>
    internal const int Rate = SoundBuffer.Rate / 2;
    internal const int Hop = Rate / 100;
    internal const int Shapes = 26;

    /// <summary>Bytes a frame: strength, pitch, voice (against breath), then the shapes.</summary>
    internal const int Frame = 3 + Shapes;

    /// <summary>The pitch that the voice is tuned to, and how much of the natural melody stays.</summary>
    private static readonly float Home = Pitch.Note("B2");
    private const float Melody = 0.45f;

    public static SoundBuffer Speak(byte[] table)
    {
        int frames = table.Length / Frame;
        var sound = SoundBuffer.Make((float)frames * Hop / Rate);
        float average = frames == 0 ? 0 : (float)Enumerable.Range(0, frames).Where(f => Voice(f) > 0.5f).Select(f => (double)Octaves(f)).DefaultIfEmpty(0).Average();

        // The throat: two saws a hair apart and a softer one an octave up. The air: noise.
        Curve pitch = Curve.Of(t => Home * MathF.Pow(2, (Between(Octaves, t) - average) * Melody));
        var throat = SoundBuffer.Make(sound.Seconds)
            .Tone(Wave.Saw, pitch, 0.6f)
            .Tone(Wave.Saw, pitch * 1.006f, 0.45f, 0.3)
            .Tone(Wave.Saw, pitch * 2.003f, 0.2f, 0.6);
        var air = SoundBuffer.Make(sound.Seconds).Noise(1, 3);

        Span<float> shape = stackalloc float[Shapes],
            memory = stackalloc float[Shapes + 1];
        float last = 0,
            open = 0;
        for (int i = 0; i < sound.Length / 2; i++)
        {
            float t = (float)i / Rate;
            if (i % 12 == 0)
                for (int k = 0; k < Shapes; k++)
                    shape[k] = Between(f => MathF.Sin((table[f * Frame + 3 + k] - 128) * (MathF.PI / 256)), t);
            float voice = Between(Voice, t),
                strength = Between(f => table[f * Frame] == 0 ? 0 : MathF.Pow(10, (table[f * Frame] - 255) / 60f), t),
                saw = throat.Left[2 * i],
                // The step of a saw is a flat row of overtones, as vocal cords make it.
                x = strength * (voice * (saw - last) * 6.5f + (1 - voice) * air.Left[2 * i] * 2.2f);
            last = saw;
            for (int k = Shapes - 1; k >= 0; k--)
            {
                x -= shape[k] * memory[k];
                memory[k + 1] = memory[k] + shape[k] * x;
            }
            memory[0] = x;
            open = x + 0.93f * open;
            sound.Left[2 * i] = open;
        }
        // Fill every second sample, then smooth away the mirror image.
        for (int i = 1; i + 1 < sound.Length; i += 2)
            sound.Left[i] = (sound.Left[i - 1] + sound.Left[i + 1]) / 2;
        return sound.Low(9500).Low(10500);

        float Voice(int f) => table[f * Frame + 2] / 255f;
        float Octaves(int f) => table[f * Frame + 1] / 64f;
        float Between(Func<int, float> value, float t)
        {
            float x = Math.Clamp(t * 100, 0, frames - 1);
            int f = Math.Min((int)x, frames - 2);
            return value(f) + (value(f + 1) - value(f)) * (x - f);
        }
    }

    /// <summary>Race control: a clear voice from good loudspeakers above the track. <c>call</c> starts with two notes that ask for attention.</summary>
    public static SoundBuffer Announce(byte[] table, bool call) =>
        call ? Gui.Chime("G5 D6", 0.13f, 0.7f, 0.5f).Scale(0.5f).Add(Announce(table, false).Loud(-15), 0.36f) :
        Speak(table)
            .High(130)
            .Tint(2800, 5, 0.7f)
            .Tint(350, -2)
            .Compress(-20, 3, 0.004f, 0.08f)
            .Drive(1.3f)
            .Chorus(0.22f, 1.1f, 0.0012f, 0.009f)
            .Room(0.55f, 0.07f);
}
