using System.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// Takes the player to a race and back: then first to the cards that it was worth, and on to the menu that led there, where a
/// new victory opens what comes next, and achievements show themselves.
/// </summary>
public sealed class RaceTravel : Component
{
    private const float Pause = 0.5f;

    /// <summary>Until it has been celebrated.</summary>
    private CupRaceResult? _newVictory;

    protected override void OnCreated()
    {
        ControllerRace.ChallengeDue += SceneLoaderHelper.LoadChallenge;
        ControllerRace.CupRaceFinished += result => _newVictory = result.IsNewlyWon ? result : null;
        ControllerRace.RaceLeft += GoBack;
        ScreenEventResults.PrizeTaken += static (things, rarity) =>
            SceneLoaderHelper.LoadPrinterBoxRewardScene(things, rarity, leave: SceneLoaderHelper.LoadTrackSceneRaceMenu);
        HubMoments.Add(
            HubMoment.RewardPicks,
            static () => RewardPicks.AreWaiting,
            static () => Facades<ScreenFacade>.Instance.ShowScreen(ScreenRewardBoard.Instance)
        );
    }

    private void GoBack() => SceneLoaderHelper.LoadTrackSceneAfterRace(onArrived: () => StartRoutine(Arrive()));

    private IEnumerator Arrive()
    {
        yield return Celebrate();
        if (ControllerChampionship.NewCup is not null && ScreenChampionshipRaceSelect.Instance is { IsShowing: true })
            GoToCups(onArrived: () => StartRoutine(ShowAchievements()));
        else
            yield return ShowAchievements();
    }

    private IEnumerator Celebrate()
    {
        if (_newVictory is not { Race: var race } || ScreenChampionshipRaceSelect.Instance is not { IsShowing: true } races)
            yield break;
        _newVictory = null;
        UIInputBlocker.RequestInputBlocked(true, this);
        try
        {
            races.ShowBefore(race.IndexInCup);
            yield return Wait.RealSeconds(Pause);
            yield return races.Complete(race.IndexInCup);
            if (!race.IsBoss)
                yield return races.Unlock(race.IndexInCup + 1);
        }
        finally
        {
            UIInputBlocker.RequestInputBlocked(false, this);
        }
    }

    /// <summary>Those that the race has brought. Whoever goes on meanwhile hears of the rest on the hub.</summary>
    private static IEnumerator ShowAchievements()
    {
        yield return Wait.While(static () => UIInputBlocker.IsInputBlocked);
        var screens = Facades<ScreenFacade>.Instance;
        var menu = screens.MainScreenFlow.CurrentScreen;
        yield return Wait.RealSeconds(Pause);
        while (ControllerAchievements.HasCompletedAchievementsToShowPlayer && !HubMoments.IsCalm && !ScreenHelper.HudOnTop)
        {
            if (menu is not { IsShowing: true, IsTweening: false } || !screens.IsScreenOnTop(menu))
                yield break;
            ScreenAchievementEarned.ShowNext();
            yield return Wait.While(static () => ScreenAchievementEarned.Instance is { IsShowing: true });
        }
    }

    private static void GoToCups(Action onArrived) =>
        ScreenLayerFadeTransition.Instance!.DoTransition(
            ScreenLayerFadeTransition.Type.Black,
            fadeInDuration: 0.5f,
            holdDuration: 0,
            fadeOutDuration: 0.5f,
            onMidway: static () => Facades<ScreenFacade>.Instance.ShowScreen(ScreenChampionshipCupSelect.Instance),
            onArrived
        );
}
