/*
 * Keeps a level and a shard count per ship in an array indexed by ItemId, read from one saved text
 * at first use and written back whole after shards are added. Upgrade doesn't raise the level
 * itself: it pays the price and hands the same number of shards to AddShardsToShip, where the
 * level rises. A static reset drops the array, so the next access reads the saved text again.
 */
using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>How far the player has upgraded each ship, and the shards on the way to its next level.</summary>
public static class ControllerShipUpgrades
{
    private static readonly Saved<string> _savedLevels = Saved.Text("SLD");

    private static ShipLevelData[]? _shipLevelData;

    static ControllerShipUpgrades() => StaticState.OnReset(() => _shipLevelData = null);

    private static ShipLevelData[] Levels => _shipLevelData ??= Load();

    public static int GetShipLevel(ItemId itemId) => IsShip(itemId) ? Levels[(int)itemId].Level : 1;

    /// <summary>At the level to which the player has upgraded the ship.</summary>
    public static double GetGoldPerSecond(this Ship ship, bool isOfflineEarnings = false) =>
        ship.GetGoldPerSecond(GetShipLevel(ship.ItemId), isOfflineEarnings);

    public static bool CanBeUpgraded(Ship ship) => GetShipLevel(ship.ItemId) < GameData.Instance.MaxShipUpgradeLevel;

    /// <summary>Of the next level.</summary>
    public static Price GetUpgradePrice(Ship ship) =>
        new(
            GameData.Instance.GetShardsToLevelUp(GetShipLevel(ship.ItemId), ship.Class),
            CurrencyUnit.SHARD,
            ControllerCurrency.CurrencySpendReason.UPGRADE_SHIP
        );

    /// <summary>False without the shards, or at the highest level.</summary>
    public static bool Upgrade(Ship ship)
    {
        // Taken before the payment, so the callback adds the amount that was priced. Shards
        // already in the level carry over: with 3 of 10 there, the 10 paid fill it after 7 and
        // leave 3 for the next.
        var price = GetUpgradePrice(ship);
        return price.Pay(() =>
        {
            if (!CanBeUpgraded(ship))
                return false;
            AddShardsToShip(ship.ItemId, (int)price.Amount);
            return true;
        });
    }

    public static void AddShardsToShip(ItemId itemId, int numShards)
    {
        if (!IsShip(itemId) || GameData.Instance.GetShipData(itemId) is not { } ship)
        {
            Log.Error($"ControllerShipUpgrades.AddShardsToShip() - itemID ({itemId}) is out of range");
            return;
        }
        // By reference, because the entries are structs: a plain local would change a copy, and
        // Save would write the old values.
        ref var data = ref Levels[(int)itemId];
        // One at a time, so that each level reached is measured against its own requirement. At
        // the highest level the shards just add up.
        for (int i = 0; i < numShards; i++)
        {
            data.ShardsInLevel++;
            if (
                data.Level < GameData.Instance.MaxShipUpgradeLevel
                && data.ShardsInLevel >= GameData.Instance.GetShardsToLevelUp(data.Level, ship.Class)
            )
                data = new ShipLevelData(data.Level + 1, 0);
        }
        Save();
    }

    private static bool IsShip(ItemId itemId) => itemId is >= 0 and < ItemId.NUM_ITEM_IDS;

    private static void Save() => _savedLevels.Value = string.Join(',', Levels.Select(data => $"{data.Level}-{data.ShardsInLevel}"));

    private static ShipLevelData[] Load()
    {
        var levels = new ShipLevelData[(int)ItemId.NUM_ITEM_IDS];
        Array.Fill(levels, new ShipLevelData(1, 0));
        // The position gives the ship: "2-5,1-0" puts id 0 at level 2 with 5 shards and id 1 at
        // level 1 with none. Ships beyond the last entry keep level 1.
        string[] entries = _savedLevels.Value.Split(',', StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < Math.Min(entries.Length, levels.Length); i++)
            if (entries[i].Split('-') is [var level, var shards] && TryRead(level, out int levelRead) && TryRead(shards, out int shardsRead))
                levels[i] = new ShipLevelData(Math.Max(1, levelRead), shardsRead);
            else
                Log.Error($"The saved upgrade \"{entries[i]}\" of {(ItemId)i} can't be read; the ship starts at level 1");
        return levels;
    }

    private static bool TryRead(string text, out int number) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);

    private record struct ShipLevelData(int Level, int ShardsInLevel);
}
