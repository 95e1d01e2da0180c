namespace Quennarvolt.Game.Actors.Moves;

/// <summary>A movement system for any actor, without moves. All other kinds build on it.</summary>
public class MovementSystemProject(ActorVisualBase owner) : MovementSystemBase(owner);
