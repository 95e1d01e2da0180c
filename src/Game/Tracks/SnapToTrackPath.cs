using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Puts its object on a road while the scene is built, and remembers the place.</summary>
public sealed class SnapToTrackPath : Component
{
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

    /// <summary>To the nearest place on its middle.</summary>
    public void Snap(TrackPath road)
    {
        _trackPath = road;
        _waypointIndex = road.StandardizePos(road.FindClosestPoint(Transform.Position));
        _distance = road.FromPathNativeUnits(_waypointIndex, TrackPathBase.PositionUnits.Distance);
        Transform.SetPose(road.EvaluatePosition(_waypointIndex), road.EvaluateOrientation(_waypointIndex));
    }
}
