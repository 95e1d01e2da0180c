using System.Numerics;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Data.Blueprints;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Sends its flyer anywhere.</summary>
public abstract class BrainFlyer(ActorLogicFlyer owner, DataBlueprint blueprint) : BrainActorBase(owner, blueprint)
{
    /// <summary>Where it wants to be, and how fast that place moves.</summary>
    public (Vector3 Place, Vector3 Velocity) Destination { get; set; }

    public override void Initialise()
    {
        base.Initialise();
        Destination = (OwnerActor.Position, Vector3.Zero);
    }
}
