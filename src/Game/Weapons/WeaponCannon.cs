using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Weapons;

/// <summary>Rapid fire from every muzzle. It hits at once whatever is in its sights, and helps a little with the aim.</summary>
public sealed class WeaponCannon(ActorLogicShip owner, int level) : WeaponBase(eWeaponType.CANNON, owner, owner._pTransNose, level)
{
    private const float WidestHelp = 15;
    private const uint ShipLayerMask = 1u << GlobalDefines.LAYER_SHIP;

    private readonly List<RayHit> _hitInfo = [];
    private int _burstShotsLeft = -1;
    private float _timeTillNextFire;

    public override bool FireTap(ActorLogicSpliner? targetOverride)
    {
        if (!base.FireTap(targetOverride))
            return false;
        Shoot();
        return true;
    }

    public override void FireHold()
    {
        base.FireHold();
        if (_pWeaponsValidForUse)
            Shoot();
    }

    public override void Update()
    {
        base.Update();
        if (_timeTillNextFire > 0)
            _timeTillNextFire -= Clock.Delta * GlobalDefines._timeScaleSpliner;
    }

    private void Shoot()
    {
        if (_timeTillNextFire > 0)
            return;
        if (_burstShotsLeft < 0)
            _burstShotsLeft = Read("BurstSize", 1);
        var aim = Owner._pBrainShip?._pKnowledgeSysSpliner?._pClosestShipInFront;
        foreach (var muzzle in Owner._pMuzzles)
            ShootFrom(muzzle, aim);
        SoundFacade._pInstance.OrNone()?.PlayOneShotSFX("CANNON", Muzzle.Position);
        CountShot();
        _timeTillNextFire = Read("BurstRate", 0f);
        if (--_burstShotsLeft > 0)
            return;
        _burstShotsLeft = -1;
        SpendAmmo();
    }

    private void ShootFrom(Transform muzzle, ActorLogicShip? aim)
    {
        var direction = muzzle.Forward;
        if (aim)
        {
            var toAim = Vectors.Normalise(aim!._pTargetPos - muzzle.Position);
            if (Vectors.Angle(direction, toAim) <= WidestHelp)
                direction = toAim;
        }
        PooledEffects.Show(ePooledObjectType.FX_CANNON_SEMI_01, muzzle.Position, muzzle.Rotation);
        PhysicsWorld.RayCastAll(new Ray(muzzle.Position, direction), _pFireRangeMax, ShipLayerMask, _hitInfo);
        foreach (var hit in _hitInfo)
            if (hit.Collider.GetInParents<ActorLogicShip>() is { _pIsAlive: true } ship && IsEnemy(ship))
            {
                Hit(ship, hit.Point, muzzle);
                return;
            }
    }

    private bool IsEnemy(ActorLogicShip ship) =>
        !ReferenceEquals(ship, Owner) && ship._pAllegiance != Owner._pAllegiance && ship._pAllegiance != eAllegiance.NEUTRAL;

    private void Hit(ActorLogicShip ship, Vector3 point, Transform muzzle)
    {
        PooledEffects.Show(ePooledObjectType.FX_IMPACT_CANNON_01, point, muzzle.Rotation);
        SoundFacade._pInstance.OrNone()?.PlayOneShotSFX("CANNON_HIT", point, SharedRandom.Range(0.15f, 0.35f));
        if (ControllerGameMode._pGameMode == ControllerGameMode.eGameMode.MERGE)
            ship._pMovementSystem?.PlayMove(MoveShipRollOut.MOVE_STATIC_HASH, abortCurrentIfPoss: true, queueOtherwise: true);
        else
            ship.TakeDamage(Damage, ship._pTargetPos, -muzzle.Forward, Owner._pIdActor, quiet: false, DamageType);
    }
}
