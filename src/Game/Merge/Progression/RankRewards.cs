using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Progression;

/// <summary>What the pilot gets for a new rank, or for several that were celebrated together.</summary>
public readonly record struct RankRewards(int MergeSlots, int ShipsInPlay, int Gems, int Shards, int GoldenCrates, int PrinterKeys)
{
    /// <summary>Adds up the rewards of all ranks after the first one, up to the second.</summary>
    public static RankRewards Between(int rankBefore, int rank)
    {
        var table = GameData.Instance.LevelData;
        var ranks = table.GetLevelsBetween(rankBefore, rank).ToArray();
        return new RankRewards(
            ranks.Count(level => level.UnlockMergeSlot),
            table.GetLevel(rank).MaxShipsInPlay - table.GetLevel(rankBefore).MaxShipsInPlay,
            ranks.Sum(level => level.GemReward),
            ranks.Sum(level => level.PowerCoreReward),
            ranks.Sum(level => level.GoldenCrateReward),
            ranks.Sum(level => level.UncommonPrinterReward)
        );
    }
}
