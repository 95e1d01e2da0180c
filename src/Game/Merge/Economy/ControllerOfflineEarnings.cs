using GameDefines;
using OrvikEngine;
using OrvikEngine.SaveData;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Store;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>
/// Pays what the merge grids earn: the one that the player is at every second; all others, and every grid while the game
/// is closed, at a lower rate, in coins that wait for the player's return to that grid. A grid remembers until when it is
/// paid, so that no second is paid twice or forgotten, whatever becomes of the program and of the clock.
/// </summary>
public sealed partial class ControllerOfflineEarnings : OrvikMonoSingleton<ControllerOfflineEarnings>
{
    private const string DEBUG_LOG_PREFIX = "ControllerOfflineEarnings - ";
    private const string SAVE_KEY_LAST_TIME = "OE_LD";
    private const float DELAY_BEFORE_DISPLAY_OFFLINE_EARNINGS = 1.5f;
    private const double UPDATE_EARNINGS_INTERVAL = 1;

    /// <summary>In seconds. When frames are further apart the machine has slept, and the player was away.</summary>
    private const double LongestStall = 5;

    private static readonly SaveDataValue<double> _offlineEarnings = new("OE_WAITING", SaveDataFacade.GetDouble, SaveDataFacade.SetDouble, 0);
    private static readonly SaveDataValue<float> _multiplier = new("OE_MULTIPLIER", SaveDataFacade.GetFloat, SaveDataFacade.SetFloat, 1);

    private Absence _absence;
    private DateTime _paidUntil;
    private double _timeOfLastPayment;
    private DateTime _dateOfLastFrame;
    private float _delayBeforeDisplayOfflineEarnings;
    private eTrackID? _gridToReturnTo;

    /// <summary>Set while a video plays that the player watches for these earnings: the game may be put away for it.</summary>
    public static bool _pIsShowingOfflineEarningsAd { get; set; }

    /// <summary>None during races, and in all other scenes without a grid.</summary>
    public eTrackID? _pCurrentGrid { get; private set; }

    /// <summary>Coins that wait for the player, before they are multiplied.</summary>
    public double _pOfflineEarnings => _offlineEarnings._pValue;

    /// <summary>What the player has paid or watched a video for: once, until the coins are taken.</summary>
    public float _pMultiplier
    {
        get => _multiplier._pValue;
        set => _multiplier._pValue = value;
    }

    /// <summary>How long the player was away from this grid.</summary>
    public TimeSpan _pTimeSinceLastSession => _absence.Time;

    /// <summary>How much of it was paid.</summary>
    public TimeSpan _pTimeSinceLastSession_Capped => _absence.TimePaid;

    /// <summary>The popup comes as soon as nothing else wants the player's attention.</summary>
    public bool _pIsReadyToDisplayOfflineEarnings { get; private set; }

    /// <summary>The player comes to a grid.</summary>
    public void OnMergeGridSessionStart(eTrackID track)
    {
        if (_pCurrentGrid == track)
            return;
        OnMergeGridSessionEnd();
        _pCurrentGrid = track;
        PayAbsence(track);
    }

    /// <summary>The player leaves it, for another one, a race or for good.</summary>
    public void OnMergeGridSessionEnd()
    {
        if (_pCurrentGrid is not { } track)
            return;
        Tell($"{nameof(OnMergeGridSessionEnd)}: {track}");
        PayLiveEarnings(track);
        _pCurrentGrid = null;
        _pIsReadyToDisplayOfflineEarnings = false;
        if (ScreenOfflineEarnings._pInstance.OrNone() is not { _pIsShowing: true } popup)
            return;
        ControllerCurrency.CoinsAdd(TakeOfflineEarnings(), ControllerCurrency.ECurrencySource.OFFLINE_EARNINGS);
        popup.EndFlow();
    }

    /// <summary>What waits on a grid that the player is not at.</summary>
    public double CalculateEarningsSinceLastMergeGridSessionEnded(eTrackID track) => GetAbsence(track).Coins;

    /// <summary>All that waits, multiplied; whoever takes it gives it to the player.</summary>
    public double TakeOfflineEarnings()
    {
        double coins = _pOfflineEarnings * _pMultiplier;
        _offlineEarnings._pValue = 0;
        _pMultiplier = 1;
        return coins;
    }

    protected override void OnInitialise()
    {
        _pIsShowingOfflineEarningsAd = false;
        AppOpenCloseEvents._pOnAppClose += PutAway;
        AppOpenCloseEvents._pOnAppOpen += TakeUp;
    }

    protected override void OnDestroyed()
    {
        AppOpenCloseEvents._pOnAppClose -= PutAway;
        AppOpenCloseEvents._pOnAppOpen -= TakeUp;
        base.OnDestroyed();
    }

