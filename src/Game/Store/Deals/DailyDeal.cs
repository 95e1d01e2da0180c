using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables.Store;
using static Quennarvolt.Game.Merge.Money.Wallet;
using DealCurrency = Quennarvolt.Game.Tables.Store.PremiumStoreDailyDealSlot.DealCurrency;

namespace Quennarvolt.Game.Store.Deals;

/// <summary>A thing that the shop sells once today, at one of the places of its table.</summary>
public sealed record DailyDeal(PremiumStoreItem Item, PremiumStoreDailyDealSlot Slot)
{
    public bool IsGift => Slot.CurrencyType == DealCurrency.NONE;

    public bool IsSold => DailyDeals.IsSold(Item) || (Item.ProductId is not null && ShopPurchases.IsPurchased(Item));

    /// <summary>The offer at the price of this moment: prices in coins depend on what the player earns.</summary>
    public StoreOffer Offer =>
        new(Item, Product is null ? Price : null, Product)
        {
            TimeToEarn = Slot.CurrencyType == DealCurrency.SOFT_TIMED ? TimeSpan.FromMinutes(Slot.CurrencyValue) : null,
            Sold = () => DailyDeals.MarkSold(Item),
            IsStillThere = () => !IsSold && !Item.IsOwned && DailyDeals.Deals.Contains(this),
        };

    /// <summary>Null when the game takes the payment itself, also while the store doesn't know the product.</summary>
    private ProductInfo? Product => Slot.CurrencyType == DealCurrency.REAL ? ShopPurchases.GetProductInfo(Item) : null;

    private Price Price =>
        Slot.CurrencyType switch
        {
            DealCurrency.SOFT_VALUE => Coins(Slot.CurrencyValue),
            DealCurrency.SOFT_TIMED => Coins(TableRewards.CoinsWithAllShips(Slot.CurrencyValue)),
            DealCurrency.NONE => StoreOffer.Gems(0),
            _ => StoreOffer.Gems(Item.HCCost),
        };

    private static Price Coins(double amount) => new(amount, CurrencyUnit.CREDIT, CurrencySpendReason.PREMIUM_STORE_PURCHASE);
}
