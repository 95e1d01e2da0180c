using System.Text.Json.Serialization;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tables.Store;

/// <summary>Everything that the store can sell or give away, and where it is offered.</summary>
public sealed class PremiumStoreData : DataAsset
{
    public PremiumStoreItem[] Items { get; init; } = [];

    /// <summary>Items by their worth, from tier 1 to 7. Daily deals and random rewards are drawn from them.</summary>
    public PremiumStoreItem[][] ItemsByTier { get; init; } = [];

    public PremiumStoreItem[] CurrencyItems { get; init; } = [];

    public PremiumStoreItem[] PermanentItems { get; init; } = [];

    public PremiumStoreDailyDealSlot[] DailyDealSlots { get; init; } = [];

    /// <summary>The daily bundle in its sizes.</summary>
    public PremiumStoreItem[] ConsumableBundles { get; init; } = [];

    public PremiumStoreItem[] DynamicBundles { get; init; } = [];

    public PremiumStoreItem[] LimitedTimeBundles { get; init; } = [];

    [JsonPropertyName("_lootboxes")]
    public PremiumStoreItem[] LootBoxes { get; init; } = [];

    /// <summary>Items that loot boxes may contain, by the tiers of their chances.</summary>
    public PremiumStoreItem[][] LootBoxItemsByTier { get; init; } = [];

    /// <summary>Empty, with an error in the log, for a tier that doesn't exist.</summary>
    public IReadOnlyList<PremiumStoreItem> GetTierList(int tier)
    {
        if (tier >= 1 && tier <= ItemsByTier.Length)
            return ItemsByTier[tier - 1];
        Log.Error($"Tier \"{tier}\" is out of range [1, {ItemsByTier.Length}]");
        return [];
    }

    public PremiumStoreItem? FindItemByName(string name) => Array.Find(Items, item => item.Name == name);

    public PremiumStoreItem? FindItemByProductId(string productId) => Array.Find(Items, item => item.ProductId == productId);
}
