using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A weapon that fires several projectiles for each tap, one after the other. A burst can't be stopped.</summary>
public abstract class WeaponBurst(WeaponType type, ActorLogicShip owner, Transform muzzle, int level)
    : WeaponRanged(type, owner, muzzle, level)
{
    private ActorLogicSpliner? _sureTarget;
    private float _timeTillNextFire;

    public int BurstShotsLeft { get; private set; }

    public bool BurstActive => BurstShotsLeft > 0;

    public override float SecondsPerShot => base.SecondsPerShot + (BurstSize - 1) * BurstRate;

    public override WeaponStatus Status =>
        BurstActive ? new WeaponStatus(WeaponPhase.Firing, (float)BurstShotsLeft / BurstSize) : base.Status;

    public override bool FireTap(ActorLogicSpliner? sureTarget)
    {
        if (!base.FireTap(sureTarget))
            return false;
        if (BurstActive)
        {
            Log.Info(LogLine("Request to fire ignored, previous burst active."));
            return false;
        }
        _sureTarget = sureTarget;
        BurstShotsLeft = BurstSize;
        BeginBurst();
        ShootNext();
        return true;
    }

    public override void Update()
    {
        base.Update();
        if (!BurstActive)
            return;
        _timeTillNextFire -= TrackClock.Delta;
        if (_timeTillNextFire <= 0)
            ShootNext();
    }

    protected virtual void BeginBurst() { }

    /// <summary>Where a shot of the burst starts, seen from the muzzle.</summary>
    protected virtual Vector3 MuzzleOffset(int shot) => Vector3.Zero;

    /// <summary>A shot that had to be abandoned is tried again in the next frame.</summary>
    private void ShootNext()
    {
        if (!Shoot(_sureTarget, MuzzleOffset(BurstSize - BurstShotsLeft)))
            return;
        if (--BurstShotsLeft > 0)
            _timeTillNextFire = BurstRate;
        else
            SpendAmmo();
    }
}
