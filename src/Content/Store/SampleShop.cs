using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Store.Bundles;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Content.Store;

/// <summary>Offers and purchases for the samples of the shop's screens.</summary>
internal static class SampleShop
{
    /// <summary>An offer for the item, even if it was bought before.</summary>
    public static StoreOffer Offer(string name)
    {
        var item = Find(name);
        return ShopPurchases.GetProductInfo(item) is { } product ? new StoreOffer(item, null, product) : StoreOffer.Of(item)!;
    }

    /// <summary>A pack with more things than any that is sold today.</summary>
    public static PremiumStoreItemDynamicBundle LargePack =>
        new()
        {
            TitleNode = "STORE.PACK_MASTER.TITLE",
            DescriptionNode = "STORE.PACK_CHAMP.DESC",
            HcGiven = 600,
            ItemsGiven =
            [
                .. new[] { "EARNINGS_T1", "KEY_EPIC", "LOOT_BOX_4", "SHARDS_220", "TIME_WARP_12H", "WEAPON_CANNON_EPIC" }.Select(Find),
            ],
        };

    /// <summary>Gives the player an item for free, if there is room for it.</summary>
    public static Delivery Buy(string name)
    {
        var item = Find(name);
        return StoreItems.Claim(item) ? StoreItems.Latest! : new Delivery(item, (item as BundleItem)?.Contents, null, null);
    }

    /// <param name="offer">Stands in the place of the offer for new players.</param>
    public static void Prepare(ScreenLimitedBundlePopup popup, StoreOffer? offer = null)
    {
        BeginOffers();
        popup.Prepare(LimitedBundle.All[0], offer ?? Offer(LimitedBundle.All[0].Item.Name));
    }

    public static void BeginOffers()
    {
        foreach (var bundle in LimitedBundle.All)
            bundle.Begin();
    }

    private static PremiumStoreItem Find(string name) => GameData.Instance.PremiumStoreData.FindItemByName(name)!;
}
