using System.Numerics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Tracks;

internal static class TestRoad
{
    /// <summary>Level, 40 wide, with a waypoint every 5 units.</summary>
    public static TrackPath Straight(Transform parent, string name, Vector3 from, Vector3 forward, int count)
    {
        var side = Vector3.Cross(Vector3.UnitY, forward) * 20;
        return TrackSegmentPlotter.CreatePath(
            parent,
            name,
            Enumerable
                .Range(0, count)
                .Select(i => from + forward * (i * 5))
                .Select(place => new TrackSegmentPlotter.Plot(place - side, place, place + side)),
            shouldLoop: false
        );
    }
}
