using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races;

/// <summary>A line across the track at which a race begins or ends.</summary>
public abstract class RaceLine : Component
{
    private SnapToTrackPath? _snap;

    public TrackPath? Path => Snap.TrackPath;

    /// <summary>Counts waypoints.</summary>
    public float WaypointIndex => Snap.WaypointIndex;

    public float TrackDistance => Snap.Distance;

    private SnapToTrackPath Snap => _snap ??= Get<SnapToTrackPath>()!;
}
