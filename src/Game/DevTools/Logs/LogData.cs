using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>The latest lines of the log, which may come from any thread.</summary>
public static class LogData
{
    private const int MostLines = 200;

    private static readonly Lock Guard = new();
    private static readonly Queue<LogEntry> Kept = new(MostLines);

    static LogData() => StaticState.OnReset(Clear);

    /// <summary>From the oldest.</summary>
    public static LogEntry[] Lines
    {
        get
        {
            lock (Guard)
                return [.. Kept];
        }
    }

    /// <summary>What fits into one line.</summary>
    public static string Shorten(string message, int length)
    {
        string first = message.Split('\n', 2)[0];
        return first.Length > length ? $"{first[..length]}…" : first;
    }

    public static void Capture() => Log.Written += Keep;

    private static void Clear()
    {
        lock (Guard)
            Kept.Clear();
    }

    private static void Keep(LogEntry line)
    {
        lock (Guard)
        {
            if (Kept.Count == MostLines)
                Kept.Dequeue();
            Kept.Enqueue(line);
        }
    }
}
