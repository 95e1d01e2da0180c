using System.Runtime.CompilerServices;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Diagnostics;
using CurrencySpendReason = Quennarvolt.Game.Merge.Money.Wallet.CurrencySpendReason;

namespace Quennarvolt.Game.Merge.Printers;

/// <summary>A printer, which makes a box of rewards from a key. That takes hours, and goes on while the game is closed.</summary>
public sealed class PrinterData
{
    private readonly Saved<bool> _isUnlocked;
    private readonly Saved<int> _key;

    /// <summary>Seconds that the print had left when the printers were last saved.</summary>
    private readonly Saved<float> _timeRemaining;

    /// <param name="index">Index of the printer. The player has the first one from the beginning.</param>
    internal PrinterData(int index)
    {
        Name = $"Printer {index + 1}";
        _isUnlocked = Saved.Bool($"PR_PIU_{index}", initially: index == 0);
        _key = Saved.Int($"PR_PKR_{index}", Missing.Id);
        _timeRemaining = Saved.Float($"PR_PTR_{index}");
    }

    /// <summary>Raised with the printer that has begun to print.</summary>
    public static event Action<PrinterData>? KeyInserted;

    /// <summary>Raised with the rarity of the key when the player has taken a box.</summary>
    public static event Action<Rarity>? Claimed;

    /// <summary>Raised by the next frame with a printer that got into another phase, whatever brought it there.</summary>
    public static event Action<PrinterData> PhaseChanged
    {
        add
        {
            PrinterPhases.EnsureInstance();
            PrinterPhases.Changed += value;
        }
        remove => PrinterPhases.Changed -= value;
    }

    /// <summary>The name for developers.</summary>
    public string Name { get; }

    /// <summary>The key that is being printed; null while the printer is empty.</summary>
    public Rarity? Key => Enum.IsDefined((Rarity)_key.Value) ? (Rarity)_key.Value : null;

    public PrinterPhase Phase =>
        !_isUnlocked.Value ? PrinterPhase.Locked
        : Key is null ? PrinterPhase.AwaitingKey
        : TimeRemaining > TimeSpan.Zero ? PrinterPhase.Printing
        : PrinterPhase.PrintComplete;

    public TimeSpan TimeRemaining
    {
        get
        {
            if (Key is null)
                return TimeSpan.Zero;
            var left = TimeSpan.FromSeconds(_timeRemaining.Value) - PlayersPrinters.TimeSinceSaved;
            return left > TimeSpan.Zero ? left : TimeSpan.Zero;
        }
        internal set => _timeRemaining.Value = (float)value.TotalSeconds;
    }

    /// <summary>Progress of the print, from 0 to 1.</summary>
    public float Progress => Key is null ? 0 : 1 - (float)(TimeRemaining / TimeToPrint);

    public TimeSpan TimeElapsed => Key is null ? TimeSpan.Zero : TimeToPrint - TimeRemaining;

    /// <summary>How much time the player can take off the print for gems.</summary>
    public TimeSpan TimeToReduceBySpendingGems => TimeSpan.FromMinutes(KeyData.MinutesToReduceBySpendingGems);

    public Price PriceToReduceTime => new(KeyData.GemCostToReduceTime, CurrencyUnit.GEM, CurrencySpendReason.PRINTER_REDUCE_TIME);

    /// <summary>Price to finish the print at once, whatever time is left.</summary>
    public Price PriceToFinish => new(KeyData.GemCostToInstantComplete, CurrencyUnit.GEM, CurrencySpendReason.PRINTER_INSTANT_PRINT);

    private PrinterRarityData KeyData => GameData.Instance.GetPrinterRarityData(Key ?? Rarity.COMMON);

    private TimeSpan TimeToPrint => TimeSpan.FromHours(KeyData.TimeToPrintHours);

    /// <summary>Unlocks the printer for gems or for free. False when that isn't possible.</summary>
    public bool Unlock(bool isFree = false)
    {
        return Phase != PrinterPhase.Locked ? Refuse("Printer is already unlocked!")
            : isFree ? Open()
            : Buy(PlayersPrinters.PriceToUnlockNextPrinter, "unlock this printer", Open);

        bool Open() => _isUnlocked.Value = true;
    }

    public void Lock()
    {
        if (Phase == PrinterPhase.Locked)
            Refuse("Printer is already locked!");
        _isUnlocked.Value = false;
    }

    /// <summary>
    /// Begins a print with one of the player's keys, or with a free one. False without a key, or if the printer isn't empty.
    /// </summary>
    public bool InsertKey(Rarity key, bool isFree = false)
    {
        if (Key is { } present)
            return Refuse($"Printer already has a key! (Key = {present})");
        if (!isFree && Wallet.GetNumPrinterKeys(key) == 0)
            return Refuse($"Warning: player does not have a {key} loot box key in their inventory.");
        if (!isFree)
            Wallet.PrinterKeyRemove(key, 1);
        PlayersPrinters.SaveTimes();
        _key.Value = (int)key;
        TimeRemaining = TimeToPrint;
        KeyInserted.Raise(this);
        return true;
    }

    public bool ReduceTimeBySpendingGems() =>
        IsPrinting() && BuyTime(PriceToReduceTime, "reduce the time of this print", TimeToReduceBySpendingGems);

    /// <summary>Finishes the print at once, for gems.</summary>
    public bool Finish() => IsPrinting() && BuyTime(PriceToFinish, "instant-complete this print", TimeRemaining);

    /// <summary>Empties the printer. Key and print are lost.</summary>
    public void Reset() => _key.Value = Missing.Id;

    /// <summary>Takes time off the print. A time below zero makes it longer.</summary>
    public void ReduceTimeRemaining(TimeSpan time)
    {
        if (!IsPrinting())
            return;
        PlayersPrinters.SaveTimes();
        TimeRemaining -= time < TimeRemaining ? time : TimeRemaining;
    }

    /// <summary>Gives the player the content of the box. Empty when the box isn't ready.</summary>
    /// <param name="present">Content to give instead of what the printer has made.</param>
    public IReadOnlyList<RewardAmount> Claim(IReadOnlyList<PremiumStoreItem>? present = null)
    {
        if (Phase != PrinterPhase.PrintComplete || Key is not { } key)
        {
            Refuse(
                $"Printer is not ready to claim! {nameof(TimeRemaining)} = {TimeRemaining}, {nameof(Key)} = {Key?.ToString() ?? "none"}"
            );
            return [];
        }
        Reset();
        var content = present is null ? PrinterBox.Open(key, RewardSource.PRINTER) : PrinterBox.Open(present, RewardSource.PRINTER);
        Claimed.Raise(key);
        return content;
    }

    private bool BuyTime(in Price price, string what, TimeSpan time, [CallerMemberName] string operation = "")
    {
        return Buy(price, what, Reduce, operation);

        bool Reduce()
        {
            ReduceTimeRemaining(time);
            return true;
        }
    }

    private static bool Buy(in Price price, string what, Func<bool> give, [CallerMemberName] string operation = "") =>
        price.IsAffordable
            ? price.Pay(give)
            : Refuse(
                $"Warning: player does not have enough gems to {what}. Player's gems: {Wallet.Gems}, required gems: {price.Amount}",
                operation
            );

    private bool IsPrinting([CallerMemberName] string operation = "") =>
        Phase == PrinterPhase.Printing || Refuse("There is no print in progress!", operation);

    /// <returns>False.</returns>
    private static bool Refuse(string why, [CallerMemberName] string operation = "")
    {
        Log.Error($"<color=#CC4238>PrinterData.{operation}():</color> {why}");
        return false;
    }
}
