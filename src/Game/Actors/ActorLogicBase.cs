using System.Numerics;
using DataBlueprints;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace OrvikActor;

/// <summary>The logic part of an actor: whether it lives, its health, its brain, and its way from the pool and back.</summary>
public class ActorLogicBase : Component, IPooledActor
{
    private const float StillLimit = 0.00001f;

    /// <summary>What others aim at, instead of the actor's own place.</summary>
    public Transform? _targetMarker;

    public Transform? _lookOrigin;

    private readonly List<ActorLogicBase> _childrenActors = [];
    private bool _alive = true;
    private bool _inUse = true;
    private bool _hasInitialised;
    private float _healthCurrent;
    private Vector3 _actorLastPos;
    private ActorDataBase? _actorData;
    private ActorVisualBase? _actorVis;

    static ActorLogicBase() => StaticState.OnReset(() => _OnActorDeathAny = null);

    /// <summary>Before the actor's own event: the id of who died.</summary>
    public static event Action<int>? _OnActorDeathAny;

    public event Action<int>? _OnActorDeathThis;

    /// <summary>The actor survived damage: how much and of which kind.</summary>
    public event Action<float, int>? _OnActorDamageThis;

    public ActorDataBase _pActorData => _actorData ??= Get<ActorDataBase>()!;

    public ActorVisualBase? _pActorVisual => _actorVis ??= Get<ActorVisualBase>();

    public int _pIdActor => _pActorData._pIdActor;

    public BrainActorBase? _pBrain { get; private set; }

    public MovementSystemBase? _pMovementSystem => _pActorVisual.OrNone()?._pMovementSystem;

    /// <summary>To be set before the actor wakes.</summary>
    public DataBlueprint? _pDataBlueprint
    {
        set => _pActorData._pBlueprint = value;
    }

    public bool _pIsPlayer { get; set; }

    public bool _pFirstUpdate { get; private set; }

    /// <summary>Seconds alive and in use.</summary>
    public float _pTimeAlive { get; private set; }

    public bool _pIsInUse
    {
        get => _inUse;
        set
        {
            _inUse = value;
            _pActorData.SetFlag(eFlagsActorBase.IN_USE, value);
        }
    }

    public bool _pIsAlive
    {
        get => _alive && _inUse;
        set
        {
            _alive = value;
            _pActorData.SetFlag(eFlagsActorBase.IS_ALIVE, value);
            if (!value)
                _pTimeAlive = 0;
        }
    }

    public bool _pIsDead => !_pIsAlive;

    public virtual bool _pIsTargetable => false;

    public virtual bool _pIsCloaked => false;

    public bool _pIsAttacking => _pMovementSystem?._pIsAttacking ?? false;

    public bool _pIsMoving => _pVelocity.Length() > StillLimit;

    public float _pHealth
    {
        get => _healthCurrent;
        set => _healthCurrent = Scalars.Clamp(value, 0, _pHealthMax);
    }

    public float _pHealthMax => _pActorData._pHealthMaxBase;

    public float _pHealthNormalised => _pHealthMax > 0 ? _pHealth / _pHealthMax : 0;

    public virtual float _pSpeed => _pVelocity.Length();

    /// <summary>As measured over the last frame.</summary>
    public Vector3 _pVelocity { get; private set; }

    public Vector3 _pPosition
    {
        get => Transform.Position;
        set => Transform.Position = value;
    }

    public Quaternion _pRotation
    {
        get => Transform.Rotation;
        set => Transform.Rotation = value;
    }

    public Vector3 _pForward
    {
        get => Transform.Forward;
        set => Transform.Forward = value;
    }

    public Vector3 _pRight => Transform.Right;

    public Vector3 _pUp => Transform.Up;

    public Transform _pTargetTrans => _targetMarker.OrNone() ?? Transform;

    public Vector3 _pTargetPos => _pTargetTrans.Position;

    public Vector3 _pLookOrigin => _lookOrigin.OrNone()?.Position ?? _pTargetPos;

    public virtual eAllegiance _pAllegiance => _pBrain?._pAllegiance ?? eAllegiance.NEUTRAL;

