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
            WriteStory(results);
        }
    }

    /// <summary>Tells who led when, and whether hits were rewarded.</summary>
    public static void WriteStory(IReadOnlyCollection<Result> results)
    {
        Console.WriteLine(
            $"                 player ahead for {100 * results.Average(static result => result.Story.ShareAhead):0} % of the way, {results.Average(static result => result.Story.Passes):0.0} passes, "
                + $"the last one: never {Share(static result => result.Story.Passes == 0)}, before half {Share(static result => result.Story.LastPass is > 0 and < 0.5f)}, to 0.8 {Share(static result => result.Story.LastPass is >= 0.5f and < 0.8f)}, "
                + $"to 0.93 {Share(static result => result.Story.LastPass is >= 0.8f and < 0.93f)}, at the end {Share(static result => result.Story.LastPass >= 0.93f)} %; "
                + $"winner leads at half {Winner(0.5f)}, at 0.75 {Winner(0.75f)}, at 0.9 {Winner(0.9f)} %; won from behind at 0.93: {100 * results.Count(static result => result.Margin > 0 && !result.Story.LedAt(0.93f)) / Math.Max(1, results.Count(static result => result.Margin > 0))} % of victories; "
                + $"hits from behind {results.Average(static result => result.Story.HitsFromBehind):0.0}, given {100 * results.Count(static result => result.Margin > 0 && result.Story.IsLastPassGiven) / Math.Max(1, results.Count(static result => result.Margin > 0))}, taken {100 * results.Count(static result => result.Margin < 0 && result.Story.IsLastPassTaken) / Math.Max(1, results.Count(static result => result.Margin < 0))}, rewarded {100.0 * results.Sum(static result => result.Story.HitsRewarded) / Math.Max(1, results.Sum(static result => result.Story.HitsFromBehind)):0} %"
        );

        string Share(Func<Result, bool> isSo) => $"{100.0 * results.Count(isSo) / results.Count:0}";
        string Winner(float way) => Share(result => result.Story.LedAt(way) == result.Margin > 0);
    }
}
