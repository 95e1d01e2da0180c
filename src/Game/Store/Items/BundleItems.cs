using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Store.Items;

/// <summary>Several items at one price.</summary>
public abstract class BundleItem : PremiumStoreItem
{
    /// <summary>What the bundle contains for this player at the moment. One that costs gems contains none, and is cheaper instead.</summary>
    public BundleContents Contents =>
        ShopPurchases.GetProductInfo(this) is { CurrencyCode: ProductInfo.Gems } ? Pack() with { Gems = 0 } : Pack();

    /// <summary>How many times the bundle's price its things cost one by one.</summary>
    public virtual int ValueMultiplier => 3;

    public abstract void MarkSold();

    protected abstract BundleContents Pack();
}

public sealed record BundleContents(IReadOnlyList<PremiumStoreItem> Items, int Gems);

/// <summary>Contains gems and an item that changes every day.</summary>
public sealed class PremiumStoreItemConsumableBundle : BundleItem
{
    public PremiumStoreDailyDealSlot RandomTierItem { get; init; } = new();

    public PremiumStoreItem? HardCurrency { get; init; }

    public override bool IsOwned => DailyDeals.IsSold(this);

    public override void MarkSold() => DailyDeals.MarkSold(this);

    protected override BundleContents Pack() =>
        new([DailyDeals.GetBundleItem(this)], HardCurrency is PremiumStoreItemCurrency gems ? gems.Amount : 0);
}

/// <summary>Contains gems and items, and is sold once. More gems replace items that the player owns.</summary>
public sealed class PremiumStoreItemDynamicBundle : BundleItem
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

    public override int ValueMultiplier => BundleLevel == BundleRange.LMTCHAMPPACK ? 4 : base.ValueMultiplier;

    public override bool IsOwned => IsSold.Value;

    public override bool IsOfUse => ItemsGiven.All(static item => item.IsOfUse);

    public override bool HasPriceInGems => ItemsGiven.All(static item => item.HasPriceInGems);

    private Saved<bool> IsSold => field ??= Saved.Bool($"PS_SOLD_{Name}");

    public override void MarkSold() => IsSold.Value = true;

    protected override BundleContents Pack()
    {
        var available = ItemsGiven.ToLookup(item => !item.IsOwned && ShopPurchases.IsItemAvailable(item, this));
        return new([.. available[true]], HcGiven + available[false].Sum(static item => item.HCCost));
    }
}
