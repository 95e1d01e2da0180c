using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Framework.Jobs;

public enum QueuePlace
{
    Last = 0,

    /// <summary>The action comes before all others that wait.</summary>
    Next = 1,

    /// <summary>The action starts at once, whatever runs already.</summary>
    Now = 2,
}

/// <summary>When actions that have ended leave their queue.</summary>
public enum ActionRemovePolicy
{
    /// <summary>All ended actions leave together when the last one has ended.</summary>
    OnAllEnded = 0,
    OnOneEnded = 1,

    /// <summary>Ended actions stay until <see cref="ActionQueue.Reset"/>.</summary>
    Unmanaged = 2,
}

/// <summary>
/// Starts actions in their order, as many at a time as its owner allows. Short actions are over when they return, long ones when
/// they say so.
/// </summary>
public sealed class ActionQueue(string name = "unnamed queue")
{
    private static readonly SimpleIntegerIdGenerator Ids = new();

    private readonly List<QueuedAction> _actions = [];

    /// <summary>The index of the next action to start.</summary>
    private int _next;

    static ActionQueue() => StaticState.OnReset(Ids.Reset);

    public event Action<QueuedAction>? Started;

    /// <summary>Raised for cancelled actions, too.</summary>
    public event Action<QueuedAction>? Ended;

    public event Action? AllEnded;

    public string Name { get; } = name;

    public ActionRemovePolicy RemovePolicy { get; set; }

    public IReadOnlyList<QueuedAction> Actions => _actions;

    public int ActiveCount { get; private set; }

    /// <summary>True when no action is left to start.</summary>
    public bool IsEmpty => _next == _actions.Count;

    private string LogTag => $"[ActionQueue:{Name}] ";

    /// <summary>Adds a short action, which is over when it returns.</summary>
    /// <param name="group">Actions of one group can be asked about and cancelled together.</param>
    /// <param name="onAdded">Called before the action can start.</param>
    public QueuedAction Add(
        Action action,
        string name = "unnamed action",
        QueuePlace place = QueuePlace.Last,
        object? group = null,
        Action<QueuedAction>? onAdded = null
    ) => Add(new QueuedAction(this, Ids.TakeNew(), name, _ => action(), isLong: false, group), place, onAdded);

    /// <summary>Adds a long action, which goes on until <see cref="QueuedAction.End"/> is called.</summary>
    public QueuedAction AddLong(
        Action<QueuedAction> start,
        string name = "unnamed action",
        QueuePlace place = QueuePlace.Last,
        object? group = null,
        Action<QueuedAction>? onAdded = null
    ) => Add(new QueuedAction(this, Ids.TakeNew(), name, start, isLong: true, group), place, onAdded);

    /// <summary>Starts actions until so many are active. Short ones that were started in this call count, too.</summary>
    public void Start(int most)
    {
        int taken = ActiveCount;
        Start(() => taken++ < most);
    }

    /// <summary>Starts actions until so much time has passed. The last one may take longer.</summary>
    public void Start(TimeSpan longest, TimeProvider? clock = null)
    {
        clock ??= TimeProvider.System;
        long start = clock.GetTimestamp();
        Start(() => clock.GetElapsedTime(start) < longest);
    }

    /// <param name="isNextAllowed">Asked before each action. Null: all actions are started.</param>
    public void Start(Func<bool>? isNextAllowed = null)
    {
        while (!IsEmpty && isNextAllowed?.Invoke() != false)
            StartNext();
    }

    /// <param name="group">Null: all groups.</param>
    public bool HaveAllEnded(object? group = null) =>
        group is null ? IsEmpty && ActiveCount == 0 : _actions.TrueForAll(action => action.HasEnded || !Equals(action.Group, group));

    /// <summary>Ends a long action. Cancelled actions may still call it.</summary>
    public void Complete(int actionId)
    {
        if (Find(actionId) is not { } action)
            Log.Warning($"{LogTag}Failed to find action {actionId}");
        else if (action.State == ActionState.Active)
            End(action, ActionState.Complete);
        else if (action.State != ActionState.Cancelled)
            LogUnexpectedState(action);
    }

    public void Cancel(int actionId)
    {
        if (Find(actionId) is { } action)
            End(action, ActionState.Cancelled);
    }

    /// <summary>Cancels the actions of a group in the order in which they were added, whatever their places in the queue.</summary>
    /// <param name="group">Null: all groups.</param>
    public void CancelGroup(object? group = null)
    {
        foreach (var action in _actions.FindAll(action => group is null || Equals(action.Group, group)).OrderBy(static action => action.Id))
            Cancel(action.Id);
    }

    /// <summary>Forgets all actions. One that runs already isn't stopped, but the queue no longer counts it.</summary>
    public void Reset()
    {
        foreach (var action in _actions)
            if (!action.HasEnded)
                action.State = ActionState.Cancelled;
        _actions.Clear();
        _next = ActiveCount = 0;
    }

    private QueuedAction Add(QueuedAction action, QueuePlace place, Action<QueuedAction>? onAdded)
    {
        action.State = ActionState.Waiting;
        _actions.Insert(place == QueuePlace.Last ? _actions.Count : _next, action);
        onAdded?.Invoke(action);
        if (place == QueuePlace.Now)
            StartNext();
        return action;
    }

    private void StartNext()
    {
        var action = _actions[_next++];
        if (action.State == ActionState.Cancelled)
            return;
        if (action.State != ActionState.Waiting)
        {
            LogUnexpectedState(action);
            return;
        }
        action.State = ActionState.Active;
        ActiveCount++;
        Started.Raise(action);
        if ((!action.TryStart() || !action.IsLong) && action.State == ActionState.Active)
            End(action, ActionState.Complete);
    }

    private void End(QueuedAction action, ActionState state)
    {
        if (action.State == state)
            return;
        if (action.State == ActionState.Active)
            ActiveCount--;
        action.State = state;
        action.Release();
        Ended.Raise(action);
        if (HaveAllEnded())
            EndAll();
        if (RemovePolicy == ActionRemovePolicy.OnOneEnded)
            Remove(action);
    }

    /// <summary>Handlers may add new actions, which stay in the queue when the ended ones leave it.</summary>
    private void EndAll()
    {
        var ended = _actions.ToArray();
        AllEnded.Raise();
        if (RemovePolicy == ActionRemovePolicy.OnAllEnded)
            Array.ForEach(ended, Remove);
    }

    private void Remove(QueuedAction action)
    {
        int index = _actions.IndexOf(action);
        if (index < 0)
            return;
        _actions.RemoveAt(index);
        if (index < _next)
            _next--;
    }

    private QueuedAction? Find(int actionId) => _actions.Find(action => action.Id == actionId);

    private void LogUnexpectedState(QueuedAction action) => Log.Error($"{LogTag}Unexpected action state: {action.State}");
}
