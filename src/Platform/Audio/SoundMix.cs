namespace Quennarvolt.Platform.Audio;

/// <summary>Mixes all voices into one stereo stream. The sound device's thread calls <see cref="Render"/>.</summary>
public sealed class SoundMix
{
    private readonly List<Voice> _voices = [];
    private readonly Limiter _limiter = new();

    /// <summary>A sound device takes the samples. Without one, voices move on in game time.</summary>
    public bool HasDevice { get; set; }

    /// <summary>All voices are silent and stand still, such as while the application is put away.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Fills the buffer with left and right samples in turn, -1 to 1.</summary>
    public void Render(Span<float> buffer)
    {
        buffer.Clear();
        if (IsPaused)
            return;
        lock (_voices)
            foreach (var voice in _voices)
                voice.MixInto(buffer);
        _limiter.Run(buffer);
    }

    internal void Add(Voice voice)
    {
        lock (_voices)
            _voices.Add(voice);
    }

    internal void RemoveFinished()
    {
        lock (_voices)
            _voices.RemoveAll(static voice => voice.IsOver);
    }

    internal void SkipAll(float count)
    {
        lock (_voices)
            foreach (var voice in _voices)
                voice.Skip(count);
    }
}
