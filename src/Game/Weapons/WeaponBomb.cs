using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Actors;

namespace Quennarvolt.Game.Weapons;

/// <summary>One big mine.</summary>
public sealed class WeaponBomb(ActorLogicShip owner, int level) : WeaponRanged(eWeaponType.BOMB, owner, owner._pTransTail, level)
{
    protected override ePooledObjectType Pool => ePooledObjectType.ACTOR_BOMB_01;

    public override bool FireTap(ActorLogicSpliner? targetOverride)
    {
        if (!base.FireTap(targetOverride))
            return false;
        Launch(targetOverride?._pIdActor ?? NoTarget);
        CountShot();
        SpendAmmo();
        return true;
    }
}
