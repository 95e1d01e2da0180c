using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>The logic part of a ship: which ship it is, its shield and hull, its weapon and the laps that it completes.</summary>
public sealed partial class ActorLogicShip : ActorLogicSpliner, IFlyingShip, IWatchable
{
    private const float TIME_DEATH = 3;
    private const float TIME_REVEAL_SHOWCASE = 8;
    private const float TIME_BETWEEN_SPEECH = 5;
    private const string DEBUG_LOG_PREFIX = "ActorLogicShip - ";

    public Transform? _transNose;
    public Transform? _transTail;
    public Transform[] _transMuzzles = [];

    private ActorDataShip? _actorDataShip;
    private ActorVisualShip? _actorVisShip;
    private BankManager? _bankManager;
    private Wobbler? _wobbler;
    private ShipMarker? _marker;
    private eItemID _mergeItemId;
    private int _shipLevel = 1;
    private float _timerDeath;
    private float _timerRevealShowcase;
    private float _timerSpeech;

    /// <summary>The ship has flown a whole lap of a merge track.</summary>
    public event Action<ActorLogicShip>? _OnMergeModeLapCompleted;

    public ActorDataShip _pActorDataShip => _actorDataShip ??= Get<ActorDataShip>()!;

    public ActorVisualShip? _pActorVisualShip => _actorVisShip ??= Get<ActorVisualShip>();

    public BrainShip? _pBrainShip => (BrainShip?)_pBrain;

    public Wobbler? _pWobbler => _wobbler ??= GetInChildren<Wobbler>(includeInactive: true);

    public ShipMarker? _pMarker => _marker.OrNone();

    public WeaponBase? _pWeapon { get; private set; }

    public bool _pHasWeaponValid => _pWeapon is not null;

    public bool _pIsAllowedToCollectPickups =>
        _pAllegiance == eAllegiance.PLAYER && ControllerGameMode._pGameMode == ControllerGameMode.eGameMode.MERGE;

    public override bool _pIsTargetable => true;

    public override bool _pIsCloaked => _pActorDataShip.CheckFlagShip(eShipFlags.CLOAK_ON);

    /// <summary>The ship's definition, which gives its stats.</summary>
    public Ship? _pShipData { get; private set; }

    public eItemID _pMergeItemId
    {
        get => _mergeItemId;
        set
        {
            _mergeItemId = value;
            _pShipData = GameData._pInstance.GetShipData(value);
            RefillShield();
        }
    }

    public int _pShipLevel
    {
        get => _shipLevel;
        set
        {
            _shipLevel = value;
            RefillShield();
        }
    }

    public Transform _pTransNose => _transNose.OrNone() ?? _pTargetTrans;

    public Transform _pTransTail => _transTail.OrNone() ?? Transform;

    public Transform[] _pMuzzles => _transMuzzles.Length > 0 ? _transMuzzles : _transMuzzles = [_pTransNose];

    public float _pTurnAheadSeverity => _bankManager?._pTurnAheadSeverity ?? 0;

    public float _pBankAmountNormalised => _bankManager?._pBankAmountNormalised ?? 0;

    public float _pAngleBetweenTurnAndLookAt => _bankManager?._pAngleBetweenTurnAndLookAt ?? 0;

    public float _pStatBasedSpeedOnTurnProportion => _pActorDataShip._pStatBasedSpeedOnTurnProportion;

    bool IWatchable.IsPlayers => _pAllegiance == eAllegiance.PLAYER;

    IWatchable? IWatchable.FiredBy => null;

    public override void InitialiseActor(params object[] initData)
    {
        base.InitialiseActor(initData);
        _shipShieldMultiplier = 1;
        _pActorDataShip.ClearFlagsShip();
        _timerRevealShowcase = 0;
        _timerDeath = 0;
        if (_bankManager is null)
        {
            _bankManager = new BankManager(this);
            _bankManager._OnFullyBanked += LeanInFully;
        }
        if (_pModel.OrNone() is { } model)
            _bankManager.Initialise(model);
    }

    public int GetStat(eShipStat stat) => _pShipData?.GetStat(stat, _shipLevel)._finalValue ?? 0;

