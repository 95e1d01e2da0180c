using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Races.Results;

/// <summary>What lies under the cards of one board. The first card that a player ever picks holds a weapon.</summary>
public sealed class RewardDeal
{
    /// <summary>How many of the table's amounts of coins lie there at one time.</summary>
    private const int SizesOfCoins = 3;

    private readonly RewardAmount[] _rewards;

    /// <summary>Where the promised reward lies; none when the player has had it.</summary>
    private int? _promised;

    public RewardDeal(int cards)
    {
        _rewards = Draw(cards);
        if (RewardPicks.HasEverTaken || FirstPick is not { } first)
            return;
        _promised = SharedRandom.Range(0, cards);
        _rewards[_promised.Value] = first;
    }

    private static RewardBoardData Data => GameData.Instance.RewardBoardData;

    private static PremiumStoreData Store => GameData.Instance.PremiumStoreData;

    private static RewardAmount? FirstPick => Store.FindItemByName(Data.ForcedFirstRewardPremiumItem) is { } item ? TableRewards.Of(item) : null;

    public RewardAmount this[int card] => _rewards[card];

    /// <summary>The player has chosen this card. Only now it is certain what lies there.</summary>
    public RewardAmount Pick(int card)
    {
        if (_promised is { } promised)
            (_rewards[card], _rewards[promised]) = (_rewards[promised], _rewards[card]);
        _promised = null;
        return _rewards[card];
    }

    /// <summary>So many of each kind as the table says. Coins fill up what is left.</summary>
    private static RewardAmount[] Draw(int cards)
    {
        var drawn = new List<RewardAmount>();
        var coins = FindFittingCoins();
        var rarities = Data.GetRarities(RewardPicks.Cup.Id);
        Add(rarities.NumCommonPrinterCardRewards, static () => new(RewardKind.PrinterKeys[(int)Rarity.COMMON], 1));
        Add(rarities.NumUncommonPrinterCardRewards, static () => new(RewardKind.PrinterKeys[(int)Rarity.UNCOMMON], 1));
        Add(Data.NumCreditRewards, () => coins.GetRandom());
        Add(Data.NumGemRewards, static () => TableRewards.Of(Data.GemRewards.GetRandom()!));
        Add(Data.NumShardRewards, static () => TableRewards.Of(Data.ShardRewards.GetRandom()!));
        for (int tier = 1; tier <= rarities.NumTierRewards.Length; tier++)
        {
            var items = Store.GetTierList(tier).Select(TableRewards.Of).OfType<RewardAmount>().Where(static item => item.Kind != RewardKind.Coins).ToArray();
            Add(rarities.NumTierRewards[tier - 1], () => items.GetRandom());
        }
        if (drawn.Count < cards)
            Log.Error($"There are rewards for {drawn.Count} of {cards} cards; the rest gets coins");
        Add(cards - drawn.Count, () => coins.GetRandom());
        drawn.Shuffle();
        return [.. drawn.Take(cards)];

        void Add(int count, Func<RewardAmount> draw)
        {
            for (int i = 0; i < count; i++)
                drawn.Add(draw());
        }
    }

    /// <summary>
    /// A lift at each rank: the largest that don't buy too many ships at once. In minutes of earnings a ship costs a hundred times as
    /// much on the fifth day as on the first.
    /// </summary>
    private static RewardAmount[] FindFittingCoins()
    {
        var bestShip = GameData.Instance.GetShipData(Math.Max(1, ControllerProgression.GetHighestUnlockedShipLevel()))!;
        double most = Data.MostShipsForCredits * ControllerProgression.GetShipCostQuickBuy(bestShip.Class);
        var all = Data.CreditRewards.Select(TableRewards.Of).ToArray();
        int fitting = Math.Max(1, all.Count(coins => coins.Amount <= most));
        return all[Math.Max(0, fitting - SizesOfCoins)..fitting];
    }
}
