namespace Quennarvolt.Game.Services.Ads;

/// <summary>How far an ad has come.</summary>
public enum AdState
{
    NotReady,

    /// <summary>The ad is being loaded.</summary>
    Preparing,
    Ready,
    ShowRequested,
    Showing,
}
