using System.Collections;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>
/// Shows in the first race how to launch and to fire. A quick race also shows what it is like to be fired at; either side can win it. Races of
/// cups and events stay as they are.
/// </summary>
internal sealed class FirstRaceLesson() : FlightLesson(LessonId.FirstRace)
{
    public override bool ComesEarly => true;

    public override bool CheckTrigger() =>
        RaceSession.Round is { State: Round.RoundState.Intro, SecondsToStart: null } && ScreenRace.Instance is { IsShowing: true };

    /// <summary>A player who leaves the race before the launch is taught in the next one.</summary>
    protected override bool HasGoneBack => base.HasGoneBack || RaceSession.Current is null;

    protected override IEnumerator Teach()
    {
        var (screen, menu) = (ScreenRace.Instance!, ScreenRaceMenu.Instance!);
        StayOn(ScreenLoadingRace.Instance, screen);
        bool isOwn = RaceSession.Current!.IsLesson;
        var round = RaceSession.Round!;
        if (isOwn)
            round.LetRivalAttack();
        // A calm picture is easier to read.
        if (SceneCameras.Instance?.RaceModeCam.OrNone() is { } camera)
            camera.Noise = null;
        yield return While(static isOn => WeaponControl.ForceHide = isOn, ShowLaunch(screen, round));
        yield return Wait.For(() => IsArmed || IsOver(round));
        if (IsArmed)
            yield return ShowWeapon();
        // Who has come here alone finds the way home, too.
        if (!isOwn || !Lessons.IsTurnOf(Id))
            yield break;
        yield return Arrival(menu);
        yield return LeadBack(menu);
    }

    /// <summary>Whether the player has finished the race or left it.</summary>
    private static bool IsOver(Round round) => round.OrNone() is not { FinishTimePlayer: null };

    /// <summary>Shows how to launch. The weapon's button stays away until nothing of that is in its way.</summary>
    private IEnumerator ShowLaunch(ScreenRace screen, Round round)
    {
        yield return Explain(screen, round);
        yield return PointAt(() => screen.GetInChildren<PerfectStartButton>()?.LaunchButton, () => round.PlayerLaunched);
        MarkAsCompleted();
        Lessons.SkipWayIntoThisRace();
        StayOn(ScreenLoadingRace.Instance, screen, ScreenRaceResults.Instance, ScreenRewardBoard.Instance, ScreenRaceMenu.Instance);
        yield return Wait.For(() => IsLaunchOver || IsOver(round));
    }

    /// <summary>Explains the launch. The countdown waits until the player has read that.</summary>
    private static IEnumerator Explain(ScreenRace screen, Round round)
    {
        bool isReady = false;
        round.CountdownReady += OnReady;
        round.DoWaitOnCountdown = true;
        try
        {
            // The question whether to leave the race may stand before it.
            yield return Wait.For(() => (isReady || round.SecondsToStart is not null) && Screens.IsInFront(screen));
            screen.Vignettes.SetActive(true);
            screen.LaunchExample.Redraw();
            screen.LaunchExample.Object.SetActive(true);
            ShowSpotlight(() => screen.LaunchExample);
            yield return Say((YSOLT_POSE_01, "FTUE_MSG_RACE_1"));
        }
        finally
        {
            round.CountdownReady -= OnReady;
            round.DoWaitOnCountdown = false;
            screen.Vignettes.SetActive(false);
            screen.LaunchExample.Object.SetActive(false);
            CloseSpotlight();
        }

        void OnReady() => isReady = true;
    }
}
