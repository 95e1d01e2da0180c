/*
 * Looks up the pulses for a kind of feedback and plays them if the saved setting allows it. The
 * setting is checked at each call, so SetIsActive and ToggleVibrate need no further step to take
 * effect. DoVibrate goes past the table with one fixed pulse.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;

namespace Quennarvolt.Game.App.Device;

/// <summary>Answers the player's touch with short vibrations, unless the player has switched them off.</summary>
public static class Haptics
{
    private const string LogTag = "[HapticManager] ";

    /// <summary>
    /// Kept as a number, of which only 1 means on.
    /// </summary>
    private static readonly Saved<int> _vibrate = Saved.Int("vibrate", 1, ofDevice: true);

    private static readonly VibrationPulse Light = new(0, 20, 0.16f);
    private static readonly VibrationPulse Medium = new(0, 40, 0.47f);
    private static readonly VibrationPulse Heavy = new(0, 80, 1);

    /// <summary>
    /// Must stay below Light, Medium and Heavy, because static fields get their values in the order
    /// of the text. Failure plays four pulses, the last three with a pause of 20 each.
    /// </summary>
    private static readonly Dictionary<HapticType, VibrationPulse[]> Patterns = new()
    {
        [HapticType.Selection] = [Light],
        [HapticType.Success] = [Light, Heavy with { Pause = 20 }],
        [HapticType.Warning] = [Heavy, Medium with { Pause = 20 }],
        [HapticType.Failure] = [Medium, Medium with { Pause = 20 }, Heavy with { Pause = 20 }, Light with { Pause = 20 }],
        [HapticType.LightImpact] = [Light],
        [HapticType.MediumImpact] = [Medium],
        [HapticType.HeavyImpact] = [Heavy],
    };

    public static bool IsActive => _vibrate.Value == 1;

    public static void SetIsActive(bool isActive) => _vibrate.Value = isActive ? 1 : 0;

    /// <summary>
    /// Any stored number other than 1 reads as off, so toggling it gives 1.
    /// </summary>
    public static void ToggleVibrate() => SetIsActive(!IsActive);

    public static void DoHaptic(HapticType type)
    {
        if (IsActive && Patterns.TryGetValue(type, out var pattern))
            Vibration.Play(pattern);
    }

    /// <summary>Vibrates once, long and strongly.</summary>
    public static void DoVibrate()
    {
        // Logged even when vibration is off, so that a silent request can be told from a missing
        // one.
        Log.Info(LogTag + (IsActive ? "Standard Vibrate" : "Vibrate DISABLED"));
        if (IsActive)
            Vibration.Play(new VibrationPulse(0, 400, 1));
    }
}
