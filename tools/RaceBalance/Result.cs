namespace Quennarvolt.RaceBalance;

/// <summary>What happened in a race. It counts as over when the first ship finishes.</summary>
/// <param name="Margin">Seconds by which the left ship won; negative when it lost.</param>
/// <param name="Shots">How often the person on the left ship decided to fire.</param>
/// <param name="Hits">How often the person hit the rival; what comes within a second counts once.</param>
/// <param name="Armed">Share of the race for which the left ship's weapon lasted.</param>
/// <param name="Reach">Share of that time in which a shot could hit.</param>
internal readonly record struct Result(
    float Margin,
    float Seconds,
    int Shots,
    int Hits,
    float Armed,
    float Reach,
    Decisions Decisions,
    Lead Lead
)
{
    public bool IsWon => Margin > 0;

    /// <summary>What the round is worth in its race, in which the sum of all rounds decides.</summary>
    public float Points => MathF.Sign(Margin) * 100 + Margin * 50;
}

internal static class Results
{
    public static double PercentWon(this IEnumerable<Result> results) => 100 * results.Average(static result => result.IsWon ? 1.0 : 0);
}
