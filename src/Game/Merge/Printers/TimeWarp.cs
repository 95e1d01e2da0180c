using System.Globalization;
using System.Text;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Merge.Printers;

/// <summary>A printer at the moment before a time warp.</summary>
/// <param name="Key">The key that is being printed; null without one.</param>
public readonly record struct WarpedPrint(Rarity? Key, TimeSpan Done, TimeSpan Left)
{
    public bool IsRunning => Key is not null && Left > TimeSpan.Zero;

    public TimeSpan GetLeftAfter(TimeSpan time) => time < Left ? Left - time : TimeSpan.Zero;

    /// <summary>Progress of the print after some of the warp, from 0 to 1.</summary>
    public float GetProgressAfter(TimeSpan time) => 1 - (float)(GetLeftAfter(time) / (Done + Left));

    internal string DescribeAfter(TimeSpan time)
    {
        var left = GetLeftAfter(time);
        double elapsed = (Done + Left - left).TotalSeconds;
        return string.Create(
            CultureInfo.InvariantCulture,
            $"Key: {Key}; Is Complete: {Key is not null && left == TimeSpan.Zero}; Time Elapsed: {elapsed}"
        );
    }
}

/// <summary>Skips some hours: the player gets what all tracks earn in them, and the printers go on as much.</summary>
public sealed record TimeWarp(TimeSpan Duration, double Coins, IReadOnlyList<WarpedPrint> Prints)
{
    private const string LogTag = "TimeWarpHelper - ";

    /// <summary>Whether any printer was printing when the warp began.</summary>
    public bool WereAnyPrintsInProgress => Prints.Any(static print => print.IsRunning);

    public bool DidAnyPrintersHaveKeys => Prints.Any(static print => print.Key is not null);

    public static TimeWarp Do(TimeSpan duration)
    {
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"{LogTag}Performing Time Warp ({duration.TotalHours}H)"));
        double coins = duration.TotalSeconds * Earnings.GetSumOfEarningsPerSecondForAllGrids();
        Wallet.CoinsAdd(coins, Wallet.CurrencySource.IDLE_INCOME);
        var printers = PlayersPrinters.Printers;
        var before = printers.Select(static printer => new WarpedPrint(printer.Key, printer.TimeElapsed, printer.TimeRemaining)).ToArray();
        foreach (var printer in printers.Where(static printer => printer.Phase == PrinterPhase.Printing))
            printer.ReduceTimeRemaining(duration);
        var warp = new TimeWarp(duration, coins, before);
        Log.Info(LogTag + warp);
        return warp;
    }

    /// <summary>A line for the log.</summary>
    public override string ToString()
    {
        var text = new StringBuilder("Time warp result:\n");
        text.Append(CultureInfo.InvariantCulture, $"   Credits: {Coins}\n");
        Describe("before", TimeSpan.Zero);
        Describe("after", Duration);
        return text.ToString();

        void Describe(string moment, TimeSpan time)
        {
            text.Append(CultureInfo.InvariantCulture, $"   Crates {moment}:\n");
            foreach (var print in Prints)
                text.Append(CultureInfo.InvariantCulture, $"      {print.DescribeAfter(time)}\n");
        }
    }
}
