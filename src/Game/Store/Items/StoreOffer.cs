using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Tables.Store;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.Game.Store.Items;

/// <summary>An item with the price that the player reads.</summary>
/// <param name="Price">Null for a product, whose store takes the payment.</param>
/// <param name="Product">Null for an item that the game sells itself.</param>
public sealed record StoreOffer(PremiumStoreItem Item, Price? Price, ProductInfo? Product = null)
{
    /// <summary>Called as soon as the player has the item, before the buyer hears of it.</summary>
    public Action? Sold { get; init; }

    /// <summary>False if the player has bought the item since it was shown, or other offers have taken its place.</summary>
    public Func<bool> IsStillThere { get; init; } = () => Of(Item) is not null;

    /// <summary>How long the player's ships earn for the price, if it follows their income.</summary>
    public TimeSpan? TimeToEarn { get; init; }

    public double Amount => Price?.Amount ?? (double)Product!.Price;

    public bool IsFree => Amount == 0;

    /// <summary>Null if the item costs real money.</summary>
    public CurrencyUnit? Currency =>
        Product is null ? Price!.Value.Currency
        : Product.CurrencyCode == ProductInfo.Gems ? CurrencyUnit.GEM
        : null;

    /// <summary>True also for real money, of which the game knows nothing.</summary>
    public bool IsAffordable => Currency is not { } currency || CurrencyCanAfford(Amount, currency);

    /// <summary>Null for an item that isn't for sale, or that the player owns or can't use.</summary>
    public static StoreOffer? Of(PremiumStoreItem item)
    {
        if (item.IsOwned || !item.IsOfUse || !ShopPurchases.IsItemAvailable(item) || item is BundleItem { Contents.Items.Count: 0 })
            return null;
        if (ShopPurchases.GetProductInfo(item) is { } product)
            return new(item, null, product);
        // While a store for money is silent, what lasts is sold for gems. Packs wait: they contain gems themselves.
        return item.ProductId is null || item is { HasPriceInGems: true } and not PremiumStoreItemDynamicBundle
            ? new(item, Gems(item.HCCost))
            : null;
    }

    /// <summary>What the item costs, for developers: coins are soft, gems hard, and for money the product's id tells the price.</summary>
    public override string ToString() =>
        Currency switch
        {
            CurrencyUnit.GEM => $"HARD:{Amount}",
            null => $"REAL:{Product!.ProductId}",
            _ => $"SOFT:{Amount}",
        };

    public static Price Gems(double amount) => new(amount, CurrencyUnit.GEM, CurrencySpendReason.PREMIUM_STORE_PURCHASE);

    /// <summary>Takes the payment and gives the item in one step. A store may take its time for it.</summary>
    /// <param name="onOver">Gets whether the player has the item.</param>
    public void Buy(Action<bool> onOver)
    {
        if (!IsStillThere())
            onOver(false);
        else if (Price is { } price)
            End(price.Pay(() => StoreItems.Claim(Item)));
        else
            ShopPurchases.MakePurchase(Item, End);

        void End(bool isBought)
        {
            if (isBought)
                Sold?.Invoke();
            onOver(isBought);
        }
    }
}
