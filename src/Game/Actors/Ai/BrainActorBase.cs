using System.Numerics;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>The AI of one actor: its side, its target, its destination, and stacks of behaviours that steer and fight.</summary>
public abstract partial class BrainActorBase
{
    private const string LogTag = "BrainActorBase - ";

    private static readonly EnumValues.FromStringMap<BehaviourName> Behaviours = new(BehaviourName.NONE);

    private static readonly (string Key, BehaviourKind Kind)[] DefaultKeys =
    [
        ("Behave_Root", BehaviourKind.Root),
        ("Behave_Move", BehaviourKind.Move),
        ("Behave_Attack", BehaviourKind.Attack),
        ("Behave_Misc", BehaviourKind.Misc),
    ];

    private readonly BehaviourStacks _stacks;
    private readonly TargetInfo _targetInfo = new();
    private ActorLogicBase? _target;
    private double _timeTargetAssigned;
    private Quaternion _ourRotation;

    protected BrainActorBase(ActorLogicBase owner, DataBlueprint blueprint)
    {
        OwnerActor = owner;
        _stacks = new BehaviourStacks(this);
        RangeArrival = blueprint.Read("RangeArrival", 0f);
        foreach (var (key, kind) in DefaultKeys)
            if (blueprint.Has(key))
                _stacks.Defaults[(int)kind] = BehaviourOf(blueprint.Read(key, ""));
        string knowledge = blueprint.Read("KnowledgeSystem", "");
        if (knowledge.Length == 0)
            return;
        KnowledgeSystem = CreateKnowledge(knowledge, blueprint);
        if (KnowledgeSystem is null)
            Log.Warning($"{LogTag}CreateAndInitialiseKnowledge - knowledge sys class type can not be found: {knowledge}");
    }

    public ActorLogicBase OwnerActor { get; }

    /// <summary>Whether the brain runs. While it doesn't, its behaviours wait.</summary>
    public bool ShouldUpdate { get; set; }

    /// <summary>What the brain remembers of others. Null for a brain whose target is set from outside.</summary>
    public KnowledgeSystemBase? KnowledgeSystem { get; }

    public Allegiance Allegiance
    {
        get;
        set
        {
            field = value;
            ActorLogicBase.ChangesOfSides++;
        }
    } = Allegiance.Neutral;

    /// <summary>Id of the actor to fight; -1 for none. Whoever was fought before is let go at once.</summary>
    public int IdActorBestTarget
    {
        get;
        set
        {
            field = value;
            if (ShouldUpdate && _target.OrNone() is { } before && before.IdActor != value)
                UpdateTarget();
        }
    } = Missing.Id;

    public bool HasTargetValid => _target is { Object.IsActiveInHierarchy: true, IsActorAlive: true };

    public ActorLogicBase? Target => HasTargetValid ? _target : null;

    /// <summary>Seconds since the brain chose its target; 0 without one.</summary>
    public float TimeSinceTargetAssigned => HasTargetValid ? (float)(Clock.Time - _timeTargetAssigned) : 0;

    /// <summary>What the brain knew of its target in the last physics step. Null without one.</summary>
    public TargetInfo? TargetInfo => HasTargetValid ? _targetInfo : null;

    /// <summary>Where the actor was in the last physics step. Behaviours go by that, so that they decide alike at any frame rate.</summary>
    public Vector3 OurPos { get; private set; }

    /// <summary>Where the actor pointed in the last physics step.</summary>
    public Vector3 OurForward => Rotations.Forward(_ourRotation);

    /// <summary>Called each time the actor comes into use.</summary>
    public virtual void Initialise()
    {
        IdActorBestTarget = Missing.Id;
        _target = null;
        UpdateOurPlace();
        StopAllMovement();
        _stacks.Remove(BehaviourKind.All);
        LeaveNodesIfLedElsewhere();
        ShouldUpdate = true;
        _stacks.RevertToDefault(BehaviourKind.All);
    }

    public void Update()
    {
        if (!ShouldUpdate)
            return;
        LeaveNodesIfLedElsewhere();
        UpdateKnowledge();
        IsAtCurrentDestination = Vector3.Distance(OurPos, DestinationPos) < RangeArrival;
        UpdateDefaultLookDirection();
        UpdateTarget();
        _stacks.Update();
        OnUpdated();
        UpdateAttacks();
    }

