namespace Quennarvolt.Benchmarks;

/// <summary>From the start of the program to its first picture.</summary>
public sealed class StartSeconds : Figure
{
    public override string Name => "start-seconds";

    public override string Unit => "seconds";

    public override double Measure() => ProgramRun.Track.SecondsToPicture;
}
