using System.Collections;
using System.Reflection;
using DataBlueprints;
using GameDefines;
using Quennarvolt.Content;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Store.Catalogue;
using Quennarvolt.Game.Ui.Localisation;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Content;

/// <summary>What the rules of the game ask of its tables.</summary>
public sealed class GameTablesTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    private static GameData Data => GameData._pInstance;

    private static Ship[] Ships => Data._pShipData._pShips;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void EveryTableIsReadAndFillsEveryValue()
    {
        _ = Data;
        Assert.Empty(_host.Problems);

        var empty = typeof(GameData)
            .GetProperties()
            .Where(property => property.SetMethod is not null && property.DeclaringType == typeof(GameData))
            .Where(property => property.GetValue(Data) is ICollection { Count: 0 })
            .Select(property => property.Name);
        Assert.Empty(empty);
    }

    [Fact]
    public void EveryTextThatATableAsksForExists()
    {
        ReadAllTexts(Data, []);

        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void TheShipsAreAChainOfMergesInFiveClasses()
    {
        Assert.Equal((int)eItemID.NUM_ITEM_IDS, Ships.Length);
        for (int i = 0; i < Ships.Length; i++)
        {
            var ship = Ships[i];
            int first = Data._pShipData.GetLowestShipLevelInClass(ship._pClass);
            Assert.Equal((i + 1, (eItemID)i, (eShipClass)(i / 12)), (ship._pItemLevel, ship._pItemID, ship._pClass));
            Assert.Equal(i + 1 < Ships.Length ? ship._pItemID + 1 : eItemID.UNDEFINED, ship.Merge(ship));
            Assert.InRange(ship._pLevelFreeGift, first, ship._pItemLevel);
            Assert.InRange(ship._pLevelQuickBuy, ship._pLevelFreeGift, ship._pItemLevel);
            Assert.True(ship._pBaseCost > 0 && ship._pBaseGemCost > 0 && ship._pGoldPerSecond > 0);
            Assert.All(
                Enumerable.Range(0, (int)eShipStat.NUM_STATS),
                stat => Assert.InRange(ship.GetStat((eShipStat)stat, Data._pMaxShipUpgradeLevel)._finalValue, 1, 999)
            );
        }
    }

    [Fact]
    public void AMergeNeverLosesIncomeAndABetterShipCostsMoreThanTwo() =>
        Assert.All(
            Ships.Zip(Ships.Skip(1)),
            pair =>
            {
                Assert.True(pair.Second._pGoldPerSecond >= 2 * pair.First._pGoldPerSecond);
                Assert.True(pair.First._pClass != pair.Second._pClass || pair.Second._pBaseCost > 2 * pair.First._pBaseCost);
            }
        );

    [Fact]
    public void ANewPlayerCanBuyTwoEqualShips()
    {
        Assert.Equal((1, 1), (Ships[0]._pLevelQuickBuy, Ships[1]._pLevelQuickBuy));
        Assert.True(Data._pInitialCoins >= Ships[0]._pBaseCost * 2.2);
    }

    [Fact]
    public void PilotLevelsNeverTakeAnythingAway()
    {
        var levels = Data._pLevelData._pLevels;

        Assert.True(Data._pLevelData._pMaxLevel > levels.Length);
        Assert.Equal(11, levels.Count(level => level._pUnlockMergeSlot));
        Assert.All(levels.Skip(1), level => Assert.True(level._pXP > 0));
        Assert.All(levels.Zip(levels.Skip(1)), pair => Assert.True(pair.First._pMaxShipsInPlay <= pair.Second._pMaxShipsInPlay));
        Assert.Equal(1, Data._pLevelData.GetMinPlayerLevelForFeature(eFeature.HOME));
        Assert.Equal(int.MaxValue, Data._pLevelData.GetMinPlayerLevelForFeature(eFeature.EVENTS));
    }

    [Fact]
    public void EveryTrackBreedsAClassOfItsOwn()
    {
        var tracks = Data._pTrackData._pTracks;

        Assert.Equal(Enumerable.Range(0, (int)eTrackID.NUM_TRACKS), tracks.Select(track => (int)track._pId));
        Assert.Equal(tracks.Length, tracks.DistinctBy(track => track._pMergeModeShipClass).Count());
        Assert.Equal(tracks.Length, tracks.DistinctBy(track => track._pSceneName).Count());
    }

    [Fact]
    public void EveryCupHasFourRacesOfThreeChallengesAndABoss()
    {
        Assert.Equal(Enumerable.Range(0, (int)eCupID.NUM_CUPS), Data._pChampionshipData._pCups.Select(cup => (int)cup._pId));
        foreach (var cup in Data._pChampionshipData._pCups)
        {
            Assert.Equal([3, 3, 3, 3, 1], cup._pRaces.Select(race => race._pChallenges.Length));
            Assert.Equal(cup._pTrackId, cup._pTrack!._pId);
            Assert.All(cup._pRaces, race => CheckOpponent(cup, race));
        }
    }

    [Fact]
    public void DuelsCanBeWonAndPrintersPrint()
    {
        float wide = Math.Max(Data.GetQteSweetSpotRangeGreat(1), Data.GetQteSweetSpotRangeGreat(30));
        Assert.InRange(Data._pQteSweetSpotCentre._min, wide / 2, Data._pQteSweetSpotCentre._max);
        Assert.InRange(Data._pQteSweetSpotCentre._max, 0, Data._pQteDuration - wide / 2);
        Assert.InRange(Data._pQteSweetSpotRangePerfect, 0, wide);

        for (var rarity = eRarity.COMMON; rarity <= eRarity.LEGENDARY; rarity++)
        {
            var printer = Data.GetPrinterRarityData(rarity);
            Assert.Equal(rarity, printer._rarity);
            Assert.True(1 <= printer._rewardTier._min && printer._rewardTier._min <= printer._rewardTier._max && printer._rewardTier._max <= 7);
            Assert.True(printer._timeToPrintHours >= 1 && printer._maxNumRewards > 0 && printer._rewardsHcValueCap > 0);
            Assert.InRange(printer._gemCostToReduceTime, 1, printer._gemCostToInstantComplete);
        }
        Assert.Equal(GlobalDefines.TOTAL_NUM_PRINTERS, Data._pPrinterUnlockGemCosts.Length);
        Assert.Equal(GlobalDefines.WEAPON_LEVELS, Data._pWeaponFuseCostForWeaponLevel.Length);
    }

    [Fact]
    public void EveryWeaponHasABlueprintForEachLevel()
    {
        for (var weapon = eWeaponType.MISSILE; weapon < eWeaponType.NUM_WEAPONS; weapon++)
            for (int level = 1; level <= GlobalDefines.WEAPON_LEVELS; level++)
            {
                var blueprint = BlueprintManager.GetBlueprint($"{weapon}_{level:00}")!;
                Assert.All(NeededBy(weapon), property => Assert.NotNull(blueprint.GetProperty(property)));
                Assert.True(blueprint.GetInt("Ammo") >= 1);
                Assert.True(blueprint.GetInt("FireRangeMin") < blueprint.GetInt("FireRangeMax"));
            }

        static string[] NeededBy(eWeaponType weapon) =>
            [
                "Name",
                "Damage",
                "BlastRadius",
                .. weapon switch
                {
                    eWeaponType.MISSILE => ["TimeLockOn", "FireBeforeLockOn", "ProjectileRange"],
                    eWeaponType.ROCKET or eWeaponType.CANNON => ["BurstSize", "BurstRate"],
                    eWeaponType.PLASMA => ["TimeCharge"],
                    eWeaponType.QUAKE => ["ProjectileSpeed", "ProjectileLifeTime"],
                    eWeaponType.MINES => ["ProjectileRange", "ProjectileLifeTime", "BurstSize", "BurstRate"],
                    eWeaponType.BOMB => ["ProjectileLifeTime"],
                    eWeaponType.LEECH => ["TimeLockOn", "RangeWp", "ArcHeight", "EffectLength", "SpeedMultiplierTarget", "SpeedMultiplierOwner"],
                    eWeaponType.SHOCK => ["RangeWp", "ArcHeight", "EffectLength", "SpeedMultiplier"],
                    _ => new[] { "TimeActive" },
                },
            ];
    }

    [Fact]
    public void TheStoreHasWhatDealsAndRewardsDrawFrom()
    {
        var store = Data._pPremiumStoreData;

        Assert.Equal(store._pItems.Length, store._pItems.DistinctBy(item => item.Name).Count());
        Assert.Equal(7, store._pItemsByTier.Length);
        Assert.All(store._pItemsByTier, tier => Assert.Contains(tier, item => item is PremiumStoreItem_Weapon or PremiumStoreItem_PrinterKey));
        Assert.All(store._pItemsByTier.SelectMany(tier => tier), item => Assert.True(item._pHCCost > 0));
        Assert.Equal(PremiumStoreDailyDealSlot.eCurrencyType.NONE, store._pDailyDealSlots[0]._pCurrencyType);
        Assert.All(store._pDailyDealSlots, slot => Assert.True(slot.GetSourceItems().Distinct().Count() > store._pDailyDealSlots.Length));
        for (var rarity = eRarity.COMMON; rarity <= eRarity.LEGENDARY; rarity++)
        {
            Assert.NotNull(store.GetPrinterKey(rarity));
            for (var weapon = eWeaponType.MISSILE; weapon < eWeaponType.NUM_WEAPONS; weapon++)
                Assert.NotNull(store.FindWeapon(weapon, rarity));
        }
    }

    [Fact]
    public void LootBoxesHoldWhatTheirChancesPromise() =>
        Assert.All(
            Data._pPremiumStoreData._pLootboxes.Cast<PremiumStoreItem_LootBox>(),
            box =>
            {
                Assert.Equal(100, box._pRewardSources.Sum(source => source._percentageChance));
                Assert.All(
                    box._pRewardSources,
                    source =>
                    {
                        Assert.NotNull(Data._pPremiumStoreData.GetRandomLootBoxItem(source._itemTier, source._isWeaponsOnly));
                        Assert.StartsWith($"{source._percentageChance}%", LocalisationFacade.Instance.GetString(source._chanceNode));
                    }
                );
            }
        );

    [Fact]
    public void EveryCardButTheGuidesIsWonOnce()
    {
        var won = Data
            ._pAchievementData._pAllAchievements.Where(achievement => achievement._pReward._type == Achievement.Reward.eType.CARD)
            .Select(achievement => achievement._pReward._cardId);

        Assert.Equal(Enumerable.Range(0, (int)eCardID.YSOLT), won.Select(card => (int)card).Order());
        Assert.Equal(Enum.GetValues<eCardID>(), Data._pCardData._pCards.Select(card => card._pId));
        Assert.Equal(Enum.GetValues<eCardID>(), Data._pCardData._pCardCollectionGroups.SelectMany(group => group._pCardsInGroup).Order());
    }

    [Fact]
    public void GoalsAndAchievementsHaveNamesOfTheirOwn()
    {
        var goals = Data._pDailyGoalData;
        Achievement[] all = [.. Data._pAchievementData._pAllAchievements, .. goals._pGoals_Easy, .. goals._pGoals_Medium, .. goals._pGoals_Hard];

        Assert.Equal(all.Length, all.DistinctBy(achievement => achievement._pId).Count());
        Assert.All(all, achievement => Assert.True(achievement._pTargetCount >= 1));
        Assert.Equal((int)eTrackID.NUM_TRACKS, Data._pAchievementData._pAchievementsByTrack.Length);
    }

    [Fact]
    public void TheRewardBoardIsFullAndTheTrophyRoadLeadsSomewhere()
    {
        var board = Data._pRewardBoardData;
        Assert.Equal(
            15,
            board._pNumCommonPrinterCardRewards
                + board._pNumUncommonPrinterCardRewards
                + board._pNumCreditRewards
                + board._pNumGemRewards
                + board._pNumShardRewards
                + board._pNumTierRewards.Sum()
        );
        Assert.NotNull(Data._pPremiumStoreData.FindItemByName(board._pForcedFirstRewardPremiumItem));

        var road = Data._pTrophyRoadData;
        Assert.True(road._pDaysPerCareerSeason > 0 && road._pPointsPerNotch > 0 && road._pPointsForRaceLost > 0);
    }

    [Fact]
    public void EveryPopupOfARaceHasSomethingToSay() =>
        Assert.All(
            Data._pChampionshipData._pCups.SelectMany(cup => cup._pRaces).SelectMany(race => race._pCharacterPopups),
            trigger => Assert.NotEmpty(Data._pCharacterPopupdata.GetPopup(trigger._popupId)!._pNodes)
        );

    private static void CheckOpponent(Cup cup, Race race)
    {
        var opponent = race._pOpponent;
        int count = race._pChallenges.Length;
        Assert.Equal(count, opponent._pShipIDsForChallenges.Distinct().Count());
        Assert.All(opponent._pShipIDsForChallenges, ship => Assert.True(Data.GetShipData(ship)!._pClass <= cup._pMaxShipClass));
        Assert.Equal(count, opponent._pShipLevelsForChallenges.Length);
        Assert.All(opponent._pShipLevelsForChallenges, level => Assert.InRange(level, 1, Data._pMaxShipUpgradeLevel));
        Assert.Equal(count, opponent._pWeaponsForChallenges.Length);
        Assert.All(opponent._pWeaponsForChallenges, weapon => Assert.True(weapon < eWeaponType.NUM_WEAPONS));
        Assert.Equal(count, opponent._pWeaponLevelsForChallenges.Length);
        Assert.All(opponent._pWeaponLevelsForChallenges, level => Assert.InRange(level, 1, GlobalDefines.WEAPON_LEVELS));
    }

    /// <summary>Every property "...Node" or "...Nodes" of an object and of all it holds names texts.</summary>
    private static void ReadAllTexts(object? value, HashSet<object> seen)
    {
        if (value is IEnumerable list and not string)
        {
            foreach (object? item in list)
                ReadAllTexts(item, seen);
            return;
        }
        if (value?.GetType().Namespace?.StartsWith("Quennarvolt.Game") != true || !seen.Add(value))
            return;
        foreach (var property in value.GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.Name.EndsWith("node", StringComparison.OrdinalIgnoreCase) && property.GetValue(value) is string key)
                Assert.NotEmpty(LocalisationFacade.Instance.GetString(key));
            else if (property.Name.EndsWith("Nodes") && property.GetValue(value) is string[] keys)
                Assert.All(keys, key => Assert.NotEmpty(LocalisationFacade.Instance.GetString(key)));
            else if (property.CanWrite || property.DeclaringType == typeof(GameData))
                ReadAllTexts(property.GetValue(value), seen);
    }
}
