/*
 * Presses buttons of the developers' menu by their paths and checks what they do to the game
 * itself: progress, money, races, tracks, services, sounds and saved data. DeveloperPages.Find
 * returns the action of a button, hence the second pair of parentheses that calls it, while RowOn
 * returns the row, for tests that set a value or read a state. Presses build on each other, since
 * later buttons work with the object or option chosen before. Where a button asks for a restart,
 * the test has to carry it out through the host.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Authoring;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Profiling;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Messages;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.DevTools;

/// <summary>What the pages of the developers' menu do.</summary>
public sealed class DeveloperPagesTests : DeveloperTest
{
    [Fact]
    public void The_achievement_that_is_pressed_is_completed_and_no_other()
    {
        var track = AllAchievements.Of(TrackId.VEXHOLT);
        DeveloperPages.Find($"Achievements/{track.All[1].Achievement.Description}")();
        Assert.True(track.All[1].IsReady);
        // One completed achievement in all means that the press on the second one touched no
        // other.
        Assert.Equal(1, track.NumCompleted);
    }

    [Fact]
    public void Who_was_away_for_a_day_finds_its_gift()
    {
        PilotProgress.SetPlayerLevel(30);
        // The gift of today is taken first, so a gift that waits afterwards can come only from the
        // day that the button lets pass.
        DailyGifts.Collect(DailyGifts.Offer(), default);
        Assert.False(DailyGifts.IsGiftWaiting);
        DeveloperPages.Find("Time/A day")();
        Assert.True(DailyGifts.IsGiftWaiting);
    }

    [Fact]
    public void A_start_can_be_made_perfect_as_long_as_the_racers_wait_for_it()
    {
        // This option has to be on before the race begins, as the panel is shown during the intro.
        DeveloperPages.Find("Races/Shown at each start")();
        DeveloperPages.Find("Races/Neon Cup/Gretta")();
        Assert.True(Host.AdvanceUntil(static () => RaceSession.Round is { State: Round.RoundState.Intro }));
        // One frame more lets the panel appear before its toggle is tapped.
        Host.Frame();
        Host.Tap("Perfect start/Player/Toggle");
        Assert.Equal((true, false), (RaceSession.Round!.PerfectPlayer, RaceSession.Round.PerfectOpponent));
        Assert.True(Host.AdvanceUntil(static () => RaceSession.Round.State == Round.RoundState.Racing));
        Host.Frame();
        Assert.False(World.FindFirst<PerfectStartPanel>()!.Panel.IsActive);
    }

    [Fact]
    public void The_test_of_blueprints_tells_whole_milliseconds()
    {
        // 1000 objects in 100 rounds are 100,000 in all, enough work for a whole millisecond. The
        // pattern wants a first digit from 1 to 9, so "0ms" would fail.
        RowOn<NumberRow>("BLUEPRINTS", "Objects").Set(1000);
        RowOn<NumberRow>("BLUEPRINTS", "Iterations").Set(100);
        DeveloperPages.Find("BLUEPRINTS/Test")();
        Assert.Matches("^[1-9][0-9]*ms$", RowOn<ActionRow>("BLUEPRINTS", "Test").State());
    }

    [Fact]
    public void Any_object_is_put_on_the_nearest_road()
    {
        var road = TrackRoads.Road!;
        var place = road.WayPoints[40];
        var sign = new SceneObject("Sign").Transform;
        // The sign begins 0.4 of the width to the right of the middle and 5 above the road.
        sign.Position = place.Position + place.Right * place.Width * 0.4f + place.UpNormal * 5;
        // This press only chooses the sign. The paths below begin at "SCENE HIERARCHY" again and
        // find the buttons of the sign, because the hierarchy stays with the chosen object.
        DeveloperPages.Find("SCENE HIERARCHY/Sign")();
        DeveloperPages.Find("SCENE HIERARCHY/Put it there as it is turned")();
        // Only the height is lost: the distance to the middle is again 0.4 of the width, and the
        // rotation is as it was.
        Assert.Equal(place.Width * 0.4f, Vector3.Distance(place.Position, sign.Position), 1f);
        Assert.Equal(Quaternion.Identity, sign.Rotation);
        DeveloperPages.Find("SCENE HIERARCHY/Put it in the middle, along the road")();
        Assert.Equal(0, Vector3.Distance(place.Position, sign.Position), 1f);
        Assert.Equal(0, Vector3.Distance(place.DirForward, sign.Forward), 0.1f);
    }

    [Fact]
    public void Routes_begin_at_the_ship_in_the_picture_also_when_others_were_plotted()
    {
        // A route can start at the ship in the picture only when the camera has a target.
        Assert.True(Host.AdvanceUntil(static () => SceneCameras.Instance.OrNone()?.Target.OrNone() is not null));
        // Each round plots one more route, and the start must still follow the target of the
        // camera, not one of the routes plotted earlier.
        for (int i = 0; i < 8; i++)
        {
            DeveloperPages.Find("Routes/Start at the ship in the picture")();
            // The start is given as a distance along the road, so it is turned into a position
            // before it is compared with the ship. 60 is the tolerance.
            var start = TrackRoads.Road!.EvaluatePositionAtUnit(
                RowOn<NumberRow>("Routes", "Start").Get(),
                TrackPathBase.PositionUnits.Distance
            );
            Assert.Equal(0, Vector3.Distance(start, SceneCameras.Instance!.Target!.TargetTrans.Position), 60f);
            DeveloperPages.Find("Routes/Plot it beside the last ones")();
            Host.Advance(2);
        }
    }

    [Fact]
    public void The_route_that_was_plotted_last_is_compared_with_the_races()
    {
        // The routes are 5000 and 3500 long. They differ by 1500, three times the tolerance of
        // 500, so the second round fails if the first route is still the one compared.
        foreach (int finish in (int[])[6000, 4500])
        {
            RowOn<NumberRow>("Routes", "Start").Set(1000);
            RowOn<NumberRow>("Routes", "Finish").Set(finish);
            DeveloperPages.Find("Routes/Plot it beside the last ones")();
            // The route of the first round stays beside the new one, so the wait is for the
            // plotters of both.
            Assert.True(
                Host.AdvanceUntil(static () => World.FindAll<RaceRouteCreationTool>().All(static tool => tool.Plotter!.IsFinished))
            );
            DeveloperPages.Find("Routes/Compare it with the races")();
            Assert.Equal(finish - 1000, int.Parse(RowOn<ActionRow>("Routes", "Compare it with the races").State().Split(' ')[0]), 500f);
        }
    }

    [Fact]
    public void A_path_on_trial_is_no_road()
    {
        // The order matters: the markers must lie on the road before a path is made from them, and
        // there must be a path before it can be turned round. Each step waits until the plotter
        // has stopped working.
        foreach (string button in (string[])["Put them on the nearest road", "Make it from the markers", "Turn it round"])
        {
            DeveloperPages.Find($"Track paths/{button}")();
            Assert.True(Host.AdvanceUntil(static () => World.FindFirst<TrackSegmentPlotter>() is { IsWorking: false }));
        }
        Assert.True(World.FindFirst<TrackSegmentPlotter>()!.NewPath);
        var sign = new SceneObject("Sign");
        DeveloperPages.Find("SCENE HIERARCHY/Sign")();
        // The 40 places are 30.5 apart and reach 39 * 30.5 = 1189.5 along the road, each shifted
        // off it. At none of them may the sign land on the path on trial.
        for (int i = 0; i < 40; i++)
        {
            sign.Transform.Position = TrackRoads.Road!.EvaluatePosition(i * 30.5f) + new Vector3(10, 20, 5);
            DeveloperPages.Find("SCENE HIERARCHY/Put it there as it is turned")();
            Assert.Contains(sign.Get<SnapToTrackPath>()!.TrackPath, TrackRoads.Roads);
        }
    }

    [Fact]
    public void An_item_of_the_shop_is_sold_as_the_product_that_is_chosen_for_it()
    {
        // An item without a product would make the first check below pass without any press.
        var item = GameData.Instance.PremiumStoreData.Items.First(static item => item.ProductId is not null);
        // The product is remembered here, since the next press takes it away from the item.
        var (page, product) = ($"Services/Shop for money/{item.Name}/ProductId", item.ProductId);
        DeveloperPages.Find($"{page}/(none)")();
        Assert.Null(item.ProductId);
        DeveloperPages.Find($"{page}/{product}")();
        Assert.Equal(product, item.ProductId);
    }

    [Fact]
    public void A_made_up_service_brings_messages()
    {
        List<string> received = [];
        CloudMessages.Received += message => received.Add(message.Body);
        // The service is connected before the message is sent, and its token must be there by
        // then.
        DeveloperPages.Find("Services/Messages/Connect it")();
        Assert.NotEqual("", CloudMessages.Token);
        DeveloperPages.Find("Services/Messages/Send it")();
        Assert.Equal(["The cups are open"], received);
    }

    [Fact]
    public void A_made_up_ad_comes_from_the_network_that_is_chosen_for_it()
    {
        foreach (
            string button in new[] { "Test ads", "Ads that are over at once", "PlacementId/rewarded-video", "Get it from NoAds", "Show it" }
        )
            DeveloperPages.Find($"Services/Ads/{button}")();
        Assert.False(AdSystems.IsShowingFullScreenAd);
        // The choices of the first round stay in force. Only the network changes, from NoAds to
        // FakeAds, so that is what decides whether an ad is shown.
        foreach (string button in new[] { "Get it from FakeAds", "Show it" })
            DeveloperPages.Find($"Services/Ads/{button}")();
        Assert.True(AdSystems.IsShowingFullScreenAd);
    }

    [Fact]
    public void A_new_player_begins_with_nothing()
    {
        // The rank is raised first, so that there is some progress to lose.
        DeveloperPages.Find("Rank/Rank 6")();
        DeveloperPages.Find("PLAYER PREFS FACADE/DELETE ALL")();
        Assert.True(Application.IsRestarting);
        // The button only asks for a restart. The host carries it out, and the values are read
        // from the new start.
        Host.Restart();
        Assert.Equal(1, PilotProgress.PlayerLevel);
        Assert.False(DataConsent.HasGivenConsent);
    }

    [Theory]
    [InlineData("DUMP TO FILE", "Read the file and restart")]
    [InlineData("Groups/global/Copy", "Groups/global/Paste and restart")]
    public void The_progress_of_a_tester_takes_the_place_of_the_one_here(string export, string import)
    {
        DeveloperPages.Find("Rank/Rank 6")();
        double coins = Wallet.Coins;
        DeveloperPages.Find($"PLAYER PREFS FACADE/{export}")();
        // One way of export goes through a file, the other through the clipboard. Both texts are
        // kept before the second host exists, and an absent file counts as empty.
        string file = File.Exists(PreferenceValues.DumpPath) ? File.ReadAllText(PreferenceValues.DumpPath) : "";
        string clipboard = Clipboard.Text;

        using var other = new HeadlessHost(RegisterAll);
        other.StartOnHub();
        // The other game gets a fortune and three keys of its own. As no keys are expected at the
        // end, the import has to replace the progress and not merge with it.
        Wallet.CoinsAdd(1e9, Wallet.CurrencySource.DEBUG);
        Wallet.PrinterKeyAdd(Rarity.EPIC, 3);
        File.WriteAllText(PreferenceValues.DumpPath, file);
        Clipboard.Text = clipboard;
        DeveloperPages.Find($"PLAYER PREFS FACADE/{import}")();
        Assert.True(Application.IsRestarting);
        // The old game runs on for two seconds before it restarts, and the imported progress must
        // survive that.
        other.Advance(2);
        other.Restart();
        Assert.Equal((6, coins, 0), (PilotProgress.PlayerLevel, Wallet.Coins, Wallet.GetNumPrinterKeys(Rarity.EPIC)));
    }

    [Fact]
    public void A_copy_of_the_progress_is_a_game_of_its_own()
    {
        using var claim = DataClaim.Take();
        DeveloperPages.Find("Rank/Rank 6")();
        DeveloperPages.Find("PLAYER PREFS FACADE/Keep a copy of this progress")();
        // Single also checks that one press made exactly one copy.
        string copy = Directory.EnumerateDirectories(Path.Combine(Host.DataFolder, "copies")).Single();
        // The copy holds a folder with the same name as the data folder. A host that begins on it
        // reads the rank from there.
        using var later = new HeadlessHost(GameContent.Register, Path.Combine(copy, Path.GetFileName(Host.DataFolder)));
        Assert.Equal(6, PilotProgress.PlayerLevel);
    }

    [Fact]
    public void The_frame_rate_goes_to_the_corner_of_a_wide_window()
    {
        Host.Resize(1920, 1080);
        DeveloperPages.Find("FPS")();
        DebugFpsDisplay.TextPosition = DebugFpsDisplay.Anchor.LowerRight;
        Host.Advance(0.1);
        var area = World.FindAll<DebugFpsDisplay>().Single().Text.Rect.GetScreenArea();
        Assert.Equal(1920, area.Max.X, 1f);
        // Y counts from the lower edge, so 0 is the bottom of the window.
        Assert.Equal(0, area.Y, 1f);

        // The panel of the profiler tells it, too.
        DeveloperPages.Find("PROFILER")();
        Host.Advance(0.1);
        // The display still exists, but its text is switched off while the profiler is open.
        Assert.False(World.FindAll<DebugFpsDisplay>().Single().Text.Object.IsActive);
    }

    [Fact]
    public void A_sound_that_is_tried_ends_with_its_page()
    {
        OpenMenu();
        OpenPages("Sounds", "All sounds");
        DeveloperPages.Find($"Sounds/All sounds/{SoundGroups.GuiQuickBuy}")();
        Host.Advance(0.2);
        // A looping sound does not end by itself, so if it is gone below, closing the menu has
        // stopped it.
        Assert.Contains(SoundSystem.Instance!.PlayingSFX, static sound => sound.Source.IsLooping && sound.Tag == "sample");
        CloseMenu();
        Assert.DoesNotContain(SoundSystem.Instance.PlayingSFX, static sound => sound.Tag == "sample");
    }

    [Fact]
    public void Bars_that_a_picture_was_taken_without_come_back()
    {
        var hub = ScreenMainUI.Instance!;
        // The layers are copied into an array, because the list of the hub itself is empty while
        // the bars are off.
        ScreenBase[] bars = [.. hub.Layers];
        Assert.NotEmpty(bars);
        RowOn<FlagRow>("Screens", "Bars of the screen below").Set(false);
        Assert.Empty(hub.Layers);
        RowOn<FlagRow>("Screens", "Bars of the screen below").Set(true);
        Assert.Equal(bars, hub.Layers);
    }

    /// <summary>
    /// Looks for the page among the rows of the first page and then for a row of type T on it.
    /// Single throws if a name is not there or occurs twice, so a renamed button fails at once.
    /// </summary>
    private static T RowOn<T>(string page, string name)
        where T : DeveloperRow =>
        DeveloperPages
            .RowsOf(DeveloperPages.RowsOf(DeveloperPages.First).OfType<PageRow>().Single(row => row.Name == page).Page)
            .OfType<T>()
            .Single(row => row.Name == name);
}
