using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>The screen over a race. It leads from round to round, and at last to the results.</summary>
public sealed class ScreenRace : ScreenBase<ScreenRace>
{
    private const float DarkSeconds = 0.1f;
    private const float FadeInSeconds = 1;
    private const float FadeOutSeconds = 2;

    public HudRacerInfo RacerInfoPlayer = null!;
    public HudRacerInfo RacerInfoOpponent = null!;
    public RoundResultPanel RoundResultPanel = null!;
    public MusicWidget MusicWidget = null!;

    /// <summary>Covers the screen, so that each round begins in the dark.</summary>
    public SceneObject Blackout = null!;

    /// <summary>Darkens the edges of the picture as long as it is active. Lessons switch it on.</summary>
    public SceneObject Vignettes = null!;

    /// <summary>Shows how a perfect start is made, for the lesson about that.</summary>
    public DrawnElement LaunchExample = null!;

    private bool _isGivenUp;

    protected override Action BackAction => RaceSession.Current is { IsDecided: true } ? GoOn : AskToLeave;

    public static void OnTrackTouched() => RaceSession.Round?.SkipIntro();

    /// <summary>Fades the race out, with its sound. The routine ends in the dark.</summary>
    public Routine FadeToBlack()
    {
        Sounds.FadeMusicOut(FadeOutSeconds);
        Sounds.FadeGameOut(FadeOutSeconds);
        return Tweening.Fade(Blackout, InOrOut.In, FadeOutSeconds);
    }

    public void OnResultSeen()
    {
        if (IsInputBlocked)
            return;
        BlockInput();
        if (RaceSession.Current!.IsFinalRound)
            Navigate(ScreenRaceResults.Instance);
        else
            RaceSession.GoToNextRound();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _isGivenUp = false;
        Vignettes.SetActive(false);
        LaunchExample.Object.SetActive(false);
        RoundResultPanel.Hide();
        RacerInfoPlayer.Fill();
        RacerInfoOpponent.Fill();
        RaceSession.RoundFinished += OnRoundFinished;
        Round.ResultsDue += OnResultsDue;
        if (RaceSession.Round is not { } round)
            return;
        round.PlayerLaunched = false;
        Blackout.SetActive(true);
        Tweening.Fade(Blackout, InOrOut.Out, FadeInSeconds, new() { Delay = DarkSeconds, OnComplete = () => Blackout.SetActive(false) });
        if (RaceSession.Current!.RoundIndex == 0)
            MusicWidget.Show(delay: 1);
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        RaceSession.RoundFinished -= OnRoundFinished;
        Round.ResultsDue -= OnResultsDue;
        Clock.ReleaseTimeScale(this);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // The race waits while the player is asked something, but goes on while a lesson's hand points at the screen. A race that was
        // given up doesn't go on: it could still be won in the dark.
        if (IsShowing && RaceSession.IsRaceInProgress && (_isGivenUp || !ScreenStack.Instance.IsInFront(this)))
            Clock.RequestTimeScale(this, 0);
        else
            Clock.ReleaseTimeScale(this);
    }

    /// <summary>Asks whether to leave, and tells what that costs.</summary>
    private void AskToLeave()
    {
        string question = Localise("UI.RACE.QUIT");
        if (RaceSession.Current is { HasUsedTicket: true })
            question += $" {Localise("UI.RACE.QUIT_TICKET")}";
        if (RaceSession.Current is { Boost: not null })
            question += $" {Localise("UI.RACE.QUIT_BOOST")}";
        ScreenMessagePopup.ShowYesNoPopup(question, () => StartRoutine(GiveUp()));
    }

    private IEnumerator GiveUp()
    {
        _isGivenUp = true;
        BlockInput();
        yield return FadeToBlack();
        // The panel may still be counting the points of this race.
        RoundResultPanel.Hide();
        RaceSession.Leave();
    }

    private void GoOn()
    {
        if (RoundResultPanel.Object.IsActive)
            RoundResultPanel.OnTapped();
    }

    private static void OnRoundFinished(RoundResult result) => ScreenComicPopup.Prepare(RaceSession.Current!.StoryAfter);

    private void OnResultsDue() => StartRoutine(ShowResult());

    /// <summary>Shows the result of the round, after any comic strip and when nobody speaks any more.</summary>
    private IEnumerator ShowResult()
    {
        var chosen = RaceSession.Current!;
        var story = chosen.StoryAfter;
        yield return ScreenComicPopup.Tell(story);
        yield return ScreenCharacterPopup.UntilNobodySpeaks();
        if (story != ComicStrip.NONE)
            StartRoutine(RaceMusic.PlayResults());
        RoundResultPanel.Show(chosen.GetResultOfCurrentRound()!);
    }
}
