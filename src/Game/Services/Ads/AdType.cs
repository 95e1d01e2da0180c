namespace Quennarvolt.Game.Services.Ads;

public enum AdType
{
    /// <summary>Comes between two screens.</summary>
    Interstitial,

    /// <summary>The player asks for it.</summary>
    RewardVideo,
}