    protected override void OnUpdate()
    {
        if (_pCurrentGrid is not { } track)
            return;
        if (HasSlept())
        {
            PutAway();
            TakeUp();
        }
        else if (Clock.RealTime - _timeOfLastPayment >= UPDATE_EARNINGS_INTERVAL)
        {
            PayLiveEarnings(track);
        }
        if (_pIsReadyToDisplayOfflineEarnings && ScreenHelper._pHudOnTop && MergeManager._pInstance is not { _pDragging: true })
            DisplayOfflineEarnings();
    }

    private static void Tell(string message) => Log.Info(DEBUG_LOG_PREFIX + message);

    private static string LastTimeKey(eTrackID track) => $"{SAVE_KEY_LAST_TIME}{track}";

    private Absence GetAbsence(eTrackID track)
    {
        if (!SaveDataFacade.HasKey(LastTimeKey(track)))
        {
            Tell("No saved last session time, this must be our first run.");
            return default;
        }
        var now = InternetTime._pFallbackNow;
        var away = now - SaveDataFacade.GetDateTime(LastTimeKey(track), now);
        Tell($"It has been {away} seconds since the last session");
        if (away.TotalSeconds > GameData._pInstance._pMinimumOfflineTimeSecondsForEarnings)
            return new Absence(away, Cap(away), Earnings.GetEarningsPerSecond(track, getOfflineEarnings: true));
        Tell("This is not enough time to allow offline earning rewards.");
        return new Absence(away, default, 0);
    }

    private void PayAbsence(eTrackID track)
    {
        _absence = GetAbsence(track);
        _paidUntil = GetPaidUntil();
        SaveDataFacade.SetDateTime(LastTimeKey(track), _paidUntil);
        _timeOfLastPayment = Clock.RealTime;
        _dateOfLastFrame = InternetTime._pFallbackNow;
        _offlineEarnings._pValue += _absence.Coins;
        _pIsReadyToDisplayOfflineEarnings = _pOfflineEarnings > 0;
        _delayBeforeDisplayOfflineEarnings = DELAY_BEFORE_DISPLAY_OFFLINE_EARNINGS;
        Tell($"{nameof(OnMergeGridSessionStart)}: {track}, {nameof(_offlineEarnings)} = {_pOfflineEarnings}");
    }

    /// <summary>
    /// An absence that is too short to be paid stays owed. A clock that was set back pays no hour twice, but a year that
    /// never was doesn't stop the earnings either: it costs no more than it can have paid.
    /// </summary>
    private DateTime GetPaidUntil()
    {
        var now = InternetTime._pFallbackNow;
        if (_absence.TimePaid > TimeSpan.Zero)
            return now;
        var latest = now.AddHours(_pEarningsCapHours);
        return _absence.Time > now - latest ? now - _absence.Time : latest;
    }

    /// <summary>A long stall is no play: it stays owed.</summary>
    private void PayLiveEarnings(eTrackID track)
    {
        double seconds = Clock.RealTime - _timeOfLastPayment;
        _timeOfLastPayment = Clock.RealTime;
        if (seconds > LongestStall)
            return;
        ControllerCurrency.CoinsAdd(Earnings.GetEarningsPerSecond(track) * seconds, ControllerCurrency.ECurrencySource.IDLE_INCOME);
        _paidUntil += TimeSpan.FromSeconds(seconds);
        SaveDataFacade.SetDateTime(LastTimeKey(track), _paidUntil);
    }

    /// <summary>On many systems the program's own clock sleeps with the machine; only the date tells.</summary>
    private bool HasSlept()
    {
        var before = _dateOfLastFrame;
        _dateOfLastFrame = InternetTime._pFallbackNow;
        return (_dateOfLastFrame - before).TotalSeconds > LongestStall;
    }

    private void DisplayOfflineEarnings()
    {
        if (_delayBeforeDisplayOfflineEarnings > 0)
            _delayBeforeDisplayOfflineEarnings -= Clock.UnscaledDelta;
        else if (ScreenOfflineEarnings._pInstance.OrNone() is { } popup)
            _pIsReadyToDisplayOfflineEarnings = !Facades<ScreenFacade>.Instance.ShowPopupOverlay(popup);
    }

    private void PutAway()
    {
        if (_pIsShowingOfflineEarningsAd)
            return;
        _gridToReturnTo = _pCurrentGrid;
        OnMergeGridSessionEnd();
    }

    private void TakeUp()
    {
        if (_gridToReturnTo is { } track)
            OnMergeGridSessionStart(track);
        _gridToReturnTo = null;
    }

    /// <summary>Time without the player on a grid, and how much of it is paid.</summary>
    private readonly record struct Absence(TimeSpan Time, TimeSpan TimePaid, double EarningsPerSecond)
    {
        public double Coins => TimePaid.TotalSeconds * EarningsPerSecond;
    }
}
