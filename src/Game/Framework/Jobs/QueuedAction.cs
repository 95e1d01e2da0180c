using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Framework.Jobs;

public enum ActionState
{
    Null = 0,
    Waiting = 1,
    Active = 2,
    Complete = 3,
    Cancelled = 4,
}

/// <summary>An action in an <see cref="ActionQueue"/>.</summary>
public sealed class QueuedAction
{
    private readonly ActionQueue _queue;
    private Action<QueuedAction>? _start;

    internal QueuedAction(ActionQueue queue, int id, string name, Action<QueuedAction> start, bool isLong, object? group)
    {
        (_queue, _start) = (queue, start);
        (Id, Name, IsLong, Group) = (id, name, isLong, group);
    }

    /// <summary>Unique in this run of the game.</summary>
    public int Id { get; }

    public string Name { get; }

    public object? Group { get; }

    public ActionState State { get; internal set; }

    public bool HasEnded => State is ActionState.Complete or ActionState.Cancelled;

    /// <summary>The action goes on when its start returns, until <see cref="End"/> is called.</summary>
    internal bool IsLong { get; }

    /// <summary>Long actions call this when they are done.</summary>
    public void End() => _queue.Complete(Id);

    /// <summary>An action that waits never starts. One that runs already isn't stopped, but the queue no longer counts it.</summary>
    public void Cancel() => _queue.Cancel(Id);

    /// <summary>False when the action threw an exception. One that was cancelled as it started does nothing.</summary>
    internal bool TryStart()
    {
        try
        {
            _start?.Invoke(this);
            return true;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Name);
            return false;
        }
    }

    internal void Release() => _start = null;
}
