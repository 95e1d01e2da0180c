using System.Diagnostics;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests;

internal static class RealTime
{
    /// <summary>Only for what never happens: the machine may have other work.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    /// <summary>For what goes on outside of the game: other programs don't follow its clock.</summary>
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
