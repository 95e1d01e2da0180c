/*
 * Tests how a computer pilot aims, warns and fires. Each test starts a race with RaceWith of the
 * base class and then hands the player's ship to a pilot by clearing IsPlayer. Shots are read from
 * the Fired list or from WeaponBase.Fired, while simulated time is moved on by the host.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Races;

public sealed class ArmedPilotTests : ArmedRaceTest
{
    [Fact]
    public void A_pilot_fires_one_volley_of_rockets_and_leaves_the_rest()
    {
        var ship = RaceWith(WeaponType.ROCKET);
        ship.IsPlayer = false;
        Host.Advance(12);
        // A volley is three rockets; the weapon still being there after 12 seconds shows that the
        // pilot holds the rest back.
        Assert.Equal(3, Fired.Count);
        Assert.NotNull(ship.Weapon);
    }

    [Theory]
    [InlineData(WeaponType.QUAKE, null)]
    [InlineData(WeaponType.CANNON, 0.25f)]
    public void A_pilot_gives_a_warning_half_way_to_the_shot(WeaponType weapon, float? secondsToAim)
    {
        const float fewFrames = 0.07f;
        // Null takes the delay from the game data. The cannon's 0.25 seconds put the warning
        // between 0.125 and 0.195 seconds after the weapon is attached.
        float wait = secondsToAim ?? GameData.Instance.DelayBeforeFire;
        var ship = RaceWith(WeaponType.NONE);
        ship.IsPlayer = false;
        // The weapon comes only once a target is far enough ahead, so that the time measured from
        // there is spent on aiming and not on searching.
        Assert.True(Host.AdvanceUntil(() => ship.Brain!.TargetInfo is { WpsDistanceAway: > 20 }, 10));
        bool hasFired = false;
        WeaponBase.Fired += shooter => hasFired |= shooter == ship;
        ship.AttachWeapon(weapon, 1);
        double start = Clock.Time;
        Assert.True(Host.AdvanceUntil(() => ship.ActorDataShip.CheckFlagShip(ShipFlags.AboutToFire), 5));
        Assert.InRange(Clock.Time - start, wait / 2, wait / 2 + fewFrames);
        Assert.False(hasFired);
        Assert.True(Host.AdvanceUntil(() => hasFired, 5));
        // The rival may fly beside the sights for a moment.
        Assert.InRange(Clock.Time - start, wait, wait + 0.5f);
    }

    [Fact]
    public void A_pilot_saves_the_bullets_of_its_cannon_for_rivals_in_reach()
    {
        var ship = RaceWith(WeaponType.NONE);
        ship.IsPlayer = false;
        var rival = Rival;
        // Beyond 250 the rival is still a valid target but out of reach, so two seconds pass
        // without a shot; set down 100 behind it, the pilot fires.
        Assert.True(Host.AdvanceUntil(() => Vector3.Distance(ship.Position, rival.Position) > 250, 40));
        bool hasFired = false;
        WeaponBase.Fired += _ => hasFired = true;
        ship.AttachWeapon(WeaponType.CANNON, 1);
        Host.Advance(2);
        Assert.Equal((true, false), (ship.HasTargetValid, hasFired));
        ship.Position = rival.Position - rival.Forward * 100;
        Assert.True(Host.AdvanceUntil(() => hasFired, 3));
    }

    /// <summary>Pilots press fire on the grid, too, where no shot leaves.</summary>
    [Fact]
    public void Pilots_take_aim_before_the_start_but_keep_their_volley()
    {
        var ship = RaceWith(WeaponType.ROCKET, Round.RoundState.Intro);
        ship.IsPlayer = false;
        var round = RaceSession.Round!;
        // The rival is moved ahead so that the pilot has something to aim at while the round is
        // still in its intro.
        round.OpponentShip!.Position += ship.Forward * 100;
        Assert.True(Host.AdvanceUntil(() => ship.ActorDataShip.CheckFlagShip(ShipFlags.AboutToFire), 10));
        Assert.Equal(Round.RoundState.Intro, round.State);
        Assert.True(Host.AdvanceUntil(() => round.State == Round.RoundState.Racing, 30));
        Assert.Empty(Fired);
        Assert.True(Host.AdvanceUntil(() => Fired.Count == 3, 12));
    }

    [Fact]
    public void A_pilot_does_not_fire_a_weapon_that_was_taken_away()
    {
        var ship = RaceWith(WeaponType.ROCKET);
        ship.IsPlayer = false;
        ship.RemoveWeapon();
        // The pilot has no order to fire the missile, so any shot could only come from the order
        // given for the rockets before.
        ship.AttachWeapon(WeaponType.MISSILE, 1, isPilotToFire: false);
        Host.Advance(8);
        Assert.Empty(Fired);
    }
}
