namespace Quennarvolt.Platform.Audio;

/// <summary>Follows one voice through its samples. Of those in a file, each second is read while the one before is heard.</summary>
internal sealed class SampleReader(AudioSamples samples)
{
    private const int BlockLength = AudioClip.Rate;

    /// <summary>All samples, or those of one second and the first of the next, because a sound goes on between two samples.</summary>
    private short[] _block = samples.InMemory ?? [];

    private int _start;
    private (int Start, Task<short[]> Reading)? _next;

    public AudioSamples Samples => samples;

    /// <summary>What both loudspeakers play at this position.</summary>
    public (short Left, short Right) At(int position)
    {
        int index = (position - _start) * samples.Channels;
        if ((uint)index >= (uint)_block.Length)
        {
            MoveTo(position);
            index = (position - _start) * samples.Channels;
        }
        return (_block[index], _block[index + samples.Channels - 1]);
    }

    private void MoveTo(int position)
    {
        short[] free = _block.Length > 0 ? _block : NewBlock();
        _start = position / BlockLength * BlockLength;
        // A busy machine may not have come to it yet, and the loudspeakers can't wait for that.
        _block = _next is { Reading.IsCompleted: true } next && next.Start == _start ? next.Reading.Result : Read(_start, NewBlock());
        int following = _start + BlockLength < samples.Length ? _start + BlockLength : 0;
        _next = (following, Task.Run(() => Read(following, free)));
    }

    private short[] NewBlock() => new short[(BlockLength + 1) * samples.Channels];

    private short[] Read(int start, short[] block)
    {
        samples.Read(start, block);
        return block;
    }
}
