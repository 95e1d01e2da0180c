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
    private const string SaveKeyLastTime = "OE_LD";
    private const double UpdateEarningsInterval = 1;

    /// <summary>In seconds. When frames are further apart the machine has slept, and the player was away.</summary>
    private const double LongestStall = 5;

    private static readonly SaveDataValue<double> _offlineEarnings = new("OE_WAITING", SaveDataFacade.GetDouble, SaveDataFacade.SetDouble, 0);
    private static readonly SaveDataValue<float> _multiplier = new("OE_MULTIPLIER", SaveDataFacade.GetFloat, SaveDataFacade.SetFloat, 1);

    private Absence _absence;
    private DateTime _paidUntil;
    private double _timeOfLastPayment;
    private DateTime _dateOfLastFrame;
    private TrackId? _gridToReturnTo;

    /// <summary>The player has left a grid; what still waits there can be taken.</summary>
    public event Action? SessionEnded;

    /// <summary>Set while a video plays that the player watches for these earnings: the game may be put away for it.</summary>
    public static bool IsShowingOfflineEarningsAd { get; set; }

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

    /// <summary>What waits on a grid that the player is not at.</summary>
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
        IsShowingOfflineEarningsAd = false;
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

    private static string LastTimeKey(TrackId track) => $"{SaveKeyLastTime}{track}";

    private Absence GetAbsence(TrackId track)
    {
        if (!SaveDataFacade.HasKey(LastTimeKey(track)))
        {
            Tell("No saved last session time, this must be our first run.");
            return default;
        }
        var now = InternetTime.FallbackNow;
        var away = now - SaveDataFacade.GetDateTime(LastTimeKey(track), now);
        Tell($"It has been {away} seconds since the last session");
        if (away.TotalSeconds > GameData.Instance.MinimumOfflineTimeSecondsForEarnings)
            return new Absence(away, Cap(away), Earnings.GetEarningsPerSecond(track, getOfflineEarnings: true));
        Tell("This is not enough time to allow offline earning rewards.");
        return new Absence(away, default, 0);
    }

    private void PayAbsence(TrackId track)
    {
        _absence = GetAbsence(track);
        _paidUntil = GetPaidUntil();
        SaveDataFacade.SetDateTime(LastTimeKey(track), _paidUntil);
        _timeOfLastPayment = Clock.RealTime;
        _dateOfLastFrame = InternetTime.FallbackNow;
        _offlineEarnings.Value += _absence.Coins;
        Tell($"{nameof(OnMergeGridSessionStart)}: {track}, {nameof(_offlineEarnings)} = {OfflineEarnings}");
    }

    /// <summary>
    /// An absence that is too short to be paid stays owed. A clock that was set back pays no hour twice, but a year that
    /// never was doesn't stop the earnings either: it costs no more than it can have paid.
    /// </summary>
    private DateTime GetPaidUntil()
    {
        var now = InternetTime.FallbackNow;
        if (_absence.TimePaid > TimeSpan.Zero)
            return now;
        var latest = now.AddHours(EarningsCapHours);
        return _absence.Time > now - latest ? now - _absence.Time : latest;
    }

    /// <summary>A long stall is no play: it stays owed.</summary>
    private void PayLiveEarnings(TrackId track)
    {
        double seconds = Clock.RealTime - _timeOfLastPayment;
        _timeOfLastPayment = Clock.RealTime;
        if (seconds > LongestStall)
            return;
        ControllerCurrency.CoinsAdd(Earnings.GetEarningsPerSecond(track) * seconds, ControllerCurrency.CurrencySource.IdLE_INCOME);
        _paidUntil += TimeSpan.FromSeconds(seconds);
        SaveDataFacade.SetDateTime(LastTimeKey(track), _paidUntil);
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

    /// <summary>Time without the player on a grid, and how much of it is paid.</summary>
    private readonly record struct Absence(TimeSpan Time, TimeSpan TimePaid, double EarningsPerSecond)
    {
        public double Coins => TimePaid.TotalSeconds * EarningsPerSecond;
    }
}
