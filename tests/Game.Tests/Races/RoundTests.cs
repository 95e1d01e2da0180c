/*
 * Plays whole races in simulated time and checks how they run and end: finish times, winner,
 * points, finish gate, banner, vibration and slow motion. A test starts a round with
 * _host.StartRound, changes the Round or its ships to set up a situation, and lets
 * _host.AdvanceUntil run until a condition holds or a limit in seconds is over. Some conditions
 * also assert or collect values, so they watch the race while it goes on. The host belongs to one
 * test case, since xUnit creates the class anew for it, and Dispose closes it. ChooseRaceToWin has
 * to come before StartRound, because it sets the session that the round is started in.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Races;

public sealed class RoundTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Two_ships_race_and_the_better_one_comes_in_first()
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_30, 1));
        var (player, opponent) = (race.PlayerShip!.Fight, race.OpponentShip!.Fight);
        float farthest = 0;
        Assert.True(
            _host.AdvanceUntil(
                () =>
                {
                    // Progress may slip back by a hundredth at most and may not pass 1. The value
                    // stored next is the latest one, not the maximum, so the tolerance applies
                    // from one check to the next.
                    Assert.InRange(player.Progress, farthest - 0.01f, 1);
                    farthest = player.Progress;
                    return race.State == Round.RoundState.Results;
                },
                90
            )
        );
        Assert.InRange(race.FinishTimeOpponent!.Value, 15, 30);
        // If the player had not come in, the comparison with null would be false, so this line
        // also proves that both have finished.
        Assert.True(race.FinishTimePlayer > race.FinishTimeOpponent);
        // Both ships end at exactly 1, although the opponent got there first and holds position 1.
        Assert.Equal((1, 2, 1, 1), (player.Progress, player.Position, opponent.Progress, opponent.Position));
        _host.AssertNoErrors();
    }

    [Fact]
    public void Who_starts_late_comes_near_enough_to_fire()
    {
        // Both sides fly the same racer, so only the late launch sets them apart.
        var ship = new Racer(ItemId.SHIP_20, 1, WeaponType.LEECH);
        var race = _host.StartRound(ship, ship);
        // Cleared before the signal, this keeps the player on the line while the round goes on to
        // Racing and the rival leaves.
        race.PlayerLaunched = false;
        Assert.True(_host.AdvanceUntil(() => race.State == Round.RoundState.Racing, 10));
        // The rival gets a head start of four seconds.
        _host.Advance(4);
        race.Launch();
        // A ship without a weapon doesn't match the pattern, so the wait simply goes on until one
        // is ready or 20 seconds are over.
        Assert.True(_host.AdvanceUntil(() => race.PlayerShip!.Weapon is WeaponBase { Status.Phase: WeaponPhase.Ready }, 20));
        // The weapon has to be ready while the rival is still on its way, or there would be nobody
        // left to fire at.
        Assert.Null(race.FinishTimeOpponent);
    }

    /// <summary>The player's ship has a tenth more shield than the rival's, and less thrust.</summary>
    [Theory]
    [InlineData(ShipStat.SHIELDS, true)]
    [InlineData(ShipStat.THRUST, false)]
    public void The_ship_wins_that_has_more_of_what_counts(ShipStat counting, bool isWon)
    {
        // The two cases share ships and weapon, so countingStat alone has to turn the result
        // around.
        var race = _host.StartRound(new Racer(ItemId.SHIP_43, 1, WeaponType.MINES), new Racer(ItemId.SHIP_42, 1), countingStat: counting);
        Assert.True(_host.AdvanceUntil(() => race.State == Round.RoundState.Results, 90));
        Assert.Equal(isWon, race.Result.PlayerWon);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_developer_decides_also_a_race_that_the_player_was_meant_to_win(bool isWon)
    {
        ChooseRaceToWin();
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_20, 1));
        // The decision comes in the middle of the race, when the ships have long been flying by
        // the rules of the race to win. With isWon false it has to overrule ForcePlayerWin.
        _host.Advance(15);
        race.Decide(isWon);
        Assert.True(_host.AdvanceUntil(() => race.State == Round.RoundState.Results, 90));
        Assert.Equal(isWon, race.Result.PlayerWon);
    }

    [Theory]
    [InlineData(0.01f, true)]
    [InlineData(0.5f, true)]
    [InlineData(0.9f, true)]
    [InlineData(0.9f, false)]
    public void A_developer_decides_also_for_the_far_weaker_ship_that_is_behind(float afterShare, bool isWon)
    {
        var (weak, strong) = (new Racer(ItemId.SHIP_01, 1), new Racer(ItemId.SHIP_60, 5, WeaponType.MISSILE, 5));
        // The sides are swapped so that the decision goes against the better ship in both cases:
        // the player wins in the weak one or loses in the strong one.
        var race = isWon ? _host.StartRound(weak, strong) : _host.StartRound(strong, weak);
        // The larger progress is that of the leader. At 0.9 the weak ship has to make up its gap
        // while the leader has less than a tenth of the way left.
        Assert.True(
            _host.AdvanceUntil(() => MathF.Max(race.PlayerShip!.Fight.Progress, race.OpponentShip!.Fight.Progress) > afterShare, 90)
        );
        race.Decide(isWon);
        Assert.True(_host.AdvanceUntil(() => race.State == Round.RoundState.Results, 90));
        Assert.Equal(isWon, race.Result.PlayerWon);
    }

    /// <summary>In a slow frame a ship flies beyond the finish line and past the end of its way.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Both_ships_come_in_on_a_slow_machine(bool isStaged)
    {
        if (isStaged)
            ChooseRaceToWin();
        // The four rounds are shifted by 0 to 3 sixtieths of a second, so the long frames meet the
        // finish line at different points.
        for (int start = 0; start < 4; start++)
        {
            var race = _host.StartRound(new Racer(ItemId.SHIP_60, 1), new Racer(ItemId.SHIP_60, 1));
            _host.Advance(start / 60.0);
            // Time moves only through Frame, so the loop needs no step of its own. The end at 90
            // seconds keeps a race that doesn't finish from looping for ever.
            for (double end = Clock.Time + 90; race.State != Round.RoundState.Results && Clock.Time < end; )
                _host.Frame(Clock.LongestFrame);
            // A missing time counts as 0, which is out of range, so a ship that flew past the
            // finish unnoticed fails the test.
            Assert.InRange(race.FinishTimePlayer ?? 0, 10, 60);
            Assert.InRange(race.FinishTimeOpponent ?? 0, 10, 60);
        }
    }

    [Fact]
    public void Nobody_heads_for_the_other_side_when_the_race_starts()
    {
        for (int i = 0; i < 8; i++)
        {
            var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_20, 1));
            Assert.True(_host.AdvanceUntil(() => race.State == Round.RoundState.Racing, 30));
            // The player's desired offset has to be the smaller one as soon as the race begins. If
            // it were the larger one, the two ships would cross each other's way.
            Assert.True(race.PlayerShip!.TrackData!.CentreOffsetDesired < race.OpponentShip!.TrackData!.CentreOffsetDesired);
        }
    }

    [Fact]
    public void Both_engines_the_start_and_the_finish_gate_are_felt()
    {
        int strongOnes = 0;
        // The list pattern matches a vibration of exactly one pulse that lasts longer than 100.
        // Shorter ones and patterns of several pulses add 0. It is connected before the round
        // starts, so nothing felt at the start is missed.
        Vibration.Connect(pulses => strongOnes += pulses is [{ Duration: > 100 }] ? 1 : 0);
        var race = _host.StartRound(new Racer(ItemId.SHIP_30, 1), new Racer(ItemId.SHIP_20, 1));
        Assert.True(_host.AdvanceUntil(() => race.State == Round.RoundState.Results, 90));
        // Two engines, the start and the finish gate make four. A fifth strong pulse would fail
        // the test as much as a missing one.
        Assert.Equal(4, strongOnes);
    }

    /// <summary>The first cups of all tracks. Their bosses race over the whole lap.</summary>
    public static TheoryData<CupId> FirstCups =>
        [.. Enum.GetValues<CupId>().Where(static cup => $"{cup}".EndsWith("_1", StringComparison.Ordinal))];

    /// <summary>
    /// FirstCups goes by the text of the enum name, so a new cup is tested here as soon as its name
    /// ends in _1.
    /// </summary>
    [Theory, MemberData(nameof(FirstCups))]
    public void Nobody_scrapes_the_road_on_a_lap(CupId cup)
    {
        // The scene of the cup replaces the default one, which has only a stretch of the first
        // track.
        var race = _host.StartRound(new Racer(ItemId.SHIP_01, 1), new Racer(ItemId.SHIP_60, 1), SceneNames.Round(cup));
        Assert.True(_host.AdvanceUntil(() => race.State == Round.RoundState.Racing, 30));
        ActorLogicShip[] ships = [race.PlayerShip!, race.OpponentShip!];
        Assert.True(
            _host.AdvanceUntil(
                () =>
                {
                    foreach (var ship in ships)
                    {
                        var road = ship.TrackData!;
                        // The dot product keeps only the part of the distance that points along
                        // the road's normal. With a normal of length 1, a ship 3 above and 5
                        // beside the track point has a height of 3, also where the road is banked.
                        float height = Vector3.Dot(ship.Position - road.PosTrack, road.DirTrackNormal);
                        Assert.True(height > 1, $"{height} above the road after {ship.Fight.Progress:0.00} of the lap");
                    }
                    return race.State == Round.RoundState.Results;
                },
                90
            )
        );
    }

    [Fact]
    public void The_player_races_in_the_paint_of_the_garage_and_the_rival_in_team_colours()
    {
        ShipHues.SetShipHue(ItemId.SHIP_20, 0.25f, wasUserAction: true);
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_20, 1));
        // The hue is set as a share of the colour circle and read in degrees: 0.25 gives 90. The
        // rival flies the same ship, yet stays at 0.
        Assert.Equal((90, 0), (HueOf(race.PlayerShip!), HueOf(race.OpponentShip!)));
        // A change during the round has to show at once, without a frame in between.
        ShipHues.SetShipHue(ItemId.SHIP_20, 0.5f, wasUserAction: true);
        // Half a circle is the same hue as 180 or as -180, so the sign is dropped.
        Assert.Equal((180, 0), (MathF.Abs(HueOf(race.PlayerShip!)), HueOf(race.OpponentShip!)));
    }

    /// <summary>One weapon fires ahead, the other one behind. How long they reach the rival is a question for the balance of races.</summary>
    [Theory, InlineData(WeaponType.MISSILE), InlineData(WeaponType.MINES)]
    public void Who_starts_perfectly_can_hit_the_rival_in_each_half_of_the_race(WeaponType weapon)
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1, weapon), new Racer(ItemId.SHIP_20, 1));
        race.PerfectPlayer = true;
        var halves = new HashSet<int>();
        Assert.True(
            _host.AdvanceUntil(
                () =>
                {
                    // The pattern is false for a missing ship or weapon, and after the first
                    // finish no chance counts any more.
                    if (race is { HasAnyRacerFinished: false, PlayerShip.Weapon: WeaponBase { CanHit: true } })
                        halves.Add(race.PlayerShip.Fight.Progress < 0.5f ? 1 : 2);
                    return race.State == Round.RoundState.Results;
                },
                90
            )
        );
        // The set has to hold both halves. A weapon that could hit only early on would leave just
        // 1.
        Assert.Equal([1, 2], halves.Order());
    }

    [Theory, InlineData(WeaponType.MISSILE), InlineData(WeaponType.CANNON), InlineData(WeaponType.MINES)]
    public void Who_has_the_far_better_ship_can_fire_until_shortly_before_the_finish_and_wins_clearly(WeaponType weapon)
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_40, 1, weapon), new Racer(ItemId.SHIP_20, 1));
        float lastChance = 0;
        Assert.True(
            _host.AdvanceUntil(
                () =>
                {
                    // Each later chance overwrites the one before, so the last one remains.
                    // Without any chance it stays 0 and fails the range below.
                    if (race is { HasAnyRacerFinished: false, PlayerShip.Weapon: WeaponBase { CanHit: true } })
                        lastChance = race.PlayerShip.Fight.Progress;
                    return race.State == Round.RoundState.Results;
                },
                90
            )
        );
        Assert.InRange(lastChance, 0.6f, 1);
        Assert.InRange(race.Result.PlayerWinMarginSeconds, 1, 3);
    }

    [Fact]
    public void The_second_is_waited_for_and_the_points_count_the_real_gap()
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_20, 1));
        Assert.True(_host.AdvanceUntil(() => race.OpponentShip!.Fight.Progress > 0.3f, 60));
        // At 0.3 of its speed the rival still has most of the way to go when the player finishes,
        // but it does keep moving. That is what sets it apart from a ship that is stuck.
        race.OpponentShip!.ActorDataShip.SpeedFactor = 0.3f;
        Assert.True(_host.AdvanceUntil(() => race.FinishTimePlayer is not null, 60));
        double finish = Clock.Time;
        Assert.True(_host.AdvanceUntil(() => race.State == Round.RoundState.Results, 90));
        Assert.True(race.OpponentShip.IsInFreeFlightMode);
        // The wait of at least 20 seconds shows that the round doesn't give up on a slow ship
        // after about five, as it does on one that stands still.
        Assert.InRange(Clock.Time - finish, 20, 90);
        // The results come when the second ship is through, so the time waited and the margin have
        // to agree within a tenth of a second.
        Assert.Equal(Clock.Time - finish, race.Result.PlayerWinMarginSeconds, tolerance: 0.1);
        Assert.Equal(Round.CalculatePointsForRacer(racerWon: true, race.Result.PlayerWinMarginSeconds), race.Result.PointsPlayer);
        Assert.Equal($"+{race.Result.PointsPlayer}", race.FinishLine!.PointsBannerText!.Text);
    }

    /// <param name="worth">What the gap would be worth if parts of a point counted.</param>
    [Theory, InlineData(true, 75.5f, 75), InlineData(true, 0.95f, 0), InlineData(false, -125, 0)]
    public void Only_whole_points_of_the_gap_count(bool isWon, float worth, int counted)
    {
        var tuning = GameData.Instance;
        int forWin = isWon ? tuning.RacePointsForWin : 0;
        // Dividing the worth by the points per second gives the gap in seconds, which the method
        // turns back into points. Parts are cut off, not rounded: 75.5 counts 75 and 0.95 counts
        // 0. A loser's negative gap counts 0 instead of taking points away.
        Assert.Equal(forWin + counted, Round.CalculatePointsForRacer(isWon, worth / tuning.RacePointsPerWinSeconds));
    }

    [Fact]
    public void Nobody_waits_for_a_ship_that_is_stuck()
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_20, 1));
        Assert.True(_host.AdvanceUntil(() => race.OpponentShip!.Fight.Progress > 0.3f, 60));
        // The inactive ship stops at about a third of the way and can't finish.
        race.OpponentShip!.Object.SetActive(false);
        Assert.True(_host.AdvanceUntil(() => race.FinishTimePlayer is not null, 60));
        // The round has to give up waiting about five seconds after the player's finish.
        Assert.True(_host.AdvanceUntil(() => race.State == Round.RoundState.Results, 5.1));
        var result = race.Result;
        Assert.True(result.PlayerWon);
        // This turns the points back into seconds: without those for the win, divided by those per
        // second. The cast keeps the fraction, which the range below needs.
        float secondsThatCount =
            (result.PointsPlayer - GameData.Instance.RacePointsForWin) / (float)GameData.Instance.RacePointsPerWinSeconds;
        Assert.InRange(secondsThatCount, 4.9f, 5.1f);
        _host.Advance(60);
        // A minute later the result has to be the same, so the time spent on the results screen
        // adds nothing to the margin.
        Assert.Equal(result, race.Result);
    }

    /// <summary>How far the second ship is behind when the first one is about to reach the finish.</summary>
    [Theory, InlineData(15, true), InlineData(40, false)]
    public void Time_slows_down_for_a_close_finish_until_both_are_through(float gap, bool isSlow)
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_20, 1));
        var (player, rival) = (race.PlayerShip!, race.OpponentShip!);
        Assert.True(_host.AdvanceUntil(() => player.Fight.Progress > 0.2f, 60));
        var scales = new HashSet<float>();
        while (race.State == Round.RoundState.Racing)
        {
            if (race.FinishTimePlayer is null)
                rival.ActorDataShip.SpeedFactor = Math.Clamp(
                    1 + (player.DistTrackSpline - rival.DistTrackSpline - gap) * 0.02f,
                    0.5f,
                    1.5f
                );
            // The frames are run singly, so that a short change of the time scale isn't missed.
            _host.Frame();
            scales.Add(Clock.TimeScale);
        }
        // Time runs at a tenth or at full speed, with no steps between. With a gap of 40 it must
        // not slow down at all.
        Assert.Equal(isSlow ? [0.1f, 1] : [1], scales.Order());
        Assert.True(_host.AdvanceUntil(static () => Clock.TimeScale == 1, 2));
    }

    [Fact]
    public void Only_what_the_ships_hit_falls_out_of_the_gate()
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_30, 1), new Racer(ItemId.SHIP_20, 1));
        var cells = race.FinishLine!.Gate!.Cells;
        // The positions are kept before the race and compared by index afterwards, so the order of
        // the cells must stay the same.
        var whole = Array.ConvertAll(cells, static cell => cell.LocalPosition);
        Assert.True(_host.AdvanceUntil(() => race.State == Round.RoundState.Results, 90));
        _host.Advance(1);
        int loose = cells.Where((cell, i) => cell.LocalPosition != whole[i]).Count();
        // At least two cells have to be loose, but half of the gate has to stay in place.
        Assert.InRange(loose, 2, cells.Length / 2);
    }

    [Fact]
    public void The_points_over_the_finish_can_be_read_from_wherever_they_are_seen()
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_20, 1));
        Assert.True(_host.AdvanceUntil(() => race.OpponentShip!.Fight.Progress > 0.3f, 60));
        // The slower player leaves some time between the rival's finish and the results, in which
        // the camera still moves around the banner.
        race.PlayerShip!.ActorDataShip.SpeedFactor = 0.65f;
        Assert.True(_host.AdvanceUntil(() => race.FinishTimeOpponent is not null, 60));
        var banner = race.FinishLine!.PointsBannerText!;
        int framesFromBehind = 0;
        Assert.True(
            _host.AdvanceUntil(
                () =>
                {
                    // In the banner's own space, a camera with a positive Z is on the side from
                    // which the text is seen from behind.
                    if (banner.Transform.ToLocalPoint(RenderList.MainCamera!.Transform.Position).Z > 0)
                        framesFromBehind++;
                    return race.State == Round.RoundState.Results;
                },
                20
            )
        );
        // After a cut the banner may need a few frames to turn to the camera.
        Assert.InRange(framesFromBehind, 0, 5);
    }

    [Fact]
    public void When_nobody_comes_in_the_one_who_got_farther_has_won()
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_20, 1));
        // The player stays on the line and the rival is switched off on its way below, so neither
        // can finish and the round has to end by itself.
        race.PlayerLaunched = false;
        Assert.True(_host.AdvanceUntil(() => race.OpponentShip!.Fight.Progress > 0.3f, 60));
        race.OpponentShip!.Object.SetActive(false);
        Assert.True(_host.AdvanceUntil(() => race.State == Round.RoundState.Results, 300));
        Assert.Equal((null, null), (race.FinishTimePlayer, race.FinishTimeOpponent));
        // The rival had covered 0.3 of the way and the player hadn't started, so progress decides
        // in place of the missing times.
        Assert.False(race.Result.PlayerWon);
        bool isResultDue = false;
        Round.ResultsDue += () => isResultDue = true;
        Assert.True(_host.AdvanceUntil(() => isResultDue, 3.1));
    }

    /// <param name="secondsLate">How long after the start the player launches.</param>
    [Theory]
    [InlineData(WeaponType.NONE, 0)]
    [InlineData(WeaponType.NONE, 4)]
    [InlineData(WeaponType.MISSILE, 0)]
    [InlineData(WeaponType.MINES, 0)]
    public void A_round_that_the_player_is_to_win_is_won_against_a_far_better_ship(WeaponType weapon, float secondsLate)
    {
        // The session has to be chosen before the round starts in it.
        ChooseRaceToWin();
        var round = _host.StartRound(new Racer(ItemId.SHIP_20, 1, weapon), new Racer(ItemId.SHIP_50, 1, WeaponType.MISSILE));
        round.PlayerLaunched = false;
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Racing, 30));
        _host.Advance(secondsLate);
        round.PlayerLaunched = true;
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Results, 90));
        // Both values have to exist, or Value would throw. The player has to win, but by no more
        // than five seconds, so that the race still looks close.
        Assert.InRange(round.FinishTimeOpponent!.Value - round.FinishTimePlayer!.Value, 0.01f, 5);
        _host.AssertNoErrors();
    }

    /// <summary>The rival does so however the race has gone before.</summary>
    [Theory, InlineData(ItemId.SHIP_20, 0), InlineData(ItemId.SHIP_50, 4)]
    public void In_the_lesson_the_rival_comes_behind_the_player_and_fires(ItemId rival, float secondsLate)
    {
        var round = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(rival, 1, WeaponType.MISSILE));
        round.LetRivalAttack();
        round.PlayerLaunched = false;
        int shots = 0;
        WeaponBase.Fired += ship =>
        {
            // Shots in the first fifth of the way don't count, since the shot counter is only
            // reached behind the && when the first condition holds. For the first shot that
            // counts, the rival has to be 0 to 400 behind the player.
            if (ship.Fight.Progress > 0.2f && shots++ == 0)
                Assert.InRange(round.PlayerShip!.DistTrackSpline - ship.DistTrackSpline, 0, 400);
        };
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Racing, 30));
        _host.Advance(secondsLate);
        round.Launch();
        Assert.True(_host.AdvanceUntil(() => shots > 0, 60));
        _host.Frame();
        _host.Frame();
        // To get behind the player the rival may fly at another speed. Two frames after the shot
        // both factors have to be back at 1.
        Assert.Equal((1, 1), (round.PlayerShip!.ActorDataShip.SpeedFactor, round.OpponentShip!.ActorDataShip.SpeedFactor));
    }

    [Fact]
    public void After_the_attack_of_the_lesson_the_rival_comes_where_the_player_can_hit_it()
    {
        var round = _host.StartRound(new Racer(ItemId.SHIP_20, 1, WeaponType.MISSILE), new Racer(ItemId.SHIP_20, 1, WeaponType.MISSILE));
        round.LetRivalAttack();
        bool hasAttacked = false;
        // The flag stays true once it is set. Shots of the player and early shots of the rival
        // don't set it.
        WeaponBase.Fired += ship => hasAttacked |= ship.Fight.Progress > 0.2f && !ship.IsPlayer;
        Assert.True(_host.AdvanceUntil(() => hasAttacked, 60));
        Assert.True(_host.AdvanceUntil(() => round.PlayerShip!.Weapon is WeaponBase { CanHit: true }, 8));
        // The chance to hit has to come while both are still racing.
        Assert.False(round.HasAnyRacerFinished);
    }

    /// <summary>
    /// Reads the hue that is set on a mesh of the hull itself, in degrees. A ship without a hull
    /// makes it throw.
    /// </summary>
    private static float HueOf(ActorLogicShip ship) =>
        ship.ActorVisualShip!.Hull!.GetInChildren<MeshRenderer>()!.Overrides.GetFloat(ShaderProperty.Hue);

    /// <summary>
    /// Selects the first race of the first cup with a single challenge that forces a win for the
    /// player. The with expressions make changed copies, so the race and challenge in the game's
    /// tables keep their values for other rounds.
    /// </summary>
    private static void ChooseRaceToWin()
    {
        var cup = GameData.Instance.ChampionshipData.Cups[0];
        var race = cup.Races[0];
        RaceSession.Choose(
            cup,
            race with
            {
                Challenges = [race.Challenges[0] with { ForcePlayerWin = true }],
            },
            GameModes.GameMode.Championship
        );
    }
}
