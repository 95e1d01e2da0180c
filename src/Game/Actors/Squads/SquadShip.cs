using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Squads;

/// <summary>All ships of a scene, so that they share out their targets.</summary>
public sealed class SquadShip : SquadBase
{
    public static SquadShip? Instance => Service<SquadShip>.Instance.OrNone();

    /// <summary>Whether hits spare all hulls, so that developers can try out a fight for as long as they want.</summary>
    public bool IsUnbreakable { get; set; }

    protected override float TimeTargetingMin => 0.6f;

    public override void OnSquadMemberTakeDamage(int idActorMember, ref float amount)
    {
        if (IsUnbreakable)
            amount = 0;
    }

    protected override bool CanMemberBeAdded(ActorLogicBase actor) => actor is ActorLogicShip;

    protected override bool IsValidTarget(int idActorTarget) =>
        ActorRegister.Find(idActorTarget, out var actor) && actor is ActorLogicShip { IsActorAlive: true };

    protected override void OnCreated()
    {
        if (!Service<SquadShip>.RegisterOnly(this))
            Object.Destroy();
    }
}
