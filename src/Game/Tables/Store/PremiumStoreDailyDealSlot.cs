namespace Quennarvolt.Game.Tables.Store;

/// <summary>Where an offer of the day comes from, and how it is paid.</summary>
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

    /// <summary>Coins, or minutes of earnings.</summary>
    public int CurrencyValue { get; init; }

    /// <summary>A tier that is named twice counts twice.</summary>
    public List<PremiumStoreItem> GetSourceItems() =>
        [
            .. ItemSources
                .SelectMany(tier => GameData.Instance.PremiumStoreData.GetTierList((int)tier + 1))
                .Where(item => !ExcludedItems.Contains(item)),
        ];
}
