using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Tables.Store;
using static Quennarvolt.Game.Merge.Economy.ControllerCurrency;

namespace Quennarvolt.Game.Store.Items;

/// <summary>An item at the price that the player reads.</summary>
/// <param name="Price">None for a product, whose store takes the payment.</param>
/// <param name="Product">None for what the game sells itself.</param>
public sealed record StoreOffer(PremiumStoreItem Item, Price? Price, ProductInfo? Product = null)
{
    /// <summary>Gives the player the item. False when there is no room for it.</summary>
    public Func<bool> Take { get; init; } = () => StoreItems.Claim(Item);

    /// <summary>False when the player has bought it since it was shown, or others have taken its place.</summary>
    public Func<bool> IsStillThere { get; init; } = () => Of(Item) is not null;

    public double Amount => Price?.Amount ?? (double)Product!.Price;

    public bool IsFree => Amount == 0;

    /// <summary>None where real money is taken.</summary>
    public CurrencyUnit? Currency => Product is null ? Price!.Value.Currency : Product.CurrencyCode == ProductInfo.Gems ? CurrencyUnit.GEM : null;

    /// <summary>As far as the game knows.</summary>
    public bool IsAffordable => Currency is not { } currency || CurrencyCanAfford(Amount, currency);

    /// <summary>None for an item that isn't for sale, or that the player has.</summary>
    public static StoreOffer? Of(PremiumStoreItem item)
    {
        if (StoreItems.IsOwned(item) || BundleContents.Of(item) is { Items.Count: 0 })
            return null;
        if (item.ProductId is null)
            return new(item, Gems(item.HCCost));
        if (ProjectPurchaseFacade.IsItemAvailable(item))
            return new(item, null, ProjectPurchaseFacade.GetProductInfo(item));
        return ProjectPurchaseFacade.GetProductInfo(item) is null && HasPriceInGems(item) ? new(item, Gems(item.HCCost)) : null;
    }

    public static Price Gems(double amount) => new(amount, CurrencyUnit.GEM, CurrencySpendReason.PREMIUM_STORE_PURCHASE);

    /// <summary>While its store says nothing. Packs and gems wait for it.</summary>
    private static bool HasPriceInGems(PremiumStoreItem item) =>
        item is PremiumStoreItemEarningIncrease or PremiumStoreItemOfflineEarning or PremiumStoreItemTrophyRoad;

    /// <summary>Paid and given is one step; a store may take its time for it.</summary>
    /// <param name="onOver">Gets whether the player has it now.</param>
    public void Buy(Action<bool> onOver)
    {
        if (!IsStillThere())
            onOver(false);
        else if (Price is { } price)
            onOver(price.Pay(Take));
        else
            ProjectPurchaseFacade.MakePurchase(Item, onOver);
    }
}
