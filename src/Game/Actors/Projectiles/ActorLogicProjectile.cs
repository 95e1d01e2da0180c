using GameDefines;
using OrvikActor;
using OrvikEngine;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>How a shot is sent out. Times, ranges and blasts of -1 and 0 mean none.</summary>
public readonly record struct ProjectileLaunch(
    eWeaponType Weapon,
    ePooledObjectType Pool,
    int OwnerActorId,
    int TargetActorId,
    float Damage,
    int DamageType,
    float TimeLifeMax,
    float DistanceMax,
    float RadiusBlast
);

/// <summary>A shot on its way. It ends on a ship, at the edge of the track, after its range or with its time.</summary>
public class ActorLogicProjectile : ActorLogicSpliner, IWatchable
{
    private const float TIME_DEATH = 2;
    private const float Unlimited = -1;

    private static readonly List<ActorLogicShip> _hitByBlast = [];

    public ePooledObjectType _detonateFx = ePooledObjectType.INVALID;
    public string _soundGroupIdTraveling = "";
    public string _soundGroupIdDetonate = "";

    private ProjectileLaunch _launch;
    private ActorLogicBase? _ownerActor;
    private AudioSource? _travelingAudioSource;
    private bool _active;
    private float _timeDeath;

    static ActorLogicProjectile() =>
        StaticState.OnReset(() =>
        {
            _OnProjectileFired = null;
            _OnProjectileDestroyed = null;
        });

    public static event Action<ActorLogicProjectile>? _OnProjectileFired;

    public static event Action<ActorLogicProjectile>? _OnProjectileDestroyed;

    public int _pOwnerActorId => _launch.OwnerActorId;

    public eWeaponType _pWeaponType => _launch.Weapon;

    public float _pDistMax => _launch.DistanceMax;

    public bool _pHasHit { get; private set; }

    protected float TimeLived { get; private set; }

    protected float TimeLeft => _launch.TimeLifeMax == Unlimited ? float.MaxValue : _launch.TimeLifeMax - TimeLived;

    protected bool IsTimeOver => TimeLeft <= 0;

    /// <summary>For mines and bombs the range is how far they reach, not how far they fly.</summary>
    private bool IsDropped => _launch.Weapon is eWeaponType.MINES or eWeaponType.BOMB;

    bool IWatchable.IsPlayers => _pAllegiance == eAllegiance.PLAYER;

    IWatchable? IWatchable.FiredBy => _ownerActor.OrNone() as IWatchable;

    public override void InitialiseActor(params object[] initData)
    {
        base.InitialiseActor(initData);
        _active = false;
        TimeLived = 0;
        _timeDeath = 0;
        _pHasHit = false;
    }

    public void SetUpAndGo(ProjectileLaunch launch)
    {
        _launch = launch;
        Object.SetActive(true);
        _pModel.OrNone()?.Object.SetActive(true);
        ActorDataBase.FindActor(launch.OwnerActorId, out _ownerActor);
        if (_pBrain is { } brain)
        {
            brain._pAllegiance = _ownerActor.OrNone()?._pAllegiance ?? eAllegiance.NEUTRAL;
            brain._pIdActorBestTarget = launch.TargetActorId;
        }
        _active = true;
        if (_soundGroupIdTraveling.Length > 0)
            _travelingAudioSource = SoundFacade._pInstance.OrNone()?.PlayLoopingSFX(_soundGroupIdTraveling, Transform);
        if (!IsDropped)
            _OnProjectileFired.Raise(this);
    }

    /// <param name="ship">Who was hit, if anybody.</param>
    public virtual void Detonate(ActorLogicShip? ship)
    {
        if (!_active)
            return;
        _active = false;
        if (ship)
            Hit(ship!);
        if (_launch.RadiusBlast > 0)
            HitAllInBlast(ship);
        var effect = PooledEffects.Show(_detonateFx, _pPosition, _pRotation);
        if (ship)
            effect?.Get<PooledEffect>()?.FlyWith(ship!._pTargetTrans);
        StopSound();
        if (_soundGroupIdDetonate.Length > 0)
            SoundFacade._pInstance.OrNone()?.PlayOneShotSFX(_soundGroupIdDetonate, _pPosition);
        OnDeath(quiet: false, 0, GlobalDefines.INVALID_ID);
    }

