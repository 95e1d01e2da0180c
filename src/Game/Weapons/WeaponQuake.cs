using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Actors;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A wave through the ground that nobody ahead can dodge.</summary>
public sealed class WeaponQuake(ActorLogicShip owner, int level) : WeaponRanged(eWeaponType.QUAKE, owner, owner._pTransNose, level)
{
    private const float UsualSpeed = 400;

    protected override ePooledObjectType Pool => ePooledObjectType.ACTOR_QUAKE;

    public override bool FireTap(ActorLogicSpliner? targetOverride)
    {
        if (!base.FireTap(targetOverride))
            return false;
        if (Launch(targetOverride?._pIdActor ?? NoTarget).OrNone() is ActorLogicQuake quake)
            quake._speedFromWeapon = Read("ProjectileSpeed", UsualSpeed);
        CountShot();
        SpendAmmo();
        return true;
    }
}
