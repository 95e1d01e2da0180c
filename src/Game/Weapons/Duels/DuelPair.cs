using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons.Duels;

/// <summary>The two ships of a duel.</summary>
public readonly record struct DuelPair(ActorLogicShip Attacker, ActorLogicShip Target)
{
    public bool IsValid => CanFight(Attacker) && CanFight(Target);

    /// <summary>The player's ship that has the nearest neighbour, against that neighbour. The track's newest ship never attacks.</summary>
    public static DuelPair? Find()
    {
        DuelPair? best = null;
        int nearest = int.MaxValue;
        foreach (var ship in ActorRegister.Ships.SkipLast(1))
        {
            if (ship.Allegiance != Allegiance.Player || ship.BrainShip?.KnowledgeSysSpliner?.ClosestShip is not { } neighbour)
                continue;
            int distance = Math.Abs(neighbour.WpsDistanceAway);
            if (distance >= nearest || new DuelPair(ship, neighbour.Ship) is not { IsValid: true } pair)
                continue;
            (nearest, best) = (distance, pair);
        }
        return best;
    }

    /// <summary>Whether the ship can be in a duel: not before it has left its tube, through which it couldn't steer.</summary>
    private static bool CanFight(ActorLogicShip ship) =>
        ship.OrNone() is { IsActorAlive: true, MovementSystem.CurrentMove: not (MoveShipReveal or MoveShipSpawn) }
        && ship.Allegiance != Allegiance.Neutral;
}
