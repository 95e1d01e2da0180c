using System.Diagnostics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>
/// Keeps the latest entries of a log, once its owner passes them to <see cref="Keep"/>. They may come from any thread, and handlers are
/// called on it.
/// </summary>
/// <param name="size">How many lines are kept.</param>
/// <param name="shortLength">The length of <see cref="LogLine.ShortMessage"/>.</param>
public sealed class LogData(int size, int shortLength)
{
    private readonly Lock _guard = new();
    private readonly ObjectPoolFF<Entry> _places = new(size, static () => new Entry());
    private readonly long _start = Stopwatch.GetTimestamp();

    public event Action<LogLine>? LineAdded;

    /// <summary>The line had to make room for newer ones.</summary>
    public event Action<LogLine>? LineRemoved;

    /// <summary>Lines that it refuses aren't kept. Without a filter all are.</summary>
    public Predicate<LogEntry>? LineFilter { get; set; }

    /// <summary>While this is true, no new lines are kept.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Begins with the oldest.</summary>
    public LogLine[] Lines
    {
        get
        {
            lock (_guard)
                return [.. _places.Active.Select(static place => place.Line)];
        }
    }

    public LogLine? LastLine
    {
        get
        {
            lock (_guard)
                return _places.Active.LastOrDefault()?.Line;
        }
    }

    public void Reset()
    {
        lock (_guard)
        {
            foreach (var place in _places.Active)
                LineRemoved.Raise(place.Line);
            _places.FreeAll();
        }
    }

    public void Keep(LogEntry entry)
    {
        if (IsPaused || LineFilter?.Invoke(entry) == false)
            return;
        lock (_guard)
        {
            if (_places.FreeCount == 0)
            {
                LineRemoved.Raise(_places.Active.First().Line);
                _places.FreeOldest(1);
            }
            string shortMessage = entry.Message[..Math.Min(shortLength, entry.Message.Length)].ReplaceLineEndings(" ");
            var line = _places.Allocate()!.Line = new LogLine(Stopwatch.GetElapsedTime(_start).TotalSeconds, entry, shortMessage);
            LineAdded.Raise(line);
        }
    }

    private sealed class Entry : IObjectPoolFFItem<Entry>
    {
        public Entry() => ObjectPoolListNode = new LinkedListNode<Entry>(this);

        public LinkedListNode<Entry> ObjectPoolListNode { get; }

        public LogLine Line { get; set; }
    }
}
