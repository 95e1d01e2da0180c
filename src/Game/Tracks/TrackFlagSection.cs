using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>
/// Sets a flag on all waypoints of a stretch, which lies between two objects on a path. That happens while the scene is built.
/// </summary>
public sealed class TrackFlagSection : Component
{
    private const string LogTag = "TrackFlagSection - ";

    /// <summary>The colours in which developers see flagged waypoints.</summary>
    public static readonly IReadOnlyDictionary<WayPoint.WayPointFlags, Color> Flag2Color = new Dictionary<WayPoint.WayPointFlags, Color>
    {
        [WayPoint.WayPointFlags.Covered] = Color.Hex(0xFF0000),
        [WayPoint.WayPointFlags.Maglock] = Color.Hex(0x00FF00),
        [WayPoint.WayPointFlags.InAir] = Color.Hex(0x00FFFF),
        [WayPoint.WayPointFlags.ForceMinLookahead] = Color.Hex(0xFFEB04),
    };

    public WayPoint.WayPointFlags Flag;

    [Designer]
    private SnapToTrackPath? _start;

    [Designer]
    private SnapToTrackPath? _end;

    /// <summary>Where the stretch begins: a child object of this name, which is created if there is none.</summary>
    public SnapToTrackPath Start => _start = _start.OrNone() ?? EnsureSnapper(nameof(Start));

    public SnapToTrackPath End => _end = _end.OrNone() ?? EnsureSnapper(nameof(End));

    public TrackPath? TrackPath => Start.TrackPath;

    public void PaintFlags()
    {
        if (!Validate(out string message))
        {
            Log.Warning(LogTag + message, this);
            return;
        }
        var (start, end) = (Start.WaypointIndex, End.WaypointIndex);
        bool isWithinOneWaypoint = (int)start == (int)end && start < end;
        if (isWithinOneWaypoint)
            TrackPath!.WayPoints[(int)start].Flags |= Flag;
        else
            TrackPath!.ForEachWaypoint((wayPoint, _) => wayPoint.Flags |= Flag, (int)start, (int)end);
    }

    public bool Validate(out string message)
    {
        message =
            TrackPath == null ? "_pTrackPath is null"
            : End.TrackPath is { } end && end != TrackPath ? "Start and end points are not on the same path"
            : Flag == 0 ? "_flag not set"
            : "";
        return message.Length == 0;
    }

    private SnapToTrackPath EnsureSnapper(string name) =>
        (Transform.Find(name)?.Object ?? new SceneObject(name, Transform)).GetOrAdd<SnapToTrackPath>();
}
