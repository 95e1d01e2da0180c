/*
 * Turns events of the wallet, printers, weapons and garage into analytics records. Listen connects
 * the handlers, and from then on the game's own events drive everything here. Totals and the times
 * of the last fusion and detection are saved, so they go on counting across restarts. CurrentTrack
 * and TrackInSight also serve GameStatistics, which reports the money gained.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Diagnostics;
using static Quennarvolt.Game.Services.Analytics.GameEvents;

namespace Quennarvolt.Game.Statistics;

/// <summary>Reports what the player does with money and ships.</summary>
internal static class EconomyStatistics
{
    private static readonly Saved<int> _upgrades = Saved.Int("PjAnFc_SUpT", ofDevice: true);

    private static readonly Saved<int> _fusions = Saved.Int("PjAnFc_WFC", ofDevice: true);
    private static readonly LapTimer _fusionTimer = new("PjAnFc_PWFTSI");
    private static readonly LapTimer _detectionTimer = new("PjAnFc_PWFATSI");

    /// <summary>The track that the player sees, also in a race. Null in scenes without one.</summary>
    public static TrackId? TrackInSight =>
        RaceSession.IsRaceInProgress ? RaceSession.Current?.Cup.TrackId : Track.GetTrackFromCurrentlyLoadedScene()?.Id;

    /// <summary>Empty in scenes without a track.</summary>
    public static string CurrentTrack => TrackInSight is { } track ? Wording.Of(track) : "";

    /// <summary>
    /// Call this once: a second call would add the handlers again and record each event twice.
    /// </summary>
    public static void Listen()
    {
        Wallet.Spent += OnSpent;
        Wallet.PrinterCardAdded += static rarity => Record(new PrinterRoomCardObtained(rarity));
        PrinterData.KeyInserted += static printer => Record(new PrintingRoomCardAssigned(printer.Key!.Value));
        PrinterData.Claimed += static key => Record(new PrintingRoomCardOpened(key));
        OwnedWeapons.WeaponsAdded += OnWeaponsAdded;
        OwnedWeapons.WeaponsFused += OnWeaponsFused;
        GarageSlot.ShipUpgraded += OnShipUpgraded;
        ScreenShipPopup.ColorTouched += static ship => Record(new ShipColourSliderMoved(Wording.Of(ship.ItemId)));
        ShipHues.ShipHueChanged += OnShipHueChanged;
    }

    private static void OnSpent(double amount, CurrencyUnit currency, Wallet.CurrencySpendReason reason)
    {
        // A spend without a reason is logged and not recorded, while debug spending is dropped
        // silently.
        if (reason == Wallet.CurrencySpendReason.NULL)
            Log.Warning($"[ProjectAnalyticsFacade] OnMoneySpent: Unexpected reason: {reason}");
        else if (reason != Wallet.CurrencySpendReason.DEBUG)
            Record(new MoneySpent(Wording.Of(reason), amount, Wording.Of(currency), CurrentTrack));
    }

    private static void OnWeaponsAdded(WeaponType weapon, int level, int count)
    {
        // The new weapons are already in this count, so owned - count is the number before.
        // Whole-number division gives the complete sets: with 3 needed, going from 5 to 7 raises
        // them from 1 to 2 and is reported, while going from 4 to 5 leaves 1 and isn't. Several
        // sets completed at once still give one event.
        int owned = OwnedWeapons.GetNumOwnedWeapons(weapon, level);
        int needed = GameData.Instance.NumDuplicateWeaponsRequiredToPerformFuse;
        // Has to come before the divisions below, which would fail on zero.
        if (needed <= 0)
            Log.Error($"[ProjectAnalyticsFacade] OnWeaponsAddedToInventory: Unexpected numWeaponsForFusion={needed}");
        else if (level < WeaponKind.HighestLevel && (owned - count) / needed < owned / needed)
            Record(new WeaponFusionDetected(weapon, TierOf(level + 1), _detectionTimer.Lap()));
    }

    private static void OnWeaponsFused(WeaponType weapon, int level, Price price)
    {
        // Each weapon has its own saved counter, with the weapon's name in the key, so renaming a
        // WeaponType member would start its count afresh. Both counters are raised before they are
        // sent and include this fusion.
        var ofWeapon = Saved.Int($"PjAnFc_WFC_{weapon}", ofDevice: true);
        Record(
            new WeaponFusion(
                weapon,
                TierOf(level),
                price.Amount,
                Wording.Of(price.Currency),
                ++ofWeapon.Value,
                ++_fusions.Value,
                _fusionTimer.Lap()
            )
        );
    }

    /// <summary>
    /// Levels count from 1 and rarities from 0, so level 1 becomes the rarity with number 0.
    /// </summary>
    private static Rarity TierOf(int level) => (Rarity)(level - 1);

    private static void OnShipUpgraded(GarageSlot slot)
    {
        // This is the level after the upgrade, while the cost is looked up by the level before it:
        // a ship now at 5 is reported with the price of leaving 4.
        int level = ShipUpgrades.GetShipLevel(slot.Ship.ItemId);
        int cost = GameData.Instance.GetShardsToLevelUp(level - 1, slot.Ship.Class);
        Record(new UpgradePurchased(++_upgrades.Value, Wording.Of(slot.Ship.ItemId), cost, Wording.Of(CurrencyUnit.SHARD), level));
    }

    private static void OnShipHueChanged(ItemId ship, float hue, bool wasUserAction)
    {
        // Changes of hue that the player didn't make are left out.
        if (wasUserAction)
            Record(new ShipColourSaved(Wording.Of(ship), hue));
    }
}
