using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.Races;
using Quennarvolt.Content.Sound;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>The player's weapon in a race against a better ship, which soon flies ahead.</summary>
public sealed class WeaponTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly List<ActorLogicProjectile> _fired = [];

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_burst_runs_to_its_end_before_the_next_one()
    {
        var ship = RaceWith(WeaponType.ROCKET);
        var rocket = (WeaponRocket)ship.Weapon!;
        Assert.True(rocket.FireTap(null));
        _host.Advance(0.1);
        Assert.False(rocket.FireTap(null));
        Assert.Single(_fired);
        Assert.True(_host.AdvanceUntil(() => !rocket.BurstActive, 2));
        Assert.Equal(3, _fired.Count);
        Assert.True(rocket.FireTap(null));
    }

    /// <summary>Who fires whenever the weapon is ready has something to fire for most of a round.</summary>
    [Fact]
    public void A_weapon_is_ready_again_when_the_next_shot_is_worth_it_but_fires_before()
    {
        var ship = RaceWith(WeaponType.QUAKE);
        var quake = (WeaponBase)ship.Weapon!;
        Assert.True(_host.AdvanceUntil(() => quake.Status.Phase == WeaponPhase.Ready, 10));
        quake.FireTap(null);
        _host.Advance(1);
        Assert.Equal((true, WeaponPhase.Firing), (quake.CanHit, quake.Status.Phase));
        Assert.True(quake.FireTap(null));
        Assert.True(_host.AdvanceUntil(() => quake.Status.Phase == WeaponPhase.Ready, 5));
    }

    [Theory]
    [InlineData(WeaponType.MISSILE)]
    [InlineData(WeaponType.MINES)]
    public void The_weapon_goes_with_its_last_shot(WeaponType weapon)
    {
        var ship = RaceWith(weapon);
        int shots = 0;
        WeaponBase.Fired += shooter => shots += shooter == ship ? 1 : 0;
        int loaded = ((WeaponBase)ship.Weapon!).ShotsLeft;
        Assert.True(
            _host.AdvanceUntil(
                () =>
                {
                    ship.Weapon?.FireTap(null);
                    return ship.Weapon is null;
                },
                20
            )
        );
        Assert.Equal(loaded, shots);
    }

    [Fact]
    public void Plasma_needs_fire_to_be_held_until_it_is_charged()
    {
        var ship = RaceWith(WeaponType.PLASMA);
        Hold(ship, ship.Weapon!.TimeCharge * 0.7f);
        _host.Advance(3);
        Assert.Empty(_fired);
        Hold(ship, ship.Weapon.TimeCharge + 0.1f);
        Assert.Single(_fired);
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
        var rival = ControllerRace.ChallengeBehaviour!.OpponentShip!;
        var friend = (ActorLogicShip)ActorDataBase.CreateActor(GameData.Instance.GetShipData(ItemId.SHIP_20)!.Prefab, ship.Position, ship.Rotation)!;
        friend.BrainShip!.Allegiance = Allegiance.Player;
        var hurt = new SortedSet<string>();
        ship.Damaged += _ => hurt.Add("Owner");
        friend.Damaged += _ => hurt.Add("Friend");
        rival.Damaged += _ => hurt.Add("Rival");

        if (weapon == WeaponType.PLASMA)
            Hold(ship, ship.Weapon!.TimeCharge + 0.1f);
        else
            Assert.True(_host.AdvanceUntil(() => ship.Weapon!.FireTap(null), 5));
        _host.Frame();
        var shot = World.FindAll<ActorLogicProjectile>().Single();
        foreach (var near in (ActorLogicShip[])[ship, friend, rival])
        {
            near.Position = shot.Position;
            near.TrackData!.Initialise();
        }
        shot.Detonate(rival);
        _host.Advance(0.1);
        Assert.Equal(expected, string.Join(", ", hurt));
    }

    [Theory]
    [InlineData(WeaponType.MISSILE, DamageType.Missile)]
    [InlineData(WeaponType.QUAKE, DamageType.Seismic)]
    [InlineData(WeaponType.CANNON, DamageType.Cannon)]
    public void A_hit_tells_what_it_was_and_a_wreck_who_shot_it_down(WeaponType weapon, DamageType expected)
    {
        var ship = RaceWith(weapon);
        var rival = ControllerRace.ChallengeBehaviour!.OpponentShip!;
        rival.ApplyShieldMultiplier(0);
        rival.Health = rival.ActorData.HealthMaxBase = 1000;
        var hits = new List<Impact>();
        rival.Damaged += hits.Add;
        Assert.True(_host.AdvanceUntil(() => rival.DistTrackSpline - ship.DistTrackSpline > 30, 10));
        ship.Weapon!.FireTap(rival);
        Assert.True(_host.AdvanceUntil(() => hits.Count > 0, 10));
        Assert.Equal((expected, ship.IdActor), (hits[0].Type, hits[0].AttackerId));
        rival.Health = 0.01f;
        Assert.True(
            _host.AdvanceUntil(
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
        Assert.True(_host.AdvanceUntil(() => ship.Weapon!.IsLockedOn, 15));
        ship.Weapon!.FireTap(null);
        _host.Advance(0.1);
        ship.Weapon!.FireTap(null);
        Assert.Equal((1, true), (_fired[0].Data.ShareOfLock, _fired[1].Data.ShareOfLock < 0.2f));
    }

    [Fact]
    public void A_quake_wears_the_shield_down_while_it_is_over_a_ship_but_slows_it_once()
    {
        var ship = RaceWith(WeaponType.QUAKE);
        var rival = ControllerRace.ChallengeBehaviour!.OpponentShip!;
        int hits = 0;
        rival.Damaged += _ => hits++;
        Assert.True(_host.AdvanceUntil(() => rival.DistTrackSpline - ship.DistTrackSpline > 30, 10));
        ship.Weapon!.FireTap(null);
        Assert.True(_host.AdvanceUntil(() => hits > 0, 5));
        float after = rival.ShieldHealthNorm;
        _host.Advance(1);
        Assert.InRange(rival.ShieldHealthNorm, 0, after - 0.05f);
        Assert.Equal(1, hits);
    }

    [Fact]
    public void A_quake_rises_from_the_road_as_wide_as_the_track()
    {
        var ship = RaceWith(WeaponType.QUAKE);
        ship.IsPlayer = false;
        ActorLogicQuake? wave = null;
        Assert.True(_host.AdvanceUntil(() => (wave = World.FindAll<ActorLogicQuake>().SingleOrDefault()) is not null, 15));
        Assert.InRange(wave!.Transform.LocalScale.Y, 0.001f, 0.1f);
        Assert.Equal(wave.TrackData!.TrackWidth / 10, wave.Transform.LocalScale.X, 0.01f);
    }

    [Fact]
    public void A_pilot_fires_one_volley_of_rockets_and_leaves_the_rest()
    {
        var ship = RaceWith(WeaponType.ROCKET);
        ship.IsPlayer = false;
        _host.Advance(12);
        Assert.Equal(3, _fired.Count);
        Assert.NotNull(ship.Weapon);
    }

    [Theory]
    [InlineData(WeaponType.QUAKE, null)]
    [InlineData(WeaponType.CANNON, 0.25f)]
    public void A_pilot_gives_a_warning_half_way_to_the_shot(WeaponType weapon, float? secondsToAim)
    {
        const float fewFrames = 0.07f;
        float wait = secondsToAim ?? GameData.Instance.DelayBeforeFire;
        var ship = RaceWith(WeaponType.NONE);
        ship.IsPlayer = false;
        Assert.True(_host.AdvanceUntil(() => ship.Brain!.TargetInfo is { WpsDistanceAway: > 20 }, 10));
        bool hasFired = false;
        WeaponBase.Fired += shooter => hasFired |= shooter == ship;
        ship.AttachWeapon(weapon, 1);
        double start = Clock.Time;
        Assert.True(_host.AdvanceUntil(() => ship.ActorDataShip.CheckFlagShip(ShipFlags.AboutToFire), 5));
        Assert.InRange(Clock.Time - start, wait / 2, wait / 2 + fewFrames);
        Assert.False(hasFired);
        Assert.True(_host.AdvanceUntil(() => hasFired, 5));
        // The rival may fly beside the sights for a moment.
        Assert.InRange(Clock.Time - start, wait, wait + 0.5f);
    }

    [Fact]
    public void A_pilot_saves_the_bullets_of_its_cannon_for_rivals_in_reach()
    {
        var ship = RaceWith(WeaponType.NONE);
        ship.IsPlayer = false;
        var rival = ControllerRace.ChallengeBehaviour!.OpponentShip!;
        Assert.True(_host.AdvanceUntil(() => Vector3.Distance(ship.Position, rival.Position) > 250, 40));
        bool hasFired = false;
        WeaponBase.Fired += _ => hasFired = true;
        ship.AttachWeapon(WeaponType.CANNON, 1);
        _host.Advance(2);
        Assert.Equal((true, false), (ship.HasTargetValid, hasFired));
        ship.Position = rival.Position - rival.Forward * 100;
        Assert.True(_host.AdvanceUntil(() => hasFired, 3));
    }

    /// <summary>Pilots press fire on the grid, too, where no shot leaves.</summary>
    [Fact]
    public void Pilots_take_aim_before_the_start_but_keep_their_volley()
    {
        var ship = RaceWith(WeaponType.ROCKET, ChallengeBehaviour.ChallengeState.Intro);
        ship.IsPlayer = false;
        var race = ControllerRace.ChallengeBehaviour!;
        race.OpponentShip!.Position += ship.Forward * 100;
        Assert.True(_host.AdvanceUntil(() => ship.ActorDataShip.CheckFlagShip(ShipFlags.AboutToFire), 10));
        Assert.Equal(ChallengeBehaviour.ChallengeState.Intro, race.State);
        Assert.True(_host.AdvanceUntil(() => race.State == ChallengeBehaviour.ChallengeState.Racing, 30));
        Assert.Empty(_fired);
        Assert.True(_host.AdvanceUntil(() => _fired.Count == 3, 12));
    }

    [Fact]
    public void A_cloaked_ship_is_no_target_until_the_cloak_has_gone()
    {
        var ship = RaceWith(WeaponType.CLOAK);
        var rival = ControllerRace.ChallengeBehaviour!.OpponentShip!;
        var cloak = (WeaponCloak)ship.Weapon!;
        Assert.True(rival.HasTargetValid);
        Assert.True(cloak.FireTap(null));
        _host.Advance(0.3);
        Assert.False(rival.HasTargetValid);
        Assert.False(cloak.FireTap(null));
        _host.Advance(cloak.TimeActive);
        Assert.False(ship.IsCloaked);
        // Pilots look for new targets every one and a half seconds.
        Assert.True(_host.AdvanceUntil(() => rival.HasTargetValid, 2));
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
        _host.Advance(0.5);
        Assert.Equal(1, shots);
    }

    [Fact]
    public void A_beam_that_loses_its_target_has_to_aim_anew()
    {
        var ship = RaceWith(WeaponType.LEECH);
        var leech = (WeaponLeech)ship.Weapon!;
        Assert.True(_host.AdvanceUntil(() => leech.LockOnTimeNormalised > 0.5f, 15));
        var rival = ControllerRace.ChallengeBehaviour!.OpponentShip!;
        rival.AttachWeapon(WeaponType.CLOAK, 1);
        rival.Weapon!.FireTap(null);
        Assert.True(_host.AdvanceUntil(() => !leech.HasTarget, 0.3));
        Assert.Equal(0, leech.LockOnTimeNormalised);
    }

    [Fact]
    public void A_missile_loses_its_lock_twice_as_fast_as_it_wins_it()
    {
        var missile = (WeaponBase)RaceWith(WeaponType.MISSILE).Weapon!;
        Assert.True(_host.AdvanceUntil(() => missile.IsLockedOn, 15));
        var rival = ControllerRace.ChallengeBehaviour!.OpponentShip!;
        rival.AttachWeapon(WeaponType.CLOAK, 1);
        rival.Weapon!.FireTap(null);
        Assert.True(_host.AdvanceUntil(() => !missile.HasTarget, 0.3));
        float before = missile.LockOnTimeNormalised;
        _host.Advance(0.1);
        Assert.Equal(2 * 0.1f / missile.TimeLockOn, before - missile.LockOnTimeNormalised, 0.01f);
    }

    [Fact]
    public void A_leech_that_a_hit_has_broken_off_has_to_aim_anew()
    {
        var ship = RaceWith(WeaponType.LEECH);
        var leech = (WeaponLeech)ship.Weapon!;
        Assert.True(_host.AdvanceUntil(() => leech.FireTap(null), 15));
        _host.Advance(0.3);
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
        _host.Advance(0.1);
        Assert.Equal(0, BurningMuzzles());

        static int BurningMuzzles() => World.FindAll<ParticleSystem>().Count(static fire => fire.IsPlaying && fire.Name.StartsWith("Muzzle fire", StringComparison.Ordinal));
    }

    [Fact]
    public void Each_bullet_of_a_cannon_tells_whether_it_has_hit()
    {
        var ship = RaceWith(WeaponType.CANNON);
        var cannon = (WeaponCannon)ship.Weapon!;
        var hits = new List<bool>();
        WeaponBase.Landed += (shooter, hasHit) =>
        {
            if (shooter == ship)
                hits.Add(hasHit);
        };
        int loaded = cannon.ShotsLeft;
        Hold(ship, 0.5f);
        Assert.InRange(hits.Count, 2, loaded);
        Assert.Equal(loaded - cannon.ShotsLeft, hits.Count);
    }

    [Fact]
    public void Hammering_on_the_trigger_of_a_cannon_needs_no_more_flashes()
    {
        var ship = RaceWith(WeaponType.CANNON);
        var flashes = PoolHubLocal.Instance!.Usages.Single(static pool => pool.Type == PooledObjectType.FX_CANNON_SEMI_01).Usage;
        for (int tap = 0; tap < 10; tap++)
        {
            Assert.True(ship.Weapon!.FireTap(null));
            _host.Frame();
        }
        Assert.Equal((ship.Muzzles.Length, 0), (flashes.Out, flashes.Shortages));
        ship.RemoveWeapon();
        Assert.Equal(0, flashes.Out);
    }

    [Fact]
    public void A_leech_gives_its_whole_chain_back()
    {
        var ship = RaceWith(WeaponType.LEECH);
        var leech = (WeaponLeech)ship.Weapon!;
        Assert.True(_host.AdvanceUntil(() => leech.FireTap(null), 15));
        _host.Advance(0.2);
        int started = Links();
        Assert.True(started > 0);
        Assert.True(_host.AdvanceUntil(() => Links() > started, 1));
        ship.RemoveWeapon();
        Assert.Equal(0, Links());

        static int Links() => PoolHubLocal.Instance!.Usages.Single(static pool => pool.Type == PooledObjectType.FX_LEECH_LINK).Usage.Out;
    }

    [Fact]
    public void Weapons_are_silent_until_the_race_begins()
    {
        var ship = RaceWith(WeaponType.ROCKET, ChallengeBehaviour.ChallengeState.Intro);
        Assert.False(ship.Weapon!.FireTap(null));
        _host.Advance(0.5);
        Assert.Empty(_fired);
    }

    [Fact]
    public void A_pilot_does_not_fire_a_weapon_that_was_taken_away()
    {
        var ship = RaceWith(WeaponType.ROCKET);
        ship.IsPlayer = false;
        ship.RemoveWeapon();
        ship.AttachWeapon(WeaponType.MISSILE, 1, isPilotToFire: false);
        _host.Advance(8);
        Assert.Empty(_fired);
    }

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
    public void The_harder_the_hull_is_hit_the_slower_the_ship_gets()
    {
        var ship = RaceWith(WeaponType.NONE);
        Hit(ship.GetStat(ShipStat.SHIELDS));
        float afterLightHit = Hit(1);
        Assert.True(Hit(100) < afterLightHit);

        float Hit(float damage)
        {
            Assert.True(_host.AdvanceUntil(() => ship.SpeedData!.ShareLeftByWeapons == 1, 5));
            ship.TakeDamage(new Impact(damage, ship.Position));
            return ship.SpeedData!.ShareLeftByWeapons;
        }
    }

    [Fact]
    public void Another_hit_does_not_start_a_crash_anew()
    {
        var ship = RaceWith(WeaponType.NONE);
        ship.TumbleFromHit();
        _host.Advance(0.5);
        ship.TumbleFromHit();
        Assert.InRange(ship.MovementSystem!.CurrentMove!.TimeSinceStart, 0.4f, 0.6f);
    }

    [Fact]
    public void Nothing_hums_on_when_the_race_is_left()
    {
        SoundFacadeContent.Build("SoundFacade");
        _host.AdvanceUntil(() => SoundFacade.Exists);
        var ship = RaceWith(WeaponType.MISSILE);
        ship.Weapon!.FireTap(null);
        ship.OnHitByShockwave(0.8f, 10);
        _host.Advance(0.1);
        Assert.Superset(new HashSet<string> { "MISSILE_FLIGHT", "SHOCK_LOOP" }, Loops());
        Scenes.Register("Empty", static () => { });
        Scenes.Load("Empty");
        _host.Advance(0.1);
        Assert.Empty(Loops());
    }

    [Fact]
    public void The_rumble_of_a_quake_comes_up_and_dies_away_with_its_wave()
    {
        SoundFacadeContent.Build("SoundFacade");
        _host.AdvanceUntil(() => SoundFacade.Exists);
        RaceWith(WeaponType.QUAKE).Weapon!.FireTap(null);
        var rumble = World.FindAll<SoundFacadePooledElement>().Single(element => element.SoundEffectInfo?.SoundGroupName == "QUAKE_LOOP").Get<AudioSource>()!;
        Assert.Equal(0, rumble.Volume);
        _host.Advance(1.75);
        float loudest = rumble.Volume;
        _host.Advance(1.65);
        Assert.True(rumble.IsPlaying);
        Assert.InRange(rumble.Volume, 0.001f, loudest / 4);
        _host.Advance(0.2);
        Assert.False(rumble.IsPlaying);
    }

    [Fact]
    public void The_speaker_warns_a_player_whom_a_leech_reaches()
    {
        SoundFacadeContent.Build("SoundFacade");
        _host.AdvanceUntil(() => SoundFacade.Exists);
        RaceWith(WeaponType.NONE);
        var rival = ControllerRace.ChallengeBehaviour!.OpponentShip!;
        rival.AttachWeapon(WeaponType.LEECH, 5, isPilotToFire: false);
        Assert.True(_host.AdvanceUntil(() => rival.Weapon!.FireTap(null), 15));
        Assert.DoesNotContain("VO_ENERGY_CRITICAL", Playing());
        _host.Advance(0.8);
        Assert.Contains("VO_ENERGY_CRITICAL", Playing());
    }

    [Fact]
    public void What_shows_a_weapon_follows_its_kind_and_level_and_without_one_keeps_only_its_ground()
    {
        var info = Building.NewCanvas("Page").Rect.WeaponToken("Token", Place.Sized(100, 100), WeaponType.MISSILE, 1);
        var told = new List<string>();
        info.WeaponChanged += info => told.Add($"{info.Weapon}");
        info.LevelChanged += info => told.Add(info.TxtWeaponLevel!.Text);
        var ground = info.ImgBackground.Style;
        (info.Level, info.Level) = (5, 5);
        Assert.NotEqual(ground, ground = info.ImgBackground.Style);
        info.Level = 7;
        Assert.Equal(ground, info.ImgBackground.Style);
        info.Weapon = WeaponType.NONE;
        Assert.False(info.IsWeaponValid);
        Assert.DoesNotContain(info.GetAllInChildren<Graphic>(), graphic => graphic != info.ImgBackground && graphic.Object.IsActiveInHierarchy);
        Assert.Equal(["Lv 5", "Lv 7", "NONE"], told);
        _host.AssertNoErrors();
    }

    [Fact]
    public void Cards_of_all_weapons_have_a_name_and_two_figures_that_change_with_each_level()
    {
        string unset = GlobalDefines.InvalidFloat.ToString("0.##");
        var figures = new HashSet<(WeaponType, string, string)>();
        for (var type = WeaponType.MISSILE; type < WeaponType.NUM_WEAPONS; type++)
        for (int level = 1; level <= 5; level++)
        {
            var ((name1, value1), (name2, value2)) = WeaponBase.GetFigures(type, level);
            _host.AssertNoErrors();
            Assert.All(
                [WeaponBase.GetName(type, level), WeaponBase.GetDescription(type, level), name1, value1, name2, value2],
                text => Assert.True(text.Length > 0 && !text.Contains(unset) && !text.Contains("{0}"), $"{type} {level}: {text}")
            );
            Assert.True(figures.Add((type, value1, value2)), $"{type} {level} looks no better than a lower one: {value1}, {value2}");
        }
        _host.AssertNoErrors();
    }

    private ActorLogicShip RaceWith(WeaponType weapon, ChallengeBehaviour.ChallengeState state = ChallengeBehaviour.ChallengeState.Racing)
    {
        Scenes.Load(RoundScene.NameFor(TrackId.VEXHOLT));
        _host.Advance(0.2);
        ActorLogicProjectile.ProjectileFired += _fired.Add;
        var race = World.FindFirst<ChallengeBehaviour>()!;
        race.StartChallenge(new Racer(ItemId.SHIP_20, 1, weapon), new Racer(ItemId.SHIP_27, 1));
        _host.AdvanceUntil(() => race.State == state);
        if (state == ChallengeBehaviour.ChallengeState.Racing)
            _host.Advance(2);
        return race.PlayerShip!;
    }

    private static HashSet<string> Loops() => Playing(static source => source.IsLooping);

    private static HashSet<string> Playing(Predicate<AudioSource>? which = null) =>
        [
            .. World.FindAll<SoundFacadePooledElement>()
                .Where(element => element.Get<AudioSource>() is { IsPlaying: true } source && which?.Invoke(source) != false)
                .Select(element => element.SoundEffectInfo!.SoundGroupName),
        ];

    private void Hold(ActorLogicShip ship, float seconds)
    {
        for (int frame = 0; frame < seconds * 60; frame++)
        {
            ship.Weapon?.FireHold();
            _host.Frame();
        }
    }
}
