using System.Numerics;
using System.Runtime.CompilerServices;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.Tracks;

/// <summary>
/// Finds out in every frame where an actor is on the track and where the point lies that it steers to: a look-ahead
/// distance further on, perhaps already on another road, and moved sideways by a lateral offset.
/// </summary>
public sealed class TrackDataCollector(ITrackFollower owner)
{
    /// <summary>How much the sideways offset changes in a second, where 1 is the way from the middle to an edge.</summary>
    private const float SpeedOffsetMove = 1;

    /// <summary>Number of waypoints before roads part at which the actor decides which one to take.</summary>
    private const int WaypointsBeforeJunction = 40;

    private bool _hasInitialised;
    private bool _ownerRacing;
    private float _offsetLookAheadActual;
    private TrackSplinePointData _dataPositionTrack;
    private TrackSplinePointData _dataLookAheadTrack;
    private Junction? _junction;

    public WayPoint? WayPointCurrent => _dataPositionTrack.WpCurrent;
    public WayPoint? WayPointNext => _dataPositionTrack.WpNext;
    public WayPoint? WayPointLookAhead => _dataLookAheadTrack.WpCurrent;
    public TrackPath? TrackPathCurrent => _dataPositionTrack.WpCurrent?.GetPath(_ownerRacing);

    /// <summary>Distance from the start of the current path, in units.</summary>
    public float DistTrackSpline => _dataPositionTrack.SplineDistance;

    /// <summary>Share of the current path, 0 to 1.</summary>
    public float PathParametric =>
        TrackPathCurrent.OrNone()?.FromPathNativeUnits(_dataPositionTrack.SplineUnit, PositionUnits.Normalized) ?? 0;

    /// <summary>Where the actor is across the road: 0 at the left edge, 1 at the right one.</summary>
    public float PropPosOnWpLine => _dataPositionTrack.PropPosOnWpLine;

    public float TrackWidth => _dataPositionTrack.TrackWidth;
    public Vector3 PosTrackSpline => SplineHere.Position;

    /// <summary>The place on the road's surface below the actor.</summary>
    public Vector3 PosTrack => _dataPositionTrack.PosOnWidthLine;

    public Vector3 PosTrackBoundaryLeft => _dataPositionTrack.PosEdgeLeft;
    public Vector3 PosTrackBoundaryRight => _dataPositionTrack.PosEdgeRight;
    public Vector3 DirTrackSpline => Vectors.Normalise(SplineHere.Tangent);
    public Vector3 DirTrackLeft => -DirTrackRight;
    public Vector3 DirTrackRight => _dataPositionTrack.DirRight;

    /// <summary>Direction away from the road's surface.</summary>
    public Vector3 DirTrackNormal =>
        _dataPositionTrack is { WpCurrent: { } current, WpNext: { } next }
            ? Vectors.Normalise(Vector3.Lerp(current.UpNormal, next.UpNormal, Scalars.Clamp01(_dataPositionTrack.SegmentProportion)))
            : Vector3.UnitY;

    public Vector3 DirLookAhead { get; private set; }

    /// <summary>The point that the actor steers to.</summary>
    public Vector3 PosLookAhead { get; private set; }

    public bool OnRightSideOfTrack => Vector3.Dot(PosTrackBoundaryRight - PosTrackSpline, owner.Position - PosTrackSpline) >= 0;

    /// <summary>Where across the road the actor wants to fly: -1 is the left edge, 0 the line of the track, 1 the right edge.</summary>
    public float CentreOffsetDesired { get; private set; }

    /// <summary>
    /// Finds the actor's place on the track, or takes over that of another actor, such as the ship that fires a projectile.
    /// </summary>
    public void Initialise(TrackDataCollector? startingData = null)
    {
        if (!TrackRoads.Instance || !TrackRoads.HasTrack)
            return;
        _hasInitialised = true;
        if (startingData is null)
        {
            LookUpStartingData();
            return;
        }
        _ownerRacing = startingData._ownerRacing;
        _dataPositionTrack = startingData._dataPositionTrack;
        _dataLookAheadTrack = startingData._dataLookAheadTrack;
        DirLookAhead = startingData.DirLookAhead;
        _junction = startingData._junction;
        CentreOffsetDesired = startingData.CentreOffsetDesired;
    }

