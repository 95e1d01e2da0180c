/*
 * Lets characters speak over the settings screen in a headless host and checks which line stands
 * there, what leads on to the next and where the speaker stands. The constructor loads the scene
 * and lets it settle, because the tests reach the popup and the settings screen through their
 * static instances. Most tests then call Speak, let time pass, tap or press a key and read the
 * current panel. Dispose also fails a test in which the host has met errors.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Ui;

public sealed class CharacterPopupTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);

    public CharacterPopupTests()
    {
        Scenes.Load("ScreenSettings");
        _host.Advance(2);
    }

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>
    /// Both calls are made before any time passes, so the second has to queue behind the first.
    /// Each round lets a line arrive, notes it and taps it away: two lines of the first speaker,
    /// then the one of the second.
    /// </summary>
    [Fact]
    public void Whoever_speaks_at_the_same_time_waits_for_the_other_to_finish()
    {
        Speak("one", "two");
        Speak("three");
        var popup = ScreenCharacterPopup.Instance!;
        var heard = new List<string>();
        for (int i = 0; i < 3; i++)
        {
            _host.Advance(2);
            heard.Add(popup.CurrentPanel.SpeechBubbleText.Text);
            _host.Tap("ScreenCharacterPopup/Ground");
        }
        _host.Advance(2);
        Assert.Equal(["one", "two", "three"], heard);
        Assert.False(popup.IsShowing);
    }

    [Fact]
    public void Who_taps_a_speaker_away_while_the_line_changes_can_see_the_next_one()
    {
        Speak("one", "two");
        _host.Advance(2);
        _host.Tap("ScreenCharacterPopup/Ground");
        _host.Advance(0.1);
        // The first tap leads from "one" to "two". This one comes 0.1 seconds later, in the middle
        // of the change, and sends the speaker away. A fade cut short here must not leave text or
        // picture half transparent for whoever speaks next.
        _host.Tap("ScreenCharacterPopup/Ground");
        _host.Advance(2);
        Speak("three");
        _host.Advance(2);
        var panel = ScreenCharacterPopup.Instance!.CurrentPanel;
        Assert.Equal((1, 1), (AlphaOf(panel.SpeechBubbleText), AlphaOf(panel.CharacterPicture)));
    }

    /// <summary>
    /// After one second a drag is taken for something begun before the speaker came, and "one"
    /// stays. After three seconds it leads on to "two" as a tap does.
    /// </summary>
    [Theory]
    [InlineData(1, "one")]
    [InlineData(3, "two")]
    public void A_drag_leads_on_only_when_the_player_has_seen_that_somebody_speaks(double seconds, string line)
    {
        Speak("one", "two");
        _host.Advance(seconds);
        var middle = Screen.SafeArea.Centre;
        _host.DragFromTo(middle, middle + new Vector2(200, 0));
        _host.Advance(1);
        Assert.Equal(line, ScreenCharacterPopup.Instance!.CurrentPanel.SpeechBubbleText.Text);
    }

    [Fact]
    public void Every_tap_leads_on_however_quickly_they_come()
    {
        Speak("one", "two", "three");
        var popup = ScreenCharacterPopup.Instance!;
        // Quick taps count from the moment the tap sign shows, so the test waits for that first.
        // From then on each line is tapped in the very frame in which its text appears.
        Assert.True(_host.AdvanceUntil(() => popup.CurrentPanel.TapSign.IsActive, 1.5));
        foreach (string line in (string[])["one", "two", "three"])
        {
            Assert.True(_host.AdvanceUntil(() => popup.CurrentPanel.SpeechBubbleText.Text == line, 0.5));
            _host.TapAt(Screen.SafeArea.Centre);
        }
        Assert.True(_host.AdvanceUntil(() => !popup.IsShowing, 2));
    }

    /// <summary>Who presses something else when somebody comes up to speak goes on pressing for a moment.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(Key.Confirm)]
    [InlineData(Key.Back)]
    public void No_first_words_are_lost_to_a_press_that_was_meant_for_something_else(Key? key)
    {
        Speak("one");
        var popup = ScreenCharacterPopup.Instance!;
        Assert.True(_host.AdvanceUntil(() => popup.IsSpeaking));
        // Presses that go on for 0.8 seconds after the speaker appears must not send the only line
        // away. A short press one second later does.
        PressFor(0.8);
        Assert.True(popup.IsSpeaking);
        _host.Advance(1);
        PressFor(0.1);
        Assert.False(popup.IsSpeaking);

        void PressFor(double seconds)
        {
            // The end is measured on the clock and not by counting rounds, so time that a press or
            // tap itself takes is included.
            for (double end = Clock.RealTime + seconds; Clock.RealTime < end; _host.Advance(0.1))
                if (key is { } pressed)
                    _host.Press(pressed);
                else
                    _host.TapAt(Screen.SafeArea.Centre);
        }
    }

    [Fact]
    public void It_does_not_get_light_between_two_who_speak_at_once()
    {
        Speak("one");
        _host.Advance(1);
        var (popup, dusk) = (ScreenCharacterPopup.Instance!, ScreenLayerDusk.Instance!);
        _host.Tap("ScreenCharacterPopup/Ground");
        Assert.True(_host.AdvanceUntil(() => !popup.IsShowing, 0.5));
        // A frame passes with nobody speaking, so the dusk can't simply rely on a queue that is
        // still filled. It has to stay fully dark across this gap and through the next 60 frames,
        // and may go only when nobody follows.
        _host.Frame();
        Speak("two");
        for (int i = 0; i < 60; i++)
        {
            Assert.Equal(1, dusk.Alpha);
            _host.Frame();
        }
        Assert.Equal("two", popup.CurrentPanel.SpeechBubbleText.Text);
        _host.Tap("ScreenCharacterPopup/Ground");
        Assert.True(_host.AdvanceUntil(() => !dusk.IsShowing, 1));
    }

    /// <summary>
    /// With tapToContinue the back button closes the popup and raises no ButtonTapped. Without it,
    /// neither the tap nor the back button closes anything, and the two together raise the event
    /// once. CloseScreen works in both cases, even when the popup has gone already.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_back_button_only_sends_away_what_a_tap_does(bool tapToContinue)
    {
        ScreenCharacterPopup.ShowYsolt(tapToContinue, new CharacterPopupData.ComicNode(ComicCharacter.YSOLT_POSE_01, "one"));
        _host.Advance(2);
        int taps = 0;
        ScreenCharacterPopup.ButtonTapped += () => taps++;
        bool isHandled = false;
        if (!tapToContinue)
            _host.TapAt(Screen.SafeArea.Centre);
        ScreenCharacterPopup.Instance!.NotifyDeviceBackButtonPressed(ref isHandled);
        _host.Advance(2);
        Assert.Equal(!tapToContinue, ScreenCharacterPopup.Instance.IsShowing);
        Assert.Equal(tapToContinue ? 0 : 1, taps);
        ScreenCharacterPopup.CloseScreen();
        _host.Advance(2);
        Assert.False(ScreenCharacterPopup.Instance.IsShowing);
    }

    [Fact]
    public void Where_something_else_is_to_be_touched_the_sign_for_a_tap_comes_late()
    {
        var button = ScreenSettings.Instance!.GetInChildren<Button>()!;
        int clicks = 0;
        button.Clicked += () => clicks++;
        ScreenCharacterPopup.ShowYsoltBefore(button, new CharacterPopupData.ComicNode(ComicCharacter.YSOLT_POSE_01, "one"));
        // The sign must still be missing after 7 seconds and be there after 9.
        _host.Advance(7);
        var popup = ScreenCharacterPopup.Instance!;
        Assert.False(popup.CurrentPanel.TapSign.IsActive || popup.CurrentPanel.TapText.IsActive);
        _host.Advance(2);
        Assert.True(popup.CurrentPanel.TapSign.IsActive && popup.CurrentPanel.TapText.IsActive);
        // One tap does two things: it reaches the button below the popup and ends the speech.
        _host.TapAt(Elements.MiddleOf(button.Rect));
        Assert.Equal((1, false), (clicks, popup.IsSpeaking));
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1920, 1080)]
    public void Whoever_speaks_stands_beside_what_has_to_be_seen(int width, int height)
    {
        _host.Resize(width, height);
        _host.Advance(0.1);
        Speak("one");
        _host.Advance(1);
        var speaker = ScreenCharacterPopup.Instance!.CurrentPanel;
        var prize = ScreenSettings.Instance!.Rect.Element("Prize", Place.BottomCentre(40, 300, 200));
        // Without this check the test would prove nothing, since a speaker who never covered the
        // prize wouldn't have to move.
        Assert.True(Hides());
        prize.StaysInSight();
        _host.Advance(0.1);
        Assert.False(Hides());
        // Stepping aside must not push the balloon off the screen.
        Assert.True(new Rect(0, 0, width, height).Contains(Elements.MiddleOf(speaker.Balloon)));

        // Each area is made smaller by 1 first, so that parts which merely touch the prize don't
        // count as hiding it.
        bool Hides() =>
            Array.Exists([speaker.Person, speaker.Balloon], part => part.GetScreenArea().GrownBy(-1).Overlaps(prize.GetScreenArea()));
    }

    [Fact]
    public void Who_has_made_room_for_a_spotlight_does_not_come_back_when_it_goes_out()
    {
        Speak("one");
        _host.Advance(1);
        var speaker = ScreenCharacterPopup.Instance!.CurrentPanel.Transform;
        var usual = speaker.LocalPosition;
        var prize = ScreenSettings.Instance!.Rect.Element("Prize", Place.BottomCentre(40, 300, 200));
        ScreenLayerSpotlight.ShowSpotlight(this, () => prize);
        _host.Advance(1);
        var aside = speaker.LocalPosition;
        Assert.NotEqual(usual, aside);
        ScreenLayerSpotlight.Withdraw(this);
        _host.Advance(0.3);
        // The comparison is exact: 0.3 seconds after the light has gone, the speaker must not even
        // have started on the way back.
        Assert.Equal(aside, speaker.LocalPosition);
    }

    [Fact]
    public void The_white_name_of_every_speaker_can_be_read()
    {
        // White letters need a darker ground, so the top colour of each name tag may have a
        // brightness of 0.8 at most.
        Assert.All(ScreenCharacterPopup.Instance!.NameBackgrounds, static tag => Assert.InRange(tag.Box.Top.Brightness, 0, 0.8f));
    }

    /// <summary>
    /// A part with no fade group around it counts as fully visible.
    /// </summary>
    private static float AlphaOf(Component part) => part.Object.GetInParents<FadeGroup>()?.Alpha ?? 1;

    /// <summary>
    /// The lines of one call belong to one speech and follow each other on taps. Separate calls
    /// make separate speeches.
    /// </summary>
    private static void Speak(params string[] lines) =>
        ScreenCharacterPopup.ShowCharacter(
            "CHARACTER_POPUP.REFEREE",
            ComicCharacterBackground.REFEREE_BACKGROUND,
            [.. lines.Select(line => new CharacterPopupData.ComicNode(ComicCharacter.REFEREE, line))]
        );
}
