using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables;

/// <summary>The rewards under the cards of the reward board, and how many cards have each.</summary>
public sealed class RewardBoardData : DataAsset
{
    public RewardMinutesOfCredits[] CreditRewards { get; init; } = [];

    public RewardGems[] GemRewards { get; init; } = [];

    public RewardShards[] ShardRewards { get; init; } = [];

    public int NumCommonPrinterCardRewards { get; init; }

    public int NumUncommonPrinterCardRewards { get; init; }

    public int NumCreditRewards { get; init; }

    public int NumGemRewards { get; init; }

    public int NumShardRewards { get; init; }

    /// <summary>Number of cards with a random item of the store, by the item's tier.</summary>
    public int[] NumTierRewards { get; init; } = [];

    /// <summary>The store item under the first card that the player ever turns.</summary>
    public string ForcedFirstRewardPremiumItem { get; init; } = "";
}
