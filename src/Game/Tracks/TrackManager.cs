using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Knows the roads below its object, and finds the waypoints that actors are at. One for each track scene.</summary>
[CreationOrder(-100)]
public sealed class TrackManager : Component
{
    private static TrackPath[] _roads = [];
    private static TrackPath? _challengePath;

    static TrackManager() =>
        StaticState.OnReset(() =>
        {
            _roads = [];
            _challengePath = null;
        });

    /// <summary>The lap first, then those that part from it. None where nobody can fly.</summary>
    public static IReadOnlyList<TrackPath> Roads => Road == null ? [] : _roads;

    /// <summary>The lap of the scene.</summary>
    public static TrackPath? Road => _roads is [var lap, ..] ? lap.OrNone() : null;

    /// <summary>The route of the current race; none outside of races.</summary>
    public static TrackPath? ChallengePath
    {
        get => _challengePath.OrNone();
        set => _challengePath = value;
    }

    /// <summary>Looks everywhere. Racers look on the race's route only.</summary>
    public static WayPoint? FindClosestWayPoint(Vector3 point, bool racing, out float pos)
    {
        WayPoint? closest = null;
        float closestDistance = float.MaxValue;
        pos = 0;
        foreach (var path in racing && ChallengePath.OrNone() is { } route ? [route] : Roads)
        {
            float candidate = path.FindClosestPoint(point);
            float distance = Vector3.DistanceSquared(path.EvaluatePosition(candidate), point);
            if (distance >= closestDistance)
                continue;
            (closest, closestDistance, pos) = (path.WayPointAt(candidate), distance, candidate);
        }
        return closest;
    }

    /// <summary>Looks on from the waypoint where the actor was in the last frame.</summary>
    public static WayPoint? UpdateClosestWaypointOnPathFromPos(Vector3 point, WayPoint? current, bool racing, ref float pos)
    {
        if (current?.GetPath(racing).OrNone() is not { } path)
            return null;
        pos = path.FollowPoint(point, current.GetIndex(racing));
        return path.WayPointAt(pos);
    }

    protected override void OnCreated() => _roads = GetAllInChildren<TrackPath>();
}
