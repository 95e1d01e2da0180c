using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class LevelUpTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public LevelUpTests()
    {
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_03, MergeSlotState.InPlay);
        Start();
    }

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void Ranks_that_came_quickly_are_rewarded_together_once_and_also_after_a_restart()
    {
        ControllerProgression.SetPlayerLevel(2);
        ControllerProgression.SetPlayerLevel(14);
        var rewards = RankRewards.Between(1, 14);
        double gems = ControllerCurrency.Gems;
        Assert.True(_host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true }));
        _host.Restart();
        Start();
        Assert.True(_host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true, IsIntroSequenceRunning: false }));
        _host.Tap("Rewards/Buttons/OK");
        _host.Advance(3);
        Assert.Equal(gems + rewards.Gems, ControllerCurrency.Gems);
        Assert.Equal(rewards.Shards, ControllerCurrency.Shards);
        Assert.False(ScreenLevelUp.Instance!.IsShowing);
    }

    [Fact]
    public void The_celebration_of_a_new_rank_takes_its_time_whatever_is_tapped()
    {
        ControllerProgression.SetPlayerLevel(2);
        Assert.True(_host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true, IsIntroSequenceRunning: true, IsTweening: false }));
        var screen = ScreenLevelUp.Instance!;
        _host.Advance(0.5);
        _host.TapAt(new Vector2(360, 640));
        _host.Advance(2);
        Assert.True(screen.IsIntroSequenceRunning);
        _host.Advance(1.5);
        Assert.True(screen is { IsIntroSequenceRunning: false, BtnOk.Object.IsActive: true });
        bool isStillSeen = true;
        ScreenLevelUp.Closed += _ => isStillSeen = screen.IsShowing;
        _host.Tap("Rewards/Buttons/OK");
        _host.Advance(1);
        Assert.False(isStillSeen);
    }

    [Fact]
    public void The_card_of_a_new_feature_stays_in_its_place_while_others_follow()
    {
        ControllerProgression.SetPlayerLevel(6);
        Assert.True(_host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true }));
        var features = ScreenLevelUp.Instance!.RewardsPanel.FeatureWidgets;
        Assert.True(_host.AdvanceUntil(() => Shown().Length == 1));
        _host.Frame();
        var (first, place) = (Shown()[0], Elements.MiddleOf(Shown()[0].Rect));
        Assert.True(_host.AdvanceUntil(() => !ScreenLevelUp.Instance.IsIntroSequenceRunning));
        Assert.True(Shown().Length > 3);
        Assert.Equal(place, Elements.MiddleOf(first.Rect));

        SceneObject[] Shown() => [.. features.Select(static feature => feature.Card).Where(static card => card.IsActive)];
    }

    private void Start()
    {
        _host.StartOnHub();
        _host.Advance(0.5);
    }
}
