using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>Catches shots that aim at nobody. No brain takes it for a target.</summary>
public sealed class ActorDummyTarget : ActorLogicBase, ITriggerListener
{
    /// <summary>Keeps the dummy while it isn't used. Without a hook it is destroyed then.</summary>
    [field: RuntimeState]
    public PoolActorHook<ActorDummyTarget>? Hook { get; set; }

    public void OnTriggerEntered(Collider other)
    {
        if (IsDead || other.GetInParents<ActorLogicProjectile>() is not { IsActorAlive: true } shot)
            return;
        TakeDamage(shot.Impact);
        shot.Detonate(null);
    }

    public override void OnDeath(bool quiet, DamageType damageType, int killerId)
    {
        base.OnDeath(quiet, damageType, killerId);
        ReturnActor();
    }

    protected override void DisposeOfActorObject()
    {
        if (Hook is not null)
            Hook.HangUp();
        else
            base.DisposeOfActorObject();
    }
}
