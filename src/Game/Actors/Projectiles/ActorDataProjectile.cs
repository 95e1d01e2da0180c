namespace Quennarvolt.Game.Actors;

/// <summary>The tuning of a shot.</summary>
public sealed class ActorDataProjectile : ActorDataSpliner
{
    private const float ANGVEL_DEG_MAGLOCK = 1000;

    /// <summary>Degrees a second, instead of the tuned turn rate: a missile fired before its lock turns slowly.</summary>
    public float? _pAngVelOverride { get; set; }

    public override float _pAngVelDeg =>
        Get<ActorLogicProjectile>()!._pIsOnOrApproachingMagLock ? ANGVEL_DEG_MAGLOCK : _pAngVelOverride ?? _angVel;
}

/// <summary>Lets a shot burst on obstacles.</summary>
public sealed class CollisionMonitorProjectile : Platform.Objects.Component, Platform.Physics.ITriggerListener, Platform.Physics.IContactListener
{
    public void OnTriggerEntered(Platform.Physics.Collider other)
    {
        if (other.Object.Layer == GameDefines.GlobalDefines.LAYER_COLLISION)
            GetInParents<ActorLogicProjectile>()?.Detonate(null);
    }

    public void OnContactStarted(Platform.Physics.Contact contact)
    {
        if (contact.Other.Object.Layer == GameDefines.GlobalDefines.LAYER_TRACK)
            GetInParents<ActorLogicProjectile>()?.Detonate(null);
    }
}
