/*
 * Checks the life of a ship from its launch tube to its destruction, along with traffic, damage,
 * duels and engine sounds on the track. Ships come either through ShipLaunches, which hands each
 * one to a callback when it is launched, or straight onto a waypoint with AddShip. Tests then
 * advance the host until something happens or a time limit runs out, and read the ship's state,
 * the events it raised or the log.
 */
using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Actors.Squads;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tests.App;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class ShipTests : MergeTrackTest
{
    [Fact]
    public void Ships_leave_their_tubes_and_fly_laps_on_the_merge_track()
    {
        LoadMergeTrack();
        var ships = new List<ActorLogicShip>();
        int laps = 0;
        foreach (var id in new[] { ItemId.SHIP_01, ItemId.SHIP_20, ItemId.SHIP_60 })
            ShipLaunches.ScheduleShipSpawn(
                id,
                Allegiance.Player,
                ship =>
                {
                    ships.Add(ship);
                    // Subscribed as soon as the ship is handed over, so that its first lap is
                    // counted too. The laps of all three ships add up in one number.
                    ship.MergeModeLapCompleted += _ => laps++;
                }
            );
        Host.Advance(90);
        Assert.Equal(3, ships.Count);
        Assert.InRange(laps, 4, 7);
        Host.AssertNoErrors();
    }

    [Fact]
    public void A_new_ship_stays_in_its_tube_for_a_moment_and_flies_off()
    {
        LoadMergeTrack();
        var ship = AddShip(TrackRoads.Road!.WayPoints[0], Allegiance.Player);
        ship.Play<MoveShipReveal>(interrupts: true, waits: false);
        // The delay is 0.4 seconds: after 0.3 the ship must not have moved at all, and after 0.5
        // it must be in its spawn move.
        ShipLaunches.ForceExistingShipOutOfTube(ship, delayBeforeExitTube: 0.4f);
        var tube = ship.Position;
        Host.Advance(0.3);
        Assert.Equal(tube, ship.Position);
        Host.Advance(0.2);
        Assert.True(ship.MovementSystem!.CurrentMove is MoveShipSpawn);
        Assert.True(Host.AdvanceUntil(() => !ship.MovementSystem.IsPlayingAnyMove, 10));
        // Shows that the spawn move really carried the ship away and did not just end in the tube.
        Assert.True(Vector3.Distance(tube, ship.Position) > 100);
    }

    [Fact]
    public void Neutral_traffic_that_comes_twice_is_taken_away()
    {
        GameModes.Current = GameModes.GameMode.Merge;
        Scenes.Load("TrackVexholt");
        var first = NeutralTraffic.Instance;
        var written = new List<string>();
        Log.Written += entry => written.Add(entry.Message);
        var second = new SceneObject("Second").Add<NeutralTraffic>();
        Host.Frame();
        // A destroyed component converts to false, so this shows that the second one is gone,
        // while Instance must still be the first.
        Assert.False(second);
        Assert.Same(first, NeutralTraffic.Instance);
        Assert.Contains("ControllerNeutralShips - Controller already exists, deleting this duplicate: Second", written);
    }

    [Fact]
    public void Others_hear_of_each_hit_once_whether_it_stops_at_the_shield_the_hull_or_not_at_all()
    {
        Scenes.Load("TrackVexholt");
        Host.Advance(0.1);
        var ship = AddShip(TrackRoads.Road!.WayPoints[0], Allegiance.Enemy);
        ship.ShipId = ItemId.SHIP_01;
        ship.Health = ship.ActorData.HealthMaxBase = 100;
        // Read after ShipId is set, and before the first hit wears the shield down.
        float shield = ship.GetStat(ShipStat.SHIELDS);
        var heard = new List<float>();
        ship.Damaged += hit => heard.Add(hit.Amount);
        // The first hit takes half the shield and nothing reaches the hull. The second uses up the
        // other half and passes on 10, leaving 90 of 100 health. The third meets no shield, so its
        // 90 are just enough to destroy the ship. No frame runs in between, so nothing can
        // recover.
        foreach (float amount in (float[])[shield / 2, shield / 2 + 10, 90])
            ship.TakeDamage(new Impact(amount, ship.Position));
        // Damaged reports what reached the hull, not the strength of the hit, and is raised even
        // for 0.
        Assert.Equal([0, 10, 90], heard);
        Assert.True(ship.IsDead);
    }

    [Fact]
    public void Hits_that_spare_the_hulls_are_heard_but_do_no_harm()
    {
        Scenes.Load("TrackVexholt");
        Host.Advance(0.1);
        var ship = AddShip(TrackRoads.Road!.WayPoints[0], Allegiance.Enemy);
        ship.Health = ship.ActorData.HealthMaxBase = 100;
        int heard = 0;
        ship.Damaged += _ => heard++;
        // The switch sits on the shared SquadShip instance and not on the ship, yet it covers this
        // ship's hull as well. Damaged is still raised for the hit.
        SquadShip.Instance!.IsUnbreakable = true;
        ship.TakeDamage(new Impact(500, ship.Position));
        Assert.Equal((1, 100, false), (heard, ship.Health, ship.IsDead));
        SquadShip.Instance.IsUnbreakable = false;
        ship.TakeDamage(new Impact(500, ship.Position));
        Assert.Equal((2, true), (heard, ship.IsDead));
    }

    [Fact]
    public void The_newest_ship_of_the_track_starts_no_duel()
    {
        LoadMergeTrack();
        var road = TrackRoads.Road!.WayPoints;
        AddShip(road[70], Allegiance.Enemy);
        // The player's ship is added last and has an enemy ten waypoints ahead, so only its being
        // the newest keeps it out of a duel.
        var ship = AddShip(road[60], Allegiance.Player);
        Host.Advance(0.5);
        Assert.Null(DuelPair.Find());
        // This ship is now the newest, which frees the player's ship to attack.
        AddShip(road[10], Allegiance.Enemy);
        Assert.Equal(ship, DuelPair.Find()?.Attacker);
    }

    [Fact]
    public void A_ship_that_is_destroyed_on_its_way_out_leaves_its_tube_to_others()
    {
        LoadMergeTrack();
        // Launches several times over, because a tube that stayed taken would only be missed once
        // no free one is left. AdvanceUntil would then run out of its 5 seconds.
        for (int i = 0; i < 5; i++)
        {
            ActorLogicShip? ship = null;
            ShipLaunches.ScheduleShipSpawn(ItemId.SHIP_01, Allegiance.Player, launched => ship = launched);
            Assert.True(Host.AdvanceUntil(() => ship, 5));
            ship!.Object.Destroy();
        }
    }

    [Fact]
    public void What_has_no_pilot_is_not_launched_and_holds_nobody_up()
    {
        LoadMergeTrack();
        var template = new SceneObject("Crate");
        // Made inactive before its components are added. The search at the end leaves out inactive
        // objects, so it would find only a launched crate and not this template.
        template.SetActive(false);
        template.Add<ActorDataBase>();
        template.Add<ActorLogicBase>();
        ActorLogicShip? next = null;
        ShipLaunches.ScheduleShipSpawn(template, Allegiance.Enemy, static _ => Assert.Fail("It was launched"));
        // Queued behind the crate, so it gets its turn only if the refused launch does not block
        // the queue.
        ShipLaunches.ScheduleShipSpawn(ItemId.SHIP_01, Allegiance.Player, ship => next = ship);
        Assert.True(Host.AdvanceUntil(() => next, 5));
        Host.Frame();
        // Compares the exact type, since the search also returns actors of derived types such as
        // the ship just launched.
        Assert.DoesNotContain(World.FindAll<ActorLogicBase>(), static actor => actor.GetType() == typeof(ActorLogicBase));
    }

    [Fact]
    public void Engines_hum_and_whistle_by_the_speed_of_their_ship_wherever_it_is_heard_from()
    {
        Host.AddSound();
        LoadMergeTrack();
        var ship = LaunchShip(ItemId.SHIP_01);
        Assert.True(Host.AdvanceUntil(() => ship.SpeedNormalised > 0.3f, 20));
        LookFrom(ship.Position + Vector3.UnitY * 5000);
        Host.Advance(0.5);
        // ToDictionary throws on a repeated key, so this also shows that no sound group plays
        // twice for the ship. The comparison below rules out further sounds that follow it.
        var engines = SoundSystem
            .Instance!.PlayingSFX.Where(sound => sound.FollowTarget == ship.TargetTrans)
            .ToDictionary(static sound => sound.Effect!.SoundGroupName, static sound => sound.Source.Volume);
        // These are the volumes at 5000 units above the ship, so the distance of the camera must
        // not enter into Source.Volume.
        Assert.Equal(
            new Dictionary<string, float> { [SoundGroups.ShipEngineFlying] = 0.5f, [SoundGroups.ShipEngineFlyingJets] = 0.2f },
            engines
        );
    }

    [Fact]
    public void An_exploded_ship_leaves_neither_its_shadow_nor_the_glow_of_its_magnets()
    {
        LoadMergeTrack();
        var ship = LaunchShip(ItemId.SHIP_01, Allegiance.Enemy);
        // Waits until the glow is visible, or its absence after the explosion would prove nothing.
        Assert.True(Host.AdvanceUntil(() => ship is { ActorVisualShip.MagEffect.IsVisible: true }, 60));
        var ground = ship.ActorVisualShip!.Ground!;
        Assert.True(ground.IsActive);
        ship.TumbleFromHit();
        Assert.True(Host.AdvanceUntil(() => !ship.Model!.Object.IsActive, 5));
        Host.Advance(0.1);
        // The ship itself must still exist, so the shadow and the glow were switched off and did
        // not just vanish with it.
        Assert.True(ship);
        Assert.False(ship.ActorVisualShip.MagEffect!.IsVisible);
        Assert.False(ground.IsActive);
    }
}
