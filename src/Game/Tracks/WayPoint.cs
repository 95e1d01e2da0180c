using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>
/// A cross-section of the track. The track's own waypoints know the path that owns them; a race is flown on copies, which
/// also know the race's path. Where a method asks for racing, it answers for the current race's path when the waypoint is on it.
/// </summary>
[Designer]
public sealed class WayPoint
{
    [Flags]
    public enum WayPointFlags
    {
        Covered = 1,
        Maglock = 2,
        InAir = 4,
        ForceMinLookahead = 8,
    }

    public const int NoCameraSection = -1;

    public Vector3 Position;

    /// <summary>From here to the handle of the curve that leaves; the one that arrives has the opposite handle.</summary>
    public Vector3 Tangent;

    /// <summary>Degrees; only used where up and forward are missing.</summary>
    public float Roll;

    public Vector3 UpNormal;
    public Vector3 DirForward;
    public Vector3 PosEdgeLeft;
    public Vector3 PosEdgeRight;
    public int Index;
    public int IndexRace;
    public TrackPath? PathOwner;
    public TrackPath? PathOwnerRace;

    /// <summary>The stretch of track whose cameras show what happens here.</summary>
    public int CameraTrackSectionId = NoCameraSection;

    public WayPointFlags Flags;

    public float Width => Vector3.Distance(PosEdgeLeft, PosEdgeRight);

    public Vector3 Right => Vectors.Normalise(PosEdgeRight - PosEdgeLeft);

    public bool HasDirections => UpNormal != Vector3.Zero && DirForward != Vector3.Zero;

    public bool Has(WayPointFlags flag) => (Flags & flag) != 0;

    public WayPoint CopyForRace(TrackPath route, int index)
    {
        var copy = (WayPoint)MemberwiseClone();
        (copy.PathOwnerRace, copy.IndexRace) = (route, index);
        return copy;
    }

    public TrackPath? GetPath(bool racing) => IsOnRace(racing) ? PathOwnerRace : PathOwner.OrNone();

    public int GetIndex(bool racing) => IsOnRace(racing) ? IndexRace : Index;

    /// <summary>The end of the race's path or of an open path; a loop has none.</summary>
    public bool IsLastWpOnPath(bool racing)
    {
        if (racing && PathOwnerRace)
            return IndexRace == PathOwnerRace.IndexWpMax;
        return PathOwner && !PathOwner.Looped && Index == PathOwner.IndexWpMax;
    }

    public Vector3 GetPositionOnWidthLineFromProportion(float proportion) =>
        Vector3.Lerp(PosEdgeLeft, PosEdgeRight, Scalars.Clamp01(proportion));

    /// <summary>The last one of an open path leads nowhere: it is its own next.</summary>
    public WayPoint? GetNext(bool racing)
    {
        if (GetPath(racing).OrNone() is not { } path)
            return null;
        int index = GetIndex(racing);
        return index < path.IndexWpMax ? path.WayPoints[index + 1]
            : path.Looped ? path.WayPoints[0]
            : this;
    }

    private bool IsOnRace(bool racing) => racing && PathOwnerRace && TrackManager.ChallengePath == PathOwnerRace;
}
