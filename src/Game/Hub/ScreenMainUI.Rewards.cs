using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Goals;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Game.Hub;

/// <summary>Daily gifts and goals.</summary>
public sealed partial class ScreenMainUI
{
    public DailyGoalsDrawer DailyGoalsDrawer = null!;

    /// <summary>In each run of the game the drawer opens by itself once, for players who have goals when they come to the hub.</summary>
    private bool? _areGoalsDue;

    private void PrepareRewards()
    {
        HubMoments.Add(
            HubMoment.DailyGift,
            static () => ControllerDailyLoginRewards.IsGiftWaiting,
            () => ShowPopupOverlay(ScreenDailyLoginRewards.Instance)
        );
        HubMoments.Add(HubMoment.Achievement, static () => ControllerAchievements.HasCompletedAchievementsToShowPlayer, ScreenAchievementEarned.ShowAll);
        HubMoments.Add(
            HubMoment.DailyGoals,
            () => _areGoalsDue is true && !ControllerDailyGoals.AreAllGoalsCompleteAndClaimed(),
            () =>
            {
                _areGoalsDue = false;
                DailyGoalsDrawer.Open();
            }
        );
        ScreenFacade.ScreenRegistered += WatchStore;
    }

    private static void WatchStore(ScreenBase screen)
    {
        if (Features.Of(screen) == Feature.PREMIUM_STORE)
            screen.Showing += static () => PlayerDeeds.Count<AchievementVisitTheStore>();
    }
}
