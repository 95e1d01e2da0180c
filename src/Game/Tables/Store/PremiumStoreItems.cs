using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Tables.Store;

public sealed class PremiumStoreItemWeapon : PremiumStoreItem
{
    public override bool IsAvailableAsReward => true;

    public WeaponType WeaponType { get; init; }

    public Rarity Rarity { get; init; }
}

public sealed class PremiumStoreItemPrinterKey : PremiumStoreItem
{
    public override bool IsAvailableAsReward => true;

    public Rarity Rarity { get; init; }
}

public sealed class PremiumStoreItemShards : PremiumStoreItem
{
    public override bool IsAvailableAsReward => true;

    public int Count { get; init; }

    public string StoreSprite { get; init; } = "";

    public string BundleInfoNode { get; init; } = "";
}

public sealed class PremiumStoreItemCurrency : PremiumStoreItem
{
    public CurrencyUnit CurrencyUnit { get; init; }

    public int Amount { get; init; }

    public string StoreSprite { get; init; } = "";
}

/// <summary>Coins for some minutes of current earnings; "hours" is only what they are called.</summary>
public sealed class PremiumStoreItemEarningsForHours : PremiumStoreItem
{
    public int Hours { get; init; }

    public string StoreSprite { get; init; } = "";
}

/// <summary>A boost for a while. Multiplier and minutes are what the store says about it.</summary>
public sealed class PremiumStoreItemEarningsBoost : PremiumStoreItem
{
    public TimedEarningBoostTier Tier { get; init; }

    public float Multiplier { get; init; }

    public int Minutes { get; init; }
}

/// <summary>Raises all earnings for good. Tiers count from 0.</summary>
public sealed class PremiumStoreItemEarningIncrease : PremiumStoreItem
{
    public int Tier { get; init; }

    public int PercentageAmount { get; init; }

    public string BundleInfoNode { get; init; } = "";
}

/// <summary>Pays longer absences for good. Tiers count from 0.</summary>
public sealed class PremiumStoreItemOfflineEarning : PremiumStoreItem
{
    public int OfflineTier { get; init; }

    public int OfflineHours { get; init; }

    public string BundleInfoNode { get; init; } = "";
}

public sealed class PremiumStoreItemTimeWarp : PremiumStoreItem
{
    public int Hours { get; init; }
}

/// <summary>Raises a ship's stats for a race. Tiers count from 0.</summary>
public sealed class PremiumStoreItemRaceStatBoost : PremiumStoreItem
{
    public int Tier { get; init; }
}

/// <summary>Pays for one more race of the current event.</summary>
public sealed class PremiumStoreItemEventTicket : PremiumStoreItem;

public sealed class PremiumStoreItemRemoveAds : PremiumStoreItem
{
    public string BundleInfoNode { get; init; } = "";
}

public sealed class PremiumStoreItemTrophyRoad : PremiumStoreItem
{
    public string BundleInfoNode { get; init; } = "";
}

/// <summary>Contains gems and an item that changes every day.</summary>
public sealed class PremiumStoreItemConsumableBundle : PremiumStoreItem
{
    public PremiumStoreDailyDealSlot RandomTierItem { get; init; } = new();

    public PremiumStoreItem? HardCurrency { get; init; }
}

/// <summary>Contains gems and items. More gems replace items that the player owns.</summary>
public sealed class PremiumStoreItemDynamicBundle : PremiumStoreItem
{
    public enum BundleRange
    {
        STARTERPACK,
        BASICPACK,
        ADVANCEDPACK,
        MASTERPACK,
        CAREERPACK,
        BONUSPACK,
        LMTWELCOMEPACK,
        LMTCHAMPPACK,
    }

    public BundleRange BundleLevel { get; init; }

    public int HcGiven { get; init; }

    public PremiumStoreItem[] ItemsGiven { get; init; } = [];
}

/// <summary>Draws its contents when it is opened.</summary>
public sealed class PremiumStoreItemLootBox : PremiumStoreItem
{
    public enum LootBoxTier
    {
        CONSUMABLE_TIER_1,
        CONSUMABLE_TIER_2,
        CONSUMABLE_TIER_3,
        CONSUMABLE_TIER_4,
        CONSUMABLE_TIER_5,
    }

    /// <summary>From 1 to 5.</summary>
    public int Tier { get; init; }

    /// <summary>The chances add up to 100.</summary>
    public LootBoxRewardData[] RewardSources { get; init; } = [];

    public readonly record struct LootBoxRewardData(
        int PercentageChance,
        LootBoxTier ItemTier,
        bool IsWeaponsOnly,
        string ChanceNode
    );
}
