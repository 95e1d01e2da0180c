using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Meta.Rewards;

/// <summary>What lies under the cards of the reward board, and how many cards hold each.</summary>
public sealed class RewardBoardData : DataAsset
{
    public Reward_MinutesOfCredits[] _pCreditRewards { get; init; } = [];

    public Reward_Gems[] _pGemRewards { get; init; } = [];

    public Reward_Shards[] _pShardRewards { get; init; } = [];

    public int _pNumCommonPrinterCardRewards { get; init; }

    public int _pNumUncommonPrinterCardRewards { get; init; }

    public int _pNumCreditRewards { get; init; }

    public int _pNumGemRewards { get; init; }

    public int _pNumShardRewards { get; init; }

    /// <summary>Random items of the store, by tier.</summary>
    public int[] _pNumTierRewards { get; init; } = [];

    /// <summary>The store item under the first card that the player ever turns.</summary>
    public string _pForcedFirstRewardPremiumItem { get; init; } = "";
}
