using Quennarvolt.Game.Meta.Rewards;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>The road of each season: what races add, and what waits at its notches.</summary>
public sealed class TrophyRoadData : DataAsset
{
    public enum eRewardType
    {
        None,
        Tier1,
        Tier2,
        Tier3,
        Tier4,
        Tier5,
        Tier6,
        Tier7,
        Credits_Small,
        Credits_Large,
        Gems_Small,
        Gems_Large,
        Shards_Small,
        Shards_Large,
    }

    public int _pDaysPerCareerSeason { get; init; }

    public int _pPointsForRaceLost { get; init; }

    public int _pPointsForRaceWon { get; init; }

    public int _pPointsPerNotch { get; init; }

    public Reward_MinutesOfCredits _pCreditsRewardSmall { get; init; } = new();

    public Reward_MinutesOfCredits _pCreditsRewardLarge { get; init; } = new();

    public Reward_Gems _pGemsRewardSmall { get; init; } = new();

    public Reward_Gems _pGemsRewardLarge { get; init; } = new();

    public Reward_Shards _pShardsRewardSmall { get; init; } = new();

    public Reward_Shards _pShardsRewardLarge { get; init; } = new();

    public Notch[] _pNotches { get; init; } = [];

    public readonly record struct Notch(eRewardType _rewardFree, eRewardType _rewardVip1, eRewardType _rewardVip2);
}
