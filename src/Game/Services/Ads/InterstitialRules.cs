using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>The reasons why no ad comes between two screens. If several hold, the first one is told.</summary>
public enum InterstitialBlockedReason
{
    Null,
    NotActivated,

    /// <summary>The player is in a tutorial.</summary>
    FtueActive,
    AdsRemoved,

    /// <summary>Another ad fills the window.</summary>
    FullScreenAd,
    MakingPurchase,
    PerDayCount,
    PerSessionCount,

    /// <summary>Too little time has passed since something else, such as the last ad.</summary>
    Delay,
}

/// <summary>Makes ads between two screens rare, and keeps them away from tutorials and purchases.</summary>
internal static class InterstitialRules
{
    /// <summary>In seconds. The calendar has no room for the longest that a server can name.</summary>
    private const float LongestDelay = 1e9f;

    private static readonly Saved<bool> _isActivated = Saved.Bool("ADFC_HIBA", ofDevice: true);
    private static readonly Saved<DateTime> _next = Saved.Moment("ADF_NIT", ofDevice: true);
    private static readonly Saved<DateTime> _day = Saved.Date("ADF_DST");
    private static readonly Saved<int> _countOfDay = Saved.Int("ADF_IPDC", ofDevice: true);
    private static readonly Saved<int> _countOfSession = Saved.Int("ADF_IPSC", ofDevice: true);

    private static readonly BooleanStateRequests _tutorials = new("No ads between screens");

    private static bool _isListening;

    static InterstitialRules() => StaticState.OnReset(static () => _isListening = false);

    public static bool IsActivated
    {
        get => _isActivated.Value;
        set => _isActivated.Value = value;
    }

    public static InterstitialBlockedReason BlockedReason =>
        !IsActivated ? InterstitialBlockedReason.NotActivated
        : _tutorials.IsOn ? InterstitialBlockedReason.FtueActive
        : AdSystems.HaveAdsBeenRemoved ? InterstitialBlockedReason.AdsRemoved
        : AdSystems.IsShowingFullScreenAd ? InterstitialBlockedReason.FullScreenAd
        : ShopPurchases.IsMakingPurchase ? InterstitialBlockedReason.MakingPurchase
        : IsReached(Rules.MostPerDay, _countOfDay.Value) ? InterstitialBlockedReason.PerDayCount
        : IsReached(Rules.MostPerSession, _countOfSession.Value) ? InterstitialBlockedReason.PerSessionCount
        : _next.Value > InternetTime.FallbackNow ? InterstitialBlockedReason.Delay
        : InterstitialBlockedReason.Null;

    private static AdData Rules => AdData.Instance;

    private static DateTime Today => InternetTime.FallbackNow.ToLocalTime().Date;

    /// <summary>Does nothing after the first call.</summary>
    public static void Begin()
    {
        if (_isListening)
            return;
        _isListening = true;
        if (Rules.IsActivatedFromStart)
            IsActivated = true;
        AppSessionEvents.SessionBegan += BeginSession;
        if (AppSessionEvents.HasAlreadyBegunNewSession)
            BeginSession();
        ShopPurchases.PurchaseEnded += static (_, result) =>
        {
            if (result == PurchaseResult.Success)
                Delay(Rules.DelayAfterPurchase);
        };
    }

    /// <summary>Allows ads between screens for good.</summary>
    public static void Activate()
    {
        if (IsActivated)
            Log.Warning("[AdFacade] ActivateInterstitials: Interstitials have already been activated");
        IsActivated = true;
    }

    /// <summary>Ads are blocked while any source is in a tutorial.</summary>
    public static void SetInTutorial(bool isInTutorial, object source)
    {
        bool wasInOne = _tutorials.IsOn;
        _tutorials.RequestState(isInTutorial, source);
        if (wasInOne && !_tutorials.IsOn)
            Delay(Rules.DelayAfterTutorial);
    }

    /// <summary>Counts an ad, even if it has failed.</summary>
    public static void Count(AdType type)
    {
        if (type == AdType.RewardVideo)
            Delay(Rules.DelayAfterRewardVideo);
        if (type != AdType.Interstitial)
            return;
        Delay(Rules.DelayAfterPreviousAd);
        _countOfSession.Value++;
        _countOfDay.Value++;
    }

    public static void Delay(float seconds) => Delay(InternetTime.FallbackNow.AddSeconds(Math.Clamp(seconds, 0, LongestDelay)));

    /// <summary>Never shortens another wait.</summary>
    public static void Delay(DateTime end)
    {
        if (_next.Value < end)
            _next.Value = end;
    }

    private static bool IsReached(int most, int count) => most >= 0 && count >= most;

    /// <summary>The day's count begins anew with the first session of a later day.</summary>
    private static void BeginSession()
    {
        Delay(Rules.DelayAfterSessionStart);
        _countOfSession.Value = 0;
        if (Today <= _day.Value)
            return;
        _day.Value = Today;
        _countOfDay.Value = 0;
    }
}
