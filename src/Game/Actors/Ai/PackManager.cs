using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Ships that fly close behind each other form a pack, which spreads evenly over the width of the road. Each ship keeps its place
/// from left to right; a ship on its own has the middle.
/// </summary>
public sealed class PackManager : OneInScene<PackManager>
{
    private const int WaypointsBetweenNeighbours = 15;

    private readonly List<ActorLogicShip> _others = [];
    private readonly List<ActorLogicShip> _pack = [];

    /// <summary>Sorts all ships into packs by what their pilots see behind them, and gives each its lane.</summary>
    protected override void OnPhysicsStep()
    {
        _others.Clear();
        foreach (var ship in ActorDataShip.ListShips)
            if (ship is { IsActorAlive: true, BrainShip: not null, TrackData: not null })
                _others.Add(ship);
        while (_others.Count > 0)
        {
            Gather();
            Spread();
        }
    }

    /// <summary>Moves one of the remaining ships into the pack, with its neighbours, their neighbours and so on.</summary>
    private void Gather()
    {
        _pack.Clear();
        Join(_others.Count - 1);
        for (int member = 0; member < _pack.Count; member++)
        {
            for (int i = _others.Count - 1; i >= 0; i--)
                if (HasCloseBehind(_pack[member], _others[i]) || HasCloseBehind(_others[i], _pack[member]))
                    Join(i);
        }
    }

    private static bool HasCloseBehind(ActorLogicShip ship, ActorLogicShip other)
    {
        if (ship.BrainShip!.KnowledgeSysSpliner is not { } radar)
            return false;
        // The nearest ship comes first.
        foreach (var seen in radar.ObjectsBehind)
            if (seen.WpsDistanceAway < -WaypointsBetweenNeighbours)
                return false;
            else if (ReferenceEquals(seen.Ship, other))
                return true;
        return false;
    }

    private void Join(int other)
    {
        _pack.Add(_others[other]);
        _others.RemoveAt(other);
    }

    private void Spread()
    {
        _pack.Sort(static (a, b) => PlaceOf(a).CompareTo(PlaceOf(b)));
        for (int i = 0; i < _pack.Count; i++)
            _pack[i].BrainShip!.JoinPack(_pack.Count, place: i);
    }

    /// <summary>
    /// Where a ship flies across the road. Where two roads meet, all ships of one are on the same side of those of the other.
    /// </summary>
    private static float PlaceOf(ActorLogicShip ship) =>
        ship.TrackData!.PropPosOnWpLine + (ship.IsInRacingMode ? 0 : SideOf(ship.TrackData.WayPointCurrent!));

    /// <summary>On which side of the lap a road lies: -1 left, 1 right, 0 for the lap itself.</summary>
    private static int SideOf(WayPoint place)
    {
        if (TrackManager.Road.OrNone() is not { } lap || place.PathOwner == lap)
            return 0;
        var beside = lap.WayPoints[place.IndexOnLap % lap.WayPoints.Count];
        return Math.Sign(Vector3.Dot(place.Position - beside.Position, beside.Right));
    }
}
