using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Weapons;

/// <summary>
/// A ship's weapon. It locks on to its target by itself, charges while fire is held, and leaves the ship when its ammunition is
/// spent. Its tuning comes from a blueprint for its type and level: each exposed property gets the value with its name.
/// </summary>
public abstract partial class WeaponBase : IWeapon
{
    /// <summary>How many times faster lock and charge are lost than won.</summary>
    private const float DecreaseValMultiplier = 2;

    private float _chargeTimer;
    private float _lockOnTimer;
    private float _restTimer;
    private bool _fireHeld;
    private bool _fireTapped;
    private int _numShotsTaken;
    private bool _isInAction;
    private bool _playedVo;

    protected WeaponBase(WeaponType type, ActorLogicShip owner, Transform muzzle, int level)
    {
        Type = type;
        Owner = owner;
        Muzzle = muzzle;
        Level = level;
        var blueprint = GetWeaponBlueprint(type, level);
        DamageType = EnumValues.Parse<DamageType>(blueprint?.Read("DamageType", "") ?? "");
        if (blueprint is not null)
            blueprint.ApplyTo(this);
        else
            (FireRangeMin, FireRangeMax, BlastRadius, Ammo) = (0, 0, 0, 0);
    }

    /// <summary>Raised with the ship when its pilot taps or holds fire for the first time with a weapon.</summary>
    public static event Action<ActorLogicShip>? FirstUsed;

    /// <summary>Raised when a pilot taps fire while the ship may fire, whether or not the weapon then has a shot.</summary>
    public static event Action? Tapped;

    /// <summary>Raised with the ship when it fires. A burst or a magazine counts once.</summary>
    public static event Action<ActorLogicShip>? Fired;

    /// <summary>
    /// Raised with the ship for each shot without a projectile, and with whether it has hit. Projectiles tell that themselves.
    /// </summary>
    public static event Action<ActorLogicShip, bool>? Landed;

    public WeaponType Type { get; }

    public int Level { get; }

    [Expose]
    public int FireRangeMin { get; private set; } = 4;

    [Expose]
    public int FireRangeMax { get; private set; } = 100;

    [Expose]
    public float BlastRadius { get; private set; } = 12;

    /// <summary>How many projectiles or bullets leave for one unit of ammunition.</summary>
    [Expose]
    public int BurstSize { get; private set; } = 1;

    /// <summary>Units that hits win for a player in a race, on average. The rival makes up for them, so that all weapons are equally good.</summary>
    [Expose]
    public float WayWonByHits { get; private set; }

    /// <summary>
    /// How much the better ship counts in a race, where 1 is what it flies faster. Weapons that always hit alike have less, because no luck
    /// would ever make up for a worse ship.
    /// </summary>
    [Expose]
    public float WeightOfBetterShip { get; private set; } = 1;

    /// <summary>Units by which a rival stays ahead in a race, so that the weapon reaches it. Below 0 it stays behind.</summary>
    [Expose]
    public float RivalAheadMin { get; private set; } = 45;

    [Expose]
    public float RivalAheadMax { get; private set; } = 80;

    public bool RequiresLockOn => LockOnTime > 0;

    /// <summary>Whether a shot is better once the weapon is locked on, so that it's worth the wait.</summary>
    public virtual bool GainsByLock => RequiresLockOn;

    public bool IsLockedOn => LockOnTime <= 0 || (HasTarget && _lockOnTimer >= LockOnTime);

    public bool RequiresCharge => ChargeTime > 0;

    public bool IsCharged => _chargeTimer >= ChargeTime;

    public virtual bool CanAttack => CanFireBeforeLockOn || IsLockedOn;

    public float LockOnTimeNormalised =>
        LockOnTime > 0 ? Scalars.Clamp01(_lockOnTimer / LockOnTime)
        : HasTarget ? 1
        : 0;

    public float ChargeTimeNormalised => ChargeTime > 0 ? Scalars.Clamp01(_chargeTimer / ChargeTime) : 1;

    /// <summary>Seconds that computer pilots allow for charging. On a merge track the weapon really takes longer.</summary>
    public float TimeCharge => ChargeTime * TrackRules.Instance!.WeaponPace;

    /// <summary>The same for locking on.</summary>
    public float TimeLockOn => LockOnTime * TrackRules.Instance!.WeaponPace;

    /// <summary>Seconds that pass at least between two shots, if none is to be wasted.</summary>
    public virtual float SecondsPerShot => TimeLockOn + TimeCharge + TimeBetweenShots;

