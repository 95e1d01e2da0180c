/*
 * Checks the path mathematics and what is built on it: followers, forks, snapping, flags and
 * camera sections. Most tests get the lap and its plan from TestRoad.Load, then either move a
 * Walker frame by frame or compare path queries with known places. In a frame loop the host's
 * frame comes before the walker's update, because the walker moves by the clock's delta. Three
 * measures occur side by side: distance in units, position in waypoints with a fraction, and
 * waypoint index; TrackLine.Spacing converts between them.
 */
using System.Numerics;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Units = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.Tests.Tracks;

public sealed class TrackTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    /// <summary>
    /// Built from TrackDesigns, so a new design is tested without a change here. RaceRouteTests
    /// draws on it too.
    /// </summary>
    public static TheoryData<TrackId> Tracks => [.. TrackDesigns.All.Select(static track => track.Id)];

    public void Dispose() => _host.Dispose();

    [Theory, MemberData(nameof(Tracks))]
    public void A_follower_flies_laps_and_stays_on_the_road(TrackId id)
    {
        var (road, line) = TestRoad.Load(id);
        Assert.Equal(line.Length, road.PathLength, 20f);
        var walker = new Walker(line.At(400).Position);

        float flown = 0;
        float before = 400;
        // Ninety seconds at 60 frames a second: at speed 200 about 18,000 units, which is 3 laps
        // of a 6000 unit track and has to come out between 2 and 4.
        for (int frame = 0; frame < 60 * 90; frame++)
        {
            _host.Frame();
            walker.Update();
            // Beside the lap the distance is greater, because the other road swings aside.
            float distance = road.FindDistanceOfClosestPoint(walker.Position);
            // Signed and by the shorter way, so crossing the start line counts as a small step
            // forward and not as nearly a lap back.
            float step = road.GetShortestDistanceBetween(before, distance, signed: true);
            // A frame covers about 3.3 units. The range leaves room for the closest point to slip
            // back a little or jump ahead where the walker is beside the lap.
            Assert.True(step is > -1 and < 12, $"{id}: from {before} to {distance} in one frame");
            Assert.InRange(walker.Track.PropPosOnWpLine, 0.15f, 0.85f);
            Assert.True(Vector3.Distance(walker.Position, walker.Track.PosTrack) < 12, $"{id}: off the road at {distance}");
            flown += step;
            before = distance;
        }
        Assert.InRange(flown / road.PathLength, 2, 4);
    }

    [Theory, MemberData(nameof(Tracks))]
    public void Where_roads_part_each_is_taken_alike_and_both_meet_again(TrackId id)
    {
        var (lap, line) = TestRoad.Load(id);
        foreach (var side in line.SideRoads)
        {
            int turnedOff = 0;
            for (int i = 0; i < 40; i++)
            {
                // Speeds from 100 to 490 let the forty walkers reach the fork at different times.
                var walker = new Walker(line.At((side.First - 45) * TrackLine.Spacing).Position) { Speed = 100 + i * 10 };
                var ways = new HashSet<string>();
                Vector3? goal = null;
                // The waypoint is null until the first update, hence the null test. The loop ends
                // two waypoints past the place where the roads meet.
                while (walker.Track.WayPointCurrent?.IndexOnLap is null || walker.Track.WayPointCurrent.IndexOnLap < side.End + 2)
                {
                    _host.Frame();
                    walker.Update();
                    ways.Add(walker.Track.TrackPathCurrent!.Name);
                    Assert.InRange(walker.Track.PropPosOnWpLine, 0.15f, 0.85f);
                    int here = walker.Track.WayPointCurrent!.IndexOnLap;
                    // The look-ahead point may jump where a road is left or joined, so its speed
                    // is not checked within one waypoint of either place.
                    bool isChangingRoads = Math.Abs(here - side.First) <= 1 || Math.Abs(here - side.End) <= 1;
                    // Distance per frame times 60 is a speed; divided by the walker's own it
                    // should be near 1.
                    if (goal is { } before && !isChangingRoads)
                        Assert.InRange(Vector3.Distance(before, walker.Track.PosLookAhead) * 60 / walker.Speed, 0.5f, 2);
                    goal = walker.Track.PosLookAhead;
                }
                Assert.Same(lap, walker.Track.TrackPathCurrent);
                turnedOff += ways.Contains(side.Name) ? 1 : 0;
            }
            // An even choice would turn off about 20 of 40; 8 to 32 leaves room for chance.
            Assert.InRange(turnedOff, 8, 32);
        }
    }

    [Fact]
    public void A_pursuer_takes_the_road_of_his_quarry()
    {
        var (lap, line) = TestRoad.Load(TrackId.VEXHOLT);
        var side = line.SideRoads[0];
        // Tries both answers at the fork, the lap itself and the first branch, ten times each so
        // that luck can't pass for a rule.
        foreach (var road in (TrackPath[])[lap, lap.WayPoints[side.First - 1].Branches[0].PathOwner!])
            for (int i = 0; i < 10; i++)
            {
                var walker = new Walker(line.At((side.First - 20) * TrackLine.Spacing).Position) { Heading = road };
                // Two seconds at speed 200 are about 400 units, which takes the walker from 20
                // waypoints before the fork to beyond it.
                for (int frame = 0; frame < 120; frame++)
                {
                    _host.Frame();
                    walker.Update();
                }
                Assert.Same(road, walker.Track.TrackPathCurrent);
            }
    }

    [Fact]
    public void The_place_ahead_glides_onto_the_road_that_is_taken()
    {
        var (lap, line) = TestRoad.Load(TrackId.VEXHOLT);
        var side = line.SideRoads[0];
        var road = lap.WayPoints[side.First - 1].Branches[0].PathOwner!;
        var walker = new Walker(line.At((side.First - 20) * TrackLine.Spacing).Position) { Heading = road };
        walker.Update();
        // Read after a first update, so that the track data is filled in before there is a place
        // to compare with.
        var place = walker.Track.GetMatrixAhead(34).Translation;
        for (int frame = 0; frame < 120; frame++)
        {
            _host.Frame();
            walker.Update();
            var last = place;
            place = walker.Track.GetMatrixAhead(34).Translation;
            // At most twice the walker's speed in any frame: a jump to the other road at the fork
            // would break this.
            Assert.InRange(Vector3.Distance(last, place) * 60 / walker.Speed, 0, 2);
        }
        // Two seconds on, the point must lie within 0.5 of the middle of the chosen road.
        Assert.InRange(Vector3.Distance(road.EvaluatePosition(road.FindClosestPoint(place)), place), 0, 0.5f);
    }

    [Fact]
    public void What_is_put_on_the_track_takes_the_nearest_road_and_can_keep_its_place_across_it()
    {
        var parent = new SceneObject("Paths").Transform;
        var main = TestRoad.Straight(parent, "Main", Vector3.Zero, Vector3.UnitZ, 20);
        TestRoad.Straight(parent, "Rail", new Vector3(55, 0, 0), Vector3.UnitZ, 20).Type = PathType.Dolly;
        var snap = new SceneObject("Sign").Add<SnapToTrackPath>();
        // Nearer to the rail at X 55 than to the main road, whose edge is at 20. The first snap
        // still picks the road, as rails are not among the default path types. Without centring, X
        // is held to the edge at 20 and the height drops to 0.
        snap.Transform.Position = new Vector3(50, 7, 32);
        (snap.SnapToCentre, snap.SetRotation) = (false, false);
        snap.Snap();
        Assert.Same(main, snap.TrackPath);
        Assert.Equal(32, snap.Distance, 0.1f);
        Assert.Equal(new Vector3(20, 0, 32), snap.Transform.Position, (a, b) => Vector3.Distance(a, b) < 0.1f);
        snap.PathTypes = [PathType.Dolly];
        snap.SnapToCentre = true;
        snap.Snap();
        Assert.Equal("Rail", snap.TrackPath!.Name);
        Assert.Equal(55, snap.Transform.Position.X, 0.1f);
    }

    [Fact]
    public void Positions_wrap_on_a_loop_and_stop_at_the_ends_of_an_open_path()
    {
        var (road, _) = TestRoad.Load(TrackId.VEXHOLT);
        float end = road.MaxPos;
        // On a loop the end is the start, so a position within rounding of it becomes 0.
        Assert.Equal(0, road.StandardizePos(end - 0.00001f));
        Assert.Equal(end - 0.5f, road.StandardizePos(-0.5f), 0.001f);
        Assert.Equal(road.WayPoints[0].Position, road.EvaluatePosition(end));

        foreach (float distance in new[] { 0, 3, 1234.5f, road.PathLength - 2 })
            Assert.Equal(distance, road.FromPathNativeUnits(road.ToNativePathUnits(distance, Units.Distance), Units.Distance), 0.1f);
        // From 100 back over the start line to 100 before the end is 200 backwards, shorter than
        // going round.
        Assert.Equal(-200, road.GetShortestDistanceBetween(100, road.PathLength - 100, signed: true), 0.1f);

        // Eleven waypoints make ten segments of 5 units: positions stop at 10 and distances at 50.
        var open = TestRoad.Straight(new SceneObject("Paths").Transform, "Open", Vector3.Zero, Vector3.UnitZ, 11);
        Assert.Equal(10, open.StandardizePos(12));
        Assert.Equal(50, open.FromPathNativeUnits(10, Units.Distance), 0.01f);
        Assert.Equal(10, open.ToNativePathUnits(60, Units.Distance));
        Assert.Equal(4.5f, open.FindClosestPoint(new Vector3(7, 2, 22.5f)), 0.02f);
        // The nearest place over the whole path would be 42 / 5 = 8.4, but a search of radius 2
        // around segment 1 gets no further than position 4.
        Assert.Equal(4, open.FindClosestPoint(new Vector3(7, 2, 42), startSegment: 1, searchRadius: 2, stepsPerSegment: 1), 0.02f);
        Assert.Equal(-30, open.GetShortestDistanceBetween(40, 10, signed: true), 0.1f);
    }

    [Fact]
    public void Who_flies_beside_the_middle_of_a_road_is_followed_around_the_lap_and_back()
    {
        var (road, _) = TestRoad.Load(TrackId.VEXHOLT);
        foreach (int direction in (int[])[1, -1])
        {
            int segment = 0;
            // Runs 50 waypoints past the end, so the search also has to cross the seam of the
            // loop, in both directions.
            for (float way = 0; way < road.MaxPos + 50; way += 1.7f)
            {
                var middle = road.GetMatrixAtPos(way * direction, Units.PathUnits);
                float found = road.StandardizePos(road.FindClosestPoint(middle.Translation + middle.Right() * 8, segment, searchRadius: 5));
                Assert.InRange(Vector3.Distance(middle.Translation, road.EvaluatePosition(found)), 0, 0.5f);
                // Each search starts from the last result, as a follower's would. Steps of 1.7
                // waypoints stay well within the radius of 5.
                segment = (int)found;
            }
        }
    }

    [Fact]
    public void A_ship_that_appears_anywhere_is_found_on_the_lap()
    {
        var (road, _) = TestRoad.Load(TrackId.VEXHOLT);
        for (float way = 0; way < road.MaxPos; way += 13.7f)
        {
            var middle = road.GetMatrixAtPos(way, Units.PathUnits);
            // No starting segment is given here, so the whole lap has to be searched.
            var found = TrackRoads.FindClosestWayPointOnPathType(
                middle.Translation + middle.Right() * 8,
                PathType.TrackBoundsPrimary,
                racing: false,
                out float pos
            );
            Assert.InRange(Vector3.Distance(middle.Translation, road.EvaluatePosition(pos)), 0, 0.5f);
            Assert.Same(road.WayPointAt(pos), found);
        }
    }

    [Fact]
    public void A_lap_can_be_flown_the_other_way()
    {
        var line = TrackPlotter.Plot(TrackDesigns.Find(TrackId.TORVENNA));
        var turned = line.TurnedRound();
        foreach (float distance in (float[])[0, 1230, line.Length - 7])
        {
            // The turned line counts from the same origin the other way, so distance 1230 is found
            // at -1230, and the right and left edges change places.
            var (there, back) = (line.At(distance), turned.At(-distance));
            Assert.True(Vector3.Distance(there.Position, back.Position) < 0.1f);
            Assert.True(Vector3.Distance(there.Edge(1, 0, 5), back.Edge(-1, 0, 5)) < 0.1f);
        }
        var gap = line.Features.First(static feature => feature.What == RoadFeature.Gap);
        Assert.True(turned.Has(RoadFeature.Gap, -gap.Middle));
        TrackPath? road = null;
        Scenes.Register(
            "Turned",
            () =>
            {
                road = TrackPaths.Build(turned);
            }
        );
        Scenes.Load("Turned");
        // Turning the line must not turn the road upside down.
        Assert.All(road!.WayPoints, static wayPoint => Assert.True(wayPoint.UpNormal.Y > 0));
    }

    [Fact]
    public void Flags_lie_where_the_plan_has_them()
    {
        var (road, line) = TestRoad.Load(TrackId.TORVENNA);
        foreach (var feature in line.Features.Where(feature => feature.What == RoadFeature.Gap))
        {
            Assert.True(At(feature.Middle).Has(WayPoint.WayPointFlags.InAir));
            Assert.False(At(feature.To + 10).Has(WayPoint.WayPointFlags.InAir));
        }

        // Rounds down to the waypoint at or before the distance.
        WayPoint At(float distance) => road.WayPoints[(int)(distance / TrackLine.Spacing)];
    }

    /// <summary>
    /// The first two stretches each paint one waypoint, even the second, which lies wholly between
    /// 100 and 101. In the third the end comes before the start, so the stretch runs round the
    /// whole lap.
    /// </summary>
    [Theory]
    [InlineData(100.1f, 101.2f, false)]
    [InlineData(100.1f, 100.9f, false)]
    [InlineData(100.9f, 100.1f, true)]
    public void A_flagged_stretch_may_be_shorter_than_the_way_between_two_waypoints(float start, float end, bool isWholeLap)
    {
        var (road, _) = TestRoad.Load(TrackId.VEXHOLT);
        var roof = new SceneObject("Roof").Add<TrackFlagSection>();
        roof.Flag = WayPoint.WayPointFlags.Covered;
        // Clears the flags that the track brings along, so the count holds only what PaintFlags
        // sets.
        foreach (var wayPoint in road.WayPoints)
            wayPoint.Flags = 0;
        Put(roof.Start, road, start);
        Put(roof.End, road, end);
        roof.PaintFlags();
        Assert.Equal(isWholeLap ? road.WayPoints.Count : 1, road.WayPoints.Count(wayPoint => wayPoint.Has(roof.Flag)));
    }

    [Fact]
    public void Two_camera_markers_at_one_waypoint_leave_the_others_their_sections()
    {
        var (road, _) = TestRoad.Load(TrackId.VEXHOLT);
        var sections = new SceneObject("Sections").Add<GameCameraTrackSections>();
        // Markers 3 and 4 both fall on waypoint 70, and the later one wins. A section lasts until
        // the next marker, and the last wraps over the start line, so waypoint 9 still belongs to
        // 4.
        foreach (var (id, place) in (ReadOnlySpan<(int, float)>)[(1, 10), (2, 40), (3, 70.6f), (4, 70.9f)])
        {
            var marker = new SceneObject("Marker", sections.Transform).Add<GameCameraTrackSection>();
            marker.CameraTrackSectionId = id;
            Put(marker.Object.Add<SnapToTrackPath>(), road, place);
        }
        sections.PaintTrackPathSectionIds();
        Assert.Equal(
            [1, 1, 2, 2, 4, 4, 4],
            new[] { 10, 39, 40, 69, 70, 1000, 9 }.Select(index => road.WayPoints[index].CameraTrackSectionId)
        );
    }

    /// <summary>
    /// Places a marker by waypoint position and checks that snapping returns the same position, so
    /// a test doesn't go on with a marker that landed elsewhere.
    /// </summary>
    private static void Put(SnapToTrackPath marker, TrackPath road, float wayPoint)
    {
        marker.Transform.Position = road.EvaluatePositionAtUnit(wayPoint, Units.PathUnits);
        marker.Snap();
        Assert.Equal(wayPoint, marker.WaypointIndex, 0.05f);
    }
}
