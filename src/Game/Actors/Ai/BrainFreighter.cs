using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Wanders from node to node, halts at some, and waits while somebody important passes.</summary>
public sealed class BrainFreighter(ActorLogicFlyer owner, DataBlueprint blueprint) : BrainFlyer(owner, blueprint)
{
    /// <summary>Where it doesn't halt, it turns to the next node in time.</summary>
    private const float RangeOfPassing = 35;

    private readonly float _rangeOfHalt = blueprint.Read("RangeArrival", 0f);

    /// <summary>Who takes no side, like itself, goes first.</summary>
    public override bool IsOpponent(ActorLogicBase actor) => actor is ActorLogicShip { Allegiance: Allegiance.Neutral };

    protected override void UpdateKnowledge()
    {
        base.UpdateKnowledge();
        RangeArrival = NodeScript is { Node.ShouldStopAtNode: false } ? RangeOfPassing : _rangeOfHalt;
    }
}
