using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Game.Weapons;

/// <summary>Has something for the next of the player's ships that flies over it and can use it. After a while there is something new.</summary>
public abstract class RoadPad : Component, ITriggerListener
{
    private const float CoolDownSeconds = 12;

    private float _coolDown;

    public event Action? Renewed;

    public event Action<ActorLogicShip>? Collected;

    public void OnTriggerEntered(Collider other)
    {
        if (
            _coolDown > 0
            || other.GetInParents<ActorLogicShip>() is not { IsActorAlive: true, IsAllowedToCollectPickups: true } ship
            || !TryGiveTo(ship)
        )
            return;
        _coolDown = CoolDownSeconds;
        Collected.Raise(ship);
    }

    protected override void OnStart() => Renew();

    protected override void OnUpdate()
    {
        if (_coolDown <= 0)
            return;
        _coolDown -= TrackClock.Delta;
        if (_coolDown <= 0)
            Renew();
    }

    /// <summary>False when the ship can't use it.</summary>
    protected abstract bool TryGiveTo(ActorLogicShip ship);

    protected virtual void Renew() => Renewed.Raise();
}
