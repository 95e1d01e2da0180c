using Quennarvolt.Platform.Objects;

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
    static LastInput() => StaticState.OnReset(static () => Device = InputDevice.Mouse);

    public static InputDevice Device { get; internal set; }

    /// <summary>The player has just pressed something, wherever and whichever key.</summary>
    public static bool IsNew => Pointer.IsPressed || Keys.IsAnyPressed;
}
