using System.Numerics;
using Quennarvolt.Content.Tables;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Units = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.Tests.Tracks;

public sealed class TrackTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public static TheoryData<string> Tracks => [.. TrackLayouts.All.Select(layout => layout.Id)];

    public void Dispose() => _host.Dispose();

    [Theory, MemberData(nameof(Tracks))]
    public void A_follower_flies_laps_and_stays_on_the_road(string id)
    {
        var (road, line) = Load(id);
        Assert.Equal(line.Length, road.PathLength, 20f);
        var walker = new Walker(line.At(400).Position);

        float flown = 0;
        float before = 400;
        for (int frame = 0; frame < 60 * 90; frame++)
        {
            _host.Frame();
            walker.Update();
            // Beside the lap it is farther by what the other road swings aside.
            float distance = road.FindDistanceOfClosestPoint(walker.Position);
            float step = road.GetShortestDistanceBetween(before, distance, signed: true);
            Assert.True(step is > -1 and < 12, $"{id}: from {before} to {distance} in one frame");
            Assert.InRange(walker.Track.PropPosOnWpLine, 0.15f, 0.85f);
            Assert.True(Vector3.Distance(walker.Position, walker.Track.PosTrack) < 12, $"{id}: off the road at {distance}");
            flown += step;
            before = distance;
        }
        Assert.InRange(flown / road.PathLength, 2, 4);
    }

    [Theory, MemberData(nameof(Tracks))]
    public void Every_race_has_a_way_of_its_own(string id)
    {
        GameTables.Register();
        var (_, line) = Load(id);
        var host = new SceneObject("Ways");
        _host.Frame();
        var races = RaceRoute.AllOn(line).Select(race => (race.Name, Way: race.PlotOver(line, host)!, race.LeftOut)).ToArray();
        foreach (var (name, way, leftOut) in races)
        {
            Assert.True(way != null, $"{id} {name} begins or ends on a closed road");
            Assert.Subset(line.SideRoads.Select(road => road.Name).ToHashSet(), leftOut.ToHashSet());
            if (Enum.TryParse<CupId>(name, out _))
                Assert.InRange(way.PathLength, line.Length - 320, line.Length + 300);
            else
                Assert.InRange(way.PathLength, 3900, 5500);
            foreach (var other in races)
                Assert.True(other.Way == way || way.ShareOn(other.Way) < 0.93f, $"{id}: {name} and {other.Name} are nearly the same");
        }
    }

    [Fact]
    public void Every_challenge_of_the_cups_has_a_stretch_of_its_track()
    {
        GameTables.Register();
        foreach (var cup in GameData.Instance.ChampionshipData.Cups)
        {
            var line = TrackPlotter.Plot(TrackLayouts.Find(cup.TrackId.ToString()));
            foreach (var race in cup.Races)
            {
                var routes = race.Challenges.Select(challenge => RaceRoute.Of(line, cup, challenge)).ToArray();
                Assert.Equal(routes.Length, routes.Distinct().Count());
                Assert.All(routes, route => Assert.Equal(race.IsBoss, route.Start - route.Finish is > 0 and < 160));
            }
        }
    }

    [Fact]
    public void A_racer_follows_the_route_and_a_projectile_flies_on_behind_its_end()
    {
        var (road, line) = Load("VEXHOLT");
        TrackManager.ChallengePath = PlotRoute(road, 100, 300);
        var racer = new Walker(line.At(500).Position) { IsRacing = true };
        var projectile = new Walker(line.At(500).Position) { IsRacing = true, FliesOnAfterRace = true };
        _host.Frame();
        racer.Update();
        Assert.Same(TrackManager.ChallengePath, racer.Track.TrackPathCurrent);
        Assert.InRange(racer.Track.PathParametric, 0, 0.01f);

        for (int frame = 0; frame < 60 * 7; frame++)
        {
            _host.Frame();
            racer.Update();
            projectile.Update();
        }
        Assert.Equal(1, racer.Track.PathParametric, 0.01f);
        Assert.False(projectile.IsRacing);
        Assert.Contains(projectile.Track.TrackPathCurrent, TrackManager.Roads);
        Assert.True(projectile.Track.WayPointCurrent!.IndexOnLap > 340);
    }

    [Theory, MemberData(nameof(Tracks))]
    public void Where_roads_part_each_is_taken_alike_and_both_meet_again(string id)
    {
        var (lap, line) = Load(id);
        foreach (var side in line.SideRoads)
        {
            int turnedOff = 0;
            for (int i = 0; i < 40; i++)
            {
                var walker = new Walker(line.At((side.First - 45) * TrackLine.Spacing).Position) { Speed = 100 + i * 10 };
                var ways = new HashSet<string>();
                while (walker.Track.WayPointCurrent?.IndexOnLap is null || walker.Track.WayPointCurrent.IndexOnLap < side.End + 2)
                {
                    _host.Frame();
                    walker.Update();
                    ways.Add(walker.Track.TrackPathCurrent!.Name);
                    Assert.InRange(walker.Track.PropPosOnWpLine, 0.15f, 0.85f);
                }
                Assert.Same(lap, walker.Track.TrackPathCurrent);
                turnedOff += ways.Contains(side.Name) ? 1 : 0;
            }
            Assert.InRange(turnedOff, 8, 32);
        }
    }

    [Fact]
    public void A_pursuer_takes_the_road_of_his_quarry()
    {
        var (lap, line) = Load("VEXHOLT");
        var side = line.SideRoads[0];
        foreach (var road in (TrackPath[])[lap, lap.WayPoints[side.First - 1].Branches[0].PathOwner!])
            for (int i = 0; i < 10; i++)
            {
                var walker = new Walker(line.At((side.First - 20) * TrackLine.Spacing).Position) { Heading = road };
                for (int frame = 0; frame < 120; frame++)
                {
                    _host.Frame();
                    walker.Update();
                }
                Assert.Same(road, walker.Track.TrackPathCurrent);
            }
    }

    [Fact]
    public void Positions_wrap_on_a_loop_and_stop_at_the_ends_of_an_open_path()
    {
        var (road, _) = Load("VEXHOLT");
        float end = road.MaxPos;
        Assert.Equal(0, road.StandardizePos(end - 0.00001f));
        Assert.Equal(end - 0.5f, road.StandardizePos(-0.5f), 0.001f);
        Assert.Equal(road.WayPoints[0].Position, road.EvaluatePosition(end));

        foreach (float distance in new[] { 0, 3, 1234.5f, road.PathLength - 2 })
            Assert.Equal(
                distance,
                road.FromPathNativeUnits(road.ToNativePathUnits(distance, Units.Distance), Units.Distance),
                0.1f
            );
        Assert.Equal(-200, road.GetShortestDistanceBetween(100, road.PathLength - 100, signed: true), 0.1f);

        var open = TestRoad.Straight(new SceneObject("Paths").Transform, "Open", Vector3.Zero, Vector3.UnitZ, 11);
        Assert.Equal(10, open.StandardizePos(12));
        Assert.Equal(50, open.FromPathNativeUnits(10, Units.Distance), 0.01f);
        Assert.Equal(10, open.ToNativePathUnits(60, Units.Distance));
        Assert.Equal(4.5f, open.FindClosestPoint(new Vector3(7, 2, 22.5f)), 0.02f);
        Assert.Equal(-30, open.GetShortestDistanceBetween(40, 10, signed: true), 0.1f);
    }

    [Fact]
    public void Who_flies_beside_the_middle_of_a_road_is_followed_around_the_lap_and_back()
    {
        var (road, _) = Load("VEXHOLT");
        int segment = 0;
        foreach (int direction in (int[])[1, -1])
            for (float way = 0; way < road.MaxPos + 50; way += 1.7f)
            {
                var middle = road.GetMatrixAtPos(way * direction, Units.PathUnits);
                float found = road.StandardizePos(road.FollowPointSmoothly(middle.Translation + middle.Right() * 8, segment));
                Assert.InRange(Vector3.Distance(middle.Translation, road.EvaluatePosition(found)), 0, 0.5f);
                segment = (int)found;
            }
    }

    [Fact]
    public void A_lap_can_be_flown_the_other_way()
    {
        var line = TrackPlotter.Plot(TrackLayouts.Find("TORVENNA"));
        var turned = line.TurnedRound();
        foreach (float distance in (float[])[0, 1230, line.Length - 7])
        {
            var (there, back) = (line.At(distance), turned.At(-distance));
            Assert.True(Vector3.Distance(there.Position, back.Position) < 0.1f);
            Assert.True(Vector3.Distance(there.Edge(1, 0, 5), back.Edge(-1, 0, 5)) < 0.1f);
        }
        var gap = line.Features.First(static feature => feature.What == RoadFeature.Gap);
        Assert.True(turned.Has(RoadFeature.Gap, -gap.Middle));
        TrackPath? road = null;
        Scenes.Register("Turned", () => { road = TrackPaths.Build(turned); });
        Scenes.Load("Turned");
        Assert.All(road!.WayPoints, static wayPoint => Assert.True(wayPoint.UpNormal.Y > 0));
    }

    [Fact]
    public void Flags_lie_where_the_plan_has_them()
    {
        var (road, line) = Load("TORVENNA");
        foreach (var feature in line.Features.Where(feature => feature.What == RoadFeature.Gap))
        {
            Assert.True(At(feature.Middle).Has(WayPoint.WayPointFlags.InAir));
            Assert.False(At(feature.To + 10).Has(WayPoint.WayPointFlags.InAir));
        }

        WayPoint At(float distance) => road.WayPoints[(int)(distance / TrackLine.Spacing)];
    }

    private static (TrackPath Road, TrackLine Line) Load(string id)
    {
        var line = TrackPlotter.Plot(TrackLayouts.Find(id));
        TrackPath? road = null;
        Scenes.Register(id, () => { road = TrackPaths.Build(line); });
        Scenes.Load(id);
        return (road!, line);
    }

    private static TrackPath PlotRoute(TrackPath road, float from, float to) => RaceRoutePlotter.Plot(new SceneObject("Race"), road, from, to);
}
