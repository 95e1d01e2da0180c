using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Game.Actors.Projectiles;

/// <summary>Catches shots that aim at nobody. No brain takes it for a target.</summary>
public sealed class ActorDummyTarget : ActorLogicBase, ITriggerListener
{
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
}
