using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Store.Items;

/// <summary>A box whose contents are drawn when it is bought: things by its chances, until together they are worth its price.</summary>
public sealed class PremiumStoreItemLootBox : PremiumStoreItem
{
    /// <summary>A box contains no more things than this, however little they are worth.</summary>
    private const int MostThings = 20;

    /// <summary>Shows how a box of that rarity opens and what was in it.</summary>
    public static readonly Hook<Action<IReadOnlyList<RewardAmount>, Rarity>> Reveal = new("PremiumStoreItemLootBox.Reveal");

    public enum LootBoxTier
    {
        CONSUMABLE_TIER_1,
        CONSUMABLE_TIER_2,
        CONSUMABLE_TIER_3,
        CONSUMABLE_TIER_4,
        CONSUMABLE_TIER_5,
    }

    /// <summary>From 1 to 5.</summary>
    public int Tier { get; init; }

    /// <summary>The chances add up to 100; see <see cref="CheckProbabilities"/>.</summary>
    public LootBoxRewardData[] RewardSources { get; init; } = [];

    public Rarity Rarity => (Rarity)(Tier - 1);

    public IReadOnlyList<PremiumStoreItem> Draw()
    {
        var things = new List<PremiumStoreItem>();
        for (int worth = 0; worth < HCCost && things.Count < MostThings; worth += things[^1].HCCost)
            if (GetTierFromRoll(SharedRandom.Range(1, 101)).Draw() is { } thing)
                things.Add(thing);
            else
                break;
        return things;
    }

    /// <summary>Logs an error if the table of the chances is wrong.</summary>
    public void CheckProbabilities()
    {
        if (RewardSources.Sum(static source => source.PercentageChance) != 100)
            Log.Error("Probablities do not add up to 100!", this);
    }

    /// <summary>Finds the line of the chances for a roll from 1 to 100.</summary>
    public LootBoxRewardData GetTierFromRoll(int roll)
    {
        foreach (var source in RewardSources)
            if ((roll -= source.PercentageChance) <= 0)
                return source;
        return default;
    }

    public readonly record struct LootBoxRewardData(int PercentageChance, LootBoxTier ItemTier, bool IsWeaponsOnly, string ChanceNode)
    {
        /// <summary>Null when the tier has no such item.</summary>
        public PremiumStoreItem? Draw()
        {
            bool isWeaponsOnly = IsWeaponsOnly;
            return GameData
                .Instance.PremiumStoreData.LootBoxItemsByTier[(int)ItemTier]
                .GetRandom(item => !isWeaponsOnly || item is PremiumStoreItemWeapon);
        }
    }
}
