using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Knows the paths of a track scene, which lie below its object, and finds the waypoints that actors are at.</summary>
[CreationOrder(-100)]
public sealed class TrackManager : Component
{
    private static TrackPath[] _paths = [];
    private static TrackPath[] _roads = [];
    private static TrackPath? _challengePath;

    static TrackManager() =>
        StaticState.OnReset(() =>
        {
            _paths = _roads = [];
            _challengePath = null;
        });

    /// <summary>The lap, followed by the roads that part from it. Empty in scenes without a track.</summary>
    public static IReadOnlyList<TrackPath> Roads => Road == null ? [] : _roads;

    /// <summary>The lap of the scene.</summary>
    public static TrackPath? Road => _roads is [var lap, ..] ? lap.OrNone() : null;

    /// <summary>The route of the current race; null outside of races.</summary>
    public static TrackPath? ChallengePath
    {
        get => _challengePath.OrNone();
        set => _challengePath = value;
    }

    /// <summary>All paths of a type, in the order of the hierarchy.</summary>
    public static IEnumerable<TrackPath> PathsOfType(PathType type) => _paths.Where(path => path && path.Type == type);

    /// <summary>
    /// Finds the nearest waypoint of the lap, on which all side roads begin and end, or for racers that of the race's route.
    /// </summary>
    public static WayPoint? FindClosestWayPoint(Vector3 point, bool racing, out float pos) =>
        TrackPath.FindClosest(point, racing && ChallengePath.OrNone() is { } route ? [route] : PathsOfType(PathType.TrackBoundsPrimary), out pos).OrNone()?.WayPointAt(pos);

    /// <summary>Finds the nearest waypoint, beginning at the one where the actor was in the last frame.</summary>
    public static WayPoint? UpdateClosestWaypointOnPathFromPos(Vector3 point, WayPoint? current, bool racing, ref float pos)
    {
        if (current?.GetPath(racing).OrNone() is not { } path)
            return null;
        pos = path.FollowPoint(point, current.GetIndex(racing));
        return path.WayPointAt(pos);
    }

    protected override void OnCreated()
    {
        _paths = GetAllInChildren<TrackPath>();
        _roads = [.. PathsOfType(PathType.TrackBoundsPrimary), .. PathsOfType(PathType.TrackBoundsSecondary)];
    }
}
