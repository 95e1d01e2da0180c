/*
 * Fires a wave along the track through WeaponSingle, adding a check that the ship has track data
 * and a speed set by the weapon.
 */
using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Weapons;

/// <summary>A wave through the ground that nobody ahead can dodge.</summary>
public sealed class WeaponQuake(ActorLogicShip owner, int level) : WeaponSingle(WeaponType.QUAKE, owner, owner.Nose, level)
{
    /// <summary>A wave has no blast.</summary>
    protected override string OwnReadings => "";

    protected override PooledObjectType Pool => PooledObjectType.ACTOR_QUAKE;

    protected override string SoundOfShot => SoundGroups.Quake;

    [Expose]
    private float ProjectileSpeed { get; set; } = 450;

    protected override bool Shoot(ActorLogicSpliner? sureTarget, Vector3 offset = default)
    {
        // The launch hands the track data to the projectile as never null, so a ship without it is
        // turned away before anything is taken from the pool.
        if (Owner.TrackData is not null)
            return base.Shoot(sureTarget, offset);
        Log.Warning(LogLine("quake fire failed data validation. The ship isn't on a track"));
        return false;
    }

    /// <summary>
    /// Runs before SetUpAndGo, so the wave knows its speed when it starts. The cast needs the
    /// pool's object to carry an ActorLogicQuake.
    /// </summary>
    protected override void Prepare(ActorLogicProjectile projectile, bool hasSureTarget) =>
        ((ActorLogicQuake)projectile).SpeedFromWeapon = ProjectileSpeed;
}
