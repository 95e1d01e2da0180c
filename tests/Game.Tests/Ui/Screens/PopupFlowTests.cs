/*
 * Checks that a popup shown as an overlay takes a flow of its own and gives it back whatever
 * happens: a normal end, a second request, a failing callback or the loss of its scene. Most tests
 * show a popup, let half a second pass, end its flow and then look at the location, at the number
 * of end callbacks and at MoreThanOneFlowActive. The location joins the main screen and the popup
 * with a dot, as in "Menu.Popup".
 */
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using static Quennarvolt.Game.Tests.Ui.Screens.SmallGame;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class PopupFlowTests : IDisposable
{
    private readonly SmallGame _game = new();

    private HeadlessHost Host => _game.Host;

    private static Popup ThePopup => Popup.Instance!;

    private static Question TheQuestion => Question.Instance!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_popup_ends_once_and_a_refused_one_takes_no_flow()
    {
        // Six rounds on the same popup would show a flow that is not given back, because each
        // round ends with a check that one flow is left.
        for (int i = 0; i < 6; i++)
        {
            int ends = 0;
            Assert.True(SmallGame.Screens.ShowPopupOverlay(ThePopup, onFlowEnd: () => ends++));
            // The refused request brings its own callback, which must not run: the count is 1
            // after the end, not 2.
            Assert.False(SmallGame.Screens.ShowPopupOverlay(ThePopup, onFlowEnd: () => ends++));
            Host.Advance(0.5);
            Assert.Equal("Menu.Popup", SmallGame.Screens.CurrentLocation);
            ThePopup.EndFlow();
            Host.Advance(0.5);
            Assert.Equal(1, ends);
            Assert.False(SmallGame.Screens.MoreThanOneFlowActive);
            Assert.Equal("Menu", SmallGame.Screens.CurrentLocation);
        }
    }

    [Fact]
    public void A_popup_can_be_opened_again_while_it_is_still_closing()
    {
        int ends = 0;
        SmallGame.Screens.ShowPopupOverlay(ThePopup, onFlowEnd: () => ends++);
        Host.Advance(0.5);
        ThePopup.EndFlow();
        // One frame is enough to start the closing but not to finish it.
        Host.Frame();
        Assert.True(ThePopup.IsLeaving);
        Assert.True(SmallGame.Screens.ShowPopupOverlay(ThePopup));
        Host.Advance(0.5);
        // The second request has no callback, so this 1 comes from the first flow, which ended
        // although the popup was opened again.
        Assert.Equal(1, ends);
        Assert.Equal("Menu.Popup", SmallGame.Screens.CurrentLocation);
    }

    [Fact]
    public void Whatever_fails_on_the_way_the_flow_is_given_back()
    {
        // The same failing action is hung on every step: showing, exiting, both callbacks of the
        // request and the one of EndFlow.
        Action fail = () => throw new InvalidOperationException("on purpose");
        ThePopup.OnShow = fail;
        ThePopup.Exiting += fail;
        for (int i = 0; i < 4; i++)
        {
            Assert.True(SmallGame.Screens.ShowPopupOverlay(ThePopup, fail, fail));
            Host.Advance(0.5);
            Assert.True(ThePopup.IsShowing);
            ThePopup.EndFlow(fail);
            Host.Advance(0.5);
            Assert.False(SmallGame.Screens.MoreThanOneFlowActive);
        }
        // The exceptions arrive in the host's errors instead of stopping the test, and no other
        // error may be among them.
        Assert.All(Host.Errors, error => Assert.Contains("on purpose", error));
    }

    /// <summary>
    /// With 0 the popup is destroyed before a frame has passed since the request, with 1 when it
    /// has long been shown.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_popup_that_goes_with_its_scene_gives_its_flow_back(double shownFor)
    {
        int ends = 0;
        SmallGame.Screens.ShowPopupOverlay(ThePopup, onFlowEnd: () => ends++);
        Host.Advance(shownFor);
        ThePopup.Object.Destroy();
        Host.Frame();
        Assert.Equal(1, ends);
        Assert.Equal("Menu", SmallGame.Screens.CurrentLocation);
        Assert.False(SmallGame.Screens.MoreThanOneFlowActive);
    }

    [Fact]
    public void The_next_screen_comes_though_the_old_one_goes_with_its_scene()
    {
        SmallGame.Screens.ShowScreen(ThePopup);
        Host.Advance(1);
        SmallGame.Screens.ShowScreen(TheQuestion);
        // Destroyed right after the request, so the change has to go on without the screen that it
        // should lead away from.
        ThePopup.Object.Destroy();
        Host.Advance(1);
        Assert.Equal<ScreenBase>(TheQuestion, SmallGame.Screens.CurrentScreen);
        Host.AssertNoErrors();
    }

    /// <summary>The popup is on its way back in one flow when it is shown in another.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    public void A_popup_that_two_want_to_show_is_shown_once(double lead)
    {
        SmallGame.Screens.ShowPopupOverlay(ThePopup);
        Host.Advance(0.5);
        var flow = ThePopup.ScreenFlow!;
        flow.ShowScreen(TheQuestion);
        Host.Advance(0.5);

        // Brings the popup back inside its own flow. With a lead of 0 the overlay request comes in
        // the same moment, with 0.5 after the popup had time to return.
        flow.ShowPreviousScreen();
        Host.Advance(lead);
        SmallGame.Screens.ShowPopupOverlay(ThePopup);
        Host.Advance(0.5);
        Assert.Equal("Menu.Popup", SmallGame.Screens.CurrentLocation);
        ThePopup.EndFlow();
        Host.Advance(0.5);
        Assert.Equal("Menu", SmallGame.Screens.CurrentLocation);
        Assert.False(SmallGame.Screens.MoreThanOneFlowActive);
    }

    [Fact]
    public void A_popup_that_has_left_does_not_close_the_next_one()
    {
        int ends = 0;
        SmallGame.Screens.ShowPopupOverlay(ThePopup, onFlowEnd: () => ends++);
        Host.Advance(0.5);
        ThePopup.EndFlow();
        Host.Advance(0.5);
        // A late second end finds no flow that belongs to the popup, and the callback must not run
        // again.
        ThePopup.EndFlow();
        Assert.Equal(1, ends);

        ScreenFlow? reused = null;
        // Takes every free flow, so the one that the popup gave back is in use again when the
        // popup calls EndFlow once more.
        while (SmallGame.Screens.CreateScreenFlow(null) is { } flow)
            reused = flow;
        reused!.ShowScreen(TheQuestion);
        Host.Advance(0.5);
        ThePopup.EndFlow();
        Host.Advance(0.5);
        Assert.True(TheQuestion.IsShowing);
    }

    [Fact]
    public void The_last_popup_lies_in_front()
    {
        // Both orders are tried, so that the order in which the screens were built can't make the
        // test pass by luck.
        foreach (var (first, second) in new (ScreenBase, ScreenBase)[] { (ThePopup, TheQuestion), (TheQuestion, ThePopup) })
        {
            SmallGame.Screens.ShowPopupOverlay(first);
            Host.Advance(0.5);
            SmallGame.Screens.ShowPopupOverlay(second);
            // The first popup is still open, and asking for it again must not lift it over the
            // second.
            SmallGame.Screens.ShowPopupOverlay(first);
            Host.Advance(0.5);
            Assert.Equal<ScreenBase>(second, SmallGame.Screens.CurrentScreen);
            Assert.True(SmallGame.Screens.IsUncovered(second));
            Assert.True(second.Transform.SiblingIndex > first.Transform.SiblingIndex);
            first.EndFlow();
            second.EndFlow();
            Host.Advance(0.5);
        }
    }

    [Fact]
    public void An_overlay_is_there_while_somebody_asks_for_it()
    {
        // Requests are told apart by who asks: first the test itself, then its game.
        var requests = new ScreenOverlayRequests(ThePopup);
        requests.RequestState(true, this);
        Host.Advance(0.5);
        requests.RequestState(false, this);
        // After a single frame the overlay may still be on its way out when the second one asks
        // for it.
        Host.Frame();
        requests.RequestState(true, _game);
        Host.Advance(0.5);
        Assert.True(ThePopup.IsShowing);
        requests.RequestState(false, _game);
        Host.Advance(0.5);
        Assert.False(ThePopup.IsShowing);
    }
}
