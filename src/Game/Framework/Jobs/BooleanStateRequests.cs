using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Jobs;

/// <summary>
/// One on/off state that several sources want to switch at the same time. The request with the highest priority wins;
/// without requests the default holds. Requests of destroyed objects are dropped.
/// </summary>
public class BooleanStateRequests
{
    public const int DefaultPriority = 0;
    public const RequestField DefaultIdFields = RequestField.Source;

    private const string LogTag = "[BooleanStateRequests] ";

    private readonly SetState _setState;
    private readonly GetState _getState;
    private readonly RequestField _requestIdFields;
    private readonly List<Request> _requests = [];
    private readonly bool _defaultState;

    public BooleanStateRequests(
        SetState setState,
        GetState getState,
        bool defaultState = false,
        RequestField requestIdFields = DefaultIdFields
    )
    {
        _setState = setState;
        _getState = getState;
        _defaultState = defaultState;
        _requestIdFields = requestIdFields;
        Apply();
    }

    public delegate void SetState(bool state);

    public delegate bool GetState();

    /// <summary>What makes two requests the same one.</summary>
    [Flags]
    public enum RequestField
    {
        Null = 0,
        Source = 1,
        Priority = 2,
        State = 4,
    }

    /// <summary>Adds the source's request, changes it, or withdraws it.</summary>
    public void RequestState(bool wantRequest, object? source, int priority = DefaultPriority, bool wantState = true)
    {
        if (wantRequest)
            Add(source, priority, wantState);
        else
            Withdraw(source, priority, wantState);
    }

    /// <summary>Who asks for that state.</summary>
    public object[] FindSources(bool ofState) => [.. _requests.Where(request => request.State == ofState).Select(static request => request.Source)];

    /// <summary>Drops every request.</summary>
    public void Clear()
    {
        _requests.Clear();
        World.ObjectsDestroyed -= DropDestroyedSources;
        Apply();
    }

    /// <summary>Decides when requests of the highest priority disagree.</summary>
    protected virtual bool ResolveConflict(int priority) => _defaultState;

    private void Add(object? source, int priority, bool state)
    {
        if (source is null)
        {
            Log.Error(LogTag + "Can not add request with null source!");
            return;
        }
        var wanted = new Request(source, priority, state);
        int index = IndexOf(source, priority, state);
        if (index < 0)
        {
            if (_requests.Count == 0)
                World.ObjectsDestroyed += DropDestroyedSources;
            _requests.Add(wanted);
        }
        else if (_requests[index] != wanted)
        {
            _requests[index] = wanted;
        }
        else
        {
            return;
        }
        Apply();
    }

    private void Withdraw(object? source, int priority, bool state)
    {
        if (source is null)
            Log.Warning(LogTag + "Removing request with null source!");
        int index = IndexOf(source, priority, state);
        if (index >= 0)
            RemoveAt(index);
    }

    private void RemoveAt(int index)
    {
        _requests.RemoveAt(index);
        if (_requests.Count == 0)
            World.ObjectsDestroyed -= DropDestroyedSources;
        Apply();
    }

    private void DropDestroyedSources()
    {
        for (int i = _requests.Count - 1; i >= 0; i--)
            if (i < _requests.Count && !_requests[i].Source.Exists())
                RemoveAt(i);
    }

    private int IndexOf(object? source, int priority, bool state)
    {
        for (int i = 0; i < _requests.Count; i++)
        {
            var request = _requests[i];
            if (
                (!_requestIdFields.HasFlag(RequestField.Source) || ReferenceEquals(request.Source, source))
                && (!_requestIdFields.HasFlag(RequestField.Priority) || request.Priority == priority)
                && (!_requestIdFields.HasFlag(RequestField.State) || request.State == state)
            )
                return i;
        }
        return -1;
    }

    private void Apply()
    {
        bool desired = DesiredState();
        if (_getState() != desired)
            _setState(desired);
    }

    private bool DesiredState()
    {
        int bestPriority = int.MinValue;
        bool state = _defaultState;
        bool isFirst = true;
        bool hasConflict = false;
        foreach (var request in _requests)
        {
            if (isFirst || request.Priority > bestPriority)
            {
                bestPriority = request.Priority;
                state = request.State;
                isFirst = hasConflict = false;
            }
            else if (request.Priority == bestPriority && request.State != state)
            {
                hasConflict = true;
            }
        }
        return hasConflict ? ResolveConflict(bestPriority) : state;
    }

    private readonly record struct Request(object Source, int Priority, bool State)
    {
        public bool Equals(Request other) =>
            ReferenceEquals(Source, other.Source) && Priority == other.Priority && State == other.State;

        public override int GetHashCode() => HashCode.Combine(Source, Priority, State);
    }
}
