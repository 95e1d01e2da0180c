/*
 * Turns what happens in races, with weapons and in duels into analytics events. Listen connects
 * the handlers, and a second call would connect them again and report twice. Most handlers read
 * mode, cup and round from RaceSession.Current, so a session must exist when their events are
 * raised. A duel spans two events: its begin stores time and weapon in static fields, and its end
 * reads them.
 */
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;
using static Quennarvolt.Game.Services.Analytics.GameEvents;

namespace Quennarvolt.Game.Statistics;

/// <summary>Reports races, and duels on the merge track.</summary>
internal static class RaceStatistics
{
    public static readonly Tally Duels = new("PjAnFc_QTET", "PjAnFc_QTES");

    /// <summary>
    /// Indexed by the numeric value of QteButton.Accuracy, so the order here must follow that enum.
    /// </summary>
    private static readonly string[] _timings = ["Green", "Orange", "Red"];

    /// <summary>
    /// Session length when the duel began. DuelEnd gets this value as it is, not the time that has
    /// passed since.
    /// </summary>
    private static float _duelStart;
    private static WeaponType _duelWeapon;

    static RaceStatistics() => StaticState.OnReset(static () => (_duelStart, _duelWeapon) = (0, default));

    public static void Listen()
    {
        RaceSession.RoundDue += OnRoundDue;
        RaceSession.RoundStarted += static () => CheckMode("OnChallengeStarted");
        RaceSession.RoundFinished += OnRoundFinished;
        RaceSession.CupRaceFinished.Add(OnCupRaceFinished);
        RaceBoosts.BoostUsed += static tier => Record(new BoostUsed { Tier = tier });
        // Shots come in two ways, from weapons that land and from projectiles that are spent. Both
        // end in OnShot, which sorts out whose they were.
        WeaponBase.Landed += static (ship, hasHit) => OnShot(ship.IsPlayer, ((WeaponBase)ship.Weapon!).Type, hasHit);
        ActorLogicProjectile.Spent += static shot => OnShot(shot.Allegiance == Allegiance.Player, shot.WeaponType, shot.HasHit);
        // Duel.Instance must exist at this moment. The weapon is kept because the end of the duel
        // is also handled when there is no instance any more.
        QteButton.DuelBegun += static () => (_duelStart, _duelWeapon) = (AppSessionEvents.SessionLength, Duel.Instance!.Weapon);
        QteButton.DuelEnded += OnDuelEnded;
    }

    private static void OnRoundDue()
    {
        // The racers of all rounds are reported together, so only the first round of a
        // championship race counts.
        if (RaceSession.Current is not { RoundIndex: 0, Mode: GameModes.GameMode.Championship } chosen)
            return;
        // Nullable, so that rounds which the race doesn't have can be null. With a single
        // challenge, the second and third ship and weapon are sent as null.
        var racers = chosen.Race.Challenges.Select((_, round) => (Racer?)chosen.GetRacer(isPlayer: true, round)).ToArray();
        // Places 1 and 2 are read below, which would throw for a shorter array.
        ListExtensions.SetLength(ref racers, Race.UsualRoundCount, null);
        Record(
            new ChampionshipStageSelectComplete(
                racers[0]!.Value.Ship,
                racers[1]?.Ship,
                racers[2]?.Ship,
                racers[0]!.Value.Weapon,
                racers[1]?.Weapon,
                racers[2]?.Weapon,
                chosen.Cup.Id,
                chosen.Race.IndexInCup
            )
        );
    }

    private static void OnRoundFinished(RoundResult result)
    {
        // Indexes are sent counting from one: IndexInCup 0 and RoundIndex 2 become 1 and 3. The
        // total points are null except after the final round.
        var flown = RaceSession.Current!;
        if (flown.Mode == GameModes.GameMode.QuickRace)
            Record(new QuickRaceEnd(result.PlayerWon));
        else if (flown.Mode == GameModes.GameMode.Championship)
            Record(
                new ChampionshipStageComplete(
                    result.PlayerWon,
                    flown.Cup.Id,
                    flown.Race.IndexInCup + 1,
                    flown.RoundIndex + 1,
                    result.PointsPlayer,
                    result.PointsOpponent,
                    flown.IsFinalRound ? flown.Scoreboard.TotalPointsPlayer : null,
                    flown.IsFinalRound ? flown.Scoreboard.TotalPointsOpponent : null
                )
            );
        else
            CheckMode("OnChallengeResult");
    }

    /// <summary>Logs that a race isn't reported, such as one of an event. Nobody expects the first race of a new player to be.</summary>
    private static void CheckMode(string operation)
    {
        var mode = RaceSession.Current!.Mode;
        if (mode is not (GameModes.GameMode.QuickRace or GameModes.GameMode.Championship or GameModes.GameMode.CoreFtue))
            Log.Warning($"[ProjectAnalyticsFacade] {operation}: Unexpected game mode: {mode}");
    }

    private static void OnCupRaceFinished(Cup cup, Race race, bool isWon, bool isNewlyWon)
    {
        if (!isWon)
            return;
        Record(new ChallengeComplete(RaceSession.GetRaceIndexInChampionship(cup, race)));
        // Winning a boss race again reports the cup again, and only isNewlyWon tells the two
        // apart.
        if (race.IsBoss)
            Record(new ChampionshipComplete(Wording.NumberAndName(cup.Id), isNewlyWon));
    }

    private static void OnShot(bool isPlayers, WeaponType weapon, bool hasHit)
    {
        // Leaves out opponents' shots and those that end while no race is in progress.
        if (isPlayers && RaceSession.IsRaceInProgress)
            Record(new RaceWeaponFired(weapon, hasHit));
    }

    private static void OnDuelEnded(QteButton.Accuracy? accuracy)
    {
        // Counted before the check below, so a duel that only leads to the warning still raises
        // the totals.
        Duels.Count();
        // Null accuracy is expected only if the player hasn't fired. Such a duel is reported with
        // false and no timing.
        if (accuracy is null && Duel.Instance is { HasFired: true })
        {
            Log.Warning("[ProjectAnalyticsFacade] OnQuickTimeEventEnd: Null timing");
            return;
        }
        // An accuracy with the value 1 gives "Orange".
        string? timing = accuracy is { } shot ? _timings[(int)shot] : null;
        Record(new DuelEnd(_duelWeapon, _duelStart, Duels.Total, Duels.OfSession, accuracy is not null, timing));
    }
}
