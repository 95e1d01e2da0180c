using Quennarvolt.Game.App;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>For developers: every ad is over at once, as if it had been seen to its end.</summary>
public sealed class NoAds : IAdSystem
{
    /// <summary>These ads earn nothing.</summary>
    event Action<AdImpression>? IAdSystem.Paid
    {
        add { }
        remove { }
    }

    public string Name => "NoAds";

    public void SetUserAge(int age) { }

    public void SetUserConsent(UserConsentState consent) { }

    public bool Supports(AdType type) => true;

    public AdState GetState(AdPlacement placement) => AdState.Ready;

    public bool Prepare(AdPlacement placement) => true;

    public void Show(AdPlacement placement, Action<AdOutcome> onResult) => onResult(AdOutcome.OkCompleted);

    public void HideBanner(AdPlacement placement) { }

    public void GiveUp(AdPlacement placement) { }
}
