using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>Converts the rewards and store items of the tables to what they are worth to the player now.</summary>
public static class TableRewards
{
    /// <summary>Null for something that is no reward, or can't be given now, such as a weapon without room for it.</summary>
    public static RewardAmount? Of(PremiumStoreItem item) => (item as RewardItem)?.Reward;

    /// <summary>Draws an item of a tier from the store's table; null if the player can't be given any of them.</summary>
    public static PremiumStoreItem? DrawFromShop(int tier) =>
        GameData.Instance.PremiumStoreData.GetTierList(tier).GetRandom(static item => item.IsAvailableAsReward && Of(item) is not null);

    public static RewardAmount OfPrinterKey(Rarity rarity) => Of(GameData.Instance.PremiumStoreData.GetPrinterKey(rarity)!)!.Value;

    /// <inheritdoc cref="Of(PremiumStoreItem)"/>
    public static RewardAmount? Of(RewardBase reward) =>
        reward switch
        {
            RewardGems gems => Of(gems),
            RewardShards shards => Of(shards),
            RewardMinutesOfCredits coins => Of(coins),
            RewardPremiumStoreItem item => Of(item.Item),
            _ => null,
        };

    public static RewardAmount Of(RewardGems gems) => new(RewardKind.Gems, gems.Gems) { IconSize = gems.IconSize };

    public static RewardAmount Of(RewardShards shards) => new(RewardKind.Shards, shards.Shards);

    public static RewardAmount Of(RewardMinutesOfCredits coins) => MinutesOfCoins(coins.MinutesOfCredits, coins.IconSize);

    /// <summary>The coins that the player's ships earn in so many minutes.</summary>
    public static RewardAmount MinutesOfCoins(int minutes, RewardIconSize iconSize = RewardIconSize.SMALL) =>
        new(RewardKind.Coins, Earnings.GetSumOfEarningsPerSecondForAllGrids() * minutes * 60) { IconSize = iconSize };

    /// <summary>What a reward is worth in gems. Shards and coins have no price in them.</summary>
    public static int GetHcValue(RewardBase reward)
    {
        switch (reward)
        {
            case RewardGems gems:
                return gems.Gems;
            case RewardPremiumStoreItem item:
                return item.Item.HCCost;
            default:
                Log.Error($"{(reward is RewardShards ? "Reward_Shards" : "Reward_MinutesOfCredits")}._pHcValue - Not implemented");
                return 0;
        }
    }

    /// <summary>The reward as the log names it.</summary>
    public static string Describe(RewardBase reward) =>
        reward switch
        {
            RewardGems gems => $"{gems.Gems} gems",
            RewardShards shards => $"{shards.Shards} shards",
            RewardMinutesOfCredits coins => $"{coins.MinutesOfCredits} mins of credits ({Of(coins).Amount})",
            RewardPremiumStoreItem item => $"Premium store item: {item.Item.Name}",
            _ => "",
        };

    /// <summary>
    /// Whole coins that all ships earn in so many minutes. The shop counts like that, so that taking ships out of play makes nothing
    /// cheaper.
    /// </summary>
    public static double CoinsWithAllShips(int minutes) =>
        Math.Floor(Earnings.GetSumOfEarningsPerSecondForAllGrids(includeNotInPlay: true) * minutes * 60);
}
