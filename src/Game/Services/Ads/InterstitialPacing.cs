/*
 * Decides whether an ad may come between two screens, by a count per day, a count per session and
 * one shared end of waiting, _next. ProjectAdFacade calls Begin when it connects its first ad
 * system, reads IsDue before such an ad and calls Count after each ad. Session starts, successful
 * purchases, finished tutorials and ads all set _next through Delay.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>Keeps ads between two screens rare, and away from tutorials and purchases.</summary>
internal static class InterstitialPacing
{
    private static readonly Saved<DateTime> _next = Saved.Moment("ADF_NIT", ofDevice: true);
    private static readonly Saved<DateTime> _day = Saved.Date("ADF_DST");
    private static readonly Saved<int> _countOfDay = Saved.Int("ADF_IPDC", ofDevice: true);
    private static readonly Saved<int> _countOfSession = Saved.Int("ADF_IPSC", ofDevice: true);

    private static readonly BooleanStateRequests _tutorials = new("No ads between screens");

    public static bool IsDue =>
        !_tutorials.IsOn
        && !ProjectPurchaseFacade.IsMakingPurchase
        && CountOfDay < Rules.MostPerDay
        && _countOfSession.Value < Rules.MostPerSession
        && !IsWaiting;

    private static AdData Rules => AdData.Instance;

    private static DateTime Today => InternetTime.FallbackNow.ToLocalTime().Date;

    private static int CountOfDay => _day.Value == Today ? _countOfDay.Value : 0;

    /// <summary>A day ahead the clock was wrong.</summary>
    private static bool IsWaiting => _next.Value > InternetTime.FallbackNow && _next.Value < InternetTime.FallbackNow.AddDays(1);

    public static void Begin()
    {
        // A session that began before the subscription below won't be announced to it, so its
        // start is handled here.
        if (AppSessionEvents.HasAlreadyBegunNewSession)
            BeginSession();
        AppSessionEvents.SessionBegan += BeginSession;
        ProjectPurchaseFacade.PurchaseEnded += static (_, result) =>
        {
            if (result == PurchaseResult.Success)
                Delay(Rules.DelayAfterPurchase);
        };
    }

    /// <summary>While any source is in one.</summary>
    public static void SetInTutorial(bool isInTutorial, object source)
    {
        bool wasInOne = _tutorials.IsOn;
        _tutorials.RequestState(isInTutorial, source);
        // The wait starts only when the last source has left, not while another tutorial still
        // runs.
        if (wasInOne && !_tutorials.IsOn)
            Delay(Rules.DelayAfterTutorial);
    }

    /// <summary>One that failed counts, too.</summary>
    public static void Count(AdType type)
    {
        if (type == AdType.RewardVideo)
        {
            // A video puts off the next ad between screens but uses up neither count.
            Delay(Rules.DelayAfterRewardVideo);
            return;
        }
        Delay(Rules.DelayAfterPreviousAd);
        _countOfSession.Value++;
        // Has to come before _day changes, because CountOfDay reads 0 on a new day. After 7 ads
        // yesterday, today's first stores 1; the other way round it would store 8.
        _countOfDay.Value = CountOfDay + 1;
        _day.Value = Today;
    }

    private static void BeginSession()
    {
        _countOfSession.Value = 0;
        Delay(Rules.DelayAfterSessionStart);
    }

    /// <summary>Never shortens another wait.</summary>
    private static void Delay(float seconds)
    {
        var end = InternetTime.FallbackNow.AddSeconds(seconds);
        // With 30 seconds left, a delay of 10 changes nothing. An end a day or more ahead isn't
        // waiting, so even an earlier one replaces it.
        if (!IsWaiting || _next.Value < end)
            _next.Value = end;
    }
}
