using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Timing;

/// <summary>Date and time of the machine, in UTC. Without a window, they go with the frames of the simulated game.</summary>
public static class DeviceClock
{
    private static DateTime? _startOfSimulation;

    static DeviceClock() => StaticState.OnReset(() => _startOfSimulation = null);

    public static DateTime UtcNow =>
        _startOfSimulation is { } start ? start + TimeSpan.FromSeconds(Clock.RealTime) : DateTime.UtcNow;

    internal static void Simulate(DateTime now) => _startOfSimulation = now - TimeSpan.FromSeconds(Clock.RealTime);
}
