/*
 * Arms a ship in a simulated race, pulls its trigger and checks what becomes of shots, locks,
 * targets, damage and pooled effects. Each test starts with RaceWith, which gives the armed ship;
 * Rival is its opponent, and Fired lists the projectiles launched. Time passes through
 * Host.Advance, Host.Frame and Hold, or through Host.AdvanceUntil, which polls a condition up to a
 * limit and returns whether it came true. Conditions often pull the trigger themselves, so a
 * refused tap is simply tried again.
 */
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Game.Tests.Races;

public sealed class WeaponTests : ArmedRaceTest
{
    [Fact]
    public void A_burst_runs_to_its_end_before_the_next_one()
    {
        var ship = RaceWith(WeaponType.ROCKET);
        var rocket = (WeaponRocket)ship.Weapon!;
        Assert.True(rocket.FireTap(null));
        Host.Advance(0.1);
        // The tap is refused in the middle of the burst and must not add a rocket either: one is
        // out now, and three when the burst has ended.
        Assert.False(rocket.FireTap(null));
        Assert.Single(Fired);
        Assert.True(Host.AdvanceUntil(() => !rocket.BurstActive, 2));
        Assert.Equal(3, Fired.Count);
        Assert.True(rocket.FireTap(null));
    }

    /// <summary>Who fires whenever the weapon is ready has something to fire for most of a round.</summary>
    [Fact]
    public void A_weapon_is_ready_again_when_the_next_shot_is_worth_it_but_fires_before()
    {
        var ship = RaceWith(WeaponType.QUAKE);
        var quake = (WeaponBase)ship.Weapon!;
        Assert.True(Host.AdvanceUntil(() => quake.Status.Phase == WeaponPhase.Ready, 10));
        quake.FireTap(null);
        Host.Advance(1);
        // Resting doesn't lock the trigger. One second after the first shot the phase is still
        // Resting, yet CanHit is true and the tap on the next line is accepted.
        Assert.Equal((true, WeaponPhase.Resting), (quake.CanHit, quake.Status.Phase));
        Assert.True(quake.FireTap(null));
        Assert.True(Host.AdvanceUntil(() => quake.Status.Phase == WeaponPhase.Ready, 5));
    }

    [Theory]
    [InlineData(WeaponType.MISSILE)]
    [InlineData(WeaponType.MINES)]
    public void The_weapon_goes_with_its_last_shot(WeaponType weapon)
    {
        var ship = RaceWith(weapon);
        int shots = 0;
        // The event is static and reports the shots of other ships too, hence the comparison with
        // the ship under test.
        WeaponBase.Fired += shooter => shots += shooter == ship ? 1 : 0;
        // Has to be read before firing, because the weapon is null once its last shot is gone.
        int loaded = ((WeaponBase)ship.Weapon!).ShotsLeft;
        Assert.True(
            Host.AdvanceUntil(
                () =>
                {
                    // Most taps may be refused while the weapon recovers. They do no harm, since
                    // the count comes from the event and not from the taps.
                    ship.Weapon?.FireTap(null);
                    return ship.Weapon is null;
                },
                20
            )
        );
        Assert.Equal(loaded, shots);
    }

    [Theory]
    [InlineData(WeaponType.MISSILE)]
    [InlineData(WeaponType.ROCKET)]
    [InlineData(WeaponType.MINES)]
    [InlineData(WeaponType.BOMB)]
    [InlineData(WeaponType.QUAKE)]
    public void However_fast_two_pilots_fire_no_shot_is_lost(WeaponType weapon)
    {
        var ship = RaceWith(weapon);
        foreach (var shooter in (ActorLogicShip[])[ship, Rival])
        {
            // Both ships get a fresh weapon of the highest level, so that the pools are under the
            // heaviest demand from two shooters at once. The taps below do the firing.
            shooter.RemoveWeapon();
            shooter.AttachWeapon(weapon, WeaponKind.HighestLevel, isPilotToFire: false);
        }
        bool areEmpty = Host.AdvanceUntil(
            () =>
            {
                ship.Weapon?.FireTap(null);
                Rival.Weapon?.FireTap(null);
                return ship.Weapon is null && Rival.Weapon is null;
            },
            60
        );
        Assert.True(areEmpty);
        // A shortage means that a pool was asked for more than it had. The type is part of both
        // pairs only so that a failure names the pool.
        Assert.All(PoolHubLocal.Instance!.Usages, static pool => Assert.Equal((pool.Type, 0), (pool.Type, pool.Usage.Shortages)));
    }

    [Fact]
    public void Plasma_needs_fire_to_be_held_until_it_is_charged()
    {
        var ship = RaceWith(WeaponType.PLASMA);
        // Letting go at 70 percent of the charge must fire nothing, neither at once nor in the
        // three seconds that follow. The second hold lasts a little longer than the full charge
        // and gives exactly one shot.
        Hold(ship, ship.Weapon!.TimeCharge * 0.7f);
        Host.Advance(3);
        Assert.Empty(Fired);
        Hold(ship, ship.Weapon.TimeCharge + 0.1f);
        Assert.Single(Fired);
    }

