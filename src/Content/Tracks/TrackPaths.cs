using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Tracks;

/// <summary>Puts a track's roads into a scene as the paths that ships follow, with their flags.</summary>
public static class TrackPaths
{
    private const int MostPlotterSteps = 1000;

    /// <summary>Waypoints that pilots look ahead on a straight road.</summary>
    private const int FarthestLook = 16;

    /// <summary>Waypoints that a fast ship passes until its pilot looks only a short way ahead.</summary>
    private const int WayToLookDown = 26;

    /// <summary>Units that the road may rise above the straight way to where a pilot looks.</summary>
    private const float MostRise = 0.5f;

    /// <summary>Builds the lap, and the roads that part from it.</summary>
    public static TrackPath Build(TrackLine line) => AddToScene(paths => Build(line, paths));

    /// <summary>
    /// Builds the same for a race, with boards across the ways that it doesn't take, and a rail for its cameras: a lap without the roads
    /// that the race leaves out.
    /// </summary>
    public static TrackPath BuildForRace(TrackLine line, IReadOnlyCollection<string> closed) =>
        AddToScene(paths =>
        {
            var lap = Build(line, paths);
            AddRail(paths, lap, lap.SideRoads(closed));
            foreach (var side in line.SideRoads)
            {
                var turnOff = lap.WayPoints[side.First - 1].Branches[0];
                (closed.Contains(side.Name) ? turnOff : lap.WayPoints[side.First]).IsClosed = true;
            }
            return lap;
        });

    /// <summary>Puts an object onto the track at a distance along the lap. Its components are told.</summary>
    public static void PlaceOnTrack(this SceneObject placed, TrackPath road, TrackLine line, float distance) =>
        placed.Add<SnapToTrackPath>().PlaceOnTrack(road, line, distance);

    /// <summary>Closes roads for the race that the object carries.</summary>
    /// <param name="names">Names of roads that part from the lap.</param>
    public static void CloseRoads(this SceneObject race, TrackPath lap, IReadOnlyCollection<string> names)
    {
        foreach (var road in lap.SideRoads(names))
        {
            var closed = new SceneObject($"{road.Name} is closed", race.Transform);
            closed.Transform.Position = road.WayPoints[0].Position;
            closed.Add<SnapToTrackPath>().TrackPathOverride = road;
            closed.Add<PathExcluder>().SnapToPath();
        }
    }

    private static IEnumerable<TrackPath> SideRoads(this TrackPath lap, IReadOnlyCollection<string> names) =>
        lap
            .WayPoints.SelectMany(static wayPoint => wayPoint.Branches)
            .Select(static first => first.PathOwner!)
            .Where(road => names.Contains(road.Name));

    private static void PlaceOnTrack(this SnapToTrackPath snap, TrackPath road, TrackLine line, float distance)
    {
        snap.Transform.Position = line.At(distance).Position;
        snap.TrackPathOverride = road;
        snap.NotifyOnSnapped = [.. snap.Object.Components];
        snap.Snap();
    }

    /// <summary>Builds paths below new roads, which look for them when they are added.</summary>
    private static TrackPath AddToScene(Func<Transform, TrackPath> build)
    {
        var paths = new SceneObject("Track paths");
        var lap = build(paths.Transform);
        paths.Add<TrackRoads>();
        return lap;
    }

    private static TrackPath Build(TrackLine line, Transform parent)
    {
        var lap = TrackPathBuilder.CreatePath(
            parent,
            $"{line.Track} road",
            PathType.TrackBoundsPrimary,
            line.Sections.Select(Plot),
            shouldLoop: true
        );
        var flagSections = new SceneObject("Flag sections", lap.Transform).Add<TrackFlagSections>();
        foreach (var feature in line.Features)
            AddFlagSection(flagSections.Transform, lap, line, feature);
        foreach (var side in line.SideRoads)
        {
            var plots = Enumerable.Range(side.First, side.Sections.Count).Select(section => Plot(side.Across(section)));
            var road = TrackPathBuilder.CreatePath(parent, side.Name, PathType.TrackBoundsSecondary, plots, shouldLoop: false, side.First);
            lap.WayPoints[side.First - 1].Branches = [road.WayPoints[0]];
            road.WayPoints[^1].Branches = [lap.WayPoints[side.End]];
            FlagCrests(road);
        }
        FlagCrests(lap);
        return lap;
    }

    /// <summary>Lets pilots look only a short way ahead before a crest: the straight way to a far place would lead through the road.</summary>
    private static void FlagCrests(TrackPath road)
    {
        int count = road.WayPoints.Count;
        int end = road.Looped ? count : count - FarthestLook;
        for (int place = 0; place < end; place++)
            if (IsRoadInTheWay(place))
                for (int i = place - WayToLookDown; i <= place; i++)
                    At(i).Flags |= WayPoint.WayPointFlags.ForceMinLookahead;

        WayPoint At(int index) => road.WayPoints[road.Looped ? (index + count) % count : Math.Max(index, 0)];

        bool IsRoadInTheWay(int from)
        {
            var (here, there) = (At(from).Position, At(from + FarthestLook).Position);
            for (int i = 1; i < FarthestLook; i++)
            {
                var between = At(from + i);
                var straight = Vector3.Lerp(here, there, (float)i / FarthestLook);
                if (Vector3.Dot(between.Position - straight, between.UpNormal) > MostRise)
                    return true;
            }
            return false;
        }
    }

    private static void AddRail(Transform parent, TrackPath lap, IEnumerable<TrackPath> closed)
    {
        var plotter = new RaceRoutePlotter("Rail", parent, lap, 0, lap, 0, closed);
        plotter.RunSync(MostPlotterSteps);
        var rail = plotter.Path!;
        rail.Type = PathType.Dolly;
        rail.Close();
    }

    private static TrackPathBuilder.Plot Plot(TrackSection section)
    {
        var side = section.Right * section.HalfWidth;
        return new TrackPathBuilder.Plot(section.Position - side, section.Position, section.Position + side);
    }

    private static void AddFlagSection(Transform parent, TrackPath road, TrackLine line, TrackRange<RoadFeature> feature)
    {
        var section = new SceneObject($"{feature.What} section", parent).Add<TrackFlagSection>();
        section.Flag = feature.What switch
        {
            RoadFeature.Gap => WayPoint.WayPointFlags.InAir,
            RoadFeature.Roof => WayPoint.WayPointFlags.Covered,
            RoadFeature.Magnets => WayPoint.WayPointFlags.Maglock,
            RoadFeature.Tight => WayPoint.WayPointFlags.ForceMinLookahead,
        };
        section.Start.PlaceOnTrack(road, line, feature.From);
        section.End.PlaceOnTrack(road, line, feature.To);
        section.PaintFlags();
    }
}
