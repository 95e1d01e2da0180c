/*
 * Keeps an upgrade level and a shard count for each item id in one array, which is loaded on first
 * use and dropped on a static reset. Price, stat and income queries read the level from that
 * array. An upgrade pays the price in shards and then feeds the same number into the ship, so
 * levels rise only through the shard-adding loop. Changes are made in the cached array first and
 * then saved as a whole row.
 */
using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>How far the player has upgraded each ship, and the shards on the way to its next level.</summary>
public static class ShipUpgrades
{
    private static readonly SavedRow<ShipLevelData> _savedLevels = new("SLD", ShipLevelData.TryRead, new(1, 0));

    private static ShipLevelData[]? _shipLevelData;

    static ShipUpgrades() => StaticState.OnReset(() => _shipLevelData = null);

    private static ShipLevelData[] Levels => _shipLevelData ??= _savedLevels.Load((int)ItemId.NUM_ITEM_IDS);

    /// <summary>
    /// An id outside the table counts as level 1 instead of failing on the array index.
    /// </summary>
    public static int GetShipLevel(ItemId itemId) => IsShip(itemId) ? Levels[(int)itemId].Level : 1;

    /// <summary>Coins per second at the ship's current upgrade level.</summary>
    public static double GetGoldPerSecond(this Ship ship, bool isOfflineEarnings = false) =>
        ship.GetGoldPerSecond(GetShipLevel(ship.ItemId), isOfflineEarnings);

    /// <summary>A stat at the ship's current upgrade level.</summary>
    public static int GetStat(this Ship ship, ShipStat stat) => ship.GetStat(stat, GetShipLevel(ship.ItemId));

    public static bool CanBeUpgraded(Ship ship) => GetShipLevel(ship.ItemId) < GameData.Instance.MaxShipUpgradeLevel;

    /// <summary>Price of the next upgrade level.</summary>
    public static Price GetUpgradePrice(Ship ship) =>
        new(
            GameData.Instance.GetShardsToLevelUp(GetShipLevel(ship.ItemId), ship.Class),
            CurrencyUnit.SHARD,
            Wallet.CurrencySpendReason.UPGRADE_SHIP
        );

    /// <summary>Upgrades a ship by one level. False without the shards, or at the highest level.</summary>
    public static bool Upgrade(Ship ship)
    {
        var price = GetUpgradePrice(ship);
        return price.Pay(() =>
        {
            if (!CanBeUpgraded(ship))
                return false;
            // Shards already in the level aren't lost: with 3 of 10 there, paying 10 raises the
            // level after 7 and puts the other 3 towards the next.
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
        // The ref makes the writes below land in the cached array; a plain local would be a copy,
        // and Save would store the old values.
        ref var data = ref Levels[(int)itemId];
        for (int i = 0; i < numShards; i++)
        {
            data = data with { ShardsInLevel = data.ShardsInLevel + 1 };
            // Checked after every single shard, because the cost changes with the level. At the
            // highest level shards just pile up.
            if (
                data.Level < GameData.Instance.MaxShipUpgradeLevel
                && data.ShardsInLevel >= GameData.Instance.GetShardsToLevelUp(data.Level, ship.Class)
            )
                data = new ShipLevelData(data.Level + 1, 0);
        }
        _savedLevels.Save(Levels);
    }

    public static void Reset()
    {
        Array.Fill(Levels, new(1, 0));
        _savedLevels.Save(Levels);
    }

    private static bool IsShip(ItemId itemId) => itemId is >= 0 and < ItemId.NUM_ITEM_IDS;

    private readonly record struct ShipLevelData(int Level, int ShardsInLevel)
    {
        public override string ToString() => $"{Level}-{ShardsInLevel}";

        public static bool TryRead(string text, out ShipLevelData data)
        {
            data = default;
            if (
                text.Split('-') is not [var level, var shards]
                || !TryRead(level, out int levelRead)
                || !TryRead(shards, out int shardsRead)
            )
                return false;
            // A saved level of 0 is raised to 1, so "0-5" gives level 1 with 5 shards.
            data = new(Math.Max(1, levelRead), shardsRead);
            return true;
        }

        /// <summary>
        /// NumberStyles.None accepts digits only, so signs and spaces make the entry unreadable.
        /// </summary>
        private static bool TryRead(string text, out int number) =>
            int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);
    }
}
