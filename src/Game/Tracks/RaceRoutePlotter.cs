using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Makes the path of a race: along the road from the starting grid to the finish line.</summary>
public static class RaceRoutePlotter
{
    /// <summary>The host gets the new path as a component. Positions count waypoints; where both are the same, the race is a lap.</summary>
    public static TrackPath Plot(SceneObject host, TrackPath road, float start, float finish)
    {
        var path = host.Add<TrackPath>();
        path.Resolution = TrackSegmentPlotter.SplineStepsDefault;
        int count = road.WayPoints.Count;
        int first = (int)road.StandardizePos(start);
        int last = (int)road.StandardizePos(finish);
        if (last <= first)
            last += count;
        for (int index = first; index <= last; index++)
            path.WayPoints.Add(road.WayPoints[index % count].CopyForRace(path, path.WayPoints.Count));
        for (int i = 0; i < path.WayPoints.Count; i++)
            TrackSegmentPlotter.CalculateDirections(path.WayPoints, i, shouldLoop: false);
        return path;
    }
}
