using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>
/// Pays what the merge grids earn: the one that the player is at every second; all others, and every grid while the game
/// is closed, at a lower rate, in coins that wait for the player's return to that grid. A grid remembers until when it is
/// paid, so that no second is paid twice or forgotten, whatever becomes of the program and of the clock.
/// </summary>
public sealed partial class ControllerOfflineEarnings : MonoSingleton<ControllerOfflineEarnings>
{
    private const string DebugLogPrefix = "ControllerOfflineEarnings - ";
    private const double UpdateEarningsInterval = 1;

    /// <summary>In seconds. When frames are further apart the machine has slept, and the player was away.</summary>
    private const double LongestStall = 5;

    private static readonly Saved<double> _offlineEarnings = Saved.Double("OE_WAITING");
    private static readonly Saved<float> _multiplier = Saved.Float("OE_MULTIPLIER", 1);

    private Absence _absence;
    private DateTime _paidUntil;
    private double _timeOfLastPayment;
    private DateTime _dateOfLastFrame;
    private TrackId? _gridToReturnTo;

    /// <summary>The player has left a grid; what still waits there can be taken.</summary>
    public event Action? SessionEnded;

    /// <summary>Set while a video plays that the player watches for these earnings: the game may be put away for it.</summary>
    public bool IsShowingOfflineEarningsAd { get; set; }

    /// <summary>Nothing is earned at a grid while the player can't see the coins come.</summary>
    public bool IsIncomeShown
    {
        get;
        set
        {
            if (CurrentGrid is { } track)
                PayLiveEarnings(track);
            field = value;
        }
    } = true;

    /// <summary>None during races, and in all other scenes without a grid.</summary>
    public TrackId? CurrentGrid { get; private set; }

    /// <summary>Coins that wait for the player, before they are multiplied.</summary>
    public double OfflineEarnings => _offlineEarnings.Value;

    /// <summary>What the player has paid or watched a video for: once, until the coins are taken.</summary>
    public float Multiplier
    {
        get => _multiplier.Value;
        set => _multiplier.Value = value;
    }

    /// <summary>How long the player was away from this grid.</summary>
    public TimeSpan TimeSinceLastSession => _absence.Time;

    /// <summary>How much of it was paid.</summary>
    public TimeSpan TimeSinceLastSessionCapped => _absence.TimePaid;

    /// <summary>The player comes to a grid.</summary>
    public void OnMergeGridSessionStart(TrackId track)
    {
        if (CurrentGrid == track)
            return;
        OnMergeGridSessionEnd();
        CurrentGrid = track;
        PayAbsence(track);
    }

    /// <summary>The player leaves it, for another one, a race or for good.</summary>
    public void OnMergeGridSessionEnd()
    {
        if (CurrentGrid is not { } track)
            return;
        Tell($"{nameof(OnMergeGridSessionEnd)}: {track}");
        PayLiveEarnings(track);
        CurrentGrid = null;
        SessionEnded.Raise();
    }

    /// <summary>Lets the player leave the grid and come back after so long, for samples.</summary>
    public void ComeBackAfter(TrackId track, TimeSpan absence)
    {
        OnMergeGridSessionEnd();
        SaveDataFacade.SetDateTime(LastTimeKeyOf(track), InternetTime.FallbackNow - absence);
        OnMergeGridSessionStart(track);
    }

    /// <summary>What waits on a grid that the player is not at, before it is multiplied.</summary>
    public double CalculateEarningsSinceLastMergeGridSessionEnded(TrackId track) => GetAbsence(track).Coins;

    /// <summary>All that waits, multiplied; whoever takes it gives it to the player.</summary>
    public double TakeOfflineEarnings()
    {
        double coins = OfflineEarnings * Multiplier;
        _offlineEarnings.Value = 0;
        Multiplier = 1;
        return coins;
    }

    protected override void OnInitialise()
    {
        AppOpenCloseEvents.AppClosed += PutAway;
        AppOpenCloseEvents.AppOpened += TakeUp;
    }

    protected override void OnDestroyed()
    {
        AppOpenCloseEvents.AppClosed -= PutAway;
        AppOpenCloseEvents.AppOpened -= TakeUp;
        base.OnDestroyed();
    }

    protected override void OnUpdate()
    {
        if (CurrentGrid is not { } track)
            return;
        if (HasSlept())
        {
            PutAway();
            TakeUp();
        }
        else if (Clock.RealTime - _timeOfLastPayment >= UpdateEarningsInterval)
        {
            PayLiveEarnings(track);
        }
    }

