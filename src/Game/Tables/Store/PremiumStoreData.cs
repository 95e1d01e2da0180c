using System.Text.Json.Serialization;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Store;

/// <summary>All that the store can sell or give away, and where it is offered.</summary>
public sealed class PremiumStoreData : DataAsset
{
    public PremiumStoreItem[] Items { get; init; } = [];

    /// <summary>By worth, from 1 to 7: what daily deals and random rewards are drawn from.</summary>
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

    /// <summary>What loot boxes may hold, by <see cref="PremiumStoreItemLootBox.LootBoxTier"/>.</summary>
    public PremiumStoreItem[][] LootBoxItemsByTier { get; init; } = [];

    public IReadOnlyList<PremiumStoreItem> GetTierList(int tier) => ItemsByTier[tier - 1];

    public PremiumStoreItem? FindItemByName(string name) => Array.Find(Items, item => item.Name == name);

    public PremiumStoreItem? FindItemByProductId(string productId) => Array.Find(Items, item => item.ProductId == productId);

    /// <summary>None when the tier holds no such item.</summary>
    public PremiumStoreItem? GetRandomLootBoxItem(PremiumStoreItemLootBox.LootBoxTier tier, bool isWeaponsOnly) =>
        LootBoxItemsByTier[(int)tier].GetRandom(item => !isWeaponsOnly || item is PremiumStoreItemWeapon);
}
