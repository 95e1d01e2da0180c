using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A weapon that fires projectiles from the scene's pool. If the pool is empty, the shot goes without one.</summary>
public abstract class WeaponRanged(WeaponType type, ActorLogicShip owner, Transform muzzle, int level)
    : WeaponBase(type, owner, muzzle, level)
{
    private const float NoTimeLimit = -1;

    protected override string OwnReadings => $"Blast Radius = {BlastRadius:00}\n";

    protected abstract PooledObjectType Pool { get; }

    /// <summary>Null for a weapon that fires without a sound.</summary>
    protected abstract string? SoundOfShot { get; }

    protected virtual string NameOfShot => $"{Type}";

    /// <summary>Whom the weapon fires at when it gets no sure target.</summary>
    protected virtual ActorLogicBase? UsualTarget => null;

    /// <summary>Seconds after which a shot ends by itself.</summary>
    [Expose]
    private float ProjectileLifeTime { get; set; } = NoTimeLimit;

    /// <summary>Units that a shot flies at most.</summary>
    [Expose]
    private float ProjectileRange { get; set; } = 500;

    /// <summary>Fires a projectile. False when the pool gives something that can't fly, which abandons the shot.</summary>
    /// <param name="sureTarget">The only ship that the projectile can hit, and always does. Null: whoever is in its way.</param>
    /// <param name="offset">Where the projectile starts, seen from the muzzle.</param>
    protected virtual bool Shoot(ActorLogicSpliner? sureTarget, Vector3 offset = default)
    {
        var shot = PoolHubLocal.Instance?.RequestPooledGameObject(Pool, initialise: false);
        if (shot != null && !Launch(shot, sureTarget, offset))
            return false;
        if (SoundOfShot is { } sound)
            Sounds.Play(sound, Muzzle.Position);
        CountShot();
        return true;
    }

    /// <summary>Called before the projectile sets off.</summary>
    protected virtual void Prepare(ActorLogicProjectile projectile, bool hasSureTarget) { }

    private bool Launch(SceneObject shot, ActorLogicSpliner? sureTarget, Vector3 offset)
    {
        if (shot.Get<ActorLogicProjectile>() is not { } projectile)
        {
            Log.Warning(LogLine("Instantiated game object has no projectile script."));
            return false;
        }
        shot.Name = $"{NameOfShot} from {Owner.Name}";
        var rotation = FiresAhead ? Muzzle.Rotation : Rotations.FromTo(Vector3.UnitY, Owner.TrackData!.DirTrackNormal);
        shot.Transform.SetPose(Muzzle.Position + Vector3.Transform(offset, rotation), rotation);
        shot.SetActive(true);
        projectile.InitialiseActor(Owner.TrackData!, Owner.SpeedData!);
        Prepare(projectile, sureTarget is not null);
        projectile.SetUpAndGo(
            new ProjectileLaunch(
                Type,
                Pool,
                Owner.IdActor,
                (sureTarget ?? UsualTarget)?.IdActor ?? Missing.Id,
                IsSure: sureTarget is not null,
                IsDropped: !FiresAhead,
                Damage,
                DamageType,
                ProjectileLifeTime,
                ProjectileRange,
                BlastRadius
            )
        );
        return true;
    }
}
