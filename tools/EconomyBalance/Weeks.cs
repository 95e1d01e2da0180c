/*
 * Plays through a life with the given habits and sums up its visits as a Markdown table, one row a
 * week. News is plain text: its first word decides the column, and Summarise shortens what each
 * column gets.
 */
namespace Quennarvolt.EconomyBalance;

/// <summary>What each week with the game brings that is new.</summary>
internal static class Weeks
{
    private static readonly string[] Kinds = ["rank", "ship", "cup", "card", "event"];

    public static IEnumerable<string> Make(Habits habits)
    {
        using var life = new Life(habits);
        yield return $"| week | {string.Join(" | ", Kinds)} | other news | visits without news |";
        yield return $"|---{string.Concat(Kinds.Select(static _ => "|---"))}|---|---|";
        // Days 1 to 7 give key 0, shown as week 1. GroupBy reads all visits before it yields the
        // first week.
        foreach (var week in life.Live().GroupBy(static visit => (visit.Day - 1) / 7))
        {
            string[] news = [.. week.SelectMany(static visit => visit.News)];
            var known = Kinds.Select(kind =>
                Summarise(kind, [.. news.Where(what => what.StartsWith($"{kind} ", StringComparison.Ordinal))])
            );
            int others = news.Count(static what => !Kinds.Contains(what.Split(' ')[0]));
            yield return $"| {week.Key + 1} | {string.Join(" | ", known)} | {others} | {week.Count(static visit => visit.News.Length == 0)} of {week.Count()} |";
        }
    }

    /// <summary>
    /// The empty case must come first, as the last one reads news[0]. Ranks 4, 5 and 7 become "4 to
    /// 7"; events count only prizes that end in "box", grouped by name.
    /// </summary>
    private static string Summarise(string kind, string[] news) =>
        kind switch
        {
            _ when news.Length == 0 => "",
            "card" => $"{news.Length}",
            "event" => string.Join(
                ", ",
                news.Select(static prize => prize.Split(", ")[^1])
                    .Where(static prize => prize.EndsWith("box", StringComparison.Ordinal))
                    .CountBy(static prize => prize)
                    .Select(static prize => $"{prize.Value} {prize.Key}")
            ),
            _ => $"{Number(news[0])} to {Number(news[^1])}",
        };

    /// <summary>
    /// The prefix matched in Make ends in a space, so a second part exists.
    /// </summary>
    private static string Number(string news) => news.Split(' ')[1];
}
