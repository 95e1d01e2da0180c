/*
 * Drives the one shared message popup through its static show methods, its buttons and its keys.
 * Messages asked for while another is open wait their turn, and their callbacks record the order
 * in which they were answered. The host starts on the update log, and time moves just when a test
 * advances it, so a test decides whether an answer comes during or after an animation.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class MessagePopupTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);

    public MessagePopupTests()
    {
        Scenes.Load("ScreenUpdateLog");
        _host.Advance(2);
    }

    public void Dispose() => _host.Dispose();

    private static ScreenMessagePopup Popup => ScreenMessagePopup.Instance!;

    [Fact]
    public void An_answer_may_lead_to_the_next_message()
    {
        // The next message is asked for inside the answer to the first, while the same popup is
        // still busy closing.
        ScreenMessagePopup.ShowYesNoPopup("Sure?", () => ScreenMessagePopup.ShowPopup("Done"));
        _host.Advance(1);
        Popup.OnYesButton();
        _host.Advance(1);
        Assert.True(Popup.IsShowing);
        Assert.Equal("Done", Popup.MessageText!.Text);
        _host.AssertNoErrors();
    }

    /// <summary>
    /// At 0.02 seconds OK is pressed about a frame after the message appears, at 1 second long
    /// after it.
    /// </summary>
    [Theory]
    [InlineData(0.02)]
    [InlineData(1)]
    public void Messages_wait_for_each_other_however_fast_they_are_read(double seconds)
    {
        var closed = new List<string>();
        foreach (string message in new[] { "one", "two", "three" })
            ScreenMessagePopup.ShowPopup(message, onClosed: () => closed.Add(message));
        for (int i = 0; i < 3; i++)
        {
            _host.Advance(seconds);
            Popup.OnOkButton();
            // The popup must have finished leaving before the next round, otherwise OK could meet
            // the message that was already answered.
            Assert.True(_host.AdvanceUntil(() => !Popup.IsLeaving));
        }
        Assert.Equal(["one", "two", "three"], closed);
        Assert.False(Popup.IsShowing);
        Assert.Equal("ScreenUpdateLog", ScreenStack.Instance.CurrentLocation);
        _host.AssertNoErrors();
    }

    [Fact]
    public void Only_the_first_answer_counts()
    {
        var answers = new List<string>();
        ScreenMessagePopup.ShowYesNoPopup("Sure?", () => answers.Add("yes"), () => answers.Add("no"));
        _host.Advance(1);
        Popup.OnYesButton();
        // No time passes between the three presses, so the popup still exists for the later two
        // and has to ignore them itself.
        Popup.OnNoButton();
        Popup.OnYesButton();
        _host.Advance(1);
        Assert.Equal(["yes"], answers);
        Assert.False(Popup.IsShowing);
    }

    /// <summary>
    /// The first message has a choice and the second has none. Either key must answer "no" to the
    /// first, even Confirm, and just close the second.
    /// </summary>
    [Theory]
    [InlineData(Key.Back)]
    [InlineData(Key.Confirm)]
    public void Without_a_choice_keys_say_no_and_close_what_was_read(Key key)
    {
        var answers = new List<string>();
        ScreenMessagePopup.ShowYesNoPopup("Sure?", () => answers.Add("yes"), () => answers.Add("no"));
        ScreenMessagePopup.ShowPopup("Read me", onClosed: () => answers.Add("read"));
        for (int i = 0; i < 2; i++)
        {
            _host.Advance(1);
            _host.Press(key);
        }
        // The last press of the loop has no time after it, so one more frame lets its callback
        // run.
        _host.Frame();
        Assert.Equal(["no", "read"], answers);
    }

    [Fact]
    public void Over_three_popups_the_back_key_closes_the_message_first()
    {
        var screens = ScreenStack.Instance;
        // The update log is the main screen here and also one of the three popups, so it has to
        // leave before it can be shown as an overlay.
        screens.ShowNoScreen(WayBack.Ends);
        _host.Advance(1);
        ScreenBase[] popups = [ScreenUpdateLog.Instance!, ScreenSettings.Instance!, ScreenWallOfTextPopup.Instance!];
        Assert.All(popups, popup => Assert.True(screens.ShowPopupOverlay(popup)));
        ScreenMessagePopup.ShowPopup("Read me");
        _host.Advance(1);
        // The first press closes the message and leaves all 3 popups, then each further press
        // takes one: 2, 1, 0.
        foreach (int left in new[] { 3, 2, 1, 0 })
        {
            _host.Press(Key.Back);
            _host.Advance(1);
            Assert.False(Popup.IsShowing);
            Assert.Equal(left, popups.Count(popup => popup.IsShowing));
        }
        _host.AssertNoErrors();
    }

    [Fact]
    public void A_message_finds_its_place_over_any_number_of_popups()
    {
        var screens = ScreenStack.Instance;
        // Takes flows until none is left to hand out. The message must appear all the same.
        while (screens.CreateScreenFlow(null) is not null) { }
        bool isClosed = false;
        ScreenMessagePopup.ShowPopup("Read me", onClosed: () => isClosed = true);
        _host.Advance(1);
        // The tap goes through the path of the button, so it also shows that the message can be
        // reached by touch.
        _host.Tap("ScreenMessagePopup/Popup/Buttons/OK");
        _host.Advance(1);
        Assert.True(isClosed);
        Assert.False(Popup.IsShowing);
    }
}
