using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>The scripted moves of a ship.</summary>
public sealed class MovementSystemShip : MovementSystemBase
{
    public MovementSystemShip(ActorVisualBase owner)
        : base(owner)
    {
        Register(new MoveShipSpinOut(this));
        Register(new MoveShipRollOut(this));
        Register(new MoveShipCrashAnim(this));
        var spawn = new MoveShipSpawn(this);
        var reveal = new MoveShipReveal(this);
        reveal.AddNext(spawn);
        Register(spawn);
        Register(reveal);
        Register(new MoveShipStartLine(this));
    }
}

/// <summary>Makes the movement system that an actor's blueprint names.</summary>
internal static class MovementSystemFactory
{
    public static MovementSystemBase? Create(ActorVisualBase owner, string className)
    {
        switch (className)
        {
            case "":
                return null;
            case nameof(MovementSystemShip):
                return new MovementSystemShip(owner);
            default:
                Log.Warning($"ActorVisualBase - CreateMovementSystemForActorTypeClass - move sys class type can not be found: {className}", owner);
                return null;
        }
    }
}
