using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.DevTools;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Authoring;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Profiling;
using Quennarvolt.Game.DevTools.Values;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Game.Services.Messages;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.Services;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.DevTools;

public sealed class DeveloperMenuTests : IDisposable
{
    private readonly HeadlessHost _host = new(static () =>
    {
        GameContent.Register();
        DeveloperTools.Register();
    });

    public DeveloperMenuTests() => _host.StartOnHub();

    private static ScreenDeveloper Menu => ScreenDeveloper.Instance!;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void It_completes_the_achievement_that_is_pressed_and_no_other()
    {
        var track = ControllerAchievements.Of(TrackId.VEXHOLT);
        DeveloperPages.Find($"Achievements/{track.All[1].Achievement.Description}")();
        Assert.True(track.All[1].IsReady);
        Assert.Equal(1, track.NumCompleted);
    }

    [Fact]
    public void Who_was_away_for_a_day_finds_its_gift()
    {
        ControllerProgression.SetPlayerLevel(30);
        ControllerDailyLoginRewards.Collect(ControllerDailyLoginRewards.Offer(), default);
        Assert.False(ControllerDailyLoginRewards.IsGiftWaiting);
        DeveloperPages.Find("Time/A day")();
        Assert.True(ControllerDailyLoginRewards.IsGiftWaiting);
    }

    [Fact]
    public void Any_object_is_put_on_the_nearest_road()
    {
        var road = TrackManager.Road!;
        var place = road.WayPoints[40];
        var sign = new SceneObject("Sign").Transform;
        sign.Position = place.Position + place.Right * place.Width * 0.4f + place.UpNormal * 5;
        DeveloperPages.Find("SCENE HIERARCHY/Sign")();
        DeveloperPages.Find("SCENE HIERARCHY/Put it there as it is turned")();
        Assert.Equal(place.Width * 0.4f, Vector3.Distance(place.Position, sign.Position), 1f);
        Assert.Equal(Quaternion.Identity, sign.Rotation);
        DeveloperPages.Find("SCENE HIERARCHY/Put it in the middle, along the road")();
        Assert.Equal(0, Vector3.Distance(place.Position, sign.Position), 1f);
        Assert.Equal(0, Vector3.Distance(place.DirForward, sign.Forward), 0.1f);
    }

    [Fact]
    public void Routes_begin_at_the_ship_in_the_picture_also_when_others_were_plotted()
    {
        Assert.True(_host.AdvanceUntil(static () => GameCameraManager.Instance.OrNone()?.Target.OrNone() is not null));
        for (int i = 0; i < 8; i++)
        {
            DeveloperPages.Find("Routes/Start at the ship in the picture")();
            var start = TrackManager.Road!.EvaluatePositionAtUnit(RowOn<NumberRow>("Routes", "Start").Get(), TrackPathBase.PositionUnits.Distance);
            Assert.Equal(0, Vector3.Distance(start, GameCameraManager.Instance!.Target!.TargetTrans.Position), 60f);
            DeveloperPages.Find("Routes/Plot it beside the last ones")();
            _host.Advance(2);
        }
    }

    [Fact]
    public void The_route_that_was_plotted_last_is_compared_with_the_races()
    {
        foreach (int finish in (int[])[6000, 4500])
        {
            RowOn<NumberRow>("Routes", "Start").Set(1000);
            RowOn<NumberRow>("Routes", "Finish").Set(finish);
            DeveloperPages.Find("Routes/Plot it beside the last ones")();
            Assert.True(_host.AdvanceUntil(static () => World.FindAll<RaceRouteCreationTool>().All(static tool => tool.Plotter!.IsFinished)));
            DeveloperPages.Find("Routes/Compare it with the races")();
            Assert.Equal(finish - 1000, int.Parse(RowOn<ActionRow>("Routes", "Compare it with the races").State().Split(' ')[0]), 500f);
        }
    }

