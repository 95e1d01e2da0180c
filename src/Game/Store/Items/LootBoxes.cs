using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Mathematics;
using LootBoxRewardData = Quennarvolt.Game.Tables.Store.PremiumStoreItemLootBox.LootBoxRewardData;

namespace Quennarvolt.Game.Store.Items;

/// <summary>Draws the contents of a loot box: things by its chances, until together they are worth its price.</summary>
public static class LootBoxes
{
    /// <summary>A box contains no more things than this, however little they are worth.</summary>
    private const int MostThings = 20;

    /// <summary>Shows how a box of that rarity opens and what was in it.</summary>
    public static readonly Hook<Action<IReadOnlyList<RewardAmount>, Rarity>> Reveal = new("LootBoxes.Reveal");

    public static Rarity RarityOf(PremiumStoreItemLootBox box) => (Rarity)(box.Tier - 1);

    public static IReadOnlyList<PremiumStoreItem> Draw(PremiumStoreItemLootBox box)
    {
        var things = new List<PremiumStoreItem>();
        for (int worth = 0; worth < box.HCCost && things.Count < MostThings; worth += things[^1].HCCost)
            if (DrawThing(box) is { } thing)
                things.Add(thing);
            else
                break;
        return things;
    }

    /// <summary>Finds the line of the box's chances for a roll from 1 to 100.</summary>
    public static LootBoxRewardData GetTierFromRoll(PremiumStoreItemLootBox box, int roll)
    {
        foreach (var source in box.RewardSources)
            if ((roll -= source.PercentageChance) <= 0)
                return source;
        return default;
    }

    private static PremiumStoreItem? DrawThing(PremiumStoreItemLootBox box)
    {
        var source = GetTierFromRoll(box, SharedRandom.Range(1, 101));
        return GameData.Instance.PremiumStoreData.GetRandomLootBoxItem(source.ItemTier, source.IsWeaponsOnly);
    }
}
