/*
 * Keeps the player's coins, gems, earnings per second, level and level progress on display, and
 * gives flying rewards a place to land. OnUpdate polls the game's controllers in each frame, and
 * UpdateStats compares what it reads with the values shown last, so that only a difference touches
 * a label or the bar. The idle boost is the exception: it is drawn on showing and then on each
 * change event, between OnShowScreen and OnExitScreen. Callers outside ask for an icon's position
 * and then pulse that icon, with or without a sound.
 */
using System.Globalization;
using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Game.Ui;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>What the player has, earns and has become. Rewards fly to its icons.</summary>
public sealed class ScreenLayerStatsPanel : ScreenBaseProject<ScreenLayerStatsPanel>
{
    public const string SortingLayerOverPopups = "StatsBarOverPopup";
    private const string LOCALE_ID_SEC = "TEXT_SEC";
    private const float EmptyBarWidth = 5;

    public Label _txtLevel = null!;
    public Label _txtCoins = null!;
    public Label _txtEarnings = null!;
    public Label _txtGems = null!;

    /// <summary>Grows to the width of its parent.</summary>
    public InterfaceRect _xpProgressBar = null!;

    public ClipPlayer _animCoins = null!;
    public ClipPlayer _animGems = null!;
    public ClipPlayer _animProgress = null!;
    public InterfaceRect _transformCoin = null!;
    public InterfaceRect _transformGems = null!;
    public InterfaceRect _transformProgress = null!;
    public UI_IdleBoostFX _boostFx = null!;

    /// <summary>
    /// The three old values start at -1, which lies below what a level, a share or an income
    /// normally is, so the first UpdateStats fills in their texts and the bar even when the real
    /// value is 0.
    /// </summary>
    private int _oldPlayerLevelValue = -1;
    private float _oldLevelProgressValue = -1;
    private double _oldEarningsValue = -1;
    private RunningNumber _coins = new();
    private RunningNumber _gems = new();
    /// <summary>
    /// Read once in OnRegisterScreen, before the setter of _pIsInFrontOfPopups can replace it, and
    /// needed there to put the panel back.
    /// </summary>
    private int _initialSortingLayer;

    /// <summary>Over the popups, so that the player sees what lands in it.</summary>
    public bool _pIsInFrontOfPopups
    {
        get => _pCanvas!.SortingLayer == SORTING_LAYER_ID__STATS_BAR_OVER_POPUP;
        set => _pCanvas!.SortingLayer = value ? SORTING_LAYER_ID__STATS_BAR_OVER_POPUP : _initialSortingLayer;
    }

    private static int SORTING_LAYER_ID__STATS_BAR_OVER_POPUP => SortingLayers.Id(SortingLayerOverPopups);

    public Vector2 GetCoinIconScreenPosition() => Elements.MiddleOf(_transformCoin);

    public Vector2 GetGemsIconScreenPosition() => Elements.MiddleOf(_transformGems);

    public Vector2 GetProgressScreenPosition() => Elements.MiddleOf(_transformProgress);

    /// <summary>
    /// The icon moves in either case; playAudio only decides whether a sound name or null reaches
    /// Pulse.
    /// </summary>
    public void PulseCoins(bool playAudio) => Pulse(_animCoins, playAudio ? "GUI_EARNCOIN" : null);

    public void PulseGems(bool playAudio) => Pulse(_animGems, playAudio ? "GUI_EARNGEM" : null);

    public void PulseProgress(bool playAudio) => Pulse(_animProgress, playAudio ? "GUI_COLLECTXP" : null);

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        _initialSortingLayer = _pCanvas!.SortingLayer;
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _animCoins.SetToFirstFrameOfAnim();
        _animGems.SetToFirstFrameOfAnim();
        _animProgress.SetToFirstFrameOfAnim();
        // The event only tells of later changes, so the handler is also called once by hand to
        // draw the boost that is already running. OnExitScreen has to remove it again, or each
        // further visit would add another call per change.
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

    private static void Pulse(ClipPlayer icon, string? sound)
    {
        icon.RewindAndPlay();
        // A null sound means a silent pulse. The facade is asked for its existence first, so the
        // animation also works where there is no sound.
        if (sound is not null && SoundFacade._pExists)
            SoundFacade._pInstance.PlayOneShotSFX(sound);
    }

    /// <summary>Texts are only made anew when their value has changed.</summary>
    private void UpdateStats()
    {
        // The text shows the running value and not the balance itself, so it can count towards its
        // target over several frames. The characters are written to a buffer on the stack, which
        // spares a new string for each step of the count; the buffer is gone once this method
        // returns.
        if (_coins.RunTo(ControllerCurrency._pCoins))
            _txtCoins.SetText(GlobalDefines.FormatDouble(stackalloc char[GlobalDefines.LongestNumber], _coins.Shown, GlobalDefines.COINS_COLOUR_STRING));
        // Without a loaded grid the earnings count as 0, which is then shown like any other value.
        double earnings = MergeManager._pInstance.OrNone() is { _pIsAGridLoaded: true } grid
            ? Earnings.GetEarningsPerSecond(grid._pCurrentlyLoadedGrid)
            : 0;
        if (HasChanged(ref _oldEarningsValue, earnings))
            _txtEarnings.Text = GlobalDefines.DoubleToFormattedString(earnings, GlobalDefines.COINS_COLOUR_STRING) + Localise(LOCALE_ID_SEC);
        if (_gems.RunTo(ControllerCurrency._pGems))
            _txtGems.Text = _gems.Shown.ToString("N0", CultureInfo.InvariantCulture);
        if (HasChanged(ref _oldPlayerLevelValue, ControllerProgression._pPlayerLevel))
            _txtLevel.Text = GlobalDefines.LevelToFormattedString(_oldPlayerLevelValue);
        // HasChanged has already stored the new progress in the field when the width is worked
        // out. The bar runs from 5 units at progress 0 to the parent's width at 1: in a parent 205
        // wide, progress 0.5 gives 105.
        if (HasChanged(ref _oldLevelProgressValue, ControllerProgression._pPlayerLevelProgressNormalised))
            _xpProgressBar.Width = Scalars.Lerp(EmptyBarWidth, _xpProgressBar.ParentRect!.Width, _oldLevelProgressValue);
    }

    /// <summary>Cut off, except for what binary fractions lack: 0.3 is 30.</summary>
    private static int WholePercent(float share) => (int)(MathF.Round(share * 1000) / 10);

    /// <summary>
    /// Stores the new value in the caller's field before it returns true, so callers can read the
    /// field straight away. Equals also treats NaN as equal to NaN, which == would not, so such a
    /// value isn't written again in each frame.
    /// </summary>
    private static bool HasChanged<T>(ref T shown, T value)
        where T : IEquatable<T>
    {
        if (shown.Equals(value))
            return false;
        shown = value;
        return true;
    }

    private void OnIdleBoostChanged()
    {
        float bonus = ControllerTimedEarningBoosts._pInstance._pTotalBonus;
        // The bonus is a factor, so 1 means no boost. Above it only the extra part is shown: a
        // factor of 1.255 leaves 0.255, which rounds to 255 thousandths and is cut to 25.
        if (bonus <= 1)
        {
            _boostFx.Hide();
            return;
        }
        _boostFx.SetText(WholePercent(bonus - 1).ToString(CultureInfo.InvariantCulture));
        _boostFx.Show();
    }
}
