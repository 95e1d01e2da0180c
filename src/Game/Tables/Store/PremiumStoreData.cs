using GameDefines;
using OrvikEngine;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Store.Catalogue;

/// <summary>All that the store can sell or give away, and where it is offered.</summary>
public sealed class PremiumStoreData : DataAsset
{
    public PremiumStoreItem[] _pItems { get; init; } = [];

    /// <summary>By worth, from 1 to 7: what daily deals and random rewards are drawn from.</summary>
    public PremiumStoreItem[][] _pItemsByTier { get; init; } = [];

    public PremiumStoreItem[] _pCurrencyItems { get; init; } = [];

    public PremiumStoreItem[] _pPermanentItems { get; init; } = [];

    public PremiumStoreDailyDealSlot[] _pDailyDealSlots { get; init; } = [];

    /// <summary>The daily bundle in its sizes.</summary>
    public PremiumStoreItem[] _pConsumableBundles { get; init; } = [];

    public PremiumStoreItem[] _pDynamicBundles { get; init; } = [];

    public PremiumStoreItem[] _pLimitedTimeBundles { get; init; } = [];

    public PremiumStoreItem[] _pLootboxes { get; init; } = [];

    /// <summary>What loot boxes may hold, by <see cref="PremiumStoreItem_LootBox.eLootBoxTier"/>.</summary>
    public PremiumStoreItem[][] _pLootBoxItemsByTier { get; init; } = [];

    public IReadOnlyList<PremiumStoreItem> GetTierList(int tier) => _pItemsByTier[tier - 1];

    public PremiumStoreItem? FindItemByName(string name) => Array.Find(_pItems, item => item.Name == name);

    public PremiumStoreItem? FindItemByProductID(string productID) => Array.Find(_pItems, item => item._pProductID == productID);

    public PremiumStoreItem_Weapon? FindWeapon(eWeaponType weaponType, eRarity rarity) =>
        _pItems.OfType<PremiumStoreItem_Weapon>().FirstOrDefault(item => item._pWeaponType == weaponType && item._pRarity == rarity);

    public PremiumStoreItem_PrinterKey? GetPrinterKey(eRarity rarity) =>
        _pItems.OfType<PremiumStoreItem_PrinterKey>().FirstOrDefault(item => item._pRarity == rarity);

    /// <summary>None when the tier holds no such item.</summary>
    public PremiumStoreItem? GetRandomLootBoxItem(PremiumStoreItem_LootBox.eLootBoxTier tier, bool isWeaponsOnly) =>
        _pLootBoxItemsByTier[(int)tier].GetRandom(item => !isWeaponsOnly || item is PremiumStoreItem_Weapon);
}
