using System.Numerics;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Ads;

namespace Quennarvolt.Game.Store.Deals;

/// <summary>
/// Gives a few gems for a video, every three hours. Players who have removed the ads have got gems for that. Where there are no ads,
/// the gems are for everybody who looks into the shop.
/// </summary>
public static class FreeGems
{
    public const int Gems = 5;

    /// <summary>Two weeks.</summary>
    private const int IntervalsRemembered = 112;

    private static readonly TimeSpan Interval = TimeSpan.FromHours(3);

    private static readonly SavedWait _wait = new("PS_LAST_FREE_GEM_REFRESH");

    /// <summary>
    /// The intervals of the calendar that have brought gems. None does so twice: what a clock that was set forward has brought is missing
    /// later.
    /// </summary>
    private static readonly SavedList<int> _intervalsDone = new("PS_FREE_GEM_INTERVALS", int.TryParse);

    public static bool AreOffered => !AdSystems.HaveAdsBeenRemoved;

    public static bool AreReady => AreOffered && TimeUntilNext == TimeSpan.Zero;

    public static TimeSpan TimeUntilNext
    {
        get
        {
            var left = _wait.HasBegun ? _wait.GetTimeLeft(Interval) : TimeSpan.Zero;
            int next = CurrentInterval;
            while (_intervalsDone.Contains(next))
                next++;
            return TimeSpan.FromTicks(Math.Max(left.Ticks, (next * Interval - SinceBeginOfCalendar).Ticks));
        }
    }

    private static TimeSpan SinceBeginOfCalendar => InternetTime.FallbackNow - DateTime.MinValue;

    private static int CurrentInterval => (int)(SinceBeginOfCalendar / Interval);

    /// <param name="place">Where the player sees the gems, in window pixels.</param>
    public static void Take(Vector2 place, Action onOver)
    {
        if (!AreReady)
            return;
        AdMoments.OfferRewardVideo(
            AdMoments.AdPlacementId.RV_STORE_FREE_GEMS,
            isRewarded =>
            {
                if (!isRewarded)
                    return;
                _wait.Begin(Interval);
                _intervalsDone.Values = [.. _intervalsDone.Values.TakeLast(IntervalsRemembered - 1), CurrentInterval];
                Rewards.GiveAtOnce(new(RewardKind.Gems, Gems), RewardSource.PREMIUM_STORE_AD, place);
                onOver();
            },
            AdMoments.WithoutVideo.Wait
        );
    }
}
