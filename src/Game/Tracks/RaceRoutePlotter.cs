using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>
/// Makes the way of a race. The roads that it leaves out are closed, which makes a single lap of all others. The race is flown along
/// that from the starting grid to the finish line.
/// </summary>
public static class RaceRoutePlotter
{
    /// <summary>From the road's beginning, wherever roads part into the first one that is open, until the way is back there.</summary>
    /// <param name="closed">Names of the roads that are left out.</param>
    public static TrackPath PlotLap(Transform parent, TrackPath road, IReadOnlyCollection<string> closed)
    {
        var lap = new SceneObject($"{road.Name} of the race", parent).Add<TrackPath>();
        lap.IsLoop = true;
        lap.Resolution = road.Resolution;
        var passed = new HashSet<WayPoint>();
        for (var at = road.WayPoints[0]; passed.Add(at); at = NextAfter(at))
            lap.WayPoints.Add(at.CopyForLap(lap, lap.WayPoints.Count));
        for (int i = 0; i < lap.WayPoints.Count; i++)
            TrackSegmentPlotter.CalculateDirections(lap.WayPoints, i, shouldLoop: true);
        return lap;

        WayPoint NextAfter(WayPoint at) =>
            Array.Find(at.Branches, branch => !closed.Contains(branch.PathOwner!.Name)) ?? at.GetNext(racing: false)!;
    }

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
