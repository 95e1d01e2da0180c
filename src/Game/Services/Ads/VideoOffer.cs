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

    public bool IsOpen => !AdMoments.AreVideosFree || !_free.IsDoneToday;

    public void Take(Action onEarned)
    {
        if (!IsOpen)
            return;
        AdMoments.OfferRewardVideo(
            placementId,
            isEarned =>
            {
                if (!isEarned)
                    return;
                if (AdMoments.AreVideosFree)
                    _free.MarkDone(OnceADay.Today);
                onEarned();
            }
        );
    }
}
