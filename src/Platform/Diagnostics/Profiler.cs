using System.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Diagnostics;

/// <summary>
/// Measures where the time of a frame goes, in sections that may lie inside each other:
/// <c>using (Profiler.Measure("Physics"))</c>. Off, a section costs one question. Only for the main thread.
/// </summary>
public static class Profiler
{
    private static readonly Dictionary<string, int> Counts = [];
    private static readonly Dictionary<string, int> CountsOfLastFrame = [];
    private static ProfilerSection _current = new("Frame", parent: null);
    private static long _frameStart;

    static Profiler() =>
        StaticState.OnReset(static () =>
        {
            IsOn = false;
            Restart();
        });

    public static bool IsOn
    {
        get;
        set
        {
            if (value && !field)
                Restart();
            field = value;
        }
    }

    /// <summary>All sections; what is in none of them was mostly spent waiting for the display.</summary>
    public static ProfilerSection Frame { get; private set; } = _current;

    /// <summary>Ends the section when it is disposed.</summary>
    public static Measurement Measure(string section) => IsOn ? new Measurement(_current = _current.Begin(section)) : default;

    /// <summary>Of things that are done in a frame.</summary>
    public static void Count(string things, int count)
    {
        if (IsOn)
            Counts[things] = Counts.GetValueOrDefault(things) + count;
    }

    /// <summary>How many of each there were in the last frame.</summary>
    public static IReadOnlyDictionary<string, int> LastCounts => CountsOfLastFrame;

    internal static void NextFrame()
    {
        if (!IsOn)
            return;
        long now = Stopwatch.GetTimestamp();
        Frame.Finish(now - _frameStart);
        _frameStart = now;
        CountsOfLastFrame.Clear();
        foreach (var (things, count) in Counts)
            CountsOfLastFrame[things] = count;
        Counts.Clear();
    }

    private static void Restart()
    {
        Counts.Clear();
        CountsOfLastFrame.Clear();
        Frame = _current = new ProfilerSection("Frame", parent: null);
        _frameStart = Stopwatch.GetTimestamp();
    }

    public readonly ref struct Measurement(ProfilerSection? section)
    {
        public void Dispose()
        {
            if (section is not null)
                _current = section.End();
        }
    }
}
