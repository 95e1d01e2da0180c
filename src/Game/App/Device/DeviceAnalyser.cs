using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.App.Device;

/// <summary>Rates the machine against a few known ones. A good machine has 1000.</summary>
public sealed class DeviceAnalyser
{
    private static readonly Benchmark[] Benchmarks = [new(250, 4, 2000, 512), new(500, 6, 3000, 1024), new(1000, 8, 4000, 1024)];

    public float OverallScore { get; private set; }

    public float ProcessorScore { get; private set; }

    public float RAMScore { get; private set; }

    public float GraphicsRAMScore { get; private set; }

    /// <summary>Graphics memory of unknown size counts as enough.</summary>
    public void CalculateScores()
    {
        ProcessorScore = Rate(Application.ProcessorCount, row => row.NumProcessors);
        RAMScore = Rate(Application.SystemMemory, row => row.SystemMemory);
        GraphicsRAMScore =
            Application.GraphicsMemory == 0 ? Benchmarks[^1].BenchmarkScore : Rate(Application.GraphicsMemory, row => row.GraphicsMemory);
        OverallScore = (ProcessorScore + RAMScore + GraphicsRAMScore) / 3;
    }

    /// <summary>Between two rows of the table the score lies between theirs. Outside of the table it grows with the value.</summary>
    internal static float Rate(int value, Func<Benchmark, int> measure)
    {
        var below = default(Benchmark);
        foreach (var row in Benchmarks)
        {
            if (value <= measure(row))
                return Maths.Lerp(measure(below), below.BenchmarkScore, measure(row), row.BenchmarkScore, value);
            below = row;
        }
        return (float)value / measure(below) * below.BenchmarkScore;
    }

    /// <param name="SystemMemory">In megabytes, like the graphics memory.</param>
    internal readonly record struct Benchmark(int BenchmarkScore, int NumProcessors, int SystemMemory, int GraphicsMemory);
}
