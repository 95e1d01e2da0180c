using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>One homing missile for the ship ahead. Fired before the lock is complete it turns lazily.</summary>
public sealed class WeaponMissile(ActorLogicShip owner, int level) : WeaponBase(eWeaponType.MISSILE, owner, owner._pTransNose, level)
{
    private const float NoTimeLimit = -1;

    public override bool FireTap(ActorLogicSpliner? targetOverride)
    {
        if (!base.FireTap(targetOverride))
            return false;
        Launch(targetOverride?._pIdActor ?? _pTargetShip.OrNone()?._pIdActor ?? Owner._pBrain!._pIdActorBestTarget);
        CountShot();
        SpendAmmo();
        return true;
    }

    protected override void UpdateBestTarget() => _pTargetShip = Owner._pBrainShip?._pKnowledgeSysSpliner?._pClosestShipInFront;

    private void Launch(int targetId)
    {
        SoundFacade._pInstance.OrNone()?.PlayOneShotSFX("MISSILE", Muzzle.Position);
        var shot = PoolHubLocal._pInstance.OrNone()?.RequestPooledGameObject(ePooledObjectType.ACTOR_MISSILE_01, initialise: false);
        if (shot?.Get<ActorLogicProjectile>() is not { } missile)
            return;
        shot.Name = $"MISSILE from {Owner.Name}";
        shot.Transform.SetPose(Muzzle.Position, Muzzle.Rotation);
        shot.SetActive(true);
        missile.InitialiseActor(Owner._pTrackData!, Owner._pSpeedData!);
        if (missile._pActorDataSpliner is ActorDataProjectile data)
        {
            data._pAngVelOverride = null;
            data._pAngVelOverride = data._pAngVelDeg * _pLockOnTimeNormalised;
        }
        missile.SetUpAndGo(
            new ProjectileLaunch(
                _pType,
                ePooledObjectType.ACTOR_MISSILE_01,
                Owner._pIdActor,
                targetId,
                Damage,
                DamageType,
                Read("ProjectileLifeTime", NoTimeLimit),
                Read("ProjectileRange", 500f),
                BlastRadius
            )
        );
    }
}
