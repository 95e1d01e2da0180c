using System.Numerics;
using GameDefines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.Tracks;

/// <summary>
/// Finds out in every frame where an actor is on the track and where the point lies that it steers to: a look-ahead
/// distance further on, perhaps already beyond a junction, and moved sideways by a lateral offset.
/// </summary>
public sealed class TrackDataCollector(ITrackFollower owner)
{
    /// <summary>How fast the lateral offset changes: from the middle to an edge in a second.</summary>
    private const float SPEED_OFFSET_MOVE = 1;

    private readonly ITrackFollower _owner = owner;
    private bool _hasInitialised;
    private bool _ownerRacing;
    private float _offsetLookAheadActual;
    private TrackSplinePointData _dataPositionTrack;
    private TrackSplinePointData _dataLookAheadTrack;

    public WayPoint? _pWayPointCurrent => _dataPositionTrack._wpCurrent;
    public WayPoint? _pWayPointNext => _dataPositionTrack._wpNext;
    public WayPoint? _pWayPointLookAhead => _dataLookAheadTrack._wpCurrent;
    public TrackPath? _pTrackPathCurrent => _dataPositionTrack._wpCurrent?.GetPath(_ownerRacing);

    /// <summary>Along the current path.</summary>
    public float _pDistTrackSpline => _dataPositionTrack._splineDistance;

    /// <summary>Share of the current path, 0 to 1.</summary>
    public float _pPathParametric => _dataPositionTrack._splineParametric;

    /// <summary>0 at the left edge, 1 at the right one.</summary>
    public float _pPropPosOnWpLine => _dataPositionTrack._propPosOnWpLine;

    public float _pTrackWidth => _dataPositionTrack._trackWidth;
    public Vector3 _pPosTrackSpline => _dataPositionTrack._posCentreSpline;

    /// <summary>The actor's place on the road's surface.</summary>
    public Vector3 _pPosTrack => _dataPositionTrack._posOnWidthLine;

    public Vector3 _pPosTrackBoundaryLeft => _dataPositionTrack._posEdgeLeft;
    public Vector3 _pPosTrackBoundaryRight => _dataPositionTrack._posEdgeRight;
    public Vector3 _pDirTrackSpline => _dataPositionTrack._dirCentreSpline;
    public Vector3 _pDirTrackLeft => -_pDirTrackRight;
    public Vector3 _pDirTrackRight => Vectors.Normalise(_pPosTrackBoundaryRight - _pPosTrackBoundaryLeft);

    /// <summary>Away from the road's surface.</summary>
    public Vector3 _pDirTrackNormal =>
        _dataPositionTrack is { _wpCurrent: { } current, _wpNext: { } next }
            ? Vectors.Normalise(
                Vector3.Lerp(current._upNormal, next._upNormal, Scalars.Clamp01(_dataPositionTrack._segmentProportion))
            )
            : Vector3.UnitY;

    public Vector3 _pDirLookAhead => _dataLookAheadTrack._dirCentreSpline;

    /// <summary>The point to steer to.</summary>
    public Vector3 _pPosLookAhead { get; private set; }

    public bool _pOnRightSideOfTrack { get; private set; }

    /// <summary>-1 at the left edge, 0 on the line of the track, 1 at the right edge.</summary>
    public float _pCentreOffsetDesired { get; private set; }

    /// <summary>Follows the desired offset.</summary>
    public float _pCentreOffsetActual => _offsetLookAheadActual;

    /// <summary>Begins where another actor is, such as the ship that fired a projectile, or looks for the actor's place.</summary>
    public void Initialise(TrackDataCollector? startingData = null)
    {
        if (TrackManager._pInstance.OrNone() is not { } manager)
            return;
        _hasInitialised = true;
        if (startingData is null)
        {
            LookUpStartingData(manager);
            return;
        }
        _dataPositionTrack = startingData._dataPositionTrack;
        _dataLookAheadTrack = startingData._dataLookAheadTrack;
        _pCentreOffsetDesired = startingData._pCentreOffsetDesired;
    }

    public void Update()
    {
        if (!_hasInitialised)
            Initialise();
        if (!_hasInitialised || !TrackManager._pHasTrack || TrackManager._pInstance.OrNone() is not { } manager)
            return;
        _ownerRacing = _owner.IsRacing;
        _offsetLookAheadActual = Scalars.MoveTowards(
            _offsetLookAheadActual,
            _pCentreOffsetDesired,
            SPEED_OFFSET_MOVE * Clock.Delta
        );
        UpdatePosition(manager, ref _dataPositionTrack);
        UpdateLookAhead(ref _dataLookAheadTrack);
    }

    public void SetLookAheadOffset(float offset, bool force = false)
    {
        _pCentreOffsetDesired = offset;
        if (force)
            _offsetLookAheadActual = offset;
    }

    public bool IsOnOrApproaching(WayPoint.eFlags flag) =>
        _pWayPointCurrent?.Has(flag) == true || _pWayPointNext?.Has(flag) == true;

