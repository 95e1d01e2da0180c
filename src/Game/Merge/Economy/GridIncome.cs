using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>
/// Pays what the merge grids earn. The grid that the player is at pays every second. All others, and every grid while the game is
/// closed, earn at a lower rate, in coins that wait until the player comes to that grid. A grid remembers until when it is paid, so
/// that no second is paid twice or forgotten, even if the program is killed or the clock is changed.
/// </summary>
public sealed partial class GridIncome : OneOnDemand<GridIncome>
{
    private const string LogTag = "ControllerOfflineEarnings - ";
    private const double UpdateEarningsInterval = 1;

    /// <summary>Seconds between two frames above which the machine must have slept, so that the player was away.</summary>
    private const double LongestStall = 5;

    /// <summary>What the ships earn in so many seconds needs no greeting: the player was in a race, or looked at something else.</summary>
    private const double SecondsWithoutGreeting = 600;

    /// <summary>What they earn in so few seconds, as on the way from one page to the next, isn't worth a word. It comes in at once.</summary>
    private const double SecondsWithoutNotice = 5;

    private static readonly Saved<double> _offlineEarnings = Saved.Double("OE_WAITING");
    private static readonly Saved<float> _multiplier = Saved.Float("OE_MULTIPLIER", 1);

    /// <summary>
    /// How many seconds the player was away, and what each of them earned. If the game is killed while the coins wait, its next start still tells
    /// of that time, and not of the moment in between.
    /// </summary>
    private static readonly Saved<int> _secondsAway = Saved.Int("OE_AWAY");
    private static readonly Saved<double> _earningsPerSecondAway = Saved.Double("OE_AWAY_RATE");

    /// <summary>For each grid the moment until which it is paid. The default stands for one where the player never was.</summary>
    private static readonly Saved<DateTime>[] _savedPaidUntil = OnEachTrack(static track => Saved.Moment($"OE_LD{track}"));

    /// <summary>For each grid the seconds that it was paid too early.</summary>
    private static readonly Saved<double>[] _paidAhead = OnEachTrack(static track => Saved.Double($"OE_AHEAD{track}"));

    private Absence _absence;
    private DateTime _paidUntil;
    private double _timeOfLastPayment;
    private DateTime _dateOfLastFrame;
    private TrackId? _gridToReturnTo;
    private bool _wasLeftForRace;

    /// <summary>Raised when the player has left a grid. The coins that wait there can still be taken.</summary>
    public event Action? SessionEnded;

    /// <summary>
    /// Whether a video plays that the player watches for these earnings. Then the game may be put away without ending the session.
    /// </summary>
    public bool IsShowingOfflineEarningsAd { get; set; }

    /// <summary>Whether the player can see the coins come. A grid earns nothing while that is false.</summary>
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

    /// <summary>The grid that the player is at; null during races, and in other scenes without a grid.</summary>
    public TrackId? CurrentGrid { get; private set; }

    /// <summary>Coins that wait for the player, before <see cref="Multiplier"/>.</summary>
    public double OfflineEarnings => _offlineEarnings.Value;

    /// <summary>Whether so many coins wait that the player is greeted with them.</summary>
    public bool IsGreetingDue => IsWaiting(SecondsWithoutGreeting);

    /// <summary>Whether coins wait that come in by themselves.</summary>
    public bool IsLittleWaiting => IsWaiting(0) && !IsGreetingDue;

    /// <summary>Factor on the waiting coins, which the player gets for gems or a video. It lasts until the coins are taken.</summary>
    public float Multiplier
    {
        get => _multiplier.Value;
        set => _multiplier.Value = value;
    }

    /// <summary>
    /// How long the player was away from this grid. Of several absences for which coins wait, the most profitable one counts, and of equal ones
    /// the longest.
    /// </summary>
    public TimeSpan TimeSinceLastSession => _absence.Time;

    /// <summary>How much of the absence was paid.</summary>
    public TimeSpan TimeSinceLastSessionCapped => _absence.TimePaid;

    /// <summary>Whether the player was in a race meanwhile.</summary>
    public bool WasInRace => _absence.IsRace;

    /// <summary>To be called when the player comes to a grid.</summary>
    public void OnMergeGridSessionStart(TrackId track)
    {
        if (CurrentGrid == track)
            return;
        OnMergeGridSessionEnd();
        CurrentGrid = track;
        PayAbsence(track);
    }