    public void PhysicsStep()
    {
        if (!ShouldUpdate)
            return;
        UpdateOurPlace();
        UpdateTargetInfo();
        _stacks.PhysicsStep();
    }

    public void LateUpdate()
    {
        if (ShouldUpdate)
            _stacks.LateUpdate();
    }

    public virtual void OnOwnerDeath()
    {
        KnowledgeSystem?.ClearAllKnowledge();
        ShutDown();
    }

    /// <summary>Switches the brain off and ends its behaviours.</summary>
    public void ShutDown()
    {
        ShouldUpdate = false;
        _stacks.Remove(BehaviourKind.All);
        LeaveNodesIfLedElsewhere();
    }

    public void Kill()
    {
        OnOwnerDeath();
        _target = null;
    }

    /// <summary>The behaviour on top of a stack.</summary>
    public BehaveBase? GetBehaviour(BehaviourKind kind) => _stacks.Top(kind);

    /// <summary>The behaviour that the blueprint names for a stack.</summary>
    public BehaviourName GetDefaultBehaviour(BehaviourKind kind) =>
        kind == BehaviourKind.All ? BehaviourName.NONE : _stacks.Defaults[(int)kind];

    /// <summary>Whether a behaviour that runs turns the actor itself.</summary>
    public bool BehaviourControllingOrientation => _stacks.HasTop(static top => top.ControlsOrientation);

    /// <summary>Number of behaviours on a stack, those that wait included.</summary>
    public int GetBehaviourStackSize(BehaviourKind kind) => _stacks.SizeOf(kind);

    /// <summary>Puts a behaviour on top of a stack, where it runs. Null if one of its kind runs already.</summary>
    /// <param name="replace">Whether the one that has run there so far ends. Otherwise it waits.</param>
    public BehaveBase? PushBehaviour(BehaviourName behaviour, BehaviourKind kind, bool replace) => _stacks.Push(behaviour, kind, replace);

    /// <inheritdoc cref="PushBehaviour(BehaviourName, BehaviourKind, bool)"/>
    public T? PushBehaviour<T>(BehaviourKind kind, bool replace)
        where T : BehaveBase, new() => (T?)PushBehaviour(BehaviourId<T>.Value, kind, replace);

    /// <summary>Pushes an instance that the caller has taken from the <see cref="BehavePool"/>.</summary>
    public void PushBehaviour(BehaveBase behaviour, BehaviourKind kind, bool replace) => _stacks.Push(behaviour, kind, replace);

    public void PopBehaviour(BehaviourName behaviour, BehaviourKind kind) => _stacks.Pop(behaviour, kind);

    public void RevertToDefaultBehaviours(BehaviourKind kind)
    {
        _stacks.RevertToDefault(kind);
        LeaveNodesIfLedElsewhere();
    }

    /// <summary>Whether the brain counts an actor as an opponent. By default that is everybody on another side.</summary>
    public virtual bool IsOpponent(ActorLogicBase actor) =>
        actor.Brain is not null && actor.Allegiance is var side && side != Allegiance.Neutral && side != Allegiance;

    /// <summary>Extra worth of a target to this kind of brain, beside what counts for all of them.</summary>
    public virtual float ScoreKnowledgeBrainSpecific(Knowledge knowledge) => 0;

    /// <summary>Creates the behaviour. Null, with an error in the log, if this kind of brain doesn't know it.</summary>
    internal BehaveBase? CreateBehaviour(BehaviourName behaviour)
    {
        if (MakerOf(behaviour) is { } make)
            return make();
        Log.Error($"{LogTag}CreateBehaviour - ERROR, unknown Behaviour type: {behaviour:D}");
        return null;
    }