    /// <summary>So many waypoints ahead, the way that the look-ahead point went. Where a path ends, as far as the actor looks.</summary>
    public WayPoint? GetWpAheadOfUs(int count)
    {
        var wayPoint = _pWayPointCurrent;
        for (; count > 0 && wayPoint is not null; count--)
        {
            var next = wayPoint.CalculateNextTrackPositionWaypoint(_pWayPointLookAhead, _ownerRacing);
            if (next is null || next == wayPoint)
                return _pWayPointLookAhead ?? wayPoint;
            wayPoint = next;
        }
        return wayPoint;
    }

    public static Vector3 ClosestPointOnLine(Vector3 a, Vector3 b, Vector3 point)
    {
        var line = b - a;
        float length = line.LengthSquared();
        return length == 0 ? a : a + line * Scalars.Clamp01(Vector3.Dot(point - a, line) / length);
    }

    private void LookUpStartingData(TrackManager manager)
    {
        _ownerRacing = _owner.IsRacing;
        _dataPositionTrack = default;
        _dataLookAheadTrack = default;
        ref var here = ref _dataPositionTrack;
        here._wpCurrent = manager.FindClosestWayPointOnPathType(
            _owner.Position,
            ePathType.TRACK_BOUNDS_PRIMARY,
            _ownerRacing,
            out here._splineUnit
        );
        if (here._wpCurrent is not { } current || current.GetPath(_ownerRacing).OrNone() is not { } path)
            return;
        here._wpNext = current.CalculateNextTrackLookAheadWaypoint(_ownerRacing);
        here.MeasureOn(path);
        here._trackWidth = current._pWidth;
        here._posCentreSpline = current._position;
        here._posEdgeLeft = current._posEdgeLeft;
        here._posEdgeRight = current._posEdgeRight;
        here._dirCentreSpline = current._dirForward;
        here._posOnWidthLine = ClosestPointOnLine(here._posEdgeLeft, here._posEdgeRight, _owner.Position);
    }

    private void UpdatePosition(TrackManager manager, ref TrackSplinePointData here)
    {
        var position = _owner.Position;
        here._wpCurrent = FindCurrent(here._wpCurrent, ref here._splineUnit);
        if (_ownerRacing && _owner.FliesOnAfterRace && here._wpCurrent?.IsLastWpOnPath(racing: true) == true)
        {
            _owner.IsRacing = _ownerRacing = false;
            here._wpCurrent = FindCurrent(here._wpCurrent, ref here._splineUnit);
        }
        if (here._wpCurrent is null)
            return;

        // The search stays on one path. Its end is passed when the waypoint beyond it is nearer.
        if (
            here._wpNext is { } beyond
            && (IsAtJunction(here) || IsAtSeamOfLoop(here))
            && Vector3.DistanceSquared(position, beyond._position) < Vector3.DistanceSquared(position, here._wpCurrent._position)
        )
        {
            here._wpCurrent = beyond;
            here._splineUnit = beyond.GetIndex(_ownerRacing);
        }
        if (here._wpCurrent.GetPath(_ownerRacing).OrNone() is not { } path)
            return;

        here._wpNext = here._wpCurrent.CalculateNextTrackPositionWaypoint(_pWayPointLookAhead, _ownerRacing);
        here._segmentProportion = here._splineUnit - here._wpCurrent.GetIndex(_ownerRacing);
        here.MeasureOn(path);
        here._posCentreSpline = path.EvaluatePosition(here._splineUnit);
        here._dirCentreSpline = Vectors.Normalise(path.EvaluateTangent(here._splineUnit));
        here.PlaceEdges();
        here._trackWidth = Vector3.Distance(here._posEdgeLeft, here._posEdgeRight);
        here._posOnWidthLine = ClosestPointOnLine(here._posEdgeLeft, here._posEdgeRight, position);
        here._propPosOnWpLine =
            here._trackWidth == 0 ? 0.5f : Vector3.Distance(here._posOnWidthLine, here._posEdgeLeft) / here._trackWidth;
        _pOnRightSideOfTrack = Vector3.Dot(here._posEdgeRight - here._posCentreSpline, position - here._posCentreSpline) >= 0;

        WayPoint? FindCurrent(WayPoint? last, ref float pos) =>
            manager.UpdateClosestWaypointOnPathFromPos(position, last, _ownerRacing, ref pos);
    }

