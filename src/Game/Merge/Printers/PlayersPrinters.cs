using System.Globalization;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;
using CurrencySpendReason = Quennarvolt.Game.Merge.Money.Wallet.CurrencySpendReason;

namespace Quennarvolt.Game.Merge.Printers;

/// <summary>The player's printers.</summary>
public static class PlayersPrinters
{
    public static readonly IReadOnlyList<PrinterData> Printers =
    [
        .. Enumerable.Range(0, PrinterCount).Select(static printer => new PrinterData(printer)),
    ];

    private const int PrinterCount = 3;
    private const string LogTag = "ControllerPrinterData - ";

    /// <summary>The moment for which the saved times of the prints hold, in ticks.</summary>
    private static readonly Saved<long> _savedAt = Saved.Long("PR_LSET");

    /// <summary>
    /// By how much that moment was put back with the clock, in ticks. A server that corrects the clock puts it forward again, or the correction
    /// would count as printed.
    /// </summary>
    private static readonly Saved<long> _setBack = Saved.Long("PR_BACK");

    /// <summary>The moment, in ticks, at which this run last looked at the clock.</summary>
    private static long _lookedAt;

    static PlayersPrinters() => StaticState.OnReset(static () => _lookedAt = 0);

    /// <summary>Price of the next printer. It rises with the number of printers that the player has.</summary>
    public static Price PriceToUnlockNextPrinter =>
        new(
            GameData.Instance.GetGemCostToUnlockPrinter(Printers.Count - CountIn(PrinterPhase.Locked)),
            CurrencyUnit.GEM,
            CurrencySpendReason.PRINTER_UNLOCK
        );

    /// <summary>Time until the next box is ready; zero while nothing is printed.</summary>
    public static TimeSpan TimeToNextBox
    {
        get
        {
            TimeSpan? next = null;
            for (int i = 0; i < Printers.Count; i++)
                if (Printers[i] is { Phase: PrinterPhase.Printing, TimeRemaining: var left } && (next is null || left < next))
                    next = left;
            return next ?? TimeSpan.Zero;
        }
    }

    /// <summary>How long the prints have gone on since their times were saved. A clock that was set back doesn't lengthen them.</summary>
    internal static TimeSpan TimeSinceSaved => TimeSpan.FromTicks(FollowClock() - _savedAt.Value);

    /// <summary>Number of boxes that are ready, and of keys that could be printed now.</summary>
    public static int CountNews() =>
        CountIn(PrinterPhase.PrintComplete) + Math.Min(Wallet.GetNumPrinterKeys(), CountIn(PrinterPhase.AwaitingKey));

    /// <summary>Saves the prints whenever the player goes, and tells the log for how long they went on alone.</summary>
    public static void Watch()
    {
        AppOpenCloseEvents.AppOpened += OnSessionResume;
        AppOpenCloseEvents.AppClosed += OnSessionEnd;
        InternetTime.Corrected += OnClockCorrected;
    }

    /// <summary>Saves how much time each print has left now.</summary>
    internal static void SaveTimes()
    {
        var times = Printers.Select(static printer => printer.TimeRemaining).ToArray();
        _savedAt.Value = FollowClock();
        foreach (var (printer, time) in Printers.Zip(times))
            printer.TimeRemaining = time;
    }

    /// <summary>
    /// Looks at the clock. Whoever has set it back loses nothing that was printed in this run. If a server has told the time, the prints stand
    /// still until it does so again, or putting the clock right would count as printed.
    /// </summary>
    /// <returns>The moment, in ticks. The saved one is never later.</returns>
    private static long FollowClock()
    {
        long now = InternetTime.FallbackNow.Ticks;
        long setBack = Math.Max(_lookedAt, _savedAt.Value) - now;
        if (setBack > 0 && InternetTime.ServerLead is not null)
            return _lookedAt = now + setBack;
        if (setBack > 0)
        {
            _savedAt.Value -= setBack;
            _setBack.Value += setBack;
        }
        return _lookedAt = now;
    }

    /// <summary>Undoes what only a wrong clock had put back. Apart from that, a server's time counts as it is.</summary>
    private static void OnClockCorrected(TimeSpan correction)
    {
        _lookedAt = InternetTime.FallbackNow.Ticks;
        _savedAt.Value = Math.Min(_savedAt.Value + Math.Clamp(correction.Ticks, 0, _setBack.Value), _lookedAt);
        _setBack.Value = 0;
    }

    /// <summary>Only writes to the log.</summary>
    private static void OnSessionResume() =>
        Log.Info(
            $"{LogTag}{nameof(OnSessionResume)}: "
                + (
                    _savedAt.IsStored
                        ? string.Create(
                            CultureInfo.InvariantCulture,
                            $"Time since last session: {TimeSpan.FromTicks(InternetTime.FallbackNow.Ticks - _savedAt.Value).TotalSeconds}"
                        )
                        : $"This is the first session since ControllerPrinterData was implemented"
                )
        );

    private static void OnSessionEnd()
    {
        Log.Info(LogTag + nameof(OnSessionEnd));
        SaveTimes();
    }

    /// <summary>Counts without allocating, since the hub asks in each frame.</summary>
    private static int CountIn(PrinterPhase phase)
    {
        int count = 0;
        for (int i = 0; i < Printers.Count; i++)
            if (Printers[i].Phase == phase)
                count++;
        return count;
    }
}
