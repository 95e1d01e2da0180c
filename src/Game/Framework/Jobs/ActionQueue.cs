using System.Diagnostics;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Framework.Jobs;

public enum QueuePlace
{
    Last,

    /// <summary>Before all that wait.</summary>
    Next,

    /// <summary>At once, whatever runs already.</summary>
    Now,
}

/// <summary>Starts actions in their order, as many as its owner allows. Each lasts until it says that it has ended.</summary>
public sealed class ActionQueue
{
    private readonly List<QueuedAction> _waiting = [];
    private readonly List<QueuedAction> _active = [];

    public event Action<QueuedAction>? Started;

    /// <summary>Also when it was cancelled.</summary>
    public event Action<QueuedAction>? Ended;

    public event Action? AllEnded;

    /// <param name="group">For asking about several at once, and cancelling them.</param>
    public QueuedAction Add(Action<QueuedAction> start, QueuePlace place = QueuePlace.Last, object? group = null)
    {
        var action = new QueuedAction(this, start, group);
        _waiting.Insert(place == QueuePlace.Last ? _waiting.Count : 0, action);
        if (place == QueuePlace.Now)
            StartNext();
        return action;
    }

    /// <summary>Until so many are active.</summary>
    public void Start(int most) => Start(() => _active.Count < most);

    public void Start(TimeSpan longest)
    {
        long start = Stopwatch.GetTimestamp();
        Start(() => Stopwatch.GetElapsedTime(start) < longest);
    }

    public void Start(Func<bool> isNextAllowed)
    {
        while (_waiting.Count > 0 && isNextAllowed())
            StartNext();
    }

    /// <summary>None stands for all.</summary>
    public bool HaveAllEnded(object? group = null) => Of(group).Length == 0;

    /// <summary>What runs already isn't stopped, but no longer counts.</summary>
    public void Cancel(object? group = null)
    {
        foreach (var action in Of(group))
            action.End();
    }

    internal void End(QueuedAction action)
    {
        if (!_waiting.Remove(action) && !_active.Remove(action))
            return;
        Ended.Raise(action);
        if (HaveAllEnded())
            AllEnded.Raise();
    }

    private QueuedAction[] Of(object? group) => [.. _active.Concat(_waiting).Where(action => group is null || Equals(action.Group, group))];

    private void StartNext()
    {
        var action = _waiting[0];
        _waiting.RemoveAt(0);
        _active.Add(action);
        Started.Raise(action);
        action.Start(action);
    }
}

public sealed class QueuedAction(ActionQueue queue, Action<QueuedAction> start, object? group)
{
    public object? Group => group;

    internal Action<QueuedAction> Start => start;

    /// <summary>One that hasn't started never will.</summary>
    public void End() => queue.End(this);
}
