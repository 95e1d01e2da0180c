using System.Numerics;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Wanders from node to node, halts at some, and waits while a golden ship passes.</summary>
public sealed class BrainFreighter(ActorLogicFlyer owner, DataBlueprint blueprint) : BrainFlyer(owner, blueprint)
{
    /// <summary>Distance from a node at which a freighter that won't halt there turns to the next one.</summary>
    private const float RangeOfPassing = 35;

    private readonly float _rangeOfHalt = blueprint.Read("RangeArrival", 0f);

    /// <summary>Degrees a second.</summary>
    private readonly float _turnRate = blueprint.Read("TurnRate", 0f);

    /// <summary>A freighter waits for ships that take no side, so these are the ones it looks out for.</summary>
    public override bool IsOpponent(ActorLogicBase actor) => actor is ActorLogicShip { Allegiance: Allegiance.Neutral };

    protected override void UpdateKnowledge()
    {
        base.UpdateKnowledge();
        RangeArrival = NodeScript is { Node.ShouldStopAtNode: false } ? RangeOfPassing : _rangeOfHalt;
    }

    /// <summary>Turns the freighter slowly, since it is heavy.</summary>
    protected override void UpdateDefaultLookDirection()
    {
        if (OwnerActor.IsMoving)
            OwnerActor.Rotation = Rotations.MoveTowards(
                Rotations.Look(OwnerActor.Forward, Vector3.UnitY),
                Rotations.Look(OwnerActor.Velocity, Vector3.UnitY),
                _turnRate * TrackClock.Delta
            );
    }
}
