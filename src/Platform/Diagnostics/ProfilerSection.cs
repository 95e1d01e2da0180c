using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace Quennarvolt.Platform.Diagnostics;

/// <summary>A part of the frame's work, summed up over all its runs in a frame.</summary>
/// <param name="isStep">The section ends where the next step of the section around it begins.</param>
public sealed class ProfilerSection(string name, ProfilerSection? parent, bool isStep = false)
{
    /// <summary>
    /// Weight of the last frame in the average: numbers on a page stay readable, and a lasting change shows within a second.
    /// </summary>
    private const float Smoothing = 0.05f;

    private readonly Dictionary<string, ProfilerSection> _parts = [];

    // In the order in which they began in the frame.
    private List<ProfilerSection> _begun = [];
    private List<ProfilerSection> _lastBegun = [];

    private Dictionary<string, int> _counts = [];
    private Dictionary<string, int> _lastCounts = [];
    private long _start;
    private long _ticks;
    private long _ticksOfRun;
    private bool _hasFinished;
    private bool _hasRun;

    public string Name => name;

    public IReadOnlyCollection<ProfilerSection> Parts => _parts.Values;

    /// <summary>Time of all runs in the last frame.</summary>
    public float LastMilliseconds { get; private set; }

    /// <summary>Time of the last run in the last frame, for work that is done several times.</summary>
    public float MillisecondsOfRun { get; private set; }

    /// <summary>Average over the latest frames.</summary>
    public float Milliseconds { get; private set; }

    /// <summary>How many things the section's last run did, without those of its parts.</summary>
    public IReadOnlyDictionary<string, int> Counts => _lastCounts;

    internal bool IsStep => isStep;

    /// <summary>How many such things the section's last run did, those of all parts included.</summary>
    public int CountOf(string things) => _lastCounts.GetValueOrDefault(things) + _parts.Values.Sum(part => part.CountOf(things));

    internal ProfilerSection Begin(string part, bool isStep = false)
    {
        if (!_parts.TryGetValue(part, out var section))
            _parts.Add(part, section = new ProfilerSection(part, this, isStep));
        if (!section._hasRun)
            _begun.Add(section);
        section._hasRun = true;
        section._counts.Clear();
        section._start = Stopwatch.GetTimestamp();
        return section;
    }

    /// <summary>Ends the section and returns the one around it.</summary>
    internal ProfilerSection End()
    {
        _ticksOfRun = Stopwatch.GetTimestamp() - _start;
        _ticks += _ticksOfRun;
        return parent!;
    }

    internal void Count(string things, int count) => _counts[things] = _counts.GetValueOrDefault(things) + count;

    internal void Set(string things, int number) => _counts[things] = number;

    /// <summary>Takes stock at the end of a frame.</summary>
    internal void Finish(long ticks)
    {
        LastMilliseconds = ToMilliseconds(ticks);
        MillisecondsOfRun = parent is null ? LastMilliseconds : ToMilliseconds(_ticksOfRun);
        Milliseconds = _hasFinished ? Milliseconds + (LastMilliseconds - Milliseconds) * Smoothing : LastMilliseconds;
        (_hasFinished, _hasRun) = (true, false);
        (_counts, _lastCounts) = (_lastCounts, _counts);
        _counts.Clear();
        (_begun, _lastBegun) = (_lastBegun, _begun);
        _begun.Clear();
        foreach (var part in _parts.Values)
        {
            part.Finish(part._ticks);
            part._ticks = part._ticksOfRun = 0;
        }
    }

    /// <param name="isRunning">Tells of the frame that runs, and not of the last one.</param>
    internal void Dump(StringBuilder text, int depth = 0, bool isRunning = false)
    {
        string indent = new(' ', 2 * depth);
        var (ofAllRuns, ofLastRun) = isRunning
            ? (ToMilliseconds(_ticks), ToMilliseconds(_ticksOfRun))
            : (LastMilliseconds, MillisecondsOfRun);
        text.Append(CultureInfo.InvariantCulture, $"{indent}{name}:{(Profiler.ShowsSums ? ofAllRuns : ofLastRun):0.00}ms\n");
        foreach (var (things, count) in isRunning ? _counts : _lastCounts)
            text.Append(CultureInfo.InvariantCulture, $"{indent}  {things}:{count}\n");
        foreach (var part in isRunning ? _begun : _lastBegun)
            part.Dump(text, depth + 1, isRunning);
    }

    private static float ToMilliseconds(long ticks) => (float)Stopwatch.GetElapsedTime(0, ticks).TotalMilliseconds;
}
