using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.RaceBalance;

/// <summary>Flies a race of a cup many times. Which kinds of weapons somebody has is chance, so each flight draws another one.</summary>
internal sealed class RaceTrial(Course course, Cup cup, Race race, int flights)
{
    private readonly Random _random = new(race.IndexInCup);

    public Cup Cup => cup;

    public Race Race => race;

    /// <summary>How many races of the cups come before this one.</summary>
    public int RacesBefore => cup.IndexInChampionship * Cup.RaceCount + race.IndexInCup;

    public Entry[] Rivals => [.. race.Challenges.Select((_, round) => Entry.OfRival(race, round))];

    /// <returns>What each flight was worth, by rounds.</returns>
    public float[][] Fly(Entry[] ships, Driver driver) => [.. ships.Select((ship, round) => Fly(round, ship, Rivals[round], driver))];

    /// <returns>What each flight of one round was worth.</returns>
    public float[] Fly(int round, Entry ship, Entry rival, Driver driver)
    {
        course.Choose(cup, race, round);
        return [.. Enumerable.Range(0, flights).Select(_ => Fly(ship, rival, driver).Points)];
    }

    /// <summary>How many are won of all the races that these rounds can make up, in percent.</summary>
    public static double PercentWon(params float[][] rounds)
    {
        float[] sums = [0];
        foreach (float[] round in rounds)
            sums = [.. sums.SelectMany(sum => round.Select(points => sum + points))];
        return 100.0 * sums.Count(static sum => sum >= 0) / sums.Length;
    }

    private Result Fly(Entry ship, Entry rival, Driver driver)
    {
        bool isPerfect = _random.NextDouble() < driver.PerfectStarts;
        var entry = ship with
        {
            ShipLevel = 1 + (int)((ship.ShipLevel - 1) * driver.Upgrades),
            Weapon = _random.GetItems(Course.WeaponsOfPeople, 1)[0],
        };
        return course.Run(entry, rival, isPerfect, secondsLate: isPerfect ? 0 : driver.SecondsLate, driver.Reaction);
    }
}
