using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Audio;

/// <summary>
/// 16-bit samples, 48,000 a second; the two channels of a stereo sound take turns. Those of a long sound can stay in a file, see
/// <see cref="SampleReader"/>.
/// </summary>
public sealed class AudioSamples
{
    private readonly SafeFileHandle? _file;

    public AudioSamples(short[] samples, int channels) => (InMemory, Channels, Length) = (samples, channels, samples.Length / channels);

    /// <param name="file">Has nothing but the samples. It may be deleted while it is in use.</param>
    public AudioSamples(string file, int channels)
    {
        _file = File.OpenHandle(file, share: FileShare.Read | FileShare.Delete);
        (Channels, Length) = (channels, (int)(RandomAccess.GetLength(_file) / (sizeof(short) * channels)));
    }

    public int Channels { get; }

    /// <summary>Number of samples for each channel.</summary>
    public int Length { get; }

    /// <summary>Memory that the samples take.</summary>
    public long Bytes => (InMemory?.Length ?? 0) * (long)sizeof(short);

    /// <summary>Null if the samples are in a file.</summary>
    internal short[]? InMemory { get; }

    /// <summary>Reads from the file, beginning with this sample of each channel. What can't be read is silent.</summary>
    internal void Read(int start, Span<short> samples)
    {
        var bytes = MemoryMarshal.AsBytes(samples);
        int read = 0;
        try
        {
            read = RandomAccess.Read(_file!, bytes, start * (long)Channels * sizeof(short));
        }
        catch (IOException exception)
        {
            Log.Exception(exception, "Samples of a sound");
        }
        bytes[read..].Clear();
    }
}
