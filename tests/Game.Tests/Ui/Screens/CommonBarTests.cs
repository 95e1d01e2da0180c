/*
 * Checks the bars around a menu: the title, the race shown in its place, the settings, and the way
 * back by button or key. The host registers a bare Menu screen, and the constructor loads the
 * scene, adds a BackButton and shows that menu, waiting in between so that each test starts with
 * the menu on show. Menu.GoBack only counts, so going back never leaves the menu, and tests can
 * compare the count. Bar.Setup replaces what the menu gave the bar, including its way back.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class CommonBarTests : IDisposable
{
    private readonly HeadlessHost _host = new(() =>
    {
        GameContent.Register();
        // The menu is registered with an empty builder, as the tests need only its behaviour and
        // the bars. This has to come before the scene is loaded, which adds the registered
        // screens.
        ScreenTemplates.Register<Menu>(ScreenDepth.Menu, (_, _) => { });
        Scenes.Register("Menus", () => ScreenTemplates.AddToScene("Screens"));
    });

    public CommonBarTests()
    {
        Scenes.Load("Menus");
        new SceneObject("Services").Add<BackButton>();
        _host.Advance(2);
        ScreenStack.Instance.ShowScreen("Menu", WayBack.Ends);
        _host.Advance(1);
    }

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    private static ScreenLayerCommon Bar => ScreenLayerCommon.Instance!;

    private sealed class Menu : ScreenMenu<Menu>
    {
        public int Backs;

        protected override string Title => "GARAGE";

        protected override void GoBack() => Backs++;
    }

    [Fact]
    public void A_menu_comes_with_the_players_money_its_title_and_its_way_back()
    {
        Assert.True(ScreenLayerStatsPanel.Instance!.IsShowing);
        Assert.True(ScreenLayerNavigationPanel.Instance!.IsShowing);
        Assert.True(Bar.TitleBar!.IsActive);
        Assert.Equal("GARAGE", Bar.TitleText!.Text);
        _host.Tap("ScreenLayerCommon/Back");
        _host.Press(Key.Back);
        // One step back comes from the tap and one from the key, so both must reach the same
        // GoBack.
        Assert.Equal(2, Menu.Instance!.Backs);
    }

    [Fact]
    public void The_back_key_closes_a_popup_first_and_then_does_what_the_back_button_does()
    {
        int backs = 0;
        // From here a step back raises the local count instead of Menu.Backs.
        Bar.Setup(showBack: true, showSettings: true, "Garage", () => backs++);
        _host.Tap("Settings");
        _host.Advance(1);
        // While the popup takes no input, the key must neither close it nor pass through to the
        // bar behind. The count of 0 further down proves the second part, and also that the key
        // press which closes the popup is used up by it.
        ScreenSettings.Instance!.BlockInput();
        _host.Press(Key.Back);
        _host.Advance(1);
        Assert.True(ScreenSettings.Instance.IsShowing);
        ScreenSettings.Instance.UnblockInput();
        _host.Press(Key.Back);
        _host.Advance(1);
        Assert.False(ScreenSettings.Instance.IsShowing);
        Assert.Equal(0, backs);

        _host.Press(Key.Back);
        _host.Tap("ScreenLayerCommon/Back");
        Assert.Equal(2, backs);

        // Without a back button the key has nothing to do either, so the count stays at 2 and the
        // menu stays open.
        Bar.Setup(showBack: false, showSettings: true, "");
        _host.Press(Key.Back);
        Assert.Equal(2, backs);
        Assert.True(Menu.Instance!.IsShowing);
    }

    [Fact]
    public void The_back_key_does_nothing_until_a_menu_has_come_out_of_a_loading_screen()
    {
        ScreenStack.Instance.ShowScreen<ScreenLoadingGeneric>();
        _host.Advance(2);
        ScreenLayerHexReveal.DoReveal();
        ScreenStack.Instance.ShowScreen("Menu");
        var flow = ScreenStack.Instance.MainScreenFlow;
        // Waiting for the condition rather than a fixed time stops in the short span when the menu
        // is already showing but the flow is still bringing it in. A key pressed then must be
        // ignored, and the same key must work once the transition is over.
        Assert.True(_host.AdvanceUntil(() => flow.IsTransitioningIn && Menu.Instance!.IsShowing));
        _host.Press(Key.Back);
        Assert.Equal(0, Menu.Instance!.Backs);
        Assert.True(_host.AdvanceUntil(() => !flow.IsTransitioning));
        _host.Press(Key.Back);
        Assert.Equal(1, Menu.Instance.Backs);
    }

    [Fact]
    public void A_menu_that_takes_no_input_does_not_go_back_while_the_bars_around_it_go_on()
    {
        // Only the menu is blocked. Its way back stops for both key and button, but the settings
        // button belongs to the bar and still opens its popup.
        Menu.Instance!.BlockInput();
        _host.Press(Key.Back);
        _host.Tap("ScreenLayerCommon/Back");
        Assert.Equal(0, Menu.Instance.Backs);
        _host.Tap("Settings");
        _host.Advance(1);
        Assert.True(ScreenSettings.Instance!.IsShowing);
    }

    [Theory]
    [InlineData("Terms", false)]
    [InlineData("Credits", true)]
    public void Settings_on_their_way_out_open_nothing_but_the_credits(string button, bool opens)
    {
        _host.Tap("Settings");
        _host.Advance(1);
        _host.Tap("ScreenSettings/Popup/Close");
        // The button is tapped while the popup is still leaving, before any time is advanced. The
        // settings must be gone afterwards in both cases.
        Assert.True(ScreenSettings.Instance!.IsLeaving);
        _host.Tap(button);
        _host.Advance(1);
        Assert.Equal((opens, false), (ScreenWallOfTextPopup.Instance!.IsShowing, ScreenSettings.Instance.IsShowing));
    }

    [Fact]
    public void The_current_race_stands_in_place_of_a_title()
    {
        Bar.SetupWithRaceInfoAsTitle(showBack: true, showSettings: false);
        var cup = GameData.Instance.GetCup(CupId.QUORMANT_1)!;
        // The race is chosen after the bar was set up, and the texts are read without another
        // Setup or frame, so the widget has to follow the choice by itself. The same holds for the
        // change of language, which also changes the quotation marks.
        RaceSession.Choose(cup, cup.Races[2], GameModes.GameMode.Championship);
        Assert.Equal(cup.Name.ToUpperInvariant(), Bar.CurrentRace!.Get<CurrentRaceWidget>()!.CupText.Text);
        Assert.Equal($"‘{cup.Races[2].Name}’", Bar.CurrentRace!.Get<CurrentRaceWidget>()!.RaceText.Text);
        LocalisedTexts.Instance.ForceLanguage("DE");
        Assert.Equal($"„{cup.Races[2].Name}“", Bar.CurrentRace!.Get<CurrentRaceWidget>()!.RaceText.Text);

        Bar.Setup(showBack: true, showSettings: false, "Garage");
        Assert.False(Bar.CurrentRace!.IsActive);
    }

    [Fact]
    public void Only_a_title_or_a_race_brings_the_white_bar()
    {
        // An empty title hides the title bar but leaves the back button, as the two are switched
        // separately.
        Bar.Setup(showBack: true, showSettings: true, title: "");
        Assert.Equal((true, false), (Bar.BackButton.Object.IsActive, Bar.TitleBar.IsActive));
        Bar.SetupWithRaceInfoAsTitle(showBack: true, showSettings: true);
        Assert.True(Bar.TitleBar.IsActive);
    }
}
