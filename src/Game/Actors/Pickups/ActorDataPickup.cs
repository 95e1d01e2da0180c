using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Actors.Pickups;

/// <summary>What a pickup has to give, and how often.</summary>
public sealed class ActorDataPickup : ActorDataBase
{
    /// <summary>Seconds until there is something again.</summary>
    [Expose("CoolDown")]
    public float TimeCoolDown { get; private set; }

    /// <summary>Seconds until it has another reward.</summary>
    [Expose("CycleReward")]
    public float TimeCycleReward { get; private set; }

    [Expose]
    public bool BoostSpeed { get; private set; }
}
