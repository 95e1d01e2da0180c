using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Tables.Store;
using static Quennarvolt.Game.Services.Analytics.ProjectAnalyticsFacade;

namespace Quennarvolt.Game.Statistics;

/// <summary>Ads and purchases.</summary>
internal static class StoreStatistics
{
    public static readonly Tally Interstitials = new("PjAnFc_IAST", "PjAnFc_IASS");
    public static readonly Tally RewardVideos = new("PjAnFc_AdRT", "PjAnFc_AdRS");

    private static readonly Saved<decimal> _dollarsSpent = Saved.Decimal("PjAnFc_MoSpUs");

    public static void Listen()
    {
        ProjectAdFacade.AdEnded += OnAdEnded;
        ProjectAdFacade.AdPaid += static (type, amount, currency) => Record(new AdRevenue(type, amount, currency));
        ProjectPurchaseFacade.PurchaseEnded += OnPurchaseEnded;
    }

    private static void OnAdEnded(ProjectAdFacade.AdPlacementId placement, AdOutcome outcome)
    {
        if (outcome > AdOutcome.OkBlocked)
            Record(new AdView(placement, outcome.ToString()["Ok".Length..]));
        bool isInterstitial = placement >= ProjectAdFacade.AdPlacementId.IS_POST_SPY_SHIP_DESTROYED;
        if (isInterstitial && outcome > AdOutcome.OkBlocked)
        {
            Interstitials.Count();
            Record(new InterstitialWatched(placement, Interstitials.Total, Interstitials.OfSession));
        }
        else if (!isInterstitial && outcome == AdOutcome.OkCompleted)
        {
            RewardVideos.Count();
            Record(new RewardAdvertWatched(placement, RewardVideos.Total, RewardVideos.OfSession));
        }
    }

    private static void OnPurchaseEnded(string productId, PurchaseResult result)
    {
        if (ProjectPurchaseFacade.GetProductInfo(productId) is not { } product)
            return;
        string interaction = result switch
        {
            PurchaseResult.Success => "Purchase",
            PurchaseResult.FailCancelled => "Cancel",
            _ => "Failed",
        };
        decimal? dollars = ProductData.Instance.ToDollars(product);
        if (result == PurchaseResult.Success)
            _dollarsSpent.Value += dollars ?? 0;
        decimal total = Math.Round(_dollarsSpent.Value, 2);
        Record(new InAppPurchase(productId, product.Price, product.CurrencyCode, dollars ?? -1, total, interaction));
    }
}
