using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A wave through the ground that nobody ahead can dodge.</summary>
public sealed class WeaponQuake(ActorLogicShip owner, int level) : WeaponRanged(WeaponType.QUAKE, owner, owner.TransNose, level)
{
    private const float UsualSpeed = 450;

    protected override PooledObjectType Pool => PooledObjectType.ACTOR_QUAKE;

    protected override string SoundOfShot => GlobalDefines.AudioGroupQuake;

    public override bool FireTap(ActorLogicSpliner? sureTarget)
    {
        if (!base.FireTap(sureTarget))
            return false;
        Shoot(sureTarget);
        SpendAmmo();
        return true;
    }

    private void Shoot(ActorLogicSpliner? target)
    {
        if (Owner.TrackData is null)
        {
            Log.Warning(LogLine("quake fire failed data validation. "));
            return;
        }
        if (Launch(target).OrNone() is ActorLogicQuake quake)
            quake.SpeedFromWeapon = Read("ProjectileSpeed", UsualSpeed);
        CountShot();
    }
}
