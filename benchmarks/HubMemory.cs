namespace Quennarvolt.Benchmarks;

/// <summary>Resident memory of the program in the hub, with what a renderer without a graphics card needs.</summary>
public sealed class HubMemory : Figure
{
    public override string Name => "hub-memory";

    public override string Unit => "MB";

    public override double Measure() => ProgramRun.Hub.Megabytes;
}
