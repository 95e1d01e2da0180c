using System.Numerics;
using DataBlueprints;
using GameDefines;
using OrvikActor;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>The AI of one actor: its side, its target, and stacks of behaviours that steer and fight.</summary>
public abstract class BrainActorBase
{
    protected const int NoTarget = -1;

    private const string DEBUG_LOG_PREFIX = "BrainActorBase - ";

    private static readonly (string Key, eBType Type)[] DefaultKeys =
    [
        ("Behave_Root", eBType.ROOT),
        ("Behave_Move", eBType.MOVE),
        ("Behave_Attack", eBType.ATTACK),
        ("Behave_Misc", eBType.MISC),
    ];

    private readonly BehaviourStacks _stacks;
    private readonly DataBlueprint _blueprint;
    private ActorLogicBase? _target;
    private bool _shouldUpdate;
    private Vector3 _destinationPos;

    protected BrainActorBase(ActorLogicBase owner, DataBlueprint blueprint)
    {
        _pOwnerActor = owner;
        _blueprint = blueprint;
        _stacks = new BehaviourStacks(this);
    }

    public ActorLogicBase _pOwnerActor { get; }

    public eAllegiance _pAllegiance { get; set; } = eAllegiance.NEUTRAL;

    /// <summary>-1 for none.</summary>
    public int _pIdActorBestTarget { get; set; } = NoTarget;

    public bool _pHasTarget => _target;

    public bool _pHasTargetValid => _target is { Object.IsActiveInHierarchy: true, _pIsAlive: true };

    public Vector3 _pDestinationPos => _destinationPos;

    public BehaveBase? _pMoveBehaviour => _stacks.Top(eBType.MOVE);

    /// <summary>To be read only with a valid target.</summary>
    public TargetInfo _pTargetInfo
    {
        get
        {
            var target = _target!;
            var way = target._pTargetPos - _pOwnerActor._pLookOrigin;
            var (distance, threat) = Judge(target);
            return new TargetInfo(target, target._pTargetPos, Vectors.Normalise(way), way.Length(), distance, threat);
        }
    }

    /// <summary>Each time the actor comes into use.</summary>
    public virtual void Initialise()
    {
        _pIdActorBestTarget = NoTarget;
        _target = null;
        _stacks.Remove(eBType.NUM_BTYPE);
        PopulateDataFromBlurprint();
        _shouldUpdate = true;
        _stacks.RevertToDefault(eBType.NUM_BTYPE);
    }

    public void Update()
    {
        if (!_shouldUpdate)
            return;
        UpdateKnowledge();
        UpdateTarget();
        _stacks.Update();
        OnUpdated();
    }

    public virtual void PhysicsStep() { }

    public virtual void LateUpdate() { }

    public virtual void OnOwnerDeath()
    {
        _shouldUpdate = false;
        _stacks.Remove(eBType.NUM_BTYPE);
    }

    public void Kill()
    {
        OnOwnerDeath();
        _target = null;
    }

    public bool IssueMoveOrder(Vector3 dest, float speedNorm)
    {
        if (_pOwnerActor._pIsDead)
            return false;
        _destinationPos = dest;
        return true;
    }

    public void StopAllMovement() => _pOwnerActor.StopAllMovement();

    public BehaveBase? PushBehaviour(eBehaviourProject behaviour, eBType type, bool replace, params object[] initData) =>
        _stacks.Push(behaviour, type, replace, initData);

    public void PopBehaviour(eBehaviourProject behaviour, eBType type) => _stacks.Pop(behaviour, type);

    public void RemoveBehaviour(eBType type) => _stacks.Remove(type);

    public void RevertToDefaultBehaviours(eBType type) => _stacks.RevertToDefault(type);

    public BehaveBase? GetCurrentBehaviourOfType(eBType type) => _stacks.Top(type);

    /// <summary>None, with an error in the log, for a behaviour that this kind of brain doesn't know.</summary>
    protected internal virtual BehaveBase? CreateBehaviour(eBehaviourProject behaviour)
    {
        Log.Error($"{DEBUG_LOG_PREFIX}CreateBehaviour - ERROR, unknown Behaviour type: {behaviour}");
        return null;
    }

    /// <summary>Before the behaviours: find the best target.</summary>
    protected virtual void UpdateKnowledge() { }

    /// <summary>After the behaviours.</summary>
    protected virtual void OnUpdated() { }

    /// <summary>The target's signed distance in waypoints and how much of a threat it is.</summary>
    protected virtual (int Distance, float Threat) Judge(ActorLogicBase target) => (0, 0);

    private void PopulateDataFromBlurprint()
    {
        foreach (var (key, type) in DefaultKeys)
            if (_blueprint.TryGetString(key, out string name) && name.Length > 0)
                _stacks.Defaults[(int)type] = BehaviourOf(name);
    }

    private static eBehaviourProject BehaviourOf(string name)
    {
        if (Enum.TryParse(name, out eBehaviourProject behaviour))
            return behaviour;
        Log.Warning($"{DEBUG_LOG_PREFIX}GetBehaviourEnumFromNameString - enum entry not found: {name}");
        return eBehaviourProject.NONE;
    }

    private void UpdateTarget()
    {
        if (_pIdActorBestTarget == NoTarget)
        {
            _target = null;
            return;
        }
        if (ActorDataBase.FindActor(_pIdActorBestTarget, out _target) && _target!._pIsAlive)
            return;
        _target = null;
        _pIdActorBestTarget = NoTarget;
    }
}
