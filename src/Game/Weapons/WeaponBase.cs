using DataBlueprints;
using GameDefines;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.App.Audio;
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
    private const string DEBUG_LOG_PREFIX = "WeaponBase";

    /// <summary>Lock and charge are lost faster than they were won.</summary>
    private const float DECREASE_VAL_MULTIPLER = 2;
    private const float ALL_AI_STAT_MULTIPLIER = 0.25f;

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

    protected WeaponBase(eWeaponType type, ActorLogicShip owner, Transform muzzle, int level)
    {
        _pType = type;
        Owner = owner;
        Muzzle = muzzle;
        _pLevel = level;
        Blueprint = GetWeaponBlueprint(type, level);
        _chargeTime = Read("TimeCharge", 0f);
        _lockOnTime = Read("TimeLockOn", 0f);
        _pFireRangeMin = Read("FireRangeMin", 4);
        _pFireRangeMax = Read("FireRangeMax", 100);
        BlastRadius = Read("BlastRadius", 12f);
        _canFireBeforeLockOn = Blueprint is not null && Blueprint.TryGetBool("FireBeforeLockOn", out bool canFire) && canFire;
        Damage = Read("Damage", 0f);
        DamageType = Read("DamageType", 0);
        _ammo = Read("Ammo", 1);
    }

    /// <summary>In races only while the race is on.</summary>
    public static bool _pWeaponsValidForUse =>
        !ControllerGameMode._pGameModeIsRaceType || ControllerRace._pChallengeBehaviour is { _pState: ChallengeBehaviour.eState.RACING };

    public eWeaponType _pType { get; }

    public int _pLevel { get; }

    /// <summary>Waypoints along the track.</summary>
    public int _pFireRangeMin { get; }

    public int _pFireRangeMax { get; }

    public bool _pRequriesLockOn => _lockOnTime > 0;

    public bool _pIsLockedOn => _lockOnTime <= 0 || (_pHasTarget && _lockOnTimer >= _lockOnTime);

    public bool _pIsCharged => _chargeTimer >= _chargeTime;

    public bool _pCanAttack => _canFireBeforeLockOn || _pIsLockedOn;

    public float _pLockOnTimeNormalised =>
        _lockOnTime > 0 ? Scalars.Clamp01(_lockOnTimer / _lockOnTime)
        : _pHasTarget ? 1
        : 0;

    public float _pChargeTimeNormalised => _chargeTime > 0 ? Scalars.Clamp01(_chargeTimer / _chargeTime) : 1;

    public float _pTimeCharge => _chargeTime * TimeFactor;

    public float _pTimeLockOn => _lockOnTime * TimeFactor;

    public ActorLogicShip? _pTargetShip { get; protected set; }

    public virtual bool _pHasTarget => _pTargetShip.OrNone() is { _pIsAlive: true };

    protected ActorLogicShip Owner { get; }

    protected Transform Muzzle { get; }

    protected DataBlueprint? Blueprint { get; }

    protected float BlastRadius { get; }

    protected float Damage { get; }

    protected int DamageType { get; }

    private static float TimeFactor => ControllerGameMode._pGameMode == ControllerGameMode.eGameMode.MERGE ? ALL_AI_STAT_MULTIPLIER : 1;

    public static DataBlueprint? GetWeaponBlueprint(eWeaponType type, int level)
    {
        string name = $"{type}_{level:00}";
        var blueprint = BlueprintManager.GetBlueprint(name);
        if (blueprint is null)
            Log.Warning($"{DEBUG_LOG_PREFIX}weapon bp can not be found: {name}");
        return blueprint;
    }

    /// <summary>False when it doesn't fire now.</summary>
    public virtual bool FireTap(ActorLogicSpliner? targetOverride)
    {
        if (!_pWeaponsValidForUse)
            return false;
        _fireTapped = true;
        return _pCanAttack;
    }

    /// <summary>To be called in every frame in which fire is held.</summary>
    public virtual void FireHold()
    {
        if (_pWeaponsValidForUse)
            _fireHeld = true;
    }

    public virtual void Update()
    {
        UpdateBestTarget();
        if (!_pWeaponsValidForUse)
            _lockOnTimer = 0;
        else
            _lockOnTimer = Advance(_lockOnTimer, _lockOnTime, _pHasTarget);
    }

    public virtual void LateUpdate()
    {
        if (!_pWeaponsValidForUse)
            _chargeTimer = 0;
        else
            _chargeTimer = Advance(_chargeTimer, _chargeTime, _fireHeld && !_fireTapped);
        _fireHeld = false;
        _fireTapped = false;
    }

    /// <summary>It leaves its ship.</summary>
    public virtual void ShutDown() { }

    protected virtual void UpdateBestTarget() => _pTargetShip = null;

    /// <summary>What all shots have in common: lock and charge start anew, the pilot has something to say.</summary>
    protected void CountShot()
    {
        _lockOnTimer = 0;
        _chargeTimer = 0;
        if (!ControllerGameMode._pGameModeIsRaceType)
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
        if (SoundFacade._pInstance.OrNone() is not { } sound)
            return;
        sound.PlayOneShotSFX(_pType == eWeaponType.ROCKET ? "VO_WEAPONS_ROCKETS" : $"VO_WEAPONS_{_pType}");
        sound.DipVolume(SoundFacade.eGroup.SFX_GAME, 0.5f, 0.1f, 0.35f, 0.35f);
        sound.DipVolume(SoundFacade.eGroup.MUSIC_MASTER, 0.5f, 0.1f, 0.35f, 0.35f);
    }

    private static float Advance(float timer, float full, bool isFilling) =>
        Scalars.Clamp(timer + (isFilling ? Clock.Delta : -Clock.Delta * DECREASE_VAL_MULTIPLER), 0, full);
}
