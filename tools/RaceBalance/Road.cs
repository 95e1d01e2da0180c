using Quennarvolt.EconomyBalance;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.RaceBalance;

/// <summary>
/// The way of somebody of tools/EconomyBalance through the cups. People come to each race with the ships of that day, and fly it again until
/// they have won.
/// </summary>
internal sealed class Road(Habits habits, int seed)
{
    public const string Head = """
        race | rival's ships | player's ships | careless | average | perfect | few upgrades | average rounds | average tries | careless tries | from
        ---|---|---|---|---|---|---|---|---|---|---
        """;

    /// <summary>Minutes of merging after which people come to the next race. Ships come from merging, and somebody without them has to wait.</summary>
    private const double MinutesOfMerging = 7;

    /// <summary>Minutes of racing for each try at a cup, with what people fly between two of them.</summary>
    private const double MinutesOfTry = 4;

    private const int MostTries = 30;

    private readonly IReadOnlyList<Fleet> _fleets = Fleet.Follow(habits, seed);

    /// <summary>Tells how many of a hundred win a race at the first try, and after how many tries half of them have won.</summary>
    public string Try(RaceTrial trial)
    {
        var fleet = FleetAt(trial);
        var ships = fleet.ShipsFor(trial);
        var points = Driver.All.ToDictionary(static driver => driver, driver => trial.Fly(ships, driver));
        double[] won = [.. points.Values.Select(RaceTrial.PercentWon)];
        var rounds = points[Driver.Average].Select(static round => RaceTrial.PercentWon(round));
        return $"{trial.Race.Opponent.Name} | {Text(trial.Rivals)} | {Text(ships)} | {string.Join(" | ", won.Select(Text))} | {string.Join(", ", rounds.Select(Text))} "
            + $"| {CountTries(Driver.Average)} | {CountTries(Driver.Careless)} | day {fleet.Day}, rank {fleet.Rank}";

        string CountTries(Driver driver)
        {
            double waiting = 1;
            var (flown, percent) = (ships, RaceTrial.PercentWon(points[driver]));
            for (int tries = 1; tries <= MostTries; tries++)
            {
                waiting *= 1 - percent / 100;
                if (waiting <= 0.5)
                    return $"{tries}";
                var next = FleetAt(trial, tries).ShipsFor(trial);
                if (!next.SequenceEqual(flown))
                    (flown, percent) = (next, RaceTrial.PercentWon(trial.Fly(next, driver)));
            }
            return $"over {MostTries}";
        }
    }

    /// <summary>What people have on coming to a race, or after some tries at it.</summary>
    public Fleet FleetAt(RaceTrial trial, int tries = 0)
    {
        double minutesBefore = trial.RacesBefore * MinutesOfMerging / (1 - habits.ShareOfRaces);
        double minutes = _fleets[0].Minutes + minutesBefore + tries * MinutesOfTry / habits.ShareOfRaces;
        return _fleets.Last(fleet => fleet.Minutes <= minutes);
    }

    private static string Text(double percent) => $"{percent:0}";

    private static string Text(Entry[] ships) =>
        string.Join(
            ", ",
            ships.Select(static ship => $"{ship.Ship} {GameData.Instance.GetShipByNumber(ship.Ship)!.Class}{ship.ShipLevel}")
        );
}
