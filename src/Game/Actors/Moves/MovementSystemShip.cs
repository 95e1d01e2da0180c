/*
 * Registers a ship's moves, all of which wait for a request or a predecessor, since none starts by
 * itself.
 */
namespace Quennarvolt.Game.Actors.Moves;

/// <summary>The scripted moves of a ship.</summary>
public sealed class MovementSystemShip : MovementSystemProject
{
    public MovementSystemShip(ActorVisualBase owner)
        : base(owner)
    {
        Register(new MoveShipSpinOut(this));
        Register(new MoveShipRollOut(this));
        Register(new MoveShipCrashAnim(this));
        var spawn = new MoveShipSpawn(this);
        var reveal = new MoveShipReveal(this);
        // Links both ways, so that the spawn move can ask whether the reveal has completed.
        reveal.AddNext(spawn);
        Register(spawn);
        Register(reveal);
        Register(new MoveShipStartLine(this));
    }
}
