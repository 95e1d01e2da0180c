using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Weapons;

/// <summary>A wave through the ground that nobody ahead can dodge.</summary>
public sealed class WeaponQuake(ActorLogicShip owner, int level) : WeaponSingle(WeaponType.QUAKE, owner, owner.Nose, level)
{
    private const float UsualSpeed = 450;

    protected override PooledObjectType Pool => PooledObjectType.ACTOR_QUAKE;

    protected override string SoundOfShot => GlobalDefines.AudioGroupQuake;

    /// <summary>Nothing but its time ends a wave.</summary>
    protected override float UsualLifeTime => 3.5f;

    protected override bool Shoot(ActorLogicSpliner? sureTarget, Vector3 offset = default)
    {
        if (Owner.TrackData is not null)
            return base.Shoot(sureTarget, offset);
        Log.Warning(LogLine("quake fire failed data validation. "));
        return false;
    }

    protected override void Prepare(ActorLogicProjectile projectile, bool hasSureTarget) =>
        ((ActorLogicQuake)projectile).SpeedFromWeapon = Read("ProjectileSpeed", UsualSpeed);
}
