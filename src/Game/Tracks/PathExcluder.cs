using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Marks the road on which its object lies as closed in the race to which it belongs.</summary>
public sealed class PathExcluder : Component
{
    private SnapToTrackPath? _snapToTrackPath;

    public TrackPath? Path => SnapToTrackPath?.TrackPath;

    private SnapToTrackPath? SnapToTrackPath => (_snapToTrackPath ??= Get<SnapToTrackPath>()).OrNone();

    /// <summary>Puts the object on the road that is to be closed.</summary>
    public void SnapToPath() => SnapToTrackPath?.Snap();
}
