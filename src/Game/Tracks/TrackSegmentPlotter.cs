using System.Numerics;
using GameDefines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Makes track paths from points on the road, and works out the directions of their waypoints.</summary>
public static class TrackSegmentPlotter
{
    /// <summary>The edges and the middle of the road at one place.</summary>
    public readonly record struct Plot(Vector3 _left, Vector3 _centre, Vector3 _right);

    public const int SPLINE_STEPS_DEFAULT = 5;

    /// <summary>Handle of the last waypoint of an open path.</summary>
    private const float LastHandle = 2;

    /// <summary>An object with the path, below the parent.</summary>
    public static TrackPath CreatePath(Transform parent, string name, ePathType type, IEnumerable<Plot> plots, bool shouldLoop)
    {
        var path = new SceneObject(name, parent).Add<TrackPath>();
        path._type = type;
        path._looped = shouldLoop;
        path.m_Resolution = SPLINE_STEPS_DEFAULT;
        foreach (var plot in plots)
            path._wayPoints.Add(
                new WayPoint
                {
                    _position = plot._centre,
                    _posEdgeLeft = plot._left,
                    _posEdgeRight = plot._right,
                    _pathOwner = path,
                    _index = path._wayPoints.Count,
                }
            );
        for (int i = 0; i < path._wayPoints.Count; i++)
            CalculateDirections(path._wayPoints, i, shouldLoop);
        return path;
    }

    /// <summary>
    /// Forward, curve handle, up and roll of a waypoint from its neighbours' places. Where the edges coincide there is no up:
    /// the path is a line without a road.
    /// </summary>
    public static void CalculateDirections(IReadOnlyList<WayPoint> wayPoints, int index, bool shouldLoop)
    {
        var wayPoint = wayPoints[index];
        if (index == wayPoints.Count - 1 && !shouldLoop)
        {
            wayPoint._dirForward = index > 0 ? wayPoints[index - 1]._dirForward : wayPoint._dirForward;
            wayPoint._tangent = wayPoint._dirForward * LastHandle;
        }
        else
        {
            var toNext = wayPoints[(index + 1) % wayPoints.Count]._position - wayPoint._position;
            var forward = Vectors.Normalise(toNext);
            if (index > 0 || shouldLoop)
            {
                var before = wayPoints[(index + wayPoints.Count - 1) % wayPoints.Count];
                forward = Vectors.Normalise(forward + Vectors.Normalise(wayPoint._position - before._position));
            }
            wayPoint._dirForward = forward;
            wayPoint._tangent = forward * (toNext.Length() / 4);
        }

        float width = wayPoint._pWidth;
        wayPoint._upNormal = Vectors.Normalise(Vector3.Cross(wayPoint._dirForward, wayPoint._pRight));
        wayPoint._roll =
            width == 0 ? 0 : MathF.Asin((wayPoint._posEdgeRight.Y - wayPoint._posEdgeLeft.Y) / width) * 180 / MathF.PI;
    }
}
