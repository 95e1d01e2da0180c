using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>Here begins a stretch of the track with cameras of its own.</summary>
public sealed class GameCameraTrackSection : Component
{
    public int CameraTrackSectionId;

    public SnapToTrackPath? SnapToTrackPath => Get<SnapToTrackPath>();

    public TrackPath? TrackPath => SnapToTrackPath.OrNone()?.TrackPath;

    public float WaypointIndex => SnapToTrackPath.OrNone()?.WaypointIndex ?? 0;
}
