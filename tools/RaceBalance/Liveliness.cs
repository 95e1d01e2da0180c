/*
 * Gathers flown rounds with their results and prints three tables to the console. Add only stores;
 * Write does the work, so it comes after the last Add. It groups the same rounds by rank and kind
 * of race, by weapon, and all together, then prints how the fights went, which weapons and targets
 * made rounds dull, and whether hits and late passes counted. Groups come from rounds that exist,
 * so none is empty, and the averages and quantiles rely on that.
 */
namespace Quennarvolt.RaceBalance;

/// <summary>Sums up whether players of different ranks and weapons always had something to decide, and whether their play counted.</summary>
internal sealed class Liveliness
{
    private readonly List<(RankedRound Round, Result Result)> _rounds = [];

    public void Add(IEnumerable<(RankedRound Round, Result Result)> rounds) => _rounds.AddRange(rounds);

    public void Write()
    {
        if (_rounds.Count == 0)
            return;
        // The key sorts by rank first and then by name, so the cup rounds of a rank stand before
        // its quick races.
        var byRank = GroupBy(static round => (round.Rank, $"{(round.IsQuick ? "quick race" : "cup")}, rank {round.Rank}"));
        var byWeapon = GroupBy(static round => ((int)round.Player.Weapon, $"{round.Player.Weapon}"));
        var all = GroupBy(static _ => (0, "all"));
        WriteFights([.. byRank, .. byWeapon, .. all]);
        WriteObstacles();
        WriteWhatCounted([.. byWeapon, .. all]);
    }

    /// <param name="groupOf">The group's place among the others, and its name.</param>
    private IEnumerable<Group> GroupBy(Func<RankedRound, (int Place, string Name)> groupOf) =>
        _rounds
            .GroupBy(flown => groupOf(flown.Round), static flown => flown.Result)
            .OrderBy(static group => group.Key)
            .Select(static group => new Group(group.Key.Name, [.. group]));

    private static void WriteFights(IEnumerable<Group> groups)
    {
        var table = new Table("", "rounds", "won", "leads for", "passes", "leader wins", "decisions", "longest pause", "in one of ten");
        foreach (var (name, results) in groups)
        {
            // Sorted, so that an index picks a quantile. Of 20 pauses, index 10 gives the middle
            // one and index 18 the one that about a tenth of the rounds reach or exceed.
            // Multiplying before dividing keeps the integer result exact and below the length.
            float[] pauses = [.. results.Select(static result => result.Decisions.LongestPause).Order()];
            table.Write(
                name,
                $"{results.Length}",
                $"{results.PercentWon():0} %",
                $"{100 * results.Average(static result => result.Lead.Share):0} %",
                $"{results.Average(static result => result.Lead.Passes):0.0}",
                Percent(results.Count(static result => result.IsWon == result.Lead.IsOursNearFinish), results.Length),
                $"{results.Average(static result => result.Decisions.Count):0.0}",
                $"{pauses[pauses.Length / 2]:0.0} s",
                $"{pauses[pauses.Length * 9 / 10]:0.0} s"
            );
        }
    }

    private void WriteObstacles()
    {
        var table = new Table("dull rounds of", "rounds", "weapon and target");
        var dull = _rounds.Where(static flown => !flown.Result.Decisions.AreEnough);
        // The key is the pair, so one weapon gets a row for each obstacle it met.
        var obstacles = dull.CountBy(static flown => (flown.Round.Player.Weapon, flown.Result.Decisions.Obstacle));
        foreach (var (obstacle, rounds) in obstacles.OrderByDescending(static entry => entry.Value))
            table.Write($"{obstacle.Weapon}", $"{rounds}", obstacle.Obstacle);
    }

    private static void WriteWhatCounted(IEnumerable<Group> groups)
    {
        var table = new Table("what counted", "");
        foreach (var (name, results) in groups)
        {
            var leads = results.Select(static result => result.Lead);
            // Divides sums over the group, so races with many hits weigh more: 1 of 1 and 0 of 9
            // give 10 %, not 50 %.
            string hits = Percent(leads.Sum(static lead => lead.HitsThatBringIt), leads.Sum(static lead => lead.HitsFromBehind));
            var won = results.Where(static result => result.IsWon);
            // A share of the victories, not of all rounds.
            string fromBehind = Percent(won.Count(static result => !result.Lead.IsOursNearFinish), won.Count());
            string lively = Percent(results.Count(static result => result.Decisions.AreEnough), results.Length);
            table.Write(name, $"hits that bring the lead {hits}, victories from behind {fromBehind}, lively {lively}");
        }
    }

    /// <summary>
    /// A dash marks a share of nothing, such as hits from behind where there were none, and keeps
    /// it apart from a real 0 %.
    /// </summary>
    private static string Percent(int part, int all) => all == 0 ? "-" : $"{100.0 * part / all:0} %";

    private sealed record Group(string Name, Result[] Results);
}
