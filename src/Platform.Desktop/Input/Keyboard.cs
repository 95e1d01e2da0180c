/*
 * Sorts the system's key events into three results that are collected between frames: held keys
 * for the game, editing commands with typed text for text fields, and a wish to change full
 * screen. One key press can feed several of them: the left arrow gives both a command and a held
 * key. Typed letters come from separate text events, not from key codes, so layouts and input
 * methods are respected.
 */
using System.Text;
using Quennarvolt.Platform.Input;
using SDL;

namespace Quennarvolt.Platform.Desktop.Input;

/// <summary>Keys that play the game, and what they write.</summary>
internal sealed class Keyboard
{
    private readonly StringBuilder _typed = new();
    private bool _changesFullScreen;

    public HeldKeys Keys { get; } = new();

    /// <summary>Editing keys in their order. One that is held long repeats.</summary>
    public List<TextCommand> TextCommands { get; } = [];

    public void Take(in SDL_Event happened)
    {
        if (happened.Type is SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP)
            Take(happened.key);
        else if (happened.Type == SDL_EventType.SDL_EVENT_TEXT_INPUT)
            _typed.Append(happened.text.GetText());
    }

    /// <summary>The text that was typed since the last call.</summary>
    public string TakeTyped()
    {
        if (_typed.Length == 0)
            return "";
        string typed = _typed.ToString();
        _typed.Clear();
        return typed;
    }

    /// <summary>True if F11 or Alt+Enter was pressed since the last call. Twice is as good as never.</summary>
    public bool TakeFullScreenKey()
    {
        bool changesFullScreen = _changesFullScreen;
        // Cleared on reading, so that one press is reported once.
        _changesFullScreen = false;
        return changesFullScreen;
    }

    private void Take(in SDL_KeyboardEvent key)
    {
        // Looked at before repeats are dropped below, so a held Backspace adds a command for each
        // repeat, while the game's keys are pressed only once.
        if (key.down && CommandOf(key) is { } command)
            TextCommands.Add(command);
        // A repeat leaves the flag as it is but still ends here, so holding Alt+Enter neither
        // flickers between modes nor presses Confirm.
        if (key.down && IsForFullScreen(key))
            _changesFullScreen ^= !key.repeat;
        else if (KeyOf(key.key, Has(key, SDL_Keymod.SDL_KMOD_SHIFT)) is not { } meant)
            return;
        else if (!key.down)
            Release(key.key);
        else if (!key.repeat)
            Keys.Press(meant);
    }

    /// <summary>Shift may have been let go before its key, or pressed after it.</summary>
    private void Release(SDL_Keycode code)
    {
        // Tab pressed with Shift holds Previous. If Shift goes up first, Tab's release alone would
        // mean Next, and Previous would stay held. Letting go of a key that isn't held does
        // nothing.
        foreach (bool hasShift in (ReadOnlySpan<bool>)[false, true])
            if (KeyOf(code, hasShift) is { } meant)
                Keys.Release(meant);
    }

    private static bool IsForFullScreen(in SDL_KeyboardEvent key) =>
        key.key == SDL_Keycode.SDLK_F11 || (key.key == SDL_Keycode.SDLK_RETURN && Has(key, SDL_Keymod.SDL_KMOD_ALT));

    /// <summary>
    /// True if at least one of the given modifiers is down, so left and right Shift count alike.
    /// </summary>
    private static bool Has(in SDL_KeyboardEvent key, SDL_Keymod modifiers) => (key.mod & modifiers) != 0;

    /// <summary>
    /// Null for keys that the game doesn't use. Shift matters for Tab alone.
    /// </summary>
    private static Key? KeyOf(SDL_Keycode code, bool hasShift) =>
        code switch
        {
            SDL_Keycode.SDLK_ESCAPE => Key.Back,
            SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Confirm,
            SDL_Keycode.SDLK_UP => Key.Up,
            SDL_Keycode.SDLK_DOWN => Key.Down,
            SDL_Keycode.SDLK_LEFT => Key.Left,
            SDL_Keycode.SDLK_RIGHT => Key.Right,
            SDL_Keycode.SDLK_SPACE => Key.Space,
            SDL_Keycode.SDLK_TAB => hasShift ? Key.Previous : Key.Next,
            SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
            SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
            SDL_Keycode.SDLK_HOME => Key.First,
            SDL_Keycode.SDLK_END => Key.Last,
            SDL_Keycode.SDLK_B => Key.B,
            SDL_Keycode.SDLK_DELETE => Key.Delete,
            SDL_Keycode.SDLK_F12 => Key.F12,
            SDL_Keycode.SDLK_A => Key.A,
            SDL_Keycode.SDLK_S => Key.S,
            SDL_Keycode.SDLK_D => Key.D,
            SDL_Keycode.SDLK_P => Key.P,
            _ => null,
        };

    /// <summary>
    /// Letters are commands only with Control or the system key; otherwise they give null and
    /// arrive as typed text. Arrows, Home and End select while Shift is down.
    /// </summary>
    private static TextCommand? CommandOf(in SDL_KeyboardEvent key)
    {
        bool hasShift = Has(key, SDL_Keymod.SDL_KMOD_SHIFT);
        // Control and Alt together are AltGr, which writes letters.
        bool hasControl = Has(key, SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI) && !Has(key, SDL_Keymod.SDL_KMOD_ALT);
        return key.key switch
        {
            SDL_Keycode.SDLK_LEFT => hasShift ? TextCommand.SelectLeft : TextCommand.Left,
            SDL_Keycode.SDLK_RIGHT => hasShift ? TextCommand.SelectRight : TextCommand.Right,
            SDL_Keycode.SDLK_HOME => hasShift ? TextCommand.SelectToStart : TextCommand.Start,
            SDL_Keycode.SDLK_END => hasShift ? TextCommand.SelectToEnd : TextCommand.End,
            SDL_Keycode.SDLK_BACKSPACE => TextCommand.Backspace,
            SDL_Keycode.SDLK_DELETE => TextCommand.Delete,
            SDL_Keycode.SDLK_A when hasControl => TextCommand.SelectAll,
            SDL_Keycode.SDLK_C when hasControl => TextCommand.Copy,
            SDL_Keycode.SDLK_X when hasControl => TextCommand.Cut,
            SDL_Keycode.SDLK_V when hasControl => TextCommand.Paste,
            _ => null,
        };
    }
}
