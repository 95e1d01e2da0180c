namespace Quennarvolt.Game.Services.Ads;

/// <summary>For developers: a card stands where a network would show its ads.</summary>
public sealed class TestAds : IAdSystem
{
    public bool IsReady(AdType type) => ScreenFakeAd.Instance is { IsShowing: false };

    public void Show(AdType type, Action<AdOutcome> onResult) => ScreenFakeAd.Instance!.Show(onResult);
}
