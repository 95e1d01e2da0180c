using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Store.Bundles;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Store.Page;

/// <summary>A section of the shop's page, or some items on a panel of their own. It is hidden while it has nothing to offer.</summary>
public sealed class StoreShelf : DrawnElement
{
    public StoreSection Section;

    /// <summary>On a panel: the items that are offered in place of those of the section.</summary>
    public PremiumStoreItem[]? Goods;

    /// <summary>Sweeps across the shelf once when the player was led there.</summary>
    public Shine? Shine;

    /// <summary>What the shelf offers. Some sections show more than that.</summary>
    public IReadOnlyList<StoreOffer> Offers { get; private set; } = [];

    /// <summary>How many gems the player lacks for the cheapest offer; 0 if there is one that the player can pay.</summary>
    public double MissingGems =>
        Offers.Count > 0 && Offers.All(static offer => offer is { Currency: CurrencyUnit.GEM, IsAffordable: false })
            ? Offers.Min(static offer => offer.Amount) - Wallet.Gems
            : 0;

    private static PremiumStoreData Store => GameData.Instance.PremiumStoreData;

    /// <summary>True for deals, which stay when they are sold, and for gems, in whose place it says where they come from.</summary>
    private bool StaysWithoutOffers =>
        Section switch
        {
            StoreSection.Daily => DailyDeals.Deals.Count > 0,
            StoreSection.DailyBundle => DailyDeals.Bundle.IsOwned,
            StoreSection.Gems => true,
            _ => false,
        };

    /// <summary>The card of an item; null if it isn't on the shelf.</summary>
    public InterfaceRect? FindCard(PremiumStoreItem item) => Object.IsActive ? Transform.FindDeep(item.Name) as InterfaceRect : null;

    public void Refresh()
    {
        Offers = [.. FindOffers().OfType<StoreOffer>()];
        Object.SetActive(StaysWithoutOffers || Offers.Count > 0);
        if (Object.IsActive)
            Redraw();
    }

    private IEnumerable<StoreOffer?> FindOffers() =>
        Goods is not null ? Goods.Select(StoreOffer.Of)
        : Section == StoreSection.Limited ? LimitedBundle.All.Select(static bundle => bundle.Offer)
        : ItemsOf(Section).Select(StoreOffer.Of);

    private static IEnumerable<PremiumStoreItem> ItemsOf(StoreSection section) =>
        section switch
        {
            StoreSection.DailyBundle => [DailyDeals.Bundle],
            StoreSection.Packs => Store.DynamicBundles,
            StoreSection.Permanent => Store.PermanentItems,
            StoreSection.Boxes => Store.LootBoxes,
            StoreSection.Coins => GetCurrencyItems(RewardKind.Coins),
            StoreSection.Gems => GetCurrencyItems(RewardKind.Gems),
            _ => [],
        };

    private static IEnumerable<PremiumStoreItem> GetCurrencyItems(RewardKind currency) =>
        Store.CurrencyItems.Where(item => TableRewards.Of(item)?.Kind == currency);
}
