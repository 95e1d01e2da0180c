using GameDefines;

namespace Quennarvolt.Game.Meta.Progression;

/// <summary>What a pilot gets on reaching a level.</summary>
public sealed class Level
{
    /// <summary>Needed on the level below to get here.</summary>
    public long _pXP { get; init; }

    public int _pMaxShipsInPlay { get; init; }

    public bool _pUnlockMergeSlot { get; init; }

    public int _pGemReward { get; init; }

    /// <summary>In shards.</summary>
    public int _pPowerCoreReward { get; init; }

    public eFeature[] _pFeaturesToUnlock { get; init; } = [];

    public int _pGoldenCrateReward { get; init; }

    public int _pUncommonPrinterReward { get; init; }
}
