using Quennarvolt.Sound.Effects;

namespace Quennarvolt.Sound.Kit;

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

    /// <summary>Bytes in a frame: strength, pitch, share of voice against breath, and then the shapes.</summary>
    internal const int Frame = 3 + Shapes;

    /// <summary>The pitch that the voice is tuned to, and how much of the natural melody stays.</summary>
    private static readonly float Home = Pitch.Note("B2");
    private const float Melody = 0.45f;

    public static SoundBuffer Speak(byte[] table)
    {
        var line = new SpokenLine(table);
        float average = line.AverageOctaves();
        // The throat: two saws a hair apart and a softer one an octave up. The air: noise.
        var pitch = Envelope.Of(t => Home * MathF.Pow(2, (line.At(t).Octaves - average) * Melody));
        var throat = SoundBuffer
            .Make(line.Seconds)
            .Tone(Wave.Saw, pitch, 0.6f)
            .Tone(Wave.Saw, pitch * 1.006f, 0.45f, 0.3)
            .Tone(Wave.Saw, pitch * 2.003f, 0.2f, 0.6);
        var air = SoundBuffer.Make(line.Seconds).Noise(1, 3);
        var sound = SoundBuffer.Make(line.Seconds);
        ShapeByMouth(line, throat.Left, air.Left, sound.Left);
        return sound.Low(9500).Low(10500);
    }

    /// <summary>Race control: a clear voice from good loudspeakers above the track.</summary>
    public static SoundBuffer Announce(byte[] table) =>
        Speak(table)
            .High(130)
            .Tint(2800, 5, 0.7f)
            .Tint(350, -2)
            .Compress(-20, 3, 0.004f, 0.08f)
            .Drive(1.3f)
            .Chorus(0.22f, 1.1f, 0.0012f, 0.009f)
            .Room(0.55f, 0.07f);

    /// <summary>Announces a line after two notes that ask for attention.</summary>
    public static SoundBuffer ChimeAndAnnounce(byte[] table) =>
        Motifs.Chime("G5 D6", 0.13f, 0.7f, 0.5f).Scale(0.5f).Add(Announce(table).Loud(-15), 0.36f);

    private static void ShapeByMouth(SpokenLine line, float[] throat, float[] air, float[] sound)
    {
        Span<float> shape = stackalloc float[Shapes];
        Span<float> memory = stackalloc float[Shapes + 1];
        float last = 0;
        float open = 0;
        for (int i = 0; i < sound.Length / 2; i++)
        {
            var now = line.At((float)i / Rate);
            if (i % 12 == 0)
                now.ReadShape(shape);
            // The step of a saw is a flat row of overtones, as vocal cords make it.
            float x = now.Strength * (now.Voice * (throat[2 * i] - last) * 6.5f + (1 - now.Voice) * air[2 * i] * 2.2f);
            last = throat[2 * i];
            for (int k = Shapes - 1; k >= 0; k--)
            {
                x -= shape[k] * memory[k];
                memory[k + 1] = memory[k] + shape[k] * x;
            }
            memory[0] = x;
            open = x + 0.93f * open;
            sound[2 * i] = open;
        }
        // Every second sample is the mean of its neighbours.
        for (int i = 1; i + 1 < sound.Length; i += 2)
            sound[i] = (sound[i - 1] + sound[i + 1]) / 2;
    }

    /// <summary>A stored line.</summary>
    private sealed class SpokenLine(byte[] table)
    {
        private readonly int _frames = table.Length / Frame;

        public float Seconds => (float)_frames * Hop / Rate;

        /// <summary>Average pitch of all frames in which the voice is heard.</summary>
        public float AverageOctaves() =>
            (float)
                Enumerable
                    .Range(0, _frames)
                    .Where(frame => VoiceOf(frame) > 0.5f)
                    .Select(frame => (double)OctavesOf(frame))
                    .DefaultIfEmpty(0)
                    .Average();

        public Moment At(float seconds)
        {
            float place = Math.Clamp(seconds * 100, 0, _frames - 1);
            int frame = Math.Min((int)place, _frames - 2);
            return new Moment(this, frame, place - frame);
        }

        private float VoiceOf(int frame) => table[frame * Frame + 2] / 255f;

        private float OctavesOf(int frame) => table[frame * Frame + 1] / 64f;

        private float StrengthOf(int frame) => table[frame * Frame] == 0 ? 0 : MathF.Pow(10, (table[frame * Frame] - 255) / 60f);

        private float ShapeOf(int frame, int index) => MathF.Sin((table[frame * Frame + 3 + index] - 128) * (MathF.PI / 256));

        /// <summary>A moment between two frames.</summary>
        public readonly struct Moment(SpokenLine line, int frame, float share)
        {
            public float Voice => Between(line.VoiceOf(frame), line.VoiceOf(frame + 1));

            public float Octaves => Between(line.OctavesOf(frame), line.OctavesOf(frame + 1));

            public float Strength => Between(line.StrengthOf(frame), line.StrengthOf(frame + 1));

            public void ReadShape(Span<float> shape)
            {
                for (int i = 0; i < shape.Length; i++)
                    shape[i] = Between(line.ShapeOf(frame, i), line.ShapeOf(frame + 1, i));
            }

            private float Between(float before, float after) => before + (after - before) * share;
        }
    }
}
