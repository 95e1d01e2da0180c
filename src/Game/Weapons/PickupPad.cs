using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>Arms ships that have no weapon, each time with another one.</summary>
public sealed class PickupPad : RoadPad
{
    static PickupPad() => StaticState.OnReset(() => LevelOf = null);

    /// <summary>The level at which the player has a weapon; none without it. Then the pad keeps it.</summary>
    public static Func<WeaponType, int?>? LevelOf { get; set; }

    public WeaponType Weapon { get; private set; }

    protected override bool TryGiveTo(ActorLogicShip ship) =>
        !ship.HasWeaponValid && LevelOf?.Invoke(Weapon) is { } level && ship.AttachWeapon(Weapon, level);

    protected override void Renew()
    {
        Weapon = GlobalDefines.MergeWeapons.GetRandom();
        base.Renew();
    }
}
