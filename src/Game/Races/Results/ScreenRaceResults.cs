using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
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
    private const float FadeInSeconds = 1;
    private const float FadeOutSeconds = 2;

    /// <summary>For a look at the result. Whoever taps the counting away may tap twice.</summary>
    private const float SecondsToSee = 0.8f;

    public RacerResult RacerInfoPlayer = null!;
    public RacerResult RacerInfoOpponent = null!;

    /// <summary>The word of the moment and the light, in the winner's colour.</summary>
    public DrawnElement RaceWonLost = null!;
    public DrawnElement StarBar = null!;

    /// <summary>What has decided the race, and after a defeat how to do better.</summary>
    public DrawnElement Verdict = null!;
    public SceneObject TxtTapToContinue = null!;
    public SceneObject ImgBlackout = null!;

    private Routine? _intro;
    private Routine[] _entries = [];

    public static RaceScoreboard Scoreboard => ControllerRace.Scoreboard;

    /// <summary>After a defeat that the player can repeat at once.</summary>
    public Remedy? Remedy { get; private set; }

    /// <summary>Another ship or weapon might do. Against a better ship only a better one does.</summary>
    public static bool CanChange => Scoreboard.WorstSetback is not WeakerShip && Loadout.For(ControllerRace.Race!, ControllerRace.Criterion).HasAlternatives;

    /// <summary>The points are counted. The player can go on a moment later, when the intro is over.</summary>
    public bool IsDecided { get; private set; }

    protected override Action BackAction => OnBtnContinue;

    public void OnBtnContinue()
    {
        if (!IsDecided)
        {
            _intro?.Stop();
            _intro = StartRoutine(Decide(isAnimated: false));
        }
        else if (!IsIntroSequenceRunning && !IsInputBlocked)
        {
            StartRoutine(FadeOut());
        }
    }

    public void OnBtnAgain() => Repeat();

    public void OnBtnRemedy() => Repeat(Remedy!.Racer);

    /// <summary>To what the player had, where each choice can be taken back.</summary>
    public void OnBtnChange()
    {
        if (IsInputBlocked)
            return;
        BlockInput();
        ScreenSelectShips.Instance!.Loadout.StartOver();
        ControllerRace.Change();
    }

    public void OnBtnBetterShips()
    {
        if (IsInputBlocked)
            return;
        ControllerRace.WayOut = Feature.GARAGE;
        StartRoutine(FadeOut());
    }

    private void Repeat(Racer? racer = null)
    {
        if (IsInputBlocked)
            return;
        BlockInput();
        ControllerRace.Repeat(racer);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Remedy = ControllerRace.CanRepeat ? Remedy.For(Scoreboard.WorstSetback) : null;
        (IsDecided, IsIntroSequenceRunning) = (false, true);
        ImgBlackout.SetActive(false);
        TxtTapToContinue.SetActive(false);
        var (player, opponent) = (ControllerRace.Player, ControllerRace.Opponent);
        RacerInfoPlayer.Show(player.Name, GlobalDefines.LevelToFormattedString(ControllerProgression.PlayerLevel), player.Avatar, Scoreboard.TotalPointsPlayer);
        int opponentsLevel = ControllerRace.Race!.Opponent.Level;
        RacerInfoOpponent.Show(opponent.Name, GlobalDefines.LevelToFormattedString(opponentsLevel), opponent.Avatar, Scoreboard.TotalPointsOpponent);
        StarBar.Object.SetActive(ControllerRace.HasStars);
        StarBar.Redraw();
        RaceWonLost.Redraw();
        Verdict.Redraw();
        _intro = StartRoutine(Intro());
    }

    /// <summary>Whoever speaks over it has the same words for the player.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        TxtTapToContinue.SetActiveIfChanged(!IsIntroSequenceRunning && !IsInputBlocked && Facades<ScreenFacade>.Instance.IsInFront(this));
    }

    /// <summary>The points of a single round have been counted where they were won.</summary>
    private IEnumerator Intro()
    {
        if (ControllerRace.HasOneRound)
        {
            ShowScore(float.MaxValue);
            _entries = [Enter(RacerInfoOpponent, delay: 0), Enter(RacerInfoPlayer, delay: 0)];
            yield return Wait.RealSeconds(FadeInSeconds);
            yield return Decide(isAnimated: true);
            yield break;
        }
        _entries = [Enter(RacerInfoOpponent, delay: 1), Enter(RacerInfoPlayer, delay: 1.5f)];
        yield return Wait.RealSeconds(2.5);
        yield return AnimationHelper.Tween(0, Math.Max(Scoreboard.TotalPointsPlayer, Scoreboard.TotalPointsOpponent), CountSeconds, ShowScore, associatedObject: Object);
        yield return Decide(isAnimated: true);
    }

    private static Routine Enter(RacerResult racer, float delay) => AnimationHelper.Fade(racer, InOrOut.In, FadeInSeconds, delay);

    private void ShowScore(float upTo)
    {
        if (IsDecided)
            return;
        RacerInfoPlayer.ShowScore(upTo);
        RacerInfoOpponent.ShowScore(upTo);
    }

    private IEnumerator Decide(bool isAnimated)
    {
        bool isWon = Scoreboard.IsPlayerWinningOverall;
        ShowScore(float.MaxValue);
        IsDecided = true;
        foreach (var entry in _entries)
            entry.Stop();
        foreach (var racer in (RacerResult[])[RacerInfoPlayer, RacerInfoOpponent])
        {
            AnimationHelper.ResetFade(racer);
            racer.Scale(isWinner: racer == RacerInfoPlayer == isWon, isAnimated);
        }
        RaceWonLost.Redraw();
        Verdict.Redraw();
        SoundFacade.Instance.OrNone()?.PlayOneShotSFX(isWon ? GlobalDefines.AudioGroupVoChallengeSuccess : GlobalDefines.AudioGroupVoChallengeFailed);
        yield return Wait.RealSeconds(SecondsToSee);
        IsIntroSequenceRunning = false;
        Verdict.Redraw();
    }

    private IEnumerator FadeOut()
    {
        BlockInput();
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
