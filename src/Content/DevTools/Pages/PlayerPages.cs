/*
 * Builds the pages that change the player: rank, money, weapons, career, achievements and cards.
 * The rows call the game's own static classes, so a press alters the player's real progress, and
 * their states read the result back from the same place. Amounts are passed as functions where
 * they depend on what the player owns at the time of the press. GetRows and the Lose rows share
 * AmountOf and ColorOf for their states, while achievements are either set in bulk through SetAll
 * or earned one by one through PlayerDeeds.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Pages that turn the player into whoever is needed.</summary>
internal static class PlayerPages
{
    /// <summary>
    /// The least that the row for ten times the coins gives, so that it is of use to a player with
    /// few coins or none.
    /// </summary>
    private const double LeastCoins = 1e6;
    /// <summary>
    /// Added to what the player has, not set as the new amount.
    /// </summary>
    private const double ManyCoins = 1e15;
    /// <summary>
    /// Serves for gems and for shards alike.
    /// </summary>
    private const int ManyGems = 1000;

    /// <summary>
    /// Looked up on each use, so the game data has to be loaded before a page asks for ranks.
    /// </summary>
    private static LevelData Ranks => GameData.Instance.LevelData;

    public static DeveloperPage Rank() =>
        new(
            "medal",
            "Rank",
            static () =>
                [
                    new("Go to rank", [.. Enumerable.Range(Ranks.MinLevel, Ranks.MaxLevel).Select(RankRow)]),
                    new(
                        "The pilot",
                        new ActionRow("Any other name", static () => PlayersProfile.Name = GameData.Instance.GetRandomFakePvPName() ?? "")
                        {
                            State = static () => PlayersProfile.Name,
                        }
                    ),
                ]
        )
        {
            State = static () => $"{PilotProgress.PlayerLevel}",
        };

    /// <summary>
    /// The income rows show the same earnings with one more bonus at each step, so the share of a
    /// bonus is the difference between two neighbouring rows.
    /// </summary>
    public static DeveloperPage Money() =>
        new(
            "cash-multiple",
            "Money",
            static () =>
                [
                    new("Get", [.. GetRows()]),
                    new("Lose", [.. Enum.GetValues<CurrencyUnit>().Select(LoseRow), LosePackRow()]),
                    new(
                        "Coins a second, on all tracks",
                        IncomeRow("Of the ships", applyAchievementsBonus: false, applyStoreBonus: false),
                        IncomeRow("With the achievements' bonus", applyAchievementsBonus: true, applyStoreBonus: false),
                        IncomeRow("With the shop's, too", applyAchievementsBonus: true, applyStoreBonus: true),
                        new FactRow("Boosts that run", static () => string.Join(", ", EarningBoosts.Instance.ActiveBonuses))
                    ),
                ]
        )
        {
            State = static () => $"{AmountOf(CurrencyUnit.CREDIT)} coins, {AmountOf(CurrencyUnit.GEM)} gems",
        };

    /// <summary>
    /// Each weapon type leads to a page of its own, where the levels are listed.
    /// </summary>
    public static DeveloperPage Weapons() =>
        new(
            "flask",
            "Weapons",
            static () =>
                [
                    new(
                        "All of them",
                        PlacePages.SceneRow(SceneNames.ShootingRange),
                        new ActionRow("Take them away", OwnedWeapons.ResetAllWeapons)
                    ),
                    new("Put into the lab", [.. WeaponKind.All.Select(static type => new PageRow(WeaponPage(type)))]),
                ]
        )
        {
            State = static () => $"{OwnedWeapons.GetNumOwnedWeapons()}",
        };

    /// <summary>
    /// There may be no career road, and then the points go nowhere and nothing fails.
    /// </summary>
    public static DeveloperPage Career() =>
        new(
            "podium-gold",
            "Career",
            static () =>
                [
                    new(
                        "Get",
                        new ActionRow("10 points", static () => PilotCareer.Road?.AddPoints(10)),
                        new ActionRow("The pass", PilotCareer.UnlockVip)
                    ),
                    new("From the next start", new ActionRow("Another career", PilotCareer.EndCareer)),
                    new(
                        "Daily gifts",
                        new ActionRow("The first one, today", BeginStreak)
                        {
                            State = static () => $"day {DailyGifts.CurrentStreakDayNumber}",
                        }
                    ),
                ]
        )
        {
            State = static () => PilotCareer.IsVipUnlocked ? "with the pass" : "",
        };

    /// <summary>Earns achievements as if the player had done what they ask for.</summary>
    public static DeveloperPage Achievements() =>
        new(
            "trophy",
            "Achievements",
            static () =>
                [EveryAchievement(), .. Enumerable.Range(0, (int)TrackId.NUM_TRACKS).Select(static id => AchievementsOn((TrackId)id))]
        )
        {
            State = static () => $"{AllAchievements.GetNumUnclaimedAchievements()} to claim",
        };

    public static DeveloperPage Cards() =>
        new(
            "cards",
            "Cards",
            static () => [new("Unlock", [new ActionRow("All of them", UnlockCards), .. Enum.GetValues<CardId>().Select(CardRow)])]
        )
        {
            State = static () => $"{CollectedCards.UnlockedCount} of {CollectedCards.TotalCards}",
        };

    /// <summary>
    /// Each function returns the count and whether the reward has been claimed. In the mixed case
    /// about a quarter are complete, and half of those claimed: of 80 achievements, some 20 are
    /// complete, 10 of them claimed, and the other 60 get a random count. The claim is drawn only
    /// for complete ones, so an unfinished one is never claimed.
    /// </summary>
    private static DeveloperGroup EveryAchievement() =>
        new(
            "All of them",
            SetAll("Not begun", static _ => (0, false)),
            SetAll("All but once", static achievement => (achievement.TargetCount - 1, false)),
            SetAll("Complete", static achievement => (achievement.TargetCount, false)),
            SetAll(
                "Mixed",
                static achievement =>
                    SharedRandom.Value < 0.25f
                        ? (achievement.TargetCount, SharedRandom.Value < 0.5f)
                        : (SharedRandom.Range(0, achievement.TargetCount), false)
            ),
            new ActionRow("Announce any three", static () => AllAchievements.AnnounceAny(3)) { LeavesMenu = true }
        );

    /// <summary>
    /// Changes many achievements at once, including those listed further down, so the page is
    /// marked as changed.
    /// </summary>
    private static ActionRow SetAll(string name, Func<Achievement, (int, bool)> progress) =>
        new(name, () => AllAchievements.SetAll(progress)) { ChangesPage = true };

    /// <summary>
    /// Covers only the achievements that belong to this track.
    /// </summary>
    private static DeveloperGroup AchievementsOn(TrackId track) =>
        new($"Complete on {track}", [.. AllAchievements.Of(track).All.Select(AchievementRow)]);

    /// <summary>
    /// Reports the whole target as newly done deeds instead of setting the count, so the game's own
    /// counting takes place. The condition limits the report to this one achievement; without it,
    /// others of the same class would be counted as well.
    /// </summary>
    private static ActionRow AchievementRow(AchievementProgress progress) =>
        new(
            progress.Achievement.Description,
            () => PlayerDeeds.Count<Achievement>(progress.Achievement.TargetCount, one => one == progress.Achievement)
        )
        {
            State = () =>
                progress.IsClaimed
                    ? "claimed"
                    : $"{progress.Count} of {progress.Achievement.TargetCount} for {progress.Achievement.Reward}",
        };

    /// <summary>
    /// The state is asked anew, so it turns to "unlocked" after a press here or on the row for all
    /// cards.
    /// </summary>
    private static ActionRow CardRow(CardId card) =>
        new($"{card}", () => CollectedCards.UnlockCard(card)) { State = () => CollectedCards.HasUnlockedCard(card) ? "unlocked" : "" };

    /// <summary>
    /// Goes through every value of the enum, including cards that are unlocked already.
    /// </summary>
    private static void UnlockCards()
    {
        foreach (var card in Enum.GetValues<CardId>())
            CollectedCards.UnlockCard(card);
    }

    /// <summary>
    /// Both groups list the same levels and differ only in the change of 1 or -1 that they pass on.
    /// </summary>
    private static DeveloperPage WeaponPage(WeaponType type) =>
        new("sword-cross", $"{type}", () => [WeaponRows("Add one", type, 1), WeaponRows("Take one away", type, -1)])
        {
            State = () => $"{OwnedWeapons.GetNumOwnedWeapons(type)}",
        };

    /// <summary>
    /// Range takes a first number and a count, so beginning at 1 it ends exactly at HighestLevel: a
    /// highest level of 5 gives 1, 2, 3, 4 and 5.
    /// </summary>
    private static DeveloperGroup WeaponRows(string name, WeaponType type, int change) =>
        new(
            name,
            [
                .. Enumerable
                    .Range(1, WeaponKind.HighestLevel)
                    .Select(level => new ActionRow($"Level {level}", () => OwnedWeapons.AddOwnedWeapons(type, level, change))
                    {
                        State = () => $"{OwnedWeapons.GetNumOwnedWeapons(type, level)}",
                    }),
            ]
        );

    /// <summary>
    /// The row tells which features open at exactly this rank, not all those open by then. Ranks
    /// that open nothing have an empty state.
    /// </summary>
    private static ActionRow RankRow(int rank)
    {
        var opened =
            from feature in Enum.GetValues<Feature>()
            where Ranks.GetMinPlayerLevelForFeature(feature) == rank
            select feature.ToStringPretty();
        // Joining runs the query once, while the page is built. The state then returns the
        // finished text and doesn't search all features each time it is shown.
        string features = string.Join(", ", opened);
        return new($"Rank {rank}", () => GoToRank(rank)) { State = () => features, LeavesMenu = true };
    }

    /// <summary>Gives the player a rank. The hub celebrates this one, and none of those before it.</summary>
    public static void GoToRank(int rank)
    {
        // The rank is set first, then all but the last step is marked as rewarded: for rank 12
        // that is 11, which leaves 12 to be celebrated. At the lowest rank there is none before
        // it, so Math.Max keeps the mark from falling below MinLevel.
        PilotProgress.SetPlayerLevel(rank);
        PilotProgress.MarkRewarded(Math.Max(Ranks.MinLevel, rank - 1));
    }

    private static IEnumerable<ActionRow> GetRows()
    {
        // Nine times the coins are added to those already there, which makes ten times: 5 million
        // gain 45 million and become 50 million. With 1,000 coins, nine times would be 9,000, so
        // LeastCoins is given instead and the player ends up with 1,001,000.
        yield return GetRow("Ten times the coins", CurrencyUnit.CREDIT, static () => Math.Max(LeastCoins, Coins * 9));
        yield return GetRow($"{NumberTexts.Short(ManyCoins)} coins", CurrencyUnit.CREDIT, static () => ManyCoins);
        yield return GetRow($"{ManyGems} gems", CurrencyUnit.GEM, static () => ManyGems);
        yield return GetRow($"{ManyGems} shards", CurrencyUnit.SHARD, static () => ManyGems);
        // Keys are counted by rarity and have their own calls, as they are no CurrencyUnit.
        foreach (var rarity in Enum.GetValues<Rarity>())
            yield return new($"A printer key: {rarity}", () => PrinterKeyAdd(rarity, 1)) { State = () => $"{GetNumPrinterKeys(rarity)}" };
        yield return new("A customisation pack", static () => CustomisationPackAdd(1)) { State = static () => $"{CustomisationPacks}" };
    }

    /// <summary>
    /// The amount is worked out at the press, so pressing the row for ten times the coins twice
    /// multiplies by ten each time, once above the least amount.
    /// </summary>
    private static ActionRow GetRow(string name, CurrencyUnit unit, Func<double> amount) =>
        new(name, () => CurrencyAdd(amount(), unit, CurrencySource.DEBUG)) { State = () => ColorOf(unit) + AmountOf(unit) };

    /// <summary>
    /// Removes precisely the balance at the moment of the press, which leaves zero.
    /// </summary>
    private static ActionRow LoseRow(CurrencyUnit unit) =>
        new($"Every {unit}", () => CurrencyRemove(GetCurrency(unit), unit, CurrencySpendReason.DEBUG))
        {
            State = () => ColorOf(unit) + AmountOf(unit),
        };

    /// <summary>
    /// With no packs left the smaller number is 0, so the count can't fall below zero.
    /// </summary>
    private static ActionRow LosePackRow() =>
        new("A customisation pack", static () => CustomisationPackRemove(Math.Min(1, CustomisationPacks)))
        {
            State = static () => $"{CustomisationPacks}",
        };

    /// <summary>
    /// Both figures are computed each time the fact is read, so they follow changes to the ships
    /// and bonuses.
    /// </summary>
    private static FactRow IncomeRow(string name, bool applyAchievementsBonus, bool applyStoreBonus) =>
        new(
            name,
            () =>
            {
                // The two calls differ only in their second argument, which is true for the
                // earnings while the player is away.
                double here = Earnings.GetSumOfEarningsPerSecondForAllGrids(false, false, applyAchievementsBonus, applyStoreBonus);
                double away = Earnings.GetSumOfEarningsPerSecondForAllGrids(false, true, applyAchievementsBonus, applyStoreBonus);
                return $"{NumberTexts.Short(here)}, away {NumberTexts.Short(away)}";
            }
        );

    /// <summary>
    /// There is no default case, so a value outside these three throws when a row's state is read.
    /// A new CurrencyUnit needs a tag here, because the Lose group makes a row for every unit.
    /// </summary>
    private static string ColorOf(CurrencyUnit unit) =>
        unit switch
        {
            CurrencyUnit.CREDIT => NumberTexts.CoinTag,
            CurrencyUnit.GEM => NumberTexts.GemTag,
            CurrencyUnit.SHARD => NumberTexts.ShardTag,
        };

    /// <summary>
    /// Shortened for reading only; the actions work with the full number from GetCurrency.
    /// </summary>
    private static string AmountOf(CurrencyUnit unit) => NumberTexts.Short(GetCurrency(unit));

    private static void BeginStreak()
    {
        // The stored days have to go first, so that the check finds no earlier streak to continue
        // and begins one today.
        DailyGifts.ClearAllData();
        DailyGifts.CheckStreak();
    }
}
