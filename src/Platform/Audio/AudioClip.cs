using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Audio;

/// <summary>
/// Recorded or computed sound at 48,000 samples a second, 16 bits, one channel or two interleaved. The samples are made on
/// another thread when the clip is first wanted; a source that plays it earlier starts when they are there.
/// </summary>
public sealed class AudioClip(string name, int channels, Func<ReadOnlyMemory<short>> make)
{
    public const int Rate = 48000;

    private readonly Lock _making = new();
    private Task? _task;
    private ReadOnlyMemory<short> _samples;
    private volatile bool _isReady;

    public string Name { get; } = name;

    public int Channels { get; } = channels;

    public bool IsReady => _isReady;

    /// <summary>Samples of one channel; 0 until the clip is ready.</summary>
    public int Length => _isReady ? _samples.Length / Channels : 0;

    public float Seconds => Length / (float)Rate;

    internal ReadOnlySpan<short> Samples => _isReady ? _samples.Span : [];

    /// <summary>Starts making the samples unless that was done before. Wait for the task only where a pause doesn't hurt.</summary>
    public Task Prepare()
    {
        lock (_making)
            return _task ??= Task.Run(Make);
    }

    /// <summary>Gives the memory back; the next use makes the samples again.</summary>
    public void Release()
    {
        lock (_making)
        {
            _isReady = false;
            _samples = default;
            _task = null;
        }
    }

    private void Make()
    {
        try
        {
            _samples = make();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"Sound {Name}");
        }
        _isReady = true;
    }
}
