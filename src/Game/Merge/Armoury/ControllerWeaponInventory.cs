using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Merge.Armoury;

/// <summary>The weapons that the player owns. A weapon of a rarity has the level rarity + 1.</summary>
public static class ControllerWeaponInventory
{
    private const string DebugLogPrefix = "ControllerWeaponInventory - ";

    /// <summary>Of a type and level: how many.</summary>
    public static event Action<WeaponType, int, int>? WeaponsAdded;

    /// <summary>What has come of it, its level, and what the player has paid.</summary>
    public static event Action<WeaponType, int, Price>? WeaponsFused;

    public static int GetNumOwnedWeapons(WeaponType type, int level) => SaveDataFacade.GetInt(KeyOf(type, level), 0);

    /// <summary>Of all levels.</summary>
    public static int GetNumOwnedWeapons(WeaponType type)
    {
        int sum = 0;
        for (int level = 1; level <= GlobalDefines.WeaponLevels; level++)
            sum += GetNumOwnedWeapons(type, level);
        return sum;
    }

    public static int GetNumOwnedWeapons()
    {
        int sum = 0;
        for (var type = WeaponType.MISSILE; type < WeaponType.NUM_WEAPONS; type++)
            sum += GetNumOwnedWeapons(type);
        return sum;
    }

    /// <summary>None without such a weapon.</summary>
    public static int? GetHighestOwnedLevel(WeaponType type)
    {
        for (int level = GlobalDefines.WeaponLevels; level >= 1; level--)
            if (GetNumOwnedWeapons(type, level) > 0)
                return level;
        return null;
    }

    /// <summary>As many as there is room for.</summary>
    public static void AddOwnedWeapons(WeaponType type, int level, int count)
    {
        int most = GameData.Instance.MaxAllowedWeaponsInInventory;
        int room = Math.Max(0, most - GetNumOwnedWeapons());
        if (count > room)
        {
            Log.Error(
                $"{DebugLogPrefix}{nameof(ControllerWeaponInventory)}.{nameof(AddOwnedWeapons)}(): Adding {count} would exceed the max allowed number of weapons ({most}) - limiting the number to add to {room}"
            );
            count = room;
        }
        if (count > 0)
            Add(type, level, count);
    }

    /// <summary>There are enough of them, and something better.</summary>
    public static bool CanFuse(WeaponType type, int level) =>
        level < GlobalDefines.WeaponLevels && GetNumOwnedWeapons(type, level) >= GameData.Instance.NumDuplicateWeaponsRequiredToPerformFuse;

    public static bool HasWeaponsReadyToFuse()
    {
        for (var type = WeaponType.MISSILE; type < WeaponType.NUM_WEAPONS; type++)
        for (int level = 1; level < GlobalDefines.WeaponLevels; level++)
            if (CanFuse(type, level))
                return true;
        return false;
    }

    /// <summary>In coins it costs as many minutes of the player's whole income as it would cost gems.</summary>
    public static Price GetFusePrice(int level, CurrencyUnit currency) =>
        new(
            currency == CurrencyUnit.CREDIT
                ? GameData.Instance.GetWeaponFuseCostInCoins(level, Earnings.GetSumOfEarningsPerSecondForAllGrids())
                : GameData.Instance.GetWeaponFuseCost(level),
            currency,
            ControllerCurrency.CurrencySpendReason.FUSE_WEAPONS
        );

    /// <summary>
    /// Makes one weapon of the next level out of several alike. False when there are too few, or too little money; without any
    /// income there is no price in coins.
    /// </summary>
    public static bool FuseWeapons(WeaponType type, int level, CurrencyUnit currency) =>
        GetFusePrice(level, currency) is { Amount: > 0 } price
        && price.Pay(() =>
        {
            if (!CanFuse(type, level))
                return false;
            ChangeCount(type, level, -GameData.Instance.NumDuplicateWeaponsRequiredToPerformFuse);
            Add(type, level + 1, 1);
            WeaponsFused.Raise(type, level + 1, price);
            return true;
        });

    public static void ResetAllWeapons()
    {
        for (var type = WeaponType.MISSILE; type < WeaponType.NUM_WEAPONS; type++)
        for (int level = 1; level <= GlobalDefines.WeaponLevels; level++)
            SaveDataFacade.SetInt(KeyOf(type, level), 0);
    }

    private static void Add(WeaponType type, int level, int count)
    {
        ChangeCount(type, level, count);
        WeaponsAdded.Raise(type, level, count);
    }

    private static void ChangeCount(WeaponType type, int level, int change) =>
        SaveDataFacade.SetInt(KeyOf(type, level), GetNumOwnedWeapons(type, level) + change);

    private static string KeyOf(WeaponType type, int level) => $"CWI_NW_{type}_{level}";
}
