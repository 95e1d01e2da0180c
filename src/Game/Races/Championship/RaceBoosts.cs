using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Races.Championship;

public enum StatTier
{
    Tier1,
    Tier2,
    Tier3,
}

/// <summary>The player's boosts. Each lasts for one race, and raises shield and stats of the player's ships.</summary>
public static class RaceBoosts
{
    /// <summary>The kinds of reward, by tier.</summary>
    public static readonly RewardKind[] Kinds = Array.ConvertAll(
        Enum.GetValues<StatTier>(),
        static tier => new RewardKind($"RACE_BOOST_{tier}", (amount, _) => AddBoost(tier, (int)amount))
    );

    private static readonly Saved<int>[] _owned = Array.ConvertAll(Enum.GetValues<StatTier>(), tier => Saved.Int($"RSB_T{(int)tier + 1}"));

    public static event Action<StatTier>? BoostUsed;

    public static bool HasBoosts => Enum.GetValues<StatTier>().Any(HasTier);

    public static bool HasTier(StatTier tier) => GetNumBoosts(tier) > 0;

    public static int GetNumBoosts(StatTier tier) => Find(tier)?.Value ?? 0;

    /// <summary>The store's item for a tier.</summary>
    public static PremiumStoreItemRaceStatBoost ItemOf(StatTier tier) =>
        GameData.Instance.PremiumStoreData.Items.OfType<PremiumStoreItemRaceStatBoost>().First(item => item.Tier == (int)tier);

    public static void AddBoost(StatTier tier, int count = 1)
    {
        if (Find(tier) is { } owned)
            owned.Value += count;
        else
            Log.Error($"ControllerRaceStatBoost Tier doe not exist in stat inventory: {tier}");
    }

    /// <summary>Takes one boost from the player, and returns the factor on the stats; 1 if there is none of the tier.</summary>
    public static float UseBoost(StatTier tier)
    {
        if (!HasTier(tier))
            return 1;
        _owned[(int)tier].Value--;
        BoostUsed.Raise(tier);
        return GameData.Instance.GetStatBoostMultiplier((int)tier);
    }

    /// <summary>Null for a tier that there isn't, such as one from a mistaken table.</summary>
    private static Saved<int>? Find(StatTier tier) => _owned.ElementAtOrDefault((int)tier);
}
