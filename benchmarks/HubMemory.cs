namespace Quennarvolt.Benchmarks;

/// <summary>
/// Resident memory of the program in the hub: also the files of shared libraries, and all that a renderer without a graphics
/// card needs, such as its compiler and the textures that would lie on the card.
/// </summary>
public sealed class HubMemory : Figure
{
    public override string Name => "hub-memory";

    public override string Unit => "MB";

    public override double Measure() => ProgramRun.Hub.Megabytes;
}
