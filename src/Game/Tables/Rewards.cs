namespace Quennarvolt.Game.Meta.Rewards;

/// <summary>Something that the player is given.</summary>
public abstract class RewardBase
{
    public enum eIconSize
    {
        SMALL,
        LARGE,
    }
}

public sealed class Reward_Gems : RewardBase
{
    public int _pGems { get; init; }

    public eIconSize _pRewardIconSize { get; init; }
}

public sealed class Reward_Shards : RewardBase
{
    public int _pShards { get; init; }
}

/// <summary>As many coins as the player earns in that time.</summary>
public sealed class Reward_MinutesOfCredits : RewardBase
{
    public int _pMinutesOfCredits { get; init; }

    public eIconSize _pRewardIconSize { get; init; }
}
