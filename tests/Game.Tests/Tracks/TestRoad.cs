/*
 * Builds the paths that the track tests fly on: straight ones made from numbers, a single closed
 * lap without forks, or the full roads of a real track in a scene of their own.
 */
using System.Numerics;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Tracks;

internal static class TestRoad
{
    /// <summary>A level road that is 40 wide, with a waypoint every 5 units.</summary>
    public static TrackPath Straight(Transform parent, string name, Vector3 from, Vector3 forward, int count)
    {
        // For a heading of +Z this is +X times 20, so the edges lie at -20 and +20. The heading
        // has to be level and of length 1 for the width and spacing to hold.
        var side = Vector3.Cross(Vector3.UnitY, forward) * 20;
        return TrackPathBuilder.CreatePath(
            parent,
            name,
            PathType.TrackBoundsPrimary,
            Enumerable
                .Range(0, count)
                .Select(i => from + forward * (i * 5))
                .Select(place => new TrackPathBuilder.Plot(place - side, place, place + side)),
            shouldLoop: false
        );
    }

    /// <summary>A track without forks: either the lap alone, or a way that takes all side roads.</summary>
    public static TrackPath Lap(TrackLine line, bool takesSideRoads)
    {
        var roads = TrackPaths.Build(line);
        // Gathered before plotting, as excluding them is what keeps the route on the lap.
        var sideRoads = roads.WayPoints.SelectMany(static wayPoint => wayPoint.Branches).Select(static first => first.PathOwner!).ToArray();
        var plotter = new RaceRoutePlotter("Lap", roads.Transform.Parent!, roads, 0, roads, 0, takesSideRoads ? [] : sideRoads);
        plotter.RunSync(1000);
        var lap = plotter.Path!;
        lap.Close();
        // The plotted waypoints may still name the road they came from, so owner and index are set
        // to match the new lap.
        for (int i = 0; i < lap.WayPoints.Count; i++)
            (lap.WayPoints[i].PathOwner, lap.WayPoints[i].Index) = (lap, i);
        // The source roads are switched off, which leaves the lap as the active path.
        foreach (var rest in sideRoads.Append(roads))
            rest.Object.SetActive(false);
        return lap;
    }

    /// <summary>Loads a scene with the roads of a track and nothing else.</summary>
    public static (TrackPath Road, TrackLine Line) Load(TrackId id)
    {
        var line = TrackPlotter.Plot(TrackDesigns.Find(id));
        // Set by the callback while Scenes.Load runs, which is why it is not null at the return.
        TrackPath? road = null;
        Scenes.Register(
            $"{id}",
            () =>
            {
                road = TrackPaths.Build(line);
            }
        );
        Scenes.Load($"{id}");
        return (road!, line);
    }
}
