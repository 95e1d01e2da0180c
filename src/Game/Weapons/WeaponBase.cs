using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Weapons;

/// <summary>
/// A ship's weapon. It locks on to its target by itself, charges while fire is held, and leaves the ship when its
/// ammunition is spent. Its tuning comes from a blueprint for its type and level.
/// </summary>
public abstract partial class WeaponBase
{
    private const string DebugLogPrefix = "WeaponBase";

    /// <summary>Lock and charge are lost faster than they were won.</summary>
    private const float DecreaseValMultiplier = 2;
    private const float AllAiStatMultiplier = 0.25f;

    private readonly float _chargeTime;
    private readonly float _lockOnTime;
    private readonly bool _canFireBeforeLockOn;
    private readonly int _ammo;
    private float _chargeTimer;
    private float _lockOnTimer;
    private bool _fireHeld;
    private bool _fireTapped;
    private int _numShotsTaken;
    private bool _playedVo;

    protected WeaponBase(WeaponType type, ActorLogicShip owner, Transform muzzle, int level)
    {
        Type = type;
        Owner = owner;
        Muzzle = muzzle;
        Level = level;
        Blueprint = GetWeaponBlueprint(type, level);
        _chargeTime = Read("TimeCharge", 0f);
        _lockOnTime = Read("TimeLockOn", 0f);
        FireRangeMin = Read("FireRangeMin", 4);
        FireRangeMax = Read("FireRangeMax", 100);
        BlastRadius = Read("BlastRadius", 12f);
        _canFireBeforeLockOn = Blueprint is not null && Blueprint.TryGetBool("FireBeforeLockOn", out bool canFire) && canFire;
        Damage = Read("Damage", 0f);
        DamageType = Read("DamageType", 0);
        _ammo = Read("Ammo", 1);
    }

    /// <summary>In races only while the race is on.</summary>
    public static bool WeaponsValidForUse =>
        !ControllerGameMode.GameModeIsRaceType || ControllerRace.ChallengeBehaviour is { State: ChallengeBehaviour.ChallengeState.Racing };

    public WeaponType Type { get; }

    public int Level { get; }

    /// <summary>Waypoints along the track.</summary>
    public int FireRangeMin { get; }

    public int FireRangeMax { get; }

    public bool RequiresLockOn => _lockOnTime > 0;

    public bool IsLockedOn => _lockOnTime <= 0 || (HasTarget && _lockOnTimer >= _lockOnTime);

    public bool IsCharged => _chargeTimer >= _chargeTime;

    public bool CanAttack => _canFireBeforeLockOn || IsLockedOn;

    public float LockOnTimeNormalised =>
        _lockOnTime > 0 ? Scalars.Clamp01(_lockOnTimer / _lockOnTime)
        : HasTarget ? 1
        : 0;

    public float ChargeTimeNormalised => _chargeTime > 0 ? Scalars.Clamp01(_chargeTimer / _chargeTime) : 1;

    public float TimeCharge => _chargeTime * TimeFactor;

    public float TimeLockOn => _lockOnTime * TimeFactor;

    public ActorLogicShip? TargetShip { get; protected set; }

    public virtual bool HasTarget => TargetShip.OrNone() is { IsActorAlive: true };

    protected ActorLogicShip Owner { get; }

    protected Transform Muzzle { get; }

    protected DataBlueprint? Blueprint { get; }

    protected float BlastRadius { get; }

    protected float Damage { get; }

    protected int DamageType { get; }

    private static float TimeFactor => ControllerGameMode.Current == ControllerGameMode.GameMode.Merge ? AllAiStatMultiplier : 1;

    public static DataBlueprint? GetWeaponBlueprint(WeaponType type, int level)
    {
        string name = $"{type}_{level:00}";
        var blueprint = BlueprintManager.GetBlueprint(name);
        if (blueprint is null)
            Log.Warning($"{DebugLogPrefix}weapon bp can not be found: {name}");
        return blueprint;
    }

    /// <summary>False when it doesn't fire now.</summary>
    public virtual bool FireTap(ActorLogicSpliner? targetOverride)
    {
        if (!WeaponsValidForUse)
            return false;
        _fireTapped = true;
        return CanAttack;
    }

    /// <summary>To be called in every frame in which fire is held.</summary>
    public virtual void FireHold()
    {
        if (WeaponsValidForUse)
            _fireHeld = true;
    }

    public virtual void Update()
    {
        UpdateBestTarget();
        if (!WeaponsValidForUse)
            _lockOnTimer = 0;
        else
            _lockOnTimer = Advance(_lockOnTimer, _lockOnTime, HasTarget);
    }

    public virtual void LateUpdate()
    {
        if (!WeaponsValidForUse)
            _chargeTimer = 0;
        else
            _chargeTimer = Advance(_chargeTimer, _chargeTime, _fireHeld && !_fireTapped);
        _fireHeld = false;
        _fireTapped = false;
    }

    /// <summary>It leaves its ship.</summary>
    public virtual void ShutDown() { }

    protected virtual void UpdateBestTarget() => TargetShip = null;

    /// <summary>What all shots have in common: lock and charge start anew, the pilot has something to say.</summary>
    protected void CountShot()
    {
        _lockOnTimer = 0;
        _chargeTimer = 0;
        if (!ControllerGameMode.GameModeIsRaceType)
            return;
        Owner.ShowSpeechBubble(positive: true);
        if (!_playedVo)
            Announce();
        _playedVo = true;
    }

    /// <summary>One of the shots that the ammunition counts is over; after the last one the weapon leaves its ship.</summary>
    protected void SpendAmmo()
    {
        if (++_numShotsTaken >= _ammo)
            Owner.RemoveWeapon();
    }

    protected float Read(string key, float fallback) => Blueprint is not null && Blueprint.TryGetFloat(key, out float value) ? value : fallback;

    protected int Read(string key, int fallback) => Blueprint is not null && Blueprint.TryGetInt(key, out int value) ? value : fallback;

    /// <summary>The speaker names the weapon over the noise of the race.</summary>
    private void Announce()
    {
        if (SoundFacade.Instance.OrNone() is not { } sound)
            return;
        sound.PlayOneShotSFX(Type == WeaponType.ROCKET ? "VO_WEAPONS_ROCKETS" : $"VO_WEAPONS_{Type}");
        sound.DipVolume(SoundFacade.Group.SfxGame, 0.5f, 0.1f, 0.35f, 0.35f);
        sound.DipVolume(SoundFacade.Group.MusicMaster, 0.5f, 0.1f, 0.35f, 0.35f);
    }

    private static float Advance(float timer, float full, bool isFilling) =>
        Scalars.Clamp(timer + (isFilling ? Clock.Delta : -Clock.Delta * DecreaseValMultiplier), 0, full);
}
