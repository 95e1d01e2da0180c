using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>Converts the rewards and store items of the tables to what they are worth to the player now.</summary>
public static class TableRewards
{
    /// <summary>Converts a boost for races, which are a subsystem above this one.</summary>
    public static readonly Hook<Func<PremiumStoreItemRaceStatBoost, RewardAmount>> OfRaceBoost = new("TableRewards.OfRaceBoost");

    /// <summary>Null for something that can't be given, or not now, such as a weapon without room for it.</summary>
    public static RewardAmount? Of(PremiumStoreItem item) =>
        item switch
        {
            PremiumStoreItemWeapon weapon => WeaponRewards.HasRoom ? new(WeaponRewards.KindOf(weapon.WeaponType, (int)weapon.Rarity + 1), 1) : null,
            PremiumStoreItemPrinterKey key => new(RewardKind.PrinterKeys[(int)key.Rarity], 1),
            PremiumStoreItemShards shards => new(RewardKind.Shards, shards.Count),
            PremiumStoreItemEarningsForHours coins => new(RewardKind.Coins, CoinsWithAllShips(coins.Hours)),
            PremiumStoreItemEarningsBoost boost => new(ControllerTimedEarningBoosts.Kinds[(int)boost.Tier], 1),
            PremiumStoreItemRaceStatBoost boost => OfRaceBoost.Call(boost),
            _ => null,
        };

    /// <summary>Draws an item of a tier from the store's table; null if the player can't be given any of them.</summary>
    public static PremiumStoreItem? DrawFromShop(int tier) =>
        GameData.Instance.PremiumStoreData.GetTierList(tier).GetRandom(static item => item.IsAvailableAsReward && Of(item) is not null);

    /// <inheritdoc cref="Of(PremiumStoreItem)"/>
    public static RewardAmount? Of(RewardBase reward) =>
        reward switch
        {
            RewardGems gems => Of(gems),
            RewardShards shards => Of(shards),
            RewardMinutesOfCredits coins => Of(coins),
            RewardPremiumStoreItem item => Of(item.Item),
            _ => null,
        };

    public static RewardAmount Of(RewardGems gems) => new(RewardKind.Gems, gems.Gems) { IconSize = gems.IconSize };

    public static RewardAmount Of(RewardShards shards) => new(RewardKind.Shards, shards.Shards);

    public static RewardAmount Of(RewardMinutesOfCredits coins) =>
        new(RewardKind.Coins, CoinsOf(coins.MinutesOfCredits, Earnings.GetSumOfEarningsPerSecondForAllGrids())) { IconSize = coins.IconSize };

    /// <summary>
    /// Coins that all ships earn in so many minutes. The shop counts like that, so that taking ships out of play makes nothing
    /// cheaper.
    /// </summary>
    public static double CoinsWithAllShips(int minutes) => CoinsOf(minutes, Earnings.GetSumOfEarningsPerSecondForAllGrids(includeNotInPlay: true));

    /// <summary>At least one coin a minute, since some players pay gems for them.</summary>
    private static double CoinsOf(int minutes, double perSecond) => Math.Max(minutes, Math.Floor(perSecond * minutes * 60));
}
