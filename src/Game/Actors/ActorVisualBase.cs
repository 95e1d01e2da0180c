using System.Numerics;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>The visual part of an actor: what is seen of its hits and its death, and the scripted moves that it can play.</summary>
public class ActorVisualBase : Component
{
    /// <summary>Effects that appear where the actor dies, unless it dies quietly.</summary>
    public SceneObject[] PrefabsOnDeath = [];

    /// <summary>A sound is that of any explosion.</summary>
    public SpawnObjectType SpawnOnDeath;

    private ActorLogicBase? _actorLogic;
    private ActorDataBase? _actorData;

    public ActorLogicBase ActorLogic => _actorLogic ??= Get<ActorLogicBase>()!;

    public ActorDataBase ActorData => _actorData ??= Get<ActorDataBase>()!;

    public MovementSystemBase? MovementSystem { get; private set; }

    public void InitialiseActorVisual() => MovementSystem?.Initialise();

    /// <param name="hit">The part of the hit that got through the shield.</param>
    public virtual void ShowHit(Impact hit) { }

    public void OnDeath(bool quiet)
    {
        MovementSystem?.OnOwnerDeath();
        if (quiet)
            return;
        foreach (var effect in PrefabsOnDeath)
            effect.Copy(null, Transform.Position, Quaternion.Identity, isActive: true);
        if (SpawnOnDeath == SpawnObjectType.SOUND_EFFECT_AT_POS)
            Sounds.Play(GlobalDefines.AudioGroupNpcShipExplode, Transform.Position);
    }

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
