using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.Tracks;

/// <summary>Measures along track paths. Where no way leads, the distance is the largest number.</summary>
public static class TrackPathExtensions
{
    /// <summary>How many segments before and after a waypoint a short search goes along.</summary>
    private const int SegmentsToSearch = 10;

    public static float FindDistanceOfClosestPoint(this TrackPath path, Vector3 position) =>
        path.FromPathNativeUnits(path.FindClosestPoint(position), PositionUnits.Distance);

    /// <summary>The position nearest to a point that isn't far from a waypoint, which takes only a short search.</summary>
    public static float FindClosestPointNear(this TrackPath path, Vector3 point, int wayPoint) =>
        path.FindClosestPoint(point, wayPoint, SegmentsToSearch);

    public static Matrix4x4 GetMatrixAtPos(this TrackPath path, float pos, PositionUnits units)
    {
        var matrix = Matrix4x4.CreateFromQuaternion(path.EvaluateOrientationAtUnit(pos, units));
        matrix.Translation = path.EvaluatePositionAtUnit(pos, units);
        return matrix;
    }

    /// <summary>
    /// Length of the way from start to end, along the track or against it. On an open path that leads nowhere if the end lies
    /// behind.
    /// </summary>
    public static float GetDistanceBetween(this TrackPath? path, float distStart, float distEnd, Direction direction)
    {
        if (!path)
            return Maths.InfiniteDistance;
        float distance = (distEnd - distStart) * (int)direction;
        return path.Looped ? Maths.Wrap(distance, 0, path.PathLength)
            : distance >= 0 ? distance
            : Maths.InfiniteDistance;
    }

    /// <summary>Length of the shorter way from start to end. If signed, it is negative when the end lies behind.</summary>
    public static float GetShortestDistanceBetween(this TrackPath? path, float distStart, float distEnd, bool signed)
    {
        if (!path)
            return Maths.InfiniteDistance;
        float distance = distEnd - distStart;
        if (path.Looped)
            distance = Maths.Wrap(distance, -path.PathLength / 2, path.PathLength / 2);
        return signed ? distance : MathF.Abs(distance);
    }

    /// <summary>Length of the shorter way between two that follow the path.</summary>
    /// <inheritdoc cref="GetShortestDistanceBetween(TrackPath?, float, float, bool)"/>
    public static float GetShortestDistanceBetween(this TrackPath? path, TrackDataCollector? start, TrackDataCollector? end, bool signed) =>
        path.GetShortestDistanceBetween(start?.DistTrackSpline ?? 0, end?.DistTrackSpline ?? 0, signed);

    /// <summary>Share of the longer path that both paths have in common.</summary>
    public static float ShareOn(this TrackPath path, TrackPath other)
    {
        int common = path
            .WayPoints.Select(static wayPoint => wayPoint.Position)
            .Intersect(other.WayPoints.Select(static wayPoint => wayPoint.Position))
            .Count();
        return (float)common / Math.Max(path.WayPoints.Count, other.WayPoints.Count);
    }

    /// <summary>Width of the road at a position, which counts waypoints.</summary>
    public static float GetWidth(this TrackPath path, float pos)
    {
        var (a, b, share) = path.WayPointsAround(pos);
        return Scalars.Lerp(a.Width, b.Width, share);
    }

    /// <summary>Middle of the road at a position, which counts waypoints.</summary>
    public static Vector3 GetMiddle(this TrackPath path, float pos)
    {
        var (a, b, share) = path.WayPointsAround(pos);
        return Vector3.Lerp(
            a.GetPositionOnWidthLineFromProportion(Shares.Half),
            b.GetPositionOnWidthLineFromProportion(Shares.Half),
            share
        );
    }

    /// <summary>
    /// Visits the waypoints from the start up to the end, without the end itself; if both are the same, the whole loop. The last
    /// two waypoints of an open path are never visited.
    /// </summary>
    public static void ForEachWaypoint(this TrackPath path, Action<WayPoint, int> callback, int waypointStart, int waypointEnd)
    {
        int all = path.WayPoints.Count;
        int way = Math.Min(waypointEnd, all - 1) - waypointStart;
        int count =
            !path.Looped ? Math.Clamp(way, 0, Math.Max(0, all - 2))
            : way == 0 ? all
            : Maths.Wrap(way, 0, all);
        for (int i = 0; i < count; i++)
        {
            int index = (waypointStart + i) % all;
            callback(path.WayPoints[index], index);
        }
    }

    private static (WayPoint Before, WayPoint After, float Share) WayPointsAround(this TrackPath path, float pos)
    {
        int count = path.WayPoints.Count;
        int index = (int)MathF.Floor(pos);
        return (path.WayPoints[Maths.Wrap(index, 0, count)], path.WayPoints[Maths.Wrap(index + 1, 0, count)], pos - index);
    }
}
