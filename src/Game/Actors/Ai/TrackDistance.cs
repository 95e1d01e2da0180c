using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Counts waypoints between actors along the track.</summary>
internal static class TrackDistance
{
    /// <summary>Nobody is found farther away.</summary>
    public const int FarthestWaypoint = 100;

    /// <summary>
    /// Waypoints from one actor to the other, negative when it is behind; none when it is not within reach. Ahead, the
    /// count goes on into the paths that branch off.
    /// </summary>
    public static int? Between(ActorLogicSpliner from, ActorLogicSpliner to)
    {
        if (from.TrackData?.WayPointCurrent is not { } start || to.TrackData?.WayPointCurrent is not { } end)
            return null;
        bool isRacing = from.IsInRacingMode;
        if (start.GetPath(isRacing).OrNone() is not { } path || end.GetPath(isRacing).OrNone() is not { } otherPath)
            return null;
        int startIndex = start.GetIndex(isRacing);
        int endIndex = end.GetIndex(isRacing);
        if (path == otherPath)
            return WithinReach(Shortest(path, endIndex - startIndex));
        return AcrossBranch(path, startIndex, otherPath, endIndex, isRacing);
    }

    private static int Shortest(TrackPath path, int distance)
    {
        int count = path.WayPoints.Count;
        if (!path.IsLoop || count == 0)
            return distance;
        distance = (distance % count + count) % count;
        return distance > count / 2 ? distance - count : distance;
    }

    private static int? AcrossBranch(TrackPath path, int startIndex, TrackPath otherPath, int endIndex, bool isRacing)
    {
        int count = path.WayPoints.Count;
        for (int ahead = 0; ahead < FarthestWaypoint; ahead++)
        {
            int index = startIndex + ahead;
            if (index >= count && !path.IsLoop)
                return null;
            if (path.WayPoints[index % count].PathBranches is not { } branches)
                continue;
            foreach (var branch in branches)
                if (branch.WaypointToBranchTo is { } entry && entry.GetPath(isRacing) == otherPath)
                {
                    int beyond = Shortest(otherPath, endIndex - entry.GetIndex(isRacing));
                    if (beyond >= 0)
                        return WithinReach(ahead + 1 + beyond);
                }
        }
        return null;
    }

    private static int? WithinReach(int distance) => Math.Abs(distance) < FarthestWaypoint ? distance : null;
}
