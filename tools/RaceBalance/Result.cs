namespace Quennarvolt.RaceBalance;

/// <summary>What happened in a race. It counts as over when the first ship finishes.</summary>
/// <param name="Margin">Seconds by which the left ship won; negative when it lost.</param>
/// <param name="Near">Share of the race during which less than 60 units lay between the ships.</param>
/// <param name="Strikes">How often a weapon struck a ship; what comes within a second counts once.</param>
/// <param name="Shots">How often the person on the left ship decided to fire.</param>
/// <param name="Hits">How many of the strikes were the person's.</param>
/// <param name="Armed">Share of the race for which the left ship's weapon lasted.</param>
/// <param name="Reach">Share of that time in which a shot could hit.</param>
/// <param name="Wait">The longest time, in seconds, in which the person had nothing to fire.</param>
/// <param name="LastShot">Share of the race that was over with the person's last shot.</param>
internal readonly record struct Result(
    float Margin,
    float Seconds,
    float Near,
    int LeadChanges,
    int Strikes,
    int Shots,
    int Hits,
    float Armed,
    float Reach,
    float Wait,
    float LastShot,
    Decisions Decisions,
    Story Story
)
{
    /// <summary>What the round is worth in its race, in which the sum of all rounds decides.</summary>
    public float Points => MathF.Sign(Margin) * 100 + Margin * 50;
}
