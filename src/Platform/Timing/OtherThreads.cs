namespace Quennarvolt.Platform.Timing;

/// <summary>
/// Work on other threads, for which the game waits from frame to frame. In simulated time it waits at once: how many frames pass
/// meanwhile would depend on the machine, and with them everything that follows.
/// </summary>
public static class OtherThreads
{
    /// <param name="patience">Milliseconds for which the frame may be held up.</param>
    public static bool HaveDone(Task work, int patience = 0) =>
        work.IsCompleted
        || ((patience > 0 || DeviceClock.IsSimulated) && Task.WaitAny([work], DeviceClock.IsSimulated ? Timeout.Infinite : patience) == 0);
}
