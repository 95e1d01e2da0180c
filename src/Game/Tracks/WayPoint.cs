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
    public TrackPathBranch[]? PathBranches;

    /// <summary>The stretch of track whose cameras show what happens here.</summary>
    public int CameraTrackSectionId = NoCameraSection;

    public WayPointFlags Flags;

    public float Width => Vector3.Distance(PosEdgeLeft, PosEdgeRight);

    public Vector3 Right => Vectors.Normalise(PosEdgeRight - PosEdgeLeft);

    public bool HasDirections => UpNormal != Vector3.Zero && DirForward != Vector3.Zero;

    public bool HasBranches => PathBranches is { Length: > 0 };

    public bool Has(WayPointFlags flag) => (Flags & flag) != 0;

    /// <summary>The same place without its branches.</summary>
    public WayPoint CopyWithoutBranches()
    {
        var copy = (WayPoint)MemberwiseClone();
        copy.PathBranches = null;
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

    /// <summary>What lies ahead for someone who may still choose: at a junction each way is equally likely.</summary>
    public WayPoint? CalculateNextTrackLookAheadWaypoint(bool racing)
    {
        var path = GetPath(racing);
        if (path is null)
            return null;
        int index = GetIndex(racing);
        var ahead =
            index < path.IndexWpMax ? path.WayPoints[index + 1]
            : path.Looped && !HasBranches ? path.WayPoints[0]
            : null;
        if (!HasBranches)
            return ahead;
        if (ahead is null && PathBranches!.Length == 1)
            return PathBranches[0].WaypointToBranchTo;

        int ways = ahead is null ? 0 : 1;
        foreach (var branch in PathBranches!)
            if (branch.IsRoad && branch.WaypointToBranchTo is { } target && SharedRandom.Range(0, ++ways) == 0)
                ahead = target;
        return ahead;
    }

    /// <summary>What lies ahead for someone whose look-ahead point has already chosen the way.</summary>
    public WayPoint? CalculateNextTrackPositionWaypoint(WayPoint? lookAhead, bool racing)
    {
        var path = GetPath(racing);
        if (path is null)
            return null;
        if (HasBranches && lookAhead?.GetPath(racing).OrNone() is { } chosen && chosen != path)
            foreach (var branch in PathBranches!)
                if (branch.Path == chosen && branch.WaypointToBranchTo is { } target)
                    return target;
        int index = GetIndex(racing);
        return path.Looped && index == path.IndexWpMax && !HasBranches
            ? path.WayPoints[0]
            : path.WayPoints[Math.Min(index + 1, path.IndexWpMax)];
    }

    /// <summary>The way of a race: the first branch that isn't excluded, else straight on.</summary>
    public WayPoint? CalculateNextRacePlottingWaypoint(IReadOnlyCollection<string> excludedPaths)
    {
        var path = PathOwner.OrNone();
        if (path is null)
            return null;
        if (PathBranches is not null)
            foreach (var branch in PathBranches)
                if (branch.WaypointToBranchTo is { } target && !excludedPaths.Contains(branch.PathObj!.Name))
                    return target;
        if (Index < path.IndexWpMax)
            return path.WayPoints[Index + 1];
        return path.Looped ? path.WayPoints[0] : null;
    }

    private bool IsOnRace(bool racing) => racing && PathOwnerRace && TrackManager.ChallengePath == PathOwnerRace;
}
