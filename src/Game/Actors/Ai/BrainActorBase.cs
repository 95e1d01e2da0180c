using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>The AI of one actor: its side, its target, and stacks of behaviours that steer and fight.</summary>
public abstract class BrainActorBase
{
    protected const int NoTarget = -1;

    private static readonly EnumUtils.FromStringMap<BehaviourProject> Behaviours = new(BehaviourProject.NONE);

    private static readonly (string Key, BehaviourKind Type)[] DefaultKeys =
    [
        ("Behave_Root", BehaviourKind.Root),
        ("Behave_Move", BehaviourKind.Move),
        ("Behave_Attack", BehaviourKind.Attack),
        ("Behave_Misc", BehaviourKind.Misc),
    ];

    private readonly BehaviourStacks _stacks;
    private ActorLogicBase? _target;
    private bool _shouldUpdate;

    protected BrainActorBase(ActorLogicBase owner, DataBlueprint blueprint)
    {
        OwnerActor = owner;
        _stacks = new BehaviourStacks(this);
        foreach (var (key, type) in DefaultKeys)
            if (blueprint.Has(key))
                _stacks.Defaults[(int)type] = BehaviourOf(blueprint.Read(key, ""));
    }

    public ActorLogicBase OwnerActor { get; }

    public Allegiance Allegiance { get; set; } = Allegiance.Neutral;

    /// <summary>-1 for none.</summary>
    public int IdActorBestTarget { get; set; } = NoTarget;

    public bool HasTargetValid => _target is { Object.IsActiveInHierarchy: true, IsActorAlive: true };

    public ActorLogicBase? Target => HasTargetValid ? _target : null;

    /// <summary>To be read only with a valid target.</summary>
    public TargetInfo TargetInfo
    {
        get
        {
            var target = _target!;
            var way = target.TargetPos - OwnerActor.TargetPos;
            return new TargetInfo(target, target.TargetPos, Vectors.Normalise(way), way.Length(), WaypointsTo(target));
        }
    }

    /// <summary>Each time the actor comes into use.</summary>
    public virtual void Initialise()
    {
        IdActorBestTarget = NoTarget;
        _target = null;
        _stacks.Remove(BehaviourKind.All);
        _shouldUpdate = true;
        _stacks.RevertToDefault(BehaviourKind.All);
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
        _stacks.Remove(BehaviourKind.All);
    }

    public void Kill()
    {
        OnOwnerDeath();
        _target = null;
    }

    /// <summary>The one that runs now.</summary>
    public BehaveBase? GetBehaviour(BehaviourKind type) => _stacks.Top(type);

    public BehaveBase? PushBehaviour(BehaviourProject behaviour, BehaviourKind type, bool replace, params object[] initData) =>
        _stacks.Push(behaviour, type, replace, initData);

    public void PopBehaviour(BehaviourProject behaviour, BehaviourKind type) => _stacks.Pop(behaviour, type);

    public void RevertToDefaultBehaviours(BehaviourKind type) => _stacks.RevertToDefault(type);

    /// <summary>None, with an error in the log, for a behaviour that this kind of brain doesn't know.</summary>
    protected internal virtual BehaveBase? CreateBehaviour(BehaviourProject behaviour)
    {
        Log.Error($"{GetType().Name} knows no behaviour {behaviour}");
        return null;
    }

    /// <summary>Before the behaviours: find the best target.</summary>
    protected virtual void UpdateKnowledge() { }

    /// <summary>After the behaviours.</summary>
    protected virtual void OnUpdated() { }

    /// <summary>Negative behind, 0 for one that the brain doesn't see.</summary>
    protected virtual int WaypointsTo(ActorLogicBase target) => 0;

    private static BehaviourProject BehaviourOf(string name)
    {
        if (Behaviours.TryLookup(name, out var behaviour))
            return behaviour;
        Log.Warning($"A brain's blueprint names an unknown behaviour: {name}");
        return behaviour;
    }

    private void UpdateTarget()
    {
        if (IdActorBestTarget == NoTarget)
        {
            _target = null;
            return;
        }
        bool isKnown = _target.OrNone() is { IsActorAlive: true } known && known.IdActor == IdActorBestTarget;
        if (isKnown)
            return;
        if (ActorDataBase.FindActor(IdActorBestTarget, out _target) && _target!.IsActorAlive)
            return;
        _target = null;
        IdActorBestTarget = NoTarget;
    }
}
