using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Platform.Input;

public enum InputDevice
{
    Mouse,
    Keyboard,
    Gamepad,
}

/// <summary>What the player plays with at the moment, for hints that name a key.</summary>
public static class LastInput
{
    private const string RunKey = "LAST_INPUT";

    static LastInput() => StaticState.OnReset(static () => Device = InputDevice.Mouse);

    public static InputDevice Device { get; internal set; }

    /// <summary>Begins with what the player played with in the last run.</summary>
    internal static void Recall() =>
        Device = Enum.TryParse(Preferences.GetString(RunKey, ""), out InputDevice device) ? device : InputDevice.Mouse;

    internal static void Remember() => Preferences.SetString(RunKey, $"{Device}");

    /// <summary>The player has just pressed something, wherever and whichever key.</summary>
    public static bool IsNew => Pointer.IsPressed || Keys.IsAnyPressed;
}
