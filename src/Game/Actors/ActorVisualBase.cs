using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>The visual part of an actor, which plays its scripted moves.</summary>
public class ActorVisualBase : Component
{
    private ActorLogicBase? _actorLogic;
    private ActorDataBase? _actorData;

    public ActorLogicBase ActorLogic => _actorLogic ??= Get<ActorLogicBase>()!;

    public ActorDataBase ActorData => _actorData ??= Get<ActorDataBase>()!;

    public MovementSystemBase? MovementSystem { get; private set; }

    public void InitialiseActorVisual() => MovementSystem?.Initialise();

    public void OnDeath() => MovementSystem?.OnOwnerDeath();

    public void ReturnActor() => MovementSystem?.ShutDown();

    protected override void OnCreated()
    {
        ActorData.EnsureBlueprint();
        MovementSystem ??= MovementSystemFactory.Create(this, ActorData.MoveSystClassName);
        MovementSystem?.AnimatorOwner = GetInChildren<StateAnimator>(includeInactive: true);
    }

    protected override void OnUpdate() => MovementSystem?.Update();

    protected override void OnDestroyed() => MovementSystem?.ShutDown();
}
