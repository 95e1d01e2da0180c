using System.Diagnostics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>The latest lines of the log, which may come from any thread.</summary>
public static class LogData
{
    private const int MostLines = 500;

    private static readonly Lock Guard = new();
    private static readonly ObjectPoolFF<Place> Places = new(MostLines, static () => new Place());
    private static readonly long Start = Stopwatch.GetTimestamp();

    static LogData() => StaticState.OnReset(Clear);

    /// <summary>From the oldest.</summary>
    public static LogLine[] Lines
    {
        get
        {
            lock (Guard)
                return [.. Places.Active.Select(static place => place.Line)];
        }
    }

    /// <summary>Also counts those that are no longer kept.</summary>
    public static int Count { get; private set; }

    public static void Capture() => Log.Written += Keep;

    private static void Clear()
    {
        lock (Guard)
        {
            Places.FreeAll();
            Count = 0;
        }
    }

    private static void Keep(LogEntry entry)
    {
        lock (Guard)
        {
            if (Places.FreeCount == 0)
                Places.FreeOldest(1);
            Places.Allocate()!.Line = new LogLine(Stopwatch.GetElapsedTime(Start).TotalSeconds, entry);
            Count++;
        }
    }

    private sealed class Place : IObjectPoolFFItem<Place>
    {
        public Place() => ObjectPoolListNode = new LinkedListNode<Place>(this);

        public LinkedListNode<Place> ObjectPoolListNode { get; }

        public LogLine Line { get; set; }
    }
}
