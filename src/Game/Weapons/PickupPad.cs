using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Game.Weapons;

/// <summary>
/// Gives its weapon to the next of the player's ships that comes without one. After a while another weapon lies there, also if the
/// player doesn't own the one that the ship came for.
/// </summary>
public sealed class PickupPad : Component, ITriggerListener
{
    private const float CoolDownSeconds = 6;

    /// <summary>The level at which the player owns a weapon. Null: the player doesn't, so ships can't take it.</summary>
    public static readonly Hook<Func<WeaponType, int?>> LevelOf = new("PickupPad.LevelOf");

    private float _coolDown;

    public event Action? Renewed;

    public event Action<ActorLogicShip>? Collected;

    public WeaponType Weapon { get; private set; }

    public void OnTriggerEntered(Collider other)
    {
        if (
            _coolDown > 0
            || other.GetInParents<ActorLogicShip>()
                is not { IsActorAlive: true, IsAllowedToCollectPickups: true, HasWeaponValid: false } ship
        )
            return;
        _coolDown = CoolDownSeconds;
        if (LevelOf.Call(Weapon) is { } level && ship.AttachWeapon(Weapon, level))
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

    private void Renew()
    {
        Weapon = WeaponKind.OnPads.GetRandom();
        Renewed.Raise();
    }
}
