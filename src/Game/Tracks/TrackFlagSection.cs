using OrvikEngine;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>Marks a stretch of a path, between two snapped objects, with a flag that its waypoints get while the scene is built.</summary>
public sealed class TrackFlagSection : Component
{
    public WayPoint.eFlags _flag;
    public SnapToTrackPath? _snapToTrackPath_Start;
    public SnapToTrackPath? _snapToTrackPath_End;

    public TrackPath? _pTrackPath => _snapToTrackPath_Start.OrNone()?._pTrackPath;

    public void PaintFlags()
    {
        if (!Validate(out string message))
        {
            Log.Warning($"{this}: {message}");
            return;
        }
        _pTrackPath!.ForEachWaypoint(
            (wayPoint, _) => wayPoint._flags |= _flag,
            (int)_snapToTrackPath_Start!._pWaypointIndex,
            (int)_snapToTrackPath_End!._pWaypointIndex
        );
    }

    public bool Validate(out string message)
    {
        message =
            _pTrackPath == null ? "_pTrackPath is null"
            : _snapToTrackPath_End.OrNone()?._pTrackPath != _pTrackPath ? "Start and end points are not on the same path"
            : _flag == 0 ? "_flag not set"
            : "";
        return message.Length == 0;
    }
}
