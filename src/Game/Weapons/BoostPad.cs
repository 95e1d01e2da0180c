/*
 * Answers a collider that enters its trigger: it finds the ship above the collider, collects the
 * pickup on its own object and acts on the type returned. Collected is raised for a speed boost
 * only, after the ship was boosted.
 */
using Quennarvolt.Game.Actors.Pickups;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Game.Weapons;

/// <summary>Gives its pickup to any of the player's ships that flies over it, armed or not.</summary>
public sealed class BoostPad : Component, ITriggerListener
{
    private ActorLogicPickup? _pickup;

    public event Action<ActorLogicShip>? Collected;

    public void OnTriggerEntered(Collider other)
    {
        if (other.GetInParents<ActorLogicShip>() is not { IsActorAlive: true, IsAllowedToCollectPickups: true } ship)
            return;
        // Collected only after the ship has passed the check, so that anything else leaves the
        // pickup alone.
        switch ((_pickup ??= Get<ActorLogicPickup>()!).Collect())
        {
            case PickupType.Invalid:
                break;
            case PickupType.SpeedBoost:
                ship.BoostSpeed();
                Collected.Raise(ship);
                break;
            case var type:
                Log.Error($"Unhandled pickup type: {type}", ship);
                break;
        }
    }
}
