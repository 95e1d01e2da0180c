using Quennarvolt.Game.Data.Blueprints;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>A brain for any actor, which does no more than what its blueprint names. All other kinds build on it.</summary>
public class BrainProject(ActorLogicBase owner, DataBlueprint blueprint) : BrainActorBase(owner, blueprint);
