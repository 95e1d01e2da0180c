/*
 * Shows the coins held by ControllerOfflineEarnings and pays them out on collecting. OnShowScreen
 * clears the multiplier flag and fills in the texts; OnBtnGems may then charge gems and set the
 * flag; OnBtnCollect hands the resulting factor to the controller and closes the screen.
 * Multiplier feeds both the displayed amount and the payout, so the two use the same factor.
 */
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Store;

/// <summary>What the ships earned while the player was away. Gems multiply it once.</summary>
public sealed class ScreenOfflineEarnings : ScreenBaseProject<ScreenOfflineEarnings>
{
    /// <summary>
    /// A fixed number for show; the amount paid doesn't depend on it.
    /// </summary>
    private const int FlyingCoins = 16;

    public InterfaceRect? _gameObjectReward;
    public Label? _textOfflineEarnings;

    /// <summary>Hidden when the coins wait since an earlier absence.</summary>
    public SceneObject? _timeLimitPanel;
    public Label? _txtOfflineTime;
    public Label? _txtLimit;
    public ProgressBar? _barCurrent;
    public Button? _btnRewardBonus_Gems;
    public Label? _txtGemsBonus;
    public Label? _txtGemsBonusCost;

    private bool _isGemsMultiplier;

    private static ControllerOfflineEarnings Controller => ControllerOfflineEarnings._pInstance;

    private static GameData Tuning => GameData._pInstance;

    private double Multiplier => _isGemsMultiplier ? Tuning._pOfflineEarningsBonusMultiplier_Gems : 1;

    /// <summary>
    /// Going back collects as well, so leaving this way doesn't forfeit the coins.
    /// </summary>
    protected override Action BackAction => OnBtnCollect;

    public void OnBtnGems()
    {
        double cost = Tuning._pOfflineEarningsBonusMultiplier_GemsCost;
        if (_pIsInputBlocked || _isGemsMultiplier || !ControllerCurrency.GemsCanAfford(cost))
            return;
        // The gems go first, then the flag that raises Multiplier. Once it is set, the guard above
        // turns down a second charge in the same showing.
        ControllerCurrency.GemsRemove(cost, ControllerCurrency.ECurrencySpendReason.OFFLINE_EARNING_MULTIPLIER);
        _isGemsMultiplier = true;
        ShowAmount();
        PlayGuiSound(eGuiSounds.GUI_EARNCOIN);
    }

    /// <summary>Once; the coins belong to the player before they fly.</summary>
    public void OnBtnCollect()
    {
        if (_pIsInputBlocked || Controller._pOfflineEarnings <= 0)
            return;
        BlockInput();
        // Taken before EndFlow, while the screen is still up.
        var from = Elements.MiddleOf(_gameObjectReward!);
        Controller.Collect(Multiplier);
        EndFlow();
        ScreenLayerReward.CreateUIRewards_FloatToTop(
            UIReward.eRewardType.COIN,
            FlyingCoins,
            from,
            UIReward.eInitialImpulse.EXPLODE,
            playAudio: true
        );
        // Only sound follows: the coins are already collected, so returning here costs the player
        // nothing.
        if (!SoundFacade._pExists)
            return;
        SoundFacade._pInstance.DipVolume(SoundFacade.eGroup.MUSIC_MASTER, 0.2f, attack: 0.1f, hold: 1, release: 0.5f);
        SoundFacade._pInstance.PlayOneShotSFX("GUI_CLAIM_REWARD");
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        // Has to precede ShowAmount, which reads the flag for the amount and for the gems button.
        _isGemsMultiplier = false;
        double cost = Tuning._pOfflineEarningsBonusMultiplier_GemsCost;
        _txtGemsBonus!.Text = string.Format(Localise("SCREEN_OFFLINE_EARNINGS.BONUS_MULTIPLIER"), Tuning._pOfflineEarningsBonusMultiplier_Gems);
        _txtGemsBonusCost!.Text = GlobalDefines.DoubleToFormattedString(cost, "");
        _timeLimitPanel!.SetActive(Controller._pTimeSinceLastSession > TimeSpan.Zero);
        _txtOfflineTime!.Text = string.Format(
            Localise("SCREEN_OFFLINE_EARNINGS.OFFLINE_TIME"),
            Controller._pTimeSinceLastSession.ToStringDHMS()
        );
        _txtLimit!.Text = string.Format(Localise("SCREEN_OFFLINE_EARNINGS.LIMIT_TITLE"), Controller._pEarningsCapHours);
        // The cast applies to the hours before the division: 3 capped hours under a limit of 12
        // fill 0.25 of the bar.
        _barCurrent!.Value = Scalars.Clamp01((float)Controller._pTimeSinceLastSession_Capped.TotalHours / Controller._pEarningsCapHours);
        ShowAmount();
    }

    /// <summary>
    /// Runs again after gems are spent: with a multiplier of 3, a displayed 500 becomes 1500 and
    /// the gems button stops responding.
    /// </summary>
    private void ShowAmount()
    {
        _textOfflineEarnings!.Text = GlobalDefines.DoubleToFormattedString(Controller._pOfflineEarnings * Multiplier, "<#FFFA53>");
        _btnRewardBonus_Gems!.IsInteractable =
            !_isGemsMultiplier && ControllerCurrency.GemsCanAfford(Tuning._pOfflineEarningsBonusMultiplier_GemsCost);
    }
}
