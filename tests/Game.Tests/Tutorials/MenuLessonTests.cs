/*
 * Plays the lessons that lead into the hub's menus and checks both the guided path and the ways a
 * player may stray from it. A test names its lessons in BeginWith, uses PlayUntil to reach a
 * certain moment, interferes by a tap, drag, key or absence, and often calls Learn to show that
 * the lesson can still be finished. The checks read static state, such as screen instances, the
 * spotlight and the tutorial hand, so the clock must be moved on after an action before its effect
 * is looked for. Handlers that record gains or weapons are attached before the lesson plays, or
 * they would miss its events.
 */
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Hub.Lab;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Tests.Tutorials;

/// <summary>The lessons that lead to a menu and show what the player can do there.</summary>
[Trait("Category", "Slow")]
public sealed class MenuLessonTests : GuidedPlayerTest
{
    [Fact]
    public void Who_knows_the_printers_can_go_anywhere_from_there()
    {
        BeginWith(LessonId.Printer);
        // Completion alone isn't enough: the hand must also be pointing back, so that tapping
        // another tab goes against a hint that is still on show.
        PlayUntil(static () => Lessons.HasCompleted(LessonId.Printer) && IsShownWayBack(ScreenPrinterRoom.Instance!));
        Host.Tap("Tab RACE_AREA");
        Assert.True(Host.AdvanceUntil(static () => ScreenRaceMenu.Instance!.IsShowing));
        Assert.Null(Lessons.Current);
    }

    [Fact]
    public void Who_looks_around_before_going_back_has_light_and_still_sees_the_way()
    {
        BeginWith(LessonId.PilotProfile);
        PlayUntil(static () => ScreenPilotName.Instance!.IsShowing);
        PlayUntil(static () => IsShownWayBack(ScreenPilotProfile.Instance!));
        Host.Advance(1);
        // Opens something else on the profile while the hand shows the way back, then leaves it
        // with OK.
        Host.Tap("Avatar");
        Host.Advance(1);
        Host.Tap("OK");
        Host.Advance(1);
        // The light must be gone while the hand remains, so the player can look around without
        // losing the hint.
        Assert.Equal((false, true), (ScreenLayerSpotlight.IsOn, IsShownWayBack(ScreenPilotProfile.Instance!)));
        Learn([LessonId.PilotProfile]);
    }

    /// <summary>
    /// Needs the screen at rest and a hand that isn't on its way out, so a test doesn't act in the
    /// middle of a transition. A null screen or hand gives false. It doesn't check where the hand
    /// points.
    /// </summary>
    private static bool IsShownWayBack(ScreenBase from) => from is { IsShowing: true, IsTweening: false } && ScreenLayerTutorialHand.Instance is { IsShowing: true, IsLeaving: false };

    [Fact]
    public void The_first_fuse_needs_no_gems()
    {
        BeginWith(LessonId.WeaponLab);
        // Takes away the whole balance, so the lesson can be finished only if its fuse costs no
        // gems.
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
        // The order counts as well as the contents, and a further weapon from the lesson would
        // fail the comparison too.
        Assert.Equal([(WeaponType.CANNON, 1, 1), (WeaponType.MINES, 1, 1), (WeaponType.MISSILE, 1, 1)], weapons);
    }

    [Fact]
    public void The_player_gets_the_notes_that_the_trainer_has_promised_at_the_printers()
    {
        BeginWith(LessonId.Printer);
        Learn([LessonId.Printer]);
        // Two days away give the notes that the lesson arranged time to come due.
        Host.PutAway(TimeSpan.FromDays(2));
        Assert.NotEmpty(Host.ShownNotices);
    }

    [Fact]
    public void Who_leaves_the_garage_for_the_hub_is_dragged_back_only_after_the_next_absence()
    {
        BeginWith(LessonId.Garage);
        PlayUntil(static () => ScreenGarage.Instance is { IsShowing: true, IsTweening: false });
        // Leaves in the middle of the lesson, without finishing it.
        ScreenBase.GoToTopLevelMenu();
        Host.Advance(3);
        // The lesson must stay away for the full 20 seconds; a timeout is the expected result
        // here.
        Assert.False(Host.AdvanceUntil(static () => Lessons.Current is not null, 20));
        // Visiting another feature and returning to the hub is the absence after which the garage
        // lesson may begin again.
        Assert.True(Features.Open(Feature.PROFILE));
        Host.Advance(2);
        ScreenBase.GoToTopLevelMenu();
        Assert.True(Host.AdvanceUntil(static () => Lessons.Current == LessonId.Garage, 20));
    }

