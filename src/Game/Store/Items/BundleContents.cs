using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Store.Items;

/// <summary>
/// What a bundle contains for this player at the moment. Gems replace the things that the player owns. A bundle that costs gems
/// contains none, and is cheaper instead.
/// </summary>
public sealed class BundleContents
{
    private readonly PremiumStoreItem _bundle;

    private BundleContents(PremiumStoreItem bundle, PremiumStoreItem[] items, int gems)
    {
        (_bundle, Items) = (bundle, items);
        Gems = ProjectPurchaseFacade.GetProductInfo(bundle) is { CurrencyCode: ProductInfo.Gems } ? 0 : gems;
    }

    public IReadOnlyList<PremiumStoreItem> Items { get; }

    /// <summary>Zero if the bundle costs gems.</summary>
    public int Gems { get; }

    /// <summary>How many times the bundle's price its things cost one by one.</summary>
    public int ValueMultiplier => _bundle is PremiumStoreItemDynamicBundle { BundleLevel: PremiumStoreItemDynamicBundle.BundleRange.LMTCHAMPPACK } ? 4 : 3;

    /// <summary>Null for an item that isn't a bundle.</summary>
    public static BundleContents? Of(PremiumStoreItem item)
    {
        switch (item)
        {
            case PremiumStoreItemDynamicBundle bundle:
                var owned = bundle.ItemsGiven.Where(StoreItems.IsOwned).ToArray();
                return new(bundle, [.. bundle.ItemsGiven.Where(item => !owned.Contains(item))], bundle.HcGiven + owned.Sum(static thing => thing.HCCost));
            case PremiumStoreItemConsumableBundle bundle:
                return new(bundle, [DailyDeals.GetBundleItem(bundle)], bundle.HardCurrency is PremiumStoreItemCurrency gems ? gems.Amount : 0);
            default:
                return null;
        }
    }
}
