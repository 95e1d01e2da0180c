using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>Marks the place on the track where a section with its own cameras begins.</summary>
public sealed class GameCameraTrackSection : Component
{
    public int CameraTrackSectionId;

    public SnapToTrackPath? SnapToTrackPath => Get<SnapToTrackPath>();

    public TrackPath? TrackPath => SnapToTrackPath.OrNone()?.TrackPath;

    public float WaypointIndex => SnapToTrackPath.OrNone()?.WaypointIndex ?? 0;
}
