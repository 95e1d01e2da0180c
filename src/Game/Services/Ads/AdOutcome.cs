namespace Quennarvolt.Game.Services.Ads;

/// <summary>The one answer to every request for an ad. Above 0 nothing went wrong, above 1 there was an ad.</summary>
public enum AdOutcome
{
    ErrorNoInternet = -6,

    /// <summary>No such placement.</summary>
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

    /// <summary>Closed before its end.</summary>
    OkSkipped = 2,

    /// <summary>The only one that earns a reward.</summary>
    OkCompleted = 3,
    OkClicked = 4,
}
