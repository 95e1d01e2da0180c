using System.Numerics;
using GameDefines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>
/// A smooth line through waypoints: the road with its edges, a racing line, a camera's rail or the route of a race. The
/// waypoints are in world space, wherever the path's object is.
/// </summary>
public sealed class TrackPath : TrackPathBase
{
    /// <summary>This close to a waypoint a position is the waypoint itself.</summary>
    private const float WayPointReach = 0.0001f;

    public bool _looped;
    public ePathType _type;
    public List<WayPoint> _wayPoints = [];

    public override float _pMinPos => 0;

    public override float _pMaxPos =>
        _wayPoints.Count <= 1 ? 0
        : _looped ? _wayPoints.Count
        : _wayPoints.Count - 1;

    public override bool _pLooped => _looped;

    public bool _pIsBoundingPath => TrackManager.IsBoundingPathType(_type);

    public int _pIndexWpMax => _wayPoints.Count - 1;

    /// <summary>The waypoint at the start of the segment; positions beyond the ends give the first or last one.</summary>
    public WayPoint? WayPointAt(float pos) =>
        _wayPoints.Count == 0 ? null : _wayPoints[Math.Clamp((int)MathF.Floor(pos), 0, _pIndexWpMax)];

    public override Vector3 EvaluatePosition(float pos)
    {
        if (_wayPoints.Count == 0)
            return Transform.Position;
        float share = FindSegment(pos, out var a, out var b);
        if (a == b)
            return a._position;
        float rest = 1 - share;
        return rest * rest * rest * a._position
            + 3 * rest * rest * share * (a._position + a._tangent)
            + 3 * rest * share * share * (b._position - b._tangent)
            + share * share * share * b._position;
    }

    public override Vector3 EvaluateTangent(float pos)
    {
        if (_wayPoints.Count == 0)
            return Transform.Forward;
        float share = FindSegment(pos, out var a, out var b);
        if (a == b)
            return a._tangent;
        float rest = 1 - share;
        var leave = a._position + a._tangent;
        var arrive = b._position - b._tangent;
        return 3 * rest * rest * (leave - a._position)
            + 6 * rest * share * (arrive - leave)
            + 3 * share * share * (b._position - arrive);
    }

    /// <summary>Forward along the track, up as the road is banked. Paths without a road only know their roll.</summary>
    public override Quaternion EvaluateOrientation(float pos)
    {
        if (_wayPoints.Count == 0)
            return Transform.Rotation;
        float share = FindSegment(pos, out var a, out var b);
        if (a._pHasDirections && b._pHasDirections)
            return Quaternion.Slerp(
                Rotations.Look(a._dirForward, a._upNormal),
                Rotations.Look(b._dirForward, b._upNormal),
                share
            );

        var tangent = EvaluateTangent(pos);
        bool wraps = b == _wayPoints[0];
        float roll = Scalars.Lerp(wraps ? a._roll % 360 : a._roll, wraps ? b._roll % 360 : b._roll, share);
        return Rotations.Look(tangent, Vector3.UnitY) * Rotations.AroundAxis(Vector3.UnitZ, roll);
    }

    /// <summary>The path nearest to a point among all active ones of these types; of any type when none is given.</summary>
    public static TrackPath? FindClosestTrackPath(Vector3 point, IReadOnlyList<ePathType> types, out float pos)
    {
        TrackPath? closest = null;
        float closestDistance = float.MaxValue;
        pos = 0;
        foreach (var path in World.FindAll<TrackPath>())
        {
            if (types.Count > 0 && !types.Contains(path._type))
                continue;
            float candidate = path.FindClosestPoint(point, 0, -1, -1);
            float distance = Vector3.DistanceSquared(path.EvaluatePosition(candidate), point);
            if (distance >= closestDistance)
                continue;
            closestDistance = distance;
            closest = path;
            pos = candidate;
        }
        return closest;
    }

    public void ClearWaypointFlags()
    {
        foreach (var wayPoint in _wayPoints)
            wayPoint._flags = 0;
    }

    /// <summary>The waypoints before and after a position and the share of the way between them; the same one twice on a waypoint.</summary>
    private float FindSegment(float pos, out WayPoint a, out WayPoint b)
    {
        int count = _wayPoints.Count;
        pos = StandardizePos(pos);
        int nearest = (int)MathF.Round(pos);
        if (MathF.Abs(pos - nearest) < WayPointReach)
        {
            a = b = _wayPoints[nearest == count ? 0 : nearest];
            return 0;
        }
        int index = (int)pos;
        a = _wayPoints[index];
        b = _wayPoints[index + 1 < count ? index + 1 : 0];
        return pos - index;
    }
}