    /// <summary>A ship has one weapon; a second one is refused.</summary>
    public bool AttachWeapon(eWeaponType weaponType, int level)
    {
        if (_pWeapon is not null)
        {
            Log.Info(DEBUG_LOG_PREFIX + "already has weapon, request to attach new one ignored.", this);
            return false;
        }
        if (WeaponFactory.Create(weaponType, this, level) is not { } made)
        {
            Log.Warning(DEBUG_LOG_PREFIX + "AttachWeapon - attachment failed. ", this);
            return false;
        }
        _pWeapon = made.Weapon;
        if (made.AttackBehaviour != eBehaviourProject.NONE)
            _pBrain?.PushBehaviour(made.AttackBehaviour, eBType.ATTACK, replace: true, made.Weapon);
        return true;
    }

    public void RemoveWeapon()
    {
        _pWeapon?.ShutDown();
        _pWeapon = null;
    }

    public void MergeModeLapCompleted() => _OnMergeModeLapCompleted.Raise(this);

    /// <summary>For some seconds the cameras prefer this ship.</summary>
    public void OnShipRevealShowcase()
    {
        _timerRevealShowcase = TIME_REVEAL_SHOWCASE;
        SetPointOfInterest(ePointOfInterestType.PLAYER_SHIP_REVEAL, true);
    }

    public void AddShipMarker()
    {
        if (PooledEffects.Show(ePooledObjectType.SHIP_MARKER, _pPosition, Quaternion.Identity).OrNone()?.Get<ShipMarker>() is not { } marker)
            return;
        _marker = marker;
        marker.SetUpForUse(this);
    }

    public void ShowSpeechBubble(bool positive)
    {
        if (_timerSpeech > 0 || _pMarker is { _pIsVisible: true })
            return;
        if (PooledEffects.Show(ePooledObjectType.SPEECH_BUBBLE, _pPosition, Quaternion.Identity).OrNone()?.Get<SpeechBubble>() is not { } bubble)
            return;
        bubble.SetUpForUse(this, positive);
        _timerSpeech = TIME_BETWEEN_SPEECH;
    }

    internal void SetPointOfInterest(ePointOfInterestType type, bool isInteresting)
    {
        if (isInteresting)
            ControllerPointOfInterest._pInstance.OrNone()?.RegisterPointOfInterest(this, type);
        else
            ControllerPointOfInterest._pInstance.OrNone()?.UnregisterPointOfInterest(this, type);
    }

    protected override void OnUpdate()
    {
        bool isWreck = _pIsDead && _pMovementSystem is not { _pIsPlayingAnyMove: true };
        if (isWreck)
        {
            WaitForReturn();
            return;
        }
        UpdateShowcase();
        _bankManager?.Update(_pSpeed, _pMovementSystem is { _pMoveControllingOrientation: true });
        _pWeapon?.Update();
        if (_pSpeedData is { } speed)
        {
            _pActorDataShip.SetFlagShip(eShipFlags.SHOCKWAVED, speed.HasModifierOfType(eSpeedModifier.SHOCKWAVE));
            _pActorDataShip.SetFlagShip(eShipFlags.HAS_SPEEDBOOST, speed.HasModifierOfType(eSpeedModifier.SPEEDBOOST));
        }
        base.OnUpdate();
        if (_timerSpeech > 0)
            _timerSpeech -= Clock.UnscaledDelta;
    }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        _bankManager?.PhysicsStep();
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        _pWeapon?.LateUpdate();
    }

    protected override void DisposeOfActorObject()
    {
        RemoveWeapon();
        _pActorDataShip.ClearFlagsShip();
        DropMarker();
        base.DisposeOfActorObject();
    }

    protected override void OnDestroyed()
    {
        DropMarker();
        RemoveWeapon();
        base.OnDestroyed();
    }

    private void LeanInFully()
    {
        if (ControllerGameMode._pGameModeIsMerge)
            _pActorDataShip.SetFlagShip(eShipFlags.ONOMAT_TRIGGER, true);
    }

    private void WaitForReturn()
    {
        _timerDeath += Clock.Delta * GlobalDefines._timeScaleSpliner;
        if (_timerDeath < TIME_DEATH)
            return;
        SetPointOfInterest(ePointOfInterestType.SHIP_ABOUT_TO_EXPLODE, false);
        ReturnActor();
    }

    private void UpdateShowcase()
    {
        if (_timerRevealShowcase <= 0)
            return;
        _timerRevealShowcase -= Clock.Delta * GlobalDefines._timeScaleSpliner;
        if (_timerRevealShowcase <= 0)
            SetPointOfInterest(ePointOfInterestType.PLAYER_SHIP_REVEAL, false);
    }

    private void DropMarker()
    {
        _pMarker.OrNone()?.Finish();
        _marker = null;
    }
}
