using Quennarvolt.Game.Merge.Money;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>Raises a ship's stats for a race. Tiers count from 0.</summary>
public sealed class PremiumStoreItemRaceStatBoost : RewardItem
{
    public int Tier { get; init; }

    public override RewardAmount? Reward => new(RaceBoosts.Kinds[Tier], 1);
}
