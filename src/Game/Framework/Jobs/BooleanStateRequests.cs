using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Framework.Jobs;

/// <summary>
/// One on/off state that several sources want to switch at the same time. The request with the highest priority wins; without
/// requests the default holds. Requests of destroyed objects are dropped.
/// </summary>
public class BooleanStateRequests
{
    private const string LogTag = "[BooleanStateRequests] ";

    [NeedsNoReset]
    private static readonly List<NullableWeakRef<BooleanStateRequests>> _all = [];

    private readonly Action<bool> _setState;
    private readonly Func<bool> _getState;
    private readonly RequestField _requestIdFields;
    private readonly bool _firstDefaultState;
    private readonly List<Request> _requests = [];
    private bool _defaultState;

    static BooleanStateRequests() =>
        StaticState.OnReset(static () =>
        {
            foreach (var state in All.ToArray())
            {
                state._defaultState = state._firstDefaultState;
                state.Clear();
            }
        });

    /// <summary>Makes a state that others only read, with <see cref="IsOn"/>.</summary>
    /// <param name="name">Tells developers what it means when the state is on.</param>
    public BooleanStateRequests(string name, bool defaultState = false, RequestField requestIdFields = RequestField.Source)
    {
        bool isOn = defaultState;
        (Name, _setState, _getState) = (name, state => isOn = state, () => isOn);
        (_defaultState, _firstDefaultState, _requestIdFields) = (defaultState, defaultState, requestIdFields);
        _all.Add(new NullableWeakRef<BooleanStateRequests> { Target = this });
    }

    /// <summary>Makes a state that has an effect when it changes, or that other code changes, too.</summary>
    public BooleanStateRequests(
        string name,
        Action<bool> setState,
        Func<bool> getState,
        bool defaultState = false,
        RequestField requestIdFields = RequestField.Source
    )
        : this(name, defaultState, requestIdFields)
    {
        (_setState, _getState) = (setState, getState);
        Apply();
    }

    /// <summary>The values by which two requests count as the same one.</summary>
    [Flags]
    public enum RequestField
    {
        Null = 0,
        Source = 1,
        Priority = 2,
        State = 4,
    }

    /// <summary>All states, in the order in which they were made.</summary>
    public static IEnumerable<BooleanStateRequests> All
    {
        get
        {
            _all.RemoveAll(static state => state.Target is null);
            return _all.Select(static state => state.Target).OfType<BooleanStateRequests>();
        }
    }

    public string Name { get; }

    public bool IsOn => _getState();

    /// <summary>The state while there are no requests.</summary>
    public bool DefaultState => _defaultState;

    /// <summary>What the requests ask for. <see cref="IsOn"/> differs when others have changed the state meanwhile.</summary>
    public bool DesiredState
    {
        get
        {
            var (highest, wanted, isDisputed) = (int.MinValue, _defaultState, false);
            foreach (var request in _requests)
                if (request.Priority > highest)
                    (highest, wanted, isDisputed) = (request.Priority, request.State, false);
                else if (request.Priority == highest)
                    isDisputed |= request.State != wanted;
            return isDisputed ? ResolveConflict(highest) : wanted;
        }
    }

    /// <summary>Begins with the oldest.</summary>
    public IReadOnlyList<Request> Requests => _requests;

    /// <summary>Adds the source's request, changes it, or withdraws it.</summary>
    public void RequestState(bool wantRequest, object? source, int priority = 0, bool wantState = true)
    {
        if (wantRequest)
            Add(source, priority, wantState);
        else
            Withdraw(source, priority, wantState);
    }

    public void SetDefaultState(bool defaultState)
    {
        _defaultState = defaultState;
        Apply();
    }

    /// <summary>The action may withdraw the request that it is given.</summary>
    public void ForEachStateRequest(Action<object, int, bool> action)
    {
        foreach (var request in _requests.ToArray())
            if (_requests.Contains(request))
                action(request.Source, request.Priority, request.State);
    }

    /// <summary>Removes all requests.</summary>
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
        int index = IndexOf(wanted);
        if (index >= 0 && _requests[index] == wanted)
            return;
        if (_requests.Count == 0)
            World.ObjectsDestroyed += DropDestroyedSources;
        if (index < 0)
            _requests.Add(wanted);
        else
            _requests[index] = wanted;
        Apply();
    }

    private void Withdraw(object? source, int priority, bool state)
    {
        if (source is null)
            Log.Warning(LogTag + "Removing request with null source!");
        int index = IndexOf(new Request(source!, priority, state));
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

    private int IndexOf(Request wanted) =>
        _requests.FindIndex(request =>
            (!_requestIdFields.HasFlag(RequestField.Source) || ReferenceEquals(request.Source, wanted.Source))
            && (!_requestIdFields.HasFlag(RequestField.Priority) || request.Priority == wanted.Priority)
            && (!_requestIdFields.HasFlag(RequestField.State) || request.State == wanted.State)
        );

    private void Apply()
    {
        bool desired = DesiredState;
        if (_getState() != desired)
            _setState(desired);
    }

    public readonly record struct Request(object Source, int Priority, bool State)
    {
        /// <summary>Sources are compared by identity, so two with the same name are different.</summary>
        public bool Equals(Request other) => ReferenceEquals(Source, other.Source) && Priority == other.Priority && State == other.State;

        public override int GetHashCode() => HashCode.Combine(Source, Priority, State);
    }

    /// <summary>A named source for code that has no object of its own.</summary>
    public sealed class Context(string name = "Anon")
    {
        public override string ToString() => name;
    }
}
