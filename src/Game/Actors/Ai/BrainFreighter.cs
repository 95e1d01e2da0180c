using System.Numerics;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Wanders from node to node, halts at some, and waits while somebody important passes.</summary>
public sealed class BrainFreighter(ActorLogicFlyer owner, DataBlueprint blueprint) : BrainFlyer(owner, blueprint)
{
    private readonly float _sight = blueprint.Read("Sight", 0f);
    private PathNode? _node;

    /// <summary>Where it is or flies to. Nobody else goes there meanwhile.</summary>
    public PathNode? Node
    {
        get => _node;
        set
        {
            _node?.IsTaken = false;
            _node = value;
            _node?.IsTaken = true;
        }
    }

    protected internal override BehaveBase? CreateBehaviour(BehaviourProject behaviour) =>
        behaviour switch
        {
            BehaviourProject.AT_NODE => new BehaveAtNode(),
            BehaviourProject.TRAVERSE_LINK => new BehaveTraverseLink(),
            _ => base.CreateBehaviour(behaviour),
        };

    protected override void UpdateKnowledge()
    {
        IdActorBestTarget = NoTarget;
        foreach (var ship in ActorDataShip.ListShips)
            if (ship is { IsActorAlive: true, Allegiance: Allegiance.Neutral } && Vector3.Distance(ship.Position, OwnerActor.Position) < _sight)
                IdActorBestTarget = ship.IdActor;
    }
}
