/*
 * Plays the lesson about choosing ships and disturbs it: the player turns back, taps early, or
 * drags and presses keys while the trainer speaks. BeginWith marks the other lessons as completed,
 * PlayUntil lets an obedient player act until a certain state is reached, and from there the test
 * steers the Host itself. Where Learn follows, it shows that the lesson can still be finished
 * after the disturbance. Screens are reached through their static Instance, so the conditions are
 * polled rather than signalled.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class ShipSelectionLessonTests : TaughtGame
{
    [Fact]
    public void Who_turns_round_before_the_first_race_is_taught_on_the_next_visit()
    {
        BeginWith(LessonId.ShipSelection);
        PlayUntil(static () => ScreenRaceMenu.Instance!.IsShowing && ScreenLayerTutorialHand.Instance!.IsShowing);
        Host.Advance(1);
        Host.Press(Key.Back);
        // Waits until the lesson has been dropped as well as the screen, so that the last
        // assertion can only be met by a lesson that begins again.
        Assert.True(Host.AdvanceUntil(static () => ScreenStack.IsHubUncovered && Lessons.Current is null));
        Host.Tap("Tab RACE_AREA");
        Assert.True(Host.AdvanceUntil(static () => Lessons.Current == LessonId.ShipSelection, 5));
    }

    [Fact]
    public void Who_presses_the_lit_way_to_the_first_race_too_early_is_only_held_up()
    {
        BeginWith(LessonId.ShipSelection);
        // The obedient player is not used here, because he would follow the lesson, and the test
        // has to tap before it is his turn.
        Host.AdvanceUntil(static () => ScreenStack.IsHubUncovered);
        Host.Tap("Tab RACE_AREA");
        // The tap must fall while input is blocked and the light is already on; any later it would
        // be an ordinary press.
        Assert.True(Host.AdvanceUntil(static () => UIInputBlocker.IsInputBlocked && ScreenLayerSpotlight.IsOn));
        Host.TapAt(Elements.MiddleOf(ScreenRaceMenu.Instance!.QuickRace.Rect));
        // The early tap may be delayed but not lost: the selection has to open within two seconds
        // without another one.
        Assert.True(Host.AdvanceUntil(static () => ScreenSelectShips.Instance!.IsShowing, 2));
        Assert.Equal(ItemId.SHIP_01, RaceSession.Current!.GetRacer(isPlayer: false, 0).Ship);
    }

    /// <summary>
    /// Seconds after the trainer is first seen speaking, so the ship is dragged at two different
    /// moments of her request.
    /// </summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(1.5)]
    public void Who_takes_a_ship_while_the_trainer_still_asks_for_one_keeps_it(double seconds)
    {
        BeginWith(LessonId.ShipSelection);
        PlayUntil(static () => ScreenSelectShips.Instance!.IsShowing && ScreenCharacterPopup.Instance is { IsSpeaking: true });
        Host.Advance(seconds);
        var selection = ScreenSelectShips.Instance!;
        // The predicate accepts any token, so the first free ship found goes to the next place of
        // the first slot.
        Host.DragFromTo(
            Elements.MiddleOf(selection.FindFreeToken(static _ => true)!.Rect),
            Elements.MiddleOf(selection.Slots[0].NextPlace)
        );
        Assert.True(Host.AdvanceUntil(() => selection.Loadout.CanConfirm, 1));
        Learn(LessonId.ShipSelection);
    }

    [Fact]
    public void Who_reaches_for_a_ship_by_keys_while_the_trainer_speaks_leads_her_on()
    {
        BeginWith(LessonId.ShipSelection);
        PlayUntil(static () => ScreenSelectShips.Instance!.IsShowing && ScreenCharacterPopup.Instance is { IsSpeaking: true });
        Host.Advance(1);
        Host.Press(Key.Next);
        Host.Press(Key.Next);
        // A single press need not end the speech, so Confirm is pressed four times, a second
        // apart, and only the state after the last one counts.
        for (int press = 0; press < 4; press++)
        {
            Host.Press(Key.Confirm);
            Host.Advance(1);
        }
        Assert.False(ScreenCharacterPopup.Instance!.IsShowing);
    }

    [Fact]
    public void Who_begins_the_first_race_while_the_trainer_still_speaks_of_it_is_taught_in_the_selection()
    {
        // BeginWith takes the rank from the first lesson named, so RaceMenu has to stand first.
        BeginWith(LessonId.RaceMenu, LessonId.ShipSelection);
        BeginRaceWhileTrainerSpeaksOfIt();
        Assert.True(Host.AdvanceUntil(static () => ScreenCharacterPopup.Instance is { IsSpeaking: true }, 2));
        Assert.Equal(ItemId.SHIP_01, RaceSession.Current!.GetRacer(isPlayer: false, 0).Ship);
        Learn(LessonId.RaceMenu, LessonId.ShipSelection);
    }

    [Fact]
    public void Who_is_led_to_the_first_race_again_and_begins_it_while_the_trainer_still_speaks_of_it_can_choose_a_ship()
    {
        // ShipSelection is not named, so BeginWith marks it as completed. The player therefore has
        // to be able to choose a ship without being taught how.
        BeginWith(LessonId.RaceMenu, LessonId.FirstRace);
        BeginRaceWhileTrainerSpeaksOfIt();
        // The drag is only tried once the screen has stopped moving and its intro is over.
        Assert.True(Host.AdvanceUntil(static () => ScreenSelectShips.Instance is { IsTweening: false, IsIntroSequenceRunning: false }));
        Host.Drag("Token 1", onto: "Round 1");
        Assert.True(Host.AdvanceUntil(static () => ScreenSelectShips.Instance!.Loadout.CanConfirm, 1));
    }

    /// <summary>From there all tabs lead on, and who went straight to a race would have it before the lesson about it.</summary>
    [Fact]
    public void Nobody_can_stray_from_the_lesson_about_cards_to_the_races()
    {
        var ranks = GameData.Instance.LevelData;
        // Nothing is played here; the ranks are compared as the tables give them. Equal ranks fail
        // too, since both features would then open together.
        Assert.True(ranks.GetMinPlayerLevelForFeature(Feature.CARD_COLLECTION) < ranks.GetMinPlayerLevelForFeature(Feature.RACE_AREA));
    }

    [Fact]
    public void The_trainer_speaks_before_the_first_banner_and_nothing_is_shown_over_one()
    {
        BeginWith(LessonId.ShipSelection);
        // With a weapon in the armoury the selection goes on to its weapon phase, which is where
        // this run ends.
        OwnedWeapons.AddOwnedWeapons(WeaponType.MINES, level: 1, count: 1);
        var shown = new List<string>();
        PlayUntil(IsAskedForWeapon);
        Assert.Equal(["lines", "banner", "hand", "banner", "hand"], shown);

        // PlayUntil calls this before each act of the player, so the condition also serves as the
        // recorder of what is on show.
        bool IsAskedForWeapon()
        {
            var selection = ScreenSelectShips.Instance!;
            string[] now =
            [
                .. ScreenCharacterPopup.Instance is { IsShowing: true, IsLeaving: false } ? ["lines"] : Array.Empty<string>(),
                .. selection.SelectionPhaseBanner.Object.IsActive ? ["banner"] : Array.Empty<string>(),
                .. ScreenLayerTutorialHand.Instance is { IsShowing: true, IsLeaving: false } ? ["hand"] : Array.Empty<string>(),
            ];
            // Things shown together are joined, so a hand above a banner would give "banner over
            // hand" and spoil the expected list. A state that lasts for many polls is noted once,
            // because it is compared with the last entry: banner, banner, hand becomes banner,
            // hand. The pattern "is var all" always matches and only names the joined text.
            if (selection.IsShowing && now.Length > 0 && string.Join(" over ", now) is var all && all != shown.LastOrDefault())
                shown.Add(all);
            return selection is { Loadout.Phase: SelectionPhase.Weapon, IsIntroSequenceRunning: false };
        }
    }

    [Fact]
    public void Who_has_chosen_a_ship_for_the_first_race_can_still_take_another()
    {
        BeginWith(LessonId.ShipSelection);
        PlayUntil(static () => ScreenSelectShips.Instance is { IsShowing: true, Loadout.CanConfirm: true });
        Host.Advance(1);
        // Undo has to empty the choice so far that it can't be confirmed; Learn then shows that
        // the lesson copes with choosing a second time.
        Host.Tap("Undo");
        Host.Advance(1);
        Assert.False(ScreenSelectShips.Instance!.Loadout.CanConfirm);
        Learn(LessonId.ShipSelection);
    }

    [Fact]
    public void The_first_choice_can_be_confirmed_as_soon_as_the_button_is_red()
    {
        BeginWith(LessonId.ShipSelection);
        PlayUntil(IsShownHowToChoose);
        var selection = ScreenSelectShips.Instance!;
        Host.DragFromTo(
            Elements.MiddleOf(selection.FindFreeToken(static _ => true)!.Rect),
            Elements.MiddleOf(selection.Slots[0].NextPlace)
        );
        Assert.True(Host.AdvanceUntil(() => selection.ConfirmButton.IsInteractable, 2));
        // Taps at the very moment the button becomes interactable, without a pause that would hide
        // a button that reacts late.
        Host.TapAt(Elements.MiddleOf(selection.ConfirmButton.Rect));
        Assert.True(selection.IsInputBlocked);
    }

    [Fact]
    public void The_first_ship_selection_has_no_way_back()
    {
        BeginWith(LessonId.ShipSelection);
        PlayUntil(IsShownHowToChoose);
        Host.Press(Key.Back);
        // Three seconds give the screen time to close, had the key been accepted.
        Host.Advance(3);
        Assert.True(IsShownHowToChoose());
    }

    [Fact]
    public void Who_quits_on_the_way_to_the_first_choice_of_ships_leaves_no_error_behind()
    {
        BeginWith(LessonId.ShipSelection);
        // Stops while the screen still holds its banner back, so the restart falls in the middle
        // of the opening.
        PlayUntil(static () => ScreenSelectShips.Instance is { HoldsBanner: true });
        Host.Restart();
        // Asks the host directly, so "No FTUE screens showing" is not excused here as it is by
        // AssertNoErrors of the base class.
        Host.AssertNoErrors();
    }

    /// <summary>
    /// Leaves the caller in the ship selection. The menu must be at rest, the trainer speaking and
    /// the light on before the half second begins, so that the tap falls into her speech.
    /// </summary>
    private void BeginRaceWhileTrainerSpeaksOfIt()
    {
        PlayUntil(static () =>
            ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false }
            && ScreenCharacterPopup.Instance is { IsSpeaking: true }
            && ScreenLayerSpotlight.IsOn
        );
        Host.Advance(0.5);
        Host.Tap("Quick race");
        Assert.True(Host.AdvanceUntil(static () => ScreenSelectShips.Instance!.IsShowing, 2));
    }

    /// <summary>
    /// The hand also points at things on other screens, so a prompted round is required as well.
    /// </summary>
    private static bool IsShownHowToChoose() =>
        ScreenLayerTutorialHand.Instance!.IsShowing && ScreenSelectShips.Instance!.PromptedRound is not null;
}
