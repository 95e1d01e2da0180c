using OrvikEngine;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Ui;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Xunit;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class ScreenFlowTests : IDisposable
{
    private readonly HeadlessHost _host = new(Register);

    public void Dispose() => _host.Dispose();

    private static ScreenFacade Facade => Facades<ScreenFacade>.Instance;

    private sealed class Menu : ScreenBaseProject<Menu>;

    private sealed class Shop : ScreenBaseProject<Shop>;

    private sealed class Popup : ScreenBaseProject<Popup>;

    private sealed class Bar : ScreenBaseProject<Bar>;

    private static void Register()
    {
        ScreenTemplates.Register<Menu>("Menu", 10, (_, _) => { });
        ScreenTemplates.Register<Shop>("Shop", 11, (_, _) => { });
        ScreenTemplates.Register<Popup>("Popup", 50, (_, _) => { });
        ScreenTemplates.Register<Bar>("Bar", 20, (_, screen) => screen._isLayer = true);
        Scenes.Register("Main", () => ScreenTemplates.AddToScene("Screen loader"));
    }

    private void Start()
    {
        Scenes.Load("Main");
        _host.Advance(1);
        Menu._pInstance!.AddLayer(Bar._pInstance);
        Shop._pInstance!.AddLayer(Bar._pInstance);
    }

    [Fact]
    public void Screens_follow_each_other_and_go_back_while_their_common_bar_stays()
    {
        Start();
        Facade.ShowScreen("Menu", doClearHistory: false);
        _host.Advance(1);
        int barShows = 0;
        Bar._pInstance!._pOnShowScreen += () => barShows++;
        Menu._pInstance!.Navigate(Shop._pInstance!);
        _host.Advance(1);
        Assert.True(Shop._pInstance!._pIsShowing && Bar._pInstance._pIsShowing && !Menu._pInstance._pIsShowing);
        Assert.Equal("Shop", Facade._pCurrentLocation);

        Facade.ShowPreviousScreen();
        _host.Advance(1);
        Assert.Equal(Menu._pInstance, Facade._pCurrentScreen);
        Assert.Equal(0, barShows);
        Assert.Empty(_host.Errors);
    }

    [Fact]
    public void Of_quick_requests_only_the_last_one_is_answered()
    {
        Start();
        Facade.ShowScreen("Menu", doClearHistory: false);
        _host.Advance(1);
        var answers = new List<string>();
        Facade.ShowScreen("Shop", false, onComplete: () => answers.Add("Shop"));
        Facade.ShowScreen("Popup", false, onComplete: () => answers.Add("Popup"));
        _host.Advance(1);
        Assert.Equal(["Popup"], answers);
        Assert.Equal("Popup", Facade._pCurrentLocation);
    }

    [Fact]
    public void A_popup_ends_once_and_a_refused_one_takes_no_flow()
    {
        Start();
        Facade.ShowScreen("Menu", doClearHistory: false);
        _host.Advance(1);
        for (int i = 0; i < 6; i++)
        {
            int ends = 0;
            Assert.True(Facade.ShowPopupOverlay(Popup._pInstance!, onFlowEnd: () => ends++));
            Assert.False(Facade.ShowPopupOverlay(Popup._pInstance!, onFlowEnd: () => ends++));
            _host.Advance(0.5);
            Assert.Equal("Menu.Popup", Facade._pCurrentLocation);
            Popup._pInstance!.EndFlow();
            _host.Advance(0.5);
            Assert.Equal(1, ends);
            Assert.False(Facade._pMoreThanOneFlowActive);
            Assert.Equal("Menu", Facade._pCurrentLocation);
        }
    }

    [Fact]
    public void A_common_bar_comes_back_when_the_player_turns_round_on_the_way()
    {
        Start();
        Facade.ShowScreen("Menu", doClearHistory: false);
        _host.Advance(1);
        Facade.ShowScreen("Popup", doClearHistory: false);
        Facade.ShowScreen("Shop", doClearHistory: false);
        _host.Advance(1);
        Assert.True(Shop._pInstance!._pIsShowing && Bar._pInstance!._pIsShowing);
        Assert.Empty(_host.Errors);
    }

    [Fact]
    public void A_layer_that_is_taken_away_and_given_back_at_once_stays()
    {
        Start();
        Facade.ShowScreen("Menu", doClearHistory: false);
        _host.Advance(1);
        Menu._pInstance!.RemoveLayer(Bar._pInstance);
        Menu._pInstance.AddLayer(Bar._pInstance);
        _host.Advance(1);
        Assert.True(Bar._pInstance!._pIsShowing);
    }

    [Fact]
    public void A_popup_that_has_left_does_not_close_the_next_one()
    {
        Start();
        int ends = 0;
        Facade.ShowPopupOverlay(Popup._pInstance!, onFlowEnd: () => ends++);
        _host.Advance(0.5);
        Popup._pInstance!.EndFlow();
        _host.Advance(0.5);
        Popup._pInstance.EndFlow();
        Assert.Equal(1, ends);

        ScreenFlow? reused = null;
        while (Facade.CreateScreenFlow(null) is { } flow)
            reused = flow;
        reused!.ShowScreen(Shop._pInstance);
        _host.Advance(0.5);
        Popup._pInstance.EndFlow();
        _host.Advance(0.5);
        Assert.True(Shop._pInstance!._pIsShowing);
    }

    [Fact]
    public void A_screen_with_a_state_machine_is_there_when_the_machine_has_arrived()
    {
        var page = Building.NewElement("Moving", Place.Fill(), (InterfaceRect)Building.NewCanvas("Stage").Transform);
        page.Object.SetActive(false);
        var shown = new AnimationCondition("SHOW", 1);
        page.Object.Add<StateAnimator>().Machine = new StateMachine("screen")
            .State("Hidden")
            .State("Shown")
            .Transition("Hidden", "Shown", 0.5f, shown)
            .Transition("Shown", "Hidden", 0.5f, shown with { Value = 0 });
        var animator = page.Object.Add<ScreenAnimator>();
        animator._isAutoTweenIn = animator._isAutoTweenOut = true;
        var screen = page.Object.Add<Menu>();

        screen.ShowScreen(null);
        _host.Advance(0.3);
        Assert.True(screen._pIsTweening);
        _host.Advance(0.4);
        Assert.False(screen._pIsTweening);
        screen.ExitScreen(isScreenTransition: false);
        _host.Advance(0.3);
        Assert.True(screen._pIsShowing);
        _host.Advance(0.4);
        Assert.False(screen._pIsShowing);
    }

    [Fact]
    public void Input_stays_blocked_until_the_last_one_gives_it_back()
    {
        Start();
        var (one, other) = (new object(), new object());
        UIInputBlocker.RequestInputBlocked(true, one);
        UIInputBlocker.RequestInputBlocked(true, other);
        UIInputBlocker.RequestInputBlocked(false, one);
        Assert.True(UIInputBlocker._pIsInputBlocked);
        UIInputBlocker.RequestInputBlocked(false, other);
        Assert.False(UIInputBlocker._pIsInputBlocked);
    }

    [Fact]
    public void A_simulated_tap_reaches_only_what_the_player_could_tap()
    {
        Start();
        int taps = 0;
        var page = (InterfaceRect)Building.NewCanvas("page", order: 900).Transform;
        var button = page.Button("button", Place.Centre(100, 100), ShapeStyle.Plain(Color.White), () => taps++);
        SimulateButtonPress.SimulateButtonPressAttempt(button);
        _host.Advance(0.2);
        Assert.Equal(1, taps);
        page.Panel("cover", Place.Fill(), ShapeStyle.Plain(Color.White));
        SimulateButtonPress.SimulateButtonPressAttempt(button);
        _host.Advance(0.2);
        Assert.Equal(1, taps);
        SimulateButtonPress.SimulateButtonPressSuccess(button);
        Assert.Equal(2, taps);
    }
}
