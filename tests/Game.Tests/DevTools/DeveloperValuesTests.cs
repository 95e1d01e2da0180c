/*
 * Runs the developer menu inside a headless game and checks that values edited there reach the
 * live objects, count as changed, and are kept, restored or copied correctly. Most tests drive the
 * menu by taps and keys or call a page by its path through DeveloperPages.Find, then read GameData
 * or the exposed object directly. Two tests register an ExposedValues page over an object of their
 * own, so that the object can be swapped or changed behind the menu. The game rules, the
 * preferences and the clipboard are shared state, so the order of steps within a test matters.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.DevTools;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Profiling;
using Quennarvolt.Game.DevTools.Values;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.Services;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.DevTools;

public sealed class DeveloperValuesTests : DeveloperTest
{
    /// <summary>
    /// Follows one rule through edit, save, restore and two restarts. The edited number is read
    /// back instead of being written out here, since only its difference from the usual one
    /// matters.
    /// </summary>
    [Fact]
    public void Values_change_while_the_game_runs_and_slots_keep_them()
    {
        float usual = GameData.Instance.OfflineEarningsMultiplier;
        OpenMenu();
        Tap("Values", "Rules", "Rules.OfflineEarningsMultiplier/Field");
        Host.Press(Key.Right);
        Host.Type("5");
        Host.Press(Key.Confirm);
        float changed = GameData.Instance.OfflineEarningsMultiplier;
        Assert.NotEqual(usual, changed);
        // Saving also makes slot 2 the selected one, which is why the preference holds its number.
        Tap("Slot 2", "SAVE");
        Assert.Equal("2", Preferences.GetString("EXDM_RULES_SLOT"));
        // Restoring deselects the slot but leaves what it stores. Hence the first restart begins
        // with the usual value, while loading slot 2 afterwards still brings the edited one.
        Tap("...", "Restore");
        Assert.Equal(usual, GameData.Instance.OfflineEarningsMultiplier);

        Host.Restart();
        Host.StartOnHub();
        Assert.Equal(usual, GameData.Instance.OfflineEarningsMultiplier);
        OpenMenu();
        Tap("Values", "Rules", "Slot 2", "LOAD");
        Assert.Equal(changed, GameData.Instance.OfflineEarningsMultiplier);

        // After an explicit load the slot is selected again, so this restart has to apply it
        // without any tap.
        Host.Restart();
        Host.StartOnHub();
        Assert.Equal(changed, GameData.Instance.OfflineEarningsMultiplier);
    }

    /// <summary>
    /// A value fetched from the server becomes the baseline that changes are measured against. The
    /// page state is therefore empty both when the fetch sets 0.5 and when, without it, the
    /// built-in 0.2 stays.
    /// </summary>
    [Fact]
    public void Values_that_the_publisher_has_changed_are_the_usual_ones()
    {
        // Declared before the host, so it is disposed after it and can answer for as long as the
        // host runs.
        using var server = new WebServer();
        server.Files["balancing.json"] = """{"GameData":[{"Key":"OE_EM","Value":0.5}]}""";
        var publisher = new PublisherPages { ConfigServer = server.Address };
        // This test builds its own host because the publisher's pages, with the server's address,
        // have to be registered during set-up.
        using var host = new HeadlessHost(() =>
        {
            GameContent.Register();
            DeveloperTools.Register();
            AssetLibrary.Register(nameof(PublisherPages), () => publisher);
        });
        foreach (bool isWanted in (bool[])[true, false])
        {
            // The choice and the consent have to be in place before the first scene loads, as the
            // start-up that follows decides whether to fetch.
            RemoteConfig.IsWanted = isWanted;
            DataConsent.GiveConsent();
            Scenes.Load(StartUpScenes.First);
            // Waits for both the hub and the end of the fetch; reading earlier could still see 0.2
            // in the first round.
            Assert.True(host.PlayUntil(static () => ScreenStack.IsHubUncovered && !RemoteConfig.IsFetching));
            host.Advance(0.2);
            Assert.Equal(
                "",
                DeveloperPages.RowsOf(DeveloperPages.First).OfType<PageRow>().Single(static row => row.Name == "Values").Page.State()
            );
            Assert.Equal(isWanted ? 0.5f : 0.2f, GameData.Instance.OfflineEarningsMultiplier);
            host.Restart();
        }
    }

    /// <summary>
    /// The page asks for its object through the delegate, which captures the variable and not the
    /// object. Assigning a new object to the variable is thus enough to make the open field go from
    /// 3 to 4 within one frame.
    /// </summary>
    [Fact]
    public void An_open_page_goes_on_with_the_values_of_a_new_object()
    {
        var shown = new FpsSettings { DecimalPlaces = 3 };
        var values = new ExposedValues("Thing", "", () => shown, slotCount: 0);
        DeveloperPages.Register(values.Page);
        DeveloperPages.Updated += values.Watch;
        OpenMenu();
        OpenPages("Thing");
        shown = new FpsSettings { DecimalPlaces = 4 };
        Host.Frame();
        Assert.Equal(
            "4",
            Menu.GetAllInChildren<TextField>().Single(static field => field.Object.Path.EndsWith("Thing.DecimalPlaces/Field")).Text
        );
    }

    /// <summary>
    /// Entries that appear later are taken up with the value they have when first seen, so growth
    /// alone is no change.
    /// </summary>
    [Fact]
    public void A_marked_list_may_grow()
    {
        var team = new Team();
        var values = new ExposedValues("Team", "TEAM", () => team);
        DeveloperPages.Register(values.Page);
        // Reading the count here, before the additions, makes the page know the object with two
        // ships and no leader.
        Assert.Equal(0, values.ChangedCount);
        team.Ships.Add(3);
        team.Leader = new FpsSettings();
        OpenMenu();
        OpenPages("Team");
        Assert.Equal(0, values.ChangedCount);
        Assert.Contains(Menu.Page.Groups().First().Rows, static row => row.Name == "Team.Leader.Color");
        // The third ship was first seen as 3, so 4 counts as one change and restoring gives 3
        // back.
        team.Ships[2] = 4;
        Assert.Equal(1, values.ChangedCount);
        DeveloperPages.Find("Team/Restore")();
        Assert.Equal([1, 2, 3], team.Ships);
        // Entries that vanish must neither stay counted as changed nor cause a logged problem.
        team.Ships.Clear();
        Host.Advance(0.2);
        Assert.Equal(0, values.ChangedCount);
        Assert.Empty(Host.Problems);
    }

    /// <summary>
    /// Without slots the page consists of a single group. The new display shows two decimals, so
    /// the edited setting is shared and not bound to one display.
    /// </summary>
    [Fact]
    public void The_display_of_the_frame_rate_has_values_without_slots()
    {
        DeveloperPages.Find("FPS")();
        OpenMenu();
        OpenPages("FPS position", "Display");
        Tap("Display.DecimalPlaces/Field");
        Host.Press(Key.Right);
        Host.Type("2");
        Host.Press(Key.Confirm);
        Assert.Single(Menu.Page.Groups());
        Assert.Equal("0.00", new DebugFpsDisplay().CurrentFpsString);
    }

    [Fact]
    public void All_values_stand_in_one_list_where_they_can_be_changed()
    {
        DeveloperPages.Find("Values/All in one list")();
        Host.Advance(0.5);
        // Rows are looked up by their full path, page name included. The half second before lets
        // the screen open, and the one after Back lets it close.
        var rows = ScreenExposedValues.Instance!.GetAllInChildren<ExposedValueRow>();
        var auto = rows.Single(static row => row.NameText!.Text == "Rules.AutoDeploy");
        bool before = GameData.Instance.AutoDeploy;
        Host.TapAt(Elements.MiddleOf(auto.Toggle!.Rect));
        Assert.Equal(!before, GameData.Instance.AutoDeploy);
        Host.Press(Key.Back);
        Host.Advance(0.5);
        Assert.False(ScreenExposedValues.Instance.IsShowing);
        Assert.Empty(Host.Problems);
    }

    /// <summary>
    /// Goes round through the clipboard: JSON sets 2.5, copying replaces the clipboard text with
    /// the compact line, and pasting that line sets 2.5 again.
    /// </summary>
    [Fact]
    public void Changed_values_travel_as_one_line()
    {
        Clipboard.Text = """{"DelayBeforeFire": 2.5}""";
        DeveloperPages.Find("Values/Paste JSON")();
        DeveloperPages.Find("Values/Copy changes")();
        DeveloperPages.Find("Values/Rules/Restore")();
        // Proves that restoring worked; otherwise the last paste could do nothing and the test
        // would still pass.
        Assert.NotEqual(2.5f, GameData.Instance.DelayBeforeFire);
        DeveloperPages.Find("Values/Paste changes")();
        Assert.Equal(2.5f, GameData.Instance.DelayBeforeFire);
        Assert.EndsWith("#of=Rules;DelayBeforeFire=2.5", Clipboard.Text);
    }

    private sealed class Team
    {
        [Expose]
        public List<int> Ships = [1, 2];

        /// <summary>
        /// Null at first, so its inner values, such as the color, get rows only once an object is
        /// assigned.
        /// </summary>
        [Expose]
        public FpsSettings? Leader;
    }
}
