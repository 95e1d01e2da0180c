/*
 * Checks the running hub after each frame and keeps its own account of the coins. OnCreated notes
 * the starting balance and subscribes to the events for money, duels, weapons and golden ships.
 * OnLateUpdate compares the frame with the one before and fails when a screen covers a drag or
 * when a state lasts too long. The totals are read from outside after the run, when CheckCoins
 * compares them with the wallet.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.Game.Tests.Hub.Encounters;

/// <summary>Looks at the hub after every frame. Nothing may cover anything else, and nothing may last for ever.</summary>
internal sealed class HubWatcher : Component
{
    private const double LongestWait = 15;
    private const string DuelMoment = "a duel's moment";

    /// <summary>
    /// Holds the time at which each state began. A state without an entry is off.
    /// </summary>
    private readonly Dictionary<string, double> _since = [];
    private readonly Dictionary<CurrencySource, double> _gained = [];
    private double _spent;
    private double _coinsAtStart;
    private bool _wasDragging;
    private bool _wasOnTop;
    private RewardAmount? _prize;

    public Func<string> Pressed { get; set; } = () => "";

    public Dictionary<string, int> Counts { get; } = [];

    /// <summary>The least and the most coins that duels should have paid.</summary>
    public (double Least, double Most) Duels { get; private set; }

    /// <summary>Coins that golden ships should have brought.</summary>
    public double Prizes { get; private set; }

    public IEnumerable<CurrencySource> Sources => _gained.Keys;

    public double GainedFrom(CurrencySource source) => _gained.GetValueOrDefault(source);

    /// <summary>
    /// Coins that change without an event show up here as a difference, within a tolerance of a
    /// billionth of the balance.
    /// </summary>
    public void CheckCoins() => Assert.Equal(_coinsAtStart + _gained.Values.Sum() - _spent, Coins, Coins * 1e-9);

    protected override void OnCreated()
    {
        _coinsAtStart = Coins;
        Gained += (amount, currency, source) =>
        {
            // Other currencies are left out, as they would spoil the sum of coins.
            if (currency == CurrencyUnit.CREDIT)
                _gained[source] = GainedFrom(source) + amount;
        };
        Spent += (amount, currency, _) => _spent += currency == CurrencyUnit.CREDIT ? amount : 0;
        Duel.Fired += () =>
        {
            Count("shot in a duel");
            // The rate is read at the moment of the shot, because it changes with the board. At a
            // rate of 50, with settings of 10 and 30 seconds, a shot would add 500 to the least
            // and 1500 to the most.
            double rate = Earnings.GetEarningsPerSecond(MergeBoard.Instance!.CurrentlyLoadedGrid, includeNotInPlay: true);
            var table = GameData.Instance;
            Duels = (Duels.Least + rate * table.QteRewardSecondsOfEarningsOk, Duels.Most + rate * table.QteRewardSecondsOfEarningsPerfect);
        };
        WeaponBase.Fired += _ =>
        {
            if (ScreenMainUI.Instance!.WeaponControl.IsInUse)
                Count("shot by hand");
        };
        GoldenShip.Destroyed += () => Count("golden ship shot");
        GoldenShip.Escaped += () => Count("golden ship escaped");
    }

    protected override void OnLateUpdate()
    {
        bool isOnTop = ScreenStack.IsHubUncovered;
        bool isDragging = MergeBoard.Instance is { Dragging: true };
        // The player goes on below an achievement.
        bool isCovered = !isOnTop && !ScreenAchievementEarned.Instance!.IsShowing;
        // The drag must span both frames, so a ship let go just as a screen opens is no failure.
        Assert.False(isCovered && _wasOnTop && _wasDragging && isDragging, "Something came over a ship under the player's finger");
        bool isDuel = Duel.Instance is { IsReadyForInput: true };
        // Has to come before CheckEnd, which adds the entry. That way a duel is counted once and
        // not in each frame.
        if (isDuel && !_since.ContainsKey(DuelMoment))
            Count("duel");
        Assert.False(isDuel && ScreenGoldenShipClaim.Instance!.IsShowing, "A duel runs behind the golden ship's prize");
        CheckEnd(DuelMoment, isDuel, 8);
        CheckEnd("slow motion", Clock.TimeScale != 1, 4);
        CheckEnd("slow track", TrackClock.Scale != 1, 8);
        bool isGoldenShip = GoldenShip.Instance is { IsInPlay: true };
        CheckEnd("a golden ship", isGoldenShip, 90);
        // The printer room is a hub of its own, where no encounters come.
        bool isFree = isOnTop && !isDragging && ScreenMainUI.Instance is { IsShowing: true };
        // Any break, such as a drag or another screen, starts the wait again from zero.
        CheckEnd("the wait for a new rank", isFree && !isGoldenShip && PilotProgress.TryShowScreenLevelUp, LongestWait);
        CheckEnd("the wait for a prize", isFree && GoldenShipPrize.IsAnyWaiting, LongestWait);
        // Counts only the frame in which the hub gets covered, not the whole time that the screen
        // stays.
        if (!isOnTop && _wasOnTop)
            Count(
                ScreenLevelUp.Instance!.IsShowing ? "new rank"
                : ScreenOfflineEarnings.Instance!.IsShowing ? "offline earnings"
                : "other screen"
            );
        NotePrize();
        (_wasOnTop, _wasDragging) = (isOnTop, isDragging);
    }

    /// <summary>
    /// A coin prize counts as taken when it was waiting in the last frame, is gone now and "Leave"
    /// wasn't the last button. If 1000 coins vanish after "Gems", Prizes grows by 1000.
    /// </summary>
    private void NotePrize()
    {
        var now = GoldenShipPrize.Waiting;
        if (_prize is { } taken && taken.Kind == RewardKind.Coins && now is null && Pressed() != "Leave")
            Prizes += taken.Amount;
        _prize = now;
    }

    private void CheckEnd(string what, bool isOn, double seconds)
    {
        if (!isOn)
        {
            _since.Remove(what);
            return;
        }
        // TryAdd keeps the first time while the state lasts. A duel's moment that began at 100
        // seconds passes at 107 and fails at 108.
        _since.TryAdd(what, Clock.RealTime);
        Assert.True(Clock.RealTime - _since[what] < seconds, $"{what} lasts for more than {seconds} seconds");
    }

    private void Count(string what) => Counts[what] = Counts.GetValueOrDefault(what) + 1;
}
