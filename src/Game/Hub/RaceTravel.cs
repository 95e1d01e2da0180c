using System.Collections;
using Quennarvolt.Game.Framework.Services;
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
/// new victory opens what comes next.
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

    private void GoBack() => SceneLoaderHelper.LoadTrackSceneAfterRace(onArrived: () => StartRoutine(Celebrate()));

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
        if (ControllerChampionship.NewCup is not null)
            GoToCups();
    }

    private static void GoToCups() =>
        ScreenLayerFadeTransition.Instance!.DoTransition(
            ScreenLayerFadeTransition.Type.Black,
            fadeInDuration: 0.5f,
            holdDuration: 0,
            fadeOutDuration: 0.5f,
            onMidway: static () => Facades<ScreenFacade>.Instance.ShowScreen(ScreenChampionshipCupSelect.Instance)
        );
}
