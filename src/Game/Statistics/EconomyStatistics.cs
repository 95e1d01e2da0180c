using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using static Quennarvolt.Game.Services.Analytics.ProjectAnalyticsFacade;

namespace Quennarvolt.Game.Statistics;

/// <summary>What the player does with money and ships.</summary>
internal static class EconomyStatistics
{
    private static readonly Saved<int> _upgrades = Saved.Int("PjAnFc_SUpT", ofDevice: true);

    /// <summary>Empty away from merge tracks.</summary>
    public static string CurrentTrack => ControllerOfflineEarnings.Instance.CurrentGrid is { } track ? Wording.Of(track) : "";

    public static void Listen()
    {
        ControllerCurrency.Spent += OnSpent;
        ControllerCurrency.PrinterCardAdded += static rarity => Record(new PrinterRoomCardObtained(rarity));
        GarageSlot.ShipUpgraded += OnShipUpgraded;
        ScreenShipPopup.ColourTouched += static ship => Record(new ShipColourSliderMoved(Wording.Of(ship.ItemId)));
        ControllerShipCustomisation.ShipHueChanged += OnShipHueChanged;
    }

    private static void OnSpent(double amount, CurrencyUnit currency, ControllerCurrency.CurrencySpendReason reason)
    {
        if (reason != ControllerCurrency.CurrencySpendReason.DEBUG)
            Record(new MoneySpent(Wording.Of(reason), amount, Wording.Of(currency), CurrentTrack));
    }

    private static void OnShipUpgraded(GarageSlot slot)
    {
        int level = ControllerShipUpgrades.GetShipLevel(slot.Ship.ItemId);
        int cost = GameData.Instance.GetShardsToLevelUp(level - 1, slot.Ship.Class);
        Record(new UpgradePurchased(++_upgrades.Value, Wording.Of(slot.Ship.ItemId), cost, Wording.Of(CurrencyUnit.SHARD), level));
    }

    private static void OnShipHueChanged(ItemId ship, float hue, bool wasUserAction)
    {
        if (wasUserAction)
            Record(new ShipColourSaved(Wording.Of(ship), hue));
    }
}
