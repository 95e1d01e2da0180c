using System.Diagnostics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>The latest lines of the log. They may come from any thread, and handlers are called on it.</summary>
public static class LogData
{
    private const int MostLines = 500;

    private static readonly Lock Guard = new();
    private static readonly ObjectPoolFF<Place> Places = new(MostLines, static () => new Place());
    private static readonly long Start = Stopwatch.GetTimestamp();

    static LogData() => StaticState.OnReset(static () =>
    {
        Reset();
        LineFilter = null;
        IsPaused = false;
    });

    public static event Action<LogLine>? LineAdded;

    /// <summary>The line had to make room for newer ones.</summary>
    public static event Action<LogLine>? LineRemoved;

    /// <summary>Lines that it refuses aren't kept. Without a filter all are.</summary>
    public static Predicate<LogEntry>? LineFilter { get; set; }

    /// <summary>While this is true, no new lines are kept.</summary>
    public static bool IsPaused { get; set; }

    /// <summary>Begins with the oldest.</summary>
    public static LogLine[] Lines
    {
        get
        {
            lock (Guard)
                return [.. Places.Active.Select(static place => place.Line)];
        }
    }

    public static LogLine? LastLine
    {
        get
        {
            lock (Guard)
                return Places.Active.LastOrDefault()?.Line;
        }
    }

    public static void Capture() => Log.Written += Keep;

    public static void Reset()
    {
        lock (Guard)
        {
            foreach (var place in Places.Active)
                LineRemoved.Raise(place.Line);
            Places.FreeAll();
        }
    }

    private static void Keep(LogEntry entry)
    {
        if (IsPaused || LineFilter?.Invoke(entry) == false)
            return;
        lock (Guard)
        {
            if (Places.FreeCount == 0)
            {
                LineRemoved.Raise(Places.Active.First().Line);
                Places.FreeOldest(1);
            }
            var line = Places.Allocate()!.Line = new LogLine(Stopwatch.GetElapsedTime(Start).TotalSeconds, entry);
            LineAdded.Raise(line);
        }
    }

    private sealed class Place : IObjectPoolFFItem<Place>
    {
        public Place() => ObjectPoolListNode = new LinkedListNode<Place>(this);

        public LinkedListNode<Place> ObjectPoolListNode { get; }

        public LogLine Line { get; set; }
    }
}
