namespace Quennarvolt.RaceBalance;

/// <summary>How much a person had to decide from the launch to the finish.</summary>
/// <param name="Count">How often the person fired, or went on firing, for a reason.</param>
/// <param name="LongestPause">The longest time, in seconds, in which no press would have made a difference.</param>
/// <param name="Obstacle">What stood in the way at the end of that pause.</param>
internal readonly record struct Decisions(int Count, float LongestPause, string Obstacle)
{
    private const int Fewest = 3;
    private const float MostSecondsOfPause = 8;

    public bool AreEnough => Count >= Fewest && LongestPause <= MostSecondsOfPause;
}
