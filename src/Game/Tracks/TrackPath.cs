using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>
/// A smooth line through waypoints: the road with its edges, a camera's rail or the route of a race. The waypoints' places are relative to
/// the path's object. That of a road or route stays at the world's origin, because ships take those places as they are.
/// </summary>
public sealed class TrackPath : TrackPathBase
{
    /// <summary>A position that is this close to a waypoint counts as the waypoint.</summary>
    private const float WayPointReach = 0.0001f;

    public bool IsLoop;
    public PathType Type;
    public List<WayPoint> WayPoints = [];

    /// <summary>Indexes of the waypoints from which another road leads on; null until they are first needed.</summary>
    private int[]? _junctions;

    /// <summary>The roads of the track to which the path belongs; null for the route of a race.</summary>
    internal TrackRoads? Roads { get; set; }

    public override float MinPos => 0;

    public override float MaxPos =>
        WayPoints.Count <= 1 ? 0
        : IsLoop ? WayPoints.Count
        : WayPoints.Count - 1;

    public override bool Looped => IsLoop;

    /// <summary>Whether the path is a road. Roads have edges.</summary>
    public bool IsBoundingPath => TrackRoads.IsBoundingPathType(Type);

    public int IndexWpMax => WayPoints.Count - 1;

    /// <summary>Finds the path nearest to a point among all active ones of these types, or of any type when the list is empty.</summary>
    public static TrackPath? FindClosestTrackPath(Vector3 point, IReadOnlyList<PathType> types, out float pos)
    {
        TrackPath? closest = null;
        float closestDistance = Maths.InfiniteDistance;
        pos = 0;
        foreach (var path in World.FindAll<TrackPath>())
        {
            if (types.Count > 0 && !types.Contains(path.Type))
                continue;
            float candidate = path.FindClosestPoint(point);
            float distance = Vector3.DistanceSquared(path.EvaluatePosition(candidate), point);
            if (distance < closestDistance)
                (closest, closestDistance, pos) = (path, distance, candidate);
        }
        return closest;
    }

    /// <summary>The waypoint at or before a position. Positions beyond the ends give the first or last one.</summary>
    public WayPoint? WayPointAt(float pos) => WayPoints.Count == 0 ? null : WayPoints[Math.Clamp((int)MathF.Floor(pos), 0, IndexWpMax)];

    /// <summary>The waypoint that follows an index. After the last one comes the first.</summary>
    public WayPoint WayPointAfter(int index) => WayPoints[index < IndexWpMax ? index + 1 : 0];

    public void ClearWaypointFlags()
    {
        foreach (var wayPoint in WayPoints)
            wayPoint.Flags = 0;
    }

    /// <summary>Finds the next waypoint from which another road leads on, if it is at most so many waypoints away.</summary>
    public WayPoint? FindJunction(int from, int farthest)
    {
        WayPoint? next = null;
        foreach (int index in _junctions ??= [.. Enumerable.Range(0, WayPoints.Count).Where(i => WayPoints[i].Branches.Length > 0)])
        {
            int way = IsLoop ? Maths.Wrap(index - from, 0, WayPoints.Count) : index - from;
            if (way >= 0 && way <= farthest)
                (next, farthest) = (WayPoints[index], way);
        }
        return next;
    }

    /// <summary>
    /// The position nearest to a point, on the straight lines between waypoints. The search begins on a segment and goes on while
    /// it comes nearer, which is enough to keep up with something that moves along the path.
    /// </summary>
    public float FollowPoint(Vector3 point, int segment)
    {
        int segments = (int)MaxPos;
        segment = Math.Min(segment, segments - 1);
        int direction = 0;
        while (segments > 0)
        {
            var (from, to) = (WayPoints[segment].Position, WayPointAfter(segment).Position);
            float share = Lines.ShareNearest(from, to, point);
            int next =
                share < 0 ? -1
                : share > 1 ? 1
                : 0;
            bool isNearest = next == 0 || next == -direction;
            bool isAtEnd = !IsLoop && (segment + next < 0 || segment + next == segments);
            if (isNearest || isAtEnd)
                return segment + Scalars.Clamp01(share);
            direction = next;
            segment = Maths.Wrap(segment + direction, 0, segments);
        }
        return 0;
    }

    public override Vector3 EvaluatePosition(float pos)
    {
        if (WayPoints.Count == 0)
            return Transform.Position;
        float share = FindSegment(pos, out var a, out var b);
        return Transform.ToWorldPoint(
            a == b ? a.Position : Lines.Bend(a.Position, a.Position + a.Tangent, b.Position - b.Tangent, b.Position, share)
        );
    }

    public override Vector3 EvaluateTangent(float pos) => Evaluate(pos).Tangent;

    public (Vector3 Position, Vector3 Tangent) Evaluate(float pos)
    {
        if (WayPoints.Count == 0)
            return (Transform.Position, Transform.Forward);
        float share = FindSegment(pos, out var a, out var b);
        if (a == b)
            return ToWorld(a.Position, a.Tangent);
        var leave = a.Position + a.Tangent;
        var arrive = b.Position - b.Tangent;
        return ToWorld(
            Lines.Bend(a.Position, leave, arrive, b.Position, share),
            Lines.SlopeOfBend(a.Position, leave, arrive, b.Position, share)
        );

        (Vector3, Vector3) ToWorld(Vector3 place, Vector3 way) => (Transform.ToWorldPoint(place), Transform.ToWorldDirection(way));
    }

    /// <summary>
    /// The pose of something that flies along the path: it faces forward, and leans as the road is banked. A path that isn't a road
    /// only knows its roll.
    /// </summary>
    public override Quaternion EvaluateOrientation(float pos)
    {
        if (WayPoints.Count == 0)
            return Transform.Rotation;
        float share = FindSegment(pos, out var a, out var b);
        if (a.HasDirections && b.HasDirections)
            return Transform.Rotation * Quaternion.Slerp(a.Rotation, b.Rotation, share);

        var tangent = EvaluateTangent(pos);
        if (tangent == Vector3.Zero)
            return Transform.Rotation;
        bool wraps = b == WayPoints[0];
        float roll = Scalars.Lerp(wraps ? a.Roll % 360 : a.Roll, wraps ? b.Roll % 360 : b.Roll, share);
        return Rotations.Look(tangent, Transform.Up) * Rotations.AroundAxis(Vector3.UnitZ, roll);
    }

    /// <summary>
    /// Finds the waypoints around a position, and returns the share of the way between them. On a waypoint both are the same.
    /// </summary>
    private float FindSegment(float pos, out WayPoint a, out WayPoint b)
    {
        int count = WayPoints.Count;
        pos = StandardizePos(pos);
        int nearest = (int)MathF.Round(pos);
        if (Maths.DifferByLess(pos, nearest, WayPointReach))
        {
            a = b = WayPoints[nearest == count ? 0 : nearest];
            return 0;
        }
        int index = (int)pos;
        a = WayPoints[index];
        b = WayPoints[index + 1 < count ? index + 1 : 0];
        return pos - index;
    }
}
