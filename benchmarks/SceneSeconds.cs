namespace Quennarvolt.Benchmarks;

/// <summary>From the start of the program to the running race.</summary>
public sealed class SceneSeconds : Figure
{
    public override string Name => "scene-seconds";

    public override string Unit => "seconds";

    public override double Measure() => ProgramRun.Track.SecondsToScene;
}
