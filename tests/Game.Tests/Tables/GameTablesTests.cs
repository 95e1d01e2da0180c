/*
 * Guards the promises that game code relies on when it reads the shipped tables: ids that match
 * array positions, references that lead somewhere, and numbers that keep the economy and the races
 * playable. Each test starts a headless host with the real content and reads the tables through
 * GameData.Instance. Faults of loading and missing texts end up in the host's list of problems, so
 * some tests first touch the data and then expect that list to be empty. Two helpers at the end
 * check the opponent of a race and walk the whole object graph for text keys.
 */
using System.Collections;
using System.Reflection;
using Quennarvolt.Content;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Tables;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Tables;

/// <summary>What the rules of the game need from its tables.</summary>
public sealed class GameTablesTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    private static GameData Data => GameData.Instance;

    private static Ship[] Ships => Data.ShipData.Ships;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Every_table_is_read_and_fills_every_value()
    {
        // Reading the property makes the host load the tables; without it there would be nothing
        // to report yet.
        _ = Data;
        Assert.Empty(_host.Problems);

        // Only settable properties that GameData declares itself are looked at, since computed
        // ones have no table behind them. The names are collected so that a failure lists the
        // empty ones.
        var empty = typeof(GameData)
            .GetProperties()
            .Where(property => property.SetMethod is not null && property.DeclaringType == typeof(GameData))
            .Where(property => property.GetValue(Data) is ICollection { Count: 0 })
            .Select(property => property.Name);
        Assert.Empty(empty);
    }

    [Fact]
    public void Every_text_that_a_table_asks_for_exists()
    {
        // The walk asserts that each text is there; the check after it also catches what was
        // merely logged on the way.
        ReadAllTexts(Data, []);

        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void The_ships_are_a_chain_of_merges_through_all_classes()
    {
        // One ship for each item id, with NUM_ITEM_IDS as the end marker. Code can therefore turn
        // an id into an index.
        Assert.Equal((int)ItemId.NUM_ITEM_IDS, Ships.Length);
        for (int i = 0; i < Ships.Length; i++)
        {
            var ship = Ships[i];
            int first = Data.ShipData.GetFirstShipInClass(ship.Class)!.Number;
            // Numbers count from 1, ids from 0. The integer division puts as many ships in a class
            // as there are team ships: with 8 of them, indexes 0 to 7 would be the first class and
            // 8 would open the second.
            Assert.Equal((i + 1, (ItemId)i, (ShipClass)(i / TeamShips.All.Count)), (ship.Number, ship.ItemId, ship.Class));
            // Two equal ships make the next one, also across the border between classes; only the
            // last ship has nothing to merge into.
            Assert.Equal(i + 1 < Ships.Length ? ship.ItemId + 1 : ItemId.UNDEFINED, ship.Merge(ship));
            // Together with the next line this keeps the order first of class <= free gift <=
            // quick buy <= the ship itself, so neither offer leaves the class or runs ahead of the
            // player.
            Assert.InRange(ship.FreeGiftNumber, first, ship.Number);
            Assert.InRange(ship.QuickBuyNumber, ship.FreeGiftNumber, ship.Number);
            Assert.True(ship.BaseCost > 0 && ship.BaseGemCost > 0 && ship.GoldPerSecond > 0);
            // Checked at the highest upgrade level, where the stats have grown the most; beyond
            // 999 a stat would need a fourth digit.
            for (var stat = ShipStat.SPEED; stat < ShipStat.NUM_STATS; stat++)
                Assert.True(
                    ship.GetStat(stat, Data.MaxShipUpgradeLevel) is >= 1 and <= 999,
                    $"{stat} of {ship.Name} has more than three digits: lower StatGrowth in ShipTable of tools/EconomyBalance, then `dotnet run --project tools/EconomyBalance -- tables`"
                );
        }
    }

    [Fact]
    public void A_merge_never_loses_income_and_a_better_ship_costs_more_than_two() =>
        Assert.All(
            Ships.Zip(Ships.Skip(1)),
            pair =>
            {
                // A merge turns two ships into one, so the result has to earn at least what both
                // did: 10 a second each calls for 20 or more.
                Assert.True(pair.Second.GoldPerSecond >= 2 * pair.First.GoldPerSecond);
                // Applies only within a class. The first ship of the next class may be cheaper, as
                // each class starts its prices afresh.
                Assert.True(pair.First.Class != pair.Second.Class || pair.Second.BaseCost > 2 * pair.First.BaseCost);
            }
        );

    [Fact]
    public void A_new_player_can_buy_two_equal_ships()
    {
        // Owning the second ship still leaves the first as the quick buy.
        Assert.Equal((1, 1), (Ships[0].QuickBuyNumber, Ships[1].QuickBuyNumber));
        // A base cost of 100 asks for 220 coins at the start, a tenth more than two ships at base
        // cost.
        Assert.True(Data.InitialCoins >= Ships[0].BaseCost * 2.2);
    }

    [Fact]
    public void On_every_track_an_hour_of_income_buys_a_ship_from_the_first_one_on() =>
        Assert.All(
            Ships,
            newest =>
            {
                // Income per second of one ship of each kind in the class, up to the newest. For
                // the first ship of a class that is its own income alone.
                double income = Ships
                    .Where(ship => ship.Class == newest.Class && ship.Number <= newest.Number)
                    .Sum(ship => ship.GoldPerSecond);
                // QuickBuyNumber counts from 1 and the array from 0, hence the - 1. The factor
                // 3600 turns income per second into income per hour.
                Assert.InRange(Ships[newest.QuickBuyNumber - 1].BaseCost, 0, 3600 * income);
            }
        );

    [Fact]
    public void Pilot_levels_never_take_anything_away()
    {
        var levels = Data.LevelData.Levels;

        Assert.Equal(Data.LevelData.MaxLevel, levels.Length);
        // MaxBy returns the first of equal maxima, so an earlier level with the same gem reward
        // would be picked and fail the test.
        Assert.Equal(levels[^1], levels.MaxBy(level => level.GemReward));
        Assert.Equal(11, levels.Count(level => level.UnlockMergeSlot));
        // The first level is left out, since a player starts there and needs no XP to reach it.
        Assert.All(levels.Skip(1), level => Assert.True(level.XP > 0));
        Assert.All(levels.Zip(levels.Skip(1)), pair => Assert.True(pair.First.MaxShipsInPlay <= pair.Second.MaxShipsInPlay));
        Assert.Equal(1, Data.LevelData.GetMinPlayerLevelForFeature(Feature.HOME));
        // NUM_FEATURES is unlocked by no level, and the answer for such a feature is the largest
        // int, a level that nobody reaches.
        Assert.Equal(int.MaxValue, Data.LevelData.GetMinPlayerLevelForFeature(Feature.NUM_FEATURES));
    }

    [Fact]
    public void Every_track_breeds_a_class_of_its_own()
    {
        var tracks = Data.TrackData.Tracks;

        // The id of a track is also its index in the array, so the order of the entries matters.
        Assert.Equal(Enumerable.Range(0, (int)TrackId.NUM_TRACKS), tracks.Select(track => (int)track.Id));
        // Two tracks with the same class would share their ships, and each needs its own scene
        // too.
        Assert.Equal(tracks.Length, tracks.DistinctBy(track => track.MergeModeShipClass).Count());
        Assert.Equal(tracks.Length, tracks.DistinctBy(track => track.SceneName).Count());
    }

    [Fact]
    public void Every_cup_has_four_races_of_three_rounds_and_a_boss()
    {
        Assert.Equal(Enumerable.Range(0, (int)CupId.NUM_CUPS), Data.ChampionshipData.Cups.Select(cup => (int)cup.Id));
        foreach (var cup in Data.ChampionshipData.Cups)
        {
            // The lengths are compared in order, so the race of a single round, the boss, has to
            // come last.
            Assert.Equal([3, 3, 3, 3, 1], cup.Races.Select(race => race.Challenges.Length));
            Assert.Equal(cup.TrackId, cup.Track!.Id);
            Assert.All(cup.Races, race => CheckOpponent(cup, race));
        }
    }

    [Fact]
    public void Duels_can_be_won_and_printers_print()
    {
        // The range moves between its values for levels 1 and 30 and is clamped outside them, so
        // the larger of the two is the widest it gets.
        float wide = Math.Max(Data.GetQteSweetSpotRangeGreat(1), Data.GetQteSweetSpotRangeGreat(30));
        // Half the widest range has to fit on either side of the centre. With a width of 40 the
        // centre may lie no lower than 20 and no higher than 20 before the end of the duel, or
        // part of the target would be out of reach.
        Assert.InRange(Data.QteSweetSpotCentre.Min, wide / 2, Data.QteSweetSpotCentre.Max);
        Assert.InRange(Data.QteSweetSpotCentre.Max, 0, Data.QteDuration - wide / 2);
        Assert.InRange(Data.QteSweetSpotRangePerfect, 0, wide);

        for (var rarity = Rarity.COMMON; rarity <= Rarity.LEGENDARY; rarity++)
        {
            var printer = Data.GetPrinterRarityData(rarity);
            Assert.Equal(rarity, printer.Rarity);
            // Reward tiers run from 1 to 7, the same seven that the store sorts its items into.
            Assert.True(1 <= printer.RewardTier.Min && printer.RewardTier.Min <= printer.RewardTier.Max && printer.RewardTier.Max <= 7);
            Assert.True(printer.TimeToPrintHours >= 1 && printer.MaxNumRewards > 0 && printer.RewardsHcValueCap > 0);
            Assert.True(printer.GemCostToReduceTime > 0);
        }
        // The lookups for both cost tables clamp to the last entry, so a table that is too short
        // would go unnoticed in the game. The lengths are therefore compared here.
        Assert.Equal(PlayersPrinters.Printers.Count, Data.PrinterUnlockGemCosts.Length);
        Assert.Equal(WeaponKind.HighestLevel, Data.WeaponFuseCostForWeaponLevel.Length);
    }

    [Fact]
    public void A_property_has_the_same_kind_in_each_blueprint()
    {
        // Groups the properties of all blueprints by name. A name with two kinds fails, as when
        // one table writes 2 and another 2.5.
        var kinds = BlueprintLibrary
            .Blueprints.SelectMany(static blueprint => blueprint.Properties)
            .GroupBy(static property => property.Name, static property => property.Kind);
        Assert.All(
            kinds,
            static of => Assert.True(of.Distinct().Count() == 1, $"{of.Key} is a number with a point in one table and without in another")
        );
    }

    [Fact]
    public void Everything_that_a_blueprint_names_exists()
    {
        // A single value is wrapped in an array of one, so that both forms go through the same
        // check. No value may be null, and one of kind Blueprint has to be the name of a blueprint
        // that can be found.
        foreach (var property in BlueprintLibrary.Blueprints.SelectMany(static blueprint => blueprint.Properties))
        foreach (object? value in property.IsArray ? property.Values! : [property.Value])
            Assert.True(
                value is not null
                    && (
                        property.Kind != DataBlueprintProperty.PropertyKind.Blueprint
                        || BlueprintLibrary.GetBlueprint((string)value) is not null
                    ),
                $"{property.Blueprint!.Name} has a {property.Name} that names nothing: {property}"
            );
    }

    [Fact]
    public void Every_weapon_has_a_blueprint_for_each_level()
    {
        for (var weapon = WeaponType.MISSILE; weapon < WeaponType.NUM_WEAPONS; weapon++)
        for (int level = 1; level <= WeaponKind.HighestLevel; level++)
        {
            // The level is padded to two digits: level 3 of MISSILE is "MISSILE_03".
            var blueprint = BlueprintLibrary.GetBlueprint($"{weapon}_{level:00}")!;
            Assert.All(NeededBy(weapon), property => Assert.True(blueprint.Has(property), $"{blueprint.Name} has no {property}"));
            Assert.True(blueprint.Read("Ammo", 0) >= 1);
            // Strictly less, because equal limits would leave no distance to fire at.
            Assert.True(blueprint.Read("FireRangeMin", 0) < blueprint.Read("FireRangeMax", 0));
        }

        // Damage and blast radius are asked of each weapon; the switch adds what its own way of
        // firing reads. A weapon without an arm falls to the last one and needs only the first
        // two, so a new weapon type wants an arm here if it reads more.
        static string[] NeededBy(WeaponType weapon) =>
            [
                "Damage",
                "BlastRadius",
                .. weapon switch
                {
                    WeaponType.MISSILE => ["TimeLockOn", "FireBeforeLockOn", "ProjectileRange"],
                    WeaponType.ROCKET or WeaponType.CANNON => ["BurstSize", "BurstRate"],
                    WeaponType.PLASMA => ["TimeCharge"],
                    WeaponType.QUAKE => ["ProjectileSpeed", "ProjectileLifeTime"],
                    WeaponType.MINES => ["ProjectileRange", "ProjectileLifeTime", "BurstSize", "BurstRate"],
                    WeaponType.BOMB => ["ProjectileLifeTime"],
                    WeaponType.LEECH =>
                    [
                        "TimeLockOn",
                        "RangeWp",
                        "ArcHeight",
                        "EffectLength",
                        "SpeedMultiplierTarget",
                        "SpeedMultiplierOwner",
                    ],
                    WeaponType.SHOCK => ["RangeWp", "ArcHeight", "EffectLength", "SpeedMultiplier"],
                    WeaponType.CLOAK => ["TimeActive"],
                    _ => Array.Empty<string>(),
                },
            ];
    }

    [Fact]
    public void The_store_has_what_deals_and_rewards_draw_from()
    {
        var store = Data.PremiumStoreData;

        // Items are also looked up by name, and a second item with the same name could not be told
        // apart.
        Assert.Equal(store.Items.Length, store.Items.DistinctBy(item => item.Name).Count());
        Assert.Equal(7, store.ItemsByTier.Length);
        // Guarantees that a draw from any tier can yield a weapon or a printer key.
        Assert.All(store.ItemsByTier, tier => Assert.Contains(tier, item => item is PremiumStoreItemWeapon or PremiumStoreItemPrinterKey));
        Assert.All(store.ItemsByTier.SelectMany(tier => tier), item => Assert.True(item.HCCost > 0));
        // The first daily deal is free, so it carries no currency.
        Assert.Equal(PremiumStoreDailyDealSlot.DealCurrency.NONE, store.DailyDealSlots[0].CurrencyType);
        // Each slot has more different items to choose from than there are slots, so one is left
        // even if all the slots draw from the same items.
        Assert.All(store.DailyDealSlots, slot => Assert.True(slot.GetSourceItems().Distinct().Count() > store.DailyDealSlots.Length));
        for (var rarity = Rarity.COMMON; rarity <= Rarity.LEGENDARY; rarity++)
        {
            Assert.Equal(rarity, store.GetPrinterKey(rarity)?.Rarity);
            foreach (var weapon in WeaponKind.All)
            {
                var offer = store.FindWeapon(weapon, rarity);
                // With no offer the left side becomes a pair of nulls, so the test fails on a
                // readable comparison instead of an exception.
                Assert.Equal((weapon, rarity), (offer?.WeaponType, offer?.Rarity));
            }
        }
    }

    [Fact]
    public void Loot_boxes_hold_what_their_chances_promise() =>
        Assert.All(
            Data.PremiumStoreData.LootBoxes.Cast<PremiumStoreItemLootBox>(),
            box =>
            {
                // The chances are whole percentages that share out the full 100, so changing one
                // means changing another.
                Assert.Equal(100, box.RewardSources.Sum(source => source.PercentageChance));
                Assert.All(
                    box.RewardSources,
                    source =>
                    {
                        Assert.NotNull(source.Draw());
                        // The text shown to the player states the chance itself, so a source of 25
                        // needs a text that begins with "25%". Changing a chance in the table
                        // alone fails here.
                        Assert.StartsWith($"{source.PercentageChance}%", LocalisedTexts.Instance.GetString(source.ChanceNode));
                    }
                );
            }
        );

    [Fact]
    public void Every_card_but_the_guides_is_won_once()
    {
        var won = Data
            .AchievementData.AllAchievements.Where(achievement => achievement.Reward.Type == Achievement.RewardData.Kind.CARD)
            .Select(achievement => achievement.Reward.CardId);

        // Sorted, the cards won have to be exactly 0, 1, 2 and so on up to the one before YSOLT. A
        // card won twice or not at all breaks the sequence; YSOLT and the cards after it come from
        // no achievement.
        Assert.Equal(Enumerable.Range(0, (int)CardId.YSOLT), won.Select(card => (int)card).Order());
        // The table follows the order of the enum, so this comparison is not sorted. The groups
        // may list their cards in any order, but each card in just one place.
        Assert.Equal(Enum.GetValues<CardId>(), Data.CardData.Cards.Select(card => card.Id));
        Assert.Equal(Enum.GetValues<CardId>(), Data.CardData.CardCollectionGroups.SelectMany(group => group.CardsInGroup).Order());
    }

    [Fact]
    public void Whoever_beats_a_boss_wins_the_card_with_that_boss()
    {
        // The last part of the boss's text key, after the final dot, gives the name of the card: a
        // key ending in ".ABC" needs the card BOSS_ABC. Renaming either one alone breaks the pair.
        foreach (var victory in Data.AchievementData.AllAchievements.OfType<AchievementDefeatBoss>())
            Assert.Equal($"BOSS_{Data.GetCup(victory.Cup)!.Boss.NameNode.Split('.')[^1]}", $"{victory.Reward.CardId}");
        // Shows that an entry may also spell out a reward of its own, here 5 gems, and that this
        // is what the achievement then gives.
        var richer = TableReader.Read<AchievementDefeatBoss>("""{"_cup": "VEXHOLT_1", "_reward": {"_type": "GEMS", "_gems": 5}}""");
        Assert.Equal(5, richer.Reward.Gems);
    }

    [Fact]
    public void Goals_and_achievements_have_names_of_their_own()
    {
        var goals = Data.DailyGoalData;
        // Achievements and the goals of all three difficulties are pooled, since an id may not
        // occur twice even across these lists.
        Achievement[] all = [.. Data.AchievementData.AllAchievements, .. goals.GoalsEasy, .. goals.GoalsMedium, .. goals.GoalsHard];

        Assert.Equal(all.Length, all.DistinctBy(achievement => achievement.Id).Count());
        // A target of 0 would be reached before the player has done anything.
        Assert.All(all, achievement => Assert.True(achievement.TargetCount >= 1));
        Assert.Equal((int)TrackId.NUM_TRACKS, Data.AchievementData.AchievementsByTrack.Length);
    }

    [Fact]
    public void Each_reward_board_is_full_and_the_trophy_road_leads_somewhere()
    {
        var first = Data.RewardBoardData;
        // The first board holds the later ones, so it is put in front of them to check them all
        // alike.
        Assert.All(
            first.LaterBoards.Prepend(first),
            static board =>
            {
                int kinds =
                    board.NumCommonPrinterCardRewards
                    + board.NumUncommonPrinterCardRewards
                    + board.NumCreditRewards
                    + board.NumGemRewards
                    + board.NumShardRewards;
                // A board has 15 places, and the counts by kind and by tier have to fill them
                // exactly: 9 and 6 fit, 9 and 5 leave a gap.
                Assert.Equal(15, kinds + board.NumTierRewards.Sum());
            }
        );
        Assert.NotNull(Data.PremiumStoreData.FindItemByName(first.ForcedFirstRewardPremiumItem));

        var road = Data.TrophyRoadData;
        // With zero points for a lost race the road would stand still for a player who only loses,
        // and a notch of zero points would have no length.
        Assert.True(road.DaysPerCareerSeason > 0 && road.PointsPerNotch > 0 && road.PointsForRaceLost > 0);
    }

    [Fact]
    public void Every_popup_of_a_race_has_something_to_say() =>
        Assert.All(
            Data.ChampionshipData.Cups.SelectMany(cup => cup.Races).SelectMany(race => race.CharacterPopups),
            trigger => Assert.NotEmpty(Data.CharacterPopupData.GetPopup(trigger.PopupId)!.Nodes)
        );

    private static void CheckOpponent(Cup cup, Race race)
    {
        // The arrays of an opponent run in parallel, with one entry for each round, so their
        // lengths are compared with the number of rounds: 3 in a normal race, 1 against a boss.
        var opponent = race.Opponent;
        int count = race.Challenges.Length;
        // The ships have to differ as well, so an opponent never brings the same one to two
        // rounds.
        Assert.Equal(count, opponent.ShipIdsForChallenges.Distinct().Count());
        // The limit of the cup is included.
        Assert.All(opponent.ShipIdsForChallenges, ship => Assert.True(Data.GetShipData(ship)!.Class <= cup.MaxShipClass));
        Assert.Equal(count, opponent.ShipLevelsForChallenges.Length);
        Assert.All(opponent.ShipLevelsForChallenges, level => Assert.InRange(level, 1, Data.MaxShipUpgradeLevel));
        Assert.Equal(count, opponent.WeaponsForChallenges.Length);
        Assert.All(opponent.WeaponsForChallenges, weapon => Assert.True(weapon < WeaponType.NUM_WEAPONS));
        Assert.Equal(count, opponent.WeaponLevelsForChallenges.Length);
        Assert.All(opponent.WeaponLevelsForChallenges, level => Assert.InRange(level, 1, WeaponKind.HighestLevel));
    }

    /// <summary>Reads all texts that the properties "...Node" and "...Nodes" of an object, and of all that it contains, name.</summary>
    private static void ReadAllTexts(object? value, HashSet<object> seen)
    {
        // A string is a sequence of characters too and is kept out, or it would be walked letter
        // by letter.
        if (value is IEnumerable list and not string)
        {
            foreach (object? item in list)
                ReadAllTexts(item, seen);
            return;
        }
        // Null and types from outside the game end the walk here. Adding to the set fails for an
        // object already visited, which stops objects that refer to each other from being walked
        // forever.
        if (value?.GetType().Namespace?.StartsWith("Quennarvolt.Game") != true || !seen.Add(value))
            return;
        // The branches go from keys to objects: a single key, an array of keys, then anything that
        // may contain more. Simple values are skipped, and so are read-only properties, except
        // those that GameData declares, through which other tables are reached. A "...Node" that
        // is null falls through to the last branch and ends at the null check.
        foreach (var property in value.GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.Name.EndsWith("node", StringComparison.OrdinalIgnoreCase) && property.GetValue(value) is string key)
                Assert.True(
                    LocalisedTexts.Instance.GetString(key).Length > 0,
                    $"{value.GetType().Name} has no text for {property.Name}: {key} {value}"
                );
            else if (property.Name.EndsWith("Nodes") && property.GetValue(value) is string[] keys)
                Assert.All(keys, key => Assert.NotEmpty(LocalisedTexts.Instance.GetString(key)));
            else if (
                !property.PropertyType.IsPrimitive
                && !property.PropertyType.IsEnum
                && (property.CanWrite || property.DeclaringType == typeof(GameData))
            )
                ReadAllTexts(property.GetValue(value), seen);
    }
}
