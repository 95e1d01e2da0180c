/*
 * Turns an object and a waypoint index into a waypoint on that object's path, which is looked up
 * on demand and then kept.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>A way from a waypoint onto another path.</summary>
[Designer]
public sealed class TrackPathBranch
{
    private TrackPath? _path;

    public SceneObject? PathObj;
    public int WayPointIndex;

    public TrackPath? Path => PathObj ? _path = _path.OrNone() ?? PathObj.Get<TrackPath>() : null;

    /// <summary>
    /// Null when the index is out of range; without waypoints IndexWpMax is -1, so no index fits.
    /// </summary>
    public WayPoint? WaypointToBranchTo =>
        Path.OrNone() is { } path && WayPointIndex >= 0 && WayPointIndex <= path.IndexWpMax ? path.WayPoints[WayPointIndex] : null;

    public PathType PathTypeOfBranch => Path.OrNone()?.Type ?? PathType.NumTypes;

    public bool IsRoad => TrackManager.IsBoundingPathType(PathTypeOfBranch);
}
