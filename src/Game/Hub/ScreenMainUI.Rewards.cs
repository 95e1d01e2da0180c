using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Goals;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>Daily gifts and goals.</summary>
public sealed partial class ScreenMainUI
{
    private const float SecondsBeforeGoals = 1;

    public DailyGoalsDrawer DailyGoalsDrawer = null!;

    /// <summary>The player has been on the hub since the game was started.</summary>
    private bool _wasShown;

    /// <summary>The drawer has yet to open by itself.</summary>
    private bool _owesGoals;

    private void PrepareRewards()
    {
        HubMoments.Add(
            HubMoment.DailyGift,
            static () => DailyGifts.IsGiftWaiting,
            () => ShowPopupOverlay(ScreenDailyLoginRewards.Instance)
        );
        HubMoments.Add(HubMoment.SeasonParcel, static () => SeasonParcel.IsWaiting, ScreenSeasonParcel.ShowNext);
        HubMoments.Add(
            HubMoment.Achievement,
            static () => AllAchievements.HasCompletedAchievementsToShowPlayer,
            static () => ScreenAchievementEarned.ShowAll()
        );
        ScreenStack.ScreenRegistered += WatchStore;
    }

    /// <summary>
    /// In each run of the game the drawer opens by itself once, for players who have goals when they come to the hub and don't look at them
    /// first.
    /// </summary>
    private void OfferGoals()
    {
        _owesGoals |= !_wasShown && DailyGoalsDrawer.Object.IsActive && !DailyGoals.AreAllGoalsCompleteAndClaimed();
        _wasShown = true;
        if (_owesGoals)
            StartRoutine(OpenGoals());
    }

    /// <summary>
    /// Opens the drawer after the popups that welcome the player. In an upright window it also waits until the name of the music has gone,
    /// since both at once would fill the view, and doesn't come into a lesson that has begun meanwhile. If the player leaves the hub before, it
    /// opens on the next visit.
    /// </summary>
    private IEnumerator OpenGoals()
    {
        yield return Wait.UnscaledSeconds(SecondsBeforeGoals);
        yield return Wait.While(static () =>
            HubMoments.IsWelcomeBackDue
            || ScreenOfflineEarnings.Instance is { IsShowing: true }
            || ScreenDailyLoginRewards.Instance is { IsShowing: true }
            || ScreenSeasonParcel.Instance is { IsShowing: true }
        );
        yield return Wait.While(() =>
            PlayerOnHub.AreHandsFull || (!Canvas.IsWindowWide && (MusicWidget.IsComingOrShown || HubMoments.IsCalm))
        );
        if (_owesGoals && !DailyGoalsDrawer.WasUsed)
            DailyGoalsDrawer.Open();
        _owesGoals = false;
    }

    private static void WatchStore(ScreenBase screen)
    {
        if (Features.Of(screen) == Feature.PREMIUM_STORE)
            screen.Showing += static () => PlayerDeeds.Count<AchievementVisitTheStore>();
    }
}
