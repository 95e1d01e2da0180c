namespace Quennarvolt.Platform.Audio;

/// <summary>One playing clip. The game sets what it should sound like, the sound device's thread mixes it.</summary>
internal sealed class Voice(AudioClip clip, bool isLooping)
{
    private SampleReader? _reader;
    private double _position;
    private float _left;
    private float _right;
    private bool _hasBegun;
    private volatile bool _isStopping;
    private volatile bool _isOver;

    public bool IsOver => _isOver;

    public float Seconds
    {
        get => (float)(_position / AudioClip.Rate);
        set => _position = value * AudioClip.Rate;
    }

    public float Pitch { get; set; } = 1;

    public float LeftGain { get; set; }

    public float RightGain { get; set; }

    /// <summary>Fades the voice away within one buffer, so that nothing clicks.</summary>
    public void Stop() => _isStopping = true;

    /// <summary>Moves the voice on without a sound, by that many samples at normal pitch.</summary>
    public void Skip(float count)
    {
        float length = clip.Seconds * AudioClip.Rate;
        _isOver |= _isStopping;
        if (_isOver || (length == 0 && !clip.IsReady))
            return;
        _position += count * Math.Max(0, Pitch);
        Wrap(length);
    }

    /// <summary>Adds the voice to the interleaved buffer. Gains slide to their new values within it, so that nothing clicks.</summary>
    public void MixInto(Span<float> buffer)
    {
        bool isLast = _isStopping;
        _isOver |= isLast && !(_hasBegun && clip.IsReady);
        if (_isOver || clip.Samples is not { } samples)
            return;
        int frames = buffer.Length / 2;
        var (left, right) = isLast ? (0, 0) : (LeftGain, RightGain);
        if (!_hasBegun)
            (_left, _right, _hasBegun) = (left, right, true);
        if (_left == 0 && _right == 0 && left == 0 && right == 0)
        {
            Skip(frames);
            return;
        }

        float leftStep = (left - _left) / frames;
        float rightStep = (right - _right) / frames;
        if (_reader?.Samples != samples)
            _reader = new SampleReader(samples);
        int length = samples.Length;
        double step = Math.Max(0, Pitch);
        Wrap(length);
        for (int i = 0; i < frames && !_isOver; i++)
        {
            int index = (int)_position;
            int next =
                index + 1 < length ? index + 1
                : isLooping ? 0
                : index;
            float share = (float)(_position - index);
            var now = _reader.At(index);
            var then = _reader.At(next);
            buffer[i * 2] += Between(now.Left, then.Left, share) * _left;
            buffer[i * 2 + 1] += Between(now.Right, then.Right, share) * _right;
            _left += leftStep;
            _right += rightStep;
            _position += step;
            if (_position >= length)
                Wrap(length);
        }
        (_left, _right) = (left, right);
        _isOver |= isLast;
    }

    private static float Between(float a, float b, float share) => (a + (b - a) * share) * (1f / 32768);

    private void Wrap(float length)
    {
        if (_position < length)
            return;
        if (isLooping && length > 0)
            _position %= length;
        else
            _isOver = true;
    }
}
