using Quennarvolt.EconomyBalance;
using Quennarvolt.Tests;
using Xunit.Abstractions;

namespace Quennarvolt.Game.Tests.Merge;

/// <summary>
/// Seven days with six visits of ten minutes. Read the diary after each change of the tables, in <c>artifacts/week.txt</c> or with
/// <c>dotnet test tests/Game.Tests --filter WeekTests --logger "console;verbosity=detailed"</c>
/// </summary>
public sealed class WeekTests(ITestOutputHelper output) : IDisposable
{
    /// <summary>How much slower or faster than its plan the game may be.</summary>
    private const double Tolerance = 1 / 3.0;

    /// <summary>Minutes of play until a rank or a ship.</summary>
    private static readonly (string What, double Minutes)[] Plan =
    [
        ("rank 5", 0.8),
        ("rank 8", 2.6),
        ("rank 11", 5.5),
        ("rank 14", 9),
        ("rank 16", 12),
        ("rank 18", 20),
        ("rank 20", 31),
        ("rank 22", 41),
        ("rank 24", 52),
        ("rank 26", 62),
        ("rank 28", 72),
        ("rank 30", 90),
        ("ship 5", 0.8),
        ("ship 12", 6.9),
        ("ship 24", 52),
    ];

    private readonly Life _life = new(Habits.Devoted);

    public void Dispose() => _life.Dispose();

    [Fact]
    [Trait("Category", "Slow")]
    public void Seven_days_keep_to_the_plan_and_every_visit_brings_something_new()
    {
        Visit[] week = [.. _life.Live()];
        File.WriteAllLines(Path.Combine(Checkout.Artifacts, "week.txt"), week.Select(static visit => $"{visit}"));
        foreach (var visit in week)
            output.WriteLine($"{visit}");
        _life.AssertNoErrors();
        Assert.DoesNotContain(week, static visit => visit.News.Length == 0);
        Assert.All(
            Plan,
            plan => Assert.InRange(_life.Firsts[plan.What].Minutes, plan.Minutes * (1 - Tolerance), plan.Minutes * (1 + Tolerance))
        );
    }
}
