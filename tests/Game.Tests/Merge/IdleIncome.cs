using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Merge;

internal static class IdleIncome
{
    /// <summary>Checks that the player gets the coins per second that the bar above promises.</summary>
    public static void AssertComesIn(HeadlessHost host, double seconds = 10)
    {
        double due = seconds * Earnings.GetEarningsPerSecond(MergeBoard.Instance!.CurrentlyLoadedGrid);
        Assert.True(due > 0);
        double before = Wallet.Coins;
        host.Advance(seconds);
        Assert.InRange(Wallet.Coins - before, 0.8 * due, 1.2 * due);
    }
}
