/*
 * Drives the developers' menu as a developer would: the base class starts the game on the hub,
 * OpenMenu and CloseMenu press the key, and Tap presses buttons by their names, one page after the
 * other. DeveloperPages.Find takes a path of names instead and returns the action of the last
 * button, which works without an open menu. The checks read Menu.Page and its rows, or the state
 * of the game that a button has changed.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.DevTools;

public sealed class DeveloperMenuTests : DeveloperTest
{
    [Fact]
    public void The_scenes_are_browsed_from_their_objects_down_to_single_values()
    {
        // The ship is the parent of the object that carries the component, so the path to the
        // value runs through both.
        var engine = new SceneObject("Engine", new SceneObject("aShip").Transform).Add<Engine>();
        OpenMenu();
        Tap("SCENE HIERARCHY", "aShip", "Engine", "# Engine", "Speeds", "Element 1");
        Assert.Equal("/aShip/Engine/Engine.Speeds[1] (Int32)", Menu.Page.Title());
        Assert.Equal("7", TextOfPage());
        // The array is changed behind the menu's back, and the page has to read it anew when it is
        // refreshed.
        engine.Speeds[1] = 8;
        Tap("Refresh Info");
        Assert.Equal("8", TextOfPage());
        Tap("<--", "The same in all objects");
        Assert.Equal("Engine: ", TextOfPage());
        Tap("...", "<--");
        Assert.Equal("/aShip/Engine/Engine (Engine)", Menu.Page.Title());
        // The page outlives the component it shows and must say "null" instead of failing.
        engine.Object.Destroy();
        Tap("Refresh Info");
        Assert.Equal("null", TextOfPage());

        // The hierarchy comes back to the object that was looked at last. Engine is destroyed by
        // now, so it begins at the top. Later aShip is still there, so the same button leads
        // straight to it.
        CloseMenu();
        OpenMenu();
        Tap("SCENE HIERARCHY");
        Assert.Equal("SCENE HIERARCHY", Menu.Page.Title());
        Tap("aShip", "[ON]", "^");
        Assert.Equal("SCENE HIERARCHY", Menu.Page.Title());
        Tap("aShip");
        CloseMenu();
        OpenMenu();
        // "[ON]" switched the ship off above, so its button reads "[OFF]" now. An object that is
        // switched off is still remembered.
        Tap("SCENE HIERARCHY", "[OFF]");
        Assert.Equal("SCENE HIERARCHY: /aShip", Menu.Page.Title());

        // Single makes this fail on a page with no text row or with several.
        static string TextOfPage() => DeveloperPages.RowsOf(Menu.Page).OfType<TextRow>().Single().Text;
    }

    [Fact]
    public void A_place_on_a_track_is_told_as_a_waypoint()
    {
        new SceneObject("aSign").Add<SnapToTrackPath>();
        OpenMenu();
        Tap("SCENE HIERARCHY", "aSign", "# SnapToTrackPath");
        var rows = DeveloperPages.RowsOf(Menu.Page).OfType<ActionRow>();
        Assert.StartsWith("waypoint 0", rows.Single(static row => row.Name == "waypointIndex").State());
    }

    [Fact]
    public void The_button_that_led_to_a_page_is_found_again_by_it()
    {
        // Two pages share the name "B", so a search by name alone could not tell button 1 from
        // button 2. The action row named "B" leads to no page and must not be taken for one.
        DeveloperPage[] pages = [new("bug", "A", static () => []), new("bug", "B", static () => []), new("bug", "B", static () => [])];
        DeveloperGroup[] groups =
        [
            new("", new ActionRow("B", static () => { })),
            new("", [.. pages.Select(static (page, i) => new PageRow(page) { State = () => $"{i}" })]),
        ];
        Assert.Equal("2", DeveloperGroup.FindButtonTo(pages[2], groups)?.State());
        // A copy with another layout must still lead to the button of the page it was made from.
        Assert.Equal("1", DeveloperGroup.FindButtonTo(pages[1] with { IsSingleColumn = true }, groups)?.State());
        Assert.Null(DeveloperGroup.FindButtonTo(new("bug", "C", static () => []), groups));
    }

    [Fact]
    public void Every_page_opens_and_leads_back()
    {
        OpenMenu();
        Visit(Menu.Page, depth: 0);
        // Each visit has gone back to where it came from, so this last step leaves the first page
        // and thereby closes the menu.
        Menu.GoBack();
        Host.Advance(0.2);
        Assert.False(Menu.IsShowing);
        Assert.Empty(Host.Problems);

        // On deeper levels there are thousands of pages of the same kind, which lead in circles.
        void Visit(DeveloperPage page, int depth)
        {
            // At depths 0 and 1 all page rows are followed, from 2 to 7 just the first of each
            // group, and from 8 on none, which ends the recursion.
            foreach (
                var row in page.Groups()
                    .SelectMany(group =>
                        group
                            .Rows.OfType<PageRow>()
                            .Take(
                                depth < 2 ? int.MaxValue
                                : depth < 8 ? 1
                                : 0
                            )
                    )
            )
            {
                Menu.Open(row.Page);
                // The frame lets the page be drawn, so that trouble in drawing it shows up in
                // Host.Problems at the end.
                Host.Frame();
                Visit(row.Page, depth + 1);
                Menu.GoBack();
                Assert.Same(page, Menu.Page);
            }
        }
    }

    [Fact]
    public void Players_have_no_such_menu()
    {
        // This second host registers the game without the developers' tools, unlike the one of the
        // base class, and the static list of samples is read after that.
        using var game = new HeadlessHost(GameContent.Register);
        Assert.DoesNotContain(ScreenTemplates.Samples, static sample => sample.Screen == nameof(ScreenDeveloper));
    }

    [Fact]
    public void A_rank_and_a_race_are_three_taps_away()
    {
        OpenMenu();
        Tap("Rank", "Rank 6");
        Assert.Equal(6, PilotProgress.PlayerLevel);
        Assert.False(Menu.IsShowing);
        // The popup is left open on purpose: starting a race from the menu has to close it.
        ScreenStack.Instance.ShowPopupOverlay(ScreenSettings.Instance);
        OpenMenu();
        Tap("Races", "Neon Cup", "Gretta");
        Assert.True(Host.AdvanceUntil(static () => RaceSession.IsRaceInProgress, maxSeconds: 60));
        Assert.False(ScreenSettings.Instance!.IsShowing);
        Host.AssertNoErrors();
    }

    [Fact]
    public void A_script_that_names_a_wrong_button_is_told_the_right_ones() =>
        Assert.Contains(", Rank 6, ", Assert.Throws<ArgumentException>(static () => DeveloperPages.Find("Rank/Rnak 6")).Message);

    [Theory]
    [InlineData("Boot")]
    [InlineData("SplashScreen")]
    [InlineData("Main")]
    public void The_scenes_of_the_start_lead_into_the_game_again(string scene)
    {
        DataConsent.GiveConsent();
        var hub = ScreenMainUI.Instance!;
        DeveloperPages.Find($"SCENE LOADER/{scene}")();
        // The old hub has to disappear first. Otherwise the next wait would be over at once,
        // because that hub is still showing.
        Assert.True(Host.AdvanceUntil(() => !hub.IsShowing, maxSeconds: 60));
        Assert.True(
            Host.AdvanceUntil(
                static () => ScreenMainUI.Instance is { IsShowing: true, IsTweening: false } && !DefaultSceneLoader.IsLoading,
                maxSeconds: 60
            )
        );
        // A second hub or a splash screen that arrives late would still be caught after these
        // seconds.
        Host.Advance(3);
        Assert.Same(hub, Assert.Single(World.FindAll<ScreenMainUI>()));
        Assert.Single(World.FindAll<Welcome>());
        Assert.Empty(World.FindAll<ScreenSplash>());
        Assert.Empty(Host.Problems);
    }

    [Fact]
    public void The_buttons_fill_the_page_whatever_size_the_window_gets()
    {
        Host.Resize(1920, 1080);
        OpenMenu();
        foreach (var (width, height) in ((int, int)[])[(720, 1280), (720, 900), (1600, 700)])
        {
            Host.Resize(width, height);
            Host.Advance(0.1);
            var page = Menu.Content.Rect.GetScreenArea();
            // The 24th button is the last one in view at each of these sizes. Its right and lower
            // edges may stay at most 10 away from those of the page.
            var lastInView = Menu.Content.GetAllInChildren<Button>().ElementAt(23).Rect.GetScreenArea();
            Assert.InRange(page.Max.X - lastInView.Max.X, 0, 10);
            Assert.InRange(lastInView.Y - page.Y, 0, 10);
        }
    }

    [Fact]
    public void A_page_stays_scrolled_as_it_is_until_it_shows_something_else()
    {
        var parent = new SceneObject("aParent").Transform;
        // With 40 children the list is longer than the page, so there is something to scroll.
        for (int i = 0; i < 40; i++)
            _ = new SceneObject($"Child {i}", parent);
        OpenMenu();
        Tap("SCENE HIERARCHY", "aParent");
        var buttons = Menu.Content.GetAllInChildren<ScrollView>().Last();
        buttons.VerticalPosition = 0.5f;
        Menu.Redraw();
        Host.Frame();
        // The scroll view is looked up again, so the check holds even if redrawing has put a new
        // one in its place.
        Assert.Equal(0.5f, Menu.Content.GetAllInChildren<ScrollView>().Last().VerticalPosition, 0.01f);
        // The row is pressed directly because a tap by name needs its button in view. The page of
        // the child is another one, so its list begins at 1 again.
        Menu.Press(DeveloperPages.RowsOf(Menu.Page).OfType<ActionRow>().First(static row => row.Name == "Child 30"));
        Host.Frame();
        Assert.Equal(1, Menu.Content.GetAllInChildren<ScrollView>().Last().VerticalPosition, 0.01f);
    }

    [Theory]
    [InlineData("TrackQuormant")]
    [InlineData("Main")]
    public void The_menu_stays_where_it_is_while_a_scene_is_loaded(string scene)
    {
        OpenMenu();
        Tap("SCENE LOADER", scene);
        Host.Advance(15);
        Assert.False(DefaultSceneLoader.IsLoading);
        Assert.Equal((true, "SCENE LOADER"), (Menu.IsShowing, Menu.Page.Name));
        CloseMenu();
        Assert.False(Menu.IsShowing);
        Assert.Empty(Host.Problems);
    }

    [Fact]
    public void A_game_that_takes_no_input_says_why_and_goes_on()
    {
        // The hub is named as the one who blocks the input. The menu must still take taps, and its
        // page "Input" offers a button by the name of the blocker, which lifts the block.
        UIInputBlocker.RequestInputBlocked(true, ScreenMainUI.Instance!);
        OpenMenu();
        Tap("Races");
        Assert.Equal("Races", Menu.Page.Name);
        DeveloperPages.Find("Input/ScreenMainUI")();
        CloseMenu();
        Assert.False(UIInputBlocker.IsInputBlocked);
    }

    private sealed class Engine : Component
    {
        public readonly int[] Speeds = [5, 7];
    }
}
