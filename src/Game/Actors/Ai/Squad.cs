using Quennarvolt.Game.Actors.Ships;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Armed ships of one side share out their targets, so that two don't spend their shots on one.</summary>
internal static class Squad
{
    /// <summary>By so much a claim has to be better to take a target from somebody.</summary>
    private const int ClearlyBetter = 5;

    /// <param name="claim">What the target is worth to the ship that asks.</param>
    public static bool Leaves(ActorLogicShip target, ActorLogicBase to, int claim)
    {
        if (to is not ActorLogicShip { HasWeaponValid: true })
            return true;
        foreach (var comrade in ActorDataShip.ListShips)
            if (
                !ReferenceEquals(comrade, to)
                && comrade is { IsActorAlive: true, HasWeaponValid: true, BrainShip: { KnowledgeSysSpliner: { } knowledge } brain }
                && comrade.Allegiance == to.Allegiance
                && brain.IdActorBestTarget == target.IdActor
                && claim < knowledge.TargetWorth + ClearlyBetter
            )
                return false;
        return true;
    }
}
