using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Store.Bundles;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Store.Page;

/// <summary>The shop: one long page of shelves.</summary>
public sealed class ScreenPremiumStore : ScreenMenu<ScreenPremiumStore>
{
    /// <summary>How long a bundle takes to leave the page when it was bought.</summary>
    public const float SecondsToFade = 0.3f;

    private const float SecondsBetweenChecks = 1;

    /// <summary>The player has got gems for coming in.</summary>
    public static event Action? FreeGemsGiven;

    /// <summary>Free space above what the player was led to.</summary>
    private const float SpaceAbove = 25;

    public ScrollView GoodsList = null!;

    /// <summary>The shelves from top to bottom.</summary>
    public StoreShelf[] Shelves = null!;

    private Goods _goodsShown;
    private double _nextCheck;

    protected override string Title => Localise("PREMIUM_STORE.TITLE");

    /// <summary>Shows what has changed. Boxes are always the same, and their row stays where the player has scrolled it.</summary>
    public void RefreshStore() => Refresh(Shelves.Where(static shelf => shelf.Section != StoreSection.Boxes));

    public void OnRefreshItemsPressed()
    {
        if (!IsInputBlocked)
            DailyDeals.Refresh(RefreshStore);
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        Features.RegisterNews(Feature.PREMIUM_STORE, static () => (DailyDeals.IsGiftWaiting ? 1 : 0) + (FreeGems.AreReady ? 1 : 0));
        Till.NoRoomFound += static () => ScreenMessagePopup.ShowPopup(Localise("UI.SHOP.NO_ROOM"));
    }

    protected override void GoBack() => GoToTopLevelMenu();

    protected override void OnShowScreen()
    {
        DailyDeals.CheckDay();
        GiveGems();
        base.OnShowScreen();
        Layouts.Rebuild(GoodsList.Content!);
        ScrollTo(0);
        EarningBoosts.Instance.BonusChanged += RefreshStore;
    }

    protected override void Draw() => Refresh(Shelves);

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        EarningBoosts.Instance.BonusChanged -= RefreshStore;
    }

    /// <summary>Looks for purchases, and now and then for other changes, because some prices arrive late.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (StoreWay.TakeGoal() is { } goal)
            LeadTo(goal);
        bool isSomethingBought = _goodsShown.Latest != StoreItems.Latest;
        if ((!isSomethingBought && Clock.RealTime < _nextCheck) || UIInputBlocker.IsInputBlocked)
            return;
        _nextCheck = Clock.RealTime + SecondsBetweenChecks;
        if (_goodsShown == Goods.Now)
            return;
        GiveGems();
        _goodsShown = Goods.Now;
        if (isSomethingBought)
            this.DoWithDelay(RefreshStore, SecondsToFade);
        else
            RefreshStore();
    }

    /// <summary>Where there are no ads, whoever comes in gets the gems that a video would bring.</summary>
    private void GiveGems()
    {
        if (AdMoments.AreRewardsGiven)
            FreeGems.Take(Elements.MiddleOf(this.Rect), FreeGemsGiven.Raise);
    }

    private void Refresh(IEnumerable<StoreShelf> shelves)
    {
        foreach (var shelf in shelves)
            shelf.Refresh();
        _goodsShown = Goods.Now;
    }

    internal static bool IsForSale(StoreGoal goal) => FindItem(goal) is { } item && StoreOffer.Of(item) is not null;

    private static PremiumStoreItem? FindItem(StoreGoal goal) =>
        goal switch
        {
            StoreGoal.Gift => DailyDeals.Deals.FirstOrDefault(static deal => deal.IsGift)?.Item,
            StoreGoal.SeasonPass => GameData.Instance.PremiumStoreData.PermanentItems.FirstOrDefault(static item =>
                item is PremiumStoreItemTrophyRoad
            ),
            StoreGoal.NoAds => GameData.Instance.PremiumStoreData.PermanentItems.FirstOrDefault(static item =>
                item is PremiumStoreItemRemoveAds
            ),
            StoreGoal.Gems => null,
        };

    /// <summary>Does nothing if the player is led to a thing that isn't for sale.</summary>
    private void LeadTo(StoreGoal goal)
    {
        if (goal == StoreGoal.Gems)
        {
            // Gems are the last shelf of the page.
            ScrollTo(float.MaxValue);
            Shelves[^1].Shine.OrNone()?.SinglePulse();
        }
        else if (
            FindItem(goal) is { } item
            && Shelves.Select(shelf => shelf.FindCard(item)).FirstOrDefault(static card => card).OrNone() is { } card
        )
        {
            ScrollTo(card);
        }
    }

    /// <summary>Scrolls the card to the top of the view, as far as the page allows.</summary>
    private void ScrollTo(InterfaceRect card)
    {
        var content = GoodsList.Content!;
        Layouts.Rebuild(content);
        content.ScreenToLocal(card.GetScreenArea().Max, out var corner);
        ScrollTo(content.Area.Max.Y - corner.Y - SpaceAbove);
    }

    /// <param name="position">Distance from the top of the page to that of the view.</param>
    private void ScrollTo(float position)
    {
        var content = GoodsList.Content!;
        float end = Math.Max(0, content.Height - content.ParentRect!.Height);
        GoodsList.StopMovement();
        content.AnchoredPosition = content.AnchoredPosition with { Y = Math.Clamp(position, 0, end) };
    }

    /// <summary>Everything whose change makes the page look different.</summary>
    private readonly record struct Goods(
        Delivery? Latest,
        IReadOnlyList<ProductInfo> Products,
        bool AreGemsOffered,
        bool AreGemsReady,
        int RunningBundles
    )
    {
        public static Goods Now =>
            new(
                StoreItems.Latest,
                ShopPurchases.Products,
                FreeGems.AreOffered,
                FreeGems.AreReady,
                LimitedBundle.All.Count(static bundle => bundle.IsRunning)
            );
    }
}
