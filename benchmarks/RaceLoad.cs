namespace Quennarvolt.Benchmarks;

/// <summary>From the first picture to the ships on the grid, in a program that has shown no track before.</summary>
public sealed class RaceLoad : Figure
{
    public override string Name => "race-load";

    public override string Unit => "seconds";

    public override double Measure() => ProgramRun.Race.SecondsToScene - ProgramRun.Race.SecondsToPicture;
}
