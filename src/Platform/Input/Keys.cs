using System.Runtime.InteropServices;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Input;

/// <summary>Keys that the game knows. A gamepad presses the same ones.</summary>
public enum Key
{
    /// <summary>Escape, or the gamepad's back button.</summary>
    Back,
    Confirm,
    Up,
    Down,
    Left,
    Right,
    Space,

    /// <summary>To the next thing that can be chosen, in the order in which one reads.</summary>
    Next,
    Previous,
    PageUp,
    PageDown,

    /// <summary>To the first thing of a list.</summary>
    First,
    Last,

    /// <summary>Buys the next ship on the track.</summary>
    Buy,
    DeveloperMenu,
    Slower,
    NormalSpeed,
    Faster,
    StopGrid,
}

/// <summary>Which keys went down in this frame and which are held.</summary>
public static class Keys
{
    private static readonly HashSet<Key> Held = [];
    private static readonly HashSet<Key> Pressed = [];
    private static readonly List<TextCommand> Commands = [];

    static Keys() =>
        StaticState.OnReset(() =>
        {
            Held.Clear();
            Pressed.Clear();
            Typed = Composed = "";
            Commands.Clear();
        });

    /// <summary>Text that was typed in this frame.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>Text whose letters the player is still choosing with an input method. It is typed afterwards.</summary>
    public static string Composed { get; internal set; } = "";

    /// <summary>Editing keys such as backspace or copy that were pressed in this frame, in their order.</summary>
    public static ReadOnlySpan<TextCommand> TextCommands => CollectionsMarshal.AsSpan(Commands);

    public static bool IsAnyPressed => Pressed.Count > 0;

    public static bool IsHeld(Key key) => Held.Contains(key);

    public static bool IsPressed(Key key) => Pressed.Contains(key);

    /// <summary>Hides a press from everybody else, because somebody has made use of it.</summary>
    internal static void Consume(Key key) => Pressed.Remove(key);

    /// <summary>Called by the host once per frame with all keys that are down.</summary>
    internal static void Advance(ReadOnlySpan<Key> down, string typed = "", params ReadOnlySpan<TextCommand> textCommands)
    {
        Pressed.Clear();
        foreach (var key in down)
            if (!Held.Contains(key))
                Pressed.Add(key);
        if (Pressed.Count > 0)
            LastInput.Device = InputDevice.Keyboard;
        Held.Clear();
        foreach (var key in down)
            Held.Add(key);
        Typed = typed;
        Commands.Clear();
        Commands.AddRange(textCommands);
    }
}
