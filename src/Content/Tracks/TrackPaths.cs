using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Tracks;

/// <summary>Puts a track's line into a scene as the path that ships follow, with its flags.</summary>
public static class TrackPaths
{
    public static TrackPath Build(string id, TrackLine line)
    {
        var manager = new SceneObject("Track paths").Add<TrackManager>();
        var road = TrackSegmentPlotter.CreatePath(manager.Transform, $"{id} road", line.Sections.Select(Plot), shouldLoop: true);
        foreach (var feature in line.Features)
            AddFlag(road, line, feature);
        return road;
    }

    /// <summary>Puts an object onto the track at a distance along the lap.</summary>
    public static void PlaceOnTrack(this SceneObject placed, TrackPath road, TrackLine line, float distance)
    {
        placed.Transform.Position = line.At(distance).Position;
        placed.Add<SnapToTrackPath>().Snap(road);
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

        int WayPointAt(float distance) => (int)road.StandardizePos(road.FindClosestPoint(line.At(distance).Position, 0, -1, -1));
    }
}
