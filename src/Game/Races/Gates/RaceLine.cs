using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races.Gates;

/// <summary>A line across the track at which a race begins or ends.</summary>
public abstract class RaceLine : Component, SnapToTrackPath.ISnappedCallbackReceiver
{
    [Designer]
    private SnapToTrackPath? _place;

    /// <summary>The path that the line crosses; null until it was put onto the track.</summary>
    public TrackPath? Path => _place.OrNone()?.TrackPath;

    /// <summary>Place of the line on its path, in waypoints.</summary>
    public float WaypointIndex => _place!.WaypointIndex;

    public float TrackDistance => _place!.Distance;

    public void OnSnapped(SnapToTrackPath snapToTrackPath) => _place = snapToTrackPath;
}
