using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Tables;

/// <summary>A reward for the player.</summary>
public abstract class RewardBase;

public sealed class RewardGems : RewardBase
{
    public int Gems { get; init; }

    public RewardIconSize IconSize { get; init; }
}

public sealed class RewardShards : RewardBase
{
    public int Shards { get; init; }
}

/// <summary>As many coins as the player earns in that time.</summary>
public sealed class RewardMinutesOfCredits : RewardBase
{
    public int MinutesOfCredits { get; init; }

    public RewardIconSize IconSize { get; init; }
}

/// <summary>An item of the shop.</summary>
public sealed class RewardPremiumStoreItem(PremiumStoreItem item) : RewardBase
{
    public PremiumStoreItem Item => item;
}
