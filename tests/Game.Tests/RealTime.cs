using System.Diagnostics;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests;

internal static class RealTime
{
    /// <summary>So long that it only runs out if something never happens: the machine may have other work.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    /// <summary>Waits in real time for things outside of the game, such as other programs, which don't follow its clock.</summary>
    /// <param name="atRealPace">Whether the game's clock runs no faster than the real one, because the game waits only for so long.</param>
    public static bool PlayUntil(this HeadlessHost host, Func<bool> condition, bool atRealPace = false)
    {
        var rest = atRealPace ? TimeSpan.FromSeconds(HeadlessHost.FrameSeconds) : TimeSpan.FromMilliseconds(1);
        for (var watch = Stopwatch.StartNew(); !condition(); Thread.Sleep(rest))
        {
            if (watch.Elapsed > Patience)
                return false;
            host.Frame();
        }
        return true;
    }
}
