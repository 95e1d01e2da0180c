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

    /// <summary>The moment, in ticks, at which this run last asked how far the prints are.</summary>
    private static long _askedAt;

    static PlayersPrinters() => StaticState.OnReset(static () => _askedAt = 0);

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
    internal static TimeSpan TimeSinceSaved
    {
        get
        {
            long now = InternetTime.FallbackNow.Ticks;
            // A player who sets the clock back loses nothing that was printed in this run. A server's time counts as it is.
            if (now < _askedAt && InternetTime.ServerLead is null)
                _savedAt.Value -= _askedAt - now;
            _askedAt = now;
            if (now < _savedAt.Value)
                SetSavedAt(now);
            return TimeSpan.FromTicks(Math.Max(0, now - _savedAt.Value));
        }
    }

    /// <summary>Number of boxes that are ready, and of keys that could be printed now.</summary>
    public static int CountNews() =>
        CountIn(PrinterPhase.PrintComplete) + Math.Min(Wallet.GetNumPrinterKeys(), CountIn(PrinterPhase.AwaitingKey));

    /// <summary>Saves the prints whenever the player goes, and tells the log for how long they went on alone.</summary>
    public static void Watch()
    {
        AppOpenCloseEvents.AppOpened += OnSessionResume;
        AppOpenCloseEvents.AppClosed += OnSessionEnd;
    }

    /// <summary>Saves how much time each print has left now.</summary>
    internal static void SaveTimes()
    {
        var times = Printers.Select(static printer => printer.TimeRemaining).ToArray();
        // Without a print nobody has asked for a while, and the clock may have been set back since.
        _askedAt = InternetTime.FallbackNow.Ticks;
        SetSavedAt(_askedAt);
        foreach (var (printer, time) in Printers.Zip(times))
            printer.TimeRemaining = time;
    }

    /// <summary>
    /// While a server may still correct the clock, no earlier moment is saved: what the correction then adds would count as printed.
    /// </summary>
    private static void SetSavedAt(long now)
    {
        if (now >= _savedAt.Value || !InternetTime.IsAwaited)
            _savedAt.Value = now;
    }

    /// <summary>
    /// Only writes to the log. It doesn't ask for <see cref="TimeSinceSaved"/>, which would trust a clock that no server has corrected yet.
    /// </summary>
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
