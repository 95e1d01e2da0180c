using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;

namespace Quennarvolt.Game.Store.Items;

public sealed class PremiumStoreItemShards : RewardItem
{
    public int Count { get; init; }

    public string StoreSprite { get; init; } = "";

    public override bool IsAvailableAsReward => true;

    public override RewardAmount? Reward => new(RewardKind.Shards, Count);
}

public sealed class PremiumStoreItemCurrency : RewardItem
{
    public CurrencyUnit CurrencyUnit { get; init; }

    public int Amount { get; init; }

    public string StoreSprite { get; init; } = "";

    public override bool HasPriceInGems => CurrencyUnit != CurrencyUnit.GEM;

    public override RewardAmount? Reward =>
        new(
            CurrencyUnit switch
            {
                CurrencyUnit.CREDIT => RewardKind.Coins,
                CurrencyUnit.GEM => RewardKind.Gems,
                CurrencyUnit.SHARD => RewardKind.Shards,
            },
            Amount
        );
}

/// <summary>
/// The coins that all ships earn in some minutes. The shop's table calls these minutes hours. The items' names tell how many they once were,
/// and stay, because saved deals know them.
/// </summary>
public sealed class PremiumStoreItemEarningsForHours : RewardItem
{
    public int Hours { get; init; }

    public string StoreSprite { get; init; } = "";

    public double Coins => TableRewards.CoinsWithAllShips(Hours);

    public override RewardAmount? Reward => new(RewardKind.Coins, Coins);
}

/// <summary>A boost for a while. Multiplier and minutes are what the store says about it.</summary>
public sealed class PremiumStoreItemEarningsBoost : RewardItem
{
    public TimedEarningBoostTier Tier { get; init; }

    public float Multiplier { get; init; }

    public int Minutes { get; init; }

    public override RewardAmount? Reward => new(EarningBoosts.Kinds[(int)Tier], 1);
}
