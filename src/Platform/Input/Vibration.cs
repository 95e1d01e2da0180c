using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Input;

/// <summary>One push of a vibration. It starts after a pause; both times are milliseconds, the strength is 0 to 1.</summary>
public readonly record struct VibrationPulse(int Pause, int Duration, float Strength);

/// <summary>What shakes the device in the player's hands. A host without one leaves it empty and nothing happens.</summary>
public static class Vibration
{
    private static Action<VibrationPulse[]>? _device;

    static Vibration() => StaticState.OnReset(static () => _device = null);

    public static bool IsSupported => _device is not null;

    public static void Play(params VibrationPulse[] pulses) => _device?.Invoke(pulses);

    internal static void Connect(Action<VibrationPulse[]>? device) => _device = device;
}
