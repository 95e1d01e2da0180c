using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Jobs;

/// <summary>
/// One on/off state that several sources want to switch at the same time. It is on when all requests of the highest priority
/// want that; without requests it is off. Requests of destroyed objects are dropped.
/// </summary>
public sealed class BooleanStateRequests
{
    private readonly Action<bool> _setState;
    private readonly Func<bool> _getState;
    private readonly List<Request> _requests = [];

    /// <summary>For a state that is only looked at; see <see cref="IsOn"/>.</summary>
    public BooleanStateRequests()
    {
        bool isOn = false;
        (_setState, _getState) = (state => isOn = state, () => isOn);
    }

    /// <summary>For one that does something when it changes, or that others change, too.</summary>
    public BooleanStateRequests(Action<bool> setState, Func<bool> getState)
    {
        _setState = setState;
        _getState = getState;
        Apply();
    }

    public bool IsOn => _getState();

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
        World.ObjectsDestroyed -= DropDestroyedSources;
        Apply();
    }

    private void Add(Request wanted)
    {
        if (_requests.Count == 0)
            World.ObjectsDestroyed += DropDestroyedSources;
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
            World.ObjectsDestroyed -= DropDestroyedSources;
        Apply();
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

    private readonly record struct Request(object Source, int Priority, bool State);
}
