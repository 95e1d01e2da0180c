using System.Numerics;
using GameDefines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace OrvikEngine;

/// <summary>Measures along track paths. Where there is no way, the distance is the largest number.</summary>
public static partial class Extensions
{
    public static float FindDistanceOfClosestPoint(this TrackPath path, Vector3 position) =>
        path.FromPathNativeUnits(path.FindClosestPoint(position, 0, -1, -1), PositionUnits.Distance);

    public static Matrix4x4 GetMatrixAtPos(this TrackPath path, float pos, PositionUnits units)
    {
        pos = path.ToNativePathUnits(pos, units);
        var matrix = Matrix4x4.CreateFromQuaternion(path.EvaluateOrientation(pos));
        matrix.Translation = path.EvaluatePosition(pos);
        return matrix;
    }

    /// <summary>The way from start to end in one direction. On an open path the end may lie behind the start: no way.</summary>
    public static float GetDistanceBetween(this TrackPath? path, float distStart, float distEnd, eDirection direction)
    {
        if (!path)
            return GlobalDefines.INFINITE_DISTANCE;
        float distance = (distEnd - distStart) * (int)direction;
        if (path._pLooped)
            return MathHelper.Wrap(distance, 0, path._pPathLength);
        return distance >= 0 ? distance : GlobalDefines.INFINITE_DISTANCE;
    }

    /// <summary>From start to end by the shorter way; signed, it is negative when the end lies behind.</summary>
    public static float GetShortestDistanceBetween(this TrackPath? path, float distStart, float distEnd, bool signed)
    {
        if (!path)
            return GlobalDefines.INFINITE_DISTANCE;
        float distance = distEnd - distStart;
        if (path._pLooped)
            distance = MathHelper.Wrap(distance, -path._pPathLength / 2, path._pPathLength / 2);
        return signed ? distance : MathF.Abs(distance);
    }

    /// <summary>The position counts waypoints.</summary>
    public static float GetWidth(this TrackPath path, float pos)
    {
        var (a, b, share) = path.WayPointsAround(pos);
        return Scalars.Lerp(a._pWidth, b._pWidth, share);
    }

    /// <summary>The middle between the edges, which may lie beside the path's line. The position counts waypoints.</summary>
    public static Vector3 GetBoundsMidpoint(this TrackPath path, float pos)
    {
        var (a, b, share) = path.WayPointsAround(pos);
        return Vector3.Lerp(a.GetPositionOnWidthLineFromProportion(0.5f), b.GetPositionOnWidthLineFromProportion(0.5f), share);
    }

    /// <summary>
    /// From the start up to, but without, the end; the whole loop when both are the same. The last two waypoints of an open
    /// path are never visited.
    /// </summary>
    public static void ForEachWaypoint(this TrackPath path, Action<WayPoint, int> callback, int waypointStart, int waypointEnd)
    {
        int all = path._wayPoints.Count;
        int way = Math.Min(waypointEnd, all - 1) - waypointStart;
        int count =
            !path._pLooped ? Math.Clamp(way, 0, Math.Max(0, all - 2))
            : way == 0 ? all
            : MathHelper.Wrap(way, 0, all);
        for (int i = 0; i < count; i++)
        {
            int index = (waypointStart + i) % all;
            callback(path._wayPoints[index], index);
        }
    }

    private static (WayPoint Before, WayPoint After, float Share) WayPointsAround(this TrackPath path, float pos)
    {
        int count = path._wayPoints.Count;
        int index = (int)MathF.Floor(pos);
        return (
            path._wayPoints[MathHelper.Wrap(index, 0, count)],
            path._wayPoints[MathHelper.Wrap(index + 1, 0, count)],
            pos - index
        );
    }
}
