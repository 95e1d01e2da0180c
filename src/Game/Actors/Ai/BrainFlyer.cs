using System.Numerics;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Sends its flyer anywhere. Who accompanies somebody flies beside them: all orders are meant seen from there.</summary>
public abstract class BrainFlyer(ActorLogicFlyer owner, DataBlueprint blueprint) : BrainActorBase(owner, blueprint)
{
    /// <summary>Of whoever it accompanies.</summary>
    public virtual Vector3 Pace => Vector3.Zero;

    protected override void UpdateKnowledge()
    {
        DestinationPos += Pace * Clock.Delta;
        base.UpdateKnowledge();
    }
}
