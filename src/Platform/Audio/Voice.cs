namespace Quennarvolt.Platform.Audio;

/// <summary>One playing clip. The game sets what it should sound like, the sound device's thread mixes it.</summary>
internal sealed class Voice(AudioClip clip, float fromSeconds, bool isLooping)
{
    private double _position = fromSeconds * AudioClip.Rate;
    private float _left;
    private float _right;
    private bool _hasBegun;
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

    public void Stop() => _isOver = true;

    /// <summary>Moves on without a sound, by that many samples at normal pitch.</summary>
    public void Skip(float count)
    {
        if (_isOver || !clip.IsReady)
            return;
        _position += count * Math.Max(0, Pitch);
        Wrap();
    }

    /// <summary>Adds itself to the interleaved buffer. Gains slide to their new values within it, so nothing clicks.</summary>
    public void MixInto(Span<float> buffer)
    {
        if (_isOver || !clip.IsReady)
            return;
        var samples = clip.Samples;
        int frames = buffer.Length / 2;
        if (!_hasBegun)
            (_left, _right, _hasBegun) = (LeftGain, RightGain, true);
        float leftStep = (LeftGain - _left) / frames;
        float rightStep = (RightGain - _right) / frames;
        if (_left == 0 && _right == 0 && LeftGain == 0 && RightGain == 0)
        {
            Skip(frames);
            return;
        }

        bool isStereo = clip.Channels == 2;
        int length = clip.Length;
        double step = Math.Max(0, Pitch);
        for (int i = 0; i < frames && !_isOver; i++)
        {
            int index = (int)_position;
            int next = index + 1 < length ? index + 1 : isLooping ? 0 : index;
            float share = (float)(_position - index);
            float left = Between(samples, index, next, share, isStereo ? 2 : 1, 0);
            float right = isStereo ? Between(samples, index, next, share, 2, 1) : left;
            buffer[i * 2] += left * _left;
            buffer[i * 2 + 1] += right * _right;
            _left += leftStep;
            _right += rightStep;
            _position += step;
            if (_position >= length)
                Wrap();
        }
        (_left, _right) = (LeftGain, RightGain);
    }

    private static float Between(ReadOnlySpan<short> samples, int index, int next, float share, int channels, int channel)
    {
        float a = samples[index * channels + channel];
        float b = samples[next * channels + channel];
        return (a + (b - a) * share) * (1f / 32768);
    }

    private void Wrap()
    {
        int length = clip.Length;
        if (_position < length)
            return;
        if (isLooping && length > 0)
            _position %= length;
        else
            _isOver = true;
    }
}
