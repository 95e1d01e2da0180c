using Quennarvolt.Content.Sound;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Content.Ui.Loading;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Analytics;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Statistics;
using Quennarvolt.Game.Tutorials.Comics;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Tutorials.Hints;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.App;

/// <summary>
/// How the game comes up: the boot scene decides between the splash screen of the first run and the main scene, whose
/// start-up jobs run in the order of their numbers and end on the merge track.
/// </summary>
public static class StartUpScenes
{
    public const string First = "Boot";

    public static IReadOnlyList<string> Names { get; } = [First, SceneNames.SplashScreen, SceneNames.Main];

    /// <summary>
    /// True once the main scene was loaded. Its services stay, so from then on the scenes of the start lead into the game without
    /// new ones.
    /// </summary>
    public static bool HaveServicesBegun => World.FindFirst<Welcome>();

    public static void RegisterAll()
    {
        Scenes.Register(First, Boot);
        Scenes.Register(DefaultSceneLoader.EmptyScene, static () => { });
        Scenes.Register(SceneNames.SplashScreen, Splash);
        Scenes.Register(SceneNames.Main, Main);
    }

    /// <summary>Begins the longest job on other threads before there is a window.</summary>
    /// <param name="track">The track that the player comes to.</param>
    public static void MakeAhead(TrackId track) => new TrackBuilding(TrackDesigns.Find(track)).MakeAhead();

    private static void Boot()
    {
        new SceneObject("First scene").Add<RunFromMain>();
        var next = new SceneObject("2 Next scene", HaveServicesBegun ? null : BeginBoot()).Add<SceneLoader>();
        next.SceneName = DataConsent.HasAnswered ? SceneNames.Main : SceneNames.SplashScreen;
        // Loaded in one go, so that the first picture comes soon. Only a game that has run before left something to unload.
        (next.IsAsync, next.IsClearResourcesOnLoadComplete) = (false, HaveServicesBegun);
        next.Object.Add<InitialisationProxy>().TargetScript = next;
    }

    /// <summary>Returns a queue that ends with the boot scene: the main scene brings its own.</summary>
    private static Transform BeginBoot()
    {
        var queue = Queue();
        queue.DontDestroyOnLoad = false;
        queue.AllowBeingDestroyed = true;
        var fidelity = new SceneObject("1 Fidelity").Add<ChosenFidelity>();
        fidelity.IsAutoInitialise = false;
        fidelity.Object.Add<InitialisationProxy>().TargetScript = fidelity;
        fidelity.Object.Add<FidelityLog>();
        return queue.Transform;
    }

    /// <summary>Builds the splash screen, which stays until the track can be seen.</summary>
    private static void Splash()
    {
        var splash = Building.NewCanvas("Splash", ScreenDepth.Fade);
        var window = splash.Rect;
        var page = window.Element("ScreenSplash", Place.Fill());
        SplashLayout.Build(page, page.Object.Add<ScreenSplash>());
        splash.Object.Add<SplashScreenScene>().Exit = SplashLayout.AddExit(window, page);
    }

    internal static void Main()
    {
        TrackScene.PrepareShips(Travel.CurrentMergeTrack);
        var (queue, awaited) = HaveServicesBegun ? (null, []) : BeginServices();
        Job<HideSplashScreenAndLoadMergeScene>(queue, "5 Into the game", awaited).Opening = Welcome.TellHowItBegan;
    }

    /// <summary>
    /// Adds everything that stays for the whole run. Returns the queue with the jobs that it takes, and which of those without a number have
    /// to be done before the game begins. A new service is a component of the services here; one that scenes opened alone need as well gets its
    /// <c>Watch</c> called where <see cref="GameContent"/> begins.
    /// </summary>
    private static (Transform? Queue, InitialisationObject[] Awaited) BeginServices()
    {
        // These two may exist already, if somebody has asked for them before. Then the new ones go, and their objects with them.
        new SceneObject("Earnings").Add<GridIncome>();
        new SceneObject("Golden crates").Add<GoldenCrates>();
        var services = new SceneObject("Services");
        services.Add<BackButton>();
        services.Add<SetScreenSleepTimeout>().Timeout = SetScreenSleepTimeout.SleepTimeout.NeverSleep;
        services.Add<NamedTimers>();
        services.Add<RemoteConfigGameDataHookUp>();
        services.Add<ForcedUpdate>();
        services.Add<Reminders>();
        // At the end of the game the outbox writes its file, and has to know everything by then.
        services.Add<GameStatistics>();
        services.Add<StatisticsOutbox>();
        services.Add<SavingTrouble>();
        services.Add<RaceTravel>();
        services.Add<Welcome>();
        services.Add<Lessons>();
        services.Add<HubComics>();
        services.Add<IdleHints>();
        services.Add<TrainerRemarks>();
        services.KeepAcrossScenes();

        ShopPurchases.Watch();
        ReviewQuestion.Watch();

        var queue = Queue().Transform;
        var screens = ScreenTemplates.AddToScene("1 Screens", queue);
        // Jobs with numbers run one after the other. Those without run beside them, as soon as what they name is done.
        Job<ShowLoadingScreenIfSplashScreenNotShowing>(queue, "Loading screen", after: screens);
        SoundSystemContent.Build("2 Sound").Transform.SetParent(queue);
        var firstLaunch = Job<FirstLaunchChecker>(queue, "3 First launch");
        firstLaunch.AltCheckPreferenceKey = PilotProgress.PlayerLevelKey;
        Service<InternetTime>.Required.TimeServer = PublisherPages.Instance.TimeServer;
        Job<InitialisationProxy>(queue, "4 Time").TargetScript = Service<InternetTime>.Required;
        // When all servers are silent, the player waits for them at the same time.
        var network = Job<InternetConnection>(queue, "Network");
        network.CheckPage = PublisherPages.Instance.CheckPage;
        var configuration = Job<RemoteConfig>(queue, "Configuration", network, firstLaunch);
        var accounts = Job<AccountsStart>(queue, "Accounts");
        var ads = Job<AdsStart>(queue, "Ads", configuration);
        return (queue, [configuration, accounts, ads]);
    }

    private static StartUpQueue Queue()
    {
        var queue = new SceneObject("Start-up queue").Add<StartUpQueue>();
        queue.OrderByNumberPrefix = true;
        return queue;
    }

    private static T Job<T>(Transform? queue, string name, params ReadOnlySpan<InitialisationObject> after)
        where T : InitialisationObject, new()
    {
        var job = new SceneObject(name, queue).Add<T>();
        foreach (var earlier in after)
            job.AddInitialisationDependency(earlier);
        return job;
    }
}
