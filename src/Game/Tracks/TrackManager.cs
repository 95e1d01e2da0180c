using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Knows the paths below its object and finds the waypoints that actors are at. One for each track scene.</summary>
[CreationOrder(-100)]
public sealed class TrackManager : Component
{
    private const int StepsPerSegment = 10;
    private const int SegmentRadius = 5;
    private const int SegmentRadiusInitialise = -1;

    private static TrackManager? _instance;
    private static TrackPath? _challengePath;

    private readonly List<TrackPath>[] _paths = new List<TrackPath>[(int)PathType.NumTypes];

    static TrackManager() =>
        StaticState.OnReset(() =>
        {
            _instance = null;
            _challengePath = null;
        });

    public static TrackManager? Instance => _instance.OrNone();

    /// <summary>The route of the current race; none outside of races.</summary>
    public static TrackPath? ChallengePath
    {
        get => _challengePath.OrNone();
        set => _challengePath = value;
    }

    /// <summary>There is something to follow: a race's route or a road.</summary>
    public static bool HasTrack => ChallengePath != null || Instance.OrNone()?.PathsOfType(PathType.TrackBoundsPrimary).Count > 0;

    public static bool IsBoundingPathType(PathType type) => type is PathType.TrackBoundsPrimary or PathType.TrackBoundsSecondary;

    /// <summary>In hierarchy order.</summary>
    public IReadOnlyList<TrackPath> PathsOfType(PathType type) => _paths[(int)type];

    /// <summary>Looks everywhere. Racers look on the race's route only.</summary>
    public WayPoint? FindClosestWayPointOnPathType(Vector3 point, PathType type, bool racing, out float pos)
    {
        if (racing && IsBoundingPathType(type) && ChallengePath.OrNone() is { } route)
        {
            pos = FindAnywhere(route, point);
            return route.WayPointAt(pos);
        }

        pos = 0;
        WayPoint? closest = null;
        float closestDistance = float.MaxValue;
        foreach (var path in PathsOfType(type))
        {
            float candidatePos = FindAnywhere(path, point);
            if (path.WayPointAt(candidatePos) is not { } candidate)
                continue;
            float distance = MathF.Min(
                Vector3.DistanceSquared(point, candidate.Position),
                MathF.Min(Vector3.DistanceSquared(point, candidate.PosEdgeLeft), Vector3.DistanceSquared(point, candidate.PosEdgeRight))
            );
            if (distance >= closestDistance)
                continue;
            closestDistance = distance;
            closest = candidate;
            pos = candidatePos;
        }
        return closest;
    }

    /// <summary>Looks near the waypoint where the actor was in the last frame.</summary>
    public WayPoint? UpdateClosestWaypointOnPathFromPos(Vector3 point, WayPoint? current, bool racing, ref float pos)
    {
        if (current?.GetPath(racing).OrNone() is not { } path)
            return null;
        if (path != ChallengePath && !PathsOfType(path.Type).Contains(path))
            return current;
        pos = path.FindClosestPoint(point, Math.Max(current.GetIndex(racing) - 1, 0), SegmentRadius, 1);
        return path.WayPointAt(pos);
    }

    protected override void OnCreated()
    {
        if (!_instance)
            _instance = this;
        for (int type = 0; type < _paths.Length; type++)
            _paths[type] = [];
        foreach (var path in GetAllInChildren<TrackPath>())
            _paths[(int)path.Type].Add(path);
    }

    protected override void OnDestroyed()
    {
        if (_instance == this)
            _instance = null;
    }

    private static float FindAnywhere(TrackPath path, Vector3 point) =>
        path.FindClosestPoint(point, 0, SegmentRadiusInitialise, StepsPerSegment);
}
