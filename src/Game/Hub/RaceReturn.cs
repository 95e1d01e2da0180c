using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// Brings the player into each round of a race, and back: first to the cards that it was worth, then to the menu that led there, where a new
/// victory opens what comes next.
/// </summary>
public sealed class RaceReturn : Component
{
    private const float Pause = 0.5f;

    /// <summary>A race of the championship that was won for the first time, until that has been celebrated.</summary>
    private (Cup Cup, Race Race)? _newlyWon;

    protected override void OnCreated()
    {
        ControllerRace.ChallengeDue += SceneLoaderHelper.LoadChallenge;
        ControllerRace.CupRaceFinished += result => _newlyWon = result.IsNewlyWon ? (result.Cup, result.Race) : null;
        ScreenRaceResults.RaceLeft += GoBack;
        HubMoments.Add(HubMoment.RewardPicks, static () => RewardPicks.AreWaiting, static () => Facades<ScreenFacade>.Instance.ShowScreen(ScreenRewardBoard.Instance));
    }

    private void GoBack()
    {
        ControllerRace.InitializeForNewRace();
        SceneLoaderHelper.LoadTrackSceneAfterRace(onArrived: () => StartRoutine(Celebrate()));
    }

    private IEnumerator Celebrate()
    {
        if (_newlyWon is not var (cup, race) || ScreenChampionshipRaceSelect.Instance is not { IsShowing: true } races)
            yield break;
        _newlyWon = null;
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
        if (race.IsBoss && cup.Id + 1 < CupId.NUM_CUPS)
            GoToNextCup(cup.Id + 1);
    }

    private static void GoToNextCup(CupId cup)
    {
        ScreenChampionshipCupSelect.Instance!.CupToAnimateUnlockOnNextShowScreen = cup;
        ScreenLayerFadeTransition.Instance!.DoTransition(
            ScreenLayerFadeTransition.Type.Black,
            fadeInDuration: 0.5f,
            holdDuration: 0,
            fadeOutDuration: 0.5f,
            onMidway: static () => Facades<ScreenFacade>.Instance.ShowScreen(ScreenChampionshipCupSelect.Instance)
        );
    }
}
