/*
 * Converts the buffer's float samples to interleaved 16-bit PCM and wraps that in a RIFF header
 * for a WAV file. ToWav takes its samples from ToPcm, so both give the same values in the same
 * order.
 */
using System.Runtime.InteropServices;

namespace Quennarvolt.Content.Sound.Kit;

public sealed partial class SoundBuffer
{
    /// <summary>The sound as 16-bit samples for the sound device; both sides take turns.</summary>
    public short[] ToPcm()
    {
        int channels = Mono ? 1 : 2;
        var pcm = new short[Length * channels];
        // The fixed seed gives the same noise on each call, so equal sounds give equal bytes.
        var random = new Random(1);
        for (int i = 0; i < Length; i++)
            for (int c = 0; c < channels; c++)
            {
                // A trace of noise keeps quiet tails smooth.
                float x = (c == 0 ? Left : Right)[i] * 32766 + random.NextSingle() - random.NextSingle();
                // A full sample of 1 becomes 32766 plus noise of less than 1, which still fits.
                // Anything louder is held at the limit, as the bare cast could wrap it to the
                // other sign.
                pcm[i * channels + c] = (short)Math.Clamp(MathF.Round(x), short.MinValue, short.MaxValue);
            }
        return pcm;
    }

    /// <summary>The sound as a WAV file.</summary>
    public byte[] ToWav()
    {
        const int headerSize = 44;
        const int formatSize = 16;
        const short plainSamples = 1;
        const short bitsPerSample = 16;
        var pcm = ToPcm();
        int channels = Mono ? 1 : 2;
        int bytesPerMoment = channels * bitsPerSample / 8;
        int size = pcm.Length * bitsPerSample / 8;
        using var memory = new MemoryStream(headerSize + size);
        using var wav = new BinaryWriter(memory);
        wav.Write("RIFF"u8);
        // RIFF counts what follows its first eight bytes: 36 bytes of header and the samples.
        wav.Write(headerSize - 8 + size);
        wav.Write("WAVEfmt "u8);
        wav.Write(formatSize);
        wav.Write(plainSamples);
        wav.Write((short)channels);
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
