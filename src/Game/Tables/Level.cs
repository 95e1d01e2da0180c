using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Tables;

/// <summary>What a pilot gets on reaching a level.</summary>
public sealed class Level
{
    /// <summary>Needed on the level below to get here.</summary>
    public long XP { get; init; }

    public int MaxShipsInPlay { get; init; }

    public bool UnlockMergeSlot { get; init; }

    public int GemReward { get; init; }

    /// <summary>In shards.</summary>
    public int PowerCoreReward { get; init; }

    public Feature[] FeaturesToUnlock { get; init; } = [];

    public int GoldenCrateReward { get; init; }

    public int UncommonPrinterReward { get; init; }
}
