using System.Numerics;
using GameDefines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Knows the paths below its object and finds the waypoints that actors are at. One for each track scene.</summary>
[CreationOrder(-100)]
public sealed class TrackManager : Component
{
    private const int STEPS_PER_SEGMENT = 10;
    private const int SEGMENT_RADIUS = 5;
    private const int SEGMENT_RADIUS_INITIALISE = -1;

    private static TrackManager? _instance;
    private static TrackPath? _challengePath;

    private readonly List<TrackPath>[] _paths = new List<TrackPath>[(int)ePathType.NUM_TYPES];

    static TrackManager() =>
        StaticState.OnReset(() =>
        {
            _instance = null;
            _challengePath = null;
        });

    public static TrackManager? _pInstance => _instance.OrNone();

    /// <summary>The route of the current race; none outside of races.</summary>
    public static TrackPath? _pChallengePath
    {
        get => _challengePath.OrNone();
        set => _challengePath = value;
    }

    /// <summary>There is something to follow: a race's route or a road.</summary>
    public static bool _pHasTrack =>
        _pChallengePath != null || _pInstance.OrNone()?.PathsOfType(ePathType.TRACK_BOUNDS_PRIMARY).Count > 0;

    public static bool IsBoundingPathType(ePathType type) =>
        type is ePathType.TRACK_BOUNDS_PRIMARY or ePathType.TRACK_BOUNDS_SECONDARY;

    /// <summary>In hierarchy order.</summary>
    public IReadOnlyList<TrackPath> PathsOfType(ePathType type) => _paths[(int)type];

    /// <summary>Looks everywhere. Racers look on the race's route only.</summary>
    public WayPoint? FindClosestWayPointOnPathType(Vector3 point, ePathType type, bool racing, out float pos)
    {
        if (racing && IsBoundingPathType(type) && _pChallengePath.OrNone() is { } route)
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
                Vector3.DistanceSquared(point, candidate._position),
                MathF.Min(
                    Vector3.DistanceSquared(point, candidate._posEdgeLeft),
                    Vector3.DistanceSquared(point, candidate._posEdgeRight)
                )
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
        if (path != _pChallengePath && !PathsOfType(path._type).Contains(path))
            return current;
        pos = path.FindClosestPoint(point, Math.Max(current.GetIndex(racing) - 1, 0), SEGMENT_RADIUS, 1);
        return path.WayPointAt(pos);
    }

    protected override void OnCreated()
    {
        if (!_instance)
            _instance = this;
        for (int type = 0; type < _paths.Length; type++)
            _paths[type] = [];
        foreach (var path in GetAllInChildren<TrackPath>())
            _paths[(int)path._type].Add(path);
    }

    protected override void OnDestroyed()
    {
        if (_instance == this)
            _instance = null;
    }

    private static float FindAnywhere(TrackPath path, Vector3 point) =>
        path.FindClosestPoint(point, 0, SEGMENT_RADIUS_INITIALISE, STEPS_PER_SEGMENT);
}
