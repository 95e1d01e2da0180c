using GameDefines;
using OrvikEngine;
using Quennarvolt.Content;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Monetisation;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.App;

public sealed class StartUpTests : IDisposable
{
    private readonly HeadlessHost _host = new(() =>
    {
        GameContent.Register();
        Scenes.Register("SplashScreen", () => new SceneObject("splash").Add<SplashScreenSceneManager>());
        Scenes.Register(
            "Main",
            () =>
            {
                new SceneObject("1 Loading screen").Add<ShowLoadingScreenIfSplashScreenNotShowing>();
                new SceneObject("2 Into the game").Add<HideSplashScreenAndLoadMergeScene>();
            }
        );
    });
    private readonly Director _screens = new();

    public StartUpTests() => Facades<IScreenDirector>.Register(_screens);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void With_consent_the_game_starts_behind_a_loading_screen_on_the_track_of_the_last_run()
    {
        ProjectGDPRFacade.GiveConsent();
        SceneLoaderHelper._pCurrentMergeTrack = eTrackID.DRELSPIRE;
        Start();

        Assert.True(_host.AdvanceUntil(() => _screens.Shown.Contains("ScreenMainUI")));
        Assert.Equal(["ScreenLoadingGeneric", "ScreenMainUI"], _screens.Shown);
        Assert.Equal("TrackDrelspire", Scenes.Active.Name);
        Assert.Equal(ControllerGameMode.eGameMode.MERGE, ControllerGameMode._pGameMode);
    }

    [Fact]
    public void Without_consent_the_splash_screen_comes_first_and_stays_until_the_track_is_there()
    {
        Start();
        _host.Advance(0.2);
        Assert.Equal("SplashScreen", Scenes.Active.Name);
        _screens.Shown.Add("ScreenSplash");

        Scenes.Load("Main");
        _host.Advance(0.5);
        Assert.NotNull(SplashScreenSceneManager._pInstance);
        Assert.True(_host.AdvanceUntil(() => !SplashScreenSceneManager._pInstance));
        Assert.Equal(["ScreenSplash", "ScreenMainUI"], _screens.Shown);
    }

    [Fact]
    public void The_way_back_from_a_race_leads_to_the_screen_it_began_on_and_a_preview_keeps_the_merge_track()
    {
        ControllerGameMode._pGameMode = ControllerGameMode.eGameMode.CHAMPIONSHIP;
        SceneLoaderHelper.LoadTrackScene_MergeMode(eTrackID.QUORMANT, audioFadeOutDuration: 0);
        Assert.True(_host.AdvanceUntil(() => _screens.Shown.Contains("ScreenChampionshipRaceSelect")));

        SceneLoaderHelper.LoadTrackScene_TestTrackPreview(eTrackID.JANDREL, audioFadeOutDuration: 0);
        Assert.True(_host.AdvanceUntil(() => _screens.Shown.Contains("ScreenMergeTrackPreview")));
        Assert.Equal("TrackJandrel", Scenes.Active.Name);
        Assert.Equal(eTrackID.QUORMANT, SceneLoaderHelper._pCurrentMergeTrack);
    }

    private static void Start()
    {
        var queue = new SceneObject("queue").Add<InitialisationFacade>();
        queue._orderByNumberPrefix = true;
        new SceneObject("1 Boot", queue.Transform).Add<Boot>();
    }

    private sealed class Director : IScreenDirector
    {
        public List<string> Shown { get; } = [];

        public bool IsShowing(string screenName) => Shown.LastOrDefault() == screenName;

        public void ShowScreen(string screenName, Action? onShown = null)
        {
            Shown.Add(screenName);
            onShown?.Invoke();
        }
    }
}
