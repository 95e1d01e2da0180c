using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Tables;

/// <summary>What a pilot gets on reaching a level.</summary>
public sealed class Level
{
    /// <summary>Experience that the pilot needs on the level below to reach this one.</summary>
    public long XP { get; init; }

    public int MaxShipsInPlay { get; init; }

    public bool UnlockMergeSlot { get; init; }

    public int GemReward { get; init; }

    /// <summary>Reward in shards.</summary>
    public int PowerCoreReward { get; init; }

    public Feature[] FeaturesToUnlock { get; init; } = [];

    public int GoldenCrateReward { get; init; }

    public int UncommonPrinterReward { get; init; }
}
