using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>Here begins a stretch of the track with cameras of its own.</summary>
public sealed class GameCameraTrackSection : Component
{
    public int _cameraTrackSectionId;

    public SnapToTrackPath? _pSnapToTrackPath => Get<SnapToTrackPath>();

    public TrackPath? _pTrackPath => _pSnapToTrackPath.OrNone()?._pTrackPath;

    public float _pWaypointIndex => _pSnapToTrackPath.OrNone()?._pWaypointIndex ?? 0;
}
