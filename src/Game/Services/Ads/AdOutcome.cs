namespace Quennarvolt.Game.Services.Ads;

/// <summary>
/// The one answer to every request for an ad. Values above 0 mean that nothing went wrong, values above 1 that there was an ad.
/// </summary>
public enum AdOutcome
{
    ErrorNoInternet = -6,

    /// <summary>There is no such placement.</summary>
    ErrorPlacementId = -5,

    /// <summary>No network is connected.</summary>
    ErrorNotInitialized = -4,

    /// <summary>Another ad fills the window.</summary>
    ErrorState = -3,

    /// <summary>No connected system shows such ads.</summary>
    ErrorNoAd = -2,
    ErrorUnknown = -1,

    /// <summary>No ad was due.</summary>
    OkBlocked = 1,

    /// <summary>The player has closed the ad before its end.</summary>
    OkSkipped = 2,

    /// <summary>The ad was seen to its end. Only this earns a reward.</summary>
    OkCompleted = 3,
    OkClicked = 4,
}
