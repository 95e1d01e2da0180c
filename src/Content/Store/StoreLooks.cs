using System.Globalization;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Store;

/// <summary>How the things of the shop look, and what they are called.</summary>
internal static class StoreLooks
{
    public static Prize Of(PremiumStoreItem item) =>
        item switch
        {
            PremiumStoreItemShards shards => Prize.Shards($"{shards.Count:N0}", shards.StoreSprite),
            PremiumStoreItemEarningsForHours coins => Prize.Coins(CoinsOf(coins), coins.StoreSprite),
            PremiumStoreItemCurrency { CurrencyUnit: CurrencyUnit.GEM } gems => Prize.Gems($"{gems.Amount:N0}", gems.StoreSprite),
            PremiumStoreItemTimeWarp warp => Prize.Hours(HoursOf(warp.Hours)),
            PremiumStoreItemEarningsBoost boost => BonusOf(item, boost.Multiplier - 1),
            PremiumStoreItemRaceStatBoost boost => BonusOf(item, GameData.Instance.GetStatBoostMultiplier(boost.Tier) - 1),
            PremiumStoreItemEarningIncrease { Tier: 0 } bonus => Picture(ThingPictures.Tickets, Percent(bonus.PercentageAmount), Pal.CoinGround),
            PremiumStoreItemEarningIncrease bonus => Picture(ThingPictures.Stands, Percent(bonus.PercentageAmount), Pal.CoinGround),
            PremiumStoreItemOfflineEarning bonus => Picture(ThingPictures.Night, $"+{HoursOf(bonus.OfflineHours)}", Pal.TimeGround),
            PremiumStoreItemTrophyRoad => Picture(ThingPictures.Pass, "", Pal.Amber),
            PremiumStoreItemEventTicket => Picture(ThingPictures.Tickets, "+1", Pal.Hot),
            PremiumStoreItemRemoveAds => Picture(ThingPictures.NoAds, "", Pal.Hot),
            PremiumStoreItemLootBox box => Prize.Box(LootBoxes.RarityOf(box)),
            PremiumStoreItemWeapon weapon => Prize.Weapon(weapon.WeaponType, (int)weapon.Rarity + 1),
            PremiumStoreItemPrinterKey key => Prize.Key(key.Rarity),
            _ => throw new ArgumentException($"{item.Name} has no picture"),
        };

    /// <summary>Text key of the item's name; empty for money, as the amount says it.</summary>
    public static string NameOf(PremiumStoreItem item) =>
        item is PremiumStoreItemWeapon weapon ? $"WEAPONS.{weapon.WeaponType}.{weapon.Rarity}.NAME" : item.TitleNode ?? "";

    /// <summary>How much the player has bought, such as "x20" or "x4H". A single thing counts as one.</summary>
    public static string CountOf(PremiumStoreItem item) =>
        item switch
        {
            PremiumStoreItemShards shards => Times(shards.Count),
            PremiumStoreItemCurrency money => Times(money.Amount),
            PremiumStoreItemEarningsForHours coins => KitTexts.Filled("PREMIUM_STORE.MULTIPLIER", CoinsOf(coins)),
            PremiumStoreItemTimeWarp warp => Times(warp.Hours) + ScreenBase.Localise("TIME_SUFFIX_HOURS").ToUpper(CultureInfo.CurrentCulture),
            _ => Times(1),
        };

    /// <summary>
    /// Rarity of an item in the player's language; empty for items without one. Weapons have names of their own, and also tell their type.
    /// </summary>
    public static string KindOf(PremiumStoreItem item) =>
        item is PremiumStoreItemWeapon weapon ? WeaponBase.GetKind(weapon.WeaponType, weapon.Rarity) : RarityOf(item);

    /// <summary>Text key of what a boost does. Empty for all other items, whose pictures say enough.</summary>
    public static string EffectOf(PremiumStoreItem item) =>
        item is PremiumStoreItemEarningsBoost or PremiumStoreItemRaceStatBoost or PremiumStoreItemEarningIncrease or PremiumStoreItemOfflineEarning
            ? item.DescriptionNode!
            : "";

