using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Analytics;
using Quennarvolt.Game.Tables;
using static Quennarvolt.Game.Services.Ads.AdMoments;

namespace Quennarvolt.Game.Statistics;

/// <summary>An ad came between two screens.</summary>
internal sealed record InterstitialWatched(AdPlacementId Placement, int TotalWatched, int SessionWatched) : GameEvent;

/// <summary>The player has seen a video to its end and gets the reward.</summary>
internal sealed record RewardAdvertWatched(AdPlacementId Placement, int LifetimeTotal, int SessionTotal) : GameEvent;

/// <summary>The player has seen an ad, to its end or not: Completed, Skipped or Clicked.</summary>
internal sealed record AdView(AdPlacementId Placement, string InteractionType) : GameEvent;

/// <summary>What an ad has earned, as its network says.</summary>
internal sealed record AdRevenue(string Platform, string Source, string UnitName, AdType Type, decimal Amount, string Currency) : GameEvent;

/// <summary>A button that leads to a video has come into sight.</summary>
internal sealed record RewardVideoButtonShown(AdPlacementId Placement) : GameEvent;

/// <summary>
/// The button is out of sight again. The player has pressed it (Press), another button of its screen (Other, with its name) or
/// none.
/// </summary>
internal sealed record RewardVideoButtonGone(AdPlacementId Placement, RewardVideoButton.UserAction UserAction, string? OtherUserActionId)
    : GameEvent;

/// <summary>A purchase at the store is over: Purchase, Cancel or Failed. The dollars are -1 if the rate isn't known.</summary>
internal sealed record InAppPurchase(
    string PurchaseID,
    decimal PurchaseCost,
    string PurchaseCurrency,
    decimal PurchaseCostUSD,
    string InteractionType
) : GameEvent;
