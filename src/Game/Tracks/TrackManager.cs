using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Knows the road below its object, and finds the waypoints that actors are at. One for each track scene.</summary>
[CreationOrder(-100)]
public sealed class TrackManager : Component
{
    private const int StepsPerSegment = 10;
    private const int SegmentRadius = 5;
    private const int SegmentRadiusInitialise = -1;

    private static TrackPath? _road;
    private static TrackPath? _challengePath;

    static TrackManager() =>
        StaticState.OnReset(() =>
        {
            _road = null;
            _challengePath = null;
        });

    /// <summary>Of the scene; none where nobody can fly.</summary>
    public static TrackPath? Road => _road.OrNone();

    /// <summary>The route of the current race; none outside of races.</summary>
    public static TrackPath? ChallengePath
    {
        get => _challengePath.OrNone();
        set => _challengePath = value;
    }

    /// <summary>Looks everywhere. Racers look on the race's route only.</summary>
    public static WayPoint? FindClosestWayPoint(Vector3 point, bool racing, out float pos)
    {
        pos = 0;
        if ((racing ? ChallengePath.OrNone() ?? Road : Road) is not { } path)
            return null;
        pos = path.FindClosestPoint(point, 0, SegmentRadiusInitialise, StepsPerSegment);
        return path.WayPointAt(pos);
    }

    /// <summary>Looks near the waypoint where the actor was in the last frame.</summary>
    public static WayPoint? UpdateClosestWaypointOnPathFromPos(Vector3 point, WayPoint? current, bool racing, ref float pos)
    {
        if (current?.GetPath(racing).OrNone() is not { } path)
            return null;
        pos = path.FindClosestPoint(point, Math.Max(current.GetIndex(racing) - 1, 0), SegmentRadius, 1);
        return path.WayPointAt(pos);
    }

    protected override void OnCreated() => _road = GetInChildren<TrackPath>();
}