    /// <summary>All ships fly close to each other. Only a quake hits its owner's friends, too.</summary>
    [Theory]
    [InlineData(WeaponType.MISSILE, "Rival")]
    [InlineData(WeaponType.ROCKET, "Rival")]
    [InlineData(WeaponType.PLASMA, "Rival")]
    [InlineData(WeaponType.MINES, "Rival")]
    [InlineData(WeaponType.BOMB, "Rival")]
    [InlineData(WeaponType.QUAKE, "Friend, Rival")]
    public void A_blast_spares_the_side_that_fired(WeaponType weapon, string expected)
    {
        var ship = RaceWith(weapon);
        var rival = Rival;
        var friend = (ActorLogicShip)
            ActorRegister.Create(GameData.Instance.GetShipData(ItemId.SHIP_20)!.Template, ship.Position, ship.Rotation)!;
        friend.BrainShip!.Allegiance = Allegiance.Player;
        // The set sorts the names and drops repeated hits, so the joined text doesn't depend on
        // who was hurt first: a quake gives "Friend, Rival" in either order.
        var hurt = new SortedSet<string>();
        ship.Damaged += _ => hurt.Add("Owner");
        friend.Damaged += _ => hurt.Add("Friend");
        rival.Damaged += _ => hurt.Add("Rival");

        // Plasma fires after a hold, so a tap won't do. The other weapons may need several taps
        // until one is accepted.
        if (weapon == WeaponType.PLASMA)
            Hold(ship, ship.Weapon!.TimeCharge + 0.1f);
        else
            Assert.True(Host.AdvanceUntil(() => ship.Weapon!.FireTap(null), 5));
        // One frame lets the projectile appear in the world before it is looked up. Single also
        // demands that there is just one.
        Host.Frame();
        var shot = World.FindAll<ActorLogicProjectile>().Single();
        // The three ships are put on the very spot of the shot, so that distance can't be what
        // spares one of them. Their track data is initialised again because the position was
        // changed by hand.
        foreach (var near in (ActorLogicShip[])[ship, friend, rival])
        {
            near.Position = shot.Position;
            near.TrackData!.Initialise();
        }
        shot.Detonate(rival);
        Host.Advance(0.1);
        Assert.Equal(expected, string.Join(", ", hurt));
    }

    [Theory]
    [InlineData(WeaponType.MISSILE, DamageType.Missile)]
    [InlineData(WeaponType.QUAKE, DamageType.Seismic)]
    [InlineData(WeaponType.CANNON, DamageType.Cannon)]
    public void A_hit_tells_what_it_was_and_a_wreck_who_shot_it_down(WeaponType weapon, DamageType expected)
    {
        var ship = RaceWith(weapon);
        var rival = Rival;
        rival.ApplyShieldMultiplier(0);
        // The maximum is assigned first and the health after it. With no shield and 1000 points
        // the first hit reaches the hull of a rival who is meant to survive it.
        rival.Health = rival.ActorData.HealthMaxBase = 1000;
        var hits = new List<Impact>();
        rival.Damaged += hits.Add;
        // The rival has to be well ahead along the track before the shot, so that a weapon firing
        // forwards has it in front.
        Assert.True(Host.AdvanceUntil(() => rival.DistTrackSpline - ship.DistTrackSpline > 30, 10));
        ship.Weapon!.FireTap(rival);
        Assert.True(Host.AdvanceUntil(() => hits.Count > 0, 10));
        Assert.Equal((expected, ship.IdActor), (hits[0].Type, hits[0].AttackerId));
        // Almost no health is left, so the next hit destroys the rival. The weapon may have run
        // out by then, which is why the trigger is pulled with a null check.
        rival.Health = 0.01f;
        Assert.True(
            Host.AdvanceUntil(
                () =>
                {
                    ship.Weapon?.FireTap(rival);
                    return rival.IsDead;
                },
                10
            )
        );
        Assert.Equal(ship.IdActor, rival.KillerId);
    }

    /// <summary>A player who waits for the next lock has an advantage.</summary>
    [Fact]
    public void Of_two_missiles_fired_with_one_lock_only_the_first_takes_bends()
    {
        var ship = RaceWith(WeaponType.MISSILE);
        Assert.True(Host.AdvanceUntil(() => ship.Weapon!.IsLockedOn, 15));
        ship.Weapon!.FireTap(null);
        Host.Advance(0.1);
        ship.Weapon!.FireTap(null);
        // The first missile takes the whole lock, a share of 1. The second leaves a tenth of a
        // second later, when less than a fifth has been won back.
        Assert.Equal((1, true), (Fired[0].Data.ShareOfLock, Fired[1].Data.ShareOfLock < 0.2f));
    }

