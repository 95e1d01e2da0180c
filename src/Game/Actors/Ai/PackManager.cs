using System.Numerics;
using System.Runtime.InteropServices;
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
    private readonly List<(ActorLogicShip Ship, ActorLogicShip Behind)> _neighbours = [];

    /// <summary>Sorts all ships into packs by what their pilots see behind them, and gives each its lane.</summary>
    protected override void OnPhysicsStep()
    {
        _others.Clear();
        _neighbours.Clear();
        foreach (var ship in ActorDataShip.ListShips)
            if (ship is { IsActorAlive: true, BrainShip: not null, TrackData: not null })
            {
                _others.Add(ship);
                FindNeighbours(ship);
            }
        while (_others.Count > 0)
        {
            Gather();
            Spread();
        }
    }

    private void FindNeighbours(ActorLogicShip ship)
    {
        if (ship.BrainShip!.KnowledgeSysSpliner is not { ObjectsBehind: var behind })
            return;
        // The nearest ship comes first.
        for (int i = 0; i < behind.Count && behind[i].WpsDistanceAway >= -WaypointsBetweenNeighbours; i++)
            _neighbours.Add((ship, behind[i].Ship));
    }

    /// <summary>Moves one of the remaining ships into the pack, with its neighbours, their neighbours and so on.</summary>
    private void Gather()
    {
        _pack.Clear();
        Join(_others[^1]);
        for (int member = 0; member < _pack.Count; member++)
            foreach (var (ship, behind) in CollectionsMarshal.AsSpan(_neighbours))
                if (ReferenceEquals(ship, _pack[member]))
                    Join(behind);
                else if (ReferenceEquals(behind, _pack[member]))
                    Join(ship);
    }

    private void Join(ActorLogicShip ship)
    {
        // Quicker than List.Remove, which calls Equals for each ship.
        for (int i = 0; i < _others.Count; i++)
            if (ReferenceEquals(_others[i], ship))
            {
                _others.RemoveAt(i);
                _pack.Add(ship);
                return;
            }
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
