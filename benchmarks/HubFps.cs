namespace Quennarvolt.Benchmarks;

/// <summary>The hub in a window of 720 x 1280 pixels, drawn without a graphics card in low fidelity.</summary>
public sealed class HubFps : Figure
{
    public override string Name => "hub-fps";

    public override string Unit => "frames a second";

    public override double Measure() => ProgramRun.Hub.FramesPerSecond;
}
