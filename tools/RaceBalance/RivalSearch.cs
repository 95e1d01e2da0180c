using Quennarvolt.Game.Tables;

namespace Quennarvolt.RaceBalance;

/// <summary>
/// Looks for ships with which the rivals of the cups win as often as they should against average people. They have upgraded as much as the
/// player, so what differs is the ship. Only bosses fly the player's best one, and differ by its upgrades.
/// </summary>
internal sealed class RivalSearch(Road road)
{
    private const int MostUpgraded = 10;

    /// <summary>How many models worse than the player's ship a rival's may be. Weapons let some races be lost against any ship.</summary>
    private const int MostWorse = 5;

    private const double PercentWonOfBoss = 60;

    /// <summary>An easy round, a hard one and an even one. Quick start gives the best ship to the first round, so the hard one comes second.</summary>
    private static readonly double[] _percentWon = [90, 40, 65];

    /// <returns>The values for the race's opponent in <c>championship.json</c>.</returns>
    public string Find(RaceTrial trial)
    {
        var fleet = road.FleetAt(trial);
        var ships = fleet.ShipsFor(trial);
        Entry[] rivals = [.. ships.Select((_, round) => Find(trial, ships, round))];
        return $"\"_level\": {fleet.Rank}, \"_shipIDsForChallenges\": [{string.Join(", ", rivals.Select(static rival => $"\"SHIP_{rival.Ship:00}\""))}], "
            + $"\"_shipLevelsForChallenges\": [{string.Join(", ", rivals.Select(static rival => rival.ShipLevel))}]";
    }

    private static Entry Find(RaceTrial trial, Entry[] ships, int round)
    {
        var (worst, best) = trial.Race.IsBoss
            ? (ships[round].Ship, ships[round].Ship)
            : (ships[round].Ship - MostWorse, GameData.Instance.ShipData.GetLastShipInClass(trial.Cup.MaxShipClass)!.Number);
        int upgraded = trial.Race.IsBoss ? 1 : (int)Math.Round(ships.Average(static ship => ship.ShipLevel));
        (int Ship, int Level)[] rivals =
        [
            .. Enumerable.Range(worst, best - worst).Select(ship => (ship, upgraded)),
            .. Enumerable.Range(upgraded, MostUpgraded + 1 - upgraded).Select(level => (best, level)),
        ];
        double wanted = trial.Race.IsBoss ? PercentWonOfBoss : _percentWon[round];
        var (first, last) = (0, rivals.Length - 1);
        while (first < last)
        {
            int middle = (first + last) / 2;
            if (RaceTrial.PercentWon(trial.Fly(round, ships[round], With(middle), Driver.Average)) > wanted)
                first = middle + 1;
            else
                last = middle;
        }
        return With(first);

        Entry With(int rival) => trial.Rivals[round] with { Ship = rivals[rival].Ship, ShipLevel = rivals[rival].Level };
    }
}
