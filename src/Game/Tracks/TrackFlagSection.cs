using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Marks a stretch of a path, between two snapped objects, with a flag that its waypoints get while the scene is built.</summary>
public sealed class TrackFlagSection : Component
{
    public WayPoint.WayPointFlags Flag;
    public SnapToTrackPath? SnapToTrackPathStart;
    public SnapToTrackPath? SnapToTrackPathEnd;

    public TrackPath? TrackPath => SnapToTrackPathStart.OrNone()?.TrackPath;

    public void PaintFlags()
    {
        if (!Validate(out string message))
        {
            Log.Warning($"{this}: {message}");
            return;
        }
        TrackPath!.ForEachWaypoint(
            (wayPoint, _) => wayPoint.Flags |= Flag,
            (int)SnapToTrackPathStart!.WaypointIndex,
            (int)SnapToTrackPathEnd!.WaypointIndex
        );
    }

    public bool Validate(out string message)
    {
        message =
            TrackPath == null ? "The start is on no path"
            : SnapToTrackPathEnd.OrNone()?.TrackPath != TrackPath ? "Start and end points are not on the same path"
            : Flag == 0 ? "There is no flag to set"
            : "";
        return message.Length == 0;
    }
}
