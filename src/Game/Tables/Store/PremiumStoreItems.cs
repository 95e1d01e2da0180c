using GameDefines;
using Quennarvolt.Game.Merge.Economy;

namespace Quennarvolt.Game.Store.Catalogue;

public sealed class PremiumStoreItem_Weapon : PremiumStoreItem
{
    public eWeaponType _pWeaponType { get; init; }

    public eRarity _pRarity { get; init; }
}

public sealed class PremiumStoreItem_PrinterKey : PremiumStoreItem
{
    public eRarity _pRarity { get; init; }
}

public sealed class PremiumStoreItem_Shards : PremiumStoreItem
{
    public int _pCount { get; init; }

    public string _pStoreSprite { get; init; } = "";

    public string _pBundleInfoNode { get; init; } = "";
}

public sealed class PremiumStoreItem_Currency : PremiumStoreItem
{
    public eCurrencyUnit _pCurrencyUnit { get; init; }

    public int _pAmount { get; init; }

    public string _pStoreSprite { get; init; } = "";
}

/// <summary>Coins for some minutes of current earnings; "hours" is only what they are called.</summary>
public sealed class PremiumStoreItem_EarningsForHours : PremiumStoreItem
{
    public int _pHours { get; init; }

    public string _pStoreSprite { get; init; } = "";
}

/// <summary>A boost for a while. Multiplier and minutes are what the store says about it.</summary>
public sealed class PremiumStoreItem_EarningsBoost : PremiumStoreItem
{
    public ControllerTimedEarningBoosts.eTimedEarningBoostTier _pTier { get; init; }

    public float _pMultiplier { get; init; }

    public int _pMinutes { get; init; }
}

/// <summary>More earnings for good; the tier counts from 0.</summary>
public sealed class PremiumStoreItem_EarningIncrease : PremiumStoreItem
{
    public int _pTier { get; init; }

    public int _pPercentageAmount { get; init; }

    public string _pAmountNode { get; init; } = "";

    public string _pIconNode { get; init; } = "";

    public string _pBundleInfoNode { get; init; } = "";
}

/// <summary>Longer absences are paid, for good; the tier counts from 0.</summary>
public sealed class PremiumStoreItem_OfflineEarning : PremiumStoreItem
{
    public int _pOfflineTier { get; init; }

    public int _pOfflineHours { get; init; }

    public string _pAmountNode { get; init; } = "";

    public string _pBundleInfoNode { get; init; } = "";
}

public sealed class PremiumStoreItem_TimeWarp : PremiumStoreItem
{
    public int _pHours { get; init; }
}

/// <summary>Better stats for a race; the tier counts from 0.</summary>
public sealed class PremiumStoreItem_RaceStatBoost : PremiumStoreItem
{
    public int _pTier { get; init; }
}

public sealed class PremiumStoreItem_RemoveAds : PremiumStoreItem
{
    public string _pIconNode { get; init; } = "";

    public string _pBundleInfoNode { get; init; } = "";
}

public sealed class PremiumStoreItem_TrophyRoad : PremiumStoreItem
{
    public string _pIconNode { get; init; } = "";

    public string _pBundleInfoNode { get; init; } = "";
}

/// <summary>Gems and an item that changes every day.</summary>
public sealed class PremiumStoreItem_ConsumableBundle : PremiumStoreItem
{
    public PremiumStoreDailyDealSlot _pRandomTierItem { get; init; } = new();

    public PremiumStoreItem? _pHardCurrency { get; init; }
}

/// <summary>Gems and items; what the player has already is replaced by more gems.</summary>
public sealed class PremiumStoreItem_DynamicBundle : PremiumStoreItem
{
    public enum eBundleRange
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

    public eBundleRange _pBundleLevel { get; init; }

    public int _pHcGiven { get; init; }

    public PremiumStoreItem[] _pItemsGiven { get; init; } = [];
}

/// <summary>Rolls its content when it is opened.</summary>
public sealed class PremiumStoreItem_LootBox : PremiumStoreItem
{
    public enum eLootBoxTier
    {
        CONSUMABLE_TIER_1,
        CONSUMABLE_TIER_2,
        CONSUMABLE_TIER_3,
        CONSUMABLE_TIER_4,
        CONSUMABLE_TIER_5,
    }

    /// <summary>1 to 5.</summary>
    public int _pTier { get; init; }

    /// <summary>The chances add up to 100.</summary>
    public LootBoxRewardData[] _pRewardSources { get; init; } = [];

    public readonly record struct LootBoxRewardData(
        int _percentageChance,
        eLootBoxTier _itemTier,
        bool _isWeaponsOnly,
        string _chanceNode
    );
}