    /// <summary>What creates the behaviour. Null if this kind of brain doesn't know it.</summary>
    protected virtual Func<BehaveBase>? MakerOf(BehaviourName behaviour) =>
        behaviour switch
        {
            BehaviourName.ATTACK_RANGED_CORE => static () => new BehaveAttackRangedCore(),
            BehaviourName.ATTACK_MELEE_CORE => static () => new BehaveAttackMeleeCore(),
            BehaviourName.MOVE_WITHIN_RANGE => static () => new BehaveMoveWithinRange(),
            BehaviourName.MOVE_TO_TARGET => static () => new BehaveMoveToTarget(),
            BehaviourName.MOVE_TO_POSITION => static () => new BehaveMoveToPosition(),
            BehaviourName.RETURN_HOME => static () => new BehaveReturnHome(),
            BehaviourName.AT_NODE => static () => new BehaveAtNode(),
            BehaviourName.TRAVERSE_LINK => static () => new BehaveTraverseLink(),
            BehaviourName.TRAVERSE_LINK_WAIT_ON_THREAT => static () => new BehaveTraverseLinkWaitOnThreat(),
            _ => null,
        };

    /// <summary>Creates a memory of that class. Null if this kind of brain can't use it.</summary>
    protected virtual KnowledgeSystemBase? CreateKnowledge(string className, DataBlueprint blueprint) =>
        className != nameof(KnowledgeSystemProject)
            ? null
            : new KnowledgeSystemProject(OwnerActor, this)
            {
                SightRange = blueprint.Read("Sight", KnowledgeSystemBase.Infinite),
                MemoryTime = blueprint.Read("Memory", KnowledgeSystemBase.Infinite),
            };

    /// <summary>Finds the best target, before the behaviours run.</summary>
    protected virtual void UpdateKnowledge() => KnowledgeSystem?.Update();

    /// <summary>Turns the actor to where it flies, before a behaviour may turn it elsewhere.</summary>
    protected virtual void UpdateDefaultLookDirection()
    {
        if (OwnerActor.IsMoving)
            OwnerActor.Forward = Vectors.Normalise(OwnerActor.Velocity);
    }

    /// <summary>Called after the behaviours have run.</summary>
    protected virtual void OnUpdated() { }

    /// <summary>Waypoints to a target: negative behind, 0 for one that the brain doesn't see.</summary>
    protected virtual int WaypointsTo(ActorLogicBase target) => 0;

    /// <summary>Worth of the target to the brain, see <see cref="Knowledge.ThreatValue"/>; 0 for one that it doesn't know.</summary>
    protected virtual float ThreatOf(ActorLogicBase target) => KnowledgeSystem?.Recall(target)?.ThreatValue ?? 0;

    private BehaviourName BehaviourOf(string name)
    {
        var behaviour = name switch
        {
            // Blueprints have names of their own for these.
            "MOVE_TO_POSIITON" => BehaviourName.MOVE_TO_POSITION,
            "VCS_AT_NODE_DEFAULT" => BehaviourName.AT_NODE,
            "VCS_TRAVERS_LINK_DEFAULT" => BehaviourName.TRAVERSE_LINK,
            "VCS_TRAVERS_LINK_WAIT_ON_THREAT" => BehaviourName.TRAVERSE_LINK_WAIT_ON_THREAT,
            _ => Behaviours.Lookup(name),
        };
        if (name is "" or nameof(BehaviourName.NONE) || MakerOf(behaviour) is not null)
            return behaviour;
        Log.Warning($"{LogTag}GetBehaviourEnumFromNameString - enum entry not found: {name}");
        return BehaviourName.NONE;
    }

    private void UpdateTarget()
    {
        if (IdActorBestTarget == Missing.Id)
        {
            _target = null;
            return;
        }
        bool isKnown = _target.OrNone() is { IsActorAlive: true } known && known.IdActor == IdActorBestTarget;
        if (isKnown)
            return;
        _timeTargetAssigned = Clock.Time;
        if (ActorRegister.Find(IdActorBestTarget, out _target) && _target.IsActorAlive)
        {
            UpdateTargetInfo();
            return;
        }
        _target = null;
        IdActorBestTarget = Missing.Id;
    }

    private void UpdateOurPlace() => (OurPos, _ourRotation) = (OwnerActor.Position, OwnerActor.Rotation);

    private void UpdateTargetInfo()
    {
        if (Target.OrNone() is { } target)
            _targetInfo.Update(target, OwnerActor.LookOrigin, WaypointsTo(target), ThreatOf(target));
    }

    /// <summary>The id of a class of behaviours, which only its instances can tell.</summary>
    private static class BehaviourId<T>
        where T : BehaveBase, new()
    {
        public static readonly BehaviourName Value = new T().BehaviourType;
    }
}
