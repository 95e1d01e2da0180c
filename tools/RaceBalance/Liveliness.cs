namespace Quennarvolt.RaceBalance;

/// <summary>Sums up in how many rounds there was always something to decide, for players of different ranks, weapons and places.</summary>
internal sealed class Liveliness
{
    private readonly List<(RankedRound Round, Result Result)> _rounds = [];

    public void Add(IEnumerable<(RankedRound Round, Result Result)> rounds) => _rounds.AddRange(rounds);

    public void Write()
    {
        if (_rounds.Count == 0)
            return;
        WriteBy(static flown => $"{(flown.Round.IsQuick ? "quick" : "cup")}, rank {flown.Round.Rank}");
        WriteBy(static flown => flown.Result.Decisions.IsMostlyAhead ? "mostly ahead" : "mostly behind");
        WriteBy(static flown => $"{flown.Round.Player.Weapon}");
        WriteBy(static flown => $"{flown.Round.Player.Weapon} {(flown.Result.Decisions.IsMostlyAhead ? "ahead" : "behind")}");
        WriteBy(static _ => "all");
        foreach (
            var dull in _rounds
                .Where(static flown => !flown.Result.Decisions.AreEnough)
                .GroupBy(static flown => $"{flown.Round.Player.Weapon}: {flown.Result.Decisions.Obstacle}")
                .OrderByDescending(Enumerable.Count)
        )
            Console.WriteLine($"{dull.Count(), 4} dull ones with {dull.Key}");
    }

    private void WriteBy(Func<(RankedRound Round, Result Result), string> nameOf)
    {
        foreach (var group in _rounds.GroupBy(nameOf))
        {
            Result[] results = [.. group.Select(static flown => flown.Result)];
            float[] pauses = [.. results.Select(static result => result.Decisions.Pause).Order()];
            float[] victories = [.. results.Select(static result => result.Margin).Where(static margin => margin > 0)];
            Console.WriteLine(
                $"{group.Key, -16} {results.Length, 4} rounds, {100.0 * results.Count(static result => result.Decisions.AreEnough) / results.Length, 3:0} % lively, "
                    + $"{results.Average(static result => result.Decisions.Moments), 4:0.0} moments, longest pause {pauses[pauses.Length / 2], 4:0.0} s, in one of ten {pauses[pauses.Length * 9 / 10], 4:0.0} s, "
                    + $"won {100.0 * victories.Length / results.Length, 3:0} %, by {victories.DefaultIfEmpty().Average():0.00} s"
            );
        }
    }
}
