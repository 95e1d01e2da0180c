using System.Diagnostics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>The latest lines of the log, which may come from any thread.</summary>
public static class LogData
{
    private const int MostLines = 500;

    private static readonly Lock Guard = new();
    private static readonly Queue<LogLine> Kept = new(MostLines);
    private static readonly long Start = Stopwatch.GetTimestamp();

    static LogData() => StaticState.OnReset(Clear);

    /// <summary>From the oldest.</summary>
    public static LogLine[] Lines
    {
        get
        {
            lock (Guard)
                return [.. Kept];
        }
    }

    /// <summary>Also counts those that are no longer kept.</summary>
    public static int Count { get; private set; }

    public static void Capture() => Log.Written += Keep;

    private static void Clear()
    {
        lock (Guard)
        {
            Kept.Clear();
            Count = 0;
        }
    }

    private static void Keep(LogEntry entry)
    {
        lock (Guard)
        {
            if (Kept.Count == MostLines)
                Kept.Dequeue();
            Kept.Enqueue(new LogLine(Stopwatch.GetElapsedTime(Start).TotalSeconds, entry));
            Count++;
        }
    }
}
