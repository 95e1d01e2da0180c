namespace Quennarvolt.Game.Actors.Ai;

/// <summary>The stack of a brain that a behaviour runs on.</summary>
public enum BehaviourKind
{
    Move,
    Attack,
    Misc,
    Root,

    /// <summary>All four stacks.</summary>
    All,
}

/// <summary>Behaviours, nearly all by the names that blueprints give them.</summary>
public enum BehaviourName
{
    NONE = 0,

    /// <summary>The behaviour that the blueprint names for the stack.</summary>
    USE_DEFAULT = 1,
    ATTACK_RANGED_CORE = 3,
    MOVE_WITHIN_RANGE = 4,
    MOVE_TO_TARGET = 5,
    ATTACK_MELEE_CORE = 6,
    MOVE_TO_POSITION = 7,
    AT_NODE = 8,
    TRAVERSE_LINK = 9,
    TRAVERSE_LINK_WAIT_ON_THREAT = 10,
    RETURN_HOME = 11,
    MOVE_SHIP_BASIC = 12,
    MOVE_PROJECTILE = 13,
    ATTACK_SHIP_BASIC = 14,
    MISC_SHIP_LINEOFFSET = 15,
    MOVE_MINE = 16,
    ATTACK_SHIP_ROCKET = 17,
    ATTACK_SHIP_MISSILE = 18,
    ATTACK_SHIP_PLASMA = 19,
    ATTACK_SHIP_TAILDROP = 20,
    ATTACK_SHIP_CANNON = 21,
    MOVE_SPLINE_CENTRE = 22,
    ATTACK_SHIP_QUAKE = 23,
    ATTACK_SHIP_SHOCK = 24,
    ATTACK_SHIP_LEECH = 25,
    MOVE_SHIP_QTE = 26,
}

/// <summary>
/// One thing that a brain does: only the behaviour on top of a stack runs, those below it wait. Instances are used again,
/// so <see cref="OnShutdown"/> has to leave nothing behind.
/// </summary>
public abstract class BehaveBase
{
    public abstract BehaviourName BehaviourType { get; }

    /// <summary>The stack that it was pushed onto last.</summary>
    public BehaviourKind Kind { get; private set; } = BehaviourKind.All;

    public BrainActorBase? OwnerBrain { get; private set; }

    public bool IsPaused { get; private set; }

    public virtual bool ShouldUpdate => !IsPaused && OwnerBrain is { OwnerActor: { IsAlive: true, IsActorAlive: true } };

    /// <summary>
    /// Whether the behaviour overrides <see cref="OnPhysicsStep"/> or <see cref="OnLateUpdate"/>. Most don't, and save their brain
    /// the calls.
    /// </summary>
    public virtual bool HasFurtherSteps => false;

    /// <summary>Whether the behaviour turns its actor itself, and doesn't leave that to the way it flies.</summary>
    public virtual bool ControlsOrientation => false;

    protected ActorLogicBase OwnerActor => OwnerBrain!.OwnerActor;

    public virtual void OnUpdate() { }

    public virtual void OnPhysicsStep() { }

    /// <summary>Called after everything else in a frame, when it is known how fast the actor has moved.</summary>
    public virtual void OnLateUpdate() { }

    /// <summary>Called when another behaviour is pushed on top, or when other code halts this one.</summary>
    public void Pause()
    {
        IsPaused = true;
        OnPause();
    }

    public void UnPause()
    {
        IsPaused = false;
        OnUnPause();
    }

    /// <summary>Takes the behaviour off its stack. If it led the actor from node to node, the actor leaves that way.</summary>
    public void Finish()
    {
        if (this is INodeBehaviour)
            OwnerBrain?.ExitNodeScript();
        OwnerBrain?.PopBehaviour(BehaviourType, Kind);
    }

    internal void Start(BrainActorBase brain, BehaviourKind kind)
    {
        (OwnerBrain, Kind) = (brain, kind);
        OnStart();
    }

    internal void Shutdown()
    {
        OnShutdown();
        IsPaused = false;
        OwnerBrain = null;
    }

    /// <summary>Called when the behaviour has been pushed. It gets its orders afterwards, through its properties.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnShutdown() { }

    protected virtual void OnPause() { }

    /// <summary>Called when the behaviour runs again after a pause.</summary>
    protected virtual void OnUnPause() { }
}
