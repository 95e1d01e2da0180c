using System.Collections;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tutorials.Modules;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>In the first race both ships are equal, the player gets ahead, the rival fires, and the player wins all the same.</summary>
internal sealed class ModFtue08RaceGameplay() : FeatureLesson(ModularFtueIds.MODFTUE_08, Feature.RACE_AREA)
{
    /// <summary>Until then the race is the player's own.</summary>
    private const float FreeShare = 0.2f;

    public override bool BeginsOnHub => false;

    /// <summary>Players who don't race learn other things meanwhile.</summary>
    public override bool StandsApart => true;

    public override bool CheckTrigger() =>
        ControllerRace.ChallengeBehaviour is { SecondsToStart: > 0, PlayerShip: not null, OpponentShip: not null } && ScreenRace.Instance is { IsShowing: true };

    protected override IEnumerator Teach()
    {
        var (screen, results, menu) = (ScreenRace.Instance!, ScreenRaceResults.Instance!, ScreenRaceMenu.Instance!);
        StayOn(screen, results, ScreenRewardBoard.Instance, menu);
        var race = ControllerRace.ChallengeBehaviour!;
        ActorDataShip.DistributeProportionalShipStatsToTwoRacers(race.PlayerShip, race.OpponentShip, playersProportion: 1);
        yield return Say((YSOLT_POSE_01, "FTUE_MSG_RACE_1"));
        yield return Launch(race, screen.GetInChildren<PerfectStartButton>()!.BtnLaunch);
        MarkAsFinished();
        yield return Steer(race, race.PlayerShip!, race.OpponentShip!);
        yield return Wait.For(() => results is { IsShowing: true, IsDecided: true });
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
            ShowSpotlight(button);
            yield return Wait.For(() => race.PlayerLaunched || race.IsPerfectMoment);
            yield return PointAt(button, () => race.PlayerLaunched);
            CloseSpotlight();
        }
        finally
        {
            race.WaitsForLaunch = false;
        }
    }

    /// <summary>The player leads: in range of the rival's weapon until that has fired, and then to the end.</summary>
    private static IEnumerator Steer(ChallengeBehaviour race, ActorLogicShip player, ActorLogicShip rival)
    {
        // A weapon is gone with its last shot.
        var range = rival.Weapon is WeaponBase weapon ? (weapon.FireRangeMin, weapon.FireRangeMax) : default;
        bool hasFired = rival.Weapon is null;
        WeaponBase.Fired += OnFired;
        try
        {
            while (IsOpen())
            {
                if (MathF.Max(player.Fight.Progress, rival.Fight.Progress) > FreeShare)
                    SetSpeeds(SpeedsFor(player.DistTrackSpline - rival.DistTrackSpline, range, mayGetAway: hasFired));
                yield return null;
            }
        }
        finally
        {
            WeaponBase.Fired -= OnFired;
            if (IsOpen())
                SetSpeeds((1, 1));
        }

        bool IsOpen() => race && race is { FinishTimePlayer: null, FinishTimeOpponent: null };

        void OnFired(ActorLogicShip ship) => hasFired |= ship == rival;

        void SetSpeeds((float Player, float Rival) speeds) =>
            (player.ActorDataShip.ShipSpeedOverride, rival.ActorDataShip.ShipSpeedOverride) = speeds;
    }

    /// <param name="lead">Of the player's ship, in metres.</param>
    /// <param name="range">Of the rival's weapon.</param>
    private static (float Player, float Rival) SpeedsFor(float lead, (float Min, float Max) range, bool mayGetAway) =>
        lead <= 0 ? (1.6f, 0.4f)
        : lead < range.Min ? (1.2f, 1)
        : lead >= range.Max && !mayGetAway ? (0.8f, 1.4f)
        : (1, 1);
}
