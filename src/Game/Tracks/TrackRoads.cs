using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Tracks;

/// <summary>Knows the paths of a track scene, which lie below its object, and finds the waypoints that actors are at.</summary>
[CreationOrder(-100)]
public sealed class TrackRoads : OneInScene<TrackRoads>
{
    private const int StepsPerSegment = 10;

    private static TrackPath? _racePath;

    private TrackPath[] _paths = [];
    private TrackPath[] _roads = [];

    static TrackRoads() => StaticState.OnReset(static () => _racePath = null);

    /// <summary>The lap, followed by the roads that part from it. Empty in scenes without a track.</summary>
    public static IReadOnlyList<TrackPath> Roads => Instance?._roads ?? [];

    /// <summary>The lap of the scene.</summary>
    public static TrackPath? Road => Instance?._roads is [var lap, ..] ? lap.OrNone() : null;

    /// <summary>Whether there is anything that actors could follow.</summary>
    public static bool HasTrack => RacePath != null || Road.OrNone()?.Type == PathType.TrackBoundsPrimary;

    /// <summary>The route of the current race; null outside of races.</summary>
    public static TrackPath? RacePath
    {
        get => _racePath.OrNone();
        set => _racePath = value;
    }

    /// <summary>Whether paths of this type are roads.</summary>
    public static bool IsBoundingPathType(PathType type) => type is PathType.TrackBoundsPrimary or PathType.TrackBoundsSecondary;

    /// <summary>All paths of a type, in the order of the hierarchy.</summary>
    public static IEnumerable<TrackPath> PathsOfType(PathType type) => Instance?._paths.Where(path => path && path.Type == type) ?? [];

    /// <summary>
    /// Finds the nearest waypoint on the paths of a type, measured to its middle and its edges. Racers are looked for on the race's
    /// route in place of the roads.
    /// </summary>
    public static WayPoint? FindClosestWayPointOnPathType(Vector3 point, PathType type, bool racing, out float pos)
    {
        if (IsBoundingPathType(type) && racing && RacePath is { } route)
        {
            pos = FindClosestPoint(route);
            return route.WayPointAt(pos);
        }
        WayPoint? closest = null;
        float closestDistance = Maths.InfiniteDistance;
        pos = 0;
        foreach (var path in PathsOfType(type))
        {
            float candidate = FindClosestPoint(path);
            if (path.WayPointAt(candidate) is not { } wayPoint)
                continue;
            float distance = MathF.Min(
                SquaredDistanceTo(wayPoint.Position),
                MathF.Min(SquaredDistanceTo(wayPoint.PosEdgeLeft), SquaredDistanceTo(wayPoint.PosEdgeRight))
            );
            if (distance < closestDistance)
                (closest, closestDistance, pos) = (wayPoint, distance, candidate);
        }
        return closest;

        // Beginning at the nearest waypoint, the search can leave out most of the path.
        float FindClosestPoint(TrackPath path)
        {
            int nearest = 0;
            for (int i = 1; i < path.WayPoints.Count; i++)
                if (SquaredDistanceTo(path.WayPoints[i].Position) < SquaredDistanceTo(path.WayPoints[nearest].Position))
                    nearest = i;
            return path.FindClosestPoint(point, nearest, stepsPerSegment: StepsPerSegment);
        }

        float SquaredDistanceTo(Vector3 place) => Vector3.DistanceSquared(point, place);
    }

    /// <summary>
    /// Finds the nearest waypoint, beginning at the one where the actor was in the last frame. On a path that isn't the track's, the
    /// actor stays at its waypoint.
    /// </summary>
    public static WayPoint? UpdateClosestWaypointOnPathFromPos(Vector3 point, WayPoint? current, bool racing, ref float pos)
    {
        if (current?.GetPath(racing).OrNone() is not { } path)
            return null;
        bool isOfTrack = path == RacePath || path.Roads.OrNone() is { } roads && roads == Instance;
        if (!isOfTrack)
            return current;
        pos = path.FollowPoint(point, current.GetIndex(racing));
        return path.WayPointAt(pos);
    }

    /// <summary>While several scenes with a track are open, the first one counts.</summary>
    protected override void OnCreated()
    {
        if (Instance is null)
            base.OnCreated();
        _paths = GetAllInChildren<TrackPath>();
        foreach (var path in _paths)
            path.Roads = this;
        _roads = [.. OfType(PathType.TrackBoundsPrimary), .. OfType(PathType.TrackBoundsSecondary)];

        IEnumerable<TrackPath> OfType(PathType type) => _paths.Where(path => path.Type == type);
    }
}
