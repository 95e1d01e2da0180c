using Quennarvolt.Game.App.Online;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>
/// Offers something for a video, as often as the player likes. Where there are no videos it is free, but only once a day, because
/// it would be worth nothing otherwise.
/// </summary>
/// <param name="freeKey">The key for the days on which it was free.</param>
public sealed class VideoOffer(AdMoments.AdPlacementId placementId, string freeKey)
{
    private readonly OnceADay _free = new(freeKey);

    /// <summary>Players who have bought the ads away may take it as often as they like.</summary>
    public bool IsUnlimitedForBuyers { get; init; }

    public bool IsOpen => !IsLimited || !_free.IsDoneToday;

    private bool IsLimited => IsUnlimitedForBuyers ? AdMoments.AreRewardsGiven : AdMoments.AreVideosFree;

    public void Take(Action onEarned, AdMoments.WithoutVideo otherwise = AdMoments.WithoutVideo.TellAndReward)
    {
        if (!IsOpen)
            return;
        AdMoments.OfferRewardVideo(
            placementId,
            isEarned =>
            {
                if (!isEarned)
                    return;
                if (IsLimited)
                    _free.MarkDone(OnceADay.Today);
                onEarned();
            },
            otherwise
        );
    }
}
