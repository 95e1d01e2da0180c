using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables;

/// <summary>What lies under the cards of the reward board, and how many cards hold each.</summary>
public sealed class RewardBoardData : DataAsset
{
    /// <summary>From few to many minutes.</summary>
    public RewardMinutesOfCredits[] CreditRewards { get; init; } = [];

    /// <summary>Coins for more ships than that lie under no card: they would end all earning for a while.</summary>
    public int MostShipsForCredits { get; init; }

    public RewardGems[] GemRewards { get; init; } = [];

    public RewardShards[] ShardRewards { get; init; } = [];

    public int NumCommonPrinterCardRewards { get; init; }

    public int NumUncommonPrinterCardRewards { get; init; }

    public int NumCreditRewards { get; init; }

    public int NumGemRewards { get; init; }

    public int NumShardRewards { get; init; }

    /// <summary>Random items of the store, by tier.</summary>
    public int[] NumTierRewards { get; init; } = [];

    /// <summary>Better keys and items in place of those above, by the cup from which on they lie there.</summary>
    public RarerRewards[] LaterCups { get; init; } = [];

    /// <summary>The store item under the first card that the player ever turns.</summary>
    public string ForcedFirstRewardPremiumItem { get; init; } = "";

    public RarerRewards GetRarities(CupId cup) =>
        Array.FindLast(LaterCups, later => later.FromCup <= cup)
        ?? new RarerRewards
        {
            NumCommonPrinterCardRewards = NumCommonPrinterCardRewards,
            NumUncommonPrinterCardRewards = NumUncommonPrinterCardRewards,
            NumTierRewards = NumTierRewards,
        };
}

/// <summary>How many cards hold printer keys and items of the store.</summary>
public sealed class RarerRewards
{
    public CupId FromCup { get; init; }

    public int NumCommonPrinterCardRewards { get; init; }

    public int NumUncommonPrinterCardRewards { get; init; }

    /// <inheritdoc cref="RewardBoardData.NumTierRewards"/>
    public int[] NumTierRewards { get; init; } = [];
}
