using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Goals;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>Daily gifts and goals.</summary>
public sealed partial class ScreenMainUI
{
    private const float SecondsBeforeGoals = 1;

    public DailyGoalsDrawer DailyGoalsDrawer = null!;

    /// <summary>
    /// In each run of the game the drawer opens by itself once, for players who have goals when they come to the hub: from this
    /// moment on, by the clock of real time.
    /// </summary>
    private double? _goalsDueFrom;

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
            () => Clock.RealTime >= _goalsDueFrom && !ControllerDailyGoals.AreAllGoalsCompleteAndClaimed(),
            () =>
            {
                _goalsDueFrom = double.MaxValue;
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
