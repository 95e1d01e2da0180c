/*
 * Checks the page that celebrates a new rank: what it pays, how long it lasts and where its parts
 * stand. Each test raises the level through PilotProgress, waits until ScreenLevelUp is in the
 * state it needs, and then taps, drags or measures. The intro must be over before the OK button is
 * used, and the rewards are paid once that is pressed.
 */
using System.Numerics;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class LevelUpTests : OneShipOnHub
{
    [Fact]
    public void Ranks_that_came_quickly_are_rewarded_together_once_and_also_after_a_restart()
    {
        PilotProgress.SetPlayerLevel(2);
        PilotProgress.SetPlayerLevel(14);
        // The ranks from 1 to 14 are due in one sum, although they were reached in two steps.
        var rewards = RankRewards.Between(1, 14);
        double gems = Wallet.Gems;
        Assert.True(Host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true }));
        // The game ends with the page open and nothing confirmed, so the page must come again and
        // still pay once.
        Host.Restart();
        Start();
        Assert.True(Host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true, IsIntroSequenceRunning: false }));
        Host.Tap("Rewards/Buttons/OK");
        Host.Advance(3);
        Assert.Equal(gems + rewards.Gems, Wallet.Gems);
        Assert.Equal(rewards.Shards, Wallet.Shards);
        Assert.False(ScreenLevelUp.Instance!.IsShowing);
    }

    [Fact]
    public void The_celebration_of_a_new_rank_takes_its_time_whatever_is_tapped_and_dragged()
    {
        PilotProgress.SetPlayerLevel(2);
        Assert.True(
            Host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true, IsIntroSequenceRunning: true, IsTweening: false })
        );
        var screen = ScreenLevelUp.Instance!;
        Host.Advance(0.5);
        Host.TapAt(new Vector2(360, 640));
        Host.Advance(2);
        // Neither the tap nor the 2.5 seconds so far may have ended the intro. It ends during the
        // drag, which takes another 1.5.
        Assert.True(screen.IsIntroSequenceRunning);
        var rank = Elements.MiddleOf(screen.Timeline.NewRankBadge);
        Host.DragFromTo(rank, rank - new Vector2(300, 0), seconds: 1.5);
        Assert.True(screen is { IsIntroSequenceRunning: false, OkButton.Object.IsActive: true });
        // The drag began on the badge and went 300 to the left, but must not have moved it.
        Assert.Equal(rank, Elements.MiddleOf(screen.Timeline.NewRankBadge));
        // Starts as true, so the test also fails if Closed is never raised. When it is raised, the
        // page must already be out of sight.
        bool isStillSeen = true;
        ScreenLevelUp.Closed += _ => isStillSeen = screen.IsShowing;
        Host.Tap("Rewards/Buttons/OK");
        Host.Advance(1);
        Assert.False(isStillSeen);
    }

    /// <summary>That goes for one rank, and for the many features of several at once.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(6)]
    public void Who_goes_on_pressing_to_buy_ships_does_not_end_the_page_of_a_new_rank(int rank)
    {
        // The place of the button is noted while the hub is in front, and the OK button must not
        // lie over it.
        var buy = Elements.Find("Quick buy")!.GetScreenArea();
        PilotProgress.SetPlayerLevel(rank);
        Assert.True(Host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true, IsIntroSequenceRunning: false }));
        Assert.False(ScreenLevelUp.Instance!.OkButton.Rect.GetScreenArea().Overlaps(buy));
    }

    [Fact]
    public void The_card_of_a_new_feature_stays_in_its_place_while_others_follow()
    {
        PilotProgress.SetPlayerLevel(6);
        Assert.True(Host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true }));
        var features = ScreenLevelUp.Instance!.RewardsPanel.FeatureWidgets;
        Assert.True(Host.AdvanceUntil(() => Shown().Length == 1));
        // One frame more lets the layout place the card before its position is noted.
        Host.Frame();
        var (first, place) = (Shown()[0], Elements.MiddleOf(Shown()[0].Rect));
        Assert.True(Host.AdvanceUntil(() => !ScreenLevelUp.Instance.IsIntroSequenceRunning));
        // Only if more cards have followed does the unchanged place of the first mean anything.
        Assert.True(Shown().Length > 3);
        Assert.Equal(place, Elements.MiddleOf(first.Rect));

        // Looks at the cards anew on each call, so it can be polled while they appear one after
        // another.
        SceneObject[] Shown() => [.. features.Select(static feature => feature.Card).Where(static card => card.IsActive)];
    }
}
