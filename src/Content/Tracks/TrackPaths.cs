using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Tracks;

/// <summary>Puts a track's roads into a scene as the paths that ships follow, with their flags.</summary>
public static class TrackPaths
{
    /// <summary>The lap, and the roads that part from it.</summary>
    public static TrackPath Build(TrackLine line) => AddToManager(paths => Build(line, paths));

    /// <summary>The lap of a race, without the roads that it leaves out.</summary>
    public static TrackPath BuildLap(TrackLine line, IReadOnlyCollection<string> closed)
    {
        var all = new SceneObject("All roads");
        var lap = AddToManager(paths => RaceRoutePlotter.PlotLap(paths, Build(line, all.Transform), closed));
        all.Destroy();
        return lap;
    }

    /// <summary>Puts an object onto the track at a distance along the lap.</summary>
    public static void PlaceOnTrack(this SceneObject placed, TrackPath road, TrackLine line, float distance)
    {
        placed.Transform.Position = line.At(distance).Position;
        placed.Add<SnapToTrackPath>().Snap(road);
    }

    /// <summary>The manager looks for its paths when it is added.</summary>
    private static TrackPath AddToManager(Func<Transform, TrackPath> build)
    {
        var paths = new SceneObject("Track paths");
        var lap = build(paths.Transform);
        paths.Add<TrackManager>();
        return lap;
    }

    private static TrackPath Build(TrackLine line, Transform parent)
    {
        var lap = TrackSegmentPlotter.CreatePath(parent, $"{line.Track} road", line.Sections.Select(Plot), shouldLoop: true);
        foreach (var feature in line.Features)
            AddFlag(lap, line, feature);
        foreach (var side in line.SideRoads)
        {
            var plots = Enumerable.Range(side.First, side.Sections.Count).Select(section => Plot(side.Across(section)));
            var road = TrackSegmentPlotter.CreatePath(parent, side.Name, plots, shouldLoop: false, side.First);
            lap.WayPoints[side.First - 1].Branches = [road.WayPoints[0]];
            road.WayPoints[^1].Branches = [lap.WayPoints[side.End]];
        }
        return lap;
    }

    private static TrackSegmentPlotter.Plot Plot(TrackSection section)
    {
        var side = section.Right * section.HalfWidth;
        return new TrackSegmentPlotter.Plot(section.Position - side, section.Position, section.Position + side);
    }

    private static void AddFlag(TrackPath road, TrackLine line, TrackRange<RoadFeature> feature)
    {
        var flag = feature.What switch
        {
            RoadFeature.Gap => WayPoint.WayPointFlags.InAir,
            RoadFeature.Roof => WayPoint.WayPointFlags.Covered,
            RoadFeature.Magnets => WayPoint.WayPointFlags.Maglock,
            _ => WayPoint.WayPointFlags.ForceMinLookahead,
        };
        road.ForEachWaypoint((wayPoint, _) => wayPoint.Flags |= flag, WayPointAt(feature.From), WayPointAt(feature.To));

        int WayPointAt(float distance) => (int)road.StandardizePos(road.FindClosestPoint(line.At(distance).Position));
    }
}
