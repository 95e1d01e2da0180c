using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Ui.Popups;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>The moments at which the game offers an ad. Every request gets exactly one answer.</summary>
public static class ProjectAdFacade
{
    private static readonly Saved<bool> _haveAdsBeenRemoved = Saved.Bool("ADFC_HABR", ofDevice: true);

    /// <summary>RV: a video that the player asks for and is rewarded for. IS: one that comes between two screens.</summary>
    public enum AdPlacementId
    {
        NULL = 0,
        RV_REWARD_BOARD_BONUS_REWARDS = 2,
        RV_SPY_SHIP_DESTROYED = 3,
        RV_OFFLINE_EARNINGS_BOOST = 4,
        RV_STORE_REFRESH_DAILY_DEALS = 5,
        RV_FREE_SHIP_UPGRADE = 6,
        RV_REFRESH_DAILY_GOALS = 7,
        RV_STORE_FREE_GEMS = 8,
        IS_POST_SPY_SHIP_DESTROYED = 101,
        IS_POST_PLAYER_RANK = 102,
        IS_POST_RACE = 103,
    }

    /// <summary>By a purchase. Rewards then come without the video.</summary>
    public static bool HaveAdsBeenRemoved => _haveAdsBeenRemoved.Value;

    public static bool IsPlacementReady(AdPlacementId placementId) =>
        placementId is > AdPlacementId.NULL and < AdPlacementId.IS_POST_SPY_SHIP_DESTROYED && ScreenFakeAd.Instance is { IsShowing: false };

    /// <summary>Only a video that was seen to its end is rewarded, see <see cref="AdResult.ShouldReward"/>.</summary>
    public static void ShowRewardVideo(AdPlacementId placementId, AdResultCallback? onResult)
    {
        if (IsPlacementReady(placementId))
            ScreenFakeAd.Instance!.Show(onResult);
        else
            onResult?.Invoke(AdOutcome.ErrorNoAd);
    }

    /// <summary>The same for an offer. A video that isn't there costs the player nothing: a message says so, and the reward comes.</summary>
    /// <param name="onOver">Gets whether the player has earned the reward.</param>
    public static void OfferRewardVideo(AdPlacementId placementId, Action<bool> onOver)
    {
        if (IsPlacementReady(placementId))
            ShowRewardVideo(placementId, result => onOver(AdResult.ShouldReward(result, shouldRewardAdNotReady: false)));
        else
            ScreenMessagePopup.ShowRewardVidUnavailablePopup(() => onOver(true));
    }

    /// <summary>Without an ad network there is nothing to show between two screens; whoever asks goes on at once.</summary>
    public static void CheckShowInterstitial(AdPlacementId placementId, AdResultCallback? onResult) => onResult?.Invoke(AdOutcome.OkBlocked);
}
