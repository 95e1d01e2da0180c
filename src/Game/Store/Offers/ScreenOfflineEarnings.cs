using GameDefines;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Services.Monetisation.Ads;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;
using EAdPlacementID = Quennarvolt.Game.Services.Monetisation.Ads.ProjectAdFacade.EAdPlacementID;

namespace Quennarvolt.Game.Store;

/// <summary>What the ships earned while the player was away. It can be multiplied once, for a video or for gems.</summary>
public sealed class ScreenOfflineEarnings : ScreenBaseProject<ScreenOfflineEarnings>
{
    private const int FlyingCoins = 16;

    public InterfaceRect _gameObjectReward = null!;
    public Label _textOfflineEarnings = null!;
    public ParticleSystem _coinEffect = null!;
    public ScreenOfflineEarnings_TimeLimitPanel _timeLimitPanel = null!;

    public Button _btnRewardBonus_RewardVid = null!;
    public Label _txtRewardVidBonus = null!;
    public Label _txtAdBtnClaim = null!;
    public SceneObject _gameobjectAdBtnIcon = null!;
    public RewardAdButtonStateController _adBtnStateController = null!;

    public Button _btnRewardBonus_Gems = null!;
    public Label _txtGemsBonus = null!;
    public Label _txtGemsBonusCost = null!;

    /// <summary>Other popups of the hub let it go first.</summary>
    public static bool _pIsShowingOrWaitingToShow =>
        _pInstance is { _pIsShowing: true } || ControllerOfflineEarnings._pInstance._pIsReadyToDisplayOfflineEarnings;

    protected override Action BackAction => OnBtnCollect;

    private static ControllerOfflineEarnings Controller => ControllerOfflineEarnings._pInstance;

    private static GameData Tuning => GameData._pInstance;

    private static bool HasMultiplier => Controller._pMultiplier > 1;

    private static bool CanAffordMultiplier => ControllerCurrency.GemsCanAfford(Tuning._pOfflineEarningsBonusMultiplier_GemsCost);

    public double CalculateEarnings(bool andUpdateUI)
    {
        double coins = Controller._pOfflineEarnings * Controller._pMultiplier;
        if (andUpdateUI)
            _textOfflineEarnings.Text = GlobalDefines.DoubleToFormattedString(coins, GlobalDefines.COINS_COLOUR_STRING);
        return coins;
    }

    public void OnBtnWatchAd()
    {
        if (_pIsInputBlocked || HasMultiplier)
            return;
        if (ProjectAdFacade._pHaveAdsBeenRemoved)
        {
            Multiply(Tuning._pOfflineEarningsBonusMultiplier_RewardVid);
            return;
        }
        ControllerOfflineEarnings._pIsShowingOfflineEarningsAd = true;
        ProjectAdFacade.OfferRewardVideo(EAdPlacementID.RV_OFFLINE_EARNINGS_BOOST, OnAdOver);
    }

    public void OnBtnGems()
    {
        if (_pIsInputBlocked || HasMultiplier || !CanAffordMultiplier)
            return;
        ControllerCurrency.GemsRemove(
            Tuning._pOfflineEarningsBonusMultiplier_GemsCost,
            ControllerCurrency.ECurrencySpendReason.OFFLINE_EARNING_MULTIPLIER
        );
        Multiply(Tuning._pOfflineEarningsBonusMultiplier_Gems);
    }

    public void OnBtnCollect()
    {
        if (_pIsInputBlocked)
            return;
        BlockInput();
        CreateUICoinRewards();
        EndFlow();
        if (!SoundFacade._pExists)
            return;
        SoundFacade._pInstance.DipVolume(SoundFacade.eGroup.MUSIC_MASTER, 0.2f, attack: 0.1f, hold: 1, release: 0.5f);
        SoundFacade._pInstance.PlayOneShotSFX("GUI_CLAIM_REWARD");
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _gameObjectReward.Object.SetActive(true);
        _coinEffect.Stop(doClear: true);
        CalculateEarnings(andUpdateUI: true);
        _txtRewardVidBonus.Text = BonusText(Tuning._pOfflineEarningsBonusMultiplier_RewardVid);
        _txtGemsBonus.Text = BonusText(Tuning._pOfflineEarningsBonusMultiplier_Gems);
        _txtGemsBonusCost.Text = GlobalDefines.DoubleToFormattedString(Tuning._pOfflineEarningsBonusMultiplier_GemsCost, "");
        _timeLimitPanel.OnShowScreen();
        OfferMultipliers();
    }

    private static string BonusText(float multiplier) => string.Format(Localise("SCREEN_OFFLINE_EARNINGS.BONUS_MULTIPLIER"), multiplier);

    /// <summary>Unless one was taken before the game ended, and its coins still wait.</summary>
    private void OfferMultipliers()
    {
        bool isFree = ProjectAdFacade._pHaveAdsBeenRemoved;
        _gameobjectAdBtnIcon.SetActive(!isFree);
        _txtAdBtnClaim.Text = Localise(isFree ? "SCREEN_OFFLINE_EARNINGS.BTN_FREE" : "SCREEN_OFFLINE_EARNINGS.BTN_WATCH_AD");
        _btnRewardBonus_Gems.IsInteractable = !HasMultiplier && CanAffordMultiplier;
        if (isFree || HasMultiplier)
        {
            _adBtnStateController.PauseController();
            _btnRewardBonus_RewardVid.IsInteractable = !HasMultiplier;
        }
        else
        {
            _adBtnStateController.RunController();
        }
    }

    private void OnAdOver(bool isRewarded)
    {
        ControllerOfflineEarnings._pIsShowingOfflineEarningsAd = false;
        if (isRewarded)
            Multiply(Tuning._pOfflineEarningsBonusMultiplier_RewardVid);
    }

    private void Multiply(float multiplier)
    {
        Controller._pMultiplier = multiplier;
        OfferMultipliers();
        CalculateEarnings(andUpdateUI: true);
        _coinEffect.Restart();
        PlayGuiSound(eGuiSounds.GUI_EARNCOIN);
    }

    private void CreateUICoinRewards()
    {
        var from = Elements.MiddleOf(_gameObjectReward);
        _gameObjectReward.Object.SetActive(false);
        ScreenLayerReward.CreateUIRewards_FloatToTop(
            UIReward.eRewardType.COIN,
            FlyingCoins,
            from,
            Controller.TakeOfflineEarnings() / FlyingCoins,
            eRewardSource.OFFLINE_EARNINGS,
            UIReward.eInitialImpulse.EXPLODE,
            playAudio: true
        );
    }
}
