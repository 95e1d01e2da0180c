using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Marks a path that the race above it in the hierarchy does not use.</summary>
public sealed class PathExcluder : Component
{
    public SnapToTrackPath? SnapToTrackPath => Get<SnapToTrackPath>();

    public TrackPath? Path => SnapToTrackPath.OrNone()?.TrackPath;
}
