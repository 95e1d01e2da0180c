using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Timing;

/// <summary>Date and time of the machine, in UTC. Without a window, they go with the frames of the simulated game.</summary>
public static class DeviceClock
{
    private static DateTime? _startOfSimulation;
    private static TimeSpan _skipped;

    static DeviceClock() =>
        StaticState.OnReset(static () =>
        {
            _startOfSimulation = null;
            _skipped = TimeSpan.Zero;
        });

    /// <summary>Seconds pass as quickly as the machine can compute them.</summary>
    public static bool IsSimulated => _startOfSimulation is not null;

    public static DateTime UtcNow =>
        (_startOfSimulation is { } start ? start + TimeSpan.FromSeconds(Clock.RealTime) : DateTime.UtcNow) + _skipped;

    /// <summary>Moves the clock forward until the program ends.</summary>
    internal static void Skip(TimeSpan time) => _skipped += time;

    internal static void Simulate(DateTime now) => _startOfSimulation = now - _skipped - TimeSpan.FromSeconds(Clock.RealTime);
}
