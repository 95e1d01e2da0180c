namespace Quennarvolt.Benchmarks;

/// <summary>One line of the output. Every class that derives from it is measured; it needs nothing but to exist.</summary>
public abstract class Figure
{
    /// <summary>Lower case with dashes, such as "frame-bytes".</summary>
    public abstract string Name { get; }

    public abstract string Unit { get; }

    /// <summary>Runs in a process that may have measured others before.</summary>
    public abstract double Measure();

    /// <summary>
    /// How many times as long one action takes as another. Both run in turns and the quickest turn of each counts, so
    /// that other work on the machine disturbs neither more than the other.
    /// </summary>
    protected static double RatioOfTimes(Action measured, Action baseline, int turns = 300)
    {
        double best = double.MaxValue;
        double bestOfBaseline = double.MaxValue;
        for (int i = 0; i < turns; i++)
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