    private void UpdateLookAhead(ref TrackSplinePointData ahead)
    {
        if (_pTrackPathCurrent.OrNone() is not { } path)
            return;
        ahead._splineDistance = _pDistTrackSpline + _owner.LookAheadDistance;
        if (ahead._wpCurrent?.GetPath(_ownerRacing).OrNone() is { } branch && branch != path)
        {
            ahead._splineDistance += ahead._distNextSplineAtBranch - ahead._distPrevSplineAtBranch;
            path = branch;
        }
        // A choice at a junction holds until the look-ahead point has crossed it.
        if (!IsAtJunction(ahead))
        {
            ahead.PlaceOn(path);
            ahead._wpNext = ahead._wpCurrent?.CalculateNextTrackLookAheadWaypoint(_ownerRacing);
        }
        if (IsAtJunction(ahead))
            path = CrossJunction(ref ahead, path);
        if (ahead._wpCurrent is not { } current)
            return;

        ahead._trackWidth = current._pWidth;
        ahead._splineParametric = path._pPathLength > 0 ? ahead._splineDistance / path._pPathLength : 0;
        ahead.PlaceEdges();
        ahead._dirCentreSpline = Vectors.Normalise(path.EvaluateTangent(ahead._splineUnit));
        _pPosLookAhead =
            (
                _offsetLookAheadActual == 0
                    ? ahead._posCentreSpline
                    : Vector3.Lerp(
                        ahead._posEdgeLeft,
                        ahead._posEdgeRight,
                        Scalars.Clamp01((_offsetLookAheadActual + 1) / 2)
                    )
            )
            + current._upNormal * _owner.HeightAboveTrack;
    }

    /// <summary>Between two paths lies a straight line. Answers the path on which the point ends up.</summary>
    private TrackPath CrossJunction(ref TrackSplinePointData ahead, TrackPath path)
    {
        var (from, to) = (ahead._wpCurrent!, ahead._wpNext!);
        var nextPath = to.GetPath(_ownerRacing)!;
        ahead._distPrevSplineAtBranch = path.FromPathNativeUnits(from.GetIndex(_ownerRacing), PositionUnits.Distance);
        ahead._distNextSplineAtBranch = nextPath.FromPathNativeUnits(to.GetIndex(_ownerRacing), PositionUnits.Distance);
        float gap = Vector3.Distance(from._position, to._position);
        float beyond = ahead._splineDistance - ahead._distPrevSplineAtBranch;
        if (gap >= beyond)
        {
            ahead._segmentProportion = gap == 0 ? 0 : beyond / gap;
            ahead._posCentreSpline = Vector3.Lerp(from._position, to._position, ahead._segmentProportion);
            return path;
        }
        ahead._splineDistance = beyond + ahead._distNextSplineAtBranch;
        ahead.PlaceOn(nextPath);
        ahead._wpNext = ahead._wpCurrent?.CalculateNextTrackLookAheadWaypoint(_ownerRacing);
        return nextPath;
    }

    private bool IsAtJunction(in TrackSplinePointData place) =>
        place is { _wpCurrent: { } current, _wpNext: { } next } && next.GetPath(_ownerRacing) != current.GetPath(_ownerRacing);

    private bool IsAtSeamOfLoop(in TrackSplinePointData place) =>
        place is { _wpCurrent: { } current, _wpNext: { } next }
        && next.GetIndex(_ownerRacing) == 0
        && current.GetIndex(_ownerRacing) == current.GetPath(_ownerRacing).OrNone()?._pIndexWpMax;

    /// <summary>A place on the track.</summary>
    private struct TrackSplinePointData
    {
        public WayPoint? _wpCurrent;
        public WayPoint? _wpNext;

        /// <summary>Way from the current to the next waypoint, 0 to 1.</summary>
        public float _segmentProportion;

        public float _trackWidth;

        // The place on the current path: in waypoints, in world units and as a share of its length.
        public float _splineUnit;
        public float _splineDistance;
        public float _splineParametric;

        // At a junction: where the old path is left and where the new one begins.
        public float _distPrevSplineAtBranch;
        public float _distNextSplineAtBranch;

        public float _propPosOnWpLine;
        public Vector3 _posCentreSpline;
        public Vector3 _posEdgeLeft;
        public Vector3 _posEdgeRight;
        public Vector3 _posOnWidthLine;
        public Vector3 _dirCentreSpline;

        public void MeasureOn(TrackPath path)
        {
            _splineDistance = path.FromPathNativeUnits(_splineUnit, PositionUnits.Distance);
            _splineParametric = path._pPathLength > 0 ? _splineDistance / path._pPathLength : 0;
        }

        /// <summary>At the distance that is set.</summary>
        public void PlaceOn(TrackPath path)
        {
            _splineUnit = path.ToNativePathUnits(_splineDistance, PositionUnits.Distance);
            _posCentreSpline = path.EvaluatePosition(_splineUnit);
            _wpCurrent = path.WayPointAt(_splineUnit);
            _segmentProportion = _splineUnit - MathF.Floor(_splineUnit);
        }

        public void PlaceEdges()
        {
            if (_wpCurrent is null)
                return;
            var next = _wpNext ?? _wpCurrent;
            _posEdgeLeft = Vector3.Lerp(_wpCurrent._posEdgeLeft, next._posEdgeLeft, _segmentProportion);
            _posEdgeRight = Vector3.Lerp(_wpCurrent._posEdgeRight, next._posEdgeRight, _segmentProportion);
        }
    }
}
