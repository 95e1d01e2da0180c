using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Merge.Armoury;

/// <summary>The weapons that the player owns. The lowest rarity is level 1, the next one level 2, and so on.</summary>
public static class OwnedWeapons
{
    private const string LogTag = "ControllerWeaponInventory - ";

    /// <summary>For each type, the number of weapons of each level.</summary>
    private static readonly Saved<int>[][] _owned = Array.ConvertAll(
        WeaponKind.All,
        static type => Enumerable.Range(1, WeaponKind.HighestLevel).Select(level => Saved.Int($"CWI_NW_{type}_{level}")).ToArray()
    );

    /// <summary>Raised whenever a number of weapons is written.</summary>
    public static event Action? WeaponsChanged;

    /// <summary>Raised with type, level and number of new weapons.</summary>
    public static event Action<WeaponType, int, int>? WeaponsAdded;

    /// <summary>Raised with type and level of a fused weapon, and the price that was paid.</summary>
    public static event Action<WeaponType, int, Price>? WeaponsFused;

    public static int GetNumOwnedWeapons(WeaponType type, int level) => _owned[(int)type][level - 1].Value;

    /// <summary>Number of weapons of a type, over all levels.</summary>
    public static int GetNumOwnedWeapons(WeaponType type)
    {
        int sum = 0;
        for (int level = 1; level <= WeaponKind.HighestLevel; level++)
            sum += GetNumOwnedWeapons(type, level);
        return sum;
    }

    public static int GetNumOwnedWeapons()
    {
        int sum = 0;
        foreach (var type in WeaponKind.All)
            sum += GetNumOwnedWeapons(type);
        return sum;
    }

    /// <summary>The best level that the player owns of a type; null without any.</summary>
    public static int? GetHighestOwnedLevel(WeaponType type)
    {
        for (int level = WeaponKind.HighestLevel; level >= 1; level--)
            if (GetNumOwnedWeapons(type, level) > 0)
                return level;
        return null;
    }

    public static bool OwnsWeapon(WeaponType type) => GetHighestOwnedLevel(type) is not null;

    /// <summary>The types of which the player owns a weapon, in their order.</summary>
    public static WeaponType[] GetOwnedWeaponTypes() => [.. WeaponKind.All.Where(OwnsWeapon)];

    public static void SetNumOwnedWeapons(WeaponType type, int level, int num)
    {
        _owned[(int)type][level - 1].Write(num);
        WeaponsChanged.Raise();
    }

    /// <summary>Adds as many of the weapons as there is room for. A number below 0 takes weapons away, as far as there are any.</summary>
    public static void AddOwnedWeapons(WeaponType type, int level, int count)
    {
        int most = GameData.Instance.MaxAllowedWeaponsInInventory;
        int room = Math.Max(0, most - GetNumOwnedWeapons());
        if (count > room)
        {
            Log.Error(
                $"{LogTag}ControllerWeaponInventory.{nameof(AddOwnedWeapons)}(): Adding {count} would exceed the max allowed number of weapons ({most}) - limiting the number to add to {room}"
            );
            count = room;
        }
        ChangeCount(type, level, count);
    }

    /// <summary>Whether the player has enough of these weapons to fuse them, and there is a better level.</summary>
    public static bool CanFuse(WeaponType type, int level) =>
        level < WeaponKind.HighestLevel && GetNumOwnedWeapons(type, level) >= GameData.Instance.NumDuplicateWeaponsRequiredToPerformFuse;

    public static bool HasWeaponsReadyToFuse()
    {
        foreach (var type in WeaponKind.All)
            for (int level = 1; level < WeaponKind.HighestLevel; level++)
                if (CanFuse(type, level))
                    return true;
        return false;
    }

    /// <summary>Price of a fuse. In coins it is what all tracks earn in as many minutes as the price in gems.</summary>
    /// <param name="isFree">The price is 0.</param>
    public static Price GetFusePrice(int level, CurrencyUnit currency, bool isFree = false) =>
        new(
            isFree ? 0 : GameData.Instance.GetWeaponFuseCost(level, currency, static () => Earnings.GetSumOfEarningsPerSecondForAllGrids()),
            currency,
            Wallet.CurrencySpendReason.FUSE_WEAPONS
        );

    /// <summary>
    /// Makes one weapon of the next level out of several of this one. False when there are too few, or too little money. While
    /// nothing earns coins there is no price in coins.
    /// </summary>
    /// <param name="isFree">The player pays nothing.</param>
    public static bool FuseWeapons(WeaponType type, int level, CurrencyUnit currency, bool isFree = false)
    {
        int required = GameData.Instance.NumDuplicateWeaponsRequiredToPerformFuse;
        string? obstacle =
            currency is not (CurrencyUnit.CREDIT or CurrencyUnit.GEM) ? $"Invalid currency: {currency}"
            : !type.IsValid() ? $"Invalid weapon type: {type}"
            : level is < 1 or >= WeaponKind.HighestLevel ? $"Can't fuse level {level} weapons!"
            : GetNumOwnedWeapons(type, level) is var owned && owned < required
                ? $"Warning: player does not have enough level {level} {type}s to perform this fuse. Owned: {owned}, required: {required}"
            : null;
        if (obstacle is not null)
        {
            Log.Error(LogTag + obstacle);
            return false;
        }
        var price = GetFusePrice(level, currency, isFree);
        if (!price.IsAffordable)
            Log.Error(
                $"{LogTag}Warning: player does not have enough {currency} to perform this fuse. Player's {currency}: {Wallet.GetCurrency(currency)}, required {currency}: {price.Amount}"
            );
        if (isFree ? !Fuse() : price.Amount <= 0 || !price.Pay(Fuse))
            return false;
        WeaponsFused.Raise(type, level + 1, price);
        return true;

        bool Fuse()
        {
            ChangeCount(type, level, -required);
            ChangeCount(type, level + 1, 1);
            return true;
        }
    }

    public static void ResetAllWeapons()
    {
        foreach (var type in WeaponKind.All)
            for (int level = 1; level <= WeaponKind.HighestLevel; level++)
                SetNumOwnedWeapons(type, level, 0);
    }

    private static void ChangeCount(WeaponType type, int level, int change)
    {
        SetNumOwnedWeapons(type, level, Math.Max(0, GetNumOwnedWeapons(type, level) + change));
        if (change > 0)
            WeaponsAdded.Raise(type, level, change);
    }
}
