using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Actors;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Weapons;

/// <summary>Each tap sends out several projectiles, one after the other. A burst that has begun can't be stopped.</summary>
public abstract class WeaponBurst(eWeaponType type, ActorLogicShip owner, Transform muzzle, int level) : WeaponRanged(type, owner, muzzle, level)
{
    private int _targetId;
    private float _timeTillNextFire;

    public int _pBurstShotsLeft { get; private set; }

    public bool _pBurstActive => _pBurstShotsLeft > 0;

    protected int BurstSize => Read("BurstSize", 1);

    public override bool FireTap(ActorLogicSpliner? targetOverride)
    {
        if (!base.FireTap(targetOverride))
            return false;
        if (_pBurstActive)
        {
            Log.Info($"{GetType().Name}Request to fire ignored, previous burst active.");
            return false;
        }
        _targetId = targetOverride?._pIdActor ?? NoTarget;
        _pBurstShotsLeft = BurstSize;
        ShootNext();
        return true;
    }

    public override void Update()
    {
        base.Update();
        if (!_pBurstActive)
            return;
        _timeTillNextFire -= Clock.Delta * GlobalDefines._timeScaleSpliner;
        if (_timeTillNextFire <= 0)
            ShootNext();
    }

    /// <summary>Where a shot of the burst leaves, in the muzzle's space.</summary>
    protected virtual Vector3 PlaceOf(int shot) => Vector3.Zero;

    private void ShootNext()
    {
        Launch(_targetId, PlaceOf(BurstSize - _pBurstShotsLeft));
        CountShot();
        _timeTillNextFire = Read("BurstRate", 0f);
        if (--_pBurstShotsLeft == 0)
            SpendAmmo();
    }
}

/// <summary>Three rockets side by side that follow the track.</summary>
public sealed class WeaponRocket(ActorLogicShip owner, int level) : WeaponBurst(eWeaponType.ROCKET, owner, owner._pTransNose, level)
{
    private static readonly Vector3[] OFFSET_MIZZLE_3 = [Vector3.Zero, new(-7.5f, 0, -2), new(7.5f, 0, -2)];

    protected override ePooledObjectType Pool => ePooledObjectType.ACTOR_ROCKET_01;

    protected override Vector3 PlaceOf(int shot) => OFFSET_MIZZLE_3[shot % OFFSET_MIZZLE_3.Length];
}

/// <summary>Mines for whoever comes behind.</summary>
public sealed class WeaponMine(ActorLogicShip owner, int level) : WeaponBurst(eWeaponType.MINES, owner, owner._pTransTail, level)
{
    protected override ePooledObjectType Pool => ePooledObjectType.ACTOR_MINE_01;
}