    /// <summary>To be called when the player leaves the grid: for another one, for a race or for good.</summary>
    public void OnMergeGridSessionEnd()
    {
        if (CurrentGrid is not { } track)
            return;
        Tell($"{nameof(OnMergeGridSessionEnd)}: {track}");
        PayLiveEarnings(track);
        CurrentGrid = null;
        _wasLeftForRace = GameModes.GameModeIsRaceType;
        SessionEnded.Raise();
    }

    /// <summary>Lets the player leave the grid and come back after so long, for samples.</summary>
    public void ComeBackAfter(TrackId track, TimeSpan absence)
    {
        OnMergeGridSessionEnd();
        SavePaidUntil(track, InternetTime.FallbackNow - absence);
        OnMergeGridSessionStart(track);
    }

    /// <summary>Coins that wait on a grid where the player isn't, before <see cref="Multiplier"/>.</summary>
    public double CalculateEarningsSinceLastMergeGridSessionEnded(TrackId track) => GetAbsence(track).Coins;

    /// <summary>Takes all waiting coins with their multiplier. The caller has to give them to the player.</summary>
    public double TakeOfflineEarnings()
    {
        double coins = OfflineEarnings * Multiplier;
        _offlineEarnings.Value = 0;
        Multiplier = 1;
        return coins;
    }

    protected override void OnInitialise()
    {
        var away = TimeSpan.FromSeconds(_secondsAway.Value);
        _absence = new Absence(away, Cap(away), PaidAhead: default, _earningsPerSecondAway.Value);
        AppOpenCloseEvents.AppClosed += PutAway;
        AppOpenCloseEvents.AppOpened += TakeUp;
        MergeBoard.WillUnloadGrid += OnWillUnloadGrid;
        MergeBoard.GridLoaded += OnMergeGridSessionStart;
        Scenes.ActiveChanged += OnSceneChanged;
    }

