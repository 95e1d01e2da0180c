using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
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
        ControllerProgression.SetPlayerLevel(GameData.Instance.LevelData.GetMinPlayerLevelForFeature(Feature.CAREER));
        ControllerProgression.MarkRewarded(ControllerProgression.PlayerLevel);
        Scenes.Load(StartUpScenes.First);
        WaitForHub();
    }

    private static ScreenMainUI Hub => ScreenMainUI.Instance!;

    public void Dispose()
    {
        Assert.Empty(_host.Errors);
        _host.Dispose();
    }

    [Fact]
    public void Only_buttons_that_lead_somewhere_are_there()
    {
        var buttons = Hub.Object.GetAllInChildren<FeatureButton>();
        Assert.Equal(Hub.BtnCareer, Assert.Single(buttons));
    }

    [Theory]
    [InlineData(ControllerGameMode.GameMode.Merge, false)]
    [InlineData(ControllerGameMode.GameMode.PrinterRoom, true)]
    public void The_way_home_loads_the_merge_track_only_from_elsewhere(ControllerGameMode.GameMode mode, bool isLoading)
    {
        var track = Scenes.Active;
        _host.Tap("CAREER");
        _host.Advance(1);
        ControllerGameMode.Current = mode;
        _host.Tap("Home button/Button");
        WaitForHub();
        Assert.Equal(isLoading, Scenes.Active != track);
        Assert.Equal(ControllerGameMode.GameMode.Merge, ControllerGameMode.Current);
    }

    [Fact]
    public void After_a_new_rank_the_hand_points_at_its_feature_until_the_player_taps_anywhere()
    {
        ControllerProgression.MarkRewarded(ControllerProgression.PlayerLevel - 1);
        Assert.True(_host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true, IsIntroSequenceRunning: false }));
        _host.Tap("Rewards/Buttons/OK");
        var hand = ScreenLayerTutorialHand.Instance!;
        Assert.True(_host.AdvanceUntil(() => hand.IsShowing));
        _host.Advance(1);
        Assert.Equal(Hub.BtnCareer.Transform.Position, hand.TransHand.Position);
        _host.Tap("Place");
        _host.Advance(1);
        Assert.False(hand.IsShowing);
    }

    private void WaitForHub()
    {
        Assert.True(_host.AdvanceUntil(() => Hub.Exists() && Hub is { IsShowing: true, IsTweening: false }));
        _host.Advance(1);
    }

    private sealed class ScreenCareer : ScreenBaseProject<ScreenCareer>
    {
        protected override void OnNewScreensRegistered()
        {
            base.OnNewScreensRegistered();
            AddLayer(ScreenLayerNavigationPanel.Instance);
        }

        protected override void OnShowScreen()
        {
            base.OnShowScreen();
            ScreenLayerNavigationPanel.Instance!.SetActiveTab(ScreenLayerNavigationPanel.Tab.None);
        }
    }
}
