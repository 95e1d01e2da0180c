/*
 * Turns the outcomes of ads, the showing and hiding of video buttons, ad revenue and purchases
 * into analytics events. Listen connects the handlers and is meant to run once. Tallies are raised
 * before the event that carries them, so each number includes the ad it reports. Money spent is
 * saved and set as global data before the purchase is recorded.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Analytics;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Platform.Diagnostics;
using static Quennarvolt.Game.Services.Analytics.GameEvents;

namespace Quennarvolt.Game.Statistics;

/// <summary>Reports ads and purchases.</summary>
internal static class StoreStatistics
{
    private const string Dollars = "USD";

    public static readonly Tally Interstitials = new("PjAnFc_IAST", "PjAnFc_IASS");
    public static readonly Tally RewardVideos = new("PjAnFc_AdRT", "PjAnFc_AdRS");

    private static readonly Saved<decimal> _dollarsSpent = Saved.Decimal("PjAnFc_MoSpUs");

    public static void Listen()
    {
        AdMoments.AdEnded += OnAdEnded;
        RewardVideoButton.Shown += static placement => RecordIfThereAreAds(new RewardVideoButtonShown(placement));
        RewardVideoButton.Gone += static (placement, action, other) =>
            RecordIfThereAreAds(new RewardVideoButtonGone(placement, action, other));
        AdSystems.AdPaid += static ad =>
            Record(new AdRevenue(ad.System, ad.Source, ad.Placement.PlacementId, ad.Placement.AdType, ad.Amount, ad.Currency));
        ShopPurchases.PurchaseEnded += OnPurchaseEnded;
    }

    /// <summary>Events about video buttons mean nothing if rewards come without a video.</summary>
    private static void RecordIfThereAreAds(GameEvent happened)
    {
        if (!AdMoments.AreVideosFree)
            Record(happened);
    }

    private static void OnAdEnded(AdMoments.AdPlacementId placement, AdOutcome outcome)
    {
        // Relies on the order of AdOutcome: values up to OkBlocked aren't views. Names above it
        // must begin with "Ok", which is cut off, so OkCompleted is sent as "Completed".
        if (outcome > AdOutcome.OkBlocked)
            Record(new AdView(placement, outcome.ToString()["Ok".Length..]));
        // The order of the enum decides here too: this placement and those after it are
        // interstitials, those before it are reward videos.
        bool isInterstitial = placement >= AdMoments.AdPlacementId.IS_POST_SPY_SHIP_DESTROYED;
        // An interstitial counts even when skipped, a reward video only when completed.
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
        // Without product info there is no price or currency to send, so even a successful
        // purchase leaves only a warning.
        if (ShopPurchases.GetProductInfo(productId) is not { } product)
        {
            Log.Warning($"[ProjectAnalyticsFacade] OnInAppPurchaseResult: Failed to get product info: {productId}");
            return;
        }
        string interaction = result switch
        {
            PurchaseResult.Success => "Purchase",
            PurchaseResult.FailCancelled => "Cancel",
            _ => "Failed",
        };
        // Null if there is no rate. The comparison below is then false, so nothing is added, and
        // the event carries -1.
        decimal? dollars = ShopPurchases.TryConvert(product.Price, product.CurrencyCode, Dollars);
        if (result == PurchaseResult.Success && dollars > 0)
            CountDollars(dollars.Value);
        // Cancelled and failed purchases carry the full price too, so only the interaction shows
        // whether money was paid.
        Record(new InAppPurchase(productId, product.Price, product.CurrencyCode, dollars ?? -1, interaction));
    }

    /// <summary>Adds to what the player has spent, which is sent with all later events.</summary>
    private static void CountDollars(decimal dollars)
    {
        // Added first, because the sum is sent below: 5 saved and 3 now gives 8.
        _dollarsSpent.Value += dollars;
        AnalyticsSystems.SetGlobalData("Spender", true);
        AnalyticsSystems.SetGlobalData("TotalSpentUSD", _dollarsSpent.Value);
    }
}
