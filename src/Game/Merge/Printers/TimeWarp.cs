using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;

namespace Quennarvolt.Game.Merge.Printers;

/// <summary>A printer at the moment before a time warp.</summary>
/// <param name="Key">None without a print.</param>
public readonly record struct WarpedPrint(Rarity? Key, TimeSpan Done, TimeSpan Left)
{
    public bool IsRunning => Key is not null && Left > TimeSpan.Zero;

    public TimeSpan GetLeftAfter(TimeSpan time) => time < Left ? Left - time : TimeSpan.Zero;

    /// <summary>0 to 1.</summary>
    public float GetProgressAfter(TimeSpan time) => 1 - (float)(GetLeftAfter(time) / (Done + Left));
}

/// <summary>Some hours at once: the player has the coins of all tracks, and the printers are further on.</summary>
public sealed record TimeWarp(TimeSpan Duration, IReadOnlyList<WarpedPrint> Prints)
{
    public static TimeWarp Do(TimeSpan duration)
    {
        double coins = duration.TotalSeconds * Earnings.GetSumOfEarningsPerSecondForAllGrids();
        ControllerCurrency.CoinsAdd(coins, ControllerCurrency.CurrencySource.IDLE_INCOME);
        var printers = ControllerPrinterData.Printers;
        var before = printers.Select(static printer => new WarpedPrint(printer.Key, printer.TimeElapsed, printer.TimeRemaining)).ToArray();
        foreach (var printer in printers)
            printer.ReduceTimeRemaining(duration);
        return new TimeWarp(duration, before);
    }
}