    public void Update()
    {
        if (!_hasInitialised)
            Initialise();
        if (!_hasInitialised || !TrackRoads.HasTrack)
            return;
        _ownerRacing = owner.IsRacing;
        _offsetLookAheadActual = Scalars.MoveTowards(_offsetLookAheadActual, CentreOffsetDesired, SpeedOffsetMove * Clock.Delta);
        UpdatePosition(ref _dataPositionTrack);
        ChooseWay();
        UpdateLookAhead(ref _dataLookAheadTrack);
    }

    public void SetLookAheadOffset(float offset, bool force = false)
    {
        CentreOffsetDesired = offset;
        if (force)
            _offsetLookAheadActual = offset;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool IsOnOrApproaching(WayPoint.WayPointFlags flag) => WayPointCurrent?.Has(flag) == true || WayPointNext?.Has(flag) == true;

    /// <summary>The waypoint so many places ahead. If the path ends before that, the one at which the actor looks.</summary>
    public WayPoint? GetWpAheadOfUs(int count)
    {
        count = Math.Max(count, 0);
        var wayPoint = WayPointCurrent;
        while (wayPoint?.GetPath(_ownerRacing).OrNone() is { } path)
        {
            int index = wayPoint.GetIndex(_ownerRacing);
            int straight = Math.Min(count, WaypointsToExit(path, index));
            var last = path.WayPoints[(index + straight) % path.WayPoints.Count];
            if (straight == count)
                return last;
            if (NextAfter(last) is not { } next || next == last)
                return WayPointLookAhead ?? last;
            (wayPoint, count) = (next, count - straight - 1);
        }
        return wayPoint;
    }

    /// <summary>The road's cross-section so far ahead of the actor, also where that lies on another road.</summary>
    public Matrix4x4 GetMatrixAhead(float way)
    {
        if (TrackPathCurrent.OrNone() is not { } path)
            return Matrix4x4.CreateTranslation(owner.Position);
        var ahead = FindAhead(path, way);
        if (ahead.GapShare is <= 0 or >= 1)
            return ahead.Path.GetMatrixAtPos(ahead.Path.StandardizePathDistance(ahead.Distance), PositionUnits.Distance);
        var (from, to) = (_junction!.Value.From, _junction.Value.To);
        return Matrix4x4.Lerp(MatrixOf(from), MatrixOf(to), ahead.GapShare);

        static Matrix4x4 MatrixOf(WayPoint wayPoint) => wayPoint.PathOwner!.GetMatrixAtPos(wayPoint.Index, PositionUnits.PathUnits);
    }

    private (Vector3 Position, Vector3 Tangent) SplineHere => TrackPathCurrent.OrNone()?.Evaluate(_dataPositionTrack.SplineUnit) ?? default;

    private void LookUpStartingData()
    {
        _ownerRacing = owner.IsRacing;
        _dataPositionTrack = default;
        _dataLookAheadTrack = default;
        DirLookAhead = default;
        CentreOffsetDesired = 0;
        _junction = null;
        ref var here = ref _dataPositionTrack;
        here.WpCurrent = TrackRoads.FindClosestWayPointOnPathType(
            owner.Position,
            PathType.TrackBoundsPrimary,
            _ownerRacing,
            out here.SplineUnit
        );
        if (here.WpCurrent is not { } current || current.GetPath(_ownerRacing).OrNone() is not { } path)
            return;
        here.WpNext = NextAfter(current);
        here.SplineDistance = path.FromPathNativeUnits(here.SplineUnit, PositionUnits.Distance);
        here.PosEdgeLeft = current.PosEdgeLeft;
        here.PosEdgeRight = current.PosEdgeRight;
        here.MeasureWidth();
        here.PlaceOnWidthLine(owner.Position);
    }

    private void UpdatePosition(ref TrackSplinePointData here)
    {
        var position = owner.Position;
        here.WpCurrent = FindCurrent(here.WpCurrent, ref here.SplineUnit);
        if (_ownerRacing && owner.FliesOnAfterRace && here.WpCurrent?.IsLastWpOnPath(racing: true) == true)
        {
            owner.IsRacing = _ownerRacing = false;
            here.WpCurrent = FindCurrent(here.WpCurrent, ref here.SplineUnit);
        }
        if (here.WpCurrent is null)
            return;

        // The search above stays on one road. Change to the next one as soon as its first waypoint is nearer.
        if (_junction is { TurnsOff: true } junction && here.WpCurrent.Index >= junction.From.Index && IsNearer(junction.To, junction.From))
            here.WpCurrent = FindCurrent(junction.To, ref here.SplineUnit)!;
        if (here.WpCurrent.GetPath(_ownerRacing).OrNone() is not { } path)
            return;

        here.WpNext = NextAfter(here.WpCurrent);
        here.SegmentProportion = here.SplineUnit - here.WpCurrent.GetIndex(_ownerRacing);
        here.SplineDistance = path.FromPathNativeUnits(here.SplineUnit, PositionUnits.Distance);
        here.PlaceEdges();
        here.MeasureWidth();
        here.PlaceOnWidthLine(position);

        WayPoint? FindCurrent(WayPoint? last, ref float pos) =>
            TrackRoads.UpdateClosestWaypointOnPathFromPos(position, last, _ownerRacing, ref pos);

        bool IsNearer(WayPoint one, WayPoint other) =>
            Vector3.DistanceSquared(position, one.Position) < Vector3.DistanceSquared(position, other.Position);
    }

    /// <summary>
    /// Decides which way to take at the next junction: the one to the actor's heading or, without a heading, any. A choice by
    /// chance holds until the junction is passed.
    /// </summary>
    private void ChooseWay()
    {
        if (FindNextJunction() is not { } ahead)
            _junction = null;
        else if (owner.Heading.OrNone() is { } heading)
            _junction = new Junction(ahead, ahead.GetNext(_ownerRacing, heading)!);
        else if (_junction?.From != ahead)
            _junction = new Junction(ahead, ahead.ChooseNext(_ownerRacing)!);
    }

    private WayPoint? FindNextJunction() =>
        TrackPathCurrent.OrNone()?.FindJunction(WayPointCurrent!.GetIndex(_ownerRacing), WaypointsBeforeJunction);

    /// <summary>Number of waypoints from an index to where the actor leaves the path, or where the path ends.</summary>
    private int WaypointsToExit(TrackPath path, int index)
    {
        int toEnd = path.Looped ? int.MaxValue : path.IndexWpMax - index;
        if (_junction is not { TurnsOff: true, From: var exit } || exit.GetPath(_ownerRacing) != path)
            return toEnd;
        return Math.Min(toEnd, Maths.Wrap(exit.GetIndex(_ownerRacing) - index, 0, path.WayPoints.Count));
    }

    private WayPoint? NextAfter(WayPoint wayPoint) => wayPoint == _junction?.From ? _junction?.To : wayPoint.GetNext(_ownerRacing);

    private void UpdateLookAhead(ref TrackSplinePointData ahead)
    {
        if (TrackPathCurrent.OrNone() is not { } path)
            return;
        (path, ahead.SplineDistance, float gapShare) = FindAhead(path, owner.LookAheadDistance);
        ahead.PlaceOn(path);
        bool isInGap = gapShare is > 0 and < 1;
        if (isInGap)
            (ahead.WpCurrent, ahead.SegmentProportion) = (_junction!.Value.From, gapShare);
        if (ahead.WpCurrent is not { } current)
            return;
        var (place, tangent) = path.Evaluate(ahead.SplineUnit);
        if (isInGap)
            place = Vector3.Lerp(current.Position, _junction!.Value.To.Position, gapShare);
        if (_offsetLookAheadActual != 0)
        {
            ahead.WpNext = NextAfter(current);
            ahead.PlaceEdges();
            place = ahead.PlaceAside(_offsetLookAheadActual, owner.RoomAtEdges);
        }
        DirLookAhead = Vectors.Normalise(tangent);
        PosLookAhead = place + current.UpNormal * owner.HeightAboveTrack;
    }

    /// <summary>
    /// Finds a place ahead of the actor as a distance along a road. Where the actor turns off, a straight gap lies between both roads:
    /// there the place is given as a share of the gap.
    /// </summary>
    private (TrackPath Path, float Distance, float GapShare) FindAhead(TrackPath path, float way)
    {
        float distance = DistTrackSpline + way;
        if (_junction is not { TurnsOff: true } junction)
            return (path, distance, 0);
        float gapShare = junction.ShareOfGap(distance);
        return gapShare < 1 ? (path, distance, gapShare) : (junction.To.PathOwner!, junction.PlaceBeyond(distance), gapShare);
    }

    /// <summary>The last waypoint before roads part or meet, and the one that the actor flies to from there.</summary>
    private readonly record struct Junction(WayPoint From, WayPoint To)
    {
        public bool TurnsOff => To.PathOwner != From.PathOwner;

        private float Gap => Vector3.Distance(From.Position, To.Position);

        /// <summary>
        /// How far a distance along the old road reaches into the straight gap to the new one: up to 0 it ends before the gap, and from 1
        /// on behind it.
        /// </summary>
        public float ShareOfGap(float distance) => WayBeyondFrom(distance) / Gap;

        /// <summary>Converts a distance along the old road to one along the new road.</summary>
        public float PlaceBeyond(float distance) =>
            To.PathOwner!.FromPathNativeUnits(To.Index, PositionUnits.Distance) + WayBeyondFrom(distance) - Gap;

        private float WayBeyondFrom(float distance) =>
            From.PathOwner.GetShortestDistanceBetween(
                From.PathOwner!.FromPathNativeUnits(From.Index, PositionUnits.Distance),
                distance,
                signed: true
            );
    }

    /// <summary>A place on the track.</summary>
    private struct TrackSplinePointData
    {
        public WayPoint? WpCurrent;
        public WayPoint? WpNext;

        /// <summary>Share of the way from the current waypoint to the next one.</summary>
        public float SegmentProportion;

        public float TrackWidth;
        public Vector3 DirRight;

        // Place on the current path, in waypoints and in units.
        [TrackPosition]
        public float SplineUnit;
        public float SplineDistance;

        public float PropPosOnWpLine;
        public Vector3 PosEdgeLeft;
        public Vector3 PosEdgeRight;
        public Vector3 PosOnWidthLine;

        /// <summary>Finds the waypoints around <see cref="SplineDistance"/> on the path.</summary>
        public void PlaceOn(TrackPath path)
        {
            SplineUnit = path.ToNativePathUnits(SplineDistance, PositionUnits.Distance);
            WpCurrent = path.WayPointAt(SplineUnit);
            SegmentProportion = SplineUnit - MathF.Floor(SplineUnit);
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public void PlaceEdges()
        {
            if (WpCurrent is null)
                return;
            var next = WpNext ?? WpCurrent;
            PosEdgeLeft = Vector3.Lerp(WpCurrent.PosEdgeLeft, next.PosEdgeLeft, SegmentProportion);
            PosEdgeRight = Vector3.Lerp(WpCurrent.PosEdgeRight, next.PosEdgeRight, SegmentProportion);
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public void MeasureWidth()
        {
            var across = PosEdgeRight - PosEdgeLeft;
            TrackWidth = across.Length();
            DirRight = TrackWidth == 0 ? Vector3.Zero : across / TrackWidth;
        }

        /// <summary>The place between the edges at an offset, which is -1 at the left one and 1 at the right one.</summary>
        /// <param name="room">Least distance from the edges.</param>
        public readonly Vector3 PlaceAside(float offset, float room)
        {
            float width = Vector3.Distance(PosEdgeLeft, PosEdgeRight);
            float most = width > 2 * room ? 1 - 2 * room / width : 0;
            return Vector3.Lerp(PosEdgeLeft, PosEdgeRight, (Scalars.Clamp(offset, -most, most) + 1) / 2);
        }

        /// <summary>Finds the place between the edges that is nearest to the actor.</summary>
        public void PlaceOnWidthLine(Vector3 actor)
        {
            PropPosOnWpLine = TrackWidth == 0 ? Shares.Half : Scalars.Clamp01(Lines.ShareNearest(PosEdgeLeft, PosEdgeRight, actor));
            PosOnWidthLine = Vector3.Lerp(PosEdgeLeft, PosEdgeRight, PropPosOnWpLine);
        }
    }
}
