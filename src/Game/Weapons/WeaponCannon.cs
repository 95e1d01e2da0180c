using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Game.Weapons;

/// <summary>Rapid fire from every muzzle. It hits at once whatever is in its sights, and helps a little with the aim.</summary>
public sealed class WeaponCannon : WeaponBase
{
    private const float WidestHelp = 15;

    private readonly List<RayHit> _hitInfo = [];
    private readonly MuzzleEffect _flash;
    private readonly MuzzleEffect _fire;
    private bool _isBurning;
    private int _burstShotsLeft;
    private ActorLogicShip? _sureTarget;
    private float _timeTillNextFire;

    /// <summary>Whether to fire on until the magazine is empty, as after the single press of a duel.</summary>
    private bool _magDump;

    public WeaponCannon(ActorLogicShip owner, int level)
        : base(WeaponType.CANNON, owner, owner.Nose, level)
    {
        _flash = new MuzzleEffect(owner, PooledObjectType.FX_CANNON_SEMI_01);
        _fire = new MuzzleEffect(owner, PooledObjectType.FX_CANNON_AUTO_01);
        _burstShotsLeft = BurstSize;
    }

    public override WeaponStatus Status => base.Status with { Progress = (float)ShotsLeft / BurstSize };

    /// <summary>Where the ship in the cannon's sights is. Its range is in units, not in waypoints.</summary>
    public override TargetPlace TargetPlace =>
        ShipAhead.OrNone() is not { } ship || !IsEnemy(ship)
            ? (base.TargetPlace == TargetPlace.Behind ? TargetPlace.Behind : TargetPlace.Unknown)
        : Vector3.Distance(ship.TargetPos, Muzzle.Position) > FireRangeMax ? TargetPlace.TooFar
        : FindHelp(Muzzle, ship) is not null ? TargetPlace.InReach
        : TargetPlace.Unknown;

    /// <summary>Bullets left in the magazine, which is never filled again.</summary>
    public override int ShotsLeft => _burstShotsLeft;

    public override bool IsHeldToFire => true;

    public override float SecondsPerShot => BurstRate;

    protected override string OwnReadings => $"Ammo = {ShotsLeft:N2}/{BurstSize:N2}\n";

    private bool IsInDuel => IDuel.Current.OrNone() is { } duel && duel.IsAttacker(Owner.IdActor);

    /// <param name="sureTarget">The ship that the whole magazine hits, or in a duel all bullets that leave before its end.</param>
    public override bool FireTap(ActorLogicSpliner? sureTarget)
    {
        if (!base.FireTap(sureTarget))
            return false;
        _sureTarget = sureTarget as ActorLogicShip;
        _flash.Play();
        _magDump |= IsInDuel;
        Shoot();
        return true;
    }

    public override void FireHold()
    {
        base.FireHold();
        if (Owner.Fight.MayFire)
            Shoot();
    }

    public override void Update()
    {
        base.Update();
        if (_timeTillNextFire > 0)
            _timeTillNextFire -= TrackClock.Delta;
        if (!_magDump)
            return;
        if (!IsInDuel)
            _sureTarget = null;
        Shoot();
    }

    public override void LateUpdate()
    {
        Burn(IsFireHeld || _magDump);
        base.LateUpdate();
    }

    public override void ShutDown()
    {
        _flash.GiveBack();
        _fire.GiveBack();
    }

    private void Burn(bool isWanted)
    {
        if (isWanted == _isBurning)
            return;
        _isBurning = isWanted;
        if (isWanted)
            _fire.Play();
        else
            _fire.Stop();
    }

    private void Shoot()
    {
        if (_timeTillNextFire > 0)
            return;
        var aim = ShipAhead;
        bool hasHit = false;
        foreach (var muzzle in Owner.Muzzles)
            hasHit |= ShootFrom(muzzle, aim);
        Sounds.Play(SoundGroups.Cannon, Muzzle.Position);
        CountShot(hasHit);
        _timeTillNextFire = BurstRate;
        if (--_burstShotsLeft <= 0)
            Owner.RemoveWeapon();
    }

    /// <summary>Fires a bullet, and returns whether it has hit.</summary>
    private bool ShootFrom(Transform muzzle, ActorLogicShip? aim)
    {
        var help = aim ? FindHelp(muzzle, aim) : null;
        if (help is { } toAim)
            Log.Info($"Auto {Vectors.Angle(muzzle.Forward, toAim)}");
        var direction = help ?? muzzle.Forward;
        if (_sureTarget.OrNone() is { IsActorAlive: true } sureTarget)
        {
            Hit(sureTarget, sureTarget.TargetPos, muzzle);
            return true;
        }
        PhysicsWorld.RayCastAll(new Ray(muzzle.Position, direction), FireRangeMax, GameLayers.ShipMask, _hitInfo);
        foreach (var hit in _hitInfo)
            if (hit.Collider.GetInParents<ActorLogicShip>() is { IsActorAlive: true } ship && IsEnemy(ship))
            {
                Hit(ship, hit.Point, muzzle);
                return true;
            }
        return false;
    }

    /// <summary>The direction to a ship that is almost in the sights; null for one that isn't.</summary>
    private static Vector3? FindHelp(Transform muzzle, ActorLogicShip aim)
    {
        var toAim = Vectors.Normalise(aim.TargetPos - muzzle.Position);
        return Vectors.Angle(muzzle.Forward, toAim) <= WidestHelp ? toAim : null;
    }

    /// <summary>Whether bullets stop at the ship. They fly through friends, but not through the target of a duel.</summary>
    private bool IsEnemy(ActorLogicShip ship) =>
        !ReferenceEquals(ship, Owner) && ((ship.Allegiance != Owner.Allegiance && ship.Allegiance != Allegiance.Neutral) || IsVictim(ship));

    private static bool IsVictim(ActorLogicShip ship) => IDuel.Current.OrNone() is { } duel && ReferenceEquals(duel.Victim, ship);

    private void Hit(ActorLogicShip ship, Vector3 point, Transform muzzle)
    {
        PooledEffects.Show(PooledObjectType.FX_IMPACT_CANNON_01, point, muzzle.Rotation);
        Sounds.Play(SoundGroups.CannonHit, point, SharedRandom.Range(0.15f, 0.35f));
        TrackRules.Instance!.Hit(ship, new Impact(Damage, ship.TargetPos, -muzzle.Forward, DamageType, Owner.IdActor));
    }
}
