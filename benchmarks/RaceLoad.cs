namespace Quennarvolt.Benchmarks;

/// <summary>From the tap on RACE to the first picture of the ships on the grid, without the time that the versus screen has for itself.</summary>
public sealed class RaceLoad : Figure
{
    public override string Name => "race-load";

    public override string Unit => "seconds";

    public override double Measure() => ProgramRun.Race.SecondsToRace;
}