    [Fact]
    public void Who_takes_the_gift_after_midnight_is_led_home_and_not_to_something_for_gems()
    {
        BeginWith(LessonId.Store);
        PlayUntil(static () => ScreenPremiumStore.Instance!.IsShowing && ScreenLayerTutorialHand.Instance!.IsShowing);
        // A full day crosses midnight whatever the hour at which the test begins, while the store
        // and its hand are on screen.
        Host.PutAway(TimeSpan.FromDays(1));
        Learn([LessonId.Store]);
    }

    [Fact]
    public void The_present_of_the_garage_is_paid_in_coins_when_there_is_no_room_for_it()
    {
        BeginWith(LessonId.Garage);
        // The condition does the work: ships are added until TryAdd refuses one, which leaves no
        // room for the present. The remainder cycles through five ships, so slot 4 gives the fifth
        // and slot 5 the first again.
        for (int slot = 0; MergeGrid.Of(TrackId.VEXHOLT).TryAdd(ItemId.SHIP_01 + slot % 5); slot++) { }
        // Read before the lesson, so that a purchase made during it can't shift the expected
        // price.
        double price = ControllerProgression.GetShipPurchaseCost(1);
        double paid = 0;
        // Together the two handlers keep a net sum: gains from the FTUE source less whatever is
        // spent. With a price of 100, gaining 200 and spending 100 leaves 100, and so does gaining
        // 100 and spending nothing.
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
        // Loads the second track directly, so the player gets there without being led over the
        // map.
        SceneLoaderHelper.LoadTrackSceneMergeMode(TrackId.QUORMANT);
        PlayUntil(static () => Lessons.Current == LessonId.Career);
        // Ends the career lesson by hand, so that the checks below see ordinary play with the map
        // lesson still to be learnt.
        Lessons.EndCurrent();

        Assert.True(Host.AdvanceUntil(static () => MergeManager.Instance!.AreThereCratesOnGrid, 20));
        // The unlearnt map lesson shows as news on the feature instead of pulling the player away
        // from the track.
        Assert.True(Features.CountNews(Feature.TRACK_SELECT) > 0);

        Assert.True(Features.Open(Feature.TRACK_SELECT));
        Learn([LessonId.NewTrack]);
        // Learning about the map must also clear the news.
        Assert.Equal(0, Features.CountNews(Feature.TRACK_SELECT));
    }

    [Fact]
    public void Only_a_spot_is_lit_while_the_trainer_explains_the_map()
    {
        BeginWith(LessonId.NewTrack);
        PlayUntil(static () => MergeManager.Instance is { IsAGridLoaded: true, CurrentlyLoadedGrid: TrackId.QUORMANT });
        PlayUntil(static () => ScreenMergeTrackSelect.Instance!.IsShowing && ScreenCharacterPopup.Instance!.IsSpeaking);
        Host.Advance(1);
        Assert.True(ScreenLayerSpotlight.IsOn);
        // A light about 110 high, together with no bright place, means that a spot is lit and not
        // a larger part of the map.
        Assert.Equal(110, ScreenLayerSpotlight.Instance!.Light.Height, tolerance: 0.1f);
        Assert.Null(ScreenLayerSpotlight.BrightPlace);
        Learn([LessonId.NewTrack]);
    }

    [Fact]
    public void Who_leaves_the_lab_after_the_first_fuse_has_learnt_it()
    {
        BeginWith(LessonId.WeaponLab);
        PlayUntil(static () => ScreenWeaponLab.Instance!.FusedPopup.IsActive);
        // The first Back closes the popup and leaves the lab open; the second leaves the lab
        // itself.
        Host.Press(Key.Back);
        Host.Advance(2);
        Assert.True(ScreenWeaponLab.Instance!.IsShowing);
        Host.Press(Key.Back);
        Host.Advance(3);
        Assert.Equal((true, null), (Lessons.HasCompleted(LessonId.WeaponLab), Lessons.Current));
        // Leaving early must not make the lesson report a problem of its own.
        Assert.DoesNotContain(Host.Problems, static problem => problem.Message.Contains("FTUE"));
    }