    [Fact]
    public void A_path_on_trial_is_no_road()
    {
        foreach (string button in (string[])["Put them on the nearest road", "Make it from the markers", "Turn it round"])
        {
            DeveloperPages.Find($"Track paths/{button}")();
            Assert.True(_host.AdvanceUntil(static () => World.FindFirst<TrackSegmentPlotter>() is { IsWorking: false }));
        }
        Assert.True(World.FindFirst<TrackSegmentPlotter>()!.NewPath);
        var sign = new SceneObject("Sign");
        DeveloperPages.Find("SCENE HIERARCHY/Sign")();
        for (int i = 0; i < 40; i++)
        {
            sign.Transform.Position = TrackManager.Road!.EvaluatePosition(i * 30.5f) + new Vector3(10, 20, 5);
            DeveloperPages.Find("SCENE HIERARCHY/Put it there as it is turned")();
            Assert.Contains(sign.Get<SnapToTrackPath>()!.TrackPath, TrackManager.Roads);
        }
    }

    [Fact]
    public void The_scenes_are_browsed_from_their_objects_down_to_single_values()
    {
        var engine = new SceneObject("Engine", new SceneObject("aShip").Transform).Add<Engine>();
        PressKey();
        Tap("SCENE HIERARCHY", "aShip", "Engine", "# Engine", "Speeds", "Element 1");
        Assert.Equal("/aShip/Engine/Engine.Speeds[1] (Int32)", Menu.Page.Title());
        Assert.Equal("7", TextOfPage());
        engine.Speeds[1] = 8;
        Tap("Refresh Info");
        Assert.Equal("8", TextOfPage());
        Tap("<--", "The same in all objects");
        Assert.Equal("Engine: ", TextOfPage());
        Tap("...", "<--");
        Assert.Equal("/aShip/Engine/Engine (Engine)", Menu.Page.Title());
        engine.Object.Destroy();
        Tap("Refresh Info");
        Assert.Equal("null", TextOfPage());

        PressKeyToClose();
        PressKey();
        Tap("SCENE HIERARCHY");
        Assert.Equal("SCENE HIERARCHY", Menu.Page.Title());
        Tap("aShip", "[ON]", "^");
        Assert.Equal("SCENE HIERARCHY", Menu.Page.Title());
        Tap("aShip");
        PressKeyToClose();
        PressKey();
        Tap("SCENE HIERARCHY", "[OFF]");
        Assert.Equal("SCENE HIERARCHY: /aShip", Menu.Page.Title());

        static string TextOfPage() => Menu.Page.Groups().SelectMany(static group => group.Rows).OfType<TextRow>().Single().Text;

        void PressKeyToClose()
        {
            _host.Press(Key.DeveloperMenu);
            _host.Advance(0.5);
        }
    }

    [Fact]
    public void A_place_on_a_track_is_told_as_a_waypoint()
    {
        new SceneObject("aSign").Add<SnapToTrackPath>();
        PressKey();
        Tap("SCENE HIERARCHY", "aSign", "# SnapToTrackPath");
        var rows = Menu.Page.Groups().SelectMany(static group => group.Rows).OfType<ActionRow>();
        Assert.StartsWith("waypoint 0", rows.Single(static row => row.Name == "waypointIndex").State());
    }

    [Fact]
    public void An_item_of_the_shop_is_sold_as_the_product_that_is_chosen_for_it()
    {
        var item = GameData.Instance.PremiumStoreData.Items.First(static item => item.ProductId is not null);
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
        DeveloperPages.Find("Services/Messages/Connect it")();
        Assert.NotEqual("", CloudMessages.Token);
        DeveloperPages.Find("Services/Messages/Send it")();
        Assert.Equal(["The cups are open"], received);
    }

    [Fact]
    public void A_made_up_ad_comes_from_the_network_that_is_chosen_for_it()
    {
        foreach (string button in new[] { "Test ads", "Ads that are over at once", "PlacementId/rewarded-video", "Get it from NoAds", "Show it" })
            DeveloperPages.Find($"Services/Ads/{button}")();
        Assert.False(AdFacade.IsShowingFullScreenAd);
        foreach (string button in new[] { "Get it from FakeAds", "Show it" })
            DeveloperPages.Find($"Services/Ads/{button}")();
        Assert.True(AdFacade.IsShowingFullScreenAd);
    }

