using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Goals;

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
        HubMoments.Add(HubMoment.Achievement, static () => ControllerAchievements.HasCompletedAchievementsToShowPlayer, ShowAchievement);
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
    }

    private void ShowAchievement()
    {
        ScreenAchievementEarned.Instance!.SetAchievement(ControllerAchievements.TakeCompletedAchievementToShowPlayer()!);
        ShowPopupOverlay(ScreenAchievementEarned.Instance);
    }
}