    [Fact]
    public void A_quake_wears_the_shield_down_while_it_is_over_a_ship_but_slows_it_once()
    {
        var ship = RaceWith(WeaponType.QUAKE);
        var rival = Rival;
        int hits = 0;
        rival.Damaged += _ => hits++;
        Assert.True(Host.AdvanceUntil(() => rival.DistTrackSpline - ship.DistTrackSpline > 30, 10));
        ship.Weapon!.FireTap(null);
        Assert.True(Host.AdvanceUntil(() => hits > 0, 5));
        // Measured after the first hit, so that the damage of the impact itself isn't counted.
        // Over the next second the shield must lose at least 0.05 of its full strength while
        // Damaged isn't raised again.
        float after = rival.ShieldHealthNorm;
        Host.Advance(1);
        Assert.InRange(rival.ShieldHealthNorm, 0, after - 0.05f);
        Assert.Equal(1, hits);
    }

    [Fact]
    public void A_quake_rises_from_the_road_as_wide_as_the_track()
    {
        var ship = RaceWith(WeaponType.QUAKE);
        // With the player's control gone, the ship's pilot has to fire the quake; the test never
        // pulls the trigger.
        ship.IsPlayer = false;
        ActorLogicQuake? wave = null;
        // The assignment inside the condition keeps the wave from the first poll that finds one.
        // That catches it while it is still almost flat, which the height check depends on.
        Assert.True(Host.AdvanceUntil(() => (wave = World.FindAll<ActorLogicQuake>().SingleOrDefault()) is not null, 15));
        Assert.InRange(wave!.Transform.LocalScale.Y, 0.001f, 0.1f);
        // The scale across the track is a tenth of its width: a track 30 wide needs a scale of 3.
        Assert.Equal(wave.TrackData!.TrackWidth / 10, wave.Transform.LocalScale.X, 0.01f);
    }

    [Fact]
    public void A_cloaked_ship_is_no_target_until_the_cloak_has_gone()
    {
        var ship = RaceWith(WeaponType.CLOAK);
        var rival = Rival;
        var cloak = (WeaponCloak)ship.Weapon!;
        Assert.True(rival.HasTargetValid);
        Assert.True(cloak.FireTap(null));
        Host.Advance(0.3);
        Assert.False(rival.HasTargetValid);
        Assert.False(cloak.FireTap(null));
        // Together with the 0.3 seconds above, this goes past the end of the cloak, which began
        // with the tap.
        Host.Advance(cloak.TimeActive);
        Assert.False(ship.IsCloaked);
        // Pilots look for new targets every one and a half seconds.
        Assert.True(Host.AdvanceUntil(() => rival.HasTargetValid, 2));
    }

    /// <summary>The round may be over before the magazine is empty or the cloak has gone.</summary>
    [Theory]
    [InlineData(WeaponType.ROCKET)]
    [InlineData(WeaponType.CANNON)]
    [InlineData(WeaponType.CLOAK)]
    public void A_shot_counts_once_and_as_soon_as_it_is_fired(WeaponType weapon)
    {
        var ship = RaceWith(weapon);
        int shots = 0;
        WeaponBase.Fired += shooter => shots += shooter == ship ? 1 : 0;
        Assert.True(ship.Weapon!.FireTap(null));
        Assert.Equal(1, shots);
        Host.Advance(0.5);
        // A rocket burst launches three projectiles but counts as one shot, so half a second later
        // the number must still be 1.
        Assert.Equal(1, shots);
    }

    [Fact]
    public void A_beam_that_loses_its_target_has_to_aim_anew()
    {
        var ship = RaceWith(WeaponType.LEECH);
        var leech = (WeaponLeech)ship.Weapon!;
        // The lock is more than half complete before the target vanishes; otherwise the zero below
        // would prove nothing.
        Assert.True(Host.AdvanceUntil(() => leech.LockOnTimeNormalised > 0.5f, 15));
        var rival = Rival;
        rival.AttachWeapon(WeaponType.CLOAK, 1);
        rival.Weapon!.FireTap(null);
        Assert.True(Host.AdvanceUntil(() => !leech.HasTarget, 0.3));
        Assert.Equal(0, leech.LockOnTimeNormalised);
    }

