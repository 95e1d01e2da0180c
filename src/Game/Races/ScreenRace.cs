using System.Collections;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>Over the race. From round to round it leads on, and at last to the results.</summary>
public sealed class ScreenRace : ScreenBaseProject<ScreenRace>
{
    /// <summary>The winner is seen for so long.</summary>
    private const double SecondsAtFinish = 4;

    /// <summary>A race that isn't finished is lost, and nothing more.</summary>
    protected override Action BackAction => static () => ScreenMessagePopup.ShowYesNoPopup(Localise("UI.RACE.QUIT"), ControllerRace.Leave);

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        ControllerRace.ChallengeFinished += OnChallengeFinished;
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        ControllerRace.ChallengeFinished -= OnChallengeFinished;
    }

    private void OnChallengeFinished(ChallengeResult result) => StartRoutine(GoOn());

    private IEnumerator GoOn()
    {
        yield return Wait.RealSeconds(SecondsAtFinish);
        if (ControllerRace.IsFinalChallenge)
            Navigate(ScreenRaceResults.Instance);
        else
            ControllerRace.GoToNextChallenge();
    }
}
