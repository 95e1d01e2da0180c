/*
 * Checks how ships share the road, meet the wall and divide targets among themselves. The
 * constructor loads the merge track for each test, Launch sends ships out and waits until they fly
 * freely, and Place and MoveAside then put them along or across the road. Sideways places are
 * measured from the middle of the road, positive to the right.
 */
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Weapons;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class PackTests : MergeTrackTest
{
    private const int Near = 15;
    private const float SingleFile = 4;

    public PackTests() => LoadMergeTrack();

    [Fact]
    public void Ships_near_each_other_share_the_width_of_the_road()
    {
        var ships = Launch(12);
        // Pairs are counted anew in each of the 3600 frames, so a pair that flies together for a
        // second adds 60.
        var (pairs, behindEachOther) = (0, 0);
        for (int frame = 0; frame < 60 * 60; frame++)
        {
            Host.Frame();
            for (int a = 0; a < ships.Count; a++)
            for (int b = a + 1; b < ships.Count; b++)
            {
                // The track distance has a sign for ahead or behind, so both limits are needed to
                // find ships within 15 units.
                if (TrackDistance.Between(ships[a], ships[b]) is not (> -Near and < Near))
                    continue;
                pairs++;
                if (MathF.Abs(Aside(ships[a]) - Aside(ships[b])) < SingleFile)
                    behindEachOther++;
            }
        }
        // Without enough close pairs the next check would say nothing, as zero of zero would pass.
        Assert.True(pairs > 1000);
        Assert.InRange(behindEachOther, 0, pairs / 5);
    }

    [Fact]
    public void A_wing_that_touches_the_wall_costs_speed_and_the_ship_comes_back()
    {
        var ship = Launch(1)[0];
        Assert.True(Host.AdvanceUntil(() => ship.Speed > 120, 20));
        var track = ship.TrackData!;
        // Puts the wing tip half a unit past the road's edge. With a width of 40, a half span of 3
        // and the ship 2 to the right, it moves by 20 - 3 - 2 + 0.5 = 15.5 to 17.5, and its tip is
        // at 20.5.
        ship.Position += track.DirTrackRight * (track.TrackWidth / 2 - ship.HalfSpan - Aside(ship) + 0.5f);
        float before = ship.Speed;
        Host.Advance(0.1);
        // The ship flew faster than 120, so it must lose at least 20 but not be stopped.
        Assert.InRange(ship.Speed, 80, before - 20);
        Assert.True(ship.ActorVisualShip!.ScrapeSparks!.IsPlaying);
        Host.Advance(0.6);
        Assert.True(Aside(ship) < track.TrackWidth / 2 - ship.HalfSpan - 2, "It still scrapes along the wall");
    }

    [Fact]
    public void Armed_ships_aim_at_different_freighters()
    {
        var ships = Launch(2);
        var freight = Launch(2, Allegiance.Enemy);
        // The distance is read once before anything moves. The armed ships then stand at 0 and -20
        // from it and the freighters at 120 and 140, so both freighters are ahead of both ships.
        float here = ships[0].DistTrackSpline;
        for (int i = 0; i < 2; i++)
        {
            Place(ships[i], here - 20 * i);
            Place(freight[i], here + 120 + 20 * i);
            ships[i].AttachWeapon(WeaponType.MISSILE, 1, isPilotToFire: false);
        }
        Host.Advance(1.5);
        Assert.All(ships, ship => Assert.True(ship.HasTargetValid));
        Assert.NotEqual(ships[0].Brain!.IdActorBestTarget, ships[1].Brain!.IdActorBestTarget);
    }

    /// <summary>Pilots look around four times a second, but who flies on which side counts at once.</summary>
    [Fact]
    public void Two_ships_take_a_third_and_two_thirds_of_the_road_by_where_they_are_in_each_step()
    {
        var ships = Launch(2);
        Place(ships[1], ships[0].DistTrackSpline - 30);
        Host.Advance(0.5);
        for (int side = -1; side <= 1; side += 2)
        {
            // Puts the ships a quarter of the width to either side and then swaps them. An offset
            // of -1/3 of the half width is a third of the way across the road, +1/3 is two thirds.
            // The 0.04 seconds are far less than a pilot's quarter second, so the offsets cannot
            // wait for its next look.
            MoveAside(ships[0], side);
            MoveAside(ships[1], -side);
            Host.Advance(0.04);
            Assert.Equal(side / 3f, ships[0].TrackData!.CentreOffsetDesired, 0.001f);
            Assert.Equal(-side / 3f, ships[1].TrackData!.CentreOffsetDesired, 0.001f);
        }
        // At 400 units apart they are no pack any more, and one second gives the pilots time to
        // notice. Both then want the middle of the road again.
        Place(ships[1], ships[0].DistTrackSpline - 400);
        Host.Advance(1);
        Assert.All(ships, static ship => Assert.Equal(0, ship.TrackData!.CentreOffsetDesired));
        Assert.All(ships, static ship => Assert.False(ship.IsInPack));

        static void MoveAside(ActorLogicShip ship, int side) =>
            ship.Position += ship.TrackData!.DirTrackRight * (side * ship.TrackData.TrackWidth / 4 - Aside(ship));
    }

    /// <summary>Distance from the middle of the road to the right.</summary>
    private static float Aside(ActorLogicShip ship) => (ship.TrackData!.PropPosOnWpLine - 0.5f) * ship.TrackData.TrackWidth;

    /// <summary>
    /// Sums such as 400 units behind a ship can fall outside the road's range, so the distance is
    /// standardised before the lookup. Initialise must follow the jump, so that the track data
    /// start from the new place.
    /// </summary>
    private static void Place(ActorLogicShip ship, float distance)
    {
        var road = TrackRoads.Road!;
        ship.Position = road.GetMatrixAtPos(road.StandardizePathDistance(distance), TrackPathBase.PositionUnits.Distance).Translation;
        ship.TrackData!.Initialise();
    }

    /// <summary>
    /// Uses every fourth ship id from SHIP_01 on, and lists the ships in the order they appear. The
    /// count is checked as well as the moves, because TrueForAll is true for an empty list.
    /// </summary>
    private List<ActorLogicShip> Launch(int count, Allegiance side = Allegiance.Player)
    {
        var ships = new List<ActorLogicShip>();
        for (int i = 0; i < count; i++)
            ShipLaunches.ScheduleShipSpawn(ItemId.SHIP_01 + i * 4, side, ships.Add);
        Assert.True(
            Host.AdvanceUntil(
                () => ships.Count == count && ships.TrueForAll(ship => ship.MovementSystem is { IsPlayingAnyMove: false }),
                60
            )
        );
        return ships;
    }
}
