using System.Numerics;
using System.Runtime.InteropServices;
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
        (KeyboardKey.S, Key.Faster),
        (KeyboardKey.D, Key.NormalSpeed),
        (KeyboardKey.P, Key.StopGrid),
    ];

    private static readonly (GamepadButton Button, Key Key)[] GamepadKeys =
    [
        (GamepadButton.RightFaceRight, Key.Back),
        (GamepadButton.RightFaceDown, Key.Confirm),
        (GamepadButton.RightFaceLeft, Key.Space),
        (GamepadButton.LeftFaceUp, Key.Up),
        (GamepadButton.LeftFaceDown, Key.Down),
        (GamepadButton.LeftFaceLeft, Key.Left),
        (GamepadButton.LeftFaceRight, Key.Right),
    ];

    /// <summary>Keys that move the caret, with what they do alone and with shift.</summary>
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

    private readonly MousePresses _presses = new();
    private int _pressesSeen;
    private readonly HashSet<KeyboardKey> _tapped = [];
    private readonly List<Key> _down = [];
    private readonly AnalogDpad _stick = new();

    /// <summary>The keys that the stick holds down.</summary>
    private readonly HashSet<Key> _stickKeys = [];
    private readonly StringBuilder _typed = new();
    private readonly List<TextCommand> _textCommands = [];
    private bool? _hasGamepad;
    private bool _isGamepadUsed;
    private bool _wantsFullScreen;

    /// <summary>Enter was pressed with Alt. Until it is released it belongs to the window, and presses no button.</summary>
    private bool _isEnterTaken;

    public WindowInput()
    {
        Clipboard.Connect(Raylib.GetClipboardText_, Raylib.SetClipboardText);
        _stick.JustPressedUp += () => _stickKeys.Add(Key.Up);
        _stick.JustReleasedUp += () => _stickKeys.Remove(Key.Up);
        _stick.JustPressedDown += () => _stickKeys.Add(Key.Down);
        _stick.JustReleasedDown += () => _stickKeys.Remove(Key.Down);
        _stick.JustPressedLeft += () => _stickKeys.Add(Key.Left);
        _stick.JustReleasedLeft += () => _stickKeys.Remove(Key.Left);
        _stick.JustPressedRight += () => _stickKeys.Add(Key.Right);
        _stick.JustReleasedRight += () => _stickKeys.Remove(Key.Right);
    }

    /// <summary>Notes what the player has done. To be called often: the shorter the time between two calls, the more exact it is.</summary>
    public void Watch()
    {
        int presses = _presses.Count();
        Raylib.PollInputEvents();
        WatchPointer(presses);
        WatchTapped();
        WatchFullScreenKeys();
        WatchKeys();
        WatchTyping();
        WatchTextCommands();
    }

    /// <summary>True if F11 or Alt+Enter was pressed since the last call.</summary>
    public bool TakeFullScreenKey()
    {
        bool wantsFullScreen = _wantsFullScreen;
        _wantsFullScreen = false;
        return wantsFullScreen;
    }

    /// <summary>Gives the game all that has happened since the last frame.</summary>
    public void Deliver()
    {
        WatchGamepad();
        Pointer.Advance();
        Keys.Advance(CollectionsMarshal.AsSpan(_down), _typed.Length == 0 ? "" : _typed.ToString(), CollectionsMarshal.AsSpan(_textCommands));
        if (_isGamepadUsed && Keys.IsAnyPressed)
            LastInput.Device = InputDevice.Gamepad;
        _isGamepadUsed = false;
        _down.Clear();
        _typed.Clear();
        _textCommands.Clear();
    }

    /// <summary>Notes keys that went down since the last call, even if they are up again already.</summary>
    private void WatchTapped()
    {
        _tapped.Clear();
        for (int key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
            _tapped.Add((KeyboardKey)key);
    }

    private void WatchFullScreenKeys()
    {
        bool isAltDown = IsEitherDown(KeyboardKey.LeftAlt, KeyboardKey.RightAlt) || _tapped.Contains(KeyboardKey.LeftAlt);
        bool isAltEnter = isAltDown && _tapped.Contains(KeyboardKey.Enter);
        _wantsFullScreen |= isAltEnter || _tapped.Contains(KeyboardKey.F11);
        _isEnterTaken = isAltEnter || (_isEnterTaken && Raylib.IsKeyDown(KeyboardKey.Enter));
    }

    private void WatchGamepad()
    {
        bool hasGamepad = Raylib.IsGamepadAvailable(Gamepad);
        if (_hasGamepad == hasGamepad)
            return;
        _hasGamepad = hasGamepad;
        Vibration.Connect(hasGamepad && GamepadMotors.Find() is { } motors ? new GamepadRumble(motors).Play : null);
        Log.Info(hasGamepad ? $"Gamepad: {Raylib.GetGamepadName_(Gamepad)}" : "No gamepad: mouse and keyboard play");
    }

    /// <param name="presses">Number of presses up to just before the window library was asked, which doesn't see them all.</param>
    private void WatchPointer(int presses)
    {
        var mouse = Raylib.GetMousePosition();
        // The library counts window units from the upper left, the game drawn pixels from the lower left.
        float scale = Screen.Width / (float)Math.Max(1, Raylib.GetScreenWidth());
        var position = new Vector2(mouse.X * scale, Screen.Height - mouse.Y * scale);
        if (Raylib.IsMouseButtonPressed(MouseButton.Left))
            _pressesSeen++;
        for (; _pressesSeen < presses; _pressesSeen++)
        {
            if (!Raylib.IsCursorOnScreen())
                continue;
            Pointer.Report(position, isHeld: false);
            Pointer.Report(position, isHeld: true);
        }
        Pointer.Report(position, Raylib.IsMouseButtonDown(MouseButton.Left), Raylib.GetMouseWheelMove(), Raylib.IsMouseButtonDown(MouseButton.Right));
    }

    private void WatchKeys()
    {
        foreach (var (button, key) in KeyboardKeys)
            if ((Raylib.IsKeyDown(button) || _tapped.Contains(button)) && !(_isEnterTaken && button == KeyboardKey.Enter))
                _down.Add(key);
        int ofKeyboard = _down.Count;
        foreach (var (button, key) in GamepadKeys)
            if (Raylib.IsGamepadButtonDown(Gamepad, button))
                _down.Add(key);
        WatchStick();
        _isGamepadUsed |= _down.Count > ofKeyboard;
    }

    /// <summary>A stick that is pushed to a side presses the key of that direction.</summary>
    private void WatchStick()
    {
        Axes.Report(Axes.Horizontal, Raylib.GetGamepadAxisMovement(Gamepad, GamepadAxis.LeftX));
        Axes.Report(Axes.Vertical, -Raylib.GetGamepadAxisMovement(Gamepad, GamepadAxis.LeftY));
        _stick.OnUpdate();
        _down.AddRange(_stickKeys);
    }

    private void WatchTyping()
    {
        for (int character = Raylib.GetCharPressed(); character != 0; character = Raylib.GetCharPressed())
            _typed.Append(char.ConvertFromUtf32(character));
    }

    private void WatchTextCommands()
    {
        bool hasShift = IsEitherDown(KeyboardKey.LeftShift, KeyboardKey.RightShift);
        foreach (var (key, alone, withShift) in CaretKeys)
            if (IsTyped(key))
                _textCommands.Add(hasShift ? withShift : alone);
        if (IsEitherDown(KeyboardKey.LeftControl, KeyboardKey.RightControl) || IsEitherDown(KeyboardKey.LeftSuper, KeyboardKey.RightSuper))
            foreach (var (key, command) in ControlKeys)
                if (IsTyped(key))
                    _textCommands.Add(command);
    }

    private static bool IsEitherDown(KeyboardKey left, KeyboardKey right) => Raylib.IsKeyDown(left) || Raylib.IsKeyDown(right);

    /// <summary>The key went down, or is held so long that it repeats.</summary>
    private bool IsTyped(KeyboardKey key) => _tapped.Contains(key) || Raylib.IsKeyPressedRepeat(key);
}
