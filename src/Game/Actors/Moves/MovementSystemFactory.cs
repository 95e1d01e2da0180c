/*
 * Turns a class name into the movement system for an actor, or into null when the name is empty or
 * matches neither known class.
 */
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>Makes the movement system that an actor's blueprint names.</summary>
internal static class MovementSystemFactory
{
    public static MovementSystemBase? Create(ActorVisualBase owner, string className)
    {
        switch (className)
        {
            // An empty name means that the actor has no movement system, so it gives null without
            // the warning below.
            case "":
                return null;
            case nameof(MovementSystemProject):
                return new MovementSystemProject(owner);
            case nameof(MovementSystemShip):
                return new MovementSystemShip(owner);
            default:
                Log.Warning(
                    $"ActorVisualBase - CreateMovementSystemForActorTypeClass - move sys class type can not be found: {className}",
                    owner
                );
                return null;
        }
    }
}
