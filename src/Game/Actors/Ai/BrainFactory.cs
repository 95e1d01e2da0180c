using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Makes the brain that a blueprint names.</summary>
internal static class BrainFactory
{
    public static BrainActorBase? Create(ActorLogicBase owner, DataBlueprint? blueprint)
    {
        if (blueprint is null)
            return null;
        string className = blueprint.Read("BrainClassName", "");
        switch (className)
        {
            case nameof(BrainShip) when owner is ActorLogicShip ship:
                return new BrainShip(ship, blueprint);
            case nameof(BrainProjectile) when owner is ActorLogicProjectile projectile:
                return new BrainProjectile(projectile, blueprint);
            case nameof(BrainGuard) when owner is ActorLogicFlyer flyer:
                return new BrainGuard(flyer, blueprint);
            case nameof(BrainFreighter) when owner is ActorLogicFlyer flyer:
                return new BrainFreighter(flyer, blueprint);
            default:
                Log.Warning($"There is no class of brains {className} for {owner.Name}", owner);
                return null;
        }
    }
}