    [Fact]
    public void The_button_that_led_to_a_page_is_found_again_by_it()
    {
        DeveloperPage[] pages = [new("bug", "A", static () => []), new("bug", "B", static () => []), new("bug", "B", static () => [])];
        DeveloperGroup[] groups = [new("", new ActionRow("B", static () => { })), new("", [.. pages.Select(static (page, i) => new PageRow(page) { State = () => $"{i}" })])];
        Assert.Equal("2", DeveloperGroup.FindButtonTo(pages[2], groups)?.State());
        Assert.Equal("1", DeveloperGroup.FindButtonTo(pages[1] with { IsSingleColumn = true }, groups)?.State());
        Assert.Null(DeveloperGroup.FindButtonTo(new("bug", "C", static () => []), groups));
    }

    [Fact]
    public void Every_page_opens_and_leads_back()
    {
        PressKey();
        Visit(Menu.Page, depth: 0);
        Menu.GoBack();
        _host.Advance(0.2);
        Assert.False(Menu.IsShowing);
        Assert.Empty(_host.Problems);

        // On deeper levels there are thousands of pages of the same kind, which lead in circles.
        void Visit(DeveloperPage page, int depth)
        {
            foreach (var row in page.Groups().SelectMany(group => group.Rows.OfType<PageRow>().Take(depth < 2 ? int.MaxValue : depth < 8 ? 1 : 0)))
            {
                Menu.Open(row.Page);
                _host.Frame();
                Visit(row.Page, depth + 1);
                Menu.GoBack();
                Assert.Same(page, Menu.Page);
            }
        }
    }

    [Fact]
    public void Players_have_no_such_menu()
    {
        using var game = new HeadlessHost(GameContent.Register);
        Assert.DoesNotContain(ScreenTemplates.Samples, static sample => sample.Screen == nameof(ScreenDeveloper));
    }

    [Fact]
    public void A_rank_and_a_race_are_three_taps_away()
    {
        PressKey();
        Tap("Rank", "Rank 6");
        Assert.Equal(6, ControllerProgression.PlayerLevel);
        Assert.False(Menu.IsShowing);
        ScreenFacade.Instance.ShowPopupOverlay(ScreenSettings.Instance);
        PressKey();
        Tap("Races", "Neon Cup", "Gretta");
        Assert.True(_host.AdvanceUntil(static () => ControllerRace.IsRaceInProgress, maxSeconds: 60));
        Assert.False(ScreenSettings.Instance!.IsShowing);
        _host.AssertNoErrors();
    }

