/*
 * Brings about defeats and a few wins in a controlled way and checks which Setback the round names
 * as the reason. Begin starts a race, StartLate and LoseSlowly add a handicap, and Lose runs to
 * the results, asserts the defeat and returns the first setback. The setbacks are ordered by the
 * time they cost, so the first one is the main reason, and tests of lesser reasons search the
 * whole list. After a win, RivalsSetback tells the same from the rival's side.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>What the player is told after a defeat.</summary>
public sealed class SetbackTests : IDisposable
{
    /// <summary>
    /// Only a limit for waiting, in simulated seconds. A race that takes longer fails the test.
    /// </summary>
    private const float LongestRace = 120;

    private static readonly Racer Usual = new(ItemId.SHIP_11, 1);

    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory, InlineData(3), InlineData(0.25f)]
    public void Who_misses_the_start_has_started_late_also_when_a_shot_has_hit_the_shield_since(float secondsLate)
    {
        var round = StartLate(Usual, secondsLate);
        _host.Advance(2);
        // A hit of strength 1 must not outweigh even the start that was a quarter of a second
        // late.
        round.PlayerShip!.TakeDamage(new Impact(1, round.PlayerShip.Position));
        Assert.Equal(secondsLate, Assert.IsType<LateStart>(Lose(round)).Seconds, 0.05f);
    }

    [Fact]
    public void A_ship_that_has_cost_more_than_the_late_start_is_to_blame()
    {
        // A delay of 0.14 seconds does cost time, but less than the weaker ship does.
        var round = StartLate(Usual with { Ship = ItemId.SHIP_04 }, 0.14);
        Assert.IsType<WeakerShip>(Lose(round));
    }

    /// <summary>Nobody sees a start that was a blink behind the signal, but everybody sees a rival with a better ship.</summary>
    [Theory]
    [InlineData(ItemId.SHIP_10, typeof(WeakerShip))]
    [InlineData(ItemId.SHIP_11, typeof(UsualStart))]
    public void A_start_right_behind_the_signal_is_no_reason(ItemId ship, Type expected)
    {
        var round = StartLate(Usual with { Ship = ship }, 0.03);
        // The slight brake makes sure that the player also loses in an equal ship. Then neither
        // the ship nor the 0.03 seconds may be blamed, and UsualStart is left.
        round.PlayerShip!.ActorDataShip.SpeedFactor = 0.985f;
        Assert.IsType(expected, Lose(round));
    }

    [Fact]
    public void A_weaker_ship_is_to_blame_by_what_it_has_least_of() =>
        Assert.True(
            Assert.IsType<WeakerShip>(Lose(Begin(Usual with { Ship = ItemId.SHIP_04 }, Usual))) is { Ours: var ours, Theirs: var theirs }
                && ours < theirs
        );

    [Fact]
    public void Hits_are_counted_with_the_weapon_that_they_came_from()
    {
        // The hits below are dealt by hand. The weapon they are counted with can only come from
        // what the rival carries.
        var round = Begin(Usual, Usual with { Weapon = WeaponType.CLOAK });
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Racing, LongestRace));
        for (int hit = 0; hit < 4; hit++)
        {
            _host.Advance(2);
            round.PlayerShip!.TakeDamage(new Impact(1000, round.PlayerShip.Position));
        }
        Assert.True(Lose(round) is Hits { Count: 4, Weapon: WeaponType.CLOAK, Seconds: > 1 });
    }

    [Fact]
    public void Who_wins_learns_what_the_hits_were_worth()
    {
        var round = Begin(Usual with { Weapon = WeaponType.CLOAK }, Usual);
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Racing, LongestRace));
        // The brake lets the player win, whose single hit then has to show up as the rival's
        // setback.
        round.OpponentShip!.ActorDataShip.SpeedFactor = 0.6f;
        _host.Advance(2);
        round.OpponentShip.TakeDamage(new Impact(1000, round.OpponentShip.Position));
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Results, LongestRace));
        Assert.True(round.Result is { PlayerWon: true, RivalsSetback: Hits { Count: 1, Weapon: WeaponType.CLOAK, Seconds: > 0.1f } });
    }

    [Fact]
    public void Who_wins_in_a_better_ship_learns_what_it_had_more_of()
    {
        var round = Begin(Usual, Usual with { Ship = ItemId.SHIP_04 });
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Results, LongestRace));
        // The setback is told from the rival's side, so Ours is the rival's value and Theirs the
        // player's.
        Assert.True(
            round.Result is { PlayerWon: true, RivalsSetback: WeakerShip { Stat: ShipStat.SPEED, Ours: var rivals, Theirs: var players } }
                && rivals < players
        );
    }

    [Fact]
    public void Who_never_fires_has_shots_left_and_without_a_weapon_was_just_slower()
    {
        // The same slow race gives two reasons: with an unused missile it is the shots left over,
        // without a weapon only the flight.
        Assert.True(LoseSlowly(Usual with { Weapon = WeaponType.MISSILE }) is NeverFired { Mistake: FireMistake.NotPressed });
        Assert.IsType<SlowerFlight>(LoseSlowly(Usual));
    }

    [Fact]
    public void All_that_has_cost_time_is_told_the_worst_of_it_first()
    {
        var round = StartLate(Usual with { Weapon = WeaponType.MISSILE }, 5);
        Lose(round);
        // Five seconds at the start cost more than the unused weapon. Later entries are ignored.
        Assert.Equal([typeof(LateStart), typeof(NeverFired)], round.Result.Setbacks.Take(2).Select(static setback => setback.GetType()));
    }

    [Fact]
    public void Who_was_ahead_until_the_last_stretch_learns_that_the_rival_held_back()
    {
        var round = Begin(Usual with { Weapon = WeaponType.MINES }, Usual);
        // The player has to lead with more than 0.8 of the way done before the brake lets the
        // rival past.
        Assert.True(_host.AdvanceUntil(() => round.PlayerShip!.Fight is { Position: 1, Progress: > 0.8f }, LongestRace));
        round.PlayerShip!.ActorDataShip.SpeedFactor = 0.5f;
        Lose(round);
        Assert.Contains(round.Result.Setbacks, static setback => setback is HeldBack);
    }

    [Fact]
    public void Who_empties_the_magazine_whether_or_not_it_hits_is_told_how_much_has_missed()
    {
        var round = Begin(Usual with { Weapon = WeaponType.CANNON }, Usual);
        round.PlayerShip!.ActorDataShip.SpeedFactor = 0.9f;
        // The condition is also the trigger: whenever it is checked it holds the fire button,
        // until the weapon is gone because its magazine is empty.
        Assert.True(_host.AdvanceUntil(FireOn, LongestRace));
        Lose(round);
        Assert.Contains(round.Result.Setbacks, static setback => setback is MissedShots { Missed: > 0, Fired: 26 });

        bool FireOn()
        {
            round.PlayerShip!.Weapon?.FireHold();
            return round.PlayerShip!.Weapon is null;
        }
    }

    [Theory]
    [InlineData(ShipStat.SHIELDS)]
    [InlineData(ShipStat.HANDLING)]
    public void A_better_ship_is_told_by_what_the_stretch_asks_for(ShipStat counting)
    {
        var weak = Usual with { Ship = ItemId.SHIP_04 };
        var round = Begin(weak, Usual);
        // The watch is asked directly here, with made-up times, so the race doesn't have to be
        // flown. Only the counting stat differs between the cases.
        var watch = new SetbackWatch(round.PlayerShip!, round.OpponentShip!, paceByStat: 0.9f);
        var setbacks = watch.Find(weak, Usual, secondsBehind: 2, secondsLate: 0, counting, wasStartPerfect: true);
        Assert.Equal(counting, Assert.IsType<WeakerShip>(setbacks[0]).Stat);
    }

    [Fact]
    public void Nobody_is_blamed_for_mines_that_no_pursuer_could_have_met()
    {
        var round = Begin(Usual with { Weapon = WeaponType.MINES }, Usual);
        // The defeat is forced, so it comes although the mines are still aboard. None of the
        // reasons about shots may appear in the list.
        round.Decide(isWon: false);
        Lose(round);
        Assert.DoesNotContain(round.Result.Setbacks, static setback => setback is UnfiredShots or NeverFired or MissedShots);
    }

    /// <summary>Begins a race in which the player launches so long after the signal.</summary>
    private Round StartLate(Racer player, double secondsLate)
    {
        var round = Begin(player, Usual);
        // The flag has to be cleared before the signal, since the delay is counted from the moment
        // when the round is Racing.
        round.PlayerLaunched = false;
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Racing, LongestRace));
        _host.Advance(secondsLate);
        round.Launch();
        return round;
    }

    private Setback LoseSlowly(Racer player)
    {
        var round = Begin(player, Usual);
        round.PlayerShip!.ActorDataShip.SpeedFactor = 0.8f;
        return Lose(round);
    }

    private Round Begin(Racer player, Racer rival) => _host.StartRound(player, rival);

    private Setback Lose(Round round)
    {
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Results, LongestRace));
        Assert.False(round.Result.PlayerWon);
        // An empty list would throw here, so a defeat without any reason fails the test too.
        return round.Result.Setbacks[0];
    }
}
