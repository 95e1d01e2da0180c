/*
 * Bursts a shot when its trigger meets an object on the collision layer or a physical contact
 * starts with one on the track layer; both paths detonate the ActorLogicProjectile found among its
 * parents, if any.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Game.Actors.Projectiles;

/// <summary>Lets a shot burst on obstacles and on the road.</summary>
public sealed class CollisionMonitorProjectile : Component, ITriggerListener, IContactListener
{
    public void OnTriggerEntered(Collider other)
    {
        if (other.Object.Layer == GlobalDefines.LayerCollision)
            Burst();
    }

    public void OnContactStarted(Contact contact)
    {
        if (contact.Other.Object.Layer == GlobalDefines.LayerTrack)
            Burst();
    }

    private void Burst() => GetInParents<ActorLogicProjectile>()?.Detonate(null);
}
