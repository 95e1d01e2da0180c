namespace Quennarvolt.Benchmarks;

/// <summary>From the start of the program until the player sees the hub.</summary>
public sealed class HubSeconds : Figure
{
    public override string Name => "hub-seconds";

    public override string Unit => "seconds";

    public override double Measure() => ProgramRun.Hub.SecondsToScene;
}
