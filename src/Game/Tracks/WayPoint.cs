using System.Numerics;
using GameDefines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>
/// A cross-section of the track. The track's own waypoints know the path that owns them; a race is flown on copies, which
/// also know the race's path. Where a method asks for racing, it answers for the current race's path when the waypoint is on it.
/// </summary>
public sealed class WayPoint
{
    [Flags]
    public enum eFlags
    {
        COVERED = 1,
        MAGLOCK = 2,
        IN_AIR = 4,
        FORCE_MIN_LOOKAHEAD = 8,
    }

    public const int NoCameraSection = -1;

    public Vector3 _position;

    /// <summary>From here to the handle of the curve that leaves; the one that arrives has the opposite handle.</summary>
    public Vector3 _tangent;

    /// <summary>Degrees; only used where up and forward are missing.</summary>
    public float _roll;

    public Vector3 _upNormal;
    public Vector3 _dirForward;
    public Vector3 _posEdgeLeft;
    public Vector3 _posEdgeRight;
    public int _index;
    public int _indexRace;
    public TrackPath? _pathOwner;
    public TrackPath? _pathOwnerRace;
    public TrackPathBranch[]? _pathBranches;

    /// <summary>The stretch of track whose cameras show what happens here.</summary>
    public int _cameraTrackSectionId = NoCameraSection;

    public eFlags _flags;

    public float _pWidth => Vector3.Distance(_posEdgeLeft, _posEdgeRight);

    public Vector3 _pRight => Vectors.Normalise(_posEdgeRight - _posEdgeLeft);

    public Vector3 _pForward => _dirForward;

    public Vector3 _pUp => _upNormal;

    public bool _pHasDirections => _upNormal != Vector3.Zero && _dirForward != Vector3.Zero;

    public bool _pHasBranches => _pathBranches is { Length: > 0 };

    public bool Has(eFlags flag) => (_flags & flag) != 0;

    /// <summary>The same place without its branches.</summary>
    public WayPoint CopyWithoutBranches()
    {
        var copy = (WayPoint)MemberwiseClone();
        copy._pathBranches = null;
        return copy;
    }

    public TrackPath? GetPath(bool racing) => IsOnRace(racing) ? _pathOwnerRace : _pathOwner.OrNone();

    public int GetIndex(bool racing) => IsOnRace(racing) ? _indexRace : _index;

    public ePathType GetPathType(bool racing) => GetPath(racing).OrNone()?._type ?? ePathType.NUM_TYPES;

    /// <summary>The end of the race's path or of an open path; a loop has none.</summary>
    public bool IsLastWpOnPath(bool racing)
    {
        if (racing && _pathOwnerRace)
            return _indexRace == _pathOwnerRace._pIndexWpMax;
        return _pathOwner && !_pathOwner._pLooped && _index == _pathOwner._pIndexWpMax;
    }

    public Vector3 GetPositionOnWidthLineFromProportion(float proportion) =>
        Vector3.Lerp(_posEdgeLeft, _posEdgeRight, Scalars.Clamp01(proportion));

    /// <summary>What lies ahead for someone who may still choose: at a junction each way is equally likely.</summary>
    public WayPoint? CalculateNextTrackLookAheadWaypoint(bool racing)
    {
        var path = GetPath(racing);
        if (path is null)
            return null;
        int index = GetIndex(racing);
        var ahead =
            index < path._pIndexWpMax ? path._wayPoints[index + 1]
            : path._pLooped && !_pHasBranches ? path._wayPoints[0]
            : null;
        if (!_pHasBranches)
            return ahead;
        if (ahead is null && _pathBranches!.Length == 1)
            return _pathBranches[0]._pWaypointToBranchTo;

        int ways = ahead is null ? 0 : 1;
        foreach (var branch in _pathBranches!)
            if (branch._pIsRoad && branch._pWaypointToBranchTo is { } target && SharedRandom.Range(0, ++ways) == 0)
                ahead = target;
        return ahead;
    }

    /// <summary>What lies ahead for someone whose look-ahead point has already chosen the way.</summary>
    public WayPoint? CalculateNextTrackPositionWaypoint(WayPoint? lookAhead, bool racing)
    {
        var path = GetPath(racing);
        if (path is null)
            return null;
        if (_pHasBranches && lookAhead?.GetPath(racing).OrNone() is { } chosen && chosen != path)
            foreach (var branch in _pathBranches!)
                if (branch._pPath == chosen && branch._pWaypointToBranchTo is { } target)
                    return target;
        int index = GetIndex(racing);
        return path._pLooped && index == path._pIndexWpMax && !_pHasBranches
            ? path._wayPoints[0]
            : path._wayPoints[Math.Min(index + 1, path._pIndexWpMax)];
    }

    /// <summary>The way of a race: the first branch that isn't excluded, else straight on.</summary>
    public WayPoint? CalculateNextRacePlottingWaypoint(IReadOnlyCollection<string> excludedPaths)
    {
        var path = _pathOwner.OrNone();
        if (path is null)
            return null;
        if (_pathBranches is not null)
            foreach (var branch in _pathBranches)
                if (branch._pWaypointToBranchTo is { } target && !excludedPaths.Contains(branch._pathObj!.Name))
                    return target;
        if (_index < path._pIndexWpMax)
            return path._wayPoints[_index + 1];
        return path._pLooped ? path._wayPoints[0] : null;
    }

    private bool IsOnRace(bool racing) =>
        racing && _pathOwnerRace && TrackManager._pChallengePath == _pathOwnerRace;
}
