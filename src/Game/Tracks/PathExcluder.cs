using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Closes the road on which its object lies for the race above it in the hierarchy.</summary>
public sealed class PathExcluder : Component
{
    private SnapToTrackPath? _snapToTrackPath;

    public TrackPath? Path => (_snapToTrackPath ??= Get<SnapToTrackPath>()).OrNone()?.TrackPath;
}
