using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.App.Device;

/// <summary>Rates the machine against a few known ones; 1000 is a good one.</summary>
public sealed class DeviceAnalyser
{
    private static readonly Benchmark[] BENCHMARKS = [new(250, 4, 2000, 512), new(500, 6, 3000, 1024), new(1000, 8, 4000, 1024)];

    public float _pOverallScore { get; private set; }

    public float _pProcessorScore { get; private set; }

    public float _pRAMScore { get; private set; }

    public float _pGraphicsRAMScore { get; private set; }

    /// <summary>Graphics memory of unknown size counts as enough.</summary>
    public void CalculateScores()
    {
        _pProcessorScore = Rate(Application.ProcessorCount, row => row._numProcessors);
        _pRAMScore = Rate(Application.SystemMemory, row => row._systemMemory);
        _pGraphicsRAMScore =
            Application.GraphicsMemory == 0
                ? BENCHMARKS[^1]._benchmarkScore
                : Rate(Application.GraphicsMemory, row => row._graphicsMemory);
        _pOverallScore = (_pProcessorScore + _pRAMScore + _pGraphicsRAMScore) / 3;
    }

    /// <summary>Between two rows the score lies between theirs; outside of the table it grows with the value.</summary>
    internal static float Rate(int value, Func<Benchmark, int> measure)
    {
        var below = default(Benchmark);
        foreach (var row in BENCHMARKS)
        {
            if (value <= measure(row))
                return OrvikEngine.MathHelper.Lerp(measure(below), below._benchmarkScore, measure(row), row._benchmarkScore, value);
            below = row;
        }
        return (float)value / measure(below) * below._benchmarkScore;
    }

    /// <param name="_systemMemory">In megabytes, as the graphics memory.</param>
    internal readonly record struct Benchmark(int _benchmarkScore, int _numProcessors, int _systemMemory, int _graphicsMemory);
}
