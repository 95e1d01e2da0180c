/*
 * Checks that merges, boxes, fusions, card views, shop visits and races each raise the
 * achievements meant for them, once and on the right track. The tests act through the hub, the
 * merge and printer classes or a flown race, then read the result with CountOf, which takes the
 * highest count among a track's achievements of one kind. Dispose also demands a run without
 * errors.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Meta;

/// <summary>Everything that the player really does counts once. What others do doesn't count.</summary>
public sealed class PlayerDeedsTests : IDisposable
{
    /// <summary>
    /// The shop screen is an empty one registered here, so that opening the store has something to
    /// show and its visit can be counted.
    /// </summary>
    private readonly HeadlessHost _host = new(() =>
    {
        GameContent.Register();
        ScreenTemplates.Register<ScreenShop>(ScreenDepth.Menu, static (_, _) => { });
        Features.Register(new FeatureScreen(Feature.PREMIUM_STORE, typeof(ScreenShop)));
    });

    public PlayerDeedsTests() => SamplePlayer.Racer.Create();

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_merge_counts_for_its_track_and_its_ship_once_also_when_the_game_ends_during_it(bool isQuit)
    {
        // Both slots hold the same ship, which is what lets the drag merge them. They are filled
        // before the hub opens and shows the grid.
        MergeGrid.Of(TrackId.VEXHOLT)[0] = MergeGrid.Of(TrackId.VEXHOLT)[1] = new(ItemId.SHIP_09, MergeSlotState.InPlay);
        _host.StartOnHub();
        _host.Advance(1);
        _host.Drag("Slot 1", onto: "Slot 2");
        // Restarts before any time has passed since the drop, so the merge has to be settled from
        // the save. It must count neither twice nor not at all.
        if (isQuit)
        {
            _host.Restart();
            _host.StartOnHub();
        }
        _host.Advance(1);

        // A goal with an UNDEFINED ship counts merges of any ship, one with a named ship only its
        // own.
        Assert.Equal(1, CountOf<AchievementMergeShips>(TrackId.VEXHOLT, static goal => goal.ShipId == ItemId.UNDEFINED));
        Assert.Equal(1, CountOf<AchievementMergeShips>(TrackId.VEXHOLT, static goal => goal.ShipId == ItemId.SHIP_09));
        Assert.Equal(0, CountOf<AchievementMergeShips>(TrackId.VEXHOLT, static goal => goal.ShipId == ItemId.SHIP_11));
        // Max throws on an empty sequence, so a 0 also proves that the track has an achievement of
        // this kind and that nothing was counted for it.
        Assert.Equal(0, CountOf<AchievementMergeShips>(TrackId.QUORMANT, static _ => true));
        Assert.Equal(0.05f, Earnings.BonusOfTrack.Call(TrackId.VEXHOLT), precision: 4);
        Assert.Equal(0, Earnings.BonusOfTrack.Call(TrackId.QUORMANT));
    }

    [Fact]
    public void The_last_star_of_a_track_takes_all_its_achievements()
    {
        var track = AllAchievements.Of(TrackId.VEXHOLT);
        var last = track.All[^1].Achievement;
        // Every goal but the last is set to its target, which leaves one star missing. Only when
        // the last reaches its target too is the maximum there.
        AllAchievements.SetAll(goal => (goal == last ? 0 : goal.TargetCount, false));
        Assert.Equal(TrackAchievements.MaxProgressStars - 1, track.ProgressStars);
        AllAchievements.SetAll(static goal => (goal.TargetCount, false));
        Assert.Equal(TrackAchievements.MaxProgressStars, track.ProgressStars);
    }

    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    public void What_was_achieved_before_the_list_is_open_counts_but_is_not_announced(int ranksAhead, bool isAnnounced)
    {
        // One level below the opening level, or exactly on it. The 1000 visits leave something to
        // claim in both cases, but only in the second is it announced.
        PilotProgress.SetPlayerLevel(GameData.Instance.LevelData.GetMinPlayerLevelForFeature(Feature.ACHIEVEMENTS) + ranksAhead);
        PlayerDeeds.Count<AchievementVisitTheStore>(1000);
        Assert.NotEqual(0, AllAchievements.GetNumUnclaimedAchievements());
        Assert.Equal(isAnnounced, AllAchievements.HasCompletedAchievementsToShowPlayer);
    }

    [Fact]
    public void Boxes_fused_weapons_looks_at_cards_and_visits_of_the_shop_count()
    {
        _host.StartOnHub();
        var printer = PlayersPrinters.Printers[0];
        Wallet.PrinterKeyAdd(Rarity.COMMON, 1);
        printer.InsertKey(Rarity.COMMON);
        // Takes off a whole day so that the print is finished and can be claimed at once.
        printer.ReduceTimeRemaining(TimeSpan.FromDays(1));
        printer.Claim();
        Assert.Equal(1, CountOf<AchievementPrintCrates>(TrackId.DRELSPIRE));

        OwnedWeapons.AddOwnedWeapons(WeaponType.BOMB, 1, 3);
        Assert.True(OwnedWeapons.FuseWeapons(WeaponType.BOMB, 1, CurrencyUnit.GEM));
        Assert.Equal(1, CountOf<AchievementFuseWeapons>(TrackId.DRELSPIRE));

        CollectedCards.UnlockCard(CardId.YSOLT);
        Assert.True(CollectedCards.ViewCard(CardId.YSOLT));
        // Looking at the same card again returns false and must not raise the count.
        Assert.False(CollectedCards.ViewCard(CardId.YSOLT));
        Assert.Equal(1, CountOf<AchievementViewCards>(TrackId.QUORMANT));

        Features.Open(Feature.PREMIUM_STORE);
        _host.Advance(1);
        // Changing the language while the shop is open must not count as a second visit.
        LocalisedTexts.Instance.ForceLanguage("DE");
        _host.Advance(1);
        Assert.Equal(1, CountOf<AchievementVisitTheStore>(TrackId.VEXHOLT));
    }

    [Fact]
    public void Each_round_of_a_race_counts_and_in_each_the_players_first_shot()
    {
        SamplePlayer.Champion.Create();
        _host.StartOnHub();
        var roundsWithShots = new HashSet<int>();
        WeaponBase.Fired += ship =>
        {
            // Add returns false from the player's second shot in a round on, and the round is then
            // decided. Such a round has two shots but may raise the count by only one, which the
            // comparison with the number of rounds below checks.
            if (ship.IsPlayer && !roundsWithShots.Add(RaceSession.Current!.RoundIndex))
                RaceSession.Round!.Decide(isWon: true);
        };
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        RaceSession.Choose(cup, cup.Races[0], GameModes.GameMode.Championship);
        // One racer for each of the three rounds, so the race counts are expected to be 3.
        RaceSession.Begin([.. Enumerable.Repeat(new Racer(ItemId.SHIP_11, 5, WeaponType.ROCKET, 3), 3)]);
        Assert.True(new RacingPlayer(_host).Race());

        Assert.NotEmpty(roundsWithShots);
        Assert.Equal(roundsWithShots.Count, CountOf<AchievementFireWeaponsInRace>(TrackId.QUORMANT));
        Assert.Equal(3, CountOf<AchievementCompleteRaces>(TrackId.VEXHOLT));
        Assert.Equal(0, CountOf<AchievementCompleteRaces>(TrackId.QUORMANT));
        Assert.Equal(3, CountOf<AchievementCompleteChampionshipRaces>(TrackId.TORVENNA));
        // The same rounds must not count as quick races or boss fights, since the race was chosen
        // as a championship one.
        Assert.Equal(0, CountOf<AchievementCompleteQuickRaces>(TrackId.VEXHOLT));
        Assert.Equal(0, CountOf<AchievementDefeatBoss>(TrackId.VEXHOLT));
    }

    /// <summary>The count for the hardest achievement of that kind.</summary>
    private static int CountOf<T>(TrackId track, Func<T, bool>? isMeant = null)
        where T : Achievement =>
        AllAchievements
            .Of(track)
            .All.Where(achievement => achievement.Achievement is T goal && isMeant?.Invoke(goal) != false)
            .Max(static achievement => achievement.Count);

    private sealed class ScreenShop : ScreenBase<ScreenShop>;
}
