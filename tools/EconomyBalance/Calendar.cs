using System.Globalization;

namespace Quennarvolt.EconomyBalance;

/// <summary>When people of different habits reach what the game is built around.</summary>
internal static class Calendar
{
    private const double MinutesOfFirstHour = 45;

    private static readonly (string Name, string First)[] Milestones =
    [
        ("rank 2", "rank 2"),
        ("5th ship", "ship 5"),
        ("first race", "rank 4"),
        ("10th ship", "ship 10"),
        ("2nd track", "ship 13"),
        ("printers", "rank 14"),
        ("championship", "rank 18"),
        ("weapon lab", "rank 21"),
        ("3rd track", "ship 25"),
        ("cup 1 won", "cup 1 won"),
        ("cup 4 won", "cup 4 won"),
        ("4th track", "ship 37"),
        ("cup 8 won", "cup 8 won"),
        ("5th track", "ship 49"),
        ("cup 12 won", "cup 12 won"),
        ("60th ship", "ship 60"),
    ];

    /// <summary>The middle one of some players each.</summary>
    public static void Write(int players)
    {
        Console.WriteLine($"| | {string.Join(" | ", Habits.All.Select(static habits => habits.Name))} |");
        Console.WriteLine($"|---{string.Concat(Habits.All.Select(static _ => "|---"))}|");
        var lives = Habits.All.Select(habits => Enumerable.Range(1, players).Select(seed => Live(habits, seed)).ToArray()).ToArray();
        foreach (var (name, first) in Milestones)
            Console.WriteLine($"| {name} | {string.Join(" | ", lives.Select(same => MiddleOf(same, first)))} |");
    }

    private static IReadOnlyDictionary<string, Moment> Live(Habits habits, int seed)
    {
        using var life = new Life(habits, seed);
        foreach (var _ in life.Live()) { }
        return life.Firsts;
    }

    private static string MiddleOf(IReadOnlyDictionary<string, Moment>[] lives, string first)
    {
        Moment[] moments = [.. lives.Where(life => life.ContainsKey(first)).Select(life => life[first]).OrderBy(static moment => moment.Minutes)];
        return moments.Length * 2 <= lives.Length ? ""
            : moments[lives.Length / 2] is { Day: 1, Minutes: < MinutesOfFirstHour } early ? string.Create(CultureInfo.InvariantCulture, $"{early.Minutes:0.#} min")
            : $"day {moments[lives.Length / 2].Day}";
    }
}
