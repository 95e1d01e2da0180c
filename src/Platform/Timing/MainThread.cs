using System.Collections.Concurrent;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Timing;

/// <summary>Brings work from other threads, and work for a later frame, to the game's own thread.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> Waiting = new();

    static MainThread() => StaticState.OnReset(Waiting.Clear);

    /// <summary>Runs at the start of the next frame.</summary>
    public static void Post(Action action) => Waiting.Enqueue(action);

    internal static void RunWaiting()
    {
        for (int count = Waiting.Count; count > 0 && Waiting.TryDequeue(out var action); count--)
            try
            {
                action();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, "Work for the main thread");
            }
    }
}
