using GameDefines;
using OrvikEngine;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Races;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Monetisation;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.App;

public sealed class StartUpTests : IDisposable
{
    private readonly HeadlessHost _host = new(() =>
    {
        GameContent.Register();
        ScreenTemplates.Register<ScreenChampionshipRaceSelect>(ScreenDepth.Menu, (_, _) => { });
    });

    public void Dispose()
    {
        Assert.Empty(_host.Errors);
        _host.Dispose();
    }

    private sealed class ScreenChampionshipRaceSelect : ScreenBaseProject<ScreenChampionshipRaceSelect>;

    [Fact]
    public void The_game_starts_behind_a_loading_screen_on_the_track_of_the_last_run()
    {
        SceneLoaderHelper._pCurrentMergeTrack = eTrackID.DRELSPIRE;
        Start(() => Facades<ScreenFacade>.Instance.OrNone() is { } screens && screens.IsShowing("ScreenLoadingGeneric"));
        WaitForHub();
        Assert.Equal("TrackDrelspire", Scenes.Active.Name);
        Assert.Equal(ControllerGameMode.eGameMode.MERGE, ControllerGameMode._pGameMode);
    }

    [Fact]
    public void After_a_race_the_merge_track_and_its_ships_are_there_again()
    {
        MergeGrid.Of(eTrackID.VEXHOLT)[0] = new(eItemID.SHIP_03, eMergeSlotState.INPLAY);
        Start(IsOnHub);
        ControllerGameMode._pGameMode = ControllerGameMode.eGameMode.QUICK_RACE;
        ScreenHelper.ShowLoadingScreenAndLoadScene(DuelScene.NameFor("QUORMANT"), () => Facades<ScreenFacade>.Instance.ShowNoScreen());
        Assert.True(_host.AdvanceUntil(() => World.FindFirst<ChallengeBehaviour>()));
        Assert.True(World.FindFirst<ChallengeBehaviour>()!.StartChallenge(new Racer(eItemID.SHIP_20, 1), new Racer(eItemID.SHIP_30, 1)));
        _host.Advance(5);
        Assert.Equal(ControllerGameMode.eGameMode.QUICK_RACE, ControllerGameMode._pGameMode);
        Assert.Equal("", Facades<ScreenFacade>.Instance._pCurrentLocation);

        SceneLoaderHelper.LoadTrackScene_MergeMode();
        WaitForHub();
        Assert.Equal("TrackVexholt", Scenes.Active.Name);
        Assert.Equal(ControllerGameMode.eGameMode.MERGE, ControllerGameMode._pGameMode);
        Assert.False(ControllerRace._pIsRaceInProgress);
        Assert.Equal(eMergeSlotState.INPLAY, MergeManager._pInstance!._mergeSlots[0]._pState);
        Assert.True(_host.AdvanceUntil(() => World.FindAll<ActorLogicShip>().Count() == 1));
    }

    [Fact]
    public void A_championship_race_leads_back_to_the_choice_of_races()
    {
        Start(IsOnHub);
        ControllerGameMode._pGameMode = ControllerGameMode.eGameMode.CHAMPIONSHIP;
        SceneLoaderHelper.LoadTrackScene_MergeMode(eTrackID.QUORMANT, audioFadeOutDuration: 0);
        Assert.True(_host.AdvanceUntil(() => ScreenChampionshipRaceSelect._pInstance!._pIsShowing));
        Assert.Equal(eTrackID.QUORMANT, SceneLoaderHelper._pCurrentMergeTrack);
    }

    private static bool IsOnHub() => ScreenMainUI._pInstance is { _pIsShowing: true, _pIsTweening: false };

    private void WaitForHub() => Assert.True(_host.AdvanceUntil(IsOnHub));

    private void Start(Func<bool> until)
    {
        ProjectGDPRFacade.GiveConsent();
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(until));
    }
}
