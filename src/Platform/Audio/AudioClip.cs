using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Audio;

/// <summary>
/// A sound whose samples are made on another thread when it is first wanted; a source that plays it earlier starts when
/// they are there.
/// </summary>
public sealed class AudioClip(string name, Func<AudioSamples> make)
{
    public const int Rate = 48000;

    private static readonly AudioSamples Nothing = new([], 1);

    private readonly Lock _making = new();
    private Task? _task;
    private volatile AudioSamples? _samples;

    public string Name { get; } = name;

    public bool IsReady => _samples is not null;

    /// <summary>The expected length of a clip that is too costly to make only to measure it.</summary>
    public float ExpectedSeconds { get; init; }

    public float Seconds => _samples is { } samples ? samples.Length / (float)Rate : ExpectedSeconds;

    /// <summary>0 until the samples are there.</summary>
    public int Channels => _samples?.Channels ?? 0;

    /// <summary>Memory that the samples take, while they are there.</summary>
    public long Bytes => _samples?.Bytes ?? 0;

    internal AudioSamples? Samples => _samples;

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
            _samples = null;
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
            _samples = Nothing;
        }
    }
}
