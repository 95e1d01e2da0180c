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
public sealed class ShipPacks : OneInScene<ShipPacks>
{
    private const int WaypointsBetweenNeighbours = 15;

    /// <summary>Each ship with itself, followed by those that it sees close behind.</summary>
    private readonly List<(ActorLogicShip Ship, ActorLogicShip Near)> _neighbours = [];

    /// <summary>All ships, pack after pack. They are only gathered again when the neighbours have changed.</summary>
    private readonly List<ActorLogicShip> _gathered = [];
    private readonly List<int> _packSizes = [];

    /// <summary>Ships that still have to be gathered.</summary>
    private readonly List<ActorLogicShip> _withoutPack = [];
    private readonly List<(float Place, ActorLogicShip Ship)> _pack = [];

    /// <summary>Sorts all ships into packs by what their pilots see behind them, and gives each its lane.</summary>
    protected override void OnPhysicsStep()
    {
        if (UpdateNeighbours())
            Gather();
        var rest = CollectionsMarshal.AsSpan(_gathered);
        foreach (int size in CollectionsMarshal.AsSpan(_packSizes))
        {
            Spread(rest[..size]);
            rest = rest[size..];
        }
    }

    /// <summary>Finds out who flies close behind whom. False if nothing has changed since the last time.</summary>
    private bool UpdateNeighbours()
    {
        int count = 0;
        bool isChanged = false;
        foreach (var ship in ActorRegister.Ships)
        {
            if (ship is not { IsActorAlive: true, BrainShip: { } brain, TrackData: not null })
                continue;
            Note(ship, ship);
            if (brain.KnowledgeSysSpliner is not { } radar)
                continue;
            // The nearest ship comes first.
            foreach (ref readonly var behind in radar.Behind)
            {
                if (behind.WpsDistanceAway < -WaypointsBetweenNeighbours)
                    break;
                Note(ship, behind.Ship);
            }
        }
        isChanged |= count < _neighbours.Count;
        _neighbours.RemoveRange(count, _neighbours.Count - count);
        return isChanged;

        void Note(ActorLogicShip ship, ActorLogicShip near)
        {
            if (count == _neighbours.Count)
                _neighbours.Add(default);
            ref var noted = ref CollectionsMarshal.AsSpan(_neighbours)[count++];
            if (ReferenceEquals(noted.Ship, ship) && ReferenceEquals(noted.Near, near))
                return;
            noted = (ship, near);
            isChanged = true;
        }
    }

    /// <summary>Makes the packs: each is a ship with its neighbours, their neighbours and so on.</summary>
    private void Gather()
    {
        _gathered.Clear();
        _packSizes.Clear();
        foreach (var (ship, near) in _neighbours)
            if (ReferenceEquals(ship, near))
                _withoutPack.Add(ship);
        while (_withoutPack.Count > 0)
        {
            int start = _gathered.Count;
            Join(_withoutPack[^1]);
            for (int i = start; i < _gathered.Count && _withoutPack.Count > 0; i++)
            {
                var member = _gathered[i];
                foreach (var (ship, near) in CollectionsMarshal.AsSpan(_neighbours))
                    if (ReferenceEquals(ship, member))
                        Join(near);
                    else if (ReferenceEquals(near, member))
                        Join(ship);
            }
            _packSizes.Add(_gathered.Count - start);
        }
    }

    private void Join(ActorLogicShip ship)
    {
        // Quicker than List.Remove, which calls Equals for each ship.
        for (int i = 0; i < _withoutPack.Count; i++)
            if (ReferenceEquals(_withoutPack[i], ship))
            {
                _withoutPack.RemoveAt(i);
                _gathered.Add(ship);
                return;
            }
    }

    private void Spread(ReadOnlySpan<ActorLogicShip> ships)
    {
        if (ships.Length == 1)
        {
            ships[0].BrainShip!.JoinPack(1, place: 0);
            return;
        }
        _pack.Clear();
        foreach (var ship in ships)
            _pack.Add((PlaceOf(ship), ship));
        _pack.Sort(static (a, b) => a.Place.CompareTo(b.Place));
        for (int i = 0; i < _pack.Count; i++)
            _pack[i].Ship.BrainShip!.JoinPack(_pack.Count, place: i);
    }

    /// <summary>
    /// Where a ship flies across the road. Where two roads meet, all ships of one are on the same side of those of the other.
    /// </summary>
    private static float PlaceOf(ActorLogicShip ship) =>
        ship.TrackData!.PropPosOnWpLine + (ship.IsInRacingMode ? 0 : SideOf(ship.TrackData.WayPointCurrent!));

    /// <summary>On which side of the lap a road lies: -1 left, 1 right, 0 for the lap itself.</summary>
    private static int SideOf(WayPoint place)
    {
        if (TrackRoads.Road.OrNone() is not { } lap || place.PathOwner == lap)
            return 0;
        var beside = lap.WayPoints[place.IndexOnLap % lap.WayPoints.Count];
        return Math.Sign(Vector3.Dot(place.Position - beside.Position, beside.Right));
    }
}
