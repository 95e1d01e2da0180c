using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>One homing missile for the ship ahead. Fired before the lock is complete it turns lazily.</summary>
public sealed class WeaponMissile(ActorLogicShip owner, int level) : WeaponRanged(WeaponType.MISSILE, owner, owner.TransNose, level)
{
    protected override PooledObjectType Pool => PooledObjectType.ACTOR_MISSILE_01;

    public override bool FireTap(ActorLogicSpliner? targetOverride)
    {
        if (!base.FireTap(targetOverride))
            return false;
        int target = targetOverride?.IdActor ?? TargetShip.OrNone()?.IdActor ?? Owner.Brain!.IdActorBestTarget;
        if (Launch(target).OrNone()?.ActorDataSpliner is ActorDataProjectile data)
        {
            data.AngVelOverride = null;
            data.AngVelOverride = data.AngVelDeg * LockOnTimeNormalised;
        }
        CountShot();
        SpendAmmo();
        return true;
    }

    /// <summary>The own side only if nobody else is ahead: in a duel the player's ships may fight each other.</summary>
    protected override void UpdateBestTarget()
    {
        var radar = Owner.BrainShip?.KnowledgeSysSpliner;
        TargetShip = radar?.RivalInFront.OrNone() ?? radar?.ClosestShipInFront;
    }
}
