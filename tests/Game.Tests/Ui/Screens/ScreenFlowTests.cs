/*
 * Checks the main flow: which screen follows which, where the way back leads, and what happens to
 * a bar that several screens share as a layer. Menu and Shop both have the bar, Popup does not
 * unless a test adds it. Tests ask for screens and then advance the host, and the time between two
 * requests decides whether the second finds the first waiting, coming in or finished. A second is
 * enough for a change to settle.
 */
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Developer;
using Quennarvolt.Platform.Hosting;
using static Quennarvolt.Game.Tests.Ui.Screens.SmallGame;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class ScreenFlowTests : IDisposable
{
    private readonly SmallGame _game = new();

    private HeadlessHost Host => _game.Host;

    private static Menu TheMenu => Menu.Instance!;

    private static Shop TheShop => Shop.Instance!;

    private static Popup ThePopup => Popup.Instance!;

    private static Bar TheBar => Bar.Instance!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Screens_follow_each_other_and_go_back_while_their_common_bar_stays()
    {
        int barShows = 0;
        // Counted from before the first change, so 0 at the end means that the bar stayed and was
        // not hidden and shown again.
        TheBar.Showing += () => barShows++;
        TheMenu.Navigate(TheShop);
        Host.Advance(1);
        Assert.True(TheShop.IsShowing && TheBar.IsShowing && !TheMenu.IsShowing);
        Assert.Equal("Shop", SmallGame.Screens.CurrentLocation);

        SmallGame.Screens.ShowPreviousScreen();
        Host.Advance(1);
        Assert.Equal<ScreenBase>(TheMenu, SmallGame.Screens.CurrentScreen);
        Assert.Equal(0, barShows);
        Host.AssertNoErrors();
    }

    [Fact]
    public void The_way_back_ends_where_the_history_was_cleared()
    {
        var way = new List<string>();
        ScreenStack.CurrentLocationChanged += () => way.Add(SmallGame.Screens.CurrentLocation);
        // WayBack.Ends drops the menu from the history, which starts anew with Shop.
        SmallGame.Screens.ShowScreen(TheShop, WayBack.Ends);
        Host.Advance(1);
        SmallGame.Screens.ShowScreen(TheMenu);
        Host.Advance(1);
        int answers = 0;
        // The first step leads from Menu to Shop. The other two find nothing to go back to and
        // change no location, but their callbacks run, which gives 3 answers.
        for (int i = 0; i < 3; i++)
        {
            SmallGame.Screens.ShowPreviousScreen(() => answers++);
            Host.Advance(1);
        }
        Assert.Equal(["Shop", "Menu", "Shop"], way);
        Assert.Equal(3, answers);
    }

    /// <summary>
    /// The second tap comes in the same moment or while the first change is still running.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    [InlineData(0.25)]
    public void A_double_tap_on_back_leaves_one_menu(double secondsBetweenTaps)
    {
        SmallGame.Screens.ShowScreen(TheShop);
        Host.Advance(1);
        SmallGame.Screens.ShowScreen(ThePopup);
        Host.Advance(1);
        int answers = 0;
        for (int tap = 0; tap < 2; tap++)
        {
            SmallGame.Screens.ShowPreviousScreen(() => answers++);
            Host.Advance(secondsBetweenTaps);
        }
        Host.Advance(1);
        // The history is Menu, Shop, Popup. Two taps go back one step, not two, and both are
        // answered.
        Assert.Equal("Shop", SmallGame.Screens.CurrentLocation);
        Assert.Equal(2, answers);
        // A later step still reaches Menu, so the ignored tap took nothing from the history.
        SmallGame.Screens.ShowPreviousScreen();
        Host.Advance(1);
        Assert.Equal("Menu", SmallGame.Screens.CurrentLocation);
    }

    [Fact]
    public void The_way_back_skips_what_was_only_a_passage()
    {
        // A passage is left out of the history, so the way back from Shop skips the popup and ends
        // at Menu.
        ThePopup.ActsAsPassage = true;
        SmallGame.Screens.ShowScreen(ThePopup);
        Host.Advance(1);
        SmallGame.Screens.ShowScreen(TheShop);
        Host.Advance(1);
        SmallGame.Screens.ShowPreviousScreen();
        Host.Advance(1);
        Assert.Equal<ScreenBase>(TheMenu, SmallGame.Screens.CurrentScreen);
    }

    [Fact]
    public void The_way_back_leads_over_a_screen_that_the_player_left_while_it_still_came_in()
    {
        SmallGame.Screens.ShowScreen(TheShop);
        // Shop must have begun to come in before it is left. From then on it counts as visited,
        // although it was never fully there.
        Assert.True(Host.AdvanceUntil(() => SmallGame.Screens.MainScreenFlow.IsTransitioningIn));
        SmallGame.Screens.ShowScreen(ThePopup);
        Host.Advance(1);
        SmallGame.Screens.ShowPreviousScreen();
        Host.Advance(1);
        Assert.Equal<ScreenBase>(TheShop, SmallGame.Screens.CurrentScreen);
    }

    [Fact]
    public void Of_quick_requests_only_the_last_one_is_answered()
    {
        var answers = new List<string>();
        // Both requests come in the same moment. The second replaces the first, whose callback is
        // dropped.
        SmallGame.Screens.ShowScreen(TheShop, onComplete: () => answers.Add("Shop"));
        SmallGame.Screens.ShowScreen(ThePopup, onComplete: () => answers.Add("Popup"));
        Host.Advance(1);
        Assert.Equal(["Popup"], answers);
        Assert.Equal("Popup", SmallGame.Screens.CurrentLocation);
    }

    [Fact]
    public void A_common_bar_comes_back_when_the_player_turns_round_on_the_way()
    {
        // Popup has no bar, so the first request would send the bar away. The second, made at
        // once, needs it again.
        SmallGame.Screens.ShowScreen(ThePopup);
        SmallGame.Screens.ShowScreen(TheShop);
        Host.Advance(1);
        Assert.True(TheShop.IsShowing && TheBar.IsShowing);
        Host.AssertNoErrors();
    }

    [Fact]
    public void A_common_bar_leaves_with_the_screen_that_was_given_up()
    {
        SmallGame.Screens.ShowScreen(TheShop);
        // By now the bar has come in question for Shop, so giving up Shop must take the bar away
        // as well.
        Assert.True(Host.AdvanceUntil(() => SmallGame.Screens.MainScreenFlow.IsTransitioningIn));
        SmallGame.Screens.ShowScreen(ThePopup);
        Host.Advance(1);
        Assert.Equal<ScreenBase>(ThePopup, SmallGame.Screens.CurrentScreen);
        Assert.False(TheShop.IsShowing || TheBar.IsShowing);
    }

    [Fact]
    public void A_screen_may_lead_on_to_another_while_it_is_being_shown()
    {
        // This request is made from inside the showing of Shop, so the flow has to accept a new
        // target in the middle of its own change.
        TheShop.OnShow = () => SmallGame.Screens.ShowScreen(ThePopup);
        SmallGame.Screens.ShowScreen(TheShop);
        Host.Advance(1);
        Assert.Equal("Popup", SmallGame.Screens.CurrentLocation);
        Assert.False(TheShop.IsShowing || TheBar.IsShowing || SmallGame.Screens.IsAnyScreenTweening);
    }

    [Fact]
    public void The_next_screen_waits_only_for_what_blocks_it()
    {
        var moves = ThePopup.Get<ScreenAnimations>()!;
        foreach (bool isBlocking in new[] { true, false })
        {
            SmallGame.Screens.ShowScreen(ThePopup);
            Host.Advance(1);
            // Set after the popup has come in and before it is asked to leave, so it applies to
            // this exit.
            moves.IsExitScreenAnimBlocking = isBlocking;
            SmallGame.Screens.ShowScreen(TheMenu);
            // After 0.05 seconds the exit animation is still running. If it blocks, Menu must
            // wait, otherwise both are visible together.
            Host.Advance(0.05);
            Assert.True(ThePopup.IsLeaving);
            Assert.Equal(!isBlocking, TheMenu.IsShowing);
            Host.Advance(1);
            Assert.False(ThePopup.IsShowing);
        }
    }

    [Fact]
    public void A_layer_that_is_taken_away_and_given_back_at_once_stays()
    {
        // No frame passes between the two calls, so the flow sees the bar still wanted and has no
        // reason to hide it.
        TheMenu.RemoveLayer(TheBar);
        TheMenu.AddLayer(TheBar);
        Host.Advance(1);
        Assert.True(TheBar.IsShowing);
    }

    [Fact]
    public void A_bar_stays_with_its_menu_when_a_popup_that_has_it_comes_and_goes()
    {
        // The bar now belongs to screens in two flows. The end of the popup's flow must not hide
        // it while Menu still uses it.
        ThePopup.AddLayer(TheBar);
        SmallGame.Screens.ShowPopupOverlay(ThePopup);
        Host.Advance(1);
        ThePopup.EndFlow();
        Host.Advance(1);
        Assert.True(TheBar.IsShowing);
        Assert.False(SmallGame.Screens.MoreThanOneFlowActive);
    }

    [Fact]
    public void Developers_see_what_is_shown_and_the_way_back()
    {
        SmallGame.Screens.ShowScreen(TheShop);
        Host.Advance(1);
        SmallGame.Screens.ShowPopupOverlay(ThePopup);
        Host.Advance(1);
        Pages.Add(SmallGame.Screens.DebugRender);
        Host.Frame();
        // The page is checked by position: Shop has a greater Y than Menu, from which it was
        // reached, and the popup's own flow has a greater X. A missing name fails too, because
        // .Value throws on null.
        Assert.True(Pages.Page.MiddleOf("Shop")!.Value.Y > Pages.Page.MiddleOf("Menu")!.Value.Y);
        Assert.True(Pages.Page.MiddleOf("Popup")!.Value.X > Pages.Page.MiddleOf("Shop")!.Value.X);
    }
}
