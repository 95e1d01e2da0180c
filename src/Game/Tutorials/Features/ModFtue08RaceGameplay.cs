using System.Collections;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tutorials.Modules;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>In the first race both ships are equal, the player gets ahead, and the rival fires once.</summary>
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
        yield return PointAt(screen.GetInChildren<PerfectStartButton>()!.BtnLaunch, () => race.PlayerLaunched);
        MarkAsFinished();
        yield return Steer(race, race.PlayerShip!, race.OpponentShip!);
        yield return Wait.For(() => results is { IsShowing: true, IsDecided: true });
        yield return Say((YSOLT_POSE_03, "FTUE_MSG_RACE_2"));
        yield return Arrival(menu);
        yield return LeadBack(menu);
    }

    /// <summary>The player's ship comes before the rival, in range of the rival's weapon, until that has fired.</summary>
    private static IEnumerator Steer(ChallengeBehaviour race, ActorLogicShip player, ActorLogicShip rival)
    {
        bool hasFired = false;
        WeaponBase.Fired += OnFired;
        try
        {
            while (IsOpen() && !hasFired && rival.Weapon is WeaponBase weapon)
            {
                if (MathF.Max(player.Fight.Progress, rival.Fight.Progress) > FreeShare)
                    SetSpeeds(SpeedsFor(player.DistTravelled - rival.DistTravelled, weapon));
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
    private static (float Player, float Rival) SpeedsFor(float lead, WeaponBase weapon) =>
        lead <= 0 ? (1.6f, 0.4f)
        : lead < weapon.FireRangeMin ? (1.2f, 1)
        : lead >= weapon.FireRangeMax ? (0.8f, 1.4f)
        : (1, 1);
}
