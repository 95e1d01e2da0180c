/*
 * Holds a table of settings with no logic: a notch names its rewards by type, while the small and
 * large amounts of credits, gems and shards stand once beside the list.
 */
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables;

/// <summary>The road of each season: the points for races, and the rewards at its notches.</summary>
public sealed class TrophyRoadData : DataAsset
{
    /// <summary>
    /// None comes first and so has the value 0, which a default Notch has for its three rewards. A
    /// type put in the middle moves the numbers of those after it.
    /// </summary>
    public enum RewardType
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

    public int DaysPerCareerSeason { get; init; }

    public int PointsForRaceLost { get; init; }

    public int PointsForRaceWon { get; init; }

    public int PointsPerNotch { get; init; }

    public RewardMinutesOfCredits CreditsRewardSmall { get; init; } = new();

    public RewardMinutesOfCredits CreditsRewardLarge { get; init; } = new();

    public RewardGems GemsRewardSmall { get; init; } = new();

    public RewardGems GemsRewardLarge { get; init; } = new();

    public RewardShards ShardsRewardSmall { get; init; } = new();

    public RewardShards ShardsRewardLarge { get; init; } = new();

    public Notch[] Notches { get; init; } = [];

    public readonly record struct Notch(RewardType RewardFree, RewardType RewardVip1, RewardType RewardVip2);
}
