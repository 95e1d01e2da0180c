using System.Globalization;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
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

/// <summary>How an item of the shop looks, and what is said about it.</summary>
internal sealed class StoreLook
{
    private readonly PremiumStoreItem _item;

    private StoreLook(PremiumStoreItem item, Prize prize)
    {
        (_item, Prize) = (item, prize);
        Name = item.TitleNode ?? "";
        Kind = prize.Rarity?.ToStringPretty() ?? "";
        InBundle = prize.Amount.Length > 0 ? prize : prize with { Title = Kind, Amount = Times("1") };
    }

    /// <summary>The item alone.</summary>
    public Prize Prize { get; }

    /// <summary>The item as a part of a bundle, with two lines: what it is, and how much of it.</summary>
    public Prize InBundle { get; private init; }

    /// <summary>Text key.</summary>
    public string Name { get; private init; }

    /// <summary>Text key of a sentence about the item.</summary>
    public string Description => _item.BundleInfoNode ?? _item.DescriptionNode ?? Name;

    /// <summary>Rarity in the player's language, and for weapons the type; empty for all other items.</summary>
    public string Kind { get; private init; }

    /// <summary>What a boost does; empty for all other items, whose pictures say enough.</summary>
    public string Effect { get; private init; } = "";

    /// <summary>How much the item brings, such as "x20" or "x4H"; null for a single thing.</summary>
    public string? Count { get; private init; }

    /// <summary>Null unless the item is money, whose tile shows the amount in place of the name.</summary>
    public CurrencyUnit? Money { get; private init; }

    public static StoreLook Of(PremiumStoreItem item) =>
        item switch
        {
            PremiumStoreItemShards shards => OfMoney(item, CurrencyUnit.SHARD, $"{shards.Count:N0}", shards.StoreSprite),
            PremiumStoreItemCurrency money => OfMoney(item, money.CurrencyUnit, $"{money.Amount:N0}", money.StoreSprite),
            PremiumStoreItemEarningsForHours coins => OfMoney(item, CurrencyUnit.CREDIT, NumberTexts.Short(coins.Coins), coins.StoreSprite),
            PremiumStoreItemWeapon weapon => new(item, Prize.Weapon(weapon.WeaponType, weapon.Level))
            {
                Name = $"WEAPONS.{weapon.WeaponType}.{weapon.Rarity}.NAME",
                Kind = WeaponBase.GetKind(weapon.WeaponType, weapon.Rarity),
            },
            PremiumStoreItemPrinterKey key => new(item, Prize.Key(key.Rarity)),
            PremiumStoreItemLootBox box => new(item, Prize.Box(box.Rarity)),
            PremiumStoreItemTimeWarp warp => Warp(item, HoursOf(warp.Hours)),
            PremiumStoreItemEarningsBoost boost => Boost(
                boost,
                (decimal)boost.Multiplier,
                KitTexts.ExactPercent((decimal)boost.Multiplier),
                KitTexts.Filled("PREMIUM_STORE.MINUTES", boost.Minutes)
            ),
            PremiumStoreItemRaceStatBoost boost => RaceBoost(boost, (decimal)GameData.Instance.GetStatBoostMultiplier(boost.Tier)),
            PremiumStoreItemEarningIncrease bonus => EarningBonus(bonus),
            PremiumStoreItemOfflineEarning bonus => Bonus(item, ThingPictures.Night, $"+{HoursOf(bonus.OfflineHours)}"),
            PremiumStoreItemTrophyRoad => Pass(item),
            PremiumStoreItemEventTicket => new(item, Picture(ThingPictures.Tickets, "+1")),
            PremiumStoreItemRemoveAds => new(item, Picture(ThingPictures.NoAds, "", Palette.Hot))
            {
                InBundle = Picture(ThingPictures.NoAds, LocalisedTexts.Of("UI.HUB.NO_ADS"), Palette.Hot),
            },
            _ => throw new ArgumentException($"{item.Name} has no look"),
        };

    /// <summary>What a bundle holds, each with a sentence about it; the gems come last.</summary>
    public static IEnumerable<(Prize Prize, string Description)> Of(BundleContents contents)
    {
        foreach (var look in contents.Items.Select(Of))
            yield return (look.InBundle, LocalisedTexts.Of(look.Description));
        if (contents.Gems > 0)
            yield return (
                Prize.Gems(Times($"{contents.Gems:N0}"), "GEMS_2"),
                KitTexts.Filled("PREMIUM_STORE.BUNDLE_HC", $"{contents.Gems:N0}")
            );
    }

    public static Prize[] PrizesOf(BundleContents contents) => [.. Of(contents).Select(static thing => thing.Prize)];

