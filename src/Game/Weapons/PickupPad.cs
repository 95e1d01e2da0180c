using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;

namespace Quennarvolt.Game.Weapons;

/// <summary>Arms ships that have no weapon, each time with another one.</summary>
public sealed class PickupPad : RoadPad
{
    /// <summary>The level at which the player has a weapon; none without it. Then the pad keeps it.</summary>
    public static readonly Hook<Func<WeaponType, int?>> LevelOf = new("PickupPad.LevelOf");

    public WeaponType Weapon { get; private set; }

    protected override bool TryGiveTo(ActorLogicShip ship) =>
        !ship.HasWeaponValid && LevelOf.Call(Weapon) is { } level && ship.AttachWeapon(Weapon, level);

    protected override void Renew()
    {
        Weapon = GlobalDefines.MergeWeapons.GetRandom();
        base.Renew();
    }
}
