/*
 * Makes a Markdown table with a row for each milestone and a column for each kind of player. Make
 * has Live play one whole life per column, then looks up each milestone in what that life reached
 * first. Text turns the moment into minutes or a day.
 */
using System.Globalization;

namespace Quennarvolt.EconomyBalance;

/// <summary>When people of different habits reach what the game is built around.</summary>
internal static class Calendar
{
    private const double MinutesOfFirstHour = 45;

    private static readonly Habits[] People = [Habits.Explorer, Habits.Regular, Habits.Idler, Habits.Racer, Habits.Faithful];

    /// <summary>
    /// Name is what the table shows, First the key in Life.Firsts. A key that a life doesn't hold
    /// leaves its cell empty.
    /// </summary>
    private static readonly (string Name, string First)[] Milestones =
    [
        ("rank 2", "rank 2"),
        ("5th ship", "ship 5"),
        ("first race", "rank 6"),
        ("10th ship", "ship 10"),
        ("2nd track", "ship 13"),
        ("printers", "rank 8"),
        ("championship", "rank 10"),
        ("weapon lab", "rank 18"),
        ("3rd track", "ship 25"),
        ("cup 1 won", "cup 1 won"),
        ("cup 4 won", "cup 4 won"),
        ("4th track", "ship 37"),
        ("cup 8 won", "cup 8 won"),
        ("5th track", "ship 49"),
        ("cup 12 won", "cup 12 won"),
        ("60th ship", "ship 60"),
    ];

    public static IEnumerable<string> Make()
    {
        yield return $"| | {string.Join(" | ", People.Select(static habits => habits.Name))} |";
        yield return $"|---{string.Concat(People.Select(static _ => "|---"))}|";
        // The array keeps the lives: without it, each row would play them all again.
        var lives = People.Select(Live).ToArray();
        foreach (var (name, first) in Milestones)
            yield return $"| {name} | {string.Join(" | ", lives.Select(firsts => firsts.TryGetValue(first, out var moment) ? Text(moment) : ""))} |";
    }

    private static IReadOnlyDictionary<string, Moment> Live(Habits habits)
    {
        using var life = new Life(habits);
        // The steps themselves aren't needed, but Firsts is complete only once the life has been
        // walked to its end.
        foreach (var _ in life.Live()) { }
        return life.Firsts;
    }

    /// <summary>
    /// Minute 12.34 of day 1 gives '12.3 min', minute 45 gives 'day 1'.
    /// </summary>
    private static string Text(Moment moment) =>
        moment is { Day: 1, Minutes: < MinutesOfFirstHour }
            ? string.Create(CultureInfo.InvariantCulture, $"{moment.Minutes:0.#} min")
            : $"day {moment.Day}";
}