    protected override void OnDestroyed()
    {
        AppOpenCloseEvents.AppClosed -= PutAway;
        AppOpenCloseEvents.AppOpened -= TakeUp;
        MergeBoard.WillUnloadGrid -= OnWillUnloadGrid;
        MergeBoard.GridLoaded -= OnMergeGridSessionStart;
        Scenes.ActiveChanged -= OnSceneChanged;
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

    /// <summary>Whether more coins wait than the ships earn in so many seconds.</summary>
    private bool IsWaiting(double seconds) =>
        OfflineEarnings > 0
        && CurrentGrid is { } track
        && OfflineEarnings > seconds * Earnings.GetEarningsPerSecond(track, getOfflineEarnings: true);

    private void OnWillUnloadGrid(TrackId track) => OnMergeGridSessionEnd();

    /// <summary>
    /// Begins or ends the session on the grid. Races and visits to closed tracks end it; at the printers and in menus it goes on.
    /// </summary>
    private void OnSceneChanged(Scene from, Scene to)
    {
        if (MergeBoard.Instance is not { IsAGridLoaded: true } board)
            return;
        if (GameModes.GameModeIsMerge || GameModes.Current == GameModes.GameMode.PrinterRoom)
            OnMergeGridSessionStart(board.CurrentlyLoadedGrid);
        else
            OnMergeGridSessionEnd();
    }

    private static void Tell(string message) => Log.Info(LogTag + message);

    private static Saved<T>[] OnEachTrack<T>(Func<TrackId, Saved<T>> save) =>
        [.. Enumerable.Range(0, (int)TrackId.NUM_TRACKS).Select(track => save((TrackId)track))];

    private static void SavePaidUntil(TrackId track, DateTime moment) => _savedPaidUntil[(int)track].Value = WithoutFraction(moment);

    /// <summary>The save data has no fractions of a second. Without them in memory, too, a new start changes nothing.</summary>
    private static DateTime WithoutFraction(DateTime moment) => moment.AddTicks(-(moment.Ticks % TimeSpan.TicksPerSecond));

    private Absence GetAbsence(TrackId track)
    {
        Tell($"{nameof(CalculateEarningsSinceLastMergeGridSessionEnded)}: {track}");
        var lastTime = _savedPaidUntil[(int)track].Value;
        if (lastTime == default)
        {
            Tell("No saved last session time, this must be our first run.");
            return default;
        }
        // On the way from one page to the next, no fraction of a second is paid twice.
        if (lastTime == WithoutFraction(_paidUntil))
            lastTime = _paidUntil;
        var now = InternetTime.FallbackNow;
        var away = now - lastTime;
        Tell($"It has been {away} seconds since the last session");
        var paidAhead = TimeSpan.FromSeconds(
            Math.Clamp(_paidAhead[(int)track].Value, 0, TimeSpan.FromHours(EarningsCapHours).TotalSeconds)
        );
        if (away.TotalSeconds > GameData.Instance.MinimumOfflineTimeSecondsForEarnings)
            return new Absence(away, Cap(away), paidAhead, Earnings.GetEarningsPerSecond(track, getOfflineEarnings: true));
        Tell("This is not enough time to allow offline earning rewards.");
        return new Absence(away, default, paidAhead, 0);
    }

    private void PayAbsence(TrackId track)
    {
        var absence = GetAbsence(track);
        _paidUntil = InternetTime.FallbackNow;
        if (absence.IsOwed)
            _paidUntil -= absence.Time;
        SavePaidUntil(track, _paidUntil);
        _paidAhead[(int)track].Write(GetPaidAhead(absence).TotalSeconds);
        _timeOfLastPayment = Clock.RealTime;
        _dateOfLastFrame = InternetTime.FallbackNow;
        // A look at something else must not hide for how long the player was away, while the coins still wait.
        // Beyond the limit, all absences are paid alike.
        if ((absence.Coins, absence.Time).CompareTo((_absence.Coins, _absence.Time)) > 0 || OfflineEarnings == 0)
        {
            _absence = absence with { IsRace = _wasLeftForRace };
            (_secondsAway.Value, _earningsPerSecondAway.Value) = ((int)absence.Time.TotalSeconds, absence.EarningsPerSecond);
        }
        _offlineEarnings.Value += absence.Coins;
        if (OfflineEarnings > 0 && !IsWaiting(SecondsWithoutNotice))
            Wallet.CoinsAdd(TakeOfflineEarnings(), Wallet.CurrencySource.IDLE_INCOME);
        Tell($"{nameof(OnMergeGridSessionStart)}: {track}, {nameof(_offlineEarnings)} = {OfflineEarnings}");
    }

    /// <summary>
    /// Finds how much time was paid too early. That happens when a clock was wrong and is set back. The next absences make up for
    /// it, but for no more than can have been paid.
    /// </summary>
    private TimeSpan GetPaidAhead(in Absence absence) =>
        absence.Time < TimeSpan.Zero ? Cap(absence.PaidAhead - absence.Time) : absence.PaidAhead - absence.TimeMadeUp;

    /// <summary>Pays the seconds since the last payment. After a long stall it pays nothing, so the time counts as an absence.</summary>
    private void PayLiveEarnings(TrackId track)
    {
        double seconds = Clock.RealTime - _timeOfLastPayment;
        _timeOfLastPayment = Clock.RealTime;
        if (seconds > LongestStall)
            return;
        if (IsIncomeShown)
            Wallet.CoinsAdd(Earnings.GetEarningsPerSecond(track) * seconds, Wallet.CurrencySource.IDLE_INCOME);
        _paidUntil += TimeSpan.FromSeconds(seconds);
        SavePaidUntil(track, _paidUntil);
    }

    /// <summary>Whether the machine has slept. Only the date tells that: on many systems the program's own clock sleeps, too.</summary>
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

    /// <summary>A time for which the player was away from a grid.</summary>
    /// <param name="Time">Length of the absence; negative if the clock was set back.</param>
    /// <param name="TimeCounted">The part that is paid, unless it was paid already.</param>
    private readonly record struct Absence(TimeSpan Time, TimeSpan TimeCounted, TimeSpan PaidAhead, double EarningsPerSecond)
    {
        public bool IsRace { get; init; }

        public TimeSpan TimeMadeUp => TimeCounted < PaidAhead ? TimeCounted : PaidAhead;

        public TimeSpan TimePaid => TimeCounted - TimeMadeUp;

        /// <summary>Whether the absence was too short to be paid. It then counts with the next one.</summary>
        public bool IsOwed => Time > TimeSpan.Zero && TimeCounted == TimeSpan.Zero;

        public double Coins => TimePaid.TotalSeconds * EarningsPerSecond;
    }
}
