using System.Numerics;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>The visual part of an actor: what is seen of its hits and its death, and the scripted moves that it can play.</summary>
public class ActorVisualBase : Component
{
    /// <summary>Effects that appear where the actor dies, unless it dies quietly.</summary>
    [Expose("PrefabsOnDeath")]
    public SceneObject?[] EffectsOnDeath = [];

    /// <summary>What else the actor leaves behind, such as the sound of its explosion.</summary>
    public SpawnObjectType SpawnOnDeath;

    private ActorLogicBase? _actorLogic;
    private ActorDataBase? _actorData;
    private Vector3 _lastPosition;
    private bool _firstUpdate;

    public ActorLogicBase ActorLogic => _actorLogic ??= Get<ActorLogicBase>()!;

    public ActorDataBase ActorData => _actorData ??= Get<ActorDataBase>()!;

    public MovementSystemBase? MovementSystem { get; private set; }

    public bool IsActorAlive => ActorData.CheckFlag(ActorFlags.IsAlive);

    public bool IsInUse => ActorData.CheckFlag(ActorFlags.InUse);

    /// <summary>Velocity with which the actor is seen to move, measured over the last frame. A wreck has one, too.</summary>
    public Vector3 Velocity { get; private set; }

    public float Speed => Velocity.Length();

    /// <summary>Direction in which the actor is seen to move; zero at rest.</summary>
    public Vector3 DirMove => Vectors.Normalise(Velocity);

    /// <summary>Whether the cameras see any of the actor. All actors count as seen unless their kind finds out.</summary>
    public virtual bool IsInCameraViewPart => true;

    /// <summary>Whether the cameras see the whole actor.</summary>
    public virtual bool IsInCameraViewFull => true;

    public void InitialiseActorVisual()
    {
        _firstUpdate = true;
        MovementSystem?.Initialise();
    }

    /// <param name="hit">The part of the hit that got through the shield.</param>
    public virtual void ShowHit(Impact hit) { }

    public void OnDeath(bool quiet)
    {
        MovementSystem?.OnOwnerDeath();
        if (quiet)
            return;
        foreach (var effect in EffectsOnDeath)
            effect.OrNone()?.Copy(null, Transform.Position, Quaternion.Identity, isActive: true);
        if (SpawnOnDeath == SpawnObjectType.SOUND_EFFECT_AT_POS)
            Sounds.Play(SoundGroups.NpcShipExplode, Transform.Position);
    }

    public void ReturnActor() => MovementSystem?.ShutDown();

    protected override void OnCreated()
    {
        ActorData.EnsureBlueprint();
        ActorData.Blueprint?.ApplyTo(this);
        MovementSystem ??= MovementSystemFactory.Create(this, ActorData.MoveSystClassName);
        MovementSystem?.AnimatorOwner = GetInChildren<StateAnimator>(includeInactive: true);
    }

    protected override void OnUpdate()
    {
        if (_firstUpdate)
            _lastPosition = Transform.Position;
        _firstUpdate = false;
        MovementSystem?.Update();
    }

    protected override void OnPhysicsStep() => MovementSystem?.PhysicsStep();

    protected override void OnLateUpdate()
    {
        if (ActorLogic.FrameTime is > 0 and var time)
            Velocity = (Transform.Position - _lastPosition) / time;
        _lastPosition = Transform.Position;
        MovementSystem?.LateUpdate();
    }

    protected override void OnDestroyed() => MovementSystem?.ShutDown();
}