    [Theory]
    [InlineData("Boot")]
    [InlineData("SplashScreen")]
    [InlineData("Main")]
    public void The_scenes_of_the_start_lead_into_the_game_again(string scene)
    {
        ProjectGDPRFacade.GiveConsent();
        var hub = ScreenMainUI.Instance!;
        DeveloperPages.Find($"SCENE LOADER/{scene}")();
        Assert.True(_host.AdvanceUntil(() => !hub.IsShowing, maxSeconds: 60));
        Assert.True(_host.AdvanceUntil(static () => ScreenMainUI.Instance is { IsShowing: true, IsTweening: false } && !DefaultSceneLoader.IsLoading, maxSeconds: 60));
        _host.Advance(3);
        Assert.Same(hub, Assert.Single(World.FindAll<ScreenMainUI>()));
        Assert.Single(World.FindAll<Welcome>());
        Assert.Empty(World.FindAll<ScreenSplash>());
        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void The_buttons_fill_the_page_whatever_size_the_window_gets()
    {
        _host.Resize(1920, 1080);
        PressKey();
        foreach (var (width, height) in ((int, int)[])[(720, 1280), (720, 900), (1600, 700)])
        {
            _host.Resize(width, height);
            _host.Advance(0.1);
            var page = Menu.Content.Rect.GetScreenArea();
            var lastInView = Menu.Content.GetAllInChildren<Button>().ElementAt(23).Rect.GetScreenArea();
            Assert.InRange(page.Max.X - lastInView.Max.X, 0, 10);
            Assert.InRange(lastInView.Y - page.Y, 0, 10);
        }
    }

    [Fact]
    public void A_page_stays_scrolled_as_it_is_until_it_shows_something_else()
    {
        var parent = new SceneObject("aParent").Transform;
        for (int i = 0; i < 40; i++)
            _ = new SceneObject($"Child {i}", parent);
        PressKey();
        Tap("SCENE HIERARCHY", "aParent");
        var buttons = Menu.Content.GetAllInChildren<ScrollView>().Last();
        buttons.VerticalPosition = 0.5f;
        Menu.Redraw();
        _host.Frame();
        Assert.Equal(0.5f, Menu.Content.GetAllInChildren<ScrollView>().Last().VerticalPosition, 0.01f);
        Menu.Press(Menu.Page.Groups().SelectMany(static group => group.Rows).OfType<ActionRow>().First(static row => row.Name == "Child 30"));
        _host.Frame();
        Assert.Equal(1, Menu.Content.GetAllInChildren<ScrollView>().Last().VerticalPosition, 0.01f);
    }

    [Theory]
    [InlineData("TrackQuormant")]
    [InlineData("Main")]
    public void The_menu_stays_where_it_is_while_a_scene_is_loaded(string scene)
    {
        PressKey();
        Tap("SCENE LOADER", scene);
        _host.Advance(15);
        Assert.False(DefaultSceneLoader.IsLoading);
        Assert.Equal((true, "SCENE LOADER"), (Menu.IsShowing, Menu.Page.Name));
        _host.Press(Key.DeveloperMenu);
        _host.Advance(0.5);
        Assert.False(Menu.IsShowing);
        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void A_game_that_takes_no_input_says_why_and_goes_on()
    {
        UIInputBlocker.RequestInputBlocked(true, ScreenMainUI.Instance!);
        PressKey();
        Tap("Races");
        Assert.Equal("Races", Menu.Page.Name);
        DeveloperPages.Find("Input/ScreenMainUI")();
        _host.Press(Key.DeveloperMenu);
        _host.Advance(0.5);
        Assert.False(UIInputBlocker.IsInputBlocked);
    }

    [Fact]
    public void A_new_player_begins_with_nothing()
    {
        DeveloperPages.Find("Rank/Rank 6")();
        DeveloperPages.Find("PLAYER PREFS FACADE/DELETE ALL")();
        Assert.True(Application.IsRestarting);
        _host.Restart();
        Assert.Equal(1, ControllerProgression.PlayerLevel);
        Assert.False(ProjectGDPRFacade.HasGivenConsent);
    }

    [Fact]
    public void The_progress_of_a_tester_comes_here_in_a_file()
    {
        DeveloperPages.Find("Rank/Rank 6")();
        DeveloperPages.Find("PLAYER PREFS FACADE/DUMP TO FILE")();
        string progress = File.ReadAllText(PreferenceValues.DumpPath);
        using var other = new HeadlessHost(static () =>
        {
            GameContent.Register();
            DeveloperTools.Register();
        });
        File.WriteAllText(PreferenceValues.DumpPath, progress);
        DeveloperPages.Find("PLAYER PREFS FACADE/Read the file and restart")();
        Assert.True(Application.IsRestarting);
        other.Restart();
        Assert.Equal(6, ControllerProgression.PlayerLevel);
    }

    [Fact]
    public void A_copy_of_the_progress_is_a_game_of_its_own()
    {
        using var claim = DataClaim.Take();
        DeveloperPages.Find("Rank/Rank 6")();
        DeveloperPages.Find("PLAYER PREFS FACADE/Keep a copy of this progress")();
        string copy = Directory.EnumerateDirectories(Path.Combine(_host.DataFolder, "copies")).Single();
        using var later = new HeadlessHost(GameContent.Register, Path.Combine(copy, Path.GetFileName(_host.DataFolder)));
        Assert.Equal(6, ControllerProgression.PlayerLevel);
    }

    [Fact]
    public void Values_change_while_the_game_runs_and_slots_keep_them()
    {
        float usual = GameData.Instance.OfflineEarningsMultiplier;
        PressKey();
        Tap("Values", "Rules", "Rules.OfflineEarningsMultiplier/Field");
        _host.Press(Key.Right);
        _host.Type("5");
        _host.Press(Key.Confirm);
        float changed = GameData.Instance.OfflineEarningsMultiplier;
        Assert.NotEqual(usual, changed);
        Tap("Slot 2", "SAVE");
        Assert.Equal("2", Preferences.GetString("EXDM_RULES_SLOT"));
        Tap("...", "Restore");
        Assert.Equal(usual, GameData.Instance.OfflineEarningsMultiplier);

        _host.Restart();
        _host.StartOnHub();
        Assert.Equal(usual, GameData.Instance.OfflineEarningsMultiplier);
        PressKey();
        Tap("Values", "Rules", "Slot 2", "LOAD");
        Assert.Equal(changed, GameData.Instance.OfflineEarningsMultiplier);

        _host.Restart();
        _host.StartOnHub();
        Assert.Equal(changed, GameData.Instance.OfflineEarningsMultiplier);
    }

    [Fact]
    public void Values_that_the_publisher_has_changed_are_the_usual_ones()
    {
        using var server = new WebServer();
        server.Files["balancing.json"] = """{"GameData":[{"Key":"OE_EM","Value":0.5}]}""";
        var publisher = new PublisherPages { ConfigServer = server.Address };
        using var host = new HeadlessHost(() =>
        {
            GameContent.Register();
            DeveloperTools.Register();
            AssetLibrary.Register(nameof(PublisherPages), () => publisher);
        });
        foreach (bool isWanted in (bool[])[true, false])
        {
            RemoteConfigFacade.IsWanted = isWanted;
            ProjectGDPRFacade.GiveConsent();
            Scenes.Load(StartUpScenes.First);
            Assert.True(host.PlayUntil(static () => ScreenHelper.HudOnTop && !RemoteConfigFacade.IsFetching));
            host.Advance(0.2);
            Assert.Equal("", DeveloperPages.First.Groups().SelectMany(static group => group.Rows).OfType<PageRow>().Single(static row => row.Name == "Values").Page.State());
            Assert.Equal(isWanted ? 0.5f : 0.2f, GameData.Instance.OfflineEarningsMultiplier);
            host.Restart();
        }
    }

    [Fact]
    public void An_open_page_goes_on_with_the_values_of_a_new_object()
    {
        var shown = new FpsSettings { DecimalPlaces = 3 };
        var values = new ExposedValues("Thing", "", () => shown, slotCount: 0);
        DeveloperPages.Register(values.Page);
        DeveloperPages.Updated += values.Watch;
        PressKey();
        OpenPages("Thing");
        shown = new FpsSettings { DecimalPlaces = 4 };
        _host.Frame();
        Assert.Equal("4", Menu.GetAllInChildren<TextField>().Single(static field => field.Object.Path.EndsWith("Thing.DecimalPlaces/Field")).Text);
    }

    [Fact]
    public void A_marked_list_may_grow()
    {
        var team = new Team();
        var values = new ExposedValues("Team", "TEAM", () => team);
        DeveloperPages.Register(values.Page);
        Assert.Equal(0, values.ChangedCount);
        team.Ships.Add(3);
        team.Leader = new FpsSettings();
        PressKey();
        OpenPages("Team");
        Assert.Equal(0, values.ChangedCount);
        Assert.Contains(Menu.Page.Groups().First().Rows, static row => row.Name == "Team.Leader.Colour");
        team.Ships[2] = 4;
        Assert.Equal(1, values.ChangedCount);
        team.Ships.Clear();
        _host.Advance(0.2);
        Assert.Equal(0, values.ChangedCount);
        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void The_display_of_the_frame_rate_has_values_without_slots()
    {
        DeveloperPages.Find("FPS")();
        PressKey();
        OpenPages("FPS position", "Display");
        Tap("Display.DecimalPlaces/Field");
        _host.Press(Key.Right);
        _host.Type("2");
        _host.Press(Key.Confirm);
        Assert.Single(Menu.Page.Groups());
        Assert.Equal("0.00", new DebugFpsDisplay().CurrentFpsString);
    }

    [Fact]
    public void The_frame_rate_goes_to_the_corner_of_a_wide_window()
    {
        _host.Resize(1920, 1080);
        DeveloperPages.Find("FPS")();
        DebugFpsDisplay.TextPosition = DebugFpsDisplay.Anchor.LowerRight;
        _host.Advance(0.1);
        var area = World.FindAll<DebugFpsDisplay>().Single().Text.Rect.GetScreenArea();
        Assert.Equal(1920, area.Max.X, 1f);
        Assert.Equal(0, area.Y, 1f);

        // The panel of the profiler tells it, too.
        DeveloperPages.Find("PROFILER")();
        _host.Advance(0.1);
        Assert.False(World.FindAll<DebugFpsDisplay>().Single().Text.Object.IsActive);
    }

    [Fact]
    public void A_sound_that_is_tried_ends_with_its_page()
    {
        PressKey();
        OpenPages("Sounds", "All sounds");
        DeveloperPages.Find($"Sounds/All sounds/{GlobalDefines.AudioGroupGuiQuickBuy}")();
        _host.Advance(0.2);
        Assert.Contains(SoundFacade.Instance!.PlayingSFX, static sound => sound.Source.IsLooping && sound.Tag == "sample");
        _host.Press(Key.DeveloperMenu);
        _host.Advance(0.5);
        Assert.DoesNotContain(SoundFacade.Instance.PlayingSFX, static sound => sound.Tag == "sample");
    }

    [Fact]
    public void All_values_stand_in_one_list_where_they_can_be_changed()
    {
        DeveloperPages.Find("Values/All in one list")();
        _host.Advance(0.5);
        var rows = ScreenExposedValues.Instance!.GetAllInChildren<ExposedValueRow>();
        var auto = rows.Single(static row => row.TxtName!.Text == "Rules.AutoDeploy");
        bool before = GameData.Instance.AutoDeploy;
        _host.TapAt(Elements.MiddleOf(auto.Toggle!.Rect));
        Assert.Equal(!before, GameData.Instance.AutoDeploy);
        _host.Press(Key.Back);
        _host.Advance(0.5);
        Assert.False(ScreenExposedValues.Instance.IsShowing);
        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void Changed_values_travel_as_one_line()
    {
        Clipboard.Text = """{"DelayBeforeFire": 2.5}""";
        DeveloperPages.Find("Values/Paste JSON")();
        DeveloperPages.Find("Values/Copy changes")();
        DeveloperPages.Find("Values/Rules/Restore")();
        Assert.NotEqual(2.5f, GameData.Instance.DelayBeforeFire);
        DeveloperPages.Find("Values/Paste changes")();
        Assert.Equal(2.5f, GameData.Instance.DelayBeforeFire);
        Assert.EndsWith("#of=Rules;DelayBeforeFire=2.5", Clipboard.Text);
    }

    [Fact]
    public void The_log_file_has_what_any_thread_wrote_since_the_start()
    {
        WriteWhile(static () => Log.Info("Of an earlier start"));
        WriteWhile(static () => Parallel.For(0, 100, static number => Log.Warning($"Line {number}.")));
        Log.Info("Too late");
        string[] records = ReadRecords();
        Assert.Equal(Enumerable.Range(0, 100).Select(static number => $"Line {number}.").Order(), records.Select(static record => record.Split("\r\n")[0]).Where(static record => record.StartsWith("Line")).Order());
        Assert.DoesNotContain("Of an earlier start", records);
        Assert.Contains("Of an earlier start", File.ReadAllText(Path.Combine(_host.DataFolder, "DebugLogBefore.txt")));
        Assert.Equal("External Message Handler destroyed [OnDestroy]", records[^1]);
    }

    [Fact]
    public void The_log_file_tells_where_warnings_and_errors_come_from_and_who_threw_an_exception()
    {
        WriteWhile(static () =>
        {
            Log.Info("Plain");
            Log.Warning("Careful");
            try
            {
                Call();
            }
            catch (InvalidOperationException exception)
            {
                Log.Exception(exception);
            }
        });
        string[] records = ReadRecords();
        Assert.Contains("Plain", records);
        Assert.Matches($@"^Careful\r\n   at {nameof(DeveloperMenuTests)}\.cs:\d+$", records.Single(static record => record.StartsWith("Careful")));
        Assert.Contains($".{nameof(Throw)}()", records.Single(static record => record.StartsWith(nameof(InvalidOperationException))));
    }

    private static void Call() => Throw();

    private static void Throw() => throw new InvalidOperationException("Boom");

    private static string[] ReadRecords() => File.ReadAllText(DebugLogSerializer.FilePath).Split("\r\n\r\n", StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Writes a log file during the call.</summary>
    private void WriteWhile(Action log)
    {
        var file = new SceneObject().Add<DebugLogSerializer>().Object;
        log();
        file.Destroy();
        _host.Frame();
    }

    [Fact]
    public void The_log_buffer_drops_its_oldest_lines_and_reads_across_its_end()
    {
        var buffer = new LogBuffer(sizeBits: 5);
        buffer.Log("0123456789");
        buffer.LogWarning("abcdefghij");
        buffer.LogError("ABCDEFGHIJ");
        Assert.Equal("WARN: abcdefghij\nERROR: ABCDEFGHIJ\n", $"{buffer}");
        buffer.Log(new string('x', 28));
        Assert.Equal(new string('x', 28) + "\n", $"{buffer}");
        buffer.Log(new string('y', 29));
        Assert.Equal("[LogBuffer] message too long", Assert.Single(_host.Errors));
        var log = new LogData(size: 1, shortLength: 10);
        Log.Written += log.Keep;
        buffer.DumpToLog("Before: ", clears: true);
        Assert.Equal(("", $"Before: {new string('x', 28)}"), ($"{buffer}", log.LastLine?.Entry.Message));
    }

    [Fact]
    public void A_crash_leaves_a_report_with_the_last_lines()
    {
        using var report = new CrashReport();
        Log.Warning("The engine is hot");
        report.Write(new InvalidOperationException("Boom"));
        string text = File.ReadAllText(CrashReport.FilePath);
        Assert.Contains("Boom", text);
        Assert.Matches(@"WARN: @[\d.]+: The engine is hot\n$", text);
    }

    [Fact]
    public void The_log_lies_over_the_game()
    {
        DeveloperPages.Find("LOG")();
        Log.Warning("The engine is hot");
        _host.Frame();
        Assert.Equal("The engine is hot", World.FindFirst<LogOverlay>()!.Lines.Last().ShortMessage);
        DeveloperPages.Find("LOG")();
        _host.Frame();
        _host.AssertNoErrors();
    }

    [Fact]
    public void What_the_log_view_keeps_can_be_chosen()
    {
        var log = new LogData(size: 2, shortLength: 6) { LineFilter = static line => line.Message.Contains("ship") };
        List<string> news = [];
        log.LineAdded += line => news.Add($"+{line.ShortMessage}");
        log.LineRemoved += line => news.Add($"-{line.ShortMessage}");
        Log.Written += log.Keep;
        Log.Info("A ship");
        Log.Info("A tree");
        Log.Info("A\nsecond ship");
        Log.Info("Ship 3 is a ship");
        log.IsPaused = true;
        Log.Info("A fourth ship");
        Assert.Equal(["A\nsecond ship", "Ship 3 is a ship"], log.Lines.Select(static line => line.Entry.Message));
        Assert.Equal(["+A ship", "+A seco", "-A ship", "+Ship 3"], news);
    }

    private sealed class Team
    {
        [Expose]
        public List<int> Ships = [1, 2];

        [Expose]
        public FpsSettings? Leader;
    }

    private sealed class Engine : Component
    {
        public readonly int[] Speeds = [5, 7];
    }

    private static T RowOn<T>(string page, string name)
        where T : DeveloperRow =>
        DeveloperPages.First.Groups().SelectMany(static group => group.Rows).OfType<PageRow>().Single(row => row.Name == page).Page.Groups().SelectMany(static group => group.Rows).OfType<T>().Single(row => row.Name == name);

    private void PressKey()
    {
        _host.Press(Key.DeveloperMenu);
        _host.Advance(0.2);
        Assert.True(Menu.IsShowing);
    }

    /// <summary>Also opens those whose buttons lie further down.</summary>
    private void OpenPages(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
            Menu.Open(Menu.Page.Groups().SelectMany(static group => group.Rows).OfType<PageRow>().Single(row => row.Name == name).Page);
        _host.Advance(0.2);
    }

    private void Tap(params ReadOnlySpan<string> buttons)
    {
        foreach (string button in buttons)
        {
            _host.Tap(button);
            _host.Advance(0.2);
        }
    }
}
