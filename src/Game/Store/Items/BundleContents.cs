using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Store.Items;

/// <summary>
/// What a bundle holds for this player now. Gems take the place of what he has already; where gems are what it costs, it costs
/// less instead.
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

    /// <summary>None where gems are what it costs.</summary>
    public int Gems { get; }

    /// <summary>How many times the price the things cost one by one.</summary>
    public int ValueMultiplier => _bundle is PremiumStoreItemDynamicBundle { BundleLevel: PremiumStoreItemDynamicBundle.BundleRange.LMTCHAMPPACK } ? 4 : 3;

    /// <summary>None for an item that isn't made of others.</summary>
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
