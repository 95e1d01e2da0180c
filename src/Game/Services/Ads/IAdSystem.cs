namespace Quennarvolt.Game.Services.Ads;

/// <summary>Something that fills the window with an ad.</summary>
public interface IAdSystem
{
    bool IsReady(AdType type);

    /// <summary>One at a time.</summary>
    /// <param name="onResult">Is called exactly once, at once or when the ad is gone.</param>
    void Show(AdType type, Action<AdOutcome> onResult);
}
