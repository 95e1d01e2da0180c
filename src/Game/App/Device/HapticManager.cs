/*
 * Turns a kind of feedback into a row of pulses from a fixed table and plays it. The on/off
 * preference is read again at each request, so a change of the setting counts from the next one.
 * It doesn't stop a vibration that has already begun.
 */
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.App.Device;

/// <summary>Short vibrations that answer the player's touch, unless the player has switched them off.</summary>
public static class HapticManager
{
    private const string SAVE_KEY = "vibrate";

    private static readonly VibrationPulse Light = new(0, 20, 0.16f);
    private static readonly VibrationPulse Medium = new(0, 40, 0.47f);
    private static readonly VibrationPulse Heavy = new(0, 80, 1);

    /// <summary>
    /// Static fields are initialised from top to bottom, so the three pulses must stay above this
    /// table. Each "with" makes a copy, which leaves the shared pulse without the pause of 20.
    /// </summary>
    private static readonly Dictionary<eHapticType, VibrationPulse[]> Patterns = new()
    {
        [eHapticType.SELECTION] = [Light],
        [eHapticType.SUCCESS] = [Light, Heavy with { Pause = 20 }],
        [eHapticType.WARNING] = [Heavy, Medium with { Pause = 20 }],
        [eHapticType.FAILURE] = [Medium, Medium with { Pause = 20 }, Heavy with { Pause = 20 }, Light with { Pause = 20 }],
        [eHapticType.LIGHT_IMPACT] = [Light],
        [eHapticType.MEDIUM_IMPACT] = [Medium],
        [eHapticType.HEAVY_IMPACT] = [Heavy],
    };

    /// <summary>
    /// Vibration is on until a value is stored. Any number but 1 counts as off.
    /// </summary>
    public static bool IsActive => Preferences.GetInt(SAVE_KEY, 1) == 1;

    public static void SetIsActive(bool isActive) => Preferences.SetInt(SAVE_KEY, isActive ? 1 : 0);

    public static void ToggleVibrate() => SetIsActive(!IsActive);

    public static void DoHaptic(eHapticType type)
    {
        // A type without a row in the table is passed over silently.
        if (IsActive && Patterns.TryGetValue(type, out var pattern))
            Vibration.Play(pattern);
    }

    /// <summary>One long, strong vibration.</summary>
    public static void DoVibrate()
    {
        if (IsActive)
            Vibration.Play(new VibrationPulse(0, 400, 1));
    }
}
