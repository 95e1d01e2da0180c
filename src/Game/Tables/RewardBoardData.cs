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

    /// <summary>Boards for races of later cups, where small things are of no use any more. The first cup has the smallest number.</summary>
    public RewardBoardData[] LaterBoards { get; init; } = [];

    /// <summary>Number of the first cup whose races have this board. The first cup is 1.</summary>
    public int FromCup { get; init; }

    /// <summary>A boss who is beaten for the first time brings the board of so many cups later.</summary>
    public int CupsAheadForBoss { get; init; }

    /// <summary>The board for a race of a cup.</summary>
    /// <param name="cupsBefore">Number of cups that come before that cup.</param>
    public RewardBoardData After(int cupsBefore, bool isNewlyBeatenBoss) =>
        LaterBoards.LastOrDefault(board => board.FromCup <= cupsBefore + 1 + (isNewlyBeatenBoss ? CupsAheadForBoss : 0)) ?? this;
}
