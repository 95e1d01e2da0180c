using Quennarvolt.Game.Actors.Flyers;

namespace Quennarvolt.Game.Actors.Squads;

/// <summary>The guards of a ship, which take turns in driving others off.</summary>
public sealed class SquadFlyer : SquadBase
{
    protected override bool CanMemberBeAdded(ActorLogicBase actor) => actor is ActorLogicFlyer;

    protected override bool IsValidTarget(int idActorTarget) => ActorRegister.Find(idActorTarget, out var actor) && actor.IsActorAlive;
}
