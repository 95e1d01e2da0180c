using System.Collections;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Memory;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Ways;

/// <summary>
/// Takes the player to a race and back: first to the cards that the race was worth, then to the menu that led there. Achievements
/// are shown there, and a new victory opens what comes next.
/// </summary>
public sealed class RaceTravel : Component
{
    /// <summary>The pause before each thing that is shown after a race, in seconds.</summary>
    private const float Pause = 0.5f;

    protected override void OnCreated()
    {
        RaceSession.RoundDue += Travel.ToRound;
        RaceSession.RoundReady += () =>
        {
            ScreenStack.Instance.ShowScreen<ScreenRace>();
            StartRoutine(TidyUp());
        };
        RaceSession.CupRaceFinished.Add(
            static (_, race, _, isNewlyWon) => ScreenChampionshipRaceSelect.Instance?.NewlyWonRace = isNewlyWon ? race : null
        );
        RaceSession.RaceLeft += GoBack;
        ScreenEventResults.PrizeTaken += static (things, rarity) => Travel.ToBox(things, rarity, leave: Travel.ToRaceMenu);
        HubMoments.Add(
            HubMoment.RewardPicks,
            static () => RewardPicks.AreWaiting,
            static () => ScreenStack.Instance.ShowScreen<ScreenRewardBoard>()
        );
    }

    /// <summary>Waits until the last things of the scene before are destroyed, while the loading screen still hides the pause.</summary>
    private static IEnumerator TidyUp()
    {
        yield return null;
        UnusedAssets.TidyUp(keepsScene: true);
    }

    private void GoBack() => Travel.FromRace(onArrived: () => StartRoutine(Arrive()));

    private IEnumerator Arrive()
    {
        var races = ScreenChampionshipRaceSelect.Instance;
        var wonRace = races is { IsShowing: true } ? races.NewlyWonRace : null;
        races?.NewlyWonRace = null;
        bool isGoingOn = false;
        BlockInput(true);
        try
        {
            yield return Wait.Seconds(Pause);
            yield return ShowAchievements(isPlayerToStay: wonRace is not null);
            if (wonRace is not null)
                yield return Celebrate(wonRace);
            if (CupProgress.NewCup is null)
                yield break;
            yield return Wait.Seconds(Pause);
            isGoingOn = ScreenChampionshipRaceSelect.Instance is { IsShowing: true, IsLeaving: false };
        }
        finally
        {
            // On the way to the cups the player can do nothing before the window is black.
            if (!isGoingOn)
                BlockInput(false);
        }
        if (isGoingOn)
            GoToCups();
    }

    private void BlockInput(bool isBlocked) => UIInputBlocker.RequestInputBlocked(isBlocked, this);

    /// <summary>Shows all achievements that the race has brought. If the player goes on meanwhile, the hub shows the rest.</summary>
    /// <param name="isPlayerToStay">After a new victory the player can't go on before that is celebrated.</param>
    private IEnumerator ShowAchievements(bool isPlayerToStay)
    {
        var screens = ScreenStack.Instance;
        var menu = screens.MainScreenFlow.CurrentScreen;
        if (!AreDue())
            yield break;
        yield return Wait.Seconds(Pause);
        BlockInput(false);
        if (AreDue())
            ScreenAchievementEarned.ShowAll(isPlayerToStay);
        yield return Wait.While(static () => ScreenAchievementEarned.Instance is { IsShowing: true });
        BlockInput(true);

        bool AreDue() =>
            AllAchievements.HasCompletedAchievementsToShowPlayer
            && !HubMoments.IsCalm
            && !ScreenStack.IsHubUncovered
            && menu is { IsShowing: true, IsTweening: false }
            && screens.IsUncovered(menu);
    }

    /// <summary>Does nothing if the player has gone on.</summary>
    private static IEnumerator Celebrate(Race race)
    {
        if (ScreenChampionshipRaceSelect.Instance is not { IsShowing: true, IsLeaving: false } races)
            yield break;
        yield return Wait.Seconds(Pause);
        yield return races.Complete(race.IndexInCup);
        if (race.IsBoss)
            yield break;
        yield return Wait.Seconds(Pause);
        yield return races.Unlock(race.IndexInCup + 1);
    }

    private void GoToCups() =>
        ScreenLayerFadeTransition.Instance!.DoTransition(
            ScreenLayerFadeTransition.Type.Black,
            fadeInDuration: 0.5f,
            holdDuration: 0,
            fadeOutDuration: 0.5f,
            onMidway: () =>
            {
                BlockInput(false);
                ScreenStack.Instance.ShowScreen<ScreenChampionshipCupSelect>();
            }
        );
}
