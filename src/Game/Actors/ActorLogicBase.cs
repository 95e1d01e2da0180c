using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Squads;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>The logic part of an actor: whether it lives, its health, its brain, and its way from the pool and back.</summary>
public class ActorLogicBase : Component, IPooledActor
{
    /// <summary>The squad that the actor joins whenever it comes into use.</summary>
    public SquadBase? InitialSquad;

    /// <summary>The place that others aim at. Null: the actor's own position.</summary>
    public Transform? TargetMarker;

    /// <summary>The place that the actor looks from. Null: the place that others aim at.</summary>
    public Transform? LookOriginMarker;

    private const float StillSpeed = 0.00001f;

    private readonly List<ActorLogicBase> _childrenActors = [];
    private bool _alive = true;
    private bool _hasInitialised;
    private ActorDataBase? _actorData;
    private ActorVisualBase? _actorVis;

    /// <summary>Raised with the id of an actor that has died, before its own <see cref="Died"/>.</summary>
    public static event Action<int>? AnyDied;

    /// <summary>
    /// Counts up whenever an actor comes into use, dies, goes, hides or changes sides. As long as it stays the same, so does everybody's
    /// choice of opponents.
    /// </summary>
    [NeedsNoReset]
    public static int ChangesOfSides { get; internal set; }

    public event Action<int>? Died;

    /// <summary>Raised when a hit has hurt the actor without killing it, and for some actors after each hit.</summary>
    public event Action<Impact>? Damaged;

    public ActorDataBase ActorData => _actorData ??= Get<ActorDataBase>()!;

    public ActorVisualBase? ActorVisual => _actorVis ??= Get<ActorVisualBase>();

    public int IdActor => ActorData.IdActor;

    public BrainActorBase? Brain { get; private set; }

    /// <summary>Plays the actor's scripted moves. Null for an actor without any.</summary>
    public MovementSystemBase? MovementSystem => ActorVisual.OrNone()?.MovementSystem;

    public bool IsPlayer { get; set; }

    /// <summary>Whether the actor was created as part of another one, and leaves with it.</summary>
    public bool IsChild
    {
        get;
        private set
        {
            field = value;
            ChangesOfSides++;
        }
    }

    /// <summary>The squad with which the actor shares out targets.</summary>
    public SquadBase? Squad { get; internal set; }

    public bool FirstUpdate { get; private set; }

    public bool IsInUse
    {
        get;
        set
        {
            field = value;
            ChangesOfSides++;
        }
    } = true;

    public bool IsActorAlive
    {
        get => _alive && IsInUse;
        set
        {
            _alive = value;
            ChangesOfSides++;
            if (!value)
                TimeAlive = 0;
        }
    }

    /// <summary>Seconds since the actor came into use.</summary>
    public float TimeAlive { get; private set; }

    /// <summary>Id of the actor that ended this one's last life, if anybody did.</summary>
    public int KillerId { get; private set; } = Missing.Id;

    public bool IsDead => !IsActorAlive;

    public virtual bool IsCloaked => false;

    /// <summary>Whether others may aim at the actor.</summary>
    public virtual bool IsTargetable => false;

    public bool IsMoving => Velocity.Length() > StillSpeed;

    /// <summary>Whether the actor is elsewhere than at the end of the last frame.</summary>
    public bool HasMovedThisFrame => Position != LastPosition;

    /// <summary>Whether the scripted move that plays is an attack.</summary>
    public bool IsAttacking => MovementSystem is { IsAttacking: true };

    /// <summary>Full health; negative for an actor that damage can't kill.</summary>
    public float HealthMax => ActorData.HealthMaxBase;

    public float Health
    {
        get;
        set => field = MathF.Min(MathF.Max(value, 0), HealthMax);
    }

    public float HealthNormalised => HealthMax != 0 ? Health / HealthMax : 0;

    public virtual float Speed => Velocity.Length();

    /// <summary>Velocity measured over the last frame.</summary>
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

    public Transform TargetTrans => TargetMarker.OrNone() ?? Transform;

    public Vector3 TargetPos => TargetTrans.Position;

    public Vector3 LookOrigin => LookOriginMarker.OrNone()?.Position ?? TargetPos;

    public virtual Allegiance Allegiance => Brain?.Allegiance ?? Allegiance.Neutral;

    public bool HasTargetValid => Brain?.HasTargetValid ?? false;

