using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Makes track paths from points on the road, and works out the directions of their waypoints.</summary>
public static class TrackPathBuilder
{
    /// <summary>The edges and the middle of the road at one place.</summary>
    public readonly record struct Plot(Vector3 Left, Vector3 Centre, Vector3 Right)
    {
        /// <summary>Makes a waypoint of the place. On a road it gets racing lines in the middle and half-way to each edge.</summary>
        public WayPoint ToWayPoint(int index, bool isRoad)
        {
            var wayPoint = new WayPoint
            {
                Position = Centre,
                PosEdgeLeft = Left,
                PosEdgeRight = Right,
                Index = index,
            };
            if (isRoad)
            {
                wayPoint.PosRacingLines[(int)PathType.RacingLineOptimal] = Centre;
                wayPoint.PosRacingLines[(int)PathType.RacingLineLeft] = (Centre + Left) / 2;
                wayPoint.PosRacingLines[(int)PathType.RacingLineRight] = (Centre + Right) / 2;
            }
            return wayPoint;
        }
    }

    public const int SplineStepsDefault = 5;

    /// <summary>Length of the curve's handle at the last waypoint of an open path.</summary>
    private const float LastHandle = 2;

    /// <summary>Creates a path, on an object of its own below the parent.</summary>
    /// <param name="firstOnLap">For a road beside the lap: index of the lap's waypoint at which it begins.</param>
    public static TrackPath CreatePath(
        Transform parent,
        string name,
        PathType type,
        IEnumerable<Plot> plots,
        bool shouldLoop,
        int firstOnLap = 0
    )
    {
        var path = new SceneObject(name, parent).Add<TrackPath>();
        path.Type = type;
        path.IsLoop = shouldLoop;
        path.Resolution = SplineStepsDefault;
        foreach (var plot in plots)
        {
            var wayPoint = plot.ToWayPoint(path.WayPoints.Count, path.IsBoundingPath);
            (wayPoint.PathOwner, wayPoint.IndexOnLap) = (path, firstOnLap + wayPoint.Index);
            path.WayPoints.Add(wayPoint);
        }
        for (int i = 0; i < path.WayPoints.Count; i++)
            CalculateDirections(path.WayPoints, i, shouldLoop);
        return path;
    }

    /// <summary>Turns a path that ends where it began into a loop.</summary>
    public static void Close(this TrackPath path)
    {
        path.WayPoints.RemoveAt(path.IndexWpMax);
        path.IsLoop = true;
        for (int i = 0; i < path.WayPoints.Count; i++)
            CalculateDirections(path.WayPoints, i, shouldLoop: true);
        path.ResamplePath(path.Resolution);
    }

    /// <summary>
    /// Works out forward direction, curve handle, up and roll of a waypoint from its neighbours' places. Where both edges are the
    /// same, the path isn't a road and has no up.
    /// </summary>
    public static void CalculateDirections(IReadOnlyList<WayPoint> wayPoints, int index, bool shouldLoop)
    {
        var wayPoint = wayPoints[index];
        if (index == wayPoints.Count - 1 && !shouldLoop)
        {
            wayPoint.DirForward = index > 0 ? wayPoints[index - 1].DirForward : wayPoint.DirForward;
            wayPoint.Tangent = wayPoint.DirForward * LastHandle;
        }
        else
        {
            var toNext = wayPoints[(index + 1) % wayPoints.Count].Position - wayPoint.Position;
            var forward = Vectors.Normalise(toNext);
            if (index > 0)
                forward = Vectors.Normalise(forward + Vectors.Normalise(wayPoint.Position - wayPoints[index - 1].Position));
            wayPoint.DirForward = forward;
            wayPoint.Tangent = forward * (toNext.Length() / 4);
        }

        float width = wayPoint.Width;
        wayPoint.Face(wayPoint.DirForward, Vectors.Normalise(Vector3.Cross(wayPoint.DirForward, wayPoint.Right)));
        wayPoint.Roll = width == 0 ? 0 : float.RadiansToDegrees(MathF.Asin((wayPoint.PosEdgeRight.Y - wayPoint.PosEdgeLeft.Y) / width));
    }
}
