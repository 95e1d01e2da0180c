using System.Numerics;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Services.Ads;

namespace Quennarvolt.Game.Store.Deals;

/// <summary>
/// Gives a few gems for a video, every three hours. Players who have removed the ads have got gems for that. Where there are no ads,
/// the gems are for everybody who looks into the shop.
/// </summary>
public static class FreeGems
{
    public const int Gems = 5;

    private static readonly TimeSpan Interval = TimeSpan.FromHours(3);

    private static readonly SavedWait _wait = new("PS_LAST_FREE_GEM_REFRESH");

    public static bool AreOffered => !AdSystems.HaveAdsBeenRemoved;

    public static bool AreReady => AreOffered && TimeUntilNext == TimeSpan.Zero;

    public static TimeSpan TimeUntilNext => _wait.HasBegun ? _wait.GetTimeLeft(Interval) : TimeSpan.Zero;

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
                Rewards.GiveAtOnce(new(RewardKind.Gems, Gems), RewardSource.PREMIUM_STORE_AD, place);
                onOver();
            },
            AdMoments.WithoutVideo.Wait
        );
    }
}
