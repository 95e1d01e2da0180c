using System.Numerics;
using System.Runtime.CompilerServices;
using Quennarvolt.Game.Data.Defines;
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

    /// <summary>Way to the handle of the curve that begins here. The curve that ends here has its handle on the opposite side.</summary>
    public Vector3 Tangent;

    /// <summary>Degrees by which the path leans; only used without <see cref="UpNormal"/> and <see cref="DirForward"/>.</summary>
    public float Roll;

    public Vector3 UpNormal;
    public Vector3 DirForward;

    /// <summary>Faces along the track, with up away from the road. Set by <see cref="Face"/>.</summary>
    public Quaternion Rotation = Quaternion.Identity;

    public Vector3 PosEdgeLeft;
    public Vector3 PosEdgeRight;

    /// <summary>Where the racing lines pass, indexed by their <see cref="PathType"/>.</summary>
    public Vector3[] PosRacingLines = new Vector3[(int)PathType.NumTypes];
    public int Index;

    /// <summary>Index of the lap's waypoint beside this one.</summary>
    public int IndexOnLap;
    public int IndexRace;
    public TrackPath? PathOwner;
    public TrackPath? PathOwnerRace;

    /// <summary>
    /// The first waypoints of the roads that part here. At the end of a road: the waypoint of the road that it leads into.
    /// </summary>
    public WayPoint[] Branches = [];

    /// <summary>Number of the track section whose cameras show what happens here.</summary>
    public int CameraTrackSectionId = NoCameraSection;

    public WayPointFlags Flags;

    /// <summary>Whether boards stand across the road here. Who chooses between roads takes another one.</summary>
    public bool IsClosed;

    public float Width => Vector3.Distance(PosEdgeLeft, PosEdgeRight);

    public Vector3 Right => Vectors.Normalise(PosEdgeRight - PosEdgeLeft);

    public bool HasDirections => UpNormal != Vector3.Zero && DirForward != Vector3.Zero;

    public void Face(Vector3 forward, Vector3 up)
    {
        (DirForward, UpNormal) = (forward, up);
        Rotation = Rotations.Look(forward, up);
    }

    public bool Has(WayPointFlags flag) => (Flags & flag) != 0;

    /// <summary>A copy for a path from which no road parts.</summary>
    public WayPoint CopyWithoutBranches()
    {
        var copy = (WayPoint)MemberwiseClone();
        copy.Branches = [];
        copy.PosRacingLines = new Vector3[(int)PathType.NumTypes];
        return copy;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public TrackPath? GetPath(bool racing) => racing && IsOnRace ? PathOwnerRace : PathOwner.OrNone();

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public int GetIndex(bool racing) => racing && IsOnRace ? IndexRace : Index;

    /// <summary><see cref="PathType.NumTypes"/> stands for a missing path.</summary>
    public PathType GetPathType(bool racing) => GetPath(racing).OrNone()?.Type ?? PathType.NumTypes;

    /// <summary>Whether the way ends here: at the end of the race's route, or of a path that isn't a loop.</summary>
    public bool IsLastWpOnPath(bool racing)
    {
        if (racing && PathOwnerRace)
            return IndexRace == PathOwnerRace.IndexWpMax;
        return PathOwner && !PathOwner.Looped && Index == PathOwner.IndexWpMax;
    }

    public Vector3 GetPositionOnWidthLineFromProportion(float proportion) =>
        Vector3.Lerp(PosEdgeLeft, PosEdgeRight, Scalars.Clamp01(proportion));

    /// <summary>The next waypoint. At an end from which no road leads on, that is this waypoint itself.</summary>
    /// <param name="towards">The road to reach where roads part. Null: the way goes straight on.</param>
    public WayPoint? GetNext(bool racing, TrackPath? towards = null)
    {
        if (GetPath(racing).OrNone() is not { } path)
            return null;
        int index = GetIndex(racing);
        bool isEnd = index == path.IndexWpMax && !path.Looped;
        foreach (var branch in Branches)
            if (isEnd || branch.PathOwner == towards)
                return branch;
        return isEnd ? this : path.WayPointAfter(index);
    }

    /// <summary>The next waypoint of a race, which takes the first open road that parts here; null where the path ends.</summary>
    /// <param name="closed">Names of the roads that a race leaves out.</param>
    public WayPoint? GetNextForRace(IReadOnlyCollection<string> closed)
    {
        foreach (var branch in Branches)
            if (!closed.Contains(branch.PathOwner!.Name))
                return branch;
        return PathOwner.OrNone() is { } path && (path.Looped || Index < path.IndexWpMax) ? path.WayPointAfter(Index) : null;
    }

    /// <summary>
    /// Chooses any of the open roads that lead on, all equally likely. What isn't a road is only taken at an end with no other way.
    /// </summary>
    public WayPoint? ChooseNext(bool racing)
    {
        WayPoint[] roads = Array.FindAll(
            Branches,
            static branch => !branch.IsClosed && branch.PathOwner.OrNone() is { IsBoundingPath: true }
        );
        bool isEnd = GetIndex(racing) == GetPath(racing).OrNone()?.IndexWpMax;
        if (isEnd && roads.Length == 0 && Branches.Length > 1)
            return this;
        bool leadsOn = !isEnd && GetNext(racing) is { IsClosed: false };
        int ways = leadsOn || roads.Length == 0 ? roads.Length + 1 : roads.Length;
        int way = SharedRandom.Range(0, ways);
        return way < roads.Length ? roads[way] : GetNext(racing);
    }

    private bool IsOnRace => PathOwnerRace && TrackRoads.RacePath == PathOwnerRace;
}