    /// <summary>The things of a bundle in two rows, of which the lower one ends with the gems. If there are few, one row is enough.</summary>
    /// <param name="places">How many things the lower row has room for.</param>
    public static Prize[][] InRows(BundleContents contents, int places)
    {
        var things = PrizesOf(contents);
        int above = contents.Items.Count - (places - 1);
        return above > 0 ? [things[..above], things[above..]] : [things];
    }

    /// <summary>Colour of a pack, in the shop and when it was bought.</summary>
    public static Color GroundOf(PremiumStoreItemDynamicBundle pack) =>
        pack.BundleLevel == PremiumStoreItemDynamicBundle.BundleRange.MASTERPACK ? Palette.CoinGround : Palette.ThingGround;

    /// <summary>A number of things, such as "x20".</summary>
    public static string Times(string number) => KitTexts.Filled("PREMIUM_STORE.MULTIPLIER", number);

    /// <summary>The rank that opens a feature.</summary>
    public static string RankOf(Feature feature) => PilotRankText.Describe(NumberTexts.RankForm, feature);

    private static StoreLook OfMoney(PremiumStoreItem item, CurrencyUnit currency, string amount, string picture)
    {
        var (name, prize) = currency switch
        {
            CurrencyUnit.CREDIT => ("PREMIUM_STORE.CREDITS", Prize.Coins(amount, picture)),
            CurrencyUnit.GEM => ("PREMIUM_STORE.GEMS", Prize.Gems(amount, picture)),
            CurrencyUnit.SHARD => ("PREMIUM_STORE.SHARDS", Prize.Shards(amount, picture)),
        };
        return new(item, prize)
        {
            Name = name,
            Count = Times(amount),
            InBundle = currency == CurrencyUnit.CREDIT ? prize : prize with { Amount = Times(amount) },
            Money = currency,
        };
    }

    private static StoreLook Warp(PremiumStoreItem item, string hours)
    {
        var prize = Prize.Hours(hours);
        return new(item, prize)
        {
            Count = Times(hours.ToUpper(CultureInfo.CurrentCulture)),
            InBundle = prize with { Title = hours, Amount = LocalisedTexts.Of(item.TitleNode!) },
        };
    }

    private static StoreLook RaceBoost(RewardItem boost, decimal multiplier) =>
        Boost(boost, multiplier, KitTexts.ExactPercent(multiplier - 1), Times("1"));

    /// <param name="strength">How bundles tell what it does.</param>
    /// <param name="extent">How long or how often it works, which only bundles tell.</param>
    private static StoreLook Boost(RewardItem boost, decimal multiplier, string strength, string extent)
    {
        var prize = PrizeLooks.Of(boost.Reward!.Value) with { Amount = $"+{KitTexts.ExactPercent(multiplier - 1)}" };
        return new(boost, prize)
        {
            Effect = LocalisedTexts.Of(boost.DescriptionNode!),
            InBundle = prize with { Title = strength, Amount = extent },
        };
    }

    private static StoreLook EarningBonus(PremiumStoreItemEarningIncrease item) =>
        Bonus(
            item,
            item.Tier == 0 ? ThingPictures.Tickets : ThingPictures.Stands,
            $"+{KitTexts.Percent(item.PercentageAmount / 100f)}",
            titleInBundle: LocalisedTexts.Of("STORE.EARN_UP.FOREVER")
        );

    private static StoreLook Bonus(PremiumStoreItem item, string picture, string amount, string titleInBundle = "")
    {
        var prize = Picture(picture, amount);
        return new(item, prize) { Effect = LocalisedTexts.Of(item.DescriptionNode!), InBundle = prize with { Title = titleInBundle } };
    }

    /// <summary>In a bundle, the season's pass tells that it opens the career, or from which rank on it will.</summary>
    private static StoreLook Pass(PremiumStoreItem item)
    {
        var prize = Picture(ThingPictures.Trophy, "");
        return new(item, prize)
        {
            InBundle = Features.IsOpen(Feature.CAREER)
                ? prize with
                {
                    Title = LocalisedTexts.Of("PREMIUM_STORE.UNLOCK"),
                }
                : prize with
                {
                    Thing = prize.Thing + AddLock,
                    Amount = RankOf(Feature.CAREER),
                },
        };
    }

    private static void AddLock(InterfaceRect room) =>
        room.Icon("Lock", Place.BottomRight(0, 0, room.Width * 0.4f, room.Width * 0.4f), "lock", shadow: 3);

    private static Prize Picture(string picture, string amount, Color? ground = null) =>
        new(Prize.PictureOf(picture), amount, Color.White, ground ?? Palette.ThingGround);

    private static string HoursOf(int hours) => $"{hours}{LocalisedTexts.Of("TIME_SUFFIX_HOURS")}";
}
