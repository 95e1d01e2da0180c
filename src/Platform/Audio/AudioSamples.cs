using Microsoft.Win32.SafeHandles;
using System.Runtime.InteropServices;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Audio;

/// <summary>
/// 16-bit samples, 48,000 a second; the two channels of a stereo sound take turns. Those of a long sound can stay in a file, from which
/// each second is read while the one before is heard.
/// </summary>
public sealed class AudioSamples
{
    private const int BlockLength = AudioClip.Rate;

    private readonly SafeFileHandle? _file;

    /// <summary>All samples, or those of one second.</summary>
    private short[] _block;

    private int _start;
    private (int Start, Task<short[]> Reading)? _next;

    public AudioSamples(short[] samples, int channels) => (_block, Channels, Length) = (samples, channels, samples.Length / channels);

    /// <param name="file">Has nothing but the samples. It may be deleted while it is in use.</param>
    public AudioSamples(string file, int channels)
    {
        _file = File.OpenHandle(file, share: FileShare.Read | FileShare.Delete);
        (Channels, Length) = (channels, (int)(RandomAccess.GetLength(_file) / (sizeof(short) * channels)));
        _block = Read(0);
    }

    public int Channels { get; }

    /// <summary>Number of samples for each channel.</summary>
    public int Length { get; }

    /// <summary>Memory that the samples take.</summary>
    public long Bytes => _block.Length * (long)sizeof(short);

    /// <summary>What both loudspeakers play at this place, which one thread may ask for.</summary>
    internal (short Left, short Right) At(int place)
    {
        int index = (place - _start) * Channels;
        if ((uint)index >= (uint)_block.Length)
        {
            MoveTo(place);
            index = (place - _start) * Channels;
        }
        return (_block[index], _block[index + Channels - 1]);
    }

    private void MoveTo(int place)
    {
        _start = place / BlockLength * BlockLength;
        // A busy machine may not have come to it yet, and the loudspeakers can't wait for that.
        _block = _next is { Reading.IsCompleted: true } next && next.Start == _start ? next.Reading.Result : Read(_start);
        int following = _start + BlockLength < Length ? _start + BlockLength : 0;
        _next = (following, Task.Run(() => Read(following)));
    }

    /// <summary>The second from this place on. What can't be read is silent.</summary>
    private short[] Read(int start)
    {
        var samples = new short[Math.Min(BlockLength, Length - start) * Channels];
        try
        {
            RandomAccess.Read(_file!, MemoryMarshal.AsBytes(samples.AsSpan()), start * (long)Channels * sizeof(short));
        }
        catch (IOException exception)
        {
            Log.Exception(exception, "Samples of a sound");
        }
        return samples;
    }
}
