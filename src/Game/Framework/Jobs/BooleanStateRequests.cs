using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Jobs;

/// <summary>
/// One on/off state that several sources want to switch at the same time. It is on when all requests of the highest priority
/// want that; without requests it is off. Requests of destroyed objects are dropped.
/// </summary>
public sealed class BooleanStateRequests
{
    private static readonly List<BooleanStateRequests> _requested = [];

    private readonly Action<bool> _setState;
    private readonly Func<bool> _getState;
    private readonly List<Request> _requests = [];

    static BooleanStateRequests() => StaticState.OnReset(static () => Array.ForEach([.. _requested], static state => state.Clear()));

    /// <summary>For a state that is only looked at; see <see cref="IsOn"/>.</summary>
    /// <param name="name">What it means when it is on, for developers.</param>
    public BooleanStateRequests(string name)
    {
        bool isOn = false;
        (Name, _setState, _getState) = (name, state => isOn = state, () => isOn);
    }

    /// <summary>For one that does something when it changes, or that others change, too.</summary>
    public BooleanStateRequests(string name, Action<bool> setState, Func<bool> getState)
    {
        Name = name;
        _setState = setState;
        _getState = getState;
        Apply();
    }

    /// <summary>All states that somebody wants to switch now.</summary>
    public static IReadOnlyList<BooleanStateRequests> Requested => _requested;

    public string Name { get; }

    public bool IsOn => _getState();

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<Request> Requests => _requests;

    /// <summary>Adds the source's request, changes it, or withdraws it.</summary>
    public void RequestState(bool wantRequest, object? source, int priority = 0, bool wantState = true)
    {
        if (source is null)
            Log.Error("[BooleanStateRequests] A request needs a source");
        else if (wantRequest)
            Add(new Request(source, priority, wantState));
        else if (IndexOf(source) is >= 0 and var index)
            RemoveAt(index);
    }

    /// <summary>Who asks for that state.</summary>
    public object[] FindSources(bool ofState) => [.. _requests.Where(request => request.State == ofState).Select(static request => request.Source)];

    /// <summary>Drops every request.</summary>
    public void Clear()
    {
        _requests.Clear();
        Rest();
        Apply();
    }

    private void Add(Request wanted)
    {
        if (_requests.Count == 0)
        {
            World.ObjectsDestroyed += DropDestroyedSources;
            _requested.Add(this);
        }
        int index = IndexOf(wanted.Source);
        if (index < 0)
            _requests.Add(wanted);
        else
            _requests[index] = wanted;
        Apply();
    }

    private void RemoveAt(int index)
    {
        _requests.RemoveAt(index);
        if (_requests.Count == 0)
            Rest();
        Apply();
    }

    private void Rest()
    {
        World.ObjectsDestroyed -= DropDestroyedSources;
        _requested.Remove(this);
    }

    private void DropDestroyedSources()
    {
        for (int i = _requests.Count - 1; i >= 0; i--)
            if (i < _requests.Count && !_requests[i].Source.Exists())
                RemoveAt(i);
    }

    private int IndexOf(object source) => _requests.FindIndex(request => ReferenceEquals(request.Source, source));

    private void Apply()
    {
        int highest = _requests.Count == 0 ? 0 : _requests.Max(static request => request.Priority);
        bool desired = _requests.Count > 0 && _requests.TrueForAll(request => request.Priority < highest || request.State);
        if (_getState() != desired)
            _setState(desired);
    }

    public readonly record struct Request(object Source, int Priority, bool State);
}
