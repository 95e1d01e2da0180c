using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Framework.Jobs;

/// <summary>
/// An event with two lists of handlers. Lasting handlers are called each time. After them come those that were added for the next
/// time only.
/// </summary>
public abstract class AutoEventOf<THandler>
    where THandler : Delegate
{
    private Delegate? _always;
    private Delegate? _next;

    /// <summary>True when a handler was added for the next time.</summary>
    public bool IsAwaited => _next is not null;

    public void Add(THandler? handler) => _always = Delegate.Combine(_always, handler);

    public void Remove(THandler? handler) => _always = Delegate.Remove(_always, handler);

    /// <summary>Adds a handler for the next time only. It may add itself again while it is called.</summary>
    public void AddNext(THandler? handler) => _next = Delegate.Combine(_next, handler);

    public void RemoveNext(THandler? handler) => _next = Delegate.Remove(_next, handler);

    /// <summary>Removes all handlers that were added for the next time.</summary>
    public void ClearNext() => _next = null;

    protected void Raise(Action<THandler?> call)
    {
        call((THandler?)_always);
        var next = _next;
        _next = null;
        call((THandler?)next);
    }
}

public sealed class AutoEvent : AutoEventOf<Action>
{
    public void Raise() => Raise(static handlers => handlers.Raise());
}

public sealed class AutoEvent<T> : AutoEventOf<Action<T>>
{
    public void Raise(T argument) => Raise(handlers => handlers.Raise(argument));
}

public sealed class AutoEvent<T1, T2> : AutoEventOf<Action<T1, T2>>
{
    public void Raise(T1 first, T2 second) => Raise(handlers => handlers.Raise(first, second));
}

public sealed class AutoEvent<T1, T2, T3> : AutoEventOf<Action<T1, T2, T3>>
{
    public void Raise(T1 first, T2 second, T3 third) => Raise(handlers => handlers.Raise(first, second, third));
}

public sealed class AutoEvent<T1, T2, T3, T4> : AutoEventOf<Action<T1, T2, T3, T4>>
{
    public void Raise(T1 first, T2 second, T3 third, T4 fourth) => Raise(handlers => handlers.Raise(first, second, third, fourth));
}
