namespace Quennarvolt.Platform.Diagnostics;

/// <summary>
/// Raises events so that one failing handler is logged and stops neither the others nor the caller. Handlers run in the
/// order in which they were added and may add and remove handlers meanwhile; that counts from the next time on.
/// </summary>
public static class Events
{
    public static void Raise(this Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, handler.Target);
            }
    }

    public static void Raise<T>(this Action<T>? handlers, T argument)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler(argument);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, handler.Target);
            }
    }

    public static void Raise<T1, T2>(this Action<T1, T2>? handlers, T1 first, T2 second)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler(first, second);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, handler.Target);
            }
    }

    public static void Raise<T1, T2, T3>(this Action<T1, T2, T3>? handlers, T1 first, T2 second, T3 third)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler(first, second, third);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, handler.Target);
            }
    }

    public static void Raise<T1, T2, T3, T4>(this Action<T1, T2, T3, T4>? handlers, T1 first, T2 second, T3 third, T4 fourth)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler(first, second, third, fourth);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, handler.Target);
            }
    }
}
