using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.EconomyBalance;

/// <summary>Races by their results alone: the better ship wins each round.</summary>
internal static class RegularRacer
{
    /// <summary>Seconds from the choice of the ships to the last reward.</summary>
    public const double SecondsOfRace = 200;
    public const double SecondsOfQuickRace = 80;

    private const int Cards = 15;

    /// <summary>Factor for the ship's values, for what starting in time and firing well are worth to a person.</summary>
    private const double Skill = 1.07;

    /// <summary>Whether the player has the ships for the next race of the championship.</summary>
    public static bool CanWinNextRace =>
        NextRace is var (_, race) && RoundsWon(race).Count(static isWon => isWon) * 2 > race.Challenges.Length;

    /// <summary>The player's ships that the next cup admits, from the best model on.</summary>
    public static IEnumerable<Ship> Admitted
    {
        get
        {
            var limit = NextRace?.Cup.MaxShipClass ?? ShipClass.S;
            return GameData.Instance.ShipData.Ships.Where(ship => ship.Class <= limit && KnownShips.IsUnlocked(ship.ItemId)).Reverse();
        }
    }

    /// <summary>The admitted ships that win the most, as they are upgraded now.</summary>
    public static Ship[] Fleet => [.. Admitted.OrderByDescending(ValueOf).Take(Race.UsualRoundCount)];

    private static (Cup Cup, Race Race)? NextRace =>
        PilotProgress.IsFeatureUnlocked(Feature.CHAMPIONSHIP)
        && GameData.Instance.GetCup(CupProgress.GetHighestUnlockedCup()) is { } cup
        && !CupProgress.HasBeatenBoss(cup.Id)
            ? (cup, cup.Races[CupProgress.GetIndexOfHighestUnlockedRace(cup.Id)])
            : null;

    /// <returns>The race, with the ships and weapons that won it.</returns>
    public static CupRace WinNextRace()
    {
        var (cup, race) = NextRace!.Value;
        var weapons = OwnedWeapon.All().Select(static weapon => weapon.Level).Concat(Enumerable.Repeat(0, race.Challenges.Length));
        var won = new CupRace(
            cup.Id,
            race.IndexInCup,
            [
                .. race
                    .Challenges.Zip(Fleet, weapons)
                    .Select(static round => (round.Second.ItemId, ShipUpgrades.GetShipLevel(round.Second.ItemId), round.Third)),
            ]
        );
        CupProgress.SetRaceWon(cup.Id, race.IndexInCup);
        RewardPicks.Earn(cup, race, race.IsBoss ? Enumerable.Repeat(true, Race.UsualRoundCount) : RoundsWon(race));
        PickCards();
        Count(cup, race.Challenges.Length);
        PlayerDeeds.Count<AchievementCompleteChampionshipRaces>(race.Challenges.Length);
        if (race.IsBoss)
            PlayerDeeds.Count<AchievementDefeatBoss>(isMeant: boss => boss.Cup == cup.Id);
        return won;
    }

    /// <summary>The event with the best prize for which the player has a ticket; null while all are used.</summary>
    public static RaceEvent? FindEvent() =>
        PilotProgress.IsFeatureUnlocked(Feature.EVENTS)
            ? RaceEvents
                .All.Where(static running => running is { IsPlayerAdmitted: true, Tickets.Left: > 0 } && running.TimeLeft > TimeSpan.Zero)
                .MaxBy(static running => running.Info.Reward)
            : null;

    /// <summary>Flies a race of an event. Its rivals are as good as the player, who loses each third race.</summary>
    public static void RaceIn(RaceEvent running)
    {
        running.TryUseTicket();
        var entrant = running.Table.Entrants.First(static entrant => entrant.IsPlayer);
        running.OnRaceOver(isWon: (entrant.Wins + entrant.Losses) % 3 != 2);
        RewardPicks.Earn(running.Cup, running.Cup.Races[0], [true, true, false]);
        PickCards();
        Count(running.Cup, Race.UsualRoundCount);
    }

    public static void WinQuickRace()
    {
        var cup = GameData.Instance.ChampionshipData.Cups.GetRandom(static cup => CupProgress.GetCupUnlocked(cup.Id))!;
        RewardPicks.Earn(cup, cup.Races[0], [true]);
        PickCards();
        Count(cup, rounds: 1);
        PlayerDeeds.Count<AchievementCompleteQuickRaces>();
    }

    /// <summary>Counts a race for career and goals.</summary>
    private static void Count(Cup cup, int rounds)
    {
        PilotCareer.Road?.AddPoints(GameData.Instance.TrophyRoadData.PointsForRaceWon);
        PlayerDeeds.Count<AchievementFireWeaponsInRace>(rounds);
        PlayerDeeds.Count<AchievementCompleteRaces>(
            rounds,
            goal =>
                (goal.WithShipId == ItemId.UNDEFINED || Fleet.Any(ship => ship.ItemId == goal.WithShipId))
                && (goal.OnTrack == TrackId.NUM_TRACKS || goal.OnTrack == cup.TrackId)
        );
    }

    private static void PickCards()
    {
        PickAll();
        if (!RewardPicks.CanHaveBonus)
            return;
        RewardPicks.TakeBonus();
        PickAll();
    }

    private static void PickAll()
    {
        for (int card = 0; RewardPicks.AreWaiting; card++)
        {
            Rewards.GiveAtOnce(new RewardDeal(Cards).Pick(card), RewardSource.REWARD_BOARD);
            RewardPicks.Take();
        }
    }

    private static bool[] RoundsWon(Race race)
    {
        var mine = Fleet;
        return [.. race.Challenges.Select((_, round) => ValueOf(mine[round]) * Skill > ValueOf(race.Opponent, round))];
    }

    private static double ValueOf(Opponent opponent, int round) =>
        ValueOf(GameData.Instance.GetShipData(opponent.ShipIdsForChallenges[round])!, opponent.ShipLevelsForChallenges[round]);

    private static double ValueOf(Ship ship) => ValueOf(ship, ShipUpgrades.GetShipLevel(ship.ItemId));

    private static double ValueOf(Ship ship, int level) =>
        ship.GetStat(ShipStat.SPEED, level) + ship.GetStat(ShipStat.THRUST, level) + ship.GetStat(ShipStat.HANDLING, level);
}
