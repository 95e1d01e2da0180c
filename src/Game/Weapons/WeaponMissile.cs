using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Actors;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>One homing missile for the ship ahead. Fired before the lock is complete it turns lazily.</summary>
public sealed class WeaponMissile(ActorLogicShip owner, int level) : WeaponRanged(eWeaponType.MISSILE, owner, owner._pTransNose, level)
{
    protected override ePooledObjectType Pool => ePooledObjectType.ACTOR_MISSILE_01;

    public override bool FireTap(ActorLogicSpliner? targetOverride)
    {
        if (!base.FireTap(targetOverride))
            return false;
        int target = targetOverride?._pIdActor ?? _pTargetShip.OrNone()?._pIdActor ?? Owner._pBrain!._pIdActorBestTarget;
        if (Launch(target).OrNone()?._pActorDataSpliner is ActorDataProjectile data)
        {
            data._pAngVelOverride = null;
            data._pAngVelOverride = data._pAngVelDeg * _pLockOnTimeNormalised;
        }
        CountShot();
        SpendAmmo();
        return true;
    }

    protected override void UpdateBestTarget() => _pTargetShip = Owner._pBrainShip?._pKnowledgeSysSpliner?._pClosestShipInFront;
}
