using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Puts its object on the nearest track path while the scene is built, and remembers the place.</summary>
public sealed class SnapToTrackPath : Component
{
    /// <summary>Wants to know when the object was put on the track.</summary>
    public interface ISnappedCallbackReceiver
    {
        void OnSnapped(SnapToTrackPath snapToTrackPath);
    }

    public bool _setRotation = true;

    /// <summary>Otherwise the object stays where it is across the track, but on the road.</summary>
    public bool _snapToCentre = true;

    /// <summary>Instead of the nearest one.</summary>
    public TrackPath? _trackPathOverride;

    public ePathType[] _pathTypes = [ePathType.TRACK_BOUNDS_PRIMARY, ePathType.TRACK_BOUNDS_SECONDARY];
    public Component[] _notifyOnSnapped = [];

    [Designer]
    private TrackPath? _trackPath;

    [Designer]
    private float _waypointIndex;

    [Designer]
    private float _distance;

    public TrackPath? _pTrackPath => _trackPath.OrNone();

    /// <summary>With the share of the way to the next waypoint.</summary>
    public float _pWaypointIndex => _waypointIndex;

    public float _pDistance => _distance;

    public void Snap()
    {
        _trackPath = _trackPathOverride ? _trackPathOverride : TrackPath.FindClosestTrackPath(Transform.Position, _pathTypes, out _);
        if (!_trackPath)
            return;
        _waypointIndex = _trackPath.StandardizePos(_trackPath.FindClosestPoint(Transform.Position, 0, -1, -1));
        _distance = _trackPath.FromPathNativeUnits(_waypointIndex, TrackPathBase.PositionUnits.Distance);

        var point = _trackPath.EvaluatePosition(_waypointIndex);
        var rotation = _trackPath.EvaluateOrientation(_waypointIndex);
        if (!_snapToCentre)
        {
            var right = Vector3.Transform(Vector3.UnitX, rotation);
            float reach = _trackPath.GetWidth(_waypointIndex) / 2;
            point += right * Scalars.Clamp(Vector3.Dot(right, Transform.Position - point), -reach, reach);
        }
        Transform.Position = point;
        if (_setRotation)
            Transform.Rotation = rotation;
        foreach (var component in _notifyOnSnapped)
            (component as ISnappedCallbackReceiver)?.OnSnapped(this);
    }
}
