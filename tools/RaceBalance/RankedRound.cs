using Quennarvolt.EconomyBalance;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.RaceBalance;

/// <summary>A round that somebody of a rank can enter, with the ship of that time.</summary>
/// <param name="Index">Which round of the race it is, from 0.</param>
/// <param name="Start">How the player starts: a number from 0 to 9, which come equally often.</param>
internal sealed record RankedRound(int Rank, bool IsQuick, Cup Cup, Race Race, int Index, Entry Player, Entry Rival, int Start)
{
    private static readonly int[] Ranks = [6, 10, 13, 18, 30];

    /// <summary>Somebody who looks in so often that each rank is seen soon after it has come.</summary>
    private static readonly Habits Frequent = new(
        "frequent",
        30,
        0.3,
        [.. Enumerable.Range(0, 20).Select(static visit => (8 + visit * 0.6, 2.0))]
    );

    /// <summary>
    /// Draws quick races, and rounds of the newest cup race, at each rank. All weapons come equally often, also those that hardly anybody has
    /// by then.
    /// </summary>
    /// <param name="count">Number of each kind at each rank.</param>
    public static IReadOnlyList<RankedRound> Draw(int count, int seed)
    {
        var rounds = new List<RankedRound>();
        int next = 0;
        // This game ends before the races begin: a process plays one game at a time.
        using var life = new Life(Frequent, seed);
        foreach (var _ in life.Live())
        {
            for (; next < Ranks.Length && PilotProgress.PlayerLevel >= Ranks[next]; next++)
                rounds.AddRange(DrawAt(Ranks[next], count));
            if (next == Ranks.Length)
                break;
        }
        return rounds;
    }

    private static IEnumerable<RankedRound> DrawAt(int rank, int count)
    {
        for (int i = 0; i < count; i++)
        {
            var cup = CupProgress.GetRandomCup(mustBeUnlocked: true, mustHaveRaces: true)!;
            yield return Prepare(rank, cup, QuickRaces.Draw(cup)!, GameModes.GameMode.QuickRace, i);
        }
        if (!PilotProgress.IsFeatureUnlocked(Feature.CHAMPIONSHIP))
            yield break;
        var newest = GameData.Instance.GetCup(CupProgress.GetHighestUnlockedCup())!;
        var race = newest.Races[CupProgress.GetIndexOfHighestUnlockedRace(newest.Id)];
        for (int i = 0; i < count; i++)
            yield return Prepare(rank, newest, race, GameModes.GameMode.Championship, i);
    }

    private static RankedRound Prepare(int rank, Cup cup, Race race, GameModes.GameMode mode, int number)
    {
        int round = number % race.Challenges.Length;
        var chosen = new ChosenRace(cup, race, mode, new RaceCriterion(RaceCriterion.CriterionType.Open, cup.MaxShipClass));
        var loadout = Loadout.For(race, chosen.Criterion);
        loadout.Fill(race);
        chosen.Prepare(loadout.Racers);
        var (player, rival) = (chosen.GetRacer(isPlayer: true, round), chosen.GetRacer(isPlayer: false, round));
        int weaponLevel = OwnedWeapon.All().FirstOrDefault()?.Level ?? 1;
        int weapons = Course.WeaponsOfPeople.Length;
        return new(
            rank,
            mode == GameModes.GameMode.QuickRace,
            cup,
            race,
            round,
            Entry.Of(player) with
            {
                Weapon = Course.WeaponsOfPeople[number % weapons],
                WeaponLevel = weaponLevel,
            },
            Entry.Of(rival),
            Start: (number + number / weapons * 3) % 10
        );
    }
}
