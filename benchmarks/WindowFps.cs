namespace Quennarvolt.Benchmarks;

/// <summary>A whole race with its display, from the grid to the finish, in a window of 720 x 1280 pixels, drawn without a graphics card in low fidelity.</summary>
public sealed class WindowFps : Figure
{
    public override string Name => "window-fps";

    public override string Unit => "frames a second";

    public override double Measure() => ProgramRun.Race.FramesPerSecond;
}
