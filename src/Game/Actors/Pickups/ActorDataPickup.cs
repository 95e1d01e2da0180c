using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Actors.Pickups;

/// <summary>The tuning of a pickup: its rewards, and how often it has one.</summary>
public sealed class ActorDataPickup : ActorDataBase
{
    /// <summary>Seconds until the pickup has a reward again after one was taken.</summary>
    [Expose("CoolDown")]
    public float TimeCoolDown { get; private set; }

    /// <summary>Seconds after which the pickup changes to its next reward.</summary>
    [Expose("CycleReward")]
    public float TimeCycleReward { get; private set; }

    /// <summary>Whether a burst of speed is among the rewards.</summary>
    [Expose]
    public bool BoostSpeed { get; private set; }
}
