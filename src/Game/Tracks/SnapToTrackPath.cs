using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Puts its object on a track path, and remembers the place.</summary>
public sealed class SnapToTrackPath : Component
{
    /// <summary>A component that is told when the object was put on the track.</summary>
    public interface ISnappedCallbackReceiver
    {
        void OnSnapped(SnapToTrackPath snapToTrackPath);
    }

    public bool SetRotation = true;

    /// <summary>
    /// Whether to put the object on the middle of the road. Otherwise it keeps its place across the road, within the edges.
    /// </summary>
    public bool SnapToCentre = true;

    /// <summary>The path to use instead of the nearest one, which can't be found while its scene is still being built.</summary>
    public TrackPath? TrackPathOverride;

    /// <summary>Types of paths among which the nearest one is searched.</summary>
    public PathType[] PathTypes = [PathType.TrackBoundsPrimary, PathType.TrackBoundsSecondary];

    /// <summary>Components to tell when the object was put on the track, if they are an <see cref="ISnappedCallbackReceiver"/>.</summary>
    public Component[] NotifyOnSnapped = [];

    [Designer]
    private TrackPath? _trackPath;

    [Designer, TrackPosition]
    private float _waypointIndex;

    [Designer]
    private float _distance;

    public TrackPath? TrackPath => _trackPath.OrNone();

    /// <summary>Index of the waypoint before the object, plus the share of the way to the next one.</summary>
    public float WaypointIndex => _waypointIndex;

    public float Distance => _distance;

    public void Snap()
    {
        _trackPath = TrackPathOverride.OrNone() ?? TrackPath.FindClosestTrackPath(Transform.Position, PathTypes, out _);
        if (!_trackPath)
            return;
        _waypointIndex = _trackPath.StandardizePos(_trackPath.FindClosestPoint(Transform.Position));
        _distance = _trackPath.FromPathNativeUnits(_waypointIndex, TrackPathBase.PositionUnits.Distance);

        var point = _trackPath.EvaluatePosition(_waypointIndex);
        var rotation = _trackPath.EvaluateOrientation(_waypointIndex);
        if (!SnapToCentre)
        {
            var right = Vector3.Transform(Vector3.UnitX, rotation);
            float reach = _trackPath.GetWidth(_waypointIndex) / 2;
            point += right * Scalars.Clamp(Vector3.Dot(right, Transform.Position - point), -reach, reach);
        }
        Transform.SetPose(point, SetRotation ? rotation : Transform.Rotation);
        foreach (var component in NotifyOnSnapped)
            (component as ISnappedCallbackReceiver)?.OnSnapped(this);
    }
}