    [Fact]
    public void A_missile_loses_its_lock_twice_as_fast_as_it_wins_it()
    {
        var missile = (WeaponBase)RaceWith(WeaponType.MISSILE).Weapon!;
        Assert.True(Host.AdvanceUntil(() => missile.IsLockedOn, 15));
        var rival = Rival;
        rival.AttachWeapon(WeaponType.CLOAK, 1);
        rival.Weapon!.FireTap(null);
        Assert.True(Host.AdvanceUntil(() => !missile.HasTarget, 0.3));
        // Read only once the target is gone, so the lock is already falling. At twice the speed of
        // aiming, 0.1 seconds cost 0.2 / TimeLockOn: with a lock time of 2 seconds, a tenth of the
        // lock.
        float before = missile.LockOnTimeNormalised;
        Host.Advance(0.1);
        Assert.Equal(2 * 0.1f / missile.TimeLockOn, before - missile.LockOnTimeNormalised, 0.01f);
    }

    [Fact]
    public void A_leech_that_a_hit_has_broken_off_has_to_aim_anew()
    {
        var ship = RaceWith(WeaponType.LEECH);
        var leech = (WeaponLeech)ship.Weapon!;
        Assert.True(Host.AdvanceUntil(() => leech.FireTap(null), 15));
        Host.Advance(0.3);
        // One point of damage to the leech's own ship is enough. No time passes before the checks,
        // so the beam and the lock must go within this call, and the next tap is refused for want
        // of a lock.
        ship.TakeDamage(new Impact(1, ship.Position));
        Assert.False(leech.BeamActive);
        Assert.Equal(0, leech.LockOnTimeNormalised);
        Assert.False(leech.FireTap(null));
    }

    [Fact]
    public void Fire_burns_before_the_muzzles_while_a_cannon_is_held()
    {
        var ship = RaceWith(WeaponType.CANNON);
        Hold(ship, 0.3f);
        Assert.Equal(ship.Muzzles.Length, BurningMuzzles());
        Host.Advance(0.1);
        Assert.Equal(0, BurningMuzzles());

        // The particle systems in the world include other effects, so the start of the name picks
        // out the muzzle fires.
        static int BurningMuzzles() =>
            World
                .FindAll<ParticleSystem>()
                .Count(static fire => fire.IsPlaying && fire.Name.StartsWith("Muzzle fire", StringComparison.Ordinal));
    }

    [Fact]
    public void Each_bullet_of_a_cannon_tells_whether_it_has_hit()
    {
        var ship = RaceWith(WeaponType.CANNON);
        var cannon = (WeaponCannon)ship.Weapon!;
        var hits = new List<bool>();
        // Landed is raised for misses as well as hits, so the list grows by one for each bullet
        // that has come to its end.
        WeaponBase.Landed += (shooter, hasHit) =>
        {
            if (shooter == ship)
                hits.Add(hasHit);
        };
        int loaded = cannon.ShotsLeft;
        Hold(ship, 0.5f);
        // At least two bullets are needed to show that they report one by one. The next check then
        // matches the reports with the rounds that have left the magazine.
        Assert.InRange(hits.Count, 2, loaded);
        Assert.Equal(loaded - cannon.ShotsLeft, hits.Count);
    }

    [Fact]
    public void Hammering_on_the_trigger_of_a_cannon_needs_no_more_flashes()
    {
        var ship = RaceWith(WeaponType.CANNON);
        // Fetched once and read again after the taps and after the removal, so the test relies on
        // its numbers being live.
        var flashes = PoolHubLocal.Instance!.Usages.Single(static pool => pool.Type == PooledObjectType.FX_CANNON_SEMI_01).Usage;
        for (int tap = 0; tap < 10; tap++)
        {
            Assert.True(ship.Weapon!.FireTap(null));
            Host.Frame();
        }
        // Ten taps in ten frames keep just one flash per muzzle in use: a ship with two muzzles
        // has two out, not twenty.
        Assert.Equal((ship.Muzzles.Length, 0), (flashes.Out, flashes.Shortages));
        ship.RemoveWeapon();
        Assert.Equal(0, flashes.Out);
    }

    [Fact]
    public void A_leech_gives_its_whole_chain_back()
    {
        var ship = RaceWith(WeaponType.LEECH);
        var leech = (WeaponLeech)ship.Weapon!;
        Assert.True(Host.AdvanceUntil(() => leech.FireTap(null), 15));
        Host.Advance(0.2);
        int started = Links();
        Assert.True(started > 0);
        // The chain must still be growing, so that the removal has to return links added later as
        // well as the first ones.
        Assert.True(Host.AdvanceUntil(() => Links() > started, 1));
        ship.RemoveWeapon();
        Assert.Equal(0, Links());

        static int Links() => PoolHubLocal.Instance!.Usages.Single(static pool => pool.Type == PooledObjectType.FX_LEECH_LINK).Usage.Out;
    }

    [Fact]
    public void Weapons_are_silent_until_the_race_begins()
    {
        var ship = RaceWith(WeaponType.ROCKET, Round.RoundState.Intro);
        Assert.False(ship.Weapon!.FireTap(null));
        // The wait shows that the refused tap isn't stored and carried out later.
        Host.Advance(0.5);
        Assert.Empty(Fired);
    }
}
