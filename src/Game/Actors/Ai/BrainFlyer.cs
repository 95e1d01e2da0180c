using System.Numerics;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Sends its flyer to any place in the air. One that accompanies somebody moves along, and so do its destinations.</summary>
public abstract class BrainFlyer(ActorLogicFlyer owner, DataBlueprint blueprint) : BrainProject(owner, blueprint)
{
    /// <summary>Velocity of the actor that the flyer accompanies.</summary>
    public virtual Vector3 Pace => Vector3.Zero;

    protected override void UpdateKnowledge()
    {
        DestinationPos += Pace * Clock.Delta;
        base.UpdateKnowledge();
    }
}
