/*
 * Flies rounds with one deliberate difference between the ships and checks which reason the result
 * gives for the outcome. A test begins a round through Begin or StartLate, changes speed, hits or
 * shots while it runs, and ends with Win or Lose. These wait for the results, check who has won
 * and return the first of the winner's reasons. They don't bring the outcome about, so each test
 * has to make sure of it beforehand.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Races.Rivals;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>What counted in a round, as its result explains it.</summary>
public sealed class RoundReviewTests : IDisposable
{
    /// <summary>
    /// Limits each single wait, not the whole test.
    /// </summary>
    private const float LongestRace = 120;

    /// <summary>
    /// Flown by both sides unless a test says otherwise, so that the one difference it makes is
    /// what the result has to explain. It carries no weapon.
    /// </summary>
    private static readonly Racer Usual = new(ItemId.SHIP_11, 1);

    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory, InlineData(3), InlineData(0.25f)]
    public void Who_misses_the_start_has_started_late_also_when_a_shot_has_hit_the_shield_since(float secondsLate)
    {
        var round = StartLate(Usual, secondsLate);
        _host.Advance(2);
        // A slight hit after the late start. It must not take the place of the start as the first
        // reason, nor change the seconds that the start has cost.
        round.PlayerShip!.TakeDamage(new Impact(1, round.PlayerShip.Position));
        Assert.Equal(-secondsLate, Assert.IsType<Start>(Lose(round)).Seconds, 0.05f);
    }

    [Fact]
    public void A_ship_that_has_cost_more_than_the_late_start_is_to_blame()
    {
        var round = StartLate(Usual with { Ship = ItemId.SHIP_04 }, 0.14);
        Assert.IsType<BetterShip>(Lose(round));
    }

    /// <summary>Nobody sees a start that was a blink behind the signal, but everybody sees a rival with a better ship.</summary>
    [Theory]
    [InlineData(ItemId.SHIP_10, typeof(BetterShip))]
    [InlineData(ItemId.SHIP_11, typeof(MissedPerfectStart))]
    public void A_start_right_behind_the_signal_is_no_reason(ItemId ship, Type expected)
    {
        var round = StartLate(Usual with { Ship = ship }, 0.03);
        // Half a percent less speed tips the race against the player, also where both fly the same
        // ship and the start costs next to nothing.
        round.PlayerShip!.ActorDataShip.SpeedFactor = 0.995f;
        Assert.IsType(expected, Lose(round));
    }

    [Theory]
    [InlineData(ShipStat.HANDLING)]
    [InlineData(ShipStat.SHIELDS)]
    public void A_better_ship_is_told_by_what_the_stretch_asks_for(ShipStat counting)
    {
        var round = _host.StartRound(Usual with { Ship = ItemId.SHIP_04, Weapon = WeaponType.MISSILE }, Usual, countingStat: counting);
        Lose(round);
        // Searches all reasons instead of the first, since what matters here is which stat is
        // named and not how heavily it weighs.
        var ship = Assert.Single(round.Result.Reasons.OfType<BetterShip>());
        Assert.Equal((counting, true), (ship.Stat, ship.Players < ship.Rivals));
    }

    [Fact]
    public void Who_wins_in_a_better_ship_learns_what_it_had_more_of()
    {
        var round = Begin(Usual, Usual with { Ship = ItemId.SHIP_04 });
        Assert.True(Win(round) is BetterShip { Stat: ShipStat.SPEED, Players: var players, Rivals: var rivals } && players > rivals);
    }

    [Fact]
    public void Hits_are_counted_with_the_weapon_that_they_came_from()
    {
        var round = Begin(Usual, Usual with { Weapon = WeaponType.CLOAK });
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Racing, LongestRace));
        for (int hit = 0; hit < 4; hit++)
        {
            // The hits come two seconds apart and have to be counted one by one, up to 4.
            _host.Advance(2);
            // The impact doesn't say which weapon it came from, so the CLOAK in the result has to
            // be found by way of the rival's racer.
            round.PlayerShip!.TakeDamage(new Impact(1000, round.PlayerShip.Position));
        }
        Assert.True(Lose(round) is Hits { Count: 4, Weapon: WeaponType.CLOAK, Seconds: < -1 });
    }

    [Fact]
    public void Hits_on_the_rival_are_worth_what_they_count_at_the_finish_and_nothing_after_it()
    {
        var round = Begin(Usual with { Weapon = WeaponType.CLOAK }, Usual);
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Racing, LongestRace));
        // Slows the rival so that the player is sure to finish first and there is still time for a
        // hit between the two finishes.
        round.OpponentShip!.ActorDataShip.SpeedFactor = 0.6f;
        _host.Advance(2);
        HitRival();
        Assert.True(_host.AdvanceUntil(() => round.FinishTimePlayer is not null, LongestRace));
        // Comes after the player's finish and must not count, hence the single hit expected below.
        HitRival();
        var hits = Assert.IsType<Hits>(Win(round));
        Assert.Equal((1, WeaponType.CLOAK), (hits.Count, hits.Weapon));
        var table = GameData.Instance;
        // A hit slows the ship to a share of its speed for some time. At half speed for 2 s, for
        // example, it would lose (1 - 0.5) * 2 = 1 s, which is then weighted as in the review.
        float secondsLost = (1 - table.DamageShieldHitModMultiplier) * table.DamageShieldHitModTime;
        Assert.Equal(EarnedLead.WeightOfHits * secondsLost, hits.Seconds, 0.01f);

        void HitRival() => round.OpponentShip.TakeDamage(new Impact(1, round.OpponentShip.Position));
    }

    [Fact]
    public void Who_never_fires_is_told_so_and_without_a_weapon_was_just_slower()
    {
        Assert.True(LoseSlowly(Usual with { Weapon = WeaponType.MISSILE }) is NeverFired { Mistake: FireMistake.NotPressed });
        // Same ship and same loss of speed, but no weapon: no reason is left, so the result is
        // null.
        Assert.Null(LoseSlowly(Usual));
    }

    [Fact]
    public void All_that_has_cost_time_is_told_the_worst_of_it_first()
    {
        var round = StartLate(Usual with { Weapon = WeaponType.MISSILE }, 5);
        Lose(round);
        // The order is part of the check: the five seconds lost at the start come before the
        // weapon that was never fired.
        Assert.Equal([typeof(Start), typeof(NeverFired)], round.Result.ReasonsOfWinner.Select(static reason => reason.GetType()));
    }

    [Fact]
    public void Who_was_ahead_until_the_last_stretch_learns_that_the_rival_came_past_there()
    {
        var round = Begin(Usual with { Weapon = WeaponType.MINES }, Usual);
        // Waits until the player leads with more than 80 percent of the way behind him. Only then
        // is his speed halved, so that the rival passes on the last stretch.
        Assert.True(_host.AdvanceUntil(() => round.PlayerShip!.Fight is { Position: 1, Progress: > 0.8f }, LongestRace));
        round.PlayerShip!.ActorDataShip.SpeedFactor = 0.5f;
        Lose(round);
        Assert.True(round.Result.WasTurnedLate);
    }

    [Fact]
    public void A_rival_who_only_draws_level_near_the_finish_has_not_been_overtaken_there()
    {
        var round = Begin(Usual, Usual);
        var ours = round.PlayerShip!;
        ours.ActorDataShip.SpeedFactor = 1.01f;
        Assert.True(_host.AdvanceUntil(() => ours.Fight.Progress > 0.85f, LongestRace));
        ours.ActorDataShip.SpeedFactor = 0.9f;
        Assert.True(_host.AdvanceUntil(() => ours.Fight.Position == 2, LongestRace));
        // The player has led until 85 percent, then fallen to second place, and now wins at double
        // speed. The lead has changed late in the race, yet the winner is the one who was ahead
        // before.
        ours.ActorDataShip.SpeedFactor = 2;
        Win(round);
        Assert.False(round.Result.WasTurnedLate);
    }

    [Fact]
    public void Who_empties_the_magazine_and_hits_now_and_then_is_told_how_much_has_missed()
    {
        var round = Begin(Usual with { Weapon = WeaponType.CANNON }, Usual);
        round.PlayerShip!.ActorDataShip.SpeedFactor = 0.9f;
        Assert.True(_host.AdvanceUntil(FireOn, LongestRace));
        Lose(round);
        Assert.Contains(round.Result.Reasons, static reason => reason is MissedShots { Missed: > 0, Fired: 26 });

        bool FireOn()
        {
            // The condition fires each time it is evaluated and ends the wait once the weapon is
            // gone. Had there been none from the start, the wait would end at once, but the 26
            // shots expected above would then be missing.
            round.PlayerShip!.Weapon?.FireHold();
            return round.PlayerShip!.Weapon is null;
        }
    }

    [Fact]
    public void Who_taps_the_cannon_is_told_to_hold_it()
    {
        var round = Begin(Usual with { Weapon = WeaponType.CANNON }, Usual);
        round.PlayerShip!.ActorDataShip.SpeedFactor = 0.9f;
        // Taps made before a shot could hit might not be held against the player, so they wait
        // until it can.
        Assert.True(_host.AdvanceUntil(() => round.PlayerShip.Weapon is WeaponBase { CanHit: true }, LongestRace));
        for (int tap = 0; tap < 5; tap++)
        {
            round.PlayerShip.Weapon!.FireTap(null);
            _host.Advance(1);
        }
        Lose(round);
        Assert.Contains(round.Result.Reasons, static reason => reason is TappedCannon);
    }

    [Fact]
    public void Nobody_is_blamed_for_mines_that_no_pursuer_could_have_met()
    {
        var round = Begin(Usual with { Weapon = WeaponType.MINES }, Usual);
        // Decides the round right after it has begun, before the mines could have been of any use.
        round.Decide(isWon: false);
        Lose(round);
        Assert.DoesNotContain(
            round.Result.Reasons,
            static reason => reason is UnfiredShots or NeverFired or MissedShots or NeverHit or WeakHits
        );
    }

    /// <summary>Begins a race in which the player launches so long after the signal.</summary>
    private Round StartLate(Racer player, double secondsLate)
    {
        var round = Begin(player, Usual);
        // Cleared after the round has begun but before the signal, so that the player's ship waits
        // for Launch. The delay is then counted from the moment when racing starts.
        round.PlayerLaunched = false;
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Racing, LongestRace));
        _host.Advance(secondsLate);
        round.Launch();
        return round;
    }

    private Reason? LoseSlowly(Racer player)
    {
        var round = Begin(player, Usual);
        // With equal ships, a fifth less speed makes the defeat certain without giving the review
        // a reason of its own.
        round.PlayerShip!.ActorDataShip.SpeedFactor = 0.8f;
        return Lose(round);
    }

    private Round Begin(Racer player, Racer rival) => _host.StartRound(player, rival);

    private Reason? Win(Round round) => Finish(round, isWon: true);

    private Reason? Lose(Round round) => Finish(round, isWon: false);

    /// <summary>
    /// The reasons are always the winner's, also when the player has lost. Null means that there
    /// was nothing to tell.
    /// </summary>
    private Reason? Finish(Round round, bool isWon)
    {
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Results, LongestRace));
        Assert.Equal(isWon, round.Result.PlayerWon);
        return round.Result.ReasonsOfWinner.FirstOrDefault();
    }
}
