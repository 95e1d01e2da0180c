using System.Diagnostics;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests;

internal static class RealTime
{
    /// <summary>This time only runs out if something never happens, because the machine may have other work.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    /// <summary>Waits in real time for things outside of the game, such as other programs, which don't follow its clock.</summary>
    public static bool PlayUntil(this HeadlessHost host, Func<bool> condition)
    {
        for (var watch = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            if (watch.Elapsed > Patience)
                return false;
            host.Frame();
        }
        return true;
    }
}
