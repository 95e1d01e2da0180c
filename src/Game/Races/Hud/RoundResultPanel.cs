using System.Collections;
using System.Globalization;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>
/// Shown after each round: who has won it, the points, which go to the winner's total, and the star. A tap skips to the end, the
/// next one goes on.
/// </summary>
public sealed class RoundResultPanel : Component
{
    public const float SecondsBeforeWord = 1;

    /// <summary>Seconds for the word that slams in, with its ripple.</summary>
    public const float WordSeconds = 1.35f;

    /// <summary>Seconds until the bar reaches a new star.</summary>
    public const float StarSeconds = 0.5f;

    private const float CountSeconds = 1;
    private const double SecondsToLook = 1;
    private const float HintFadeSeconds = 0.5f;

    public HudRacerInfo Player = null!;
    public HudRacerInfo Opponent = null!;

    public DrawnElement[] InWinnersColor = [];
    public Label PointsText = null!;
    public DrawnElement StarBar = null!;
    public SceneObject TapToContinueText = null!;

    /// <summary>Plays the clip of the word that slams in.</summary>
    public ClipPlayer Movement = null!;

    private readonly TimeToRead _timeToRead = new();
    private Routine? _intro;
    private Routine? _exit;
    private HudRacerInfo _winner = null!;
    private int _scoreBefore;

    /// <summary>Raised when the player goes on.</summary>
    [field: Designer]
    public event Action? Left;

    /// <summary>Whether everything was shown, so that the player may go on.</summary>
    public bool IsCounted => _intro is null;

    public RoundResult Result { get; private set; } = new(0, 0, true, 0);

    /// <summary>Whether the bar of stars is on its way to a new one.</summary>
    public bool IsStarRising { get; private set; }

    /// <summary>
    /// Results for the bar of stars. The latest one is left out until its points are counted, but not an earlier one that is just like it.
    /// </summary>
    public IEnumerable<RoundResult?> Results =>
        RaceSession.Current!.Scoreboard.RoundResults.Select(result =>
            !IsCounted && !IsStarRising && ReferenceEquals(result, Result) ? null : result
        );

    public void Show(RoundResult result)
    {
        Result = result;
        _winner = result.PlayerWon ? Player : Opponent;
        _scoreBefore = _winner.Score;
        Object.SetActive(true);
        TapToContinueText.SetActive(false);
        foreach (var part in InWinnersColor)
            part.Redraw();
        ShowPoints(0);
        Movement.RewindAndPlay();
        IsStarRising = false;
        _intro = StartRoutine(Intro());
        StarBar.Object.SetActive(RaceSession.Current!.HasStars);
        StarBar.Redraw();
    }

    public void Hide()
    {
        _intro?.Stop();
        _intro = null;
        Object.SetActive(false);
    }

    public void OnTapped()
    {
        if (IsCounted)
        {
            if (_exit is not { IsOver: false })
                _exit = StartRoutine(Leave());
            return;
        }
        _intro!.Stop();
        Movement.SetToLastFrameOfAnim();
        Finish();
        TapToContinueText.SetActive(true);
        Tweening.ResetFade(TapToContinueText);
    }

    private IEnumerator Leave()
    {
        TapToContinueText.SetActive(false);
        yield return _timeToRead.WaitForEnd();
        Left.Raise();
    }

    private IEnumerator Intro()
    {
        yield return Wait.UnscaledSeconds(SecondsBeforeWord);
        Sounds.Play(Result.PlayerWon ? SoundGroups.VoRaceWon : SoundGroups.VoRaceLost);
        yield return Wait.UnscaledSeconds(WordSeconds);
        for (float time = 0; time < CountSeconds; time += Clock.UnscaledDelta)
        {
            ShowPoints((int)(Result.PointsWinner * time / CountSeconds));
            yield return null;
        }
        ShowPoints(Result.PointsWinner);
        if (StarBar.Object.IsActive)
        {
            IsStarRising = true;
            StarBar.Redraw();
            yield return Wait.UnscaledSeconds(StarSeconds);
        }
        yield return Wait.UnscaledSeconds(SecondsToLook);
        Finish();
        Tweening.Fade(TapToContinueText, InOrOut.In, HintFadeSeconds);
    }

    private void Finish()
    {
        _intro = null;
        _timeToRead.Begin();
        ShowPoints(Result.PointsWinner);
        IsStarRising = false;
        StarBar.Redraw();
    }

    private void ShowPoints(int points)
    {
        PointsText.Text = $"+{points.ToString("n0", CultureInfo.CurrentCulture)}";
        _winner.Score = _scoreBefore + points;
    }
}
