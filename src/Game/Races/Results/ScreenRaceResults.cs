/*
 * Runs the end of a race, from two scores at zero to the way out. Showing the screen takes the
 * race from RaceSession, fills both cards and starts the intro, which counts the points and scales
 * the cards. A tap or the back action jumps to the end of it; the next one fades out, lets a
 * character speak and leaves the session. IsDecided parts these two phases, and both the intro and
 * the skip end in Decide.
 */
using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Results;

/// <summary>Shown after the last round: the points of both racers count up together, and the winner steps forward.</summary>
public sealed class ScreenRaceResults : ScreenBase<ScreenRaceResults>
{
    /// <summary>
    /// The count takes this long however many points there are, so higher totals run faster.
    /// </summary>
    private const float CountSeconds = 3;
    private const float FadeInSeconds = 1;
    private const float FadeOutSeconds = 2;

    /// <summary>Seconds for the winner to step forward before the result appears.</summary>
    private const float SecondsToStepForward = 1;

    public RacerResult RacerInfoPlayer = null!;
    public RacerResult RacerInfoOpponent = null!;

    /// <summary>Shows the result in words and light, in the winner's colour.</summary>
    public DrawnElement RaceWonLost = null!;
    public DrawnElement StarBar = null!;

    /// <summary>Tells what has decided the race.</summary>
    public DrawnElement Verdict = null!;
    public SceneObject TapToContinueText = null!;
    public SceneObject Blackout = null!;

    private readonly TimeToRead _timeToRead = new();
    private Routine? _intro;
    private Routine[] _entries = [];

    /// <summary>The race that is over.</summary>
    public ChosenRace Flown { get; private set; } = null!;

    /// <summary>Whether the points are counted, so that the player can go on.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>Once it is dark, the next screen comes out of the dark by itself.</summary>
    public override bool IsPassage => Blackout.IsActive;

    public override bool StaysBright => true;

    protected override Action BackAction => OnContinueButton;

    public void OnContinueButton()
    {
        if (IsInputBlocked)
            return;
        if (IsDecided)
        {
            StartRoutine(FadeOut());
            return;
        }
        // Left running, the intro would reach Decide a second time and play the voice again. The
        // entries are routines beside it, so they are stopped one by one.
        _intro?.Stop();
        foreach (var entry in _entries)
            entry.Stop();
        // If the cards are already scaling, Scale stops that and sets the end size at once.
        StepForward(isAnimated: false);
        Decide();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        (IsDecided, IsIntroSequenceRunning) = (false, true);
        Blackout.SetActive(false);
        TapToContinueText.SetActive(false);
        Flown = RaceSession.Current!;
        var (player, opponent) = (RaceSession.Player, Flown.Race.Opponent);
        RacerInfoPlayer.Show(player.Name, NumberTexts.Rank(PilotProgress.PlayerLevel), player.Avatar, Flown.Scoreboard.TotalPointsPlayer);
        RacerInfoOpponent.Show(opponent.Name, NumberTexts.Rank(opponent.Level), opponent.Avatar, Flown.Scoreboard.TotalPointsOpponent);
        StarBar.Object.SetActive(Flown.HasStars);
        StarBar.Redraw();
        RaceWonLost.Redraw();
        Verdict.Redraw();
        _intro = StartRoutine(Intro());
    }

    /// <summary>Hides the hint to go on while something else lies in front, such as a speaker whose page has the same hint.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        TapToContinueText.SetActiveIfChanged(!IsIntroSequenceRunning && !IsInputBlocked && ScreenStack.Instance.IsInFront(this));
    }

    private IEnumerator Intro()
    {
        // Neither fade is awaited. The opponent's ends after 1 + 1 = 2 seconds, as the count
        // starts, and the player's after 1.5 + 1 = 2.5, during it. With 3 seconds of counting and
        // 1 of stepping forward, the race is decided after about 6.
        _entries = [Enter(RacerInfoOpponent, delay: 1), Enter(RacerInfoPlayer, delay: 1.5f)];
        yield return Wait.UnscaledSeconds(2);
        // Runs up to the higher total: with 300 against 200, one card stops at 200 while the other
        // goes on.
        yield return Tweening.Tween(
            0,
            Math.Max(Flown.Scoreboard.TotalPointsPlayer, Flown.Scoreboard.TotalPointsOpponent),
            CountSeconds,
            ShowScore,
            new() { Owner = Object }
        );
        StepForward(isAnimated: true);
        yield return Wait.UnscaledSeconds(SecondsToStepForward);
        Decide();
    }

    private static Routine Enter(RacerResult racer, float delay) =>
        Tweening.Fade(racer, InOrOut.In, FadeInSeconds, new() { Delay = delay });

    private void ShowScore(float upTo)
    {
        // A step of the count that comes after a skip must not lower the final scores.
        if (IsDecided)
            return;
        RacerInfoPlayer.ShowScore(upTo);
        RacerInfoOpponent.ShowScore(upTo);
    }

    private void StepForward(bool isAnimated)
    {
        foreach (var racer in (RacerResult[])[RacerInfoPlayer, RacerInfoOpponent])
        {
            // A skip can cut the fade-in short, which would leave a card half visible.
            Tweening.ResetFade(racer);
            bool isPlayer = racer == RacerInfoPlayer;
            // True for exactly one card. If the player has lost, the player's card gives true ==
            // false and the opponent's false == false, so the opponent's grows.
            racer.Scale(isWinner: isPlayer == Flown.Scoreboard.IsPlayerWinningOverall, isAnimated);
        }
    }

    private void Decide()
    {
        // Must come before IsDecided is set, because ShowScore does nothing after that. Each card
        // cuts the huge value down to its own total.
        ShowScore(float.MaxValue);
        (IsDecided, IsIntroSequenceRunning) = (true, false);
        _timeToRead.Begin();
        RaceWonLost.Redraw();
        Verdict.Redraw();
        Sounds.Play(Flown.Scoreboard.IsPlayerWinningOverall ? SoundGroups.VoChallengeSuccess : SoundGroups.VoChallengeFailed);
    }

    private IEnumerator FadeOut()
    {
        // From here OnContinueButton returns at once, so another tap can't start a second fade.
        BlockInput();
        yield return _timeToRead.WaitForEnd();
        Sounds.FadeMusicOut(FadeOutSeconds);
        Sounds.FadeGameOut(FadeOutSeconds);
        yield return ScreenCharacterPopup.Tell(
            Flown.Race,
            Flown.Scoreboard.IsPlayerWinningOverall ? ComicCharacterPopupTrigger.POST_RACE_WIN : ComicCharacterPopupTrigger.POST_RACE_LOSE
        );
        yield return Tweening.Fade(Blackout, InOrOut.In, FadeOutSeconds);
        RaceSession.Leave();
    }
}
