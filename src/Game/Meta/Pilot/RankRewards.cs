using Quennarvolt.Game.Data;

namespace Quennarvolt.Game.Meta.Progression;

/// <summary>What the pilot gets for one rank or for several that came quickly one after the other.</summary>
public readonly record struct RankRewards(int MergeSlots, int ShipsInPlay, int Gems, int Shards, int GoldenCrates, int PrinterKeys)
{
    /// <summary>For all ranks above one up to another.</summary>
    public static RankRewards Between(int rankBefore, int rank)
    {
        var table = GameData._pInstance._pLevelData;
        var ranks = table.GetLevelsBetween(rankBefore, rank).ToArray();
        return new RankRewards(
            ranks.Count(level => level._pUnlockMergeSlot),
            table.GetLevel(rank)._pMaxShipsInPlay - table.GetLevel(rankBefore)._pMaxShipsInPlay,
            ranks.Sum(level => level._pGemReward),
            ranks.Sum(level => level._pPowerCoreReward),
            ranks.Sum(level => level._pGoldenCrateReward),
            ranks.Sum(level => level._pUncommonPrinterReward)
        );
    }
}
