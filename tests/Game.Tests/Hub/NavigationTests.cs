using GameDefines;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Monetisation;
using Quennarvolt.Game.Tutorials.Pointing;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class NavigationTests : IDisposable
{
    private readonly HeadlessHost _host = new(() =>
    {
        GameContent.Register();
        ScreenTemplates.Register<ScreenCareer>(ScreenDepth.Menu, static (_, _) => { });
    });

    public NavigationTests()
    {
        ProjectGDPRFacade.GiveConsent();
        ControllerProgression.SetPlayerLevel(GameData._pInstance._pLevelData.GetMinPlayerLevelForFeature(eFeature.CAREER));
        ControllerProgression.MarkRewarded(ControllerProgression._pPlayerLevel);
        Scenes.Load(StartUpScenes.First);
        WaitForHub();
    }

    private static ScreenMainUI Hub => ScreenMainUI._pInstance!;

    public void Dispose()
    {
        Assert.Empty(_host.Errors);
        _host.Dispose();
    }

    [Fact]
    public void Only_buttons_that_lead_somewhere_are_there()
    {
        var buttons = Hub.Object.GetAllInChildren<FeatureButton>();
        Assert.Equal(Hub._btnCareer, Assert.Single(buttons));
    }

    [Theory]
    [InlineData(ControllerGameMode.eGameMode.MERGE, false)]
    [InlineData(ControllerGameMode.eGameMode.PRINTER_ROOM, true)]
    public void The_way_home_loads_the_merge_track_only_from_elsewhere(ControllerGameMode.eGameMode mode, bool isLoading)
    {
        var track = Scenes.Active;
        _host.Tap("CAREER");
        _host.Advance(1);
        ControllerGameMode._pGameMode = mode;
        _host.Tap("Home button/Button");
        WaitForHub();
        Assert.Equal(isLoading, Scenes.Active != track);
        Assert.Equal(ControllerGameMode.eGameMode.MERGE, ControllerGameMode._pGameMode);
    }

    [Fact]
    public void After_a_new_rank_the_hand_points_at_its_feature_until_the_player_taps_anywhere()
    {
        ControllerProgression.MarkRewarded(ControllerProgression._pPlayerLevel - 1);
        Assert.True(_host.AdvanceUntil(() => ScreenLevelUp._pInstance is { _pIsShowing: true, _pIsIntroSequenceRunning: false }));
        _host.Tap("Rewards/Buttons/OK");
        var hand = ScreenLayerTutorialHand._pInstance!;
        Assert.True(_host.AdvanceUntil(() => hand._pIsShowing));
        _host.Advance(1);
        Assert.Equal(Hub._btnCareer.Transform.Position, hand._transHand.Position);
        _host.Tap("Place");
        _host.Advance(1);
        Assert.False(hand._pIsShowing);
    }

    private void WaitForHub()
    {
        Assert.True(_host.AdvanceUntil(() => Hub.Exists() && Hub is { _pIsShowing: true, _pIsTweening: false }));
        _host.Advance(1);
    }

    private sealed class ScreenCareer : ScreenBaseProject<ScreenCareer>
    {
        protected override void OnNewScreensRegistered()
        {
            base.OnNewScreensRegistered();
            AddLayer(ScreenLayerNavigationPanel._pInstance);
        }

        protected override void OnShowScreen()
        {
            base.OnShowScreen();
            ScreenLayerNavigationPanel._pInstance!.SetActiveTab(ScreenLayerNavigationPanel.eActiveTab.NONE);
        }
    }
}
