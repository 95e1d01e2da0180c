using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>The logic part of an actor: whether it lives, its brain, and its way from the pool and back.</summary>
public class ActorLogicBase : Component, IPooledActor
{
    private bool _alive = true;
    private bool _hasInitialised;
    private ActorDataBase? _actorData;
    private ActorVisualBase? _actorVis;

    public event Action<int>? Died;

    public ActorDataBase ActorData => _actorData ??= Get<ActorDataBase>()!;

    public ActorVisualBase? ActorVisual => _actorVis ??= Get<ActorVisualBase>();

    public int IdActor => ActorData.IdActor;

    public BrainActorBase? Brain { get; private set; }

    public MovementSystemBase? MovementSystem => ActorVisual.OrNone()?.MovementSystem;

    public bool IsPlayer { get; set; }

    public bool FirstUpdate { get; private set; }

    public bool IsInUse { get; set; } = true;

    public bool IsActorAlive
    {
        get => _alive && IsInUse;
        set => _alive = value;
    }

    public bool IsDead => !IsActorAlive;

    public virtual bool IsCloaked => false;

    public virtual float Speed => Velocity.Length();

    /// <summary>As measured over the last frame.</summary>
    public Vector3 Velocity { get; private set; }

    public Vector3 Position
    {
        get => Transform.Position;
        set => Transform.Position = value;
    }

    public Quaternion Rotation
    {
        get => Transform.Rotation;
        set => Transform.Rotation = value;
    }

    public Vector3 Forward
    {
        get => Transform.Forward;
        set => Transform.Forward = value;
    }

    public Vector3 Up => Transform.Up;

    public Transform TargetTrans => Transform;

    public Vector3 TargetPos => Position;

    public virtual Allegiance Allegiance => Brain?.Allegiance ?? Allegiance.Neutral;

    public bool HasTargetValid => Brain?.HasTargetValid ?? false;

    /// <summary>At the end of the last frame.</summary>
    protected Vector3 LastPosition { get; private set; }

    public virtual void InitialiseActor(params object[] initData)
    {
        IsInUse = true;
        IsActorAlive = true;
        FirstUpdate = true;
        _hasInitialised = true;
        Brain?.Initialise();
        ActorVisual.OrNone()?.InitialiseActorVisual();
        LastPosition = Position;
    }

    /// <summary>Ends the actor's use: it goes back to its pool or is destroyed.</summary>
    public void ReturnActor()
    {
        _hasInitialised = false;
        IsInUse = false;
        Brain?.RevertToDefaultBehaviours(BehaviourKind.All);
        ActorVisual.OrNone()?.ReturnActor();
        DisposeOfActorObject();
    }

    /// <summary>An actor dies once per use. It stays in the scene until its kind returns it.</summary>
    public virtual void OnDeath(bool quiet)
    {
        if (!IsActorAlive)
            return;
        IsActorAlive = false;
        Died.Raise(IdActor);
        ActorVisual.OrNone()?.OnDeath();
        Brain?.OnOwnerDeath();
    }

    protected virtual void DisposeOfActorObject() => Object.Destroy();

    protected override void OnCreated()
    {
        ActorData.EnsureBlueprint();
        Brain ??= BrainFactory.Create(this, ActorData.BrainBlueprint);
    }

    protected override void OnEnabled()
    {
        if (!_hasInitialised)
            InitialiseActor();
    }

    protected override void OnUpdate()
    {
        if (!IsActorAlive)
            return;
        if (FirstUpdate)
            LastPosition = Position;
        FirstUpdate = false;
        Brain?.Update();
    }

    protected override void OnPhysicsStep()
    {
        if (IsActorAlive)
            Brain?.PhysicsStep();
    }

    protected override void OnLateUpdate()
    {
        if (!IsActorAlive)
            return;
        if (Clock.Delta > 0)
            Velocity = (Position - LastPosition) / Clock.Delta;
        Brain?.LateUpdate();
        LastPosition = Position;
    }

    protected override void OnDestroyed() => Brain?.Kill();
}
