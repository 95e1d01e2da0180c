using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Progression;

/// <summary>What the pilot gets for one rank or for several that came quickly one after the other.</summary>
public readonly record struct RankRewards(int MergeSlots, int ShipsInPlay, int Gems, int Shards, int GoldenCrates, int PrinterKeys)
{
    /// <summary>For all ranks above one up to another.</summary>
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
