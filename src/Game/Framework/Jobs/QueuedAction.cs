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

/// <summary>One of an <see cref="ActionQueue"/>.</summary>
public sealed class QueuedAction
{
    private readonly ActionQueue _queue;
    private Action<QueuedAction>? _start;

    internal QueuedAction(ActionQueue queue, int id, string name, Action<QueuedAction> start, bool isLong, object? group)
    {
        (_queue, _start) = (queue, start);
        (Id, Name, IsLong, Group) = (id, name, isLong, group);
    }

    /// <summary>Unique in the run.</summary>
    public int Id { get; }

    public string Name { get; }

    public object? Group { get; }

    public ActionState State { get; internal set; }

    public bool HasEnded => State is ActionState.Complete or ActionState.Cancelled;

    /// <summary>It goes on when its start returns, until somebody says that it has ended.</summary>
    internal bool IsLong { get; }

    /// <summary>For long ones.</summary>
    public void End() => _queue.Complete(Id);

    /// <summary>One that hasn't started never will. What runs already isn't stopped, but no longer counts.</summary>
    public void Cancel() => _queue.Cancel(Id);

    /// <summary>False when it failed.</summary>
    internal bool TryStart()
    {
        try
        {
            _start!(this);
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
