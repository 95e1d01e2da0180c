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
        TheBar.Showing += () => barShows++;
        TheMenu.Navigate(TheShop);
        Host.Advance(1);
        Assert.True(TheShop.IsShowing && TheBar.IsShowing && !TheMenu.IsShowing);
        Assert.Equal("Shop", Facade.CurrentLocation);

        Facade.ShowPreviousScreen();
        Host.Advance(1);
        Assert.Equal(TheMenu, Facade.CurrentScreen);
        Assert.Equal(0, barShows);
        Host.AssertNoErrors();
    }

    [Fact]
    public void The_way_back_ends_where_the_history_was_cleared()
    {
        var way = new List<string>();
        ScreenFacade.CurrentLocationChanged += () => way.Add(Facade.CurrentLocation);
        Facade.ShowScreen(TheShop, doClearHistory: true);
        Host.Advance(1);
        Facade.ShowScreen(TheMenu);
        Host.Advance(1);
        int answers = 0;
        for (int i = 0; i < 3; i++)
        {
            Facade.ShowPreviousScreen(() => answers++);
            Host.Advance(1);
        }
        Assert.Equal(["Shop", "Menu", "Shop"], way);
        Assert.Equal(3, answers);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    [InlineData(0.25)]
    public void A_double_tap_on_back_leaves_one_menu(double secondsBetweenTaps)
    {
        Facade.ShowScreen(TheShop);
        Host.Advance(1);
        Facade.ShowScreen(ThePopup);
        Host.Advance(1);
        int answers = 0;
        for (int tap = 0; tap < 2; tap++)
        {
            Facade.ShowPreviousScreen(() => answers++);
            Host.Advance(secondsBetweenTaps);
        }
        Host.Advance(1);
        Assert.Equal("Shop", Facade.CurrentLocation);
        Assert.Equal(2, answers);
        Facade.ShowPreviousScreen();
        Host.Advance(1);
        Assert.Equal("Menu", Facade.CurrentLocation);
    }

    [Fact]
    public void The_way_back_skips_what_was_only_a_passage()
    {
        ThePopup.ActsAsPassage = true;
        Facade.ShowScreen(ThePopup);
        Host.Advance(1);
        Facade.ShowScreen(TheShop);
        Host.Advance(1);
        Facade.ShowPreviousScreen();
        Host.Advance(1);
        Assert.Equal(TheMenu, Facade.CurrentScreen);
    }

    [Fact]
    public void The_way_back_leads_over_a_screen_that_the_player_left_while_it_still_came_in()
    {
        Facade.ShowScreen(TheShop);
        Assert.True(Host.AdvanceUntil(() => Facade.MainScreenFlow.IsTransitioningIn));
        Facade.ShowScreen(ThePopup);
        Host.Advance(1);
        Facade.ShowPreviousScreen();
        Host.Advance(1);
        Assert.Equal(TheShop, Facade.CurrentScreen);
    }

    [Fact]
    public void Of_quick_requests_only_the_last_one_is_answered()
    {
        var answers = new List<string>();
        Facade.ShowScreen(TheShop, onComplete: () => answers.Add("Shop"));
        Facade.ShowScreen(ThePopup, onComplete: () => answers.Add("Popup"));
        Host.Advance(1);
        Assert.Equal(["Popup"], answers);
        Assert.Equal("Popup", Facade.CurrentLocation);
    }

    [Fact]
    public void A_common_bar_comes_back_when_the_player_turns_round_on_the_way()
    {
        Facade.ShowScreen(ThePopup);
        Facade.ShowScreen(TheShop);
        Host.Advance(1);
        Assert.True(TheShop.IsShowing && TheBar.IsShowing);
        Host.AssertNoErrors();
    }

    [Fact]
    public void A_common_bar_leaves_with_the_screen_that_was_given_up()
    {
        Facade.ShowScreen(TheShop);
        Assert.True(Host.AdvanceUntil(() => Facade.MainScreenFlow.IsTransitioningIn));
        Facade.ShowScreen(ThePopup);
        Host.Advance(1);
        Assert.Equal(ThePopup, Facade.CurrentScreen);
        Assert.False(TheShop.IsShowing || TheBar.IsShowing);
    }

    [Fact]
    public void A_screen_may_lead_on_to_another_while_it_is_being_shown()
    {
        TheShop.OnShow = () => Facade.ShowScreen(ThePopup);
        Facade.ShowScreen(TheShop);
        Host.Advance(1);
        Assert.Equal("Popup", Facade.CurrentLocation);
        Assert.False(TheShop.IsShowing || TheBar.IsShowing || Facade.IsAnyScreenTweening);
    }

    [Fact]
    public void The_next_screen_waits_only_for_what_blocks_it()
    {
        var moves = ThePopup.Get<ScreenAnimations>()!;
        foreach (bool isBlocking in new[] { true, false })
        {
            Facade.ShowScreen(ThePopup);
            Host.Advance(1);
            moves.IsExitScreenAnimBlocking = isBlocking;
            Facade.ShowScreen(TheMenu);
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
        TheMenu.RemoveLayer(TheBar);
        TheMenu.AddLayer(TheBar);
        Host.Advance(1);
        Assert.True(TheBar.IsShowing);
    }

    [Fact]
    public void A_bar_stays_with_its_menu_when_a_popup_that_has_it_comes_and_goes()
    {
        ThePopup.AddLayer(TheBar);
        Facade.ShowPopupOverlay(ThePopup);
        Host.Advance(1);
        ThePopup.EndFlow();
        Host.Advance(1);
        Assert.True(TheBar.IsShowing);
        Assert.False(Facade.MoreThanOneFlowActive);
    }

    [Fact]
    public void Developers_see_what_is_shown_and_the_way_back()
    {
        Facade.ShowScreen(TheShop);
        Host.Advance(1);
        Facade.ShowPopupOverlay(ThePopup);
        Host.Advance(1);
        Pages.Add(Facade.DebugRender);
        Host.Frame();
        Assert.True(Pages.Page.PlaceOf("Shop")!.Value.Y > Pages.Page.PlaceOf("Menu")!.Value.Y);
        Assert.True(Pages.Page.PlaceOf("Popup")!.Value.X > Pages.Page.PlaceOf("Shop")!.Value.X);
    }
}
