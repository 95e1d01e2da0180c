using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Actors.Squads;

/// <summary>An actor of a squad, and whom it aims at.</summary>
internal sealed class SquadMember(ActorLogicBase actor)
{
    public ActorLogicBase Actor => actor;

    public int IdActor { get; } = actor.IdActor;

    public int IdActorTarget { get; set; } = Missing.Id;

    /// <summary>What the target is worth to the member. Another one to which it is worth clearly more takes it away.</summary>
    public float TargetScore { get; set; }

    /// <summary>Time at which the member chose its target.</summary>
    public double TargetingSince { get; set; }

    public bool IsAttacking { get; set; }

    public bool HasTarget => IdActorTarget != Missing.Id;
}
