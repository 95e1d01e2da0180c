using System.Runtime.InteropServices;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using SDL;
using static SDL.SDL3;

namespace Quennarvolt.Platform.Desktop.Input;

/// <summary>Brings mouse, keyboard and gamepad to the game.</summary>
internal sealed unsafe class WindowInput
{
    private readonly Mouse _mouse;
    private readonly Keyboard _keyboard = new();
    private readonly Gamepad _gamepad = new();
    private readonly InputMethod _inputMethod;
    private readonly List<Key> _down = [];

    public WindowInput(SystemWindow window)
    {
        _mouse = new Mouse(window);
        _inputMethod = new InputMethod(window);
        Clipboard.Connect(static () => SDL_GetClipboardText() ?? "", static text => SDL_SetClipboardText(text));
    }

    /// <summary>Takes in all that has happened since the last call. Nothing is too short to be seen, however long that was.</summary>
    public void TakeEvents()
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
        {
            if (happened.Type == SDL_EventType.SDL_EVENT_QUIT)
                Application.Quit();
            _mouse.Take(happened);
            if (!InputMethod.Take(happened))
                _keyboard.Take(happened);
            _gamepad.Take(happened);
        }
    }

    /// <summary>True if F11 or Alt+Enter was pressed since the last call.</summary>
    public bool TakeFullScreenKey() => _keyboard.TakeFullScreenKey();

    /// <summary>Gives the game all that has happened since the last frame.</summary>
    public void Deliver()
    {
        _inputMethod.Follow();
        Pointer.Advance();
        _down.Clear();
        _gamepad.AddDown(_down);
        bool isGamepadUsed = _down.Count > 0;
        _keyboard.Keys.AddDown(_down);
        Keys.Advance(CollectionsMarshal.AsSpan(_down), _keyboard.TakeTyped(), CollectionsMarshal.AsSpan(_keyboard.TextCommands));
        _keyboard.TextCommands.Clear();
        if (isGamepadUsed && Keys.IsAnyPressed)
            LastInput.Device = InputDevice.Gamepad;
    }
}
