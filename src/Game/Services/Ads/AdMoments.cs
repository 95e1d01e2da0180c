using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>
/// The moments at which the game offers an ad. Without a connected network there are no ads, and rewards for a video are free.
/// </summary>
public static class AdMoments
{
    private const string RewardVideo = "rewarded-video";
    private const string Interstitial = "video-interstitial";

    private static readonly BooleanStateRequests.Context _rewardVideoInputBlocker = new("RewardVideoAd");
    private static readonly BooleanStateRequests.Context _interstitialInputBlocker = new("InterstitialAd");

    private static VolumeGroup.VolumeMultiplier? _volumeMuter;

    static AdMoments() => StaticState.OnReset(static () => _volumeMuter = null);

    /// <summary>Gets the placement that was asked for and what has become of it.</summary>
    public static event Action<AdPlacementId, AdOutcome>? AdEnded;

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
        RV_EVENT_TICKET = 9,
        IS_POST_SPY_SHIP_DESTROYED = 101,
        IS_POST_PLAYER_RANK = 102,
        IS_POST_RACE = 103,
    }

    /// <summary>What becomes of an offer while no video is there.</summary>
    public enum WithoutVideo
    {
        /// <summary>A message says so, and the player gets the reward anyway.</summary>
        TellAndReward,

        /// <summary>The player gets the reward at once.</summary>
        Reward,

        /// <summary>The player waits until the video is loaded, and gets nothing if there is none.</summary>
        Wait,
    }

    /// <summary>True if a purchase has removed the ads, or if there are none. What an offer brings for a video then costs nothing.</summary>
    public static bool AreVideosFree => !AdSystems.HasSystems || AdSystems.HaveAdsBeenRemoved;

    /// <summary>
    /// Nobody has ever had ads to show here. An offer that costs nothing would only make players look for the catch, so they get
    /// what a video would bring without being asked, unless it is something that one may not want.
    /// </summary>
    public static bool AreRewardsGiven => !AdSystems.HasSystems && !AdSystems.HaveAdsBeenRemoved;

    /// <summary>Asking for it also begins to load a video.</summary>
    public static bool IsRewardVideoReady
    {
        get
        {
            AdSystems.PreparePlacement(RewardVideo);
            return AdSystems.IsPlacementReady(RewardVideo);
        }
    }

    /// <summary>Silences the game while an ad fills the window.</summary>
    public static void Watch()
    {
        AdSystems.FullScreenAdBegan += static () => _volumeMuter = Sounds.AddVolumeMultiplier(SoundSystem.Group.Master, 0);
        AdSystems.FullScreenAdEnded += static () => Sounds.RemoveVolumeMultiplier(SoundSystem.Group.Master, _volumeMuter);
    }

    /// <summary>What developers read as the price of something that is paid for with a video.</summary>
    public static string CostOf(AdPlacementId placementId) => $"RVAD:{placementId}";

    /// <summary>Offers a reward for a video.</summary>
    /// <param name="onOver">Gets whether the player has earned the reward, which takes a video that was seen to its end.</param>
    public static void OfferRewardVideo(AdPlacementId placementId, Action<bool> onOver, WithoutVideo otherwise = WithoutVideo.TellAndReward)
    {
        if (!IsKnown(placementId, "ShowRewardVideo"))
            onOver(false);
        else if (AreVideosFree || RewardVideoButton.TryUseFreePress(placementId))
            onOver(true);
        else if (IsRewardVideoReady || otherwise == WithoutVideo.Wait)
            Show(
                placementId,
                _rewardVideoInputBlocker,
                static onResult => AdSystems.ShowPlacement(RewardVideo, onResult),
                result => onOver(result == AdOutcome.OkCompleted)
            );
        else if (otherwise == WithoutVideo.TellAndReward)
            ScreenMessagePopup.ShowRewardVidUnavailablePopup(() => onOver(true));
        else
            onOver(true);
    }

    /// <summary>Shows an ad between two screens if one is due. The caller goes on when the answer comes, whatever it is.</summary>
    public static void CheckShowInterstitial(AdPlacementId placementId, Action<AdOutcome> onResult)
    {
        if (!IsKnown(placementId, "CheckShowIntersitial"))
            onResult(AdOutcome.ErrorPlacementId);
        else if (AreVideosFree || AdSystems.InterstitialBlockedReason != InterstitialBlockedReason.Null)
            onResult(AdOutcome.OkBlocked);
        else
            Show(
                placementId,
                _interstitialInputBlocker,
                static onResult => AdSystems.CheckShowInterstitial(Interstitial, onResult),
                onResult
            );
    }

    private static bool IsKnown(AdPlacementId placementId, string operation)
    {
        if (placementId != AdPlacementId.NULL)
            return true;
        Log.Error($"[ProjectAdFacade] {operation}: Unexpected placement ID: {placementId}");
        return false;
    }

    /// <summary>Blocks all touches until the ad is over.</summary>
    private static void Show(AdPlacementId placementId, object blocker, Action<Action<AdOutcome>> show, Action<AdOutcome> onResult)
    {
        UIInputBlocker.RequestInputBlocked(true, blocker);
        show(result =>
        {
            UIInputBlocker.RequestInputBlocked(false, blocker);
            AdEnded.Raise(placementId, result);
            onResult(result);
        });
    }
}
