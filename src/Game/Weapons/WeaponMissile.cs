/*
 * Gives WeaponSingle what it needs to fire a missile at the ship ahead, and hands the missile the
 * share of lock reached at the shot.
 */
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>One homing missile for the ship ahead. The less of a lock it has, the more lazily it turns.</summary>
public sealed class WeaponMissile(ActorLogicShip owner, int level) : WeaponSingle(WeaponType.MISSILE, owner, owner.Nose, level)
{
    public override TargetPlace TargetPlace => HasTarget ? TargetPlace.InReach : base.TargetPlace;

    protected override PooledObjectType Pool => PooledObjectType.ACTOR_MISSILE_01;

    protected override string SoundOfShot => SoundGroups.Missile;

    /// <summary>
    /// Asked only when there is no sure target. The brain's target steps in if Target is gone; with
    /// neither, the launch carries Missing.Id.
    /// </summary>
    protected override ActorLogicBase? UsualTarget => Target.OrNone() ?? Owner.Brain?.Target;

    /// <summary>
    /// A sure target counts as a full lock, however short the aiming was.
    /// </summary>
    protected override void Prepare(ActorLogicProjectile projectile, bool hasSureTarget) =>
        projectile.Data.ShareOfLock = hasSureTarget ? 1 : LockOnTimeNormalised;

    protected override void UpdateBestTarget() => Target = ShipAhead;
}
