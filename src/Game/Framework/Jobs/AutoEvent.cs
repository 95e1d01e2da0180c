using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Framework.Jobs;

/// <summary>
/// An event with two lists of handlers. Lasting handlers are called each time. After them come those that were added for the next
/// time only. Handlers may come and go on any thread.
/// </summary>
public abstract class AutoEventOf<THandler>
    where THandler : Delegate
{
    private Delegate? _always;
    private Delegate? _next;

    /// <summary>True when a handler was added for the next time.</summary>
    public bool IsAwaited => _next is not null;

    public void Add(THandler? handler) => Change(ref _always, Delegate.Combine, handler);

    public void Remove(THandler? handler) => Change(ref _always, Delegate.Remove, handler);

    /// <summary>Adds a handler for the next time only. It may add itself again while it is called.</summary>
    public void AddNext(THandler? handler) => Change(ref _next, Delegate.Combine, handler);

    public void RemoveNext(THandler? handler) => Change(ref _next, Delegate.Remove, handler);

    /// <summary>Removes all handlers that were added for the next time.</summary>
    public void ClearNext() => _next = null;

    protected void Raise(Action<THandler?> call)
    {
        call((THandler?)_always);
        var next = _next;
        _next = null;
        call((THandler?)next);
    }

    private static void Change(ref Delegate? handlers, Func<Delegate?, Delegate?, Delegate?> change, Delegate? handler)
    {
        Delegate? before;
        do before = handlers;
        while (!ReferenceEquals(Interlocked.CompareExchange(ref handlers, change(before, handler), before), before));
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
