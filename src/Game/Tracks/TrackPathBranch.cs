using GameDefines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>A way from a waypoint onto another path.</summary>
public sealed class TrackPathBranch
{
    private TrackPath? _path;

    public SceneObject? _pathObj;
    public int _wayPointIndex;

    public TrackPath? _pPath => _pathObj ? _path = _path.OrNone() ?? _pathObj.Get<TrackPath>() : null;

    public WayPoint? _pWaypointToBranchTo =>
        _pPath.OrNone() is { } path && _wayPointIndex >= 0 && _wayPointIndex <= path._pIndexWpMax ? path._wayPoints[_wayPointIndex] : null;

    public ePathType _pPathTypeOfBranch => _pPath.OrNone()?._type ?? ePathType.NUM_TYPES;

    public bool _pIsRoad => TrackManager.IsBoundingPathType(_pPathTypeOfBranch);
}