    private static void Tell(string message) => Log.Info(DebugLogPrefix + message);

    private static string LastTimeKeyOf(TrackId track) => $"OE_LD{track}";

    /// <summary>In seconds.</summary>
    private static Saved<double> PaidAheadAt(TrackId track) => Saved.Double($"OE_AHEAD{track}");

    private Absence GetAbsence(TrackId track)
    {
        var lastTime = SaveDataFacade.GetDateTime(LastTimeKeyOf(track), default);
        if (lastTime == default)
        {
            Tell("No saved last session time, this must be our first run.");
            return default;
        }
        var now = InternetTime.FallbackNow;
        var away = now - lastTime;
        Tell($"It has been {away} seconds since the last session");
        var paidAhead = TimeSpan.FromSeconds(PaidAheadAt(track).Value);
        if (away.TotalSeconds > GameData.Instance.MinimumOfflineTimeSecondsForEarnings)
            return new Absence(away, Cap(away), paidAhead, Earnings.GetEarningsPerSecond(track, getOfflineEarnings: true));
        Tell("This is not enough time to allow offline earning rewards.");
        return new Absence(away, default, paidAhead, 0);
    }

    private void PayAbsence(TrackId track)
    {
        _absence = GetAbsence(track);
        _paidUntil = InternetTime.FallbackNow;
        if (_absence.IsOwed)
            _paidUntil -= _absence.Time;
        SaveDataFacade.SetDateTime(LastTimeKeyOf(track), _paidUntil);
        PaidAheadAt(track).Value = GetPaidAhead().TotalSeconds;
        _timeOfLastPayment = Clock.RealTime;
        _dateOfLastFrame = InternetTime.FallbackNow;
        _offlineEarnings.Value += _absence.Coins;
        Tell($"{nameof(OnMergeGridSessionStart)}: {track}, {nameof(_offlineEarnings)} = {OfflineEarnings}");
    }

    /// <summary>
    /// A clock that was set back has paid for time that never was. The next absences make up for it, however often the clock
    /// goes back and forth; but a year that never was costs no more than it can have paid.
    /// </summary>
    private TimeSpan GetPaidAhead() =>
        _absence.Time < TimeSpan.Zero ? Cap(_absence.PaidAhead - _absence.Time) : _absence.PaidAhead - _absence.TimeMadeUp;

    /// <summary>A long stall is no play: it stays owed.</summary>
    private void PayLiveEarnings(TrackId track)
    {
        double seconds = Clock.RealTime - _timeOfLastPayment;
        _timeOfLastPayment = Clock.RealTime;
        if (seconds > LongestStall)
            return;
        if (IsIncomeShown)
            ControllerCurrency.CoinsAdd(Earnings.GetEarningsPerSecond(track) * seconds, ControllerCurrency.CurrencySource.IDLE_INCOME);
        _paidUntil += TimeSpan.FromSeconds(seconds);
        SaveDataFacade.SetDateTime(LastTimeKeyOf(track), _paidUntil);
    }

    /// <summary>On many systems the program's own clock sleeps with the machine; only the date tells.</summary>
    private bool HasSlept()
    {
        var before = _dateOfLastFrame;
        _dateOfLastFrame = InternetTime.FallbackNow;
        return (_dateOfLastFrame - before).TotalSeconds > LongestStall;
    }

    private void PutAway()
    {
        if (IsShowingOfflineEarningsAd)
            return;
        _gridToReturnTo = CurrentGrid;
        OnMergeGridSessionEnd();
    }

    private void TakeUp()
    {
        if (_gridToReturnTo is { } track)
            OnMergeGridSessionStart(track);
        _gridToReturnTo = null;
    }

    /// <summary>Time without the player on a grid.</summary>
    /// <param name="Time">Less than nothing when the clock was set back.</param>
    /// <param name="TimeCounted">What is paid of it, unless that was paid ahead.</param>
    private readonly record struct Absence(TimeSpan Time, TimeSpan TimeCounted, TimeSpan PaidAhead, double EarningsPerSecond)
    {
        public TimeSpan TimeMadeUp => TimeCounted < PaidAhead ? TimeCounted : PaidAhead;

        public TimeSpan TimePaid => TimeCounted - TimeMadeUp;

        /// <summary>It was too short to be paid, and counts with the next one.</summary>
        public bool IsOwed => Time > TimeSpan.Zero && TimeCounted == TimeSpan.Zero;

        public double Coins => TimePaid.TotalSeconds * EarningsPerSecond;
    }
}
