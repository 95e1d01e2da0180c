using Quennarvolt.Game.Data;

namespace Quennarvolt.Game.Store.Catalogue;

/// <summary>Where an offer of the day comes from, and how it is paid.</summary>
public sealed class PremiumStoreDailyDealSlot
{
    public enum eTiers
    {
        TIER_1,
        TIER_2,
        TIER_3,
        TIER_4,
        TIER_5,
        TIER_6,
        TIER_7,
    }

    public enum eCurrencyType
    {
        SOFT_VALUE,
        SOFT_TIMED,
        HARD,
        REAL,
        NONE,
    }

    public eTiers[] _pItemSources { get; init; } = [];

    public PremiumStoreItem[] _pExcludedItems { get; init; } = [];

    public eCurrencyType _pCurrencyType { get; init; } = eCurrencyType.NONE;

    /// <summary>Coins, or minutes of earnings.</summary>
    public int _pCurrencyValue { get; init; }

    /// <summary>A tier that is named twice counts twice.</summary>
    public List<PremiumStoreItem> GetSourceItems() =>
        [
            .. _pItemSources
                .SelectMany(tier => GameData._pInstance._pPremiumStoreData.GetTierList((int)tier + 1))
                .Where(item => !_pExcludedItems.Contains(item)),
        ];
}
