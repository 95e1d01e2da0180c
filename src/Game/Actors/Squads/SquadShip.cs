using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Squads;

/// <summary>All ships of a scene, so that they share out their targets.</summary>
public sealed class SquadShip : SquadBase
{
    private static SquadShip? _instance;

    static SquadShip() => StaticState.OnReset(static () => _instance = null);

    public static SquadShip? Instance => _instance.OrNone();

    protected override float TimeTargetingMin => 0.6f;

    protected override bool CanMemberBeAdded(ActorLogicBase actor) => actor is ActorLogicShip;

    protected override bool IsValidTarget(int idActorTarget) => ActorDataBase.FindActor(idActorTarget, out var actor) && actor is ActorLogicShip { IsActorAlive: true };

    protected override void OnCreated() => _instance = this;
}
