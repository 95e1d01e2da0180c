/*
 * Turns the class name in a blueprint into a brain bound to its owner, choosing by that name and,
 * for all but the plainest brain, by the owner's type too. When it can't, it returns null after at
 * most a log entry and doesn't throw for that, so callers must cope with an actor without a brain.
 */
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Makes the brain that a blueprint names.</summary>
internal static class BrainFactory
{
    private const string LogTag = "ActorLogicBase - CreateBrainForActorTypeClass - ";

    public static BrainActorBase? Create(ActorLogicBase owner, DataBlueprint? blueprint)
    {
        if (blueprint is null)
            return null;
        // A missing key reads as an empty name, so both end in the branch below.
        string className = blueprint.Read("BrainClassName", "");
        if (className.Length == 0)
        {
            Log.Info(
                $"{LogTag}Brain BP found but no class name defined in it, this actor will have no brain. Brain BP name:{blueprint.Name}"
            );
            return null;
        }
        // The match is exact and case-sensitive. Since nameof supplies the names, renaming a brain
        // class breaks blueprints that still hold the old name.
        switch (className)
        {
            // Needs no type check, because this brain accepts any ActorLogicBase.
            case nameof(BrainProject):
                return new BrainProject(owner, blueprint);
            case nameof(BrainSpliner) when owner is ActorLogicSpliner spliner:
                return new BrainSpliner(spliner, blueprint);
            case nameof(BrainShip) when owner is ActorLogicShip ship:
                return new BrainShip(ship, blueprint);
            case nameof(BrainProjectile) when owner is ActorLogicProjectile projectile:
                return new BrainProjectile(projectile, blueprint);
            case nameof(BrainGuard) when owner is ActorLogicFlyer flyer:
                return new BrainGuard(flyer, blueprint);
            case nameof(BrainFreighter) when owner is ActorLogicFlyer flyer:
                return new BrainFreighter(flyer, blueprint);
            // Reached only when a guard above has failed, for instance "BrainGuard" for an owner
            // that is no ActorLogicFlyer. A new brain with a guard belongs in this list too, or a
            // mismatch would be logged as an unknown class.
            case nameof(BrainSpliner) or nameof(BrainShip) or nameof(BrainProjectile) or nameof(BrainGuard) or nameof(BrainFreighter):
                Log.Error(
                    $"{className} - Const - trying to create a brain with an incompatable typeclass actor!! Class:{owner.GetType().Name}",
                    owner
                );
                return null;
            default:
                Log.Warning($"{LogTag}brain class type can not be found: {className}", owner);
                return null;
        }
    }
}
