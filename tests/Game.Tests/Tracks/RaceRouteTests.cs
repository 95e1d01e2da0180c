/*
 * Checks how race routes are plotted over a track's roads, and what happens at forks and at the
 * end of a route. Some tests load real tracks through TestRoad or TrackPaths, others lay straight
 * paths by hand to pin down one rule. A RaceRoutePlotter works in updates, so tests call RunSync
 * with a limit and then read Path or ErrorMessage. Registered scenes and TrackRoads are shared
 * static state, while the host is made anew for each test case and disposed after it.
 */
using System.Numerics;
using Quennarvolt.Content.Tables;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Tracks;

public sealed class RaceRouteTests : IDisposable
{
    /// <summary>
    /// Registers no content, so a test that needs the tables calls GameTables.Register itself
    /// before it reads them.
    /// </summary>
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Theory, MemberData(nameof(TrackTests.Tracks), MemberType = typeof(TrackTests))]
    public void Every_race_has_a_way_of_its_own(TrackId id)
    {
        GameTables.Register();
        var (_, line) = TestRoad.Load(id);
        var host = new SceneObject("Ways");
        _host.Frame();
        var races = RaceRoute.AllOn(line).Select(race => (race.Name, Way: Plot(race), race.LeftOut)).ToArray();
        foreach (var (name, way, leftOut) in races)
        {
            // The first argument is the superset: a left-out name that matches no side road of
            // this track fails here.
            Assert.Subset(line.SideRoads.Select(road => road.Name).ToHashSet(), leftOut.ToHashSet());
            // A race named after a cup has to be about one lap long: on a lap of 6000 units, 5680
            // to 6300. Other names get a fixed range.
            var (shortest, longest) = Enum.TryParse<CupId>(name, out _) ? (line.Length - 320, line.Length + 300) : (3900, 5500);
            Assert.True(
                way.PathLength >= shortest && way.PathLength <= longest,
                $"{id}: the race {name} is {way.PathLength} long, not {shortest} to {longest}. See its _start and _finish in routes.json"
            );
            // Both loops run over the whole array, so a pair is compared in both directions, which
            // matters when one way is much longer than the other.
            foreach (var other in races)
                Assert.True(other.Way == way || way.ShareOn(other.Way) < 0.93f, $"{id}: {name} and {other.Name} are nearly the same");
        }

        TrackPath Plot(RaceRoute race)
        {
            var plotter = race.PlotOver(line, host.Transform);
            plotter.RunSync(1000);
            Assert.True(plotter.IsFinished, $"{id} {race.Name}: {plotter.ErrorMessage}");
            // Turns a distance along the lap into a waypoint index, rounding down.
            int start = (int)(race.Start / TrackLine.Spacing);
            // A race may start beside a side road only if it leaves that road out.
            Assert.DoesNotContain(line.SideRoads, road => road.IsBeside(start) && !race.LeftOut.Contains(road.Name));
            return plotter.Path!;
        }
    }

    [Fact]
    public void Every_round_of_the_cups_has_a_stretch_of_its_track()
    {
        GameTables.Register();
        foreach (var cup in GameData.Instance.ChampionshipData.Cups)
        {
            var line = TrackPlotter.Plot(TrackDesigns.Find(cup.TrackId));
            foreach (var race in cup.Races)
            {
                // One route per challenge. The checks below want them to differ within a race, and
                // want a start less than 160 units past the finish, so nearly a full lap, for boss
                // races and no others.
                var routes = race.Challenges.Select(challenge => RaceRoute.Of(line, cup, race, challenge)).ToArray();
                Assert.Equal(routes.Length, routes.Distinct().Count());
                Assert.All(routes, route => Assert.Equal(race.IsBoss, route.Start - route.Finish is > 0 and < 160));
            }
        }
    }

    [Fact]
    public void A_racer_follows_the_route_and_a_projectile_flies_on_behind_its_end()
    {
        var (road, line) = TestRoad.Load(TrackId.VEXHOLT);
        // The route runs from waypoint 100 to 300. Both walkers start at distance 500, which has
        // to match its beginning, as PathParametric near 0 shows.
        TrackRoads.RacePath = PlotRoute(road, 100, 300);
        var racer = new Walker(line.At(500).Position) { IsRacing = true };
        var projectile = new Walker(line.At(500).Position) { IsRacing = true, FliesOnAfterRace = true };
        _host.Frame();
        racer.Update();
        Assert.Same(TrackRoads.RacePath, racer.Track.TrackPathCurrent);
        Assert.InRange(racer.Track.PathParametric, 0, 0.01f);

        // Seven seconds at 60 frames a second: with speed 200 that is about 1400 units, enough to
        // pass the end of the route. The racer then stays at parametric 1, while the projectile
        // drops out of the race and goes on along the normal roads.
        for (int frame = 0; frame < 60 * 7; frame++)
        {
            _host.Frame();
            racer.Update();
            projectile.Update();
        }
        Assert.Equal(1, racer.Track.PathParametric, 0.01f);
        Assert.False(projectile.IsRacing);
        Assert.Contains(projectile.Track.TrackPathCurrent, TrackRoads.Roads);
        Assert.True(projectile.Track.WayPointCurrent!.IndexOnLap > 340);
    }

    [Fact]
    public void At_the_end_of_a_road_a_line_leads_on_only_if_there_is_no_other_way()
    {
        var parent = new SceneObject("Paths").Transform;
        var road = TestRoad.Straight(parent, "Road", Vector3.Zero, Vector3.UnitZ, 5);
        var (line, otherLine) = (
            TestRoad.Straight(parent, "Line", Vector3.Zero, Vector3.UnitZ, 5),
            TestRoad.Straight(parent, "Other line", Vector3.Zero, Vector3.UnitZ, 5)
        );
        line.Type = otherLine.Type = PathType.RacingLineLeft;
        var end = road.WayPoints[^1];

        // The road is open, so its last waypoint has no successor but its branches. A single
        // racing line is followed; with two of them the waypoint returns itself.
        end.Branches = [line.WayPoints[0]];
        Assert.Same(line.WayPoints[0], end.ChooseNext(racing: false));
        end.Branches = [line.WayPoints[0], otherLine.WayPoints[0]];
        Assert.Same(end, end.ChooseNext(racing: false));
    }

    [Fact]
    public void After_a_race_nobody_flies_through_the_boards_that_close_a_way()
    {
        var line = TrackPlotter.Plot(TrackDesigns.Find(TrackId.VEXHOLT));
        TrackPath? lap = null;
        Scenes.Register(
            "Race",
            () =>
            {
                // Paths are built inside the scene callback, so that they belong to the scene
                // being loaded.
                lap = TrackPaths.BuildForRace(line, ["Ledge"]);
            }
        );
        Scenes.Load("Race");
        foreach (var road in line.SideRoads)
            for (int flight = 0; flight < 10; flight++)
            {
                // The fork is the waypoint just before the side road's first. Ten tries show that
                // the choice is not left to chance: the closed Ledge yields the lap, other side
                // roads yield themselves.
                var next = lap!.WayPoints[road.First - 1].ChooseNext(racing: false)!;
                Assert.Equal(road.Name == "Ledge" ? lap.Name : road.Name, next.PathOwner!.Name);
            }
    }

    [Fact]
    public void The_route_plotter_takes_the_first_way_that_is_not_excluded()
    {
        var parent = new SceneObject("Paths").Transform;
        var main = TestRoad.Straight(parent, "Main", Vector3.Zero, Vector3.UnitZ, 20);
        var left = TestRoad.Straight(parent, "Left", new Vector3(-30, 0, 50), Vector3.UnitZ, 20);
        var right = TestRoad.Straight(parent, "Right", new Vector3(30, 0, 50), Vector3.UnitZ, 20);
        // Order matters: left comes first, so it is taken unless excluded.
        main.WayPoints[5].Branches = [left.WayPoints[0], right.WayPoints[0]];

        // Waypoints 0 to 5 of the main path make 6, and 0 to 10 of the branch make 11, as the
        // finish at 10.2 rounds down.
        Assert.Equal(6 + 11, Plot(left, []).Count);
        Assert.Equal(6 + 11, Plot(right, [left]).Count);
        var straightOn = Plot(main, [left, right]);
        // Start 3.7 rounds down to 3 and finish 10.2 to 10, which gives the eight indices 3 to 10.
        Assert.Equal(Enumerable.Range(3, 8), straightOn.Select(static wayPoint => wayPoint.Index));
        Assert.Equal(2, straightOn[^1].Tangent.Length(), 0.001f);

        List<WayPoint> Plot(TrackPath finish, TrackPath[] excluded)
        {
            var plotter = new RaceRoutePlotter(new SceneObject("Race"), main, finish == main ? 3.7f : 0, finish, 10.2f, excluded);
            plotter.RunSync(100);
            Assert.True(plotter.IsFinished, plotter.ErrorMessage);
            return plotter.Path!.WayPoints;
        }
    }

    [Fact]
    public void A_route_that_can_not_be_plotted_says_why()
    {
        var parent = new SceneObject("Paths").Transform;
        var main = TestRoad.Straight(parent, "Main", Vector3.Zero, Vector3.UnitZ, 20);
        var other = TestRoad.Straight(parent, "Other", Vector3.UnitX * 50, Vector3.UnitZ, 20);
        var loop = TestRoad.Straight(parent, "Loop", Vector3.UnitX * 90, Vector3.UnitZ, 20);
        loop.IsLoop = true;
        var line = TestRoad.Straight(parent, "Line", Vector3.UnitX * 70, Vector3.UnitZ, 20);
        line.Type = PathType.Dolly;

        Assert.Equal("_pathFinish is null", Fault(main, 0, null, 0));
        Assert.Equal("Path types are invalid, you must only use bounding paths", Fault(main, 0, line, 0));
        // An open path of 20 waypoints has positions 0 to 19.
        Assert.Equal("_unitPathFinish -0.5 is outside of valid range [0,19]", Fault(main, 0, main, -0.5f));
        // Main neither loops nor branches to the other path, so the plotter runs out of waypoints.
        // The loop in the next case never runs out, and the update limit ends it.
        Assert.Equal("Next way point not found", Fault(main, 0, other, 3));
        Assert.Equal("Timed out after 1,000 updates", Fault(loop, 0, other, 3));

        static string Fault(TrackPath? start, float from, TrackPath? finish, float to)
        {
            var plotter = new RaceRoutePlotter(new SceneObject("Race"), start, from, finish, to, []);
            plotter.RunSync(1000);
            Assert.True(plotter.IsInError);
            return plotter.ErrorMessage;
        }
    }

    private static TrackPath PlotRoute(TrackPath road, float from, float to)
    {
        // Skip(1) keeps the first road, the lap, out of the exclusions and bars the rest, so the
        // route stays on the lap.
        var plotter = new RaceRoutePlotter(new SceneObject("Race"), road, from, road, to, TrackRoads.Roads.Skip(1));
        plotter.RunSync(1000);
        return plotter.Path!;
    }
}
