using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using SDL;
using static SDL.SDL3;

namespace Quennarvolt.Platform.Desktop.Input;

/// <summary>The gamepad that the player uses. It may be plugged in at any time.</summary>
internal sealed unsafe class Gamepad
{
    /// <summary>Milliseconds after which the motors stop if nobody has told them to.</summary>
    private const uint LongestShake = 10_000;

    private readonly HeldKeys _keys = new();
    private readonly AnalogDpad _stick = new();
    private SDL_Gamepad* _device;

    public Gamepad()
    {
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
        // A stick that is pushed to a side presses the key of that direction.
        _stick.JustPressedUp += () => _keys.Press(Key.Up);
        _stick.JustReleasedUp += () => _keys.Release(Key.Up);
        _stick.JustPressedDown += () => _keys.Press(Key.Down);
        _stick.JustReleasedDown += () => _keys.Release(Key.Down);
        _stick.JustPressedLeft += () => _keys.Press(Key.Left);
        _stick.JustReleasedLeft += () => _keys.Release(Key.Left);
        _stick.JustPressedRight += () => _keys.Press(Key.Right);
        _stick.JustReleasedRight += () => _keys.Release(Key.Right);
    }

    public void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                Choose();
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN when KeyOf(happened.gbutton.Button) is { } key:
                _keys.Press(key);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP when KeyOf(happened.gbutton.Button) is { } key:
                _keys.Release(key);
                break;
        }
    }

    /// <summary>Adds the keys that were down at any time since the last frame.</summary>
    public void AddDown(List<Key> down)
    {
        Axes.Report(Axes.Horizontal, Read(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX));
        Axes.Report(Axes.Vertical, -Read(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY));
        _stick.OnUpdate();
        _keys.AddDown(down);
    }

    /// <summary>Takes the first gamepad there is, unless the one in use is still plugged in.</summary>
    private void Choose()
    {
        if (_device is not null && SDL_GamepadConnected(_device))
            return;
        SDL_CloseGamepad(_device);
        using var plugged = SDL_GetGamepads();
        _device = plugged is { Count: > 0 } ? SDL_OpenGamepad(plugged[0]) : null;
        Vibration.Connect(HasMotors ? new GamepadRumble(MotorsOf(SDL_GetGamepadID(_device))).Play : null);
        Log.Info(_device is null ? "No gamepad: mouse and keyboard play" : $"Gamepad: {SDL_GetGamepadName(_device)}");
    }

    private bool HasMotors =>
        _device is not null && SDL_GetBooleanProperty(SDL_GetGamepadProperties(_device), SDL_PROP_GAMEPAD_CAP_RUMBLE_BOOLEAN, false);

    /// <summary>A vibration may still run when its gamepad is gone, which is why it knows it by its number.</summary>
    private static Action<float> MotorsOf(SDL_JoystickID number) =>
        strength =>
        {
            ushort speed = (ushort)(strength * ushort.MaxValue);
            SDL_RumbleGamepad(SDL_GetGamepadFromID(number), speed, speed, LongestShake);
        };

    private static Key? KeyOf(SDL_GamepadButton button) =>
        button switch
        {
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST => Key.Back,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH => Key.Confirm,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST => Key.Space,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_NORTH => Key.B,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_BACK => Key.Delete,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER => Key.PageUp,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER => Key.PageDown,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP => Key.Up,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN => Key.Down,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT => Key.Left,
            SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT => Key.Right,
            _ => null,
        };

    private float Read(SDL_GamepadAxis axis) =>
        _device is null ? 0 : MathF.Max(-1, SDL_GetGamepadAxis(_device, axis) / (float)short.MaxValue);
}
