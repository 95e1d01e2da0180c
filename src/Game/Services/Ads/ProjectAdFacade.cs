using OrvikEngine;
using OrvikEngine.Ads;
using Quennarvolt.Game.Ui.Shell;

namespace Quennarvolt.Game.Services.Monetisation.Ads;

/// <summary>The moments at which the game offers an ad. Every request gets exactly one answer.</summary>
public static class ProjectAdFacade
{
    private static readonly PlayerPrefsValue<bool> _haveAdsBeenRemoved = new(
        "ADFC_HABR",
        PlayerPrefsUtils.GetBool,
        PlayerPrefsUtils.SetBool,
        defaultValue: false
    );

    /// <summary>RV: a video that the player asks for and is rewarded for. IS: one that comes between two screens.</summary>
    public enum EAdPlacementID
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
    public static bool _pHaveAdsBeenRemoved => _haveAdsBeenRemoved._pValue;

    public static bool IsPlacementReady(EAdPlacementID placementID) =>
        placementID is > EAdPlacementID.NULL and < EAdPlacementID.IS_POST_SPY_SHIP_DESTROYED && ScreenFakeAd._pInstance is { _pIsShowing: false };

    /// <summary>Only a video that was seen to its end is rewarded, see <see cref="AdResult.ShouldReward"/>.</summary>
    public static void ShowRewardVideo(EAdPlacementID placementID, DAdResultCallback? onResult)
    {
        if (IsPlacementReady(placementID))
            ScreenFakeAd._pInstance!.Show(onResult);
        else
            onResult?.Invoke(EAdResult.ERROR_NO_AD);
    }

    /// <summary>The same for an offer. A video that isn't there costs the player nothing: a message says so, and the reward comes.</summary>
    /// <param name="onOver">Gets whether the player has earned the reward.</param>
    public static void OfferRewardVideo(EAdPlacementID placementID, Action<bool> onOver)
    {
        if (IsPlacementReady(placementID))
            ShowRewardVideo(placementID, result => onOver(AdResult.ShouldReward(result, shouldRewardAdNotReady: false)));
        else
            ScreenMessagePopup.ShowRewardVidUnavailablePopup(() => onOver(true));
    }

    /// <summary>Without an ad network there is nothing to show between two screens; whoever asks goes on at once.</summary>
    public static void CheckShowIntersitial(EAdPlacementID placementID, DAdResultCallback? onResult) => onResult?.Invoke(EAdResult.OK_BLOCKED);
}
