using System.Diagnostics;
using System.Globalization;

namespace Quennarvolt.Benchmarks;

/// <summary>One run of the real program in low fidelity, from its start through some seconds of a race.</summary>
internal sealed class ProgramRun
{
    private static readonly Lazy<ProgramRun> Run = new(() => new ProgramRun());

    private ProgramRun()
    {
        var watch = Stopwatch.StartNew();
        using var program = Process.Start(
            new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "quennarvolt"), ["--scene", "Duel VEXHOLT", "--time", "--fidelity", "Low", "--seconds", "10"])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        program.BeginErrorReadLine();
        while (program.StandardOutput.ReadLine() is { } line)
            if (line == "picture")
                SecondsToPicture = watch.Elapsed.TotalSeconds;
            else if (line == "scene")
                SecondsToScene = watch.Elapsed.TotalSeconds;
            else if (line.StartsWith("fps "))
                FramesPerSecond = double.Parse(line[4..], CultureInfo.InvariantCulture);
    }

    /// <summary>The same for all figures that ask.</summary>
    public static ProgramRun Shared => Run.Value;

    public double SecondsToPicture { get; } = double.NaN;

    public double SecondsToScene { get; } = double.NaN;

    public double FramesPerSecond { get; } = double.NaN;
}
