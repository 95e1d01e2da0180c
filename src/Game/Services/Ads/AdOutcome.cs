namespace Quennarvolt.Game.Services.Ads;

/// <summary>The one answer to every request for an ad. Above 0 nothing went wrong, above 1 there was an ad.</summary>
public enum AdOutcome
{
    ErrorUnknown = -1,

    /// <summary>No ad was due.</summary>
    OkBlocked = 1,

    /// <summary>Closed before its end.</summary>
    OkSkipped = 2,

    /// <summary>The only one that earns a reward.</summary>
    OkCompleted = 3,
    OkClicked = 4,
}
