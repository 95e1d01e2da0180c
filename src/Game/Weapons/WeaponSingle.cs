/*
 * Fires on a tap: once the base class accepts it, Shoot launches the projectile and the ammunition
 * is spent in the same call, with no state kept between taps.
 */
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A weapon that fires one projectile for each tap.</summary>
public abstract class WeaponSingle(WeaponType type, ActorLogicShip owner, Transform muzzle, int level)
    : WeaponRanged(type, owner, muzzle, level)
{
    public override bool FireTap(ActorLogicSpliner? sureTarget)
    {
        if (!base.FireTap(sureTarget))
            return false;
        Shoot(sureTarget);
        SpendAmmo();
        return true;
    }
}
