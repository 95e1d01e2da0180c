/*
 * Checks what a hit does to shield, smoke, speed and flight. Each test takes an unarmed race from
 * RaceWith and hits the player's ship directly, so that the damage is known exactly. The amounts
 * are measured against the ship's own SHIELDS stat and hold for whatever value it has.
 */
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Tests.Races;

public sealed class DamageTests : ArmedRaceTest
{
    [Fact]
    public void A_shield_takes_its_part_of_the_hit_that_breaks_it()
    {
        var ship = RaceWith(WeaponType.NONE);
        float throughShield = 0;
        ship.Damaged += hit => throughShield = hit.Amount;
        ship.TakeDamage(new Impact(ship.GetStat(ShipStat.SHIELDS) + 10, ship.Position));
        Assert.Equal(10, throughShield, 0.01f);
    }

    [Fact]
    public void A_ship_smokes_once_its_shield_is_gone_unless_it_is_cloaked()
    {
        var ship = RaceWith(WeaponType.NONE);
        var smoke = ship.ActorVisualShip!.Smoke!;
        // One point of shield is left, so there is no smoke yet. The next point brings it to
        // exactly zero, which is enough. The visuals follow in the next frame.
        ship.TakeDamage(new Impact(ship.GetStat(ShipStat.SHIELDS) - 1, ship.Position));
        Host.Frame();
        Assert.False(smoke.IsActive);
        ship.TakeDamage(new Impact(1, ship.Position));
        Host.Frame();
        Assert.True(smoke.IsActive);
        ship.ActorDataShip.SetFlagShip(ShipFlags.CloakOn, true);
        Host.Frame();
        Assert.False(smoke.IsActive);
    }

    [Fact]
    public void The_harder_the_hull_is_hit_the_slower_the_ship_gets()
    {
        var ship = RaceWith(WeaponType.NONE);
        // Uses up the shield exactly, so that the two hits compared below strike the hull.
        Hit(ship.GetStat(ShipStat.SHIELDS));
        float afterLightHit = Hit(1);
        Assert.True(Hit(100) < afterLightHit);

        float Hit(float damage)
        {
            // Waits until the speed has recovered fully; otherwise the second hit would add to the
            // loss from the first.
            Assert.True(Host.AdvanceUntil(() => ship.SpeedData!.ShareLeftByWeapons == 1, 5));
            ship.TakeDamage(new Impact(damage, ship.Position));
            return ship.SpeedData!.ShareLeftByWeapons;
        }
    }

    [Fact]
    public void Another_hit_does_not_start_a_crash_anew()
    {
        var ship = RaceWith(WeaponType.NONE);
        ship.TumbleFromHit();
        Host.Advance(0.5);
        ship.TumbleFromHit();
        // A crash begun anew would be at about 0 seconds, not 0.5.
        Assert.InRange(ship.MovementSystem!.CurrentMove!.TimeSinceStart, 0.4f, 0.6f);
    }
}
