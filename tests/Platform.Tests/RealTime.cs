namespace Quennarvolt.Platform.Tests;

/// <summary>Waits for other threads, programs and servers, which don't follow the game's clock.</summary>
internal static class RealTime
{
    /// <summary>So long that it only runs out if something never happens: the machine may have other work.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    public static void WaitFor(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, Patience));
}
