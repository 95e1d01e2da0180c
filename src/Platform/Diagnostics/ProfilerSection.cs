using System.Diagnostics;

namespace Quennarvolt.Platform.Diagnostics;

/// <summary>A part of the frame's work, summed up over all its runs in a frame.</summary>
public sealed class ProfilerSection(string name, ProfilerSection? parent)
{
    /// <summary>A number on a page stays readable, and a lasting change shows within a second.</summary>
    private const float Smoothing = 0.05f;

    private readonly Dictionary<string, ProfilerSection> _parts = [];
    private long _start;
    private long _ticks;
    private bool _hasFinished;

    public string Name => name;

    public IReadOnlyCollection<ProfilerSection> Parts => _parts.Values;

    /// <summary>In the last frame.</summary>
    public float LastMilliseconds { get; private set; }

    /// <summary>In an average frame of late.</summary>
    public float Milliseconds { get; private set; }

    internal ProfilerSection Begin(string part)
    {
        if (!_parts.TryGetValue(part, out var section))
            _parts.Add(part, section = new ProfilerSection(part, this));
        section._start = Stopwatch.GetTimestamp();
        return section;
    }

    /// <summary>Returns the section around it.</summary>
    internal ProfilerSection End()
    {
        _ticks += Stopwatch.GetTimestamp() - _start;
        return parent!;
    }

    /// <summary>The frame is over.</summary>
    internal void Finish(long ticks)
    {
        LastMilliseconds = (float)(ticks * 1000.0 / Stopwatch.Frequency);
        Milliseconds = _hasFinished ? Milliseconds + (LastMilliseconds - Milliseconds) * Smoothing : LastMilliseconds;
        _hasFinished = true;
        foreach (var part in _parts.Values)
        {
            part.Finish(part._ticks);
            part._ticks = 0;
        }
    }
}