    public override void OnDeath(bool quiet, int damageType, int killerId)
    {
        base.OnDeath(quiet, damageType, killerId);
        _active = false;
        StopSound();
        _pModel.OrNone()?.Object.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (_pIsDead)
        {
            _timeDeath += Clock.Delta * GlobalDefines._timeScaleSpliner;
            if (_timeDeath >= TIME_DEATH && _pIsInUse)
                ReturnActor();
            return;
        }
        base.OnUpdate();
        if (!_active)
            return;
        if (ControllerGameMode._pGameModeIsRaceType && ControllerRace._pChallengeBehaviour is not { _pState: ChallengeBehaviour.eState.RACING })
            OnDeath(quiet: true, 0, GlobalDefines.INVALID_ID);
        else
            UpdateLife();
    }

    /// <summary>Its scene may go while it flies.</summary>
    protected override void OnDisabled() => StopSound();

    protected override void DisposeOfActorObject()
    {
        _OnProjectileDestroyed.Raise(this);
        if (PoolHubLocal._pInstance.OrNone()?.ReturnInstance(Object.InstanceId, _launch.Pool) != true)
            base.DisposeOfActorObject();
    }

    protected virtual void UpdateLife()
    {
        Age();
        bool isTooFar = !IsDropped && _launch.DistanceMax != Unlimited && _pDistTravelled >= _launch.DistanceMax;
        if (IsTimeOver || isTooFar || IsAtEdge())
            Detonate(null);
    }

    protected void Age() => TimeLived += Clock.Delta * GlobalDefines._timeScaleSpliner;

    /// <summary>In races a hit hurts, and without a shield the ship tumbles; on a merge track it makes a spectacle.</summary>
    protected void Hit(ActorLogicShip ship)
    {
        _pHasHit = true;
        if (ControllerGameMode._pGameMode != ControllerGameMode.eGameMode.MERGE)
        {
            ship.TakeDamage(_launch.Damage, _pPosition, -_pForward, _launch.OwnerActorId, quiet: false, _launch.DamageType);
            if (ship._pShieldHealthNorm <= 0)
                ship._pMovementSystem?.PlayMove(MoveShipCrashAnim.MOVE_STATIC_HASH, abortCurrentIfPoss: false, queueOtherwise: false);
            return;
        }
        uint move = ship._pAllegiance == eAllegiance.PLAYER ? MoveShipCrashAnim.MOVE_STATIC_HASH : MoveShipRollOut.MOVE_STATIC_HASH;
        ship._pMovementSystem?.PlayMove(move, abortCurrentIfPoss: true, queueOtherwise: true);
    }

    private bool IsAtEdge() =>
        _pTrackData is { } track
        && track._pPosTrack == (track._pOnRightSideOfTrack ? track._pPosTrackBoundaryRight : track._pPosTrackBoundaryLeft);

    private void HitAllInBlast(ActorLogicShip? hitDirectly)
    {
        ActorDataShip.GetAllShipsWithinRange(_pPosition, _launch.RadiusBlast, _hitByBlast);
        foreach (var ship in _hitByBlast)
            if (!ReferenceEquals(ship, hitDirectly) && ship._pAllegiance != eAllegiance.NEUTRAL && ship._pAllegiance != _pAllegiance)
                Hit(ship);
    }

    private void StopSound()
    {
        if (!_travelingAudioSource)
            return;
        SoundFacade._pInstance.OrNone()?.StopLoopingAudioByAudioSource(_travelingAudioSource);
        _travelingAudioSource = null;
    }
}
