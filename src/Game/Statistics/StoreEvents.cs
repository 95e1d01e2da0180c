using Quennarvolt.Game.Services.Analytics;
using static Quennarvolt.Game.Services.Ads.ProjectAdFacade;

namespace Quennarvolt.Game.Statistics;

/// <summary>An ad came between two screens.</summary>
internal sealed record InterstitialWatched(AdPlacementId Placement, int TotalWatched, int SessionWatched) : GameEvent;

/// <summary>The player has seen a video to its end and gets the reward.</summary>
internal sealed record RewardAdvertWatched(AdPlacementId Placement, int LifetimeTotal, int SessionTotal) : GameEvent;

/// <summary>A purchase at the store is over: Purchase, Cancel or Failed.</summary>
internal sealed record InAppPurchase(string PurchaseID, decimal PurchaseCost, string PurchaseCurrency, string InteractionType) : GameEvent;