    /// <summary>Seconds in which the actor has moved since the last frame: scripted moves have a clock of their own.</summary>
    internal float FrameTime => MovementSystem is { MoveControllingMovement: true } ? MoveBase.Delta : Clock.Delta;

    /// <summary>Whether <see cref="Damaged"/> also tells of quiet hits, of those that kill and of those that can't hurt.</summary>
    protected virtual bool TellsEachHit => false;

    /// <summary>The actor's position at the end of the last frame.</summary>
    protected Vector3 LastPosition { get; private set; }

    /// <summary>Begins a new use of the actor.</summary>
    public virtual void InitialiseActor()
    {
        IsInUse = true;
        IsActorAlive = true;
        FirstUpdate = true;
        _hasInitialised = true;
        Health = HealthMax;
        Brain?.Initialise();
        ActorVisual.OrNone()?.InitialiseActorVisual();
        LastPosition = Position;
        foreach (var child in _childrenActors)
            if (child)
                child.Object.SetActive(true);
        InitialSquad.OrNone()?.AddMember(this);
    }

    public void RegisterChildActor(ActorLogicBase child)
    {
        if (_childrenActors.Contains(child))
            return;
        _childrenActors.Add(child);
        child.IsChild = true;
    }

    public virtual void TakeDamage(Impact hit, bool quiet = false)
    {
        if (IsDead)
            return;
        ActorVisual.OrNone()?.ShowHit(hit);
        bool canHurt = HealthMax >= 0;
        if (canHurt)
        {
            float amount = hit.Amount;
            Squad.OrNone()?.OnSquadMemberTakeDamage(IdActor, ref amount);
            Health -= amount;
        }
        bool isDeadly = canHurt && Health <= 0;
        if (TellsEachHit || (canHurt && !isDeadly && !quiet))
            Damaged.Raise(hit);
        if (isDeadly)
            OnDeath(quiet, hit.Type, hit.AttackerId);
    }

    /// <inheritdoc cref="MovementSystemBase.Play{T}"/>
    public bool Play<T>(bool interrupts, bool waits)
        where T : MoveBase => MovementSystem?.Play<T>(interrupts, waits) == true;

    public void Teleport(Vector3 position, Vector3 direction)
    {
        Position = position;
        Forward = direction;
        Brain?.StopAllMovement();
    }

    /// <summary>Sends the actor where its brain wants it. Actors that follow the track find their own way.</summary>
    /// <param name="speedNorm">Share of the top speed.</param>
    /// <returns>False when the actor can't obey.</returns>
    public virtual bool OnBrainGivenDestination(Vector3 destination, float speedNorm) => true;

    /// <summary>Ends the actor's use: it goes back to its pool or is destroyed.</summary>
    public void ReturnActor()
    {
        _hasInitialised = false;
        IsInUse = false;
        Brain?.RevertToDefaultBehaviours(BehaviourKind.All);
        ActorVisual.OrNone()?.ReturnActor();
        foreach (var child in _childrenActors)
            if (child)
                child.ReturnActor();
        DisposeOfActorObject();
    }

    /// <summary>Ends the actor's life without a killer.</summary>
    public void OnDeath(bool quiet) => OnDeath(quiet, DamageType.Default, Missing.Id);

    /// <summary>Ends the actor's life, which happens once per use. The actor stays in the scene until its kind returns it.</summary>
    public virtual void OnDeath(bool quiet, DamageType damageType, int killerId)
    {
        if (!IsActorAlive)
            return;
        IsActorAlive = false;
        KillerId = killerId;
        if (killerId != Missing.Id)
            Log.Info($"{nameof(ActorLogicBase)} - Actor {IdActor} was shot down by actor {killerId}, damage type {damageType}");
        AnyDied.Raise(IdActor);
        Died.Raise(IdActor);
        ActorVisual.OrNone()?.OnDeath(quiet);
        Squad.OrNone()?.RemoveMember(IdActor);
        Brain?.OnOwnerDeath();
    }

    protected virtual void DisposeOfActorObject() => ActorRegister.Destroy(IdActor);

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
        TimeAlive += Clock.Delta;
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
        if (FrameTime is > 0 and var time)
            Velocity = (Position - LastPosition) / time;
        Brain?.LateUpdate();
        LastPosition = Position;
    }

    protected override void OnDestroyed()
    {
        ChangesOfSides++;
        Brain?.Kill();
    }
}
