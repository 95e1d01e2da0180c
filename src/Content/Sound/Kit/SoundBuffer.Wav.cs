namespace Quennarvolt.Content.Sound.Kit;

public sealed partial class SoundBuffer
{
    /// <summary>The sound as 16-bit samples for the sound device; both sides take turns.</summary>
    public short[] ToPcm()
    {
        int channels = Mono ? 1 : 2;
        var pcm = new short[Length * channels];
        var random = new Random(1);
        for (int i = 0; i < Length; i++)
            for (int c = 0; c < channels; c++)
            {
                // A trace of noise keeps quiet tails smooth.
                float x = (c == 0 ? Left : Right)[i] * 32766 + random.NextSingle() - random.NextSingle();
                pcm[i * channels + c] = (short)Math.Clamp(MathF.Round(x), short.MinValue, short.MaxValue);
            }
        return pcm;
    }

    public byte[] ToWav()
    {
        var pcm = ToPcm();
        int channels = Mono ? 1 : 2,
            size = pcm.Length * 2;
        using var memory = new MemoryStream(44 + size);
        using var wav = new BinaryWriter(memory);
        wav.Write("RIFF"u8);
        wav.Write(36 + size);
        wav.Write("WAVEfmt "u8);
        wav.Write(16);
        wav.Write((short)1);
        wav.Write((short)channels);
        wav.Write(Rate);
        wav.Write(Rate * channels * 2);
        wav.Write((short)(channels * 2));
        wav.Write((short)16);
        wav.Write("data"u8);
        wav.Write(size);
        wav.Write(System.Runtime.InteropServices.MemoryMarshal.AsBytes(pcm.AsSpan()));
        wav.Flush();
        return memory.ToArray();
    }
}
