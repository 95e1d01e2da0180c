using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;

namespace Quennarvolt.Game.Actors;

/// <summary>Finds ships.</summary>
public static partial class ActorRegister
{
    /// <summary>The player's ship, dead or alive.</summary>
    public static ActorLogicShip? GetPlayerShip()
    {
        foreach (var ship in Ships)
            if (ship.IsPlayer || ship.Allegiance == Allegiance.Player)
                return ship;
        return null;
    }

    /// <summary>The live ship with the lowest top speed.</summary>
    public static ActorLogicShip? GetSlowestShip()
    {
        ActorLogicShip? slowest = null;
        foreach (var ship in Ships)
            if (ship.IsActorAlive && (slowest is null || ship.ActorDataShip.SpeedMaxBase < slowest.ActorDataShip.SpeedMaxBase))
                slowest = ship;
        return slowest;
    }

    /// <param name="distance">Distance to the ship; the largest number when there is none.</param>
    /// <param name="exclusions">Ids of actors to leave out.</param>
    public static ActorLogicShip? GetNearestShipToPos(Vector3 pos, out float distance, params ReadOnlySpan<int> exclusions) =>
        Ships.FindNearest(pos, out distance, exclusions);

    /// <summary>Distance to the nearest ship; the largest number when there is none.</summary>
    public static float GetDistanceToNearestShip(Vector3 pos)
    {
        GetNearestShipToPos(pos, out float distance);
        return distance;
    }

    /// <summary>Fills the list with all live ships within the range.</summary>
    /// <param name="isFlat">Whether to ignore heights.</param>
    /// <param name="exclusions">Ids of actors to leave out.</param>
    public static void GetAllShipsWithinRange(
        Vector3 pos,
        float range,
        List<ActorInRange<ActorLogicShip>> found,
        bool isFlat = false,
        params ReadOnlySpan<int> exclusions
    ) => Ships.FindWithinRange(pos, range, found, isFlat, exclusions);

    /// <summary>Fills the list with all live ships at a waypoint.</summary>
    /// <param name="exclusion">Id of an actor to leave out.</param>
    /// <param name="buffer">Number of waypoints before and behind that count, too.</param>
    /// <returns>Whether any ship was found.</returns>
    public static bool GetAllShipsUsingWayPoint(WayPoint? wayPoint, List<ActorLogicShip> found, int exclusion = Missing.Id, int buffer = 0)
    {
        found.Clear();
        if (wayPoint is null)
            return false;
        foreach (var ship in Ships)
        {
            if (
                !ship.IsActorAlive
                || ship.IdActor == exclusion
                || ship.TrackData is not { WayPointCurrent: { } place, TrackPathCurrent: var path }
            )
                continue;
            bool isRoute = path == TrackRoads.RacePath;
            if (
                place.GetPath(isRoute) == wayPoint.GetPath(isRoute)
                && Math.Abs(place.GetIndex(isRoute) - wayPoint.GetIndex(isRoute)) <= buffer
            )
                found.Add(ship);
        }
        return found.Count > 0;
    }
}
