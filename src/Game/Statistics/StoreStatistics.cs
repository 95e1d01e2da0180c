using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Purchases;
using static Quennarvolt.Game.Services.Analytics.ProjectAnalyticsFacade;

namespace Quennarvolt.Game.Statistics;

/// <summary>Ads and purchases.</summary>
internal static class StoreStatistics
{
    public static readonly Tally Interstitials = new("PjAnFc_IAST", "PjAnFc_IASS");
    public static readonly Tally RewardVideos = new("PjAnFc_AdRT", "PjAnFc_AdRS");

    public static void Listen()
    {
        ProjectAdFacade.AdEnded += OnAdEnded;
        ProjectPurchaseFacade.PurchaseEnded += OnPurchaseEnded;
    }

    private static void OnAdEnded(ProjectAdFacade.AdPlacementId placement, AdOutcome outcome)
    {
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
        Record(new InAppPurchase(productId, product.Price, product.CurrencyCode, interaction));
    }
}
