/*
 * Lists the kinds of touch feedback that Haptics maps to pulses.
 */
namespace Quennarvolt.Game.App.Device;

public enum HapticType
{
    Selection = 0,
    Success = 1,
    Warning = 2,
    Failure = 3,
    LightImpact = 4,
    MediumImpact = 5,
    HeavyImpact = 6,
}