    public bool FiresAhead => FireRangeMax > 0;

    public ActorLogicShip? Target { get; protected set; }

    public virtual bool HasTarget => Target.OrNone() is { IsActorAlive: true };

    /// <summary>Whether a shot would find somebody. The ship may fire anyway.</summary>
    public bool CanHit => TargetPlace == TargetPlace.InReach;

    /// <summary>Where the nearest opponent is. Ones that are too near for computer pilots count as in reach.</summary>
    public virtual TargetPlace TargetPlace
    {
        get
        {
            if (Owner.BrainShip?.KnowledgeSysSpliner is not { } radar)
                return TargetPlace.Unknown;
            var (ahead, behind) = (WayToNearest(radar.ObjectsInFront), WayToNearest(radar.ObjectsBehind));
            return FiresAhead
                ? PlaceOf(ahead, FireRangeMax, behind, TargetPlace.Behind)
                : PlaceOf(behind, -FireRangeMin, ahead, TargetPlace.Ahead);
        }
    }

    public virtual WeaponStatus Status =>
        _restTimer > 0 ? new WeaponStatus(WeaponPhase.Resting, _restTimer / TimeBetweenShots)
        : IsLockedOn && CanHit ? new WeaponStatus(WeaponPhase.Ready)
        : LockOnTimeNormalised is > 0 and < 1 ? new WeaponStatus(WeaponPhase.LockingOn, LockOnTimeNormalised)
        : new WeaponStatus(WeaponPhase.Searching, 0);

    /// <summary>Units of ammunition left, without the one that is being fired.</summary>
    public virtual int ShotsLeft => Ammo - _numShotsTaken - (_isInAction ? 1 : 0);

    /// <summary>Whether fire has to be held: a tap isn't enough.</summary>
    public virtual bool IsHeldToFire => false;

    /// <summary>Lines with the figures that matter to developers who try the weapon out.</summary>
    public string Readings =>
        (RequiresCharge ? $"Charge Time = {TimeCharge:N2}\n" : "")
        + (RequiresLockOn ? $"LockOn Time = {TimeLockOn:N2}\n" : "")
        + OwnReadings;

    /// <summary>The lines that only some weapons have.</summary>
    protected virtual string OwnReadings => "";

    protected ActorLogicShip Owner { get; }

    protected Transform Muzzle { get; }

    [Expose]
    protected float Damage { get; private set; }

    [Expose(isKept: false)]
    protected DamageType DamageType { get; private set; }

    /// <summary>Seconds from one shot of a burst to the next.</summary>
    [Expose]
    protected float BurstRate { get; private set; }

    [Expose]
    private int Ammo { get; set; } = 1;

    [Expose("TimeCharge")]
    private float ChargeTime { get; set; }

    [Expose("TimeLockOn")]
    private float LockOnTime { get; set; }

    /// <summary>
    /// Seconds after a shot until the next one is worth it, because the first may still hit and a ship isn't slowed twice at a time. The
    /// weapon fires whenever fire is pressed.
    /// </summary>
    [Expose]
    private float TimeBetweenShots { get; set; }

    [Expose("FireBeforeLockOn")]
    private bool CanFireBeforeLockOn { get; set; }

    /// <summary>Whether the weapon fires ahead. The others are dropped for pursuers.</summary>
    public static bool IsForShipsAhead(WeaponType type) => GetWeaponBlueprint(type, level: 1)?.Read(nameof(FireRangeMax), 0) > 0;

    /// <summary>How many shots the weapon has in a race, as its button counts them.</summary>
    public static int GetShots(WeaponType type, int level) =>
        GetWeaponBlueprint(type, level)?.Read(type == WeaponType.CANNON ? nameof(BurstSize) : nameof(Ammo), 1) ?? 0;

    public static DataBlueprint? GetWeaponBlueprint(WeaponType type, int level)
    {
        string name = $"{type}_{level:00}";
        var blueprint = BlueprintLibrary.GetBlueprint(name);
        if (blueprint is null)
            Log.Warning($"{nameof(WeaponBase)}weapon bp can not be found: {name}. Each level of a weapon has its tuning in weapons.json");
        return blueprint;
    }

    /// <summary>Whether fire was ever pressed.</summary>
    public bool IsUsed { get; private set; }

    /// <summary>Whether the weapon still belongs to its ship.</summary>
    public bool IsOnShip => ReferenceEquals(Owner.Weapon, this);

