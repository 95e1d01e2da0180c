using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Goals;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Game.Hub;

/// <summary>What the player is given for coming and for what was done.</summary>
public sealed partial class ScreenMainUI
{
    public DailyGoalsDrawer DailyGoalsDrawer = null!;

    /// <summary>Once in each run of the game the drawer opens by itself.</summary>
    private bool _areGoalsKnown;

    private void PrepareRewards()
    {
        HubMoments.Add(
            HubMoment.DailyGift,
            static () => ControllerDailyLoginRewards.IsGiftWaiting,
            () => ShowPopupOverlay(ScreenDailyLoginRewards.Instance)
        );
        HubMoments.Add(HubMoment.Achievement, static () => ControllerAchievements.HasCompletedAchievementsToShowPlayer, ScreenAchievementEarned.ShowNext);
        HubMoments.Add(
            HubMoment.DailyGoals,
            () => !_areGoalsKnown && DailyGoalsDrawer.Object.IsActive && !ControllerDailyGoals.AreAllGoalsCompleteAndClaimed(),
            () =>
            {
                _areGoalsKnown = true;
                DailyGoalsDrawer.Glance();
            }
        );
        CountersInFront.Watch();
        ScreenFacade.ScreenRegistered += WatchStore;
    }

    private static void WatchStore(ScreenBase screen)
    {
        if (Features.Of(screen) == Feature.PREMIUM_STORE)
            screen.Showing += static () => PlayerDeeds.Count<AchievementVisitTheStore>();
    }
}
