/*
 * Builds the developer page for the shop, where a test store can take the place of the gem store
 * and prices, products and items can be looked over. The choice lives in the static
 * ShopPurchases.Store and not in the page, so the flags, the currency and the prices read whatever
 * is in place. Products become plain facts through one RowOf, and store items become links to
 * pages of their own through the other.
 */
using Quennarvolt.Content.DevTools.Pages;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Store;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>What the shop looks like where it takes money.</summary>
internal static class ShopPage
{
    /// <summary>
    /// The two flags act on the same store. "Test shop" switches between TestStore and GemStore,
    /// but "It can't be reached" puts in a TestStore for either value, so switching it off leaves
    /// an open test shop and not the gem store. Each change makes a new store object, so nothing
    /// held in the old one is carried over.
    /// </summary>
    public static DeveloperPage Make() =>
        new(
            "cart",
            "Shop for money",
            static () =>
                [
                    new(
                        "From now on",
                        new FlagRow(
                            "Test shop",
                            static () => ShopPurchases.Store is TestStore,
                            static isOn => ShopPurchases.Store = isOn ? new TestStore() : new GemStore()
                        ),
                        new FlagRow(
                            "It can't be reached",
                            static () => ShopPurchases.Store is TestStore { IsClosed: true },
                            static isOn => ShopPurchases.Store = new TestStore(isClosed: isOn)
                        ),
                        new FactRow(
                            "Currency",
                            static () => !ShopPurchases.IsInitialised ? "unknown" : ShopPurchases.FindCurrencyCode() ?? "none"
                        ),
                        new FactRow("Restores purchases", static () => ShopPurchases.CanRestore ? "yes, from the settings" : "no")
                    ),
                    new("Its table", new ActionRow("Log boxes whose chances are wrong", CheckBoxes)),
                    new("Prices", [.. ProductData.Instance.Products.Select(static product => RowOf(product.ProductId))]),
                    new(
                        "For a video",
                        new FactRow("Free gems", static () => AdMoments.CostOf(AdMoments.AdPlacementId.RV_STORE_FREE_GEMS)),
                        new FactRow("Other deals", static () => AdMoments.CostOf(AdMoments.AdPlacementId.RV_STORE_REFRESH_DAILY_DEALS))
                    ),
                    new("What each item costs now", [.. GameData.Instance.PremiumStoreData.Items.Select(RowOf)]),
                ]
        )
        {
            State = static () => ShopPurchases.Store is TestStore ? "test shop" : "takes gems",
        };

    private static void CheckBoxes()
    {
        // OfType passes over loot boxes of other types without failing. What is found goes
        // wherever CheckProbabilities reports it, as nothing is returned here.
        foreach (var box in GameData.Instance.PremiumStoreData.LootBoxes.OfType<PremiumStoreItemLootBox>())
            box.CheckProbabilities();
    }

    /// <summary>Leads to the item, where another product can be chosen for it.</summary>
    private static PageRow RowOf(PremiumStoreItem item) =>
        new(
            new DeveloperPage("cart", item.Name, () => [new("", [.. ChoiceRows.FindAll(item)])])
            {
                // Worked out on each read, so another product chosen on the linked page shows up
                // here. An item without an offer gives null and reads "not for sale".
                State = () => StoreOffer.Of(item)?.ToString() ?? "not for sale",
            }
        );

    /// <summary>
    /// The store has to be initialised before it is asked about purchases, which the order of the
    /// two conditions ensures. Until then, and for products that aren't bought, the price is shown;
    /// missing product info or a missing price reads "not sold".
    /// </summary>
    private static FactRow RowOf(string productId) =>
        new(
            productId,
            () =>
                ShopPurchases.IsInitialised && ShopPurchases.IsPurchased(productId)
                    ? "bought"
                    : ShopPurchases.GetProductInfo(productId)?.PriceString ?? "not sold"
        );
}
