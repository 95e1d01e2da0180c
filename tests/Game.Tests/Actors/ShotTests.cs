/*
 * Checks what shots, beams and weapons aim at and how they follow the road. Ships are placed on
 * chosen waypoints, mostly so that their indices tell who is ahead and who is behind, and weapons
 * are fired with FireTap. What was fired is then caught through the static events of
 * ActorLogicProjectile or searched for in the world. WalkOnto and the local functions serve single
 * tests, which rely on frames being run between placing, firing and checking.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tests.Tracks;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class ShotTests : MergeTrackTest
{
    [Fact]
    public void Beams_and_shots_follow_their_target_onto_its_road()
    {
        LoadMergeTrack();
        var (lap, sideRoad) = (TrackRoads.Road!, TrackRoads.Roads[1]);
        foreach (var road in (TrackPath[])[lap, sideRoad])
        {
            // The lap waypoint just before the side road branches off. The shooter starts 45
            // waypoints before it, so the way to either target leads past the junction.
            int junction = sideRoad.WayPoints[0].IndexOnLap - 1;
            var walker = road == sideRoad ? WalkOnto(sideRoad) : null;
            var ship = AddShip(lap.WayPoints[junction - 45], Allegiance.Player);
            var target = AddShip(road.WayPoints[road == lap ? junction + 30 : 30], Allegiance.Enemy);
            // A target placed straight on the side road would count as being on the lap, so it
            // takes over the track data of a walker that really went there.
            if (walker is not null)
                target.TrackData!.Initialise(walker.Track);
            ship.AttachWeapon(WeaponType.MISSILE, 1);
            Host.Frame();

            var beam = new KillChain(ship, static (_, _) => 0, range: 100);
            beam.Update(ship.Position, target);
            // Each link must lie over one of the two roads, so the beam may not cut across the
            // open ground between them.
            Assert.All(beam.Links, link => Assert.True(IsAbove(lap, link.Position) || IsAbove(sideRoad, link.Position)));
            Assert.Equal(road == sideRoad, beam.Links.Any(link => !IsAbove(lap, link.Position)));

            var roads = new HashSet<TrackPath>();
            ActorLogicProjectile? shot = null;
            // Keeps only the first shot. Each pass of the loop has its own variable, so the
            // handler of the first pass does not touch the shot of the second.
            ActorLogicProjectile.ProjectileFired += fired => shot ??= fired;
            Assert.True(Host.AdvanceUntil(() => ship.Weapon!.IsLockedOn, 3));
            ship.Weapon!.FireTap(target);
            Assert.True(
                Host.AdvanceUntil(
                    () =>
                    {
                        // Notes the shot's roads only while it is in flight and not in the frame
                        // in which it has hit.
                        if (shot is { HasHit: false, TrackPathCurrent: { } path })
                            roads.Add(path);
                        return shot is { HasHit: true };
                    },
                    10
                )
            );
            Assert.Equal(road == sideRoad, roads.Contains(sideRoad));
            // Both ships are returned so that they cannot be aimed at in the next pass.
            ship.ReturnActor();
            target.ReturnActor();
        }

        static bool IsAbove(TrackPath road, Vector3 point)
        {
            // Finds the nearest place on the road and allows half its width plus 6, so a road 20
            // wide accepts points up to 16 from its middle line, height included.
            float pos = road.FindClosestPoint(point);
            return Vector3.Distance(road.EvaluatePosition(pos), point) < road.GetWidth(pos) / 2 + 6;
        }
    }

    /// <summary>
    /// Walks onto the side road, to its waypoint 30. It begins on the lap, where everybody begins who appears beside a side road.
    /// </summary>
    private Walker WalkOnto(TrackPath sideRoad)
    {
        var lap = TrackRoads.Road!;
        // Shows why the walk is needed: whoever appears at waypoint 30 of the side road is taken
        // to be on the lap.
        var onSideRoad = new Walker(sideRoad.WayPoints[30].Position);
        onSideRoad.Update();
        Assert.Equal(lap, onSideRoad.Track.TrackPathCurrent);
        // Starts 6 waypoints before the place on the lap where the side road begins. The heading
        // makes the walker turn off there.
        var walker = new Walker(lap.WayPoints[sideRoad.WayPoints[0].IndexOnLap - 6].Position) { Heading = sideRoad };
        Assert.True(
            Host.AdvanceUntil(
                () =>
                {
                    walker.Update();
                    // Both parts are needed, because the index alone would also match waypoints of
                    // the lap.
                    return walker.Track is { WayPointCurrent.Index: >= 30, TrackPathCurrent: var path } && path == sideRoad;
                },
                10
            )
        );
        return walker;
    }

    [Theory]
    [InlineData(WeaponType.MISSILE)]
    [InlineData(WeaponType.CANNON)]
    public void Nobody_aims_at_the_golden_ship_while_it_flies_before_another_target(WeaponType type)
    {
        LoadMergeTrack();
        var road = TrackRoads.Road!.WayPoints;
        var ship = AddShip(road[60], Allegiance.Player);
        // Stands between the shooter at 60 and the enemy at 68, so it is the nearer of the two.
        AddShip(road[64], Allegiance.Neutral);
        var target = AddShip(road[68], Allegiance.Enemy);
        ship.AttachWeapon(type, 1, isPilotToFire: false);
        var weapon = (WeaponBase)ship.Weapon!;
        // The cannon is judged by whether it can hit, the missile by whom it has picked as its
        // target.
        Assert.True(Host.AdvanceUntil(() => type == WeaponType.CANNON ? weapon.CanHit : weapon.Target == target, 1));
    }

    [Fact]
    public void A_shot_that_dives_into_the_road_goes_off_but_not_a_mine()
    {
        LoadMergeTrack();
        var shots = new List<WeaponType>();
        // One list serves both passes, so a mine that went off would appear as a second entry
        // after the rocket.
        ActorLogicProjectile.Spent += shot => shots.Add(shot.WeaponType);
        foreach (var (weapon, place) in ((WeaponType, int)[])[(WeaponType.ROCKET, 60), (WeaponType.MINES, 120)])
        {
            var ship = AddShip(TrackRoads.Road!.WayPoints[place], Allegiance.Player);
            Host.Frame();
            ship.AttachWeapon(weapon, 1, isPilotToFire: false);
            Assert.True(ship.Weapon!.FireTap(null));
            Assert.True(Host.AdvanceUntil(() => Find(weapon) is not null, 1));
            var fired = Find(weapon)!;
            fired.Brain!.PushBehaviour(BehaviourName.NONE, BehaviourKind.Move, replace: false); // it would rise again
            Host.Frame();
            // Makes sure the shot is still alive before it is pushed down, so that only the dive
            // can have set it off.
            Assert.True(fired.IsActorAlive);
            fired.Position -= Vector3.UnitY * 6;
            Host.Frame();
        }
        Assert.Equal([WeaponType.ROCKET], shots);

        static ActorLogicProjectile? Find(WeaponType weapon) =>
            World.FindAll<ActorLogicProjectile>().FirstOrDefault(shot => shot.IsActorAlive && shot.WeaponType == weapon);
    }

    [Fact]
    public void A_mine_slides_onto_whoever_comes_from_behind_even_if_it_cannot_hurt_that_ship()
    {
        LoadMergeTrack();
        var layer = AddShip(TrackRoads.Road!.WayPoints[120], Allegiance.Player);
        Host.Frame();
        layer.AttachWeapon(WeaponType.MINES, 1, isPilotToFire: false);
        Assert.True(layer.Weapon!.FireTap(null));
        Host.Advance(1);
        var mine = World.FindAll<ActorLogicProjectile>().First(static shot => shot is { IsActorAlive: true, WeaponType: WeaponType.MINES });
        var place = mine.Position;
        Host.Advance(0.5);
        // The mine has to lie still first, or its moving later would not show that it reacts to
        // the pursuer.
        Assert.Equal(place, mine.Position);
        var pursuer = AddShip(TrackRoads.Road.WayPoints[112], Allegiance.Neutral);
        Assert.True(Host.AdvanceUntil(() => mine.Position != place, 1));
        // Taken again before the pursuer dies, with no frame in between. The mine must stay
        // exactly here once nobody follows.
        place = mine.Position;
        pursuer.OnDeath(quiet: true);
        Host.Advance(0.5);
        Assert.Equal(place, mine.Position);
    }

    /// <summary>The worth of a target counts, so a shot that comes from behind threatens more than a nearer one that has flown past.</summary>
    [Fact]
    public void The_shot_about_to_hit_a_ship_is_the_one_that_threatens_it_most()
    {
        LoadMergeTrack();
        var road = TrackRoads.Road!.WayPoints;
        var victim = AddShip(road[60], Allegiance.Enemy);
        var shots = new List<ActorLogicProjectile>();
        ActorLogicProjectile.ProjectileFired += shots.Add;
        // The first shot starts 4 waypoints ahead of the victim and flies away from it, the second
        // 20 waypoints behind and flies towards it.
        foreach (int place in (int[])[64, 40])
        {
            var shooter = AddShip(road[place], Allegiance.Player);
            Host.Frame();
            shooter.AttachWeapon(WeaponType.ROCKET, 1, isPilotToFire: false);
            Assert.True(shooter.Weapon!.FireTap(null));
        }
        // Both shots are given the victim as their target by hand, so only their places on the
        // road tell them apart.
        foreach (var shot in shots)
            shot.Brain!.IdActorBestTarget = victim.IdActor;
        Host.Frame();
        Assert.Equal(shots[1], ActorDataProjectile.FindProjectileAboutToHitShip(victim));
        // An id of -1 leaves the shot without a target. The other shot, though already past, is
        // then the only threat left.
        shots[1].Brain!.IdActorBestTarget = -1;
        Assert.Equal(shots[0], ActorDataProjectile.FindProjectileAboutToHitShip(victim));
        shots[0].Brain!.IdActorBestTarget = -1;
        Host.Frame();
        Assert.Null(ActorDataProjectile.FindProjectileAboutToHitShip(victim));
    }
}
