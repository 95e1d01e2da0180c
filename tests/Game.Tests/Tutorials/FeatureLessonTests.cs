using System.Numerics;
using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Hub.Lab;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.Hub.Encounters;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class FeatureLessonTests : IDisposable
{
    /// <summary>Seconds for a lesson and the race that belongs to it.</summary>
    private const double LongestLesson = 240;
    private const double SecondsOfMischief = 60;

    private const int FirstShipOfSecondTrack = 13;

    /// <summary>Lessons that come later than their features: with a new rank, the second track and the first weapon.</summary>
    private static readonly Dictionary<LessonId, int> LaterRanks = new() { [LessonId.PilotRank] = 2, [LessonId.NewTrack] = 12, [LessonId.FirstWeapon] = 13 };

    /// <summary>The lessons that the player gets with each rank.</summary>
    private static (int Rank, LessonId[] Lessons)[] Ranks =>
        [.. Modules.GroupBy(RankOf, static lesson => lesson.Id).OrderBy(static rank => rank.Key).Select(static rank => (rank.Key, rank.ToArray()))];

    private static IEnumerable<FeatureLesson> Modules => Lessons.CreateAll();

    private static IEnumerable<LessonId> AllLessons => Ranks.SelectMany(static rank => rank.Lessons);

    private readonly List<string> _folders = [];
    private readonly List<LessonId> _learnt = [];
    private HeadlessHost _host = new(GameContent.Register);

    public void Dispose()
    {
        _host.Dispose();
        _folders.ForEach(static folder => Directory.Delete(folder, recursive: true));
    }

    [Fact]
    public void Every_lesson_has_its_turn()
    {
        const string list = $"{nameof(Lessons)}.{nameof(Lessons.CreateAll)}";
        foreach (var id in Enum.GetValues<LessonId>())
            Assert.True(id is LessonId.QuickRace or LessonId.DailyGoals || AllLessons.Contains(id), $"{id} is missing in {list}");
        FeatureLesson[] queue = [.. Modules.Where(static lesson => !lesson.StandsApart)];
        foreach (var (lesson, next) in queue.Zip(queue.Skip(1)))
            Assert.True(RankOf(lesson) <= RankOf(next), $"{next.Id} of rank {RankOf(next)} waits for {lesson.Id} of rank {RankOf(lesson)}: change their order in {list}");
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1920, 1080)]
    public void Who_does_only_what_is_shown_learns_everything_once_and_pays_nothing(int width, int height)
    {
        _host.Resize(width, height);
        Begin();
        var watch = ScreenCharacterPopup.Instance!.Transform.Parent!.Object.Add<SpeakerWatch>();
        foreach (var (rank, lessons) in Ranks)
        {
            Promote(rank);
            var (gems, shards) = (ControllerCurrency.Gems, ControllerCurrency.Shards);
            Learn(lessons);
            Assert.True(ControllerCurrency.Gems >= gems && ControllerCurrency.Shards >= shards, $"Rank {rank} has cost something");
            var lists = ScreenLayerSpotlight.Instance!.Transform.Parent!.GetAllInChildren<ScrollView>(includeInactive: true);
            Assert.All(lists, list => Assert.True(list.IsEnabled, $"After rank {rank}, {list.Object.Path} doesn't scroll"));
        }
        // This lesson comes with the first weapon, whenever that is.
        Assert.True(_learnt.Remove(LessonId.FirstWeapon));
        Assert.Equal(AllLessons.Where(static lesson => lesson != LessonId.FirstWeapon), _learnt);
        Assert.True(watch.Jumps.Count == 0, string.Join("\n", watch.Jumps));
    }

    [Fact]
    public void The_first_rank_is_collected_with_one_press_although_the_trainer_speaks()
    {
        Begin();
        Promote(2);
        Assert.True(_host.AdvanceUntil(static () => ScreenCharacterPopup.Instance is { IsSpeaking: true }));
        _host.Advance(1);
        _host.TapAt(Elements.MiddleOf(ScreenLevelUp.Instance!.BtnOk.Rect));
        Assert.True(_host.AdvanceUntil(static () => ScreenLevelUp.Instance is { IsShowing: false }, 2));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Who_does_anything_else_first_learns_everything_all_the_same(int seed)
    {
        Begin();
        var player = new RestlessPlayer(_host, seed);
        foreach (var (rank, lessons) in Ranks)
        {
            Promote(rank);
            for (double end = Clock.RealTime + SecondsOfMischief; Clock.RealTime < end; player.Act()) { }
            Learn(lessons);
        }
        Assert.Equal(AllLessons.Order(), _learnt.Order());
    }

    /// <param name="steps">How many steps the player does in each lesson before the game is killed.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(8)]
    public void No_lesson_is_lost_or_comes_twice_when_the_game_is_killed_in_it(int steps)
    {
        Begin();
        foreach (var (rank, lessons) in Ranks)
        {
            Promote(rank);
            var player = new ObedientPlayer(_host);
            PlayUntil(player, static () => Lessons.Current is not null);
            for (int step = 0; step < steps && Lessons.Current is not null; step++)
                player.Act();
            Kill();
            Start();
            Learn(lessons);
        }
        Assert.Equal(AllLessons.Order(), _learnt.Order());
    }

    [Theory]
    [InlineData(LessonId.PilotProfile, 1)]
    [InlineData(LessonId.Duel, 2.25)]
    public void The_player_sees_the_hub_before_a_lesson_begins_there(LessonId lesson, double breath)
    {
        BeginWith(lesson);
        double lastElsewhere = Clock.RealTime;
        PlayUntil(
            new ObedientPlayer(_host),
            () =>
            {
                lastElsewhere = ScreenHelper.HudOnTop || Lessons.Current == lesson ? lastElsewhere : Clock.RealTime;
                return Lessons.Current == lesson;
            }
        );
        Assert.True(Clock.RealTime - lastElsewhere >= breath);
    }

    [Fact]
    public void The_first_golden_ship_stays_bright_until_it_has_fallen()
    {
        BeginWith(LessonId.GoldenShip);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenLayerSpotlight.IsOn);
        var track = ScreenMainUI.Instance!.ExplainedTrack.Rect.GetScreenArea();
        var light = ScreenLayerSpotlight.Instance!.Light.GetScreenArea();
        Assert.True(light.Contains(track.Min) && light.Contains(track.Max - Vector2.One));
        PlayUntil(new ObedientPlayer(_host), static () => ScreenGoldenShipClaim.Instance!.IsShowing);
        Assert.False(ControllerGoldenShip.Instance!.IsInPlay);
    }

    [Fact]
    public void Who_knows_the_printers_can_go_anywhere_from_there()
    {
        BeginWith(LessonId.Printer);
        PlayUntil(new ObedientPlayer(_host), static () => Lessons.HasCompleted(LessonId.Printer) && IsShownWayBack(ScreenPrinterRoom.Instance!));
        _host.Tap("Tab RACE_AREA");
        Assert.True(_host.AdvanceUntil(static () => ScreenRaceMenu.Instance!.IsShowing));
        Assert.Null(Lessons.Current);
    }

    [Fact]
    public void Who_looks_around_before_going_back_has_light_and_still_sees_the_way()
    {
        BeginWith(LessonId.PilotProfile);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenPilotName.Instance!.IsShowing);
        PlayUntil(new ObedientPlayer(_host), static () => IsShownWayBack(ScreenPilotProfile.Instance!));
        _host.Advance(1);
        _host.Tap("Avatar");
        _host.Advance(1);
        _host.Tap("OK");
        _host.Advance(1);
        Assert.Equal((false, true), (ScreenLayerSpotlight.IsOn, IsShownWayBack(ScreenPilotProfile.Instance!)));
        Learn([LessonId.PilotProfile]);
    }

    private static bool IsShownWayBack(ScreenBase from) => from is { IsShowing: true, IsTweening: false } && ScreenLayerTutorialHand.Instance is { IsShowing: true, IsLeaving: false };

    [Fact]
    public void Who_quits_while_the_first_golden_ship_is_there_leaves_no_error_behind()
    {
        BeginWith(LessonId.GoldenShip);
        PlayUntil(new ObedientPlayer(_host), static () => ControllerGoldenShip.Instance is { IsInPlay: true });
        _host.Restart();
        _host.AssertNoErrors();
    }

    [Fact]
    public void Who_quits_on_the_way_to_the_first_choice_of_ships_leaves_no_error_behind()
    {
        BeginWith(LessonId.ShipSelection);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenSelectShips.Instance is { HoldsBanner: true });
        _host.Restart();
        _host.AssertNoErrors();
    }

    [Fact]
    public void Who_changes_the_track_before_the_first_golden_ship_learns_about_it_later()
    {
        BeginWith(LessonId.GoldenShip);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenMainUI.Instance!.GoldenShipWarning.IsShown);
        SceneLoaderHelper.LoadTrackSceneMergeMode();
        Assert.True(_host.AdvanceUntil(static () => !ScreenMainUI.Instance!.IsShowing));
        Assert.True(_host.AdvanceUntil(static () => ScreenHelper.HudOnTop && Lessons.Current is null));
        Assert.False(Lessons.HasCompleted(LessonId.GoldenShip));
        Learn([LessonId.GoldenShip]);
    }

    [Fact]
    public void The_first_fuse_needs_no_gems()
    {
        BeginWith(LessonId.WeaponLab);
        ControllerCurrency.GemsRemove(ControllerCurrency.Gems, ControllerCurrency.CurrencySpendReason.QUICK_BUY_SHIP);
        Learn([LessonId.WeaponLab]);
    }

    [Fact]
    public void The_first_box_holds_a_weapon_of_three_kinds()
    {
        BeginWith(LessonId.Printer);
        var weapons = new List<(WeaponType, int, int)>();
        ControllerWeaponInventory.WeaponsAdded += (type, level, count) => weapons.Add((type, level, count));
        Learn([LessonId.Printer]);
        Assert.Equal([(WeaponType.CANNON, 1, 1), (WeaponType.MINES, 1, 1), (WeaponType.MISSILE, 1, 1)], weapons);
    }

    [Fact]
    public void The_player_gets_the_notes_that_the_trainer_has_promised_at_the_printers()
    {
        BeginWith(LessonId.Printer);
        Learn([LessonId.Printer]);
        _host.PutAway(TimeSpan.FromDays(2));
        Assert.NotEmpty(_host.ShownNotices);
    }

    [Fact]
    public void The_first_ship_selection_has_no_way_back()
    {
        BeginWith(LessonId.ShipSelection);
        PlayUntil(new ObedientPlayer(_host), IsShownHowToChoose);
        _host.Press(Key.Back);
        _host.Advance(3);
        Assert.True(IsShownHowToChoose());
    }

    [Fact]
    public void The_trainer_speaks_before_the_first_banner_and_nothing_is_shown_over_one()
    {
        BeginWith(LessonId.ShipSelection);
        ControllerWeaponInventory.AddOwnedWeapons(WeaponType.MINES, level: 1, count: 1);
        var shown = new List<string>();
        PlayUntil(new ObedientPlayer(_host), IsAskedForWeapon);
        Assert.Equal(["lines", "banner", "hand", "banner", "hand"], shown);

        bool IsAskedForWeapon()
        {
            var selection = ScreenSelectShips.Instance!;
            string[] now =
            [
                .. ScreenCharacterPopup.Instance is { IsShowing: true, IsLeaving: false } ? ["lines"] : Array.Empty<string>(),
                .. selection.SelectionPhaseBanner.Object.IsActive ? ["banner"] : Array.Empty<string>(),
                .. ScreenLayerTutorialHand.Instance is { IsShowing: true, IsLeaving: false } ? ["hand"] : Array.Empty<string>(),
            ];
            if (selection.IsShowing && now.Length > 0 && string.Join(" over ", now) is var all && all != shown.LastOrDefault())
                shown.Add(all);
            return selection is { Loadout.Phase: SelectionPhase.Weapon, IsIntroSequenceRunning: false };
        }
    }

    [Fact]
    public void Who_leaves_the_ship_selection_is_led_there_again_from_the_hub()
    {
        const LessonId lesson = LessonId.Championship;
        BeginWith(lesson);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenSelectShips.Instance!.PromptedRound is not null);
        _host.Press(Key.Back);
        _host.Advance(3);
        Assert.False(_host.AdvanceUntil(static () => Lessons.Current is not null, 20));
        Assert.False(Lessons.HasCompleted(lesson));
        ScreenBase.GoToTopLevelMenu();
        PlayUntil(new ObedientPlayer(_host), static () => Lessons.Current == lesson);
        Learn([lesson]);
    }

    private static bool IsShownHowToChoose() => ScreenLayerTutorialHand.Instance!.IsShowing && ScreenSelectShips.Instance!.PromptedRound is not null;

    [Fact]
    public void Who_leaves_the_garage_for_the_hub_is_dragged_back_only_after_the_next_absence()
    {
        BeginWith(LessonId.Garage);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenGarage.Instance is { IsShowing: true, IsTweening: false });
        ScreenBase.GoToTopLevelMenu();
        _host.Advance(3);
        Assert.False(_host.AdvanceUntil(static () => Lessons.Current is not null, 20));
        Assert.True(Features.Open(Feature.PROFILE));
        _host.Advance(2);
        ScreenBase.GoToTopLevelMenu();
        Assert.True(_host.AdvanceUntil(static () => Lessons.Current == LessonId.Garage, 20));
    }

    [Fact]
    public void Who_turns_round_before_the_first_race_is_taught_on_the_next_visit()
    {
        BeginWith(LessonId.ShipSelection);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenRaceMenu.Instance!.IsShowing && ScreenLayerTutorialHand.Instance!.IsShowing);
        _host.Press(Key.Back);
        Assert.True(_host.AdvanceUntil(static () => ScreenHelper.HudOnTop && Lessons.Current is null));
        _host.Tap("Tab RACE_AREA");
        Assert.True(_host.AdvanceUntil(static () => Lessons.Current == LessonId.ShipSelection, 5));
    }

    [Fact]
    public void Who_takes_the_gift_after_midnight_is_led_home_and_not_to_something_for_gems()
    {
        BeginWith(LessonId.Store);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenPremiumStore.Instance!.IsShowing && ScreenLayerTutorialHand.Instance!.IsShowing);
        _host.PutAway(TimeSpan.FromDays(1));
        Learn([LessonId.Store]);
    }

    [Fact]
    public void The_present_of_the_garage_is_paid_in_coins_when_there_is_no_room_for_it()
    {
        BeginWith(LessonId.Garage);
        for (int slot = 0; MergeGrid.Of(TrackId.VEXHOLT).TryAdd(ItemId.SHIP_01 + slot % 5); slot++) { }
        double price = ControllerProgression.GetShipPurchaseCost(1);
        double paid = 0;
        ControllerCurrency.Gained += (amount, _, source) => paid += source == ControllerCurrency.CurrencySource.FTUE ? amount : 0;
        ControllerCurrency.Spent += (amount, _, _) => paid -= amount;
        Learn([LessonId.Garage]);
        Assert.Equal(price, paid, tolerance: 1);
    }

    [Fact]
    public void Who_went_to_the_second_track_alone_plays_and_learns_on_and_hears_of_the_map_on_opening_it()
    {
        BeginWith(LessonId.NewTrack, LessonId.Career);
        SaveDataFacade.Set("MS_HVMT_QUORMANT", ValueKind.Bool, true);
        SceneLoaderHelper.LoadTrackSceneMergeMode(TrackId.QUORMANT);
        PlayUntil(new ObedientPlayer(_host), static () => Lessons.Current == LessonId.Career);
        Lessons.EndCurrent();

        Assert.True(_host.AdvanceUntil(static () => MergeManager.Instance!.AreThereCratesOnGrid, 20));
        Assert.True(Features.CountNews(Feature.TRACK_SELECT) > 0);

        Assert.True(Features.Open(Feature.TRACK_SELECT));
        Learn([LessonId.NewTrack]);
        Assert.Equal(0, Features.CountNews(Feature.TRACK_SELECT));
    }

    [Fact]
    public void The_laser_is_explained_once_the_player_has_let_go_of_a_ship()
    {
        BeginWith(LessonId.GoldenShip);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenMainUI.Instance!.GoldenShipWarning.IsShown);
        var wasHeld = new List<bool>();
        ScreenLayerSpotlight.Instance!.Showing += () => wasHeld.Add(Pointer.IsHeld);
        _host.Drag("Slot 1", onto: "Slot 2", seconds: 15);
        Learn([LessonId.GoldenShip]);
        Assert.Contains(false, wasHeld);
        Assert.DoesNotContain(true, wasHeld);
    }

    [Fact]
    public void Only_a_spot_is_lit_while_the_trainer_explains_the_map()
    {
        BeginWith(LessonId.NewTrack);
        PlayUntil(new ObedientPlayer(_host), static () => MergeManager.Instance is { IsAGridLoaded: true, CurrentlyLoadedGrid: TrackId.QUORMANT });
        PlayUntil(new ObedientPlayer(_host), static () => ScreenMergeTrackSelect.Instance!.IsShowing && ScreenCharacterPopup.Instance!.IsSpeaking);
        _host.Advance(1);
        Assert.True(ScreenLayerSpotlight.IsOn);
        Assert.Equal(110, ScreenLayerSpotlight.Instance!.Light.Height, tolerance: 0.1f);
        Assert.Null(ScreenLayerSpotlight.BrightPlace);
        Learn([LessonId.NewTrack]);
    }

    [Fact]
    public void Who_leaves_the_lab_after_the_first_fuse_has_learnt_it()
    {
        BeginWith(LessonId.WeaponLab);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenWeaponLab.Instance!.FusedPopup.IsActive);
        _host.Press(Key.Back);
        _host.Advance(2);
        Assert.True(ScreenWeaponLab.Instance!.IsShowing);
        _host.Press(Key.Back);
        _host.Advance(3);
        Assert.Equal((true, null), (Lessons.HasCompleted(LessonId.WeaponLab), Lessons.Current));
        Assert.DoesNotContain(_host.Problems, static problem => problem.Message.Contains("FTUE"));
    }

    [Fact]
    public void A_lesson_that_fails_comes_once_more_and_then_keeps_nobody_from_the_next_one()
    {
        BeginWith(LessonId.Store, LessonId.TrackSelection);
        var shop = ScreenPremiumStore.Instance!;
        shop.Shelves = [.. shop.Shelves.Where(static shelf => shelf.Section != StoreSection.Daily)];
        PlayUntil(new ObedientPlayer(_host), () => _host.Errors.Any());
        _host.Advance(1);
        Assert.False(Lessons.HasCompleted(LessonId.Store));
        PlayUntil(new ObedientPlayer(_host), static () => Lessons.HasCompleted(LessonId.TrackSelection));
        Assert.Equal([LessonId.Store, LessonId.TrackSelection], _learnt.TakeLast(2));
    }

    [Fact]
    public void A_popup_over_what_the_hand_would_show_can_be_closed_first()
    {
        BeginWith(LessonId.NewTrack);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenMergeTrackSelect.Instance is { IsShowing: true, IsTweening: false });
        ScreenMergeTrackSelect.Instance!.ShowPopupOverlay(ScreenSettings.Instance);
        _host.Advance(5);
        _host.Tap("Close");
        Learn([LessonId.NewTrack]);
    }

    [Fact]
    public void What_the_hand_shows_cannot_be_pulled_away()
    {
        BeginWith(LessonId.Garage);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenGarage.Instance!.IsShowing && ScreenLayerTutorialHand.Instance is { IsShowing: true, IsLeaving: false });
        var ship = Elements.MiddleOf(ScreenLayerSpotlight.Instance!.Hole);
        _host.DragFromTo(ship, ship + new Vector2(0, 900));
        Learn([LessonId.Garage]);
        _host.Tap("Tab GARAGE");
        _host.Advance(2);
        _host.DragFromTo(ship, ship + new Vector2(0, 300));
        Assert.True(ScreenGarage.Instance!.ListOfShips.ScrollRect.VerticalPosition < 1);
    }

    [Fact]
    public void The_printer_that_the_hand_shows_cannot_be_swiped_away()
    {
        BeginWith(LessonId.Printer);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenPrinterRoom.Instance!.IsShowing && ScreenLayerTutorialHand.Instance is { IsShowing: true });
        _host.Advance(1);
        var light = ScreenLayerSpotlight.Instance!.Hole.GetScreenArea();
        float between = ScreenPrinterRoom.Instance!.DragSpot.Rect.GetScreenArea().Min.Y - 12;
        _host.DragFromTo(new Vector2(light.Max.X - 4, between), new Vector2(light.Min.X, between));
        Assert.Equal(0, PrinterRoom.Focused);
        Learn([LessonId.Printer]);
    }

    [Fact]
    public void Who_taps_beside_a_small_button_but_in_the_light_has_pressed_it()
    {
        var light = PlayUntilLit(LessonId.PilotProfile, static () => ScreenPilotProfile.Instance!.IsShowing);
        _host.TapAt(light.Max - new Vector2(8));
        Assert.True(_host.AdvanceUntil(static () => ScreenPilotName.Instance!.IsShowing));
    }

    [Fact]
    public void Who_taps_the_lit_prize_and_not_the_button_on_it_has_taken_it()
    {
        var light = PlayUntilLit(LessonId.Career, static () => ScreenCareer.Instance!.IsShowing);
        _host.TapAt(light.Centre with { Y = light.Max.Y - 40 });
        Assert.True(_host.AdvanceUntil(static () => Lessons.HasCompleted(LessonId.Career)));
        Assert.False(ControllerCareer.Road!.CanClaim(TrophyRoadSide.Free, 0));
    }

    [Fact]
    public void Who_taps_the_lit_weapons_while_the_trainer_speaks_misses_none_of_her_lines()
    {
        BeginWith(LessonId.WeaponLab);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenWeaponLab.Instance!.IsShowing && ScreenCharacterPopup.Instance!.IsShowing);
        _host.Advance(1);
        var weapons = Elements.MiddleOf(ScreenLayerSpotlight.Instance!.Hole);
        _host.TapAt(weapons);
        _host.Advance(1);
        Assert.True(ScreenCharacterPopup.Instance!.IsShowing);
        _host.TapAt(weapons);
        Assert.True(_host.AdvanceUntil(static () => !ScreenCharacterPopup.Instance!.IsShowing));
    }

    [Fact]
    public void In_the_first_duel_the_player_fires_in_the_best_moment()
    {
        BeginWith(LessonId.Duel);
        var shots = new List<QteButton.Accuracy?>();
        QteButton.DuelEnded += shots.Add;
        Learn([LessonId.Duel]);
        Assert.Equal([QteButton.Accuracy.Perfect], shots);
    }

    [Fact]
    public void The_first_duel_leaves_a_golden_ship_to_the_player()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(new ObedientPlayer(_host), static () => Lessons.Current == LessonId.Duel);
        ScreenMainUI.Instance!.CallGoldenShip(withWarning: false);
        Assert.True(_host.AdvanceUntil(static () => ControllerGoldenShip.Instance is { IsInPlay: true }));
        _host.Advance(0.1);
        Assert.False(_host.AdvanceUntil(static () => UIInputBlocker.IsInputBlocked, 5));
        Learn([LessonId.Duel]);
    }

    [Fact]
    public void Who_loses_the_first_duel_out_of_sight_gets_no_other_one()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenLayerSpotlight.Instance is { IsShowing: true, IsLeaving: false });
        var shots = new List<QteButton.Accuracy?>();
        QteButton.DuelEnded += shots.Add;
        ControllerQte.Instance!.Cancel();
        Learn([LessonId.Duel]);
        Assert.DoesNotContain(QteButton.Accuracy.Perfect, shots);
    }

    [Fact]
    public void Before_the_best_moment_of_the_first_duel_nothing_can_be_pressed()
    {
        BeginWith(LessonId.Duel);
        var button = ScreenMainUI.Instance!.GetInChildren<QteButton>(includeInactive: true)!;
        PlayUntil(new ObedientPlayer(_host), () => button.IsRunning && ScreenLayerSpotlight.BrightPlace is not null);
        while (button.CurrentAccuracy != QteButton.Accuracy.Perfect && UIInputBlocker.IsInputBlocked)
            _host.Press(Key.Space);
        Assert.Equal(QteButton.Accuracy.Perfect, button.CurrentAccuracy);
        _host.Advance(1);
        Assert.False(UIInputBlocker.IsInputBlocked);
    }

    [Fact]
    public void Who_has_chosen_a_ship_for_the_first_race_can_still_take_another()
    {
        BeginWith(LessonId.ShipSelection);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenSelectShips.Instance is { IsShowing: true, Loadout.CanConfirm: true });
        _host.Advance(1);
        _host.Tap("Undo");
        _host.Advance(1);
        Assert.False(ScreenSelectShips.Instance!.Loadout.CanConfirm);
        Learn([LessonId.ShipSelection]);
    }

    [Fact]
    public void The_lesson_about_the_cups_leaves_boosts_to_the_player()
    {
        BeginWith(LessonId.Championship);
        PlayUntil(new ObedientPlayer(_host), static () => Lessons.HasCompleted(LessonId.Championship));
        Assert.Equal(SelectionPhase.Boosts, ScreenSelectShips.Instance!.Loadout.Phase);
    }

    [Fact]
    public void A_lesson_that_is_switched_off_counts_as_learnt_and_lets_the_player_go()
    {
        BeginWith(LessonId.PilotProfile);
        PlayUntil(new ObedientPlayer(_host), static () => ScreenCharacterPopup.Instance is { IsShowing: true });
        Lessons.EndCurrent();
        _host.Advance(2);
        Assert.True(Lessons.HasCompleted(LessonId.PilotProfile));
        Assert.False(ScreenCharacterPopup.Instance!.IsShowing || ScreenLayerSpotlight.Instance!.IsShowing);
    }

    private static int RankOf(FeatureLesson lesson) =>
        LaterRanks.GetValueOrDefault(lesson.Id, GameData.Instance.LevelData.GetMinPlayerLevelForFeature(lesson.Feature));

    /// <summary>Begins with a player who knows everything else, and has the rank for the first of these lessons.</summary>
    private void BeginWith(params LessonId[] lessons)
    {
        Begin();
        foreach (var other in AllLessons.Except(lessons))
            Lessons.MarkAsCompleted(other);
        Promote(Array.Find(Ranks, rank => rank.Lessons.Contains(lessons[0])).Rank);
        ControllerProgression.MarkRewarded(ControllerProgression.PlayerLevel);
    }

    /// <summary>Promotes the pilot. With rank 12 comes the best ship of the first track.</summary>
    private static void Promote(int rank)
    {
        ControllerProgression.SetPlayerLevel(rank);
        for (int ship = 1; rank == 12 && ship < FirstShipOfSecondTrack; ship++)
            ControllerProgression.UnlockShip(ship);
    }

    private void Learn(LessonId[] lessons)
    {
        PlayUntil(new ObedientPlayer(_host), () => lessons.All(Lessons.HasCompleted) && Lessons.Current is null);
        // Players may leave a lesson for screens that have nothing to do with it.
        if (_host.Errors.Any(static error => !error.StartsWith("No FTUE screens showing", StringComparison.Ordinal)))
            _host.AssertNoErrors();
    }

    /// <summary>Plays a lesson until the hand points at something on that screen, and returns the bright place.</summary>
    private Rect PlayUntilLit(LessonId lesson, Func<bool> isOnScreen)
    {
        BeginWith(lesson);
        PlayUntil(new ObedientPlayer(_host), () => isOnScreen() && ScreenLayerTutorialHand.Instance!.IsShowing);
        _host.Advance(1);
        return ScreenLayerSpotlight.Instance!.Hole.GetScreenArea();
    }

    private static void PlayUntil(ObedientPlayer player, Func<bool> isDone)
    {
        double end = Clock.RealTime + LongestLesson;
        while (!isDone())
        {
            player.Act();
            Assert.True(
                Clock.RealTime < end,
                $"Rank {ControllerProgression.PlayerLevel}: stuck in {Lessons.Current} at {ScreenFacade.Instance.CurrentLocation}"
            );
        }
    }

    /// <summary>Begins with a player who has just merged the first ships.</summary>
    private void Begin()
    {
        (SamplePlayer.Newcomer with { BestShip = 5, Coins = 500 }).Create();
        Guidance.Begin();
        Welcome.HighestCompletedStage = Welcome.Stage.Merge;
        Start();
    }

    private void Start()
    {
        GameData.Instance.Configure(JsonNode.Parse("""{"GameData": [{"Key": "HASFTUE", "Value": true}]}"""));
        Lessons.Completed += _learnt.Add;
        _host.StartOnHub();
    }

    private void Kill()
    {
        _host.Frame();
        string folder = KilledGame.CopyDataOf(_host);
        _folders.Add(folder);
        int faults = _host.Errors.Count();
        _host.Quit();
        Assert.Equal(faults, _host.Errors.Count());
        _host.Dispose();
        _host = new HeadlessHost(GameContent.Register, folder);
    }
}
