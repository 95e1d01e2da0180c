using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Merge.Printers;

/// <summary>Fills the box of a printer: with things that fit the budget of its rarity, and with gems for a part of the rest.</summary>
public static class PrinterBox
{
    private const int MostGemsPerRarity = 15;

    /// <summary>Fills a box and gives its content to the player at once, or lets the player only look at it.</summary>
    /// <param name="source">Null: the player gets nothing.</param>
    public static IReadOnlyList<RewardAmount> Open(Rarity rarity, RewardSource? source)
    {
        var data = GameData.Instance.GetPrinterRarityData(rarity);
        var pool = new List<PremiumStoreItem>();
        for (int tier = (int)data.RewardTier.Min; tier <= data.RewardTier.Max; tier++)
            pool.AddRange(GameData.Instance.PremiumStoreData.GetTierList(tier).Where(static item => item.IsAvailableAsReward));
        var content = new List<RewardAmount>();
        int budget = data.RewardsHcValueCap;
        for (int i = 0; i < data.MaxNumRewards; i++)
        {
            // Leave out what the player can't be given, such as weapons when the armoury is full.
            if (pool.GetRandom(item => item.HCCost <= budget && TableRewards.Of(item) is not null) is not { } item)
                break;
            pool.Remove(item);
            Add(new RewardPremiumStoreItem(item));
        }
        if (budget > 0)
            Add(new RewardGems { Gems = Math.Min(budget, MostGemsPerRarity * ((int)rarity + 1)) });
        return content;

        void Add(RewardBase reward)
        {
            budget -= TableRewards.GetHcValue(reward);
            content.Add(Give(reward, source));
        }
    }

    /// <summary>Gives the player a box that was packed by hand, but for what the player can't be given.</summary>
    public static IReadOnlyList<RewardAmount> Open(IEnumerable<PremiumStoreItem> content, RewardSource source) =>
        [.. content.Where(static item => TableRewards.Of(item) is not null).Select(item => Give(new RewardPremiumStoreItem(item), source))];

    private static RewardAmount Give(RewardBase reward, RewardSource? source)
    {
        var amount = TableRewards.Of(reward)!.Value;
        if (source is not { } from)
            return amount;
        Log.Info($"Claiming reward: {TableRewards.Describe(reward)}");
        if (reward is RewardPremiumStoreItem { Item: RewardItem item })
            item.Give(from);
        else
            Rewards.GiveAtOnce(amount, from);
        return amount;
    }
}
