/*
 * Plays through weeks of daily gifts and goals on a simulated clock and keeps its own books beside
 * the game's. Play collects what the day offers and Owe notes the gems and keys it should bring.
 * ComeBackAfter then restarts the game at a later or earlier time, lets interrupted rewards be
 * paid and compares the wallet with the books. The sets of days reveal a gift or a round of goals
 * that comes twice. Other tests leave the books alone and check single rules of streak, claim and
 * exchange directly.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Meta;

/// <summary>
/// Two months of a player who comes several times a day, does everything there is to do, quits while gems are still flying and
/// sometimes has the clock wrong.
/// </summary>
public sealed class SixtyDaysTests : IDisposable
{
    private const int Days = 60;

    /// <summary>
    /// The kinds whose interrupted payments ComeBackAfter settles; a kind missing here would leave
    /// the wallet short of what is owed.
    /// </summary>
    private static readonly RewardKind[] Kinds = [RewardKind.Coins, RewardKind.Gems, .. RewardKind.PrinterKeys];

    private readonly HeadlessHost _host = new(GameContent.Register);
    /// <summary>
    /// The fixed seed repeats the same visits, clock jumps and skipped goals in each run, so a
    /// failure can be reproduced.
    /// </summary>
    private readonly Random _random = new(7);
    /// <summary>
    /// Days are numbered as by OnceADay.Today. Play asserts that Add returns true, so a second gift
    /// on the same day fails at once.
    /// </summary>
    private readonly HashSet<int> _daysWithGift = [];
    private readonly HashSet<int> _daysWithGoals = [];
    private double _gemsOwed;
    private int _keysOwed;
    private int _gifts;

    public SixtyDaysTests()
    {
        PilotProgress.SetPlayerLevel(40);
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_09, MergeSlotState.InPlay);
        // The books start from the gems the player already has, while keys are counted from zero.
        _gemsOwed = Wallet.Gems;
        _host.Frame();
    }

    public void Dispose()
    {
        // Errors are checked here so that each test fails on them, even if its own assertions
        // hold; the host must still be alive for it.
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>
    /// The rows with 30 ships differ only in the cup won: the same ships are known, but races then
    /// admit class C instead of D, which moves the bound for race goals and not for merge goals.
    /// </summary>
    [Theory]
    [InlineData(9, 0, ShipClass.D)]
    [InlineData(30, 0, ShipClass.D)]
    [InlineData(30, 1, ShipClass.C)]
    [InlineData(60, 11, ShipClass.S)]
    public void No_goal_asks_for_a_ship_that_the_player_lacks_or_that_no_open_race_admits(int newest, int cupsWon, ShipClass admitted)
    {
        // Ids count from 0 and ship numbers from 1, so for newest = 9 the last id unlocked is 8,
        // the ninth ship.
        for (var ship = ItemId.SHIP_01; (int)ship < newest; ship++)
            KnownShips.Unlock(ship);
        for (int cup = 0; cup < cupsWon; cup++)
            CupProgress.SetAllRacesWon((CupId)cup, won: true);
        var merged = new HashSet<ItemId>();
        var raced = new HashSet<ItemId>();
        for (int day = 0; day < Days; day++)
        {
            foreach (var goal in DailyGoals.ActiveDailyGoals)
                if (goal.Achievement is AchievementMergeShips merge)
                    merged.Add(merge.ShipId);
                else if (goal.Achievement is AchievementCompleteRaces race)
                    raced.Add(race.WithShipId);
            // Each restart a day later brings new goals, so that sixty draws are gathered before
            // the bounds are checked.
            _host.Restart(TimeSpan.FromDays(1));
        }
        AssertAllWithin(merged, newest);
        // A race goal is bound twice, by the best ship the player knows and by the last ship of
        // the best class admitted; the lower number counts.
        AssertAllWithin(raced, Math.Min(newest, GameData.Instance.ShipData.GetLastShipInClass(admitted)!.Number));

        static void AssertAllWithin(HashSet<ItemId> asked, int best)
        {
            // UNDEFINED stands in goals that name no ship. Remove returns true only if such a goal
            // came up, and it has to go before the range check, which would reject it.
            Assert.True(asked.Remove(ItemId.UNDEFINED));
            Assert.NotEmpty(asked);
            Assert.All(asked, ship => Assert.InRange((int)ship, 0, best - 1));
        }
    }

    [Fact]
    public void Each_day_brings_its_gift_and_its_goals_exactly_once()
    {
        for (int day = 0; day < Days; day++)
        {
            // The upper bound is exclusive, so there are one to three visits. Their pauses add up
            // to one day: three visits lie 8 hours apart.
            int visits = _random.Next(1, 4);
            for (int visit = 0; visit < visits; visit++)
            {
                Play();
                ComeBackAfter(TimeSpan.FromHours(24.0 / visits));
            }
        }
        Assert.Equal(Days, _daysWithGift.Count);
        Assert.Equal(Days, _daysWithGoals.Count);
        // Sixty different days whose last and first lie 59 apart leave no gap between them.
        Assert.Equal(Days, _daysWithGift.Max() - _daysWithGift.Min() + 1);
    }

    [Fact]
    public void Each_day_of_play_moves_the_streak_on_and_gifts_that_nobody_took_come_with_the_next_one()
    {
        int first = DailyGifts.CurrentStreakDayNumber;
        for (int day = 1; day <= 3; day++)
        {
            // The pauses grow from one to three days, yet the streak moves on by one at each
            // return: days away neither break it nor count.
            _host.Restart(TimeSpan.FromDays(day));
            _host.Frame();
            Assert.Equal(first + day, DailyGifts.CurrentStreakDayNumber);
        }
        Assert.Equal([1, 2, 3, 4], DailyGifts.DaysWaiting);
        double gems = Wallet.Gems;
        Assert.True(DailyGifts.Collect(DailyGifts.Offer(), default));
        // One call collects all four waiting gifts, which hold 3 + 5 gems together, and the streak
        // stays at day 4.
        Assert.Equal((gems + 3 + 5, 4, false), (Wallet.Gems, DailyGifts.CurrentStreakDayNumber, DailyGifts.IsGiftWaiting));
    }

    [Fact]
    public void Who_takes_a_gift_only_after_midnight_gets_that_of_the_new_day_as_well()
    {
        // The day is noted before midnight passes, as by a screen that was opened the evening
        // before. Collecting with this old number still succeeds and takes the new day's gift
        // along, so nothing waits afterwards.
        int offered = OnceADay.Today;
        _host.PutAway(TimeSpan.FromDays(1));
        double gems = Wallet.Gems;
        Assert.True(DailyGifts.Collect(offered, default));
        Assert.Equal((gems + 3, false), (Wallet.Gems, DailyGifts.IsGiftWaiting));
    }

    [Fact]
    public void Who_plays_on_past_midnight_gets_the_next_gift_when_they_come_back()
    {
        Assert.True(DailyGifts.Collect(DailyGifts.Offer(), default));
        // Only the clock moves on here while the game keeps running. A frame on the new day brings
        // no gift; putting the game away, even for a minute, does.
        DeviceClock.Simulate(DeviceClock.UtcNow.AddDays(1));
        _host.Frame();
        Assert.False(DailyGifts.IsGiftWaiting);
        _host.PutAway(TimeSpan.FromMinutes(1));
        Assert.True(DailyGifts.IsGiftWaiting);
        Assert.Equal(2, DailyGifts.CurrentStreakDayNumber);
    }

    [Fact]
    public void A_clock_that_jumps_back_and_forth_brings_no_day_twice_and_stops_nothing()
    {
        for (int day = 0; day < Days; day++)
        {
            Play();
            // About one day in four the clock is wrong, by 5 days back up to 3999 ahead; otherwise
            // the jump is zero. The player plays before, during and after it, and -jump sets the
            // clock right again.
            var jump = TimeSpan.FromDays(_random.Next(4) == 0 ? _random.Next(-5, 4000) : 0);
            ComeBackAfter(jump);
            Play();
            ComeBackAfter(-jump);
            Play();
            ComeBackAfter(TimeSpan.FromDays(1));
        }
        // The clock has moved on by Days in total, so this is the day the test began. The set may
        // hold further days from the jumps, hence the test for containment and not for equality.
        int first = OnceADay.Today - Days;
        Assert.All(Enumerable.Range(first, Days), day => Assert.Contains(day, _daysWithGift));
    }

    [Fact]
    public void Whoever_hears_of_a_claimed_goal_hears_it_before_the_reward_is_paid()
    {
        var goal = DailyGoals.ActiveDailyGoals[2];
        PlayerDeeds.Count<Achievement>(1000, other => other == goal.Achievement);
        double gems = Wallet.Gems;
        double gemsThen = 0;
        // The handler reads the wallet at the moment of the event, so gemsThen equals the old
        // balance only if the event comes before the payment.
        DailyGoals.GoalClaimed += _ => gemsThen = Wallet.Gems;
        Assert.True(DailyGoals.Claim(goal, default));
        Assert.Equal((gems, gems + goal.Reward.Amount), (gemsThen, Wallet.Gems));
    }

    [Fact]
    public void Without_videos_goals_are_exchanged_once_a_day_but_for_those_that_wait_to_be_collected()
    {
        for (int day = 0; day < 3; day++)
        {
            // The day also picks the place: goal 0 is completed on the first day, goal 1 on the
            // second, goal 2 on the third. Thus a finished goal is seen to stay in each place
            // while the others are replaced and start at 0.
            var done = DailyGoals.ActiveDailyGoals[day];
            PlayerDeeds.Count<Achievement>(1000, goal => goal == done.Achievement);
            DailyGoals.Exchange();
            Assert.Equal(done.Achievement, DailyGoals.ActiveDailyGoals[day].Achievement);
            Assert.All(DailyGoals.ActiveDailyGoals.Where((_, place) => place != day), static goal => Assert.Equal(0, goal.Count));
            Assert.Equal(
                DailyGoals.GoalsPerDay,
                DailyGoals.ActiveDailyGoals.Select(static goal => goal.Achievement.GetType()).Distinct().Count()
            );

            // The ids are copied before the second call, so that they can show that an exchange
            // which is used up changes nothing.
            string[] goals = [.. DailyGoals.ActiveDailyGoals.Select(static goal => goal.Achievement.Id)];
            Assert.False(DailyGoals.CanExchange);
            DailyGoals.Exchange();
            Assert.Equal(goals, DailyGoals.ActiveDailyGoals.Select(static goal => goal.Achievement.Id));
            _host.PutAway(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public void Nobody_uses_the_exchange_up_while_all_goals_wait_to_be_collected()
    {
        PlayerDeeds.Count<Achievement>(1000, static _ => true);
        // With all goals ready there is nothing to replace, so this call must not use up the day's
        // exchange. It is claiming one that shows this: the exchange is then still to be had.
        DailyGoals.Exchange();
        DailyGoals.Claim(DailyGoals.ActiveDailyGoals[0], place: null);
        Assert.True(DailyGoals.CanExchange);
    }

    /// <summary>
    /// Completes all goals and collects most of them: the others are lost. Rewards that are flying when the game ends are paid
    /// later.
    /// </summary>
    private void Play()
    {
        int today = OnceADay.Today;
        if (DailyGifts.IsGiftWaiting)
        {
            var gift = DailyGifts.GetReward(DailyGifts.CurrentStreakDayNumber);
            // The streak starts over after StreakDurationDays gifts: the first gift gives 0 + 1 =
            // 1, and so does the gift after a full round. The count goes by gifts taken and not by
            // days passed.
            Assert.Equal(_gifts++ % DailyGifts.StreakDurationDays + 1, DailyGifts.CurrentStreakDayNumber);
            Assert.True(DailyGifts.Collect(today, default));
            Assert.True(_daysWithGift.Add(today));
            Owe(gift);
        }
        // Whether or not a gift was taken above, a further attempt on the same day has to be
        // refused.
        Assert.False(DailyGifts.Collect(today, default));

        var goals = DailyGoals.ActiveDailyGoals;
        Assert.Equal(3, goals.DistinctBy(static goal => goal.Achievement.GetType()).Count());
        // All goals are claimed or ready once DoEverything has run, so this is a later visit on
        // the same day. Goals that were skipped then stay uncollected.
        if (goals.All(static goal => goal.IsClaimed || goal.IsReady))
            return;
        Assert.True(_daysWithGoals.Add(today));
        DoEverything();
        // Each goal is collected with a chance of two in three, as Next(3) gives 0, 1 or 2.
        foreach (var goal in goals.Where(_ => _random.Next(3) > 0))
        {
            Assert.True(DailyGoals.Claim(goal, default));
            Owe(goal.Reward);
        }
    }

    /// <summary>
    /// Coins are left out because ComeBackAfter compares only gems and keys. The kinds of keys
    /// share one sum, as Wallet.GetNumPrinterKeys gives one number.
    /// </summary>
    private void Owe(RewardAmount reward)
    {
        if (reward.Kind == RewardKind.Gems)
            _gemsOwed += reward.Amount;
        else if (reward.Kind != RewardKind.Coins)
            _keysOwed += (int)reward.Amount;
    }

    private void DoEverything()
    {
        foreach (var goal in DailyGoals.ActiveDailyGoals)
            PlayerDeeds.Count<Achievement>(1000, other => other == goal.Achievement);
    }

    /// <summary>Ends the game while everything is still on its way to its counter.</summary>
    private void ComeBackAfter(TimeSpan time)
    {
        _host.Restart(time);
        _host.Frame();
        // Payments have to be settled before the comparison. The sums are exact, so a reward that
        // was lost or paid twice by the restart shows up here.
        foreach (var kind in Kinds)
            kind.PayInterrupted();
        Rewards.Flight = static _ => true;
        Assert.Equal(_gemsOwed, Wallet.Gems);
        Assert.Equal(_keysOwed, Wallet.GetNumPrinterKeys());
    }
}