    /// <summary>Presses fire once. False while the ship may not fire; each weapon adds conditions of its own.</summary>
    public virtual bool FireTap(ActorLogicSpliner? sureTarget)
    {
        if (!Owner.Fight.MayFire)
            return false;
        _fireTapped = true;
        Tapped.Raise();
        CountUse();
        return true;
    }

    public virtual void FireHold()
    {
        if (!Owner.Fight.MayFire)
            return;
        _fireHeld = true;
        CountUse();
    }

    public virtual void Update()
    {
        UpdateBestTarget();
        _restTimer -= Clock.Delta;
        _lockOnTimer = Owner.Fight.MayFire ? Advance(_lockOnTimer, LockOnTime, HasTarget) : 0;
    }

    public virtual void LateUpdate()
    {
        _chargeTimer = Owner.Fight.MayFire ? Advance(_chargeTimer, ChargeTime, _fireHeld && !_fireTapped) : 0;
        _fireHeld = false;
        _fireTapped = false;
    }

    public virtual void ShutDown() { }

    /// <summary>Whether fire is held in this frame.</summary>
    protected bool IsFireHeld => _fireHeld;

    /// <summary>The nearest ship that can be hit, ahead or level with this one.</summary>
    protected ActorLogicShip? ShipAhead =>
        Owner.BrainShip?.KnowledgeSysSpliner is { } radar && FindNearest(radar.ObjectsInFront, leastWay: 0) is { } seen ? seen.Ship : null;

    protected virtual void UpdateBestTarget() => Target = null;

    /// <summary>
    /// Does what shots have in common: lock and charge begin anew, the ship and its camera jolt if it fires ahead, and the pilot makes a remark.
    /// </summary>
    /// <param name="hasHit">Null for a projectile, which has yet to fly.</param>
    protected void CountShot(bool? hasHit = null)
    {
        _lockOnTimer = 0;
        _chargeTimer = 0;
        _restTimer = TimeBetweenShots;
        if (!_isInAction)
            Fired.Raise(Owner);
        _isInAction = true;
        if (hasHit is { } isHit)
            Landed.Raise(Owner, isHit);
        // Mines and bombs only drop, and a cloak fires nothing.
        if (FiresAhead)
        {
            Owner.Wobbler.OrNone()?.RecoilJolt();
            GameCamera.ShakeWhereWatched(Owner, decayLambda: 0.05f, intensity: 0.25f, frequency: 10);
        }
        if (!_playedVo && TrackRules.Instance!.AnnouncesWeapons)
        {
            Announce();
            _playedVo = true;
        }
        Owner.ShowSpeechBubble(positive: true);
    }

    /// <summary>A line for the log, which begins with the weapon's class. No space follows: searches in logs go by these words.</summary>
    protected string LogLine(string message) => GetType().Name + message;

    protected void LoseLock() => _lockOnTimer = 0;

    /// <summary>Takes off a unit of ammunition when its shots are over. After the last one the weapon leaves its ship.</summary>
    protected void SpendAmmo()
    {
        _isInAction = false;
        if (++_numShotsTaken >= Ammo)
            Owner.RemoveWeapon();
    }

    /// <summary>Lets the speaker name the weapon.</summary>
    public void Announce() => Sounds.Play(SoundGroups.VoWeapon(Type));

    private void CountUse()
    {
        if (IsUsed)
            return;
        IsUsed = true;
        FirstUsed.Raise(Owner);
    }

    private static TargetPlace PlaceOf(int? way, int reach, int? wayOnOtherSide, TargetPlace otherSide) =>
        way <= reach ? TargetPlace.InReach
        : way is not null ? TargetPlace.TooFar
        : wayOnOtherSide is not null ? otherSide
        : TargetPlace.Unknown;

    /// <summary>Waypoints to the nearest ship that can be hit and isn't level with this one.</summary>
    private int? WayToNearest(IReadOnlyList<RadarObject> seen) =>
        FindNearest(seen, leastWay: 1) is { } nearest ? Math.Abs(nearest.WpsDistanceAway) : null;

    private RadarObject? FindNearest(IReadOnlyList<RadarObject> seen, int leastWay)
    {
        for (int i = 0; i < seen.Count; i++)
            if (Math.Abs(seen[i].WpsDistanceAway) >= leastWay && TrackRules.Instance!.CanHit(Owner.Allegiance, seen[i].Ship))
                return seen[i];
        return null;
    }

    private static float Advance(float timer, float full, bool isFilling) =>
        Scalars.Clamp(timer + (isFilling ? Clock.Delta : -Clock.Delta * DecreaseValMultiplier), 0, full);
}
