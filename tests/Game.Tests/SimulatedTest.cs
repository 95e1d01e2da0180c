using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests;

/// <summary>
/// A game world without a window, run frame by frame in simulated time. Each test finds it fresh, also in its field
/// initialisers, because each leaves it so.
/// </summary>
public abstract class SimulatedTest : IDisposable
{
    private const double FrameTime = 1.0 / 60;

    protected SimulatedTest() => Log.Written += Remember;

    /// <summary>Warnings and errors since the test began.</summary>
    protected List<string> Complaints { get; } = [];

    public void Dispose()
    {
        Log.Written -= Remember;
        StaticState.Reset();
        GC.SuppressFinalize(this);
    }

    protected static void RunFrames(int count = 1)
    {
        for (int i = 0; i < count; i++)
            World.Step(FrameTime);
    }

    protected static void RunSeconds(double seconds) => RunFrames((int)Math.Ceiling(seconds / FrameTime));

    private void Remember(LogEntry entry)
    {
        if (entry.Level != LogLevel.Info)
            Complaints.Add(entry.Message);
    }
}
