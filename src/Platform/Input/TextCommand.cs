namespace Quennarvolt.Platform.Input;

/// <summary>What keys do to a text that is edited, apart from typing.</summary>
public enum TextCommand
{
    Left,
    Right,
    Start,
    End,
    SelectLeft,
    SelectRight,
    SelectToStart,
    SelectToEnd,
    SelectAll,
    Backspace,
    Delete,
    Copy,
    Cut,
    Paste,
}
