using System.Runtime.InteropServices;

namespace Quennarvolt.Sound.Kit;

public sealed partial class SoundBuffer
{
    /// <summary>The sound as 16-bit samples for the sound device; both sides take turns.</summary>
    public short[] ToPcm()
    {
        var pcm = new short[Length * Channels];
        FillPcm(pcm, 0, new Random(1));
        return pcm;
    }

    /// <summary>Writes the same samples, and never has more than a second of them in memory.</summary>
    /// <param name="random">The same for all parts of a sound.</param>
    public void WritePcm(Stream stream, Random random)
    {
        var second = new short[Rate * Channels];
        for (int start = 0; start < Length; start += Rate)
        {
            var part = second.AsSpan(0, Math.Min(Rate, Length - start) * Channels);
            FillPcm(part, start, random);
            stream.Write(MemoryMarshal.AsBytes(part));
        }
    }

    private void FillPcm(Span<short> pcm, int start, Random random)
    {
        int channels = Channels;
        for (int i = 0; i < pcm.Length / channels; i++)
        for (int c = 0; c < channels; c++)
        {
            // A trace of noise keeps quiet tails smooth.
            float x = (c == 0 ? Left : Right)[start + i] * 32766 + random.NextSingle() - random.NextSingle();
            pcm[i * channels + c] = (short)Math.Clamp(MathF.Round(x), short.MinValue, short.MaxValue);
        }
    }

    /// <summary>The sound as a WAV file.</summary>
    public byte[] ToWav()
    {
        const int headerSize = 44;
        const int formatSize = 16;
        const short plainSamples = 1;
        const short bitsPerSample = 16;
        var pcm = ToPcm();
        int bytesPerMoment = Channels * bitsPerSample / 8;
        int size = pcm.Length * bitsPerSample / 8;
        using var memory = new MemoryStream(headerSize + size);
        using var wav = new BinaryWriter(memory);
        wav.Write("RIFF"u8);
        wav.Write(headerSize - 8 + size);
        wav.Write("WAVEfmt "u8);
        wav.Write(formatSize);
        wav.Write(plainSamples);
        wav.Write((short)Channels);
        wav.Write(Rate);
        wav.Write(Rate * bytesPerMoment);
        wav.Write((short)bytesPerMoment);
        wav.Write(bitsPerSample);
        wav.Write("data"u8);
        wav.Write(size);
        wav.Write(MemoryMarshal.AsBytes(pcm.AsSpan()));
        wav.Flush();
        return memory.ToArray();
    }
}
