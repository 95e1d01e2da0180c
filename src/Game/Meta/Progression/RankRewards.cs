using GameDefines;
using Quennarvolt.Game.Data;

namespace Quennarvolt.Game.Meta.Progression;

/// <summary>What the pilot gets for one rank or for several that came quickly one after the other.</summary>
public readonly record struct RankRewards(int MergeSlots, int ShipsInPlay, int Gems, int Shards, int GoldenCrates, int PrinterKeys)
{
    /// <summary>For all ranks above one up to another.</summary>
    public static RankRewards Between(int rankBefore, int rank)
    {
        var table = GameData._pInstance._pLevelData;
        var sum = new RankRewards(0, table.GetLevel(rank)._pMaxShipsInPlay - table.GetLevel(rankBefore)._pMaxShipsInPlay, 0, 0, 0, 0);
        for (int i = rankBefore + 1; i <= rank; i++)
        {
            var level = table.GetLevel(i);
            sum = new RankRewards(
                sum.MergeSlots + (level._pUnlockMergeSlot ? 1 : 0),
                sum.ShipsInPlay,
                sum.Gems + level._pGemReward,
                sum.Shards + level._pPowerCoreReward,
                sum.GoldenCrates + level._pGoldenCrateReward,
                sum.PrinterKeys + level._pUncommonPrinterReward
            );
        }
        return sum;
    }
}
