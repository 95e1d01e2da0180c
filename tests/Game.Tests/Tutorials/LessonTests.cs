/*
 * Runs a two-step lesson on the hub and checks the guides that lessons use: the speech popup, the
 * spotlight and the pointing hand. The constructor starts the hub and begins ShopLesson, so tests
 * start while the trainer is about to speak; some end that lesson first to have the guides to
 * themselves. The test asks for light and hand in its own name and withdraws them with the same
 * owner object, beside whatever the lesson itself has asked for. Dispose fails on logged errors
 * unless the test has set _isErrorExpected.
 */
using System.Collections;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Tutorials;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Game.Tests.Tutorials;

public sealed class LessonTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly ShopLesson _lesson = new();
    /// <summary>
    /// Set by tests that provoke an error, since Dispose would otherwise fail them for it.
    /// </summary>
    private bool _isErrorExpected;

    public LessonTests()
    {
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_03, MergeSlotState.InPlay);
        _host.StartOnHub();
        _host.Advance(0.5);
        // The lesson requires the main hub screen, so it can begin only once the hub is up.
        _lesson.Begin(LastingRoutines.Instance);
    }

    public void Dispose()
    {
        if (!_isErrorExpected)
            _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void Only_what_the_lesson_shows_can_be_touched()
    {
        _host.Advance(0.5);
        Assert.True(ScreenCharacterPopup.Instance!.IsShowing);
        _host.Advance(1);
        _host.Tap("Ground");
        _host.Advance(1);

        Assert.True(ScreenLayerTutorialHand.Instance!.IsShowing);
        // While the hand points at the buy button, other buttons such as the settings are out of
        // reach.
        Assert.False(Elements.CanReach(Elements.Find("Settings")!));
        _host.Tap("Quick buy");
        _host.Advance(1);
        Assert.Equal(Lesson.State.Finished, _lesson.CurrentState);
        AssertFree();
    }

    [Fact]
    public void The_confirm_key_leads_on_and_does_not_press_what_is_lit()
    {
        _host.Advance(0.5);
        // The buy button is lit while the trainer still speaks, so the confirm key has two things
        // it could act on.
        ScreenLayerSpotlight.ShowSpotlight(this, static () => ScreenLayerNavigationPanel.Instance!.BuyShipButton.Rect);
        _host.Advance(1.5);
        _host.Press(Key.Confirm);
        _host.Advance(1);
        Assert.False(ScreenCharacterPopup.Instance!.IsShowing);
        // Still running means that the speech has ended but the buy button was not pressed, as
        // that press would have finished the lesson.
        Assert.Equal(Lesson.State.Running, _lesson.CurrentState);
        ScreenLayerSpotlight.Withdraw(this);
    }

    [Fact]
    public void The_hand_stays_on_its_things_when_the_window_changes()
    {
        HearFirstLine();
        var (from, to) = (Elements.Find("Slot 1")!, Elements.Find("Slot 2")!);
        ScreenLayerTutorialHand.DoDragAnim(this, from, to);
        var hand = ScreenLayerTutorialHand.Instance!;
        Assert.True(_host.AdvanceUntil(() => hand.FingerPressed.IsActive));
        _host.Resize(1600, 700);
        _host.Advance(0.1);
        // The finger is still down, so the drag has not begun anew or ended, and the hand can be
        // compared with its starting slot.
        Assert.True(hand.FingerPressed.IsActive);
        Assert.True(from.GetScreenArea().Contains(Elements.MiddleOf(hand.Hand)));
        Assert.True(to.GetScreenArea().Contains(Elements.MiddleOf(hand.Guide.Aim)));
        ScreenLayerTutorialHand.Withdraw(this);
    }

    [Fact]
    public void A_hand_that_shall_tap_nothing_in_turn_is_not_seen()
    {
        ScreenLayerTutorialHand.DoMultiTapAnim(this, tapFrequency: 1, tapSpeed: 0.1f);
        _host.Advance(1);
        // The hand has no targets, so it must stay fully transparent even after a second.
        Assert.Equal(0, ScreenLayerTutorialHand.Instance!.Mirror.Get<FadeGroup>()!.Alpha);
        ScreenLayerTutorialHand.Withdraw(this);
    }

    /// <param name="gap">Distance of the words from what is lit. If it is negative, they reach into it.</param>
    [Theory]
    [InlineData(-12)]
    [InlineData(12)]
    [InlineData(22)]
    [InlineData(50)]
    public void The_frame_around_the_light_crosses_out_no_words(float gap)
    {
        var page = ScreenMainUI.Instance!.Rect;
        var lit = page.Element("Lit", Place.Centre(200, 100));
        // The lit element is 100 high and the words are 30 high, so half of each plus the gap
        // separates their middles. A gap of 12 gives 50 + 12 + 15 = 77, and the words begin at 62,
        // which is 12 beyond the edge at 50. A gap of -12 gives 53, and they begin at 38, inside
        // the light.
        var words = page.Label("Words", Place.Centre(160, 30, 0, 50 + gap + 15), "ZOË", new(Font.Named("Body"), 24));
        ScreenLayerSpotlight.ShowSpotlight(this, () => lit);
        _host.Advance(1);
        var line = ScreenLayerSpotlight.Instance!.Frame.Rect.GetScreenArea();
        // The area of the text is measured and not the label's box, which may be larger than the
        // letters.
        var (low, high) = (words.Rect.LocalToScreen(words.TextArea.Min).Y, words.Rect.LocalToScreen(words.TextArea.Max).Y);
        // The words lie towards Max.Y, so only that side of the frame can cross them. Either its
        // outer edge stops before the words begin, or its inner edge, one line width further in,
        // lies beyond their end.
        Assert.True(
            line.Max.Y <= low || line.Max.Y - SpotlightFrame.LineWidth >= high,
            $"The line at {line.Max.Y} crosses the words from {low} to {high}"
        );
        // Without this a frame in quite another place would pass the check above.
        Assert.True(line.Contains(Elements.MiddleOf(lit)));
        ScreenLayerSpotlight.Withdraw(this);
    }

    [Fact]
    public void It_stays_dark_when_the_light_goes_on_to_the_next_thing()
    {
        var light = ScreenLayerSpotlight.Instance!;
        ScreenLayerSpotlight.ShowSpotlight(this, static () => ScreenLayerNavigationPanel.Instance!.BuyShipButton.Rect);
        _host.Advance(1.5);
        ScreenLayerSpotlight.Withdraw(this);
        // The next light is asked for only 0.05 seconds after the last was withdrawn, and one
        // frame later it must be fully dark again instead of fading in anew.
        _host.Advance(0.05);
        ScreenLayerSpotlight.ShowSpotlight(this, static () => Elements.Find("Slot 1"));
        _host.Frame();
        Assert.Equal(1, light.Object.Get<FadeGroup>()!.Alpha);
        ScreenLayerSpotlight.Withdraw(this);
    }

    [Fact]
    public void The_light_goes_out_after_the_last_of_two_who_took_turns()
    {
        var buy = ScreenLayerNavigationPanel.Instance!.BuyShipButton.Rect;
        object successor = new();
        ScreenLayerSpotlight.ShowSpotlight(this, () => buy);
        _host.Advance(0.1);
        ScreenLayerSpotlight.Withdraw(this);
        // The second owner asks before a frame has passed since the first let go, so the light
        // changes hands without going out. Its withdrawal must then still put the light out.
        ScreenLayerSpotlight.ShowSpotlight(successor, () => buy);
        _host.Advance(0.1);
        ScreenLayerSpotlight.Withdraw(successor);
        _host.Advance(0.6);

        Assert.False(ScreenLayerSpotlight.Instance!.IsShowing);
    }

    [Fact]
    public void Nobody_is_held_in_the_dark_when_a_popup_covers_what_is_lit_or_its_page_has_gone()
    {
        // The lesson is ended so that its own speech and light do not mix with the ones under
        // test.
        _lesson.End();
        _host.Advance(1);
        LightSlot();
        ScreenMainUI.Instance!.ShowPopupOverlay(ScreenSettings.Instance);
        _host.Advance(2);
        // This tap works only if the darkness has given way to the settings popup that now covers
        // the slot.
        _host.Tap("Close");
        _host.Advance(1);
        LightSlot();
        ScreenStack.Instance.ShowScreen<ScreenPilotProfile>();
        _host.Advance(2);
        _host.Tap("Home button/Button");
        Assert.True(_host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));

        void LightSlot()
        {
            // The slot is looked up by a function, not handed over once, so the light can find it
            // again or notice that it has gone.
            ScreenLayerSpotlight.ShowSpotlight(this, static () => Elements.Find("Slot 1"));
            _host.Advance(1);
            Assert.True(ScreenLayerSpotlight.IsOn);
        }
    }

    /// <summary>What is lit may flicker when it is drawn anew, and a player may take long to understand.</summary>
    [Fact]
    public void The_light_stays_on_while_somebody_speaks_of_it_and_when_it_lies_on_nothing_for_a_moment()
    {
        const double momentWithout = 0.7;
        _host.Advance(0.5);
        Assert.True(ScreenCharacterPopup.Instance!.IsShowing);
        var lit = ScreenMainUI.Instance!.Rect.Element("Lit", Place.Centre(200, 100));
        ScreenLayerSpotlight.ShowSpotlight(this, () => lit);
        _host.Advance(5);
        for (int flicker = 0; flicker < 4; flicker++)
        {
            // Each gap of 0.7 seconds must be forgiven on its own, although the four add up to 2.8
            // seconds without anything to light.
            lit.Object.SetActive(false);
            _host.Advance(momentWithout);
            lit.Object.SetActive(true);
            _host.Advance(0.1);
        }
        Assert.True(ScreenLayerSpotlight.IsOn);
        ScreenLayerSpotlight.Withdraw(this);
    }

    [Fact]
    public void A_touch_in_the_light_counts_also_when_the_last_light_is_still_going_out()
    {
        HearFirstLine();
        // The light is sent away and a new one asked for a frame later, so the two overlap.
        ScreenLayerSpotlight.Instance!.EndFlow();
        _host.Frame();
        var buy = ScreenLayerNavigationPanel.Instance!.BuyShipButton;
        ScreenLayerSpotlight.ShowSpotlight(this, () => buy.Rect);
        _host.Advance(1);
        // The tap lands 4 units inside the edge of the hole, not on the middle of the button.
        // Anything within the light has to count as a press on what is lit.
        _host.TapAt(new(buy.Rect.GetScreenArea().Centre.X, ScreenLayerSpotlight.Instance!.Hole.GetScreenArea().Max.Y - 4));
        _host.Advance(1);
        Assert.Equal(Lesson.State.Finished, _lesson.CurrentState);
    }

    [Fact]
    public void Whoever_lets_go_of_the_hand_takes_it_from_nobody_else()
    {
        HearFirstLine();
        var hand = ScreenLayerTutorialHand.Instance!;
        ScreenLayerTutorialHand.DoTapAnim(this, Elements.Find("Settings")!);
        _host.Advance(1);
        // The place of the hand while it points at the settings. Once the test lets go, the hand
        // must leave it and go back to what the lesson shows.
        var other = hand.Hand.Position;
        ScreenLayerTutorialHand.Withdraw(this);
        _host.Advance(1);
        Assert.True(hand.IsShowing);
        Assert.NotEqual(other, hand.Hand.Position);
        _host.Tap("Quick buy");
        _host.Advance(1);
        AssertFree();
    }

    [Fact]
    public void A_fault_lets_the_player_go_and_only_the_second_one_ends_the_lesson_for_good()
    {
        _lesson.End();
        var faulty = new FaultyLesson();
        // The first fault leaves the lesson as not run, so it can begin again; the second counts
        // it as finished.
        foreach (var state in (Lesson.State[])[Lesson.State.NotRun, Lesson.State.Finished])
        {
            faulty.Begin(LastingRoutines.Instance);
            _host.Advance(1);
            Assert.Equal(state, faulty.CurrentState);
            AssertFree();
        }
        Assert.Equal(2, _host.Errors.Count(static error => error.Contains(FaultyLesson.Fault)));
        _isErrorExpected = true;
    }

    [Fact]
    public void A_player_who_is_taken_elsewhere_is_let_go()
    {
        _isErrorExpected = true;
        _host.Advance(2.5);
        Travel.ToPrinters();
        _host.Advance(5);
        // Leaving the required screen is reported as one error, and the lesson goes back to not
        // run so that it can come again later.
        Assert.StartsWith("No FTUE screens showing, this should not happen...", Assert.Single(_host.Errors));
        Assert.Equal(Lesson.State.NotRun, _lesson.CurrentState);
        AssertFree();
    }

    /// <summary>Lets the trainer speak, and taps her away.</summary>
    private void HearFirstLine()
    {
        // Waits until the speech can be tapped away. Afterwards the lesson stands at its second
        // step and waits for the buy button.
        _host.Advance(1.5);
        _host.Tap("Ground");
        _host.Advance(1);
    }

    /// <summary>
    /// Checks that hand, light and speech have all gone, so none of them holds the player.
    /// </summary>
    private static void AssertFree()
    {
        Assert.False(ScreenLayerTutorialHand.Instance!.IsShowing);
        Assert.False(ScreenLayerSpotlight.Instance!.IsShowing);
        Assert.False(ScreenCharacterPopup.Instance!.IsShowing);
    }

    /// <summary>
    /// Fails a tenth of a second after it has begun, so the fault comes out of the running routine
    /// and not out of the call to Begin.
    /// </summary>
    private sealed class FaultyLesson : Lesson
    {
        internal const string Fault = "Nothing to teach";

        protected override ScreenBase?[] RequiredScreens => [ScreenMainUI.Instance];

        protected override IEnumerator Teach()
        {
            yield return Pause(0.1f);
            throw new InvalidOperationException(Fault);
        }
    }

    /// <summary>
    /// Says one line, then waits for a press on the buy button, which finishes the lesson.
    /// </summary>
    private sealed class ShopLesson : Lesson
    {
        protected override ScreenBase?[] RequiredScreens => [ScreenMainUI.Instance];

        protected override IEnumerator Teach()
        {
            yield return Say((ComicCharacter.YSOLT_POSE_01, "FTUE05_SPEECH04"));
            yield return Press(static () => ScreenLayerNavigationPanel.Instance!.BuyShipButton);
        }
    }
}
