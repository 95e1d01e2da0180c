/*
 * Checks when pilots fire and which behaviours they accept. The first two tests put ships on the
 * merge track and step time until shots are fired, counting them through static events. The last
 * builds a pilot from a blueprint of its own and compares its stacks and the written log.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class PilotTests : MergeTrackTest
{
    [Fact]
    public void A_plain_pilot_waits_for_a_weapon_and_fires_it()
    {
        LoadMergeTrack();
        var ship = AddShip(TrackRoads.Road!.WayPoints[60], Allegiance.Player);
        AddShip(TrackRoads.Road.WayPoints[70], Allegiance.Enemy);
        ship.Brain!.PushBehaviour(BehaviourName.ATTACK_SHIP_BASIC, BehaviourKind.Attack, replace: false);
        // The attack behaviour runs for half a second without a weapon first, so it must wait and
        // not give up. The missile comes with isPilotToFire set to false, and the shot is still
        // expected.
        Host.Advance(0.5);
        ship.AttachWeapon(WeaponType.MISSILE, 1, isPilotToFire: false);
        bool hasFired = false;
        // Only shots with this ship's id count, not those of others on the track.
        ActorLogicProjectile.ProjectileFired += shot => hasFired |= shot.OwnerActorId == ship.IdActor;
        Assert.True(Host.AdvanceUntil(() => hasFired, 10));
    }

    /// <summary>A ship that kept its rockets would never take another weapon from a pad.</summary>
    [Fact]
    public void On_the_merge_track_a_pilot_fires_all_its_rockets()
    {
        LoadMergeTrack();
        var road = TrackRoads.Road!.WayPoints;
        var ship = AddShip(road[60], Allegiance.Player);
        var target = AddShip(road[80], Allegiance.Enemy);
        ship.AttachWeapon(WeaponType.ROCKET, 1);
        // Read before the first shot, because it goes down as the ship fires. It is the number of
        // firings expected below.
        int volleys = ((WeaponBase)ship.Weapon!).ShotsLeft;
        var fired = new List<double>();
        WeaponBase.Fired += _ => fired.Add(Clock.Time);
        Assert.True(Host.AdvanceUntil(FollowTarget, 120));
        Assert.Equal(volleys, fired.Count);
        // Pairs each firing with the next, so n firings give n - 1 gaps, each between 6 and 20
        // seconds.
        Assert.All(fired.Zip(fired.Skip(1)), static next => Assert.InRange(next.Second - next.First, 6, 20));

        // Serves as the wait's condition and keeps a target in reach as a side effect, 20
        // waypoints ahead of the ship. The remainder carries the index over the end of the lap:
        // with 100 waypoints, 90 + 20 becomes 10. A destroyed target is replaced, so the ship can
        // use up its weapon.
        bool FollowTarget()
        {
            var ahead = road[(ship.TrackData!.WayPointCurrent!.IndexOnLap + 20) % road.Count];
            if (target.IsActorAlive)
                target.Position = ahead.Position + ahead.UpNormal * 3;
            else
                target = AddShip(ahead, Allegiance.Enemy);
            return !ship.HasWeaponValid;
        }
    }

    [Fact]
    public void A_pilot_refuses_what_only_shots_do_and_has_the_rest()
    {
        Scenes.Load("TrackVexholt");
        Host.Advance(0.1);
        var written = new List<string>();
        Log.Written += entry => written.Add(entry.Message);
        var wanted = JsonNode.Parse("""{"Behave_Move": "MOVE_PROJECTILE", "Behave_Attack": "", "Behave_Misc": "MISC_SHIP_LINEOFFSET"}""")!;
        var pilot = new BrainShip(AddShip(TrackRoads.Road!.WayPoints[0], Allegiance.Player), new DataBlueprint("Confused pilot", wanted));
        pilot.RevertToDefaultBehaviours(BehaviourKind.All);
        // The refused move and the empty attack leave their stacks empty, and only the third kind
        // gets its behaviour. The single log line shows that an empty name is passed over in
        // silence.
        Assert.Equal([0, 0, 1, 0], Enumerable.Range(0, 4).Select(type => pilot.GetBehaviourStackSize((BehaviourKind)type)));
        Assert.Equal(["BrainActorBase - GetBehaviourEnumFromNameString - enum entry not found: MOVE_PROJECTILE"], written);
    }
}
