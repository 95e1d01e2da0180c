using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Results;

/// <summary>After the last round: the points of both racers count up together, and the winner steps forward.</summary>
public sealed class ScreenRaceResults : ScreenBaseProject<ScreenRaceResults>
{
    private const float CountSeconds = 3;
    private const float FadeOutSeconds = 2;

    public RacerResult RacerInfoPlayer = null!;
    public RacerResult RacerInfoOpponent = null!;

    /// <summary>The word of the moment and the light, in the winner's colour.</summary>
    public DrawnElement RaceWonLost = null!;
    public DrawnElement StarBar = null!;

    /// <summary>After a defeat: what the rival had more of, and how to do better.</summary>
    public DrawnElement Comfort = null!;
    public SceneObject TxtTapToContinue = null!;
    public SceneObject ImgBlackout = null!;

    private Routine? _intro;

    public static RaceScoreboard Scoreboard => ControllerRace.Scoreboard;

    public bool IsDecided => !IsIntroSequenceRunning;

    protected override Action BackAction => OnBtnContinue;

    public void OnBtnContinue()
    {
        if (IsIntroSequenceRunning)
        {
            _intro?.Stop();
            Decide(isAnimated: false);
        }
        else if (!IsInputBlocked)
        {
            StartRoutine(FadeOut());
        }
    }

    public void OnBtnAgain()
    {
        if (IsInputBlocked)
            return;
        BlockInput();
        ControllerRace.Repeat();
    }

    public void OnBtnBetterShips()
    {
        if (IsInputBlocked)
            return;
        ControllerRace.WayOut = Feature.GARAGE;
        StartRoutine(FadeOut());
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        IsIntroSequenceRunning = true;
        ImgBlackout.SetActive(false);
        TxtTapToContinue.SetActive(false);
        var (player, opponent) = (ControllerRace.Player, ControllerRace.Race!.Opponent);
        RacerInfoPlayer.Show(player.Name, GlobalDefines.LevelToFormattedString(ControllerProgression.PlayerLevel), player.Avatar, Scoreboard.TotalPointsPlayer);
        RacerInfoOpponent.Show(opponent.Name, GlobalDefines.LevelToFormattedString(opponent.Level), opponent.Avatar, Scoreboard.TotalPointsOpponent);
        StarBar.Object.SetActive(ControllerRace.HasStars);
        StarBar.Redraw();
        RaceWonLost.Redraw();
        Comfort.Redraw();
        _intro = StartRoutine(Intro());
    }

    private IEnumerator Intro()
    {
        AnimationHelper.Fade(RacerInfoOpponent, InOrOut.In, duration: 1, delay: 1);
        AnimationHelper.Fade(RacerInfoPlayer, InOrOut.In, duration: 1, delay: 1.5f);
        yield return Wait.RealSeconds(2.5);
        yield return AnimationHelper.Tween(0, Math.Max(Scoreboard.TotalPointsPlayer, Scoreboard.TotalPointsOpponent), CountSeconds, ShowScore, associatedObject: Object);
        Decide(isAnimated: true);
    }

    private void ShowScore(float upTo)
    {
        if (IsDecided)
            return;
        RacerInfoPlayer.ShowScore(upTo);
        RacerInfoOpponent.ShowScore(upTo);
    }

    private void Decide(bool isAnimated)
    {
        bool isWon = Scoreboard.IsPlayerWinningOverall;
        ShowScore(float.MaxValue);
        IsIntroSequenceRunning = false;
        foreach (var racer in (RacerResult[])[RacerInfoPlayer, RacerInfoOpponent])
        {
            AnimationHelper.ResetFade(racer);
            racer.Scale(isWinner: racer == RacerInfoPlayer == isWon, isAnimated);
        }
        RaceWonLost.Redraw();
        Comfort.Redraw();
        TxtTapToContinue.SetActive(true);
        SoundFacade.Instance.OrNone()?.PlayOneShotSFX(isWon ? GlobalDefines.AudioGroupVoChallengeSuccess : GlobalDefines.AudioGroupVoChallengeFailed);
    }

    private IEnumerator FadeOut()
    {
        BlockInput();
        TxtTapToContinue.SetActive(false);
        yield return ScreenCharacterPopup.Tell(
            ControllerRace.Race!,
            Scoreboard.IsPlayerWinningOverall ? ComicCharacterPopupTrigger.POST_RACE_WIN : ComicCharacterPopupTrigger.POST_RACE_LOSE
        );
        if (SoundFacade.Exists)
        {
            SoundFacade.Instance.FadeMusicOut(FadeOutSeconds);
            SoundFacade.Instance.FadeGameSFXOut(FadeOutSeconds);
        }
        yield return AnimationHelper.Fade(ImgBlackout, InOrOut.In, FadeOutSeconds);
        ControllerRace.Leave();
    }
}
