namespace Quennarvolt.Game.Tables.Store;

/// <summary>Says which items an offer of the day is drawn from, and what it costs.</summary>
public sealed class PremiumStoreDailyDealSlot
{
    public enum Tiers
    {
        TIER_1,
        TIER_2,
        TIER_3,
        TIER_4,
        TIER_5,
        TIER_6,
        TIER_7,
    }

    public enum DealCurrency
    {
        SOFT_VALUE,
        SOFT_TIMED,
        HARD,
        REAL,
        NONE,
    }

    public Tiers[] ItemSources { get; init; } = [];

    public PremiumStoreItem[] ExcludedItems { get; init; } = [];

    public DealCurrency CurrencyType { get; init; } = DealCurrency.NONE;

    /// <summary>The price in coins, or in minutes of earnings.</summary>
    public int CurrencyValue { get; init; }

    /// <summary>A tier that is named twice counts twice.</summary>
    public List<PremiumStoreItem> GetSourceItems() =>
        [
            .. ItemSources
                .SelectMany(tier => GameData.Instance.PremiumStoreData.GetTierList((int)tier + 1))
                .Where(item => !ExcludedItems.Contains(item)),
        ];
}
