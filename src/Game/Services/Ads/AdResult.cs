namespace Quennarvolt.Game.Services.Ads;

/// <summary>The one answer to every request for an ad. Above 0 nothing went wrong.</summary>
public enum AdOutcome
{
    Null = 0,

    /// <summary>No ad was due.</summary>
    OkBlocked = 1,

    /// <summary>Closed before its end.</summary>
    OkSkipped = 2,
    OkCompleted = 3,
    OkClicked = 4,
    ErrorUnknown = -1,
    ErrorNoAd = -2,
    ErrorState = -3,
    ErrorNotInitialized = -4,
    ErrorPlacementId = -5,
    ErrorNoInternet = -6,
}

public delegate void AdResultCallback(AdOutcome result);

public static class AdResult
{
    public static bool ShouldReward(AdOutcome result, bool shouldRewardAdNotReady) =>
        result == AdOutcome.OkCompleted || (result == AdOutcome.ErrorNoAd && shouldRewardAdNotReady);
}
