using Quennarvolt.Game.Actors.Ships;

namespace Quennarvolt.Game.Races;

/// <summary>One side of a round, with its ship and how that has finished.</summary>
internal sealed class Contender(Racer racer, ActorLogicShip ship)
{
    public Racer Racer => racer;

    public ActorLogicShip Ship => ship;

    /// <summary>Seconds from the start to the finish; null before that.</summary>
    public float? FinishTime { get; set; }

    /// <summary>Distance that the ship had flown when it came in.</summary>
    public float DistanceAtFinish { get; set; }
}
