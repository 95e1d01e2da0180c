using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Races.Results;

/// <summary>The rewards under the cards of one board. The first card that a player ever picks holds a promised reward.</summary>
public sealed class RewardDeal
{
    private readonly RewardAmount[] _rewards;
    private readonly int _taken;

    /// <summary>Index of the card with the promised reward; null when there is none to give.</summary>
    private int? _promised;

    /// <param name="taken">What the player took from the board before the game ended. It lies there again.</param>
    public RewardDeal(int cards, params ReadOnlySpan<RewardAmount> taken)
    {
        _rewards = Draw(cards);
        _taken = taken.Length;
        taken.CopyTo(_rewards);
        if (RewardPicks.HasTakenPromised || FirstPick is not { } first)
            return;
        _promised = SharedRandom.Range(0, cards);
        _rewards[_promised.Value] = first;
    }

    private static RewardBoardData Data => RewardPicks.Board;

    private static PremiumStoreData Store => GameData.Instance.PremiumStoreData;

    private static RewardAmount? FirstPick =>
        Store.FindItemByName(GameData.Instance.RewardBoardData.ForcedFirstRewardPremiumItem) is { } item ? TableRewards.Of(item) : null;

    public RewardAmount this[int card] => _rewards[card];

    /// <summary>Whether the player has taken the card before the game ended.</summary>
    public bool WasTaken(int card) => card < _taken;

    /// <summary>
    /// Picks a card, and returns its reward. A promised reward moves there first. Coins replace a weapon if an earlier card has filled the
    /// player's armoury.
    /// </summary>
    public RewardAmount Pick(int card)
    {
        if (_promised is { } promised)
        {
            (_rewards[card], _rewards[promised]) = (_rewards[promised], _rewards[card]);
            RewardPicks.HasTakenPromised = true;
        }
        _promised = null;
        if (WeaponRewards.WeaponOf(_rewards[card].Kind) is not null && !WeaponRewards.HasRoom)
            _rewards[card] = DrawCoins();
        return _rewards[card];
    }

    /// <summary>Draws as many rewards of each kind as the table says, and coins for the remaining cards.</summary>
    private static RewardAmount[] Draw(int cards)
    {
        var drawn = new List<RewardAmount>();
        Add(Data.NumCommonPrinterCardRewards, static () => TableRewards.OfPrinterKey(Rarity.COMMON));
        Add(Data.NumUncommonPrinterCardRewards, static () => TableRewards.OfPrinterKey(Rarity.UNCOMMON));
        Add(Data.NumCreditRewards, DrawCoins);
        Add(Data.NumGemRewards, static () => TableRewards.Of(Data.GemRewards.GetRandom()!));
        Add(Data.NumShardRewards, static () => TableRewards.Of(Data.ShardRewards.GetRandom()!));
        for (int i = 0; i < Data.NumTierRewards.Length; i++)
        {
            int tier = i + 1;
            Add(Data.NumTierRewards[i], () => TableRewards.DrawFromShop(tier) is { } item ? TableRewards.Of(item)!.Value : DrawCoins());
        }
        if (drawn.Count < cards)
            Log.Error($"Not enough rewards were added ({drawn.Count}) - adding {cards - drawn.Count} more \"credit\" rewards");
        Add(cards - drawn.Count, DrawCoins);
        drawn.Shuffle();
        return [.. drawn.Take(cards)];

        void Add(int count, Func<RewardAmount> draw)
        {
            for (int i = 0; i < count; i++)
                drawn.Add(draw());
        }
    }

    private static RewardAmount DrawCoins() => TableRewards.Of(Data.CreditRewards.GetRandom()!);
}
