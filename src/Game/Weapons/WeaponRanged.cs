using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A weapon that sends out projectiles from the scene's pool. An empty pool costs the shot its projectile.</summary>
public abstract class WeaponRanged(eWeaponType type, ActorLogicShip owner, Transform muzzle, int level) : WeaponBase(type, owner, muzzle, level)
{
    protected const int NoTarget = -1;

    private const float NoTimeLimit = -1;

    protected abstract ePooledObjectType Pool { get; }

    /// <param name="position">In the muzzle's space.</param>
    protected ActorLogicProjectile? Launch(int targetId, Vector3 position = default)
    {
        SoundFacade._pInstance.OrNone()?.PlayOneShotSFX(_pType == eWeaponType.MINES ? "MINE" : _pType.ToString(), Muzzle.Position);
        var shot = PoolHubLocal._pInstance.OrNone()?.RequestPooledGameObject(Pool, initialise: false);
        if (shot?.Get<ActorLogicProjectile>() is not { } projectile)
            return null;
        shot.Name = $"{_pType} from {Owner.Name}";
        shot.Transform.SetPose(Muzzle.ToWorldPoint(position), Muzzle.Rotation);
        shot.SetActive(true);
        projectile.InitialiseActor(Owner._pTrackData!, Owner._pSpeedData!);
        projectile.SetUpAndGo(
            new ProjectileLaunch(
                _pType,
                Pool,
                Owner._pIdActor,
                targetId,
                Damage,
                DamageType,
                Read("ProjectileLifeTime", NoTimeLimit),
                Read("ProjectileRange", 500f),
                BlastRadius
            )
        );
        return projectile;
    }
}
