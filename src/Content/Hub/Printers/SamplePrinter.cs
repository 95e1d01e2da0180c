using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Store.Offers;

namespace Quennarvolt.Content.Hub.Printers;

/// <summary>A printer in each of its states, for the samples of its screen.</summary>
internal static class SamplePrinter
{
    /// <param name="hours">How long the printer has been printing; null for an empty one.</param>
    public static void Fill(double? hours)
    {
        PrinterRoom.Focused = 0;
        foreach (var rarity in Enum.GetValues<Rarity>())
            Wallet.PrinterKeyAdd(rarity, 2);
        var printer = PrinterRoom.FocusedPrinter;
        printer.Reset();
        if (hours is not { } time)
            return;
        printer.InsertKey(Rarity.EPIC, isFree: true);
        printer.ReduceTimeRemaining(TimeSpan.FromHours(time));
    }

    public static void OpenBox(ScreenPrinterBoxReward screen) => screen.Prepare([new(RewardKind.Shards, 24), new(RewardKind.Gems, 15)]);

    public static void OpenBoxWithWeapon(ScreenPrinterBoxReward screen) =>
        screen.Prepare([new(WeaponRewards.KindOf(WeaponType.MISSILE, 4), 1)]);

    /// <summary>Shows a time warp after which one print is ready and another goes on.</summary>
    public static void Warp(ScreenTimeWarp screen)
    {
        const int hours = 4;
        PlayersPrinters.Printers[1].Unlock(isFree: true);
        foreach (var (printer, key) in PlayersPrinters.Printers.Zip([Rarity.UNCOMMON, Rarity.EPIC]))
            printer.InsertKey(key, isFree: true);
        screen.Prepare(TimeWarp.Do(TimeSpan.FromHours(hours)));
    }
}
