/*
 * Wires race events to scenes and screens, and runs the way back from a race. OnCreated subscribes
 * the handlers; CupRaceFinished leaves a first win in _newVictory, and RaceLeft calls GoBack,
 * which loads the track scene and starts Arrive once it is there. Arrive takes the win out of the
 * field, then shows achievements, the celebration and the way to the cups in that order. A win is
 * celebrated on this return only if CupRaceFinished comes before RaceLeft.
 */
using System.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// Takes the player to a race and back: then first to the cards that it was worth, and on to the menu that led there, where
/// achievements show themselves, and a new victory opens what comes next.
/// </summary>
public sealed class RaceTravel : Component
{
    private const float Pause = 0.5f;

    /// <summary>Until it has been celebrated.</summary>
    private CupRaceResult? _newVictory;

    protected override void OnCreated()
    {
        ControllerRace.ChallengeDue += SceneLoaderHelper.LoadChallenge;
        ControllerRace.ChallengeReady += static () => Facades<ScreenFacade>.Instance.ShowScreen(ScreenRace.Instance);
        // A result that is no new win sets null, so a win left from an earlier race isn't
        // celebrated in its place.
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
        var victory = ScreenChampionshipRaceSelect.Instance is { IsShowing: true } ? _newVictory : null;
        // Cleared before the first yield, and also when another menu is showing: a win is
        // celebrated on this arrival or not at all.
        _newVictory = null;
        UIInputBlocker.RequestInputBlocked(victory is not null, this);
        try
        {
            if (victory is not null)
                ScreenChampionshipRaceSelect.Instance!.ShowBefore(victory.Race.IndexInCup);
            yield return Wait.RealSeconds(Pause);
            yield return ShowAchievements(isMoreToCome: victory is not null);
            if (victory is not null)
                yield return Celebrate(victory.Race);
        }
        finally
        {
            // ShowAchievements may return with the block requested or lifted, so it is withdrawn
            // here in each case, also when a step in this method throws.
            UIInputBlocker.RequestInputBlocked(false, this);
        }
        // Asks for the menu again, because the player may have left it during the waits. This
        // doesn't depend on a victory.
        if (ControllerChampionship.NewCup is not null && ScreenChampionshipRaceSelect.Instance is { IsShowing: true, IsLeaving: false })
            GoToCups();
    }

    /// <summary>Those that the race has brought. Whoever goes on meanwhile hears of the rest on the hub.</summary>
    private IEnumerator ShowAchievements(bool isMoreToCome)
    {
        var screens = Facades<ScreenFacade>.Instance;
        var menu = screens.MainScreenFlow.CurrentScreen;
        while (ControllerAchievements.HasCompletedAchievementsToShowPlayer && !HubMoments.IsCalm && !ScreenHelper.HudOnTop)
        {
            // The menu is the one that was current at the start. If it is null, moving or covered,
            // the loop ends and the remaining achievements stay with ControllerAchievements.
            if (menu is not { IsShowing: true, IsTweening: false } || !screens.IsScreenOnTop(menu))
                yield break;
            UIInputBlocker.RequestInputBlocked(false, this);
            ScreenAchievementEarned.ShowNext();
            yield return Wait.While(static () => ScreenAchievementEarned.Instance is { IsShowing: true });
            // The block was lifted so that the player could use the achievement's screen. It
            // returns only if a celebration follows.
            UIInputBlocker.RequestInputBlocked(isMoreToCome, this);
        }
    }

    /// <summary>Unless the player has gone on.</summary>
    private static IEnumerator Celebrate(Race race)
    {
        if (ScreenChampionshipRaceSelect.Instance is not { IsShowing: true, IsLeaving: false } races)
            yield break;
        yield return races.Complete(race.IndexInCup);
        // Winning the race at index 2 completes 2 and unlocks 3. After a boss nothing is unlocked
        // here.
        if (!race.IsBoss)
            yield return races.Unlock(race.IndexInCup + 1);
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
