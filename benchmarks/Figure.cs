namespace Quennarvolt.Benchmarks;

/// <summary>One line of the output. Every class that derives from it is measured; it needs nothing but to exist.</summary>
/// <param name="name">Lower case with dashes, such as "frame-bytes".</param>
public abstract class Figure(string name, string unit)
{
    private const int Turns = 300;

    public string Name => name;

    public string Unit => unit;

    /// <summary>Runs in a process that may have measured others before.</summary>
    public abstract double Measure();

    /// <summary>
    /// How many times as long one action takes as another. Both run in turns and the quickest turn of each counts, so
    /// that other work on the machine disturbs neither more than the other.
    /// </summary>
    protected static double RatioOfTimes(Action measured, Action baseline)
    {
        double best = double.MaxValue;
        double bestOfBaseline = double.MaxValue;
        for (int i = 0; i < Turns; i++)
        {
            best = Math.Min(best, SecondsOf(measured));
            bestOfBaseline = Math.Min(bestOfBaseline, SecondsOf(baseline));
        }
        return best / bestOfBaseline;
    }

    private static double SecondsOf(Action action)
    {
        long start = System.Diagnostics.Stopwatch.GetTimestamp();
        action();
        return System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
