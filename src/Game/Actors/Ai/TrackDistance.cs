using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Counts waypoints between actors along the track.</summary>
internal static class TrackDistance
{
    /// <summary>Nobody is found farther away.</summary>
    public const int FarthestWaypoint = 100;

    /// <summary>
    /// Waypoints from one actor to the other, negative when it is behind; none when it is not within reach, or on a road that runs
    /// beside this one.
    /// </summary>
    public static int? Between(ActorLogicSpliner from, ActorLogicSpliner to)
    {
        if (from.TrackData?.WayPointCurrent is not { } start || to.TrackData?.WayPointCurrent is not { } end)
            return null;
        bool isRacing = from.IsInRacingMode;
        if (start.GetPath(isRacing).OrNone() is not { } path || end.GetPath(isRacing).OrNone() is not { } otherPath)
            return null;
        int? distance =
            path == otherPath ? Shortest(path, end.GetIndex(isRacing) - start.GetIndex(isRacing))
            : isRacing || TrackManager.Road.OrNone() is not { } lap || IsPassedBy(path, end) || IsPassedBy(otherPath, start) ? null
            : Shortest(lap, end.IndexOnLap - start.IndexOnLap);
        return distance is > -FarthestWaypoint and < FarthestWaypoint ? distance : null;
    }

    /// <summary>A road that parts from the lap leads past a part of it. Where both still, or again, touch, ships see each other.</summary>
    private static bool IsPassedBy(TrackPath road, WayPoint place)
    {
        int beside = place.IndexOnLap - road.WayPoints[0].IndexOnLap;
        return !road.IsLoop
            && beside >= 0
            && beside <= road.IndexWpMax
            && Vector3.Distance(road.WayPoints[beside].Position, place.Position) > (road.WayPoints[beside].Width + place.Width) / 2;
    }

    private static int Shortest(TrackPath path, int distance)
    {
        if (!path.IsLoop)
            return distance;
        int half = path.WayPoints.Count / 2;
        return MathHelper.Wrap(distance, half - path.WayPoints.Count + 1, half + 1);
    }
}
