using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Stands in the way: ships that touch it tumble, and shots explode on it.</summary>
public sealed class CrashBarrier : Component, ITriggerListener
{
    public void OnTriggerEntered(Collider other)
    {
        if (other.GetInParents<ActorLogicProjectile>() is { } shot)
            shot.Detonate(null);
        else if (other.GetInParents<ActorLogicShip>() is { IsActorAlive: true } ship)
            ship.Crash();
    }
}