    [Fact]
    public void A_popup_over_what_the_hand_would_show_can_be_closed_first()
    {
        BeginWith(LessonId.NewTrack);
        PlayUntil(static () => ScreenMergeTrackSelect.Instance is { IsShowing: true, IsTweening: false });
        // Waits for the map to come to rest first, then covers what the hand would point at.
        ScreenMergeTrackSelect.Instance!.ShowPopupOverlay(ScreenSettings.Instance);
        // Gives the lesson five seconds to go wrong under the popup before it is closed.
        Host.Advance(5);
        Host.Tap("Close");
        Learn([LessonId.NewTrack]);
    }

    [Fact]
    public void What_the_hand_shows_cannot_be_pulled_away()
    {
        BeginWith(LessonId.Garage);
        PlayUntil(static () => ScreenGarage.Instance!.IsShowing && ScreenLayerTutorialHand.Instance is { IsShowing: true, IsLeaving: false });
        // Kept as a point, because the same place is dragged again after the lesson, when the
        // light no longer marks it.
        var ship = Elements.MiddleOf(ScreenLayerSpotlight.Instance!.Hole);
        Host.DragFromTo(ship, ship + new Vector2(0, 900));
        Learn([LessonId.Garage]);
        Host.Tap("Tab GARAGE");
        Host.Advance(2);
        // The counterpart to the first drag: the list scrolls from the same point once the lesson
        // is over, which shows that the place can be dragged at all.
        Host.DragFromTo(ship, ship + new Vector2(0, 300));
        Assert.True(ScreenGarage.Instance!.ListOfShips.ScrollRect.VerticalPosition < 1);
    }

    [Fact]
    public void The_printer_that_the_hand_shows_cannot_be_swiped_away()
    {
        BeginWith(LessonId.Printer);
        PlayUntil(static () => ScreenPrinterRoom.Instance!.IsShowing && ScreenLayerTutorialHand.Instance is { IsShowing: true });
        Host.Advance(1);
        var light = ScreenLayerSpotlight.Instance!.Hole.GetScreenArea();
        // Lies 12 below the lower edge of the drag spot, so the swipe runs across the printer
        // without picking up a key.
        float between = ScreenPrinterRoom.Instance!.DragSpot.Rect.GetScreenArea().Min.Y - 12;
        // Swipes leftwards across the light: with edges at 100 and 500 it goes from 496 to 100.
        // Outside the lesson's hold that would be a swipe to another printer.
        Host.DragFromTo(new Vector2(light.Max.X - 4, between), new Vector2(light.Min.X, between));
        Assert.Equal(0, PrinterRoom.Focused);
        Learn([LessonId.Printer]);
    }

    [Fact]
    public void Who_taps_beside_a_small_button_but_in_the_light_has_pressed_it()
    {
        var light = PlayUntilLit(LessonId.PilotProfile, static () => ScreenPilotProfile.Instance!.IsShowing);
        // Just inside the corner of the light: a corner at (400, 300) gives (392, 292), which is
        // beside the button but still lit.
        Host.TapAt(light.Max - new Vector2(8));
        Assert.True(Host.AdvanceUntil(static () => ScreenPilotName.Instance!.IsShowing));
    }

    [Fact]
    public void Who_taps_the_lit_prize_and_not_the_button_on_it_has_taken_it()
    {
        var light = PlayUntilLit(LessonId.Career, static () => ScreenCareer.Instance!.IsShowing);
        // Keeps the middle of the light across but goes to 40 below its upper edge, away from the
        // button on the prize.
        Host.TapAt(light.Centre with { Y = light.Max.Y - 40 });
        Assert.True(Host.AdvanceUntil(static () => Lessons.HasCompleted(LessonId.Career)));
        // The lesson could end without the prize being taken, so the claim itself is checked as
        // well.
        Assert.False(ControllerCareer.Road!.CanClaim(TrophyRoadSide.Free, 0));
    }

    [Fact]
    public void Who_taps_the_lit_weapons_while_the_trainer_speaks_misses_none_of_her_lines()
    {
        BeginWith(LessonId.WeaponLab);
        PlayUntil(static () => ScreenWeaponLab.Instance!.IsShowing && ScreenCharacterPopup.Instance!.IsShowing);
        Host.Advance(1);
        var weapons = Elements.MiddleOf(ScreenLayerSpotlight.Instance!.Hole);
        // The first tap falls on the lit weapons while she speaks and must not end her speech; the
        // second, a second later, does.
        Host.TapAt(weapons);
        Host.Advance(1);
        Assert.True(ScreenCharacterPopup.Instance!.IsShowing);
        Host.TapAt(weapons);
        Assert.True(Host.AdvanceUntil(static () => !ScreenCharacterPopup.Instance!.IsShowing));
    }
}
