/*
 * Checks the rules behind the shop without opening a screen: what items give, what offers cost,
 * how the deals of the day change, and whether the prices in the tables fit together. Tests claim
 * an item directly through StoreItems, or buy it through a StoreOffer with the help of Buy. Where
 * real money matters, a scripted store takes its place in ShopPurchases, and the test triggers
 * payment and delivery itself. Restart shows what was saved, and PutAway moves the clock. Several
 * tests look at each item of the tables, so a change of the data can fail them without a change of
 * code.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Store;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Store.Bundles;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Tests.Services;
using Quennarvolt.Platform.Hosting;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.Game.Tests.Store;

/// <summary>What the shop sells, without its screens.</summary>
public sealed class StoreTests : IDisposable
{
    /// <summary>
    /// Not readonly, because the test of a killed game replaces it with a second host; Dispose then
    /// ends the one that is current.
    /// </summary>
    private HeadlessHost _host = new(GameContent.Register);
    /// <summary>
    /// The copy of a killed game's data, or null in tests that make none.
    /// </summary>
    private string? _folder;

    private static PremiumStoreData Store => GameData.Instance.PremiumStoreData;

    public void Dispose()
    {
        // The host goes first, as it may be running on the folder that is deleted next.
        _host.Dispose();
        if (_folder is not null)
            Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Items by their effect for the player, each with the count that has to grow.</summary>
    public static TheoryData<string, Func<double>> Goods =>
        new()
        {
            { "GEMS_320", static () => Gems / 320 },
            { "SHARDS_110", static () => Shards / 110.0 },
            { "KEY_EPIC", static () => GetNumPrinterKeys(Rarity.EPIC) },
            { "WEAPON_QUAKE_RARE", static () => OwnedWeapons.GetNumOwnedWeapons(WeaponType.QUAKE, level: 3) },
            { "STAT_BOOST_2", static () => RaceBoosts.GetNumBoosts(StatTier.Tier2) },
            { "BOOST_2", static () => EarningBoosts.Instance.TotalBonus },
            { "EARNINGS_T2", static () => EarningBonuses.CurrentEarningBonusMultiplier },
            { "TROPHY_ROAD_PASS", static () => PilotCareer.IsVipUnlocked ? 1 : 0 },
            { "OFFLINE_T1", static () => GridIncome.Instance.EarningsCapBonusHours / 3.0 },
        };

    [Theory]
    [InlineData("BOOST_1")]
    [InlineData("BOOST_2")]
    [InlineData("BOOST_3")]
    public void A_boost_does_what_the_shop_says(string name)
    {
        var boost = (PremiumStoreItemEarningsBoost)Find(name);
        Assert.True(StoreItems.Claim(boost));
        Assert.Equal(boost.Multiplier, EarningBoosts.Instance.TotalBonus, precision: 3);
        // The spaces around the number keep a part of a longer one from passing: 10 isn't found in
        // 100.
        Assert.Contains($" {boost.Minutes} ", LocalisedTexts.Instance.GetString(boost.DescriptionNode!));
        // The item counts in minutes and the boost in seconds, so 30 minutes would have to show as
        // 1800.
        Assert.Equal(boost.Minutes * 60, EarningBoosts.Instance.GetTimeRemaining(boost.Tier));

        // The same boost claimed again adds its time and not its effect: the multiplier stays, and
        // the seconds double.
        Assert.True(StoreItems.Claim(boost));
        Assert.Equal(boost.Multiplier, EarningBoosts.Instance.TotalBonus, precision: 3);
        Assert.Equal(2 * boost.Minutes * 60, EarningBoosts.Instance.GetTimeRemaining(boost.Tier));
    }

    [Theory]
    [InlineData(1.25f, "+25%")]
    [InlineData(1.125f, "+12.5%")]
    [InlineData(1.03f, "+3%")]
    public void The_card_of_a_boost_tells_its_effect_exactly(float multiplier, string amount)
    {
        // Made here and not taken from the table, so that fractions such as 1.125, shown as
        // +12.5%, are covered whatever the shop sells.
        var boost = new PremiumStoreItemEarningsBoost { Multiplier = multiplier, DescriptionNode = "STORE.EARN_BOOST.DESC" };
        Assert.Equal(amount, StoreLook.Of(boost).Prize.Amount);
    }

    [Theory]
    [InlineData(RewardSource.REWARD_BOARD, CurrencySource.REWARD_BOARD)]
    [InlineData(RewardSource.MERGE, CurrencySource.NULL, "[PremiumStoreItem_Currency] Claim: Unexpected reward source: MERGE")]
    public void An_item_that_is_a_reward_is_booked_as_one(RewardSource source, CurrencySource booked, params string[] errors)
    {
        var gains = new List<(double, CurrencyUnit, CurrencySource)>();
        // Subscribed before the item is given, so the list holds each gain with its amount,
        // currency and source.
        Gained += (amount, currency, from) => gains.Add((amount, currency, from));
        ((RewardItem)Find("GEMS_320")).Give(source);
        // A source that the item doesn't expect still pays the 320 gems, but they are booked as
        // NULL.
        Assert.Equal([(320, CurrencyUnit.GEM, booked)], gains);
        // Without errors in the row the array is empty, so the expected source must report none.
        // Dispose doesn't check for errors here, which lets the other row expect one.
        Assert.Equal(errors, _host.Errors);
    }

    [Theory]
    [MemberData(nameof(Goods))]
    public void What_was_bought_is_there_at_once_and_after_a_restart(string item, Func<double> count)
    {
        // Counts are differences to what the player had before. Each is scaled so that one item
        // makes 1: 320 gems divided by 320, for example.
        double before = count();
        Assert.True(StoreItems.Claim(Find(item)));
        Assert.Equal(before + 1, count(), precision: 6);
        // The second check reads what was saved, so an effect that lived just in memory would fail
        // there.
        _host.Restart();
        Assert.Equal(before + 1, count(), precision: 6);
    }

    [Fact]
    public void Coins_are_paid_as_they_were_shown_and_a_warp_moves_the_printers_too()
    {
        // One ship in play gives the player earnings; with none, all sums below would be zero and
        // prove nothing.
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_05, MergeSlotState.InPlay);
        PrinterKeyAdd(Rarity.LEGENDARY, 1);
        // The printer needs a key to have something to print, or its elapsed time could not show
        // the warp.
        PlayersPrinters.Printers[0].InsertKey(Rarity.LEGENDARY);
        // The rate is taken before the purchases, and the expected sums are built on it.
        double perSecond = Earnings.GetSumOfEarningsPerSecondForAllGrids();
        double coins = Coins;

        StoreItems.Claim(Find("COINS_480_MIN"));
        // The item pays 42 minutes of earnings: at 10 coins a second, 42 * 60 * 10 = 25,200.
        Assert.Equal(coins + perSecond * 42 * 60, Coins, 1.0);
        StoreItems.Claim(Find("TIME_WARP_4H"));
        // The warp adds its own 4 hours to the 42 minutes: 282 minutes, or 16,920 seconds of
        // earnings altogether.
        Assert.Equal(coins + perSecond * (4 * 60 + 42) * 60, Coins, 1.0);
        // Four hours and not 4.7: coins that are bought leave the printers alone, and the warp
        // moves them.
        Assert.Equal(4, PlayersPrinters.Printers[0].TimeElapsed.TotalHours, precision: 2);
    }

    /// <summary>Packs and the bundle of the day sell their things at a third of the price.</summary>
    [Fact]
    public void No_bundle_holds_coins_nor_what_brings_them() =>
        Assert.DoesNotContain(
            Store.Items.SelectMany(static item =>
                item switch
                {
                    PremiumStoreItemDynamicBundle pack => pack.ItemsGiven,
                    PremiumStoreItemConsumableBundle bundle => bundle.RandomTierItem.GetSourceItems(),
                    _ => Enumerable.Empty<PremiumStoreItem>(),
                }
            ),
            static item => MinutesOfEarnings(item) > 0
        );

    [Fact]
    public void A_gem_brings_at_most_twice_as_much_by_one_way_to_coins_as_by_another()
    {
        // Minutes of earnings for each gem of the price. Items that bring no coins give 0, or no
        // number at all if their price is 0 too, and the filter drops both.
        double[] minutes =
        [
            .. Store.Items.Select(static item => MinutesOfEarnings(item) / item.HCCost).Where(static minutes => minutes > 0),
        ];
        // If the worst way brings 3 minutes for a gem, the best may bring up to 6.
        Assert.InRange(minutes.Max(), 0, 2 * minutes.Min());
    }

    [Fact]
    public void Packs_for_money_are_worth_as_many_times_their_price_as_they_say() =>
        Assert.All(
            Store.Items.OfType<PremiumStoreItemDynamicBundle>().Where(static pack => pack.HasPriceInGems),
            static pack =>
            {
                decimal price = PriceOf(pack);
                var gems = Store
                    .Items.OfType<PremiumStoreItemCurrency>()
                    .Where(gems => gems.ProductId is not null && PriceOf(gems) <= price);
                // The most gems that the pack's price would buy, counted at the rate of each gem
                // item that costs no more than the pack. With 500 gems for 5 and a pack for 10,
                // that is 1000. Max throws if there is no such item.
                double gemsForPrice = gems.Max(gems => gems.Amount * (double)(price / PriceOf(gems)));
                double worth = pack.HcGiven + pack.ItemsGiven.Sum(static item => item.HCCost);
                // Rounded, so a pack that holds 2.6 times the gems for its price may say 3, and
                // one that holds 2.4 times may not.
                Assert.True(Math.Round(worth / gemsForPrice) >= pack.ValueMultiplier, pack.Name);
            }
        );

    [Fact]
    public void Nobody_pays_for_what_a_full_armoury_cannot_take()
    {
        // Plenty of gems, so a refusal can't come from the price.
        GemsAdd(5000, CurrencySource.DEBUG);
        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, 1, GameData.Instance.MaxAllowedWeaponsInInventory);
        double gems = Gems;
        foreach (string item in new[] { "STARTER_PACK", "LOOT_BOX_5", "WEAPON_CANNON_RARE" })
            Assert.False(Buy(StoreOffer.Of(Find(item))!));
        // Nothing is given in part either: the gems are all there, and no key from the pack has
        // reached the player.
        Assert.Equal((gems, 0), (Gems, GetNumPrinterKeys()));
    }

    [Fact]
    public void A_box_shows_also_the_weapons_that_took_the_last_places()
    {
        int room = 3;
        // Leaves three free places, so that one of the next boxes takes the last of them.
        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, 1, CountRoom() - room);
        do
        {
            // Noted before each box, so after the loop it tells how many places the last box
            // found. With 3 places, a box with one weapon leaves 2; if the next fills these, room
            // is 2.
            room = CountRoom();
            StoreItems.Claim(Find("LOOT_BOX_1"));
        } while (CountRoom() > 0);
        // The last box has to show as many weapons as it found places, though the armoury is full
        // by the time it is looked at.
        Assert.Equal(room, StoreItems.Latest!.Box!.Things.Count(static thing => WeaponRewards.WeaponOf(thing.Kind) is not null));

        static int CountRoom() => GameData.Instance.MaxAllowedWeaponsInInventory - OwnedWeapons.GetNumOwnedWeapons();
    }

    [Fact]
    public void Packs_are_sold_once_for_a_third_of_what_they_hold_and_survive_a_kill()
    {
        GemsAdd(1000, CurrencySource.DEBUG);
        double gems = Gems;
        var offer = StoreOffer.Of(Find("STARTER_PACK"))!;
        Assert.Equal(3, ((BundleItem)offer.Item).ValueMultiplier);

        Assert.True(Buy(offer));
        // The offer in hand is an old one by now, and buying by it again has to fail without
        // taking gems.
        Assert.False(Buy(offer));
        _host.Frame();
        // Copied while the host still runs, so the copy lacks whatever an orderly end would write.
        _folder = KilledGame.CopyDataOf(_host);
        _host.Dispose();
        // The second host starts on the copied folder and so knows just what had been saved by the
        // kill.
        _host = new HeadlessHost(GameContent.Register, _folder);
        // 109 gems have gone and one rare key has come: price and goods were saved together.
        Assert.Equal((gems - 109, 1), (Gems, GetNumPrinterKeys(Rarity.RARE)));
        Assert.Null(StoreOffer.Of(Find("STARTER_PACK")));
    }

    [Fact]
    public void The_pack_for_the_cup_costs_a_quarter_of_what_the_player_still_gets_in_it()
    {
        GemsAdd(1000, CurrencySource.DEBUG);
        // The price while the player owns nothing of the pack.
        Assert.Equal(230, StoreOffer.Of(Find("CHAMPIONSHIP_BUNDLE"))!.Amount);
        // Once the player has this item, the pack counts it no more. The price falls by 62 gems to
        // 168, about a quarter of the 250 that another test here gives for the item.
        Buy(StoreOffer.Of(Find("OFFLINE_T1"))!);
        // Read after that purchase, so the difference below is the price of the pack alone.
        double gems = Gems;
        var offer = StoreOffer.Of(Find("CHAMPIONSHIP_BUNDLE"))!;

        Assert.Equal((168, 4), (offer.Amount, ((BundleItem)offer.Item).ValueMultiplier));
        Assert.True(Buy(offer));
        Assert.Equal((gems - 168, 1), (Gems, GetNumPrinterKeys(Rarity.EPIC)));
    }

    [Fact]
    public void The_season_pass_has_one_price()
    {
        GemsAdd(10_000, CurrencySource.DEBUG);
        var pass = Find("TROPHY_ROAD_PASS");
        Assert.Equal(900, StoreOffer.Of(pass)!.Amount);
        // The pass may be in bundles that have no offer here; one on sale would give it a second
        // price.
        Assert.DoesNotContain(
            Store.Items.OfType<BundleItem>(),
            bundle => StoreOffer.Of(bundle) is not null && bundle.Contents.Items.Contains(pass)
        );
        Assert.True(Buy(StoreOffer.Of(pass)!));
        Assert.True(PilotCareer.IsVipUnlocked);
        // What lasts is sold once, so the offer is gone as soon as the pass is owned.
        Assert.Null(StoreOffer.Of(pass));
    }

    [Fact]
    public void Where_money_is_taken_packs_hold_gems_and_pay_for_what_the_player_has()
    {
        var store = new ScriptedStore();
        ShopPurchases.Store = store;
        var offer = StoreOffer.Of(Find("CHAMPIONSHIP_BUNDLE"))!;
        // No currency of the game means real money, and the product then carries the price as
        // text.
        Assert.Equal((null, "4,99 €"), (offer.Currency, offer.Product!.PriceString));
        // The player now owns a part of the pack, which is what the gems in it will make up for.
        StoreItems.Claim(Find("OFFLINE_T1"));
        double gems = Gems;

        // Null stands for no answer yet, so a callback that never comes differs from a refusal.
        bool? isBought = null;
        offer.Buy(answer => isBought = answer);
        store.Answer(PurchaseResult.FailCancelled);
        Assert.Equal((false, 0, gems), (isBought, GetNumPrinterKeys(Rarity.EPIC), Gems));
        // A cancelled purchase leaves the offer usable, so the same one is bought by again.
        offer.Buy(answer => isBought = answer);
        store.TakeMoney();
        store.Deliver();
        store.Answer(PurchaseResult.Success);
        // The 610 gems are those of the pack together with the pay for the item that the player
        // had already.
        Assert.Equal((true, 1, gems + 610), (isBought, GetNumPrinterKeys(Rarity.EPIC), Gems));
        Assert.Null(StoreOffer.Of(offer.Item));
    }

    [Fact]
    public void The_season_pack_brings_its_pass_and_no_gems_and_is_not_sold_without_ads()
    {
        var store = new ScriptedStore();
        ShopPurchases.Store = store;
        var ads = new NoAds();
        // With ads connected the season pack is sold, and it is bought before they are taken away
        // again.
        AdSystems.Connect(ads);
        Assert.NotNull(StoreOffer.Of(Find("TROPHY_ROAD_PASS")));
        StoreOffer.Of(Find("CAREER_PACK"))!.Buy(static _ => { });
        store.TakeMoney();
        AdSystems.Disconnect(ads);
        // The pack is no longer on sale, yet the money has been taken, so the delivery below must
        // still bring the pass.
        Assert.Null(StoreOffer.Of(Find("CAREER_PACK")));
        double gems = Gems;
        store.Deliver();
        Assert.Equal(gems, Gems);
        // The missing offer shows that the pass has arrived, as it was on sale by itself before.
        Assert.Null(StoreOffer.Of(Find("TROPHY_ROAD_PASS")));
    }

    [Fact]
    public void A_limited_bundle_is_offered_once_for_three_days()
    {
        ShopPurchases.Store = new ScriptedStore();
        CupProgress.SetNumRacesWon(CupId.VEXHOLT_1, 1);
        var bundle = LimitedBundle.All[0];
        Assert.True(bundle.IsDue);
        bundle.Begin();
        // One hour before the end of the three days the bundle still runs, and it isn't due a
        // second time while it does.
        _host.PutAway(TimeSpan.FromHours(71));
        Assert.Equal((false, true), (bundle.IsDue, bundle.IsRunning));
        _host.PutAway(TimeSpan.FromHours(1));
        // After 72 hours it has ended. The won race still stands, but it doesn't make the bundle
        // due again.
        Assert.Equal((false, false), (bundle.IsDue, bundle.IsRunning));
    }

    [Fact]
    public void While_a_store_is_silent_what_lasts_costs_gems_and_packs_wait()
    {
        // A silent store is connected but has no products to offer so far.
        var store = new ScriptedStore { IsSilent = true };
        ShopPurchases.Store = store;
        // What lasts has a price in gems to fall back on, and so has the bundle of the day; packs
        // and gems have none and get no offer.
        Assert.Equal((CurrencyUnit.GEM, 250), (StoreOffer.Of(Find("OFFLINE_T1"))!.Currency, StoreOffer.Of(Find("OFFLINE_T1"))!.Amount));
        Assert.Equal((CurrencyUnit.GEM, 150), (StoreOffer.Of(DailyDeals.Bundle)!.Currency, StoreOffer.Of(DailyDeals.Bundle)!.Amount));
        Assert.All(["STARTER_PACK", "GEMS_60"], static item => Assert.Null(StoreOffer.Of(Find(item))));
        // The slot asks for real money, which can't be had yet, so the deal has to fall back on
        // gems as well.
        var deal = new DailyDeal(
            Find("OFFLINE_T2"),
            new PremiumStoreDailyDealSlot { CurrencyType = PremiumStoreDailyDealSlot.DealCurrency.REAL }
        );
        Assert.Equal((CurrencyUnit.GEM, 600), (deal.Offer.Currency, deal.Offer.Amount));
        store.Offer();
        // The same deal now costs money, so its offer follows the state of the store and isn't
        // fixed when the deal is made.
        Assert.Null(deal.Offer.Currency);
        Assert.All(["OFFLINE_T1", "STARTER_PACK", "GEMS_60"], static item => Assert.Null(StoreOffer.Of(Find(item))!.Currency));
    }

    /// <summary>
    /// The test connects neither a store nor ads, and these items have no other way to be sold.
    /// </summary>
    [Fact]
    public void What_is_not_sold_here_has_no_offer() =>
        Assert.All(["GEMS_60", "GEMS_8000", "REMOVE_ADS", "CAREER_PACK"], static item => Assert.Null(StoreOffer.Of(Find(item))));

    /// <summary>Things have the chances that the player reads, and a box is never worth less than its price.</summary>
    [Fact]
    public void Ten_thousand_boxes_hold_what_their_chances_say()
    {
        foreach (var box in Store.LootBoxes.Cast<PremiumStoreItemLootBox>())
        {
            var things = new List<PremiumStoreItem>();
            for (int i = 0; i < 10_000; i++)
            {
                var drawn = box.Draw();
                // Checked for each single box and not on average, so no draw may be worth less
                // than the box costs.
                Assert.True(drawn.Sum(static thing => thing.HCCost) >= box.HCCost);
                things.AddRange(drawn);
            }
            for (int tier = 0; tier < Store.LootBoxItemsByTier.Length; tier++)
            {
                var items = Store.LootBoxItemsByTier[tier];
                // Lines of the box's table that draw from this tier; their chances add up to the
                // tier's share.
                var lines = box.RewardSources.Where(line => (int)line.ItemTier == tier).ToArray();
                AssertShare(lines.Sum(static line => line.PercentageChance), things.Count(items.Contains));
                // The share of things other than weapons among the items of the tier: 3 of 4 items
                // give 0.75.
                double others = items.Count(static item => item is not PremiumStoreItemWeapon) / (double)items.Length;
                // Lines for weapons alone can't bring other things, so they are left out. If the
                // remaining lines have 40 percent and the share is 0.75, 30 percent of all things
                // should be of this sort.
                AssertShare(
                    lines.Where(static line => !line.IsWeaponsOnly).Sum(static line => line.PercentageChance) * others,
                    things.Count(thing => thing is not PremiumStoreItemWeapon && items.Contains(thing))
                );
            }

            // Percent of all things drawn, not of boxes. The draws are random, so a share may be
            // off by 1.5 points either way.
            void AssertShare(double percent, int count) => Assert.Equal(percent, count * 100.0 / things.Count, 1.5);
        }
    }

    [Fact]
    public void The_shop_never_offers_a_thing_twice_on_a_day()
    {
        for (int day = 0; day < 30; day++)
        {
            _host.PutAway(TimeSpan.FromDays(1));
            // Without new deals each day, the loop would look at the same ones 30 times.
            Assert.True(DailyDeals.CheckDay());
            // The item in the bundle counts too: it must not stand among the deals of that day.
            Assert.Distinct([.. DailyDeals.Deals.Select(static deal => deal.Item), DailyDeals.GetBundleItem(DailyDeals.Bundle)]);
        }
    }

    [Fact]
    public void A_deal_that_stands_there_twice_leaves_the_others_at_their_places()
    {
        // Begins the day first, so that the names written below belong to a day under way.
        DailyDeals.CheckDay();
        // The names stand in the order of their places, separated by commas, with one of them
        // twice.
        SaveData.Set("PS_DAILY_DEALS", ValueKind.Text, "KEY_COMMON,SHARDS_10,SHARDS_10,BOOST_2,SHARDS_450");
        _host.Restart();
        Assert.Equal(
            ["KEY_COMMON", "SHARDS_10", "SHARDS_10", "BOOST_2", "SHARDS_450"],
            DailyDeals.Deals.Select(static deal => deal.Item.Name)
        );
    }

    [Fact]
    public void Bundles_and_boxes_in_others_are_unpacked_too()
    {
        // The bundles are made here, one within the other, with a box in the inner one.
        double gems = Gems;
        var inner = new PremiumStoreItemDynamicBundle
        {
            Name = "INNER",
            HcGiven = 5,
            ItemsGiven = [Find("KEY_RARE"), Find("LOOT_BOX_1")],
        };
        var outer = new PremiumStoreItemDynamicBundle
        {
            Name = "OUTER",
            HcGiven = 10,
            ItemsGiven = [inner, Find("KEY_EPIC")],
        };
        Assert.True(StoreItems.Claim(outer));
        // The gems of both add up, 10 and 5, and each key arrives once, whichever bundle held it.
        Assert.Equal((gems + 15, 1, 1), (Gems, GetNumPrinterKeys(Rarity.RARE), GetNumPrinterKeys(Rarity.EPIC)));
        Assert.NotEmpty(StoreItems.Latest!.Box!.Things);
        // The inner one counts as owned too, though it was never bought by itself.
        Assert.True(inner.IsOwned && outer.IsOwned);
    }

    [Fact]
    public void A_deal_is_sold_once_and_stays_sold_until_the_next_day()
    {
        GemsAdd(5000, CurrencySource.DEBUG);
        DailyDeals.CheckDay();
        var deals = DailyDeals.Deals;
        Assert.Equal(Store.DailyDealSlots.Length, deals.Count);
        double gems = Gems;
        Assert.True(Buy(deals[0].Offer));
        Assert.False(Buy(deals[0].Offer));
        // The first deal is the gift, so taking it changes nothing in the wallet.
        Assert.Equal(gems, Gems);
        Assert.True(Buy(deals[3].Offer));
        Assert.False(Buy(deals[3].Offer));
        // The refused second purchase took nothing: the price is missing once.
        Assert.Equal(gems - deals[3].Item.HCCost, Gems);

        _host.Restart(TimeSpan.FromSeconds(10));
        // Ten seconds later it is still the same day, so nothing is renewed.
        Assert.False(DailyDeals.CheckDay());
        Assert.Equal(deals.Select(static deal => deal.Item.Name), DailyDeals.Deals.Select(static deal => deal.Item.Name));
        deals = DailyDeals.Deals;
        // Sold are the places 0 and 3, the two that were bought, and the restart has kept these
        // marks.
        Assert.Equal([true, false, false, true, false, false], deals.Select(static deal => deal.IsSold));

        _host.PutAway(TimeSpan.FromDays(1));
        Assert.True(DailyDeals.CheckDay());
        Assert.DoesNotContain(DailyDeals.Deals, static deal => deal.IsSold);
        // A deal from the day before that isn't among the new ones can still be held by a caller,
        // but not bought.
        Assert.False(Buy(deals.First(static deal => !DailyDeals.Deals.Contains(deal)).Offer));
    }

    [Fact]
    public void Other_deals_come_once_a_day_without_a_video_and_keep_the_gift()
    {
        DailyDeals.CheckDay();
        var gift = DailyDeals.Deals[0];
        Buy(gift.Offer);
        var before = DailyDeals.Deals;
        int refreshed = 0;
        DailyDeals.Refresh(() => refreshed++);
        // The second exchange on the same day is refused and doesn't call back, so the count stays
        // at 1.
        DailyDeals.Refresh(() => refreshed++);

        Assert.Equal(1, refreshed);
        Assert.NotEqual(before, DailyDeals.Deals);
        Assert.Equal(gift, DailyDeals.Deals[0]);
        // The gift keeps its mark as well as its place; otherwise an exchange would bring a second
        // gift.
        Assert.True(DailyDeals.Deals[0].IsSold);
    }

    [Fact]
    public void A_clock_that_is_set_forward_and_back_brings_no_more_free_gems()
    {
        Take();
        _host.PutAway(TimeSpan.FromHours(3));
        Take();
        // Back and forth again ends at the time of the last gift, so no waiting time has passed in
        // all.
        _host.PutAway(-TimeSpan.FromHours(3));
        _host.PutAway(TimeSpan.FromHours(3));
        Assert.False(FreeGems.AreReady);
        _host.PutAway(FreeGems.TimeUntilNext);
        Take();

        static void Take()
        {
            double before = Wallet.Gems;
            FreeGems.Take(default, static () => { });
            // Both names are written out, because the gift and the wallet each have a member
            // called Gems.
            Assert.Equal(before + FreeGems.Gems, Wallet.Gems);
        }
    }

    [Fact]
    public void The_bundle_of_the_day_grows_with_each_that_is_bought_until_it_begins_anew()
    {
        // Enough for all sizes of the bundle, so a purchase can't fail for want of gems.
        GemsAdd(1e6, CurrencySource.DEBUG);
        DailyDeals.CheckDay();
        var bundle = DailyDeals.Bundle;
        var thing = DailyDeals.GetBundleItem(bundle);
        var offer = StoreOffer.Of(bundle)!;
        Assert.True(Buy(offer));
        Assert.False(Buy(offer));
        // The contents are still what was sold, although the bundle has been bought.
        Assert.Equal([thing], bundle.Contents.Items);
        _host.Restart();
        Assert.Null(StoreOffer.Of(DailyDeals.Bundle));

        _host.Restart(TimeSpan.FromDays(1));
        DailyDeals.CheckDay();
        // The purchase of the day before makes the bundle grow from the first size to the second.
        Assert.Same(Store.ConsumableBundles[1], DailyDeals.Bundle);
        _host.Restart(TimeSpan.FromDays(1));
        DailyDeals.CheckDay();
        // A day without a purchase neither lets it grow nor sets it back.
        Assert.Same(Store.ConsumableBundles[1], DailyDeals.Bundle);

        // Buys each remaining size on a day of its own. With three sizes the bundle goes from 1 to
        // 2, and after the largest back to 0.
        for (int size = 1; size < Store.ConsumableBundles.Length; size++)
        {
            Assert.Same(Store.ConsumableBundles[size], DailyDeals.Bundle);
            Assert.True(Buy(StoreOffer.Of(DailyDeals.Bundle)!));
            _host.Restart(TimeSpan.FromDays(1));
            DailyDeals.CheckDay();
        }
        Assert.Same(Store.ConsumableBundles[0], DailyDeals.Bundle);
    }

    [Fact]
    public void The_bundle_of_the_day_begins_with_its_gems_and_packs_end_with_theirs()
    {
        SaveData.Set("PS_DAILY_BUNDLE_ITEM", ValueKind.Text, "SHARDS_35");
        _host.Restart();
        // With a store, packs hold gems, which the order at the end of a pack needs.
        ShopPurchases.Store = new ScriptedStore();
        var gained = new List<CurrencyUnit>();
        Gained += (_, currency, _) => gained.Add(currency);
        StoreItems.Claim(DailyDeals.Bundle);
        StoreItems.Claim(Find("ADVANCED_PACK"));
        // Two gains from each: the bundle gives gems and then shards, the pack shards and then
        // gems.
        Assert.Equal([CurrencyUnit.GEM, CurrencyUnit.SHARD, CurrencyUnit.SHARD, CurrencyUnit.GEM], gained);
    }

    [Fact]
    public void A_bundle_whose_item_is_gone_since_an_update_gets_another_one_for_the_day()
    {
        DailyDeals.CheckDay();
        // No item has this name, as if the saved one had been taken out of the tables.
        SaveData.Set("PS_DAILY_BUNDLE_ITEM", ValueKind.Text, "GONE");
        _host.Restart();
        DailyDeals.CheckDay();
        // Twenty questions have to give one answer: the substitute is chosen once and kept, not
        // drawn anew at each call.
        Assert.Single(Enumerable.Range(0, 20).Select(static _ => DailyDeals.GetBundleItem(DailyDeals.Bundle)).Distinct());
    }

    [Fact]
    public void A_clock_that_was_years_ahead_stops_the_deals_for_one_day()
    {
        _host.Restart(TimeSpan.FromDays(4000));
        // Begins a day far in the future, which the game then remembers as its last.
        DailyDeals.CheckDay();
        _host.Restart(TimeSpan.FromDays(-4000));
        // The clock is right again but lies before the remembered day. This check brings no deals,
        // yet it must not wait the 4000 days: the next day brings them.
        Assert.False(DailyDeals.CheckDay());
        _host.Restart(TimeSpan.FromDays(1));
        Assert.True(DailyDeals.CheckDay());
    }

    /// <summary>
    /// For names that are in the tables; another one gives null, which fails where it is used.
    /// </summary>
    private static PremiumStoreItem Find(string name) => Store.FindItemByName(name)!;

    /// <summary>What an item brings in coins, in minutes in which all ships earn as much.</summary>
    private static double MinutesOfEarnings(PremiumStoreItem item) =>
        item switch
        {
            PremiumStoreItemEarningsForHours coins => coins.Hours,
            PremiumStoreItemTimeWarp warp => warp.Hours * 60,
            PremiumStoreItemEarningsBoost cheer => cheer.Minutes * (cheer.Multiplier - 1),
            _ => 0,
        };

    /// <summary>In dollars.</summary>
    private static decimal PriceOf(PremiumStoreItem item) =>
        ProductData.Instance.Products.First(product => product.ProductId == item.ProductId).Price;

    private static bool Buy(StoreOffer offer)
    {
        bool? answer = null;
        offer.Buy(isBought => answer = isBought);
        // Value throws if no answer has come by now, so this suits offers that answer at once, as
        // those for gems do. Purchases for money are answered later and go through the offer
        // itself.
        return answer!.Value;
    }
}