    public bool _pHasTargetValid => _pBrain?._pHasTargetValid ?? false;

    protected Vector3 LastPosition => _actorLastPos;

    public virtual void InitialiseActor(params object[] initData)
    {
        _pIsInUse = true;
        _pIsAlive = true;
        _pFirstUpdate = true;
        _hasInitialised = true;
        _pHealth = _pHealthMax;
        _pBrain?.Initialise();
        _pActorVisual.OrNone()?.InitialiseActorVisual();
        _pActorData.ClearFlags();
        _actorLastPos = _pPosition;
        foreach (var child in _childrenActors)
            if (child)
                child.Object.SetActive(true);
    }

    /// <summary>Ends the actor's use: it goes back to its pool or is destroyed.</summary>
    public void ReturnActor()
    {
        _hasInitialised = false;
        _pIsInUse = false;
        _pBrain?.RevertToDefaultBehaviours(eBType.NUM_BTYPE);
        _pActorVisual.OrNone()?.ReturnActor();
        foreach (var child in _childrenActors)
            if (child)
                child.ReturnActor();
        DisposeOfActorObject();
    }

    public void RegisterChildActor(ActorLogicBase? child)
    {
        if (child && !_childrenActors.Contains(child!))
            _childrenActors.Add(child!);
    }

    /// <param name="damageType">Passed on; the base treats all kinds alike.</param>
    public virtual void TakeDamage(float amount, Vector3 pos, Vector3 normal, int damagerActorId, bool quiet = false, int damageType = 0)
    {
        if (_pIsDead)
            return;
        _pActorVisual.OrNone()?.TakeDamage(amount, pos, normal, damageType, damagerActorId);
        if (_pHealthMax < 0)
            return;
        _pHealth -= amount;
        if (_pHealth <= 0)
            OnDeath(quiet, damageType, damagerActorId);
        else if (!quiet)
            RaiseDamage(amount, damageType);
    }

    /// <summary>An actor dies once per use. It stays in the scene until its kind returns it.</summary>
    public virtual void OnDeath(bool quiet, int damageType, int killerId)
    {
        if (!_pIsAlive)
            return;
        _pIsAlive = false;
        _OnActorDeathAny.Raise(_pIdActor);
        _OnActorDeathThis.Raise(_pIdActor);
        _pActorVisual.OrNone()?.OnDeath(quiet, damageType, killerId);
        _pBrain?.OnOwnerDeath();
    }

    public void Teleport(Vector3 position, Vector3 direction)
    {
        _pPosition = position;
        _pForward = direction;
        StopAllMovement();
    }

    public void StopAllMovement() => _pBrain?.IssueMoveOrder(_pPosition, 1);

    protected virtual void DisposeOfActorObject() => Object.Destroy();

    protected void RaiseDamage(float amount, int damageType) => _OnActorDamageThis.Raise(amount, damageType);

    protected override void OnCreated()
    {
        _pActorData.EnsureBlueprint();
        _pBrain ??= BrainFactory.Create(this, _pActorData._pBlueprint);
    }

    protected override void OnEnabled()
    {
        if (!_hasInitialised)
            InitialiseActor();
    }

    protected override void OnUpdate()
    {
        if (!_pIsAlive)
            return;
        _pTimeAlive += Clock.Delta;
        if (_pFirstUpdate)
            _actorLastPos = _pPosition;
        _pFirstUpdate = false;
        _pBrain?.Update();
    }

    protected override void OnPhysicsStep()
    {
        _pActorData.SetFlag(eFlagsActorBase.IN_USE, _inUse);
        _pActorData.SetFlag(eFlagsActorBase.IS_ALIVE, _alive);
        if (_pIsAlive)
            _pBrain?.PhysicsStep();
    }

    protected override void OnLateUpdate()
    {
        if (!_pIsAlive)
            return;
        if (Clock.Delta > 0)
            _pVelocity = (_pPosition - _actorLastPos) / Clock.Delta;
        _pBrain?.LateUpdate();
        _actorLastPos = _pPosition;
    }

    protected override void OnDestroyed() => _pBrain?.Kill();
}
