using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Weapons;

/// <summary>Arms the next of the player's ships that flies over it unarmed. After a while it has another weapon.</summary>
public sealed class PickupPad : Component, ITriggerListener
{
    private const float CoolDownSeconds = 12;

    private float _coolDown;

    static PickupPad() => StaticState.OnReset(() => LevelOf = null);

    /// <summary>The level at which the player has a weapon; none without it. Then the pad keeps it.</summary>
    public static Func<WeaponType, int?>? LevelOf { get; set; }

    public event Action<WeaponType>? Renewed;

    public event Action? Collected;

    public WeaponType Weapon { get; private set; }

    public void OnTriggerEntered(Collider other)
    {
        if (
            _coolDown > 0
            || other.GetInParents<ActorLogicShip>() is not { IsActorAlive: true, IsAllowedToCollectPickups: true, HasWeaponValid: false } ship
            || LevelOf?.Invoke(Weapon) is not { } level
        )
            return;
        ship.AttachWeapon(Weapon, level);
        _coolDown = CoolDownSeconds;
        Collected.Raise();
    }

    protected override void OnStart() => Renew();

    protected override void OnUpdate()
    {
        if (_coolDown <= 0)
            return;
        _coolDown -= Clock.Delta * GlobalDefines.TimeScaleSpliner;
        if (_coolDown <= 0)
            Renew();
    }

    private void Renew()
    {
        Weapon = GlobalDefines.MergeWeapons.GetRandom();
        Renewed.Raise(Weapon);
    }
}
