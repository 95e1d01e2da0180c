using System.Numerics;
using System.Text;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Input;

/// <summary>Brings mouse, keyboard and gamepad to the game.</summary>
internal sealed class WindowInput
{
    private const int Gamepad = 0;
    private const float StickThreshold = 0.6f;

    private static readonly (KeyboardKey Keyboard, Key Key)[] KeyboardKeys =
    [
        (KeyboardKey.Escape, Key.Back),
        (KeyboardKey.Enter, Key.Confirm),
        (KeyboardKey.Up, Key.Up),
        (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Left, Key.Left),
        (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Space, Key.Space),
        (KeyboardKey.F12, Key.DeveloperMenu),
        (KeyboardKey.A, Key.Slower),
        (KeyboardKey.S, Key.NormalSpeed),
        (KeyboardKey.D, Key.Faster),
    ];

    private static readonly (GamepadButton Button, Key Key)[] GamepadKeys =
    [
        (GamepadButton.RightFaceRight, Key.Back),
        (GamepadButton.RightFaceDown, Key.Confirm),
        (GamepadButton.LeftFaceUp, Key.Up),
        (GamepadButton.LeftFaceDown, Key.Down),
        (GamepadButton.LeftFaceLeft, Key.Left),
        (GamepadButton.LeftFaceRight, Key.Right),
    ];

    private static readonly (GamepadAxis Axis, Key Negative, Key Positive)[] GamepadSticks =
    [
        (GamepadAxis.LeftX, Key.Left, Key.Right),
        (GamepadAxis.LeftY, Key.Up, Key.Down),
    ];

    /// <summary>Alone, and with shift.</summary>
    private static readonly (KeyboardKey Keyboard, TextCommand Alone, TextCommand WithShift)[] CaretKeys =
    [
        (KeyboardKey.Left, TextCommand.Left, TextCommand.SelectLeft),
        (KeyboardKey.Right, TextCommand.Right, TextCommand.SelectRight),
        (KeyboardKey.Home, TextCommand.Start, TextCommand.SelectToStart),
        (KeyboardKey.End, TextCommand.End, TextCommand.SelectToEnd),
        (KeyboardKey.Backspace, TextCommand.Backspace, TextCommand.Backspace),
        (KeyboardKey.Delete, TextCommand.Delete, TextCommand.Delete),
    ];

    private static readonly (KeyboardKey Keyboard, TextCommand Command)[] ControlKeys =
    [
        (KeyboardKey.A, TextCommand.SelectAll),
        (KeyboardKey.C, TextCommand.Copy),
        (KeyboardKey.X, TextCommand.Cut),
        (KeyboardKey.V, TextCommand.Paste),
    ];

    private readonly Key[] _down = new Key[KeyboardKeys.Length + GamepadKeys.Length + GamepadSticks.Length];
    private readonly HashSet<KeyboardKey> _tapped = [];
    private bool? _hasGamepad;
    private readonly StringBuilder _typed = new();
    private readonly TextCommand[] _textCommands = new TextCommand[CaretKeys.Length + ControlKeys.Length];

    public WindowInput() => Clipboard.Connect(Raylib.GetClipboardText_, Raylib.SetClipboardText);

    public void Read()
    {
        var mouse = Raylib.GetMousePosition();
        // The library counts window units from the upper left, the game drawn pixels from the lower left.
        float scale = Screen.Width / (float)Math.Max(1, Raylib.GetScreenWidth());
        Pointer.Advance(
            new Vector2(mouse.X * scale, Screen.Height - mouse.Y * scale),
            Raylib.IsMouseButtonDown(MouseButton.Left),
            Raylib.GetMouseWheelMove()
        );

        WatchGamepad();
        ReadTapped();
        int count = 0;
        foreach (var (button, key) in KeyboardKeys)
            if (Raylib.IsKeyDown(button) || _tapped.Contains(button))
                _down[count++] = key;
        foreach (var (button, key) in GamepadKeys)
            if (Raylib.IsGamepadButtonDown(Gamepad, button))
                _down[count++] = key;
        foreach (var (axis, negative, positive) in GamepadSticks)
            if (MathF.Abs(Raylib.GetGamepadAxisMovement(Gamepad, axis)) > StickThreshold)
                _down[count++] = Raylib.GetGamepadAxisMovement(Gamepad, axis) < 0 ? negative : positive;
        Keys.Advance(_down.AsSpan(0, count), ReadTyped(), ReadTextCommands());
    }

    /// <summary>Keys that went down since the last frame, also when they are up again already.</summary>
    private void ReadTapped()
    {
        _tapped.Clear();
        for (int key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
            _tapped.Add((KeyboardKey)key);
    }

    private void WatchGamepad()
    {
        bool hasGamepad = Raylib.IsGamepadAvailable(Gamepad);
        if (_hasGamepad == hasGamepad)
            return;
        _hasGamepad = hasGamepad;
        Log.Info(hasGamepad ? $"Gamepad: {Raylib.GetGamepadName_(Gamepad)}" : "No gamepad: mouse and keyboard play");
    }

    private string ReadTyped()
    {
        _typed.Clear();
        for (int character = Raylib.GetCharPressed(); character != 0; character = Raylib.GetCharPressed())
            _typed.Append(char.ConvertFromUtf32(character));
        return _typed.Length == 0 ? "" : _typed.ToString();
    }

    private ReadOnlySpan<TextCommand> ReadTextCommands()
    {
        int count = 0;
        bool hasShift = IsEitherDown(KeyboardKey.LeftShift, KeyboardKey.RightShift);
        foreach (var (key, alone, withShift) in CaretKeys)
            if (IsTyped(key))
                _textCommands[count++] = hasShift ? withShift : alone;
        if (IsEitherDown(KeyboardKey.LeftControl, KeyboardKey.RightControl) || IsEitherDown(KeyboardKey.LeftSuper, KeyboardKey.RightSuper))
            foreach (var (key, command) in ControlKeys)
                if (IsTyped(key))
                    _textCommands[count++] = command;
        return _textCommands.AsSpan(0, count);
    }

    private static bool IsEitherDown(KeyboardKey left, KeyboardKey right) => Raylib.IsKeyDown(left) || Raylib.IsKeyDown(right);

    /// <summary>Went down, or is held so long that it repeats.</summary>
    private bool IsTyped(KeyboardKey key) => _tapped.Contains(key) || Raylib.IsKeyPressedRepeat(key);
}
