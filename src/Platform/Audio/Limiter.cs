namespace Quennarvolt.Platform.Audio;

/// <summary>Keeps peaks just below full scale. It knows the next block before it lets one out, so the gain is down in time.</summary>
internal sealed class Limiter
{
    private const int BlockLength = 128;
    private const float Ceiling = 0.891f;
    private const float ReleaseInBlock = 0.02f;

    private float[] _arriving = new float[BlockLength];
    private float[] _next = new float[BlockLength];
    private readonly float[] _leaving = new float[BlockLength];
    private int _index;
    private float _nextLimit = 1;
    private float _gain = 1;

    /// <summary>Limits the buffer in place. What comes out is two blocks old.</summary>
    public void Run(Span<float> buffer)
    {
        for (int i = 0; i < buffer.Length; i++)
        {
            _arriving[_index] = buffer[i];
            buffer[i] = _leaving[_index];
            if (++_index == BlockLength)
                EndBlock();
        }
    }

    /// <summary>Lets out the next block, with a gain that slides to what both it and the one behind it can bear.</summary>
    private void EndBlock()
    {
        float peak = 0;
        foreach (float sample in _arriving)
            peak = MathF.Max(peak, MathF.Abs(sample));
        float arrivingLimit = peak > Ceiling ? Ceiling / peak : 1;
        float target = MathF.Min(MathF.Min(_nextLimit, arrivingLimit), _gain + ReleaseInBlock);
        for (int i = 0; i < BlockLength; i++)
            _leaving[i] = _next[i] * (_gain + (target - _gain) * i / BlockLength);
        _gain = target;
        _nextLimit = arrivingLimit;
        (_next, _arriving) = (_arriving, _next);
        _index = 0;
    }
}
