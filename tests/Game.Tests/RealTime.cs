using System.Diagnostics;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests;

internal static class RealTime
{
    /// <summary>For what goes on outside of the game: other programs don't follow its clock.</summary>
    public static bool PlayUntil(this HeadlessHost host, Func<bool> condition, double maxSeconds = 20)
    {
        for (var watch = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            if (watch.Elapsed.TotalSeconds > maxSeconds)
                return false;
            host.Frame();
        }
        return true;
    }
}
