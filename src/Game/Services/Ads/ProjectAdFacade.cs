using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>
/// The moments at which the game offers an ad. Every request gets exactly one answer. Without a connected network there are
/// no ads, and what others watch a video for is free.
/// </summary>
public static class ProjectAdFacade
{
    /// <summary>In the order in which they are asked, with the placements that they get first.</summary>
    private static readonly List<(IAdSystem System, AdPlacementId[] PreferredFor)> _systems = [];
    private static bool _isShowingAd;

    static ProjectAdFacade() =>
        StaticState.OnReset(() =>
        {
            _systems.Clear();
            _isShowingAd = false;
            AdEnded = null;
            AdPaid = null;
        });

    /// <summary>An ad was asked for, and this has become of it.</summary>
    public static event Action<AdPlacementId, AdOutcome>? AdEnded;

    /// <summary>An ad has brought the publisher so much of a currency.</summary>
    public static event Action<AdType, decimal, string>? AdPaid;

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

    /// <summary>By a purchase, or because there are none. Rewards then come without the video.</summary>
    public static bool HaveAdsBeenRemoved => _systems.Count == 0 || HaveAdsBeenBoughtAway;

    public static bool HaveAdsBeenBoughtAway => Array.Exists(ProductData.Instance.RemoveAdsPurchaseIds, ProjectPurchaseFacade.IsPurchased);

    /// <summary>There may be several: the first that has an ad shows it.</summary>
    /// <param name="preferredFor">Here it is asked before those that were connected earlier.</param>
    public static void Connect(IAdSystem system, params AdPlacementId[] preferredFor)
    {
        if (_systems.Count == 0)
            InterstitialPacing.Begin();
        _systems.Add((system, preferredFor));
    }

    public static bool IsPlacementReady(AdPlacementId placementId) => !_isShowingAd && FindReady(placementId) is not null;

    /// <summary>A video that isn't there costs the player nothing: a message says so, and the reward comes.</summary>
    /// <param name="onOver">Gets whether the player has earned the reward, which only a video does that was seen to its end.</param>
    public static void OfferRewardVideo(AdPlacementId placementId, Action<bool> onOver)
    {
        if (HaveAdsBeenRemoved)
            onOver(true);
        else if (IsPlacementReady(placementId))
            Show(placementId, result => onOver(result == AdOutcome.OkCompleted));
        else
            ScreenMessagePopup.ShowRewardVidUnavailablePopup(() => onOver(true));
    }

    /// <summary>Between two screens. Whoever asks goes on when the answer comes, whatever it is.</summary>
    public static void CheckShowInterstitial(AdPlacementId placementId, Action<AdOutcome> onResult)
    {
        if (HaveAdsBeenRemoved || _isShowingAd || !InterstitialPacing.IsDue)
            onResult(AdOutcome.OkBlocked);
        else
            Show(placementId, onResult);
    }

    /// <summary>No ads come between screens until it ends, and for a while after.</summary>
    /// <param name="source">The tutorial.</param>
    public static void OnBeginFtue(object source) => InterstitialPacing.SetInTutorial(true, source);

    public static void OnEndFtue(object source) => InterstitialPacing.SetInTutorial(false, source);

    internal static void TellPaid(AdType type, decimal amount, string currencyCode) => AdPaid.Raise(type, amount, currencyCode);

    private static AdType TypeOf(AdPlacementId placementId) =>
        placementId >= AdPlacementId.IS_POST_SPY_SHIP_DESTROYED ? AdType.Interstitial : AdType.RewardVideo;

    private static IAdSystem? FindReady(AdPlacementId placementId) => SystemsFor(placementId).FirstOrDefault(system => system.IsReady(TypeOf(placementId)));

    private static IEnumerable<IAdSystem> SystemsFor(AdPlacementId placementId) =>
        _systems.OrderByDescending(entry => entry.PreferredFor.Contains(placementId)).Select(static entry => entry.System);

    /// <summary>The game is silent meanwhile. Where nothing is ready yet, the first may still load something.</summary>
    private static void Show(AdPlacementId placementId, Action<AdOutcome> onResult)
    {
        var type = TypeOf(placementId);
        var sound = SoundFacade.Exists ? SoundFacade.Instance : null;
        var muter = sound?.AddVolumeMultiplier(SoundFacade.Group.Master, 0);
        _isShowingAd = true;
        (FindReady(placementId) ?? SystemsFor(placementId).First()).Show(
            type,
            result =>
            {
                _isShowingAd = false;
                sound.OrNone()?.RemoveVolumeMultiplier(SoundFacade.Group.Master, muter);
                InterstitialPacing.Count(type);
                AdEnded.Raise(placementId, result);
                onResult(result);
            }
        );
    }
}
