using System.Globalization;
using System.Numerics;
using GameDefines;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>What the player has, earns and has become. Rewards fly to its icons.</summary>
public sealed class ScreenLayerStatsPanel : ScreenBaseProject<ScreenLayerStatsPanel>
{
    private const string CoinUnitColour = "<#FFFA53>";

    public Label? _txtLevel;
    public Label? _txtCoins;
    public Label? _txtEarnings;
    public Label? _txtGems;
    public ProgressBar? _xpProgressBar;
    public ClipPlayer? _animCoins;
    public ClipPlayer? _animGems;
    public ClipPlayer? _animProgress;
    public SceneObject? _boostFx;
    public Label? _txtBoost;

    private int _oldPlayerLevelValue = -1;
    private double _oldCoinsValue = -1;
    private double _oldGemsValue = -1;
    private double _oldEarningsValue = -1;

    public Vector2 GetCoinIconScreenPosition() => MiddleOf(_animCoins);

    public Vector2 GetGemsIconScreenPosition() => MiddleOf(_animGems);

    public Vector2 GetProgressScreenPosition() => MiddleOf(_animProgress);

    public void PulseCoins(bool playAudio) => Pulse(_animCoins, playAudio ? "GUI_EARNCOIN" : null);

    public void PulseGems(bool playAudio) => Pulse(_animGems, playAudio ? "GUI_EARNGEM" : null);

    public void PulseProgress(bool playAudio) => Pulse(_animProgress, playAudio ? "GUI_COLLECTXP" : null);

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        ControllerTimedEarningBoosts._pInstance._OnBonusChanged += OnIdleBoostChanged;
        OnIdleBoostChanged();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        ControllerTimedEarningBoosts._pInstance._OnBonusChanged -= OnIdleBoostChanged;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        UpdateStats();
    }

    private static Vector2 MiddleOf(ClipPlayer? icon) =>
        icon ? Elements.MiddleOf((InterfaceRect)icon!.Transform) : Vector2.Zero;

    private static void Pulse(ClipPlayer? icon, string? sound)
    {
        if (icon)
        {
            icon!.Rewind();
            icon.Play();
        }
        if (sound is not null && SoundFacade._pExists)
            SoundFacade._pInstance.PlayOneShotSFX(sound);
    }

    /// <summary>Texts are only made anew when their value has changed.</summary>
    private void UpdateStats()
    {
        if (HasChanged(ref _oldCoinsValue, ControllerCurrency._pCoins - InFlight(UIReward.eRewardType.COIN)))
            _txtCoins!.Text = GlobalDefines.DoubleToFormattedString(_oldCoinsValue, CoinUnitColour);
        double earnings = MergeManager._pInstance.OrNone() is { _pIsAGridLoaded: true } grid
            ? Earnings.GetEarningsPerSecond(grid._pCurrentlyLoadedGrid)
            : 0;
        if (HasChanged(ref _oldEarningsValue, earnings))
            _txtEarnings!.Text = GlobalDefines.DoubleToFormattedString(_oldEarningsValue, CoinUnitColour) + Localise("TEXT_SEC");
        if (HasChanged(ref _oldGemsValue, ControllerCurrency._pGems - InFlight(UIReward.eRewardType.GEM)))
            _txtGems!.Text = _oldGemsValue.ToString("N0", CultureInfo.InvariantCulture);
        int level = ControllerProgression._pPlayerLevel;
        if (level != _oldPlayerLevelValue)
            _txtLevel!.Text = GlobalDefines.LevelToFormattedString(_oldPlayerLevelValue = level);
        _xpProgressBar!.Value = ControllerProgression._pPlayerLevelProgressNormalised;
    }

    private static double InFlight(UIReward.eRewardType type) => ScreenLayerReward._pInstance.OrNone()?.InFlight(type) ?? 0;

    private static bool HasChanged(ref double shown, double value)
    {
        if (shown == value)
            return false;
        shown = value;
        return true;
    }

    private void OnIdleBoostChanged()
    {
        double bonus = ControllerTimedEarningBoosts._pInstance._pTotalBonus;
        _boostFx.OrNone()?.SetActive(bonus > 1);
        if (_txtBoost)
            _txtBoost!.Text = $"+{(int)((bonus - 1) * 100)}%";
    }
}
