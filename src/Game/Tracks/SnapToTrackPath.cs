using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Puts its object on a track path, and remembers the place.</summary>
public sealed class SnapToTrackPath : Component
{
    /// <summary>Wants to know when the object was put on the track.</summary>
    public interface ISnappedCallbackReceiver
    {
        void OnSnapped(SnapToTrackPath snapToTrackPath);
    }

    public bool SetRotation = true;

    /// <summary>Otherwise the object stays where it is across the track, but on the road.</summary>
    public bool SnapToCentre = true;

    /// <summary>Instead of the nearest one. Needed while a scene is built, when nothing in it can be found yet.</summary>
    public TrackPath? TrackPathOverride;

    /// <summary>Among which the nearest path is searched.</summary>
    public PathType[] PathTypes = [PathType.TrackBoundsPrimary, PathType.TrackBoundsSecondary];

    /// <summary>Those that are an <see cref="ISnappedCallbackReceiver"/> are told.</summary>
    public Component[] NotifyOnSnapped = [];

    [Designer]
    private TrackPath? _trackPath;

    [Designer]
    private float _waypointIndex;

    [Designer]
    private float _distance;

    public TrackPath? TrackPath => _trackPath.OrNone();

    /// <summary>With the share of the way to the next waypoint.</summary>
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
