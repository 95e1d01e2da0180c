/*
 * Accompanies a race from before its start to the way back from the race menu. CheckTrigger lets
 * it begin only while there are seconds left to the start and both ships are present. Teach
 * arranges the win, hands the start to Launch, explains the weapon if one is armed, then waits for
 * the result. Both methods work on the same race object, whose state steers their waits.
 */
using System.Collections;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tutorials.Modules;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>The first race shows how to start and to fire, and the player wins it.</summary>
internal sealed class ModFtue08RaceGameplay() : FlightLesson(ModularFtueIds.MODFTUE_08)
{
    private const float SecondsOfTriumph = 1.2f;

    public override bool CheckTrigger() =>
        ControllerRace.ChallengeBehaviour is { SecondsToStart: > 0, PlayerShip: not null, OpponentShip: not null } && ScreenRace.Instance is { IsShowing: true };

    protected override IEnumerator Teach()
    {
        var (screen, results, menu) = (ScreenRace.Instance!, ScreenRaceResults.Instance!, ScreenRaceMenu.Instance!);
        StayOn(screen, results, ScreenRewardBoard.Instance, menu);
        var race = ControllerRace.ChallengeBehaviour!;
        race.LetPlayerWin();
        var launch = screen.GetInChildren<PerfectStartButton>()!.BtnLaunch;
        ShowSpotlight(launch);
        yield return Say((YSOLT_POSE_01, "FTUE_MSG_RACE_1"));
        yield return Launch(race, launch);
        MarkAsFinished();
        // Ends on the player's finish time as well, because a race in which no weapon gets armed
        // would otherwise hold the lesson here for good.
        yield return Wait.For(() => IsArmed || race is not { FinishTimePlayer: null });
        if (IsArmed)
            yield return ShowWeapon();
        yield return Wait.For(() => results is { IsShowing: true, IsDecided: true });
        yield return Pause(SecondsOfTriumph);
        yield return Say((YSOLT_POSE_03, "FTUE_MSG_RACE_2"));
        yield return Arrival(menu);
        yield return LeadBack(menu);
    }

    /// <summary>Whoever does what the hand shows starts perfectly.</summary>
    private static IEnumerator Launch(ChallengeBehaviour race, Component button)
    {
        race.WaitsForLaunch = true;
        try
        {
            // Who launches before the perfect moment ends this wait too, and the end condition of
            // the hand below then already holds.
            yield return Wait.For(() => race.PlayerLaunched || race.IsPerfectMoment);
            yield return PointAt(button, () => race.PlayerLaunched);
        }
        finally
        {
            race.WaitsForLaunch = false;
        }
    }
}