    /// <summary>Text key of a sentence about the item.</summary>
    public static string DescriptionOf(PremiumStoreItem item) =>
        item switch
        {
            PremiumStoreItemShards shards => shards.BundleInfoNode,
            PremiumStoreItemEarningIncrease bonus => bonus.BundleInfoNode,
            PremiumStoreItemOfflineEarning bonus => bonus.BundleInfoNode,
            PremiumStoreItemTrophyRoad pass => pass.BundleInfoNode,
            PremiumStoreItemRemoveAds noAds => noAds.BundleInfoNode,
            PremiumStoreItemCurrency { CurrencyUnit: CurrencyUnit.GEM } => "PREMIUM_STORE.GEMS",
            PremiumStoreItemCurrency or PremiumStoreItemEarningsForHours => "PREMIUM_STORE.CREDITS",
            _ => item.DescriptionNode ?? NameOf(item),
        };

    /// <summary>What a bundle holds; the gems come last.</summary>
    public static IEnumerable<(Prize Prize, string Description)> Of(BundleContents contents)
    {
        foreach (var item in contents.Items)
            yield return (InBundle(item), DescriptionOf(item));
        if (contents.Gems > 0)
            yield return (Prize.Gems(Times(contents.Gems), "GEMS_3"), "PREMIUM_STORE.GEMS");
    }

    /// <summary>The rank that opens a feature.</summary>
    public static string RankOf(Feature feature) => UITextPrRankHelper.Describe("UI.RANK", feature);

    public static string MinutesOf(PremiumStoreItemEarningsBoost boost) => KitTexts.Filled("PREMIUM_STORE.MINUTES", boost.Minutes);

    public static string Times(int number) => KitTexts.Filled("PREMIUM_STORE.MULTIPLIER", number.ToString("N0", CultureInfo.CurrentCulture));

    /// <summary>
    /// An item as a part of a bundle. A boost also tells how long or how often it works, and one that can't be counted tells its rarity
    /// instead. The season's pass tells that it opens the career, or from which rank on it will.
    /// </summary>
    private static Prize InBundle(PremiumStoreItem item)
    {
        var prize = Of(item);
        if (item is PremiumStoreItemTrophyRoad)
            return Features.IsOpen(Feature.CAREER)
                ? prize with { Amount = ScreenBase.Localise("PREMIUM_STORE.UNLOCK") }
                : prize with { Thing = prize.Thing + AddLock, Amount = RankOf(Feature.CAREER) };
        return item switch
        {
            PremiumStoreItemEarningsBoost boost => prize with { Title = prize.Amount, Amount = MinutesOf(boost) },
            PremiumStoreItemRaceStatBoost => prize with { Title = prize.Amount, Amount = Times(1) },
            _ => prize.Amount.Length > 0 ? prize : prize with { Amount = RarityOf(item) },
        };
    }

    private static void AddLock(InterfaceRect room) => room.Icon("Lock", Place.BottomRight(0, 0, room.Width * 0.4f, room.Width * 0.4f), "lock", shadow: 3);

    private static string RarityOf(PremiumStoreItem item) =>
        item switch
        {
            PremiumStoreItemWeapon weapon => weapon.Rarity.ToStringPretty(),
            PremiumStoreItemPrinterKey key => key.Rarity.ToStringPretty(),
            PremiumStoreItemLootBox box => LootBoxes.RarityOf(box).ToStringPretty(),
            _ => "",
        };

    private static Prize Picture(string picture, string amount, Color ground) => new(Prize.PictureOf(picture), amount, Color.White, ground);

    private static Prize BonusOf(PremiumStoreItem item, float bonus) =>
        PrizeLooks.Of(item is PremiumStoreItemRaceStatBoost boost ? ControllerRaceStatBoost.RewardOf(boost) : TableRewards.Of(item)!.Value) with
        {
            Amount = Percent((int)MathF.Round(bonus * 100)),
        };

    private static string CoinsOf(PremiumStoreItemEarningsForHours coins) => GlobalDefines.DoubleToFormattedString(TableRewards.CoinsWithAllShips(coins.Hours), "");

    private static string HoursOf(int hours) => $"{hours}{ScreenBase.Localise("TIME_SUFFIX_HOURS")}";

    private static string Percent(int percent) => KitTexts.Filled("PREMIUM_STORE.PERCENTAGE", percent);
}
