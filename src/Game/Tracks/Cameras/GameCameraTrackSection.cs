using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>Marks the place on the track where a section with its own cameras begins.</summary>
public sealed class GameCameraTrackSection : Component
{
    public int CameraTrackSectionId;

    private SnapToTrackPath? _snapToTrackPath;

    /// <summary>Puts the marker on the track, and always turns it along.</summary>
    public SnapToTrackPath? SnapToTrackPath => _snapToTrackPath = _snapToTrackPath.OrNone() ?? FindSnapper();

    public TrackPath? TrackPath => SnapToTrackPath.OrNone()?.TrackPath;

    public float WaypointIndex => SnapToTrackPath.OrNone()?.WaypointIndex ?? 0;

    private SnapToTrackPath? FindSnapper()
    {
        if (Get<SnapToTrackPath>() is not { } snapper)
            return null;
        snapper.SetRotation = true;
        return snapper;
    }
}
