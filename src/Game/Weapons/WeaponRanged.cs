using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A weapon that fires projectiles from the scene's pool. If the pool is empty, the shot goes without one.</summary>
public abstract class WeaponRanged(WeaponType type, ActorLogicShip owner, Transform muzzle, int level)
    : WeaponBase(type, owner, muzzle, level)
{
    private const int NoTarget = -1;
    private const float NoTimeLimit = -1;

    protected abstract PooledObjectType Pool { get; }

    /// <summary>Null for a weapon that fires without a sound.</summary>
    protected abstract string? SoundOfShot { get; }

    protected virtual string NameOfShot => $"{Type}";

    /// <summary>Whom the weapon fires at when it gets no sure target.</summary>
    protected virtual ActorLogicBase? UsualTarget => null;

    /// <param name="sureTarget">The only ship that the projectile can hit, and always does. Null: whoever is in its way.</param>
    /// <param name="position">Where the projectile starts, relative to the muzzle.</param>
    protected ActorLogicProjectile? Launch(ActorLogicSpliner? sureTarget, Vector3 position = default)
    {
        if (SoundOfShot is { } sound)
            Sounds.Play(sound, Muzzle.Position);
        var shot = PoolHubLocal.Instance.OrNone()?.RequestPooledGameObject(Pool, initialise: false);
        if (shot is null)
            return null;
        if (shot.Get<ActorLogicProjectile>() is not { } projectile)
        {
            Log.Warning(LogLine("Instantiated game object has no projectile script."));
            return null;
        }
        shot.Name = $"{NameOfShot} from {Owner.Name}";
        shot.Transform.SetPose(Muzzle.ToWorldPoint(position), Muzzle.Rotation);
        shot.SetActive(true);
        projectile.InitialiseActor(Owner.TrackData!, Owner.SpeedData!);
        projectile.SetUpAndGo(
            new ProjectileLaunch(
                Type,
                Pool,
                Owner.IdActor,
                (sureTarget ?? UsualTarget)?.IdActor ?? NoTarget,
                IsSure: sureTarget is not null,
                IsDropped: !FiresAhead,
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
