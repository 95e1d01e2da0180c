using Quennarvolt.Game.Framework.Pools;

namespace Quennarvolt.Game.Hub.Flights;

/// <summary>The icons that fly to the player's counters, over all screens.</summary>
public sealed class RewardFlights : ActiveCopies<FlyingReward, RewardFlights>;
