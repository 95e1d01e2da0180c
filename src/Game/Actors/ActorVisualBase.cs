using System.Numerics;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace OrvikActor;

/// <summary>The visual part of an actor: what is seen of its hits and its death, and the scripted moves that it can play.</summary>
public class ActorVisualBase : Component
{
    /// <summary>Left behind where the actor dies, unless it dies quietly.</summary>
    public SceneObject[] _prefabsOnDeath = [];

    private ActorLogicBase? _actorLogic;
    private ActorDataBase? _actorData;

    public ActorLogicBase _pActorLogic => _actorLogic ??= Get<ActorLogicBase>()!;

    public ActorDataBase _pActorData => _actorData ??= Get<ActorDataBase>()!;

    public MovementSystemBase? _pMovementSystem { get; private set; }

    public void InitialiseActorVisual() => _pMovementSystem?.Initialise();

    public virtual void TakeDamage(float amount, Vector3 pos, Vector3 normal, int damageType, int damagerId) { }

    public virtual void OnDeath(bool quiet, int damageType, int killerId)
    {
        _pMovementSystem?.OnOwnerDeath();
        if (quiet)
            return;
        foreach (var effect in _prefabsOnDeath)
            effect.Copy(null, Transform.Position, Quaternion.Identity).SetActive(true);
    }

    public void ReturnActor() => _pMovementSystem?.ShutDown();

    /// <summary>Plays a move without parameters.</summary>
    public bool PlayMove(uint hashId, bool abortCurrentIfPoss, bool queueOtherwise) =>
        _pMovementSystem?.PlayMove(hashId, abortCurrentIfPoss, queueOtherwise) ?? false;

    protected override void OnCreated()
    {
        _pActorData.EnsureBlueprint();
        _pMovementSystem ??= MovementSystemFactory.Create(this, _pActorData._pMoveSystClassName);
        if (_pMovementSystem is not null)
            _pMovementSystem._pAnimatorOwner = GetInChildren<StateAnimator>(includeInactive: true);
    }

    protected override void OnUpdate() => _pMovementSystem?.Update();

    protected override void OnDestroyed() => _pMovementSystem?.ShutDown();
}
