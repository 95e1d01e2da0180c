using System.Runtime.InteropServices;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Input;

/// <summary>Keys that do something, by what every program does with them or by what stands on them. A gamepad presses the same ones.</summary>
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

    Delete,
    A,
    B,
    D,
    P,
    S,
    F12,
}

/// <summary>Which keys went down in this frame and which are held.</summary>
public static class Keys
{
    private const double SecondsToFirstRepeat = 0.4;
    private const double SecondsBetweenRepeats = 0.1;

    private static readonly HashSet<Key> Held = [];
    private static readonly HashSet<Key> Pressed = [];
    private static readonly List<TextCommand> Commands = [];
    private static double _nextRepeat;

    static Keys() =>
        StaticState.OnReset(() =>
        {
            Held.Clear();
            Pressed.Clear();
            Typed = Composed = "";
            Commands.Clear();
            _nextRepeat = 0;
            IsRepeating = false;
        });

    /// <summary>Text that was typed in this frame.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>Text whose letters the player is still choosing with an input method. It is typed afterwards.</summary>
    public static string Composed { get; internal set; } = "";

    /// <summary>Editing keys such as backspace or copy that were pressed in this frame, in their order.</summary>
    public static ReadOnlySpan<TextCommand> TextCommands => CollectionsMarshal.AsSpan(Commands);

    public static bool IsAnyPressed => Pressed.Count > 0;

    /// <summary>In this frame, a key that is held counts once more where the player goes from one thing to the next.</summary>
    internal static bool IsRepeating { get; private set; }

    public static bool IsHeld(Key key) => Held.Contains(key);

    public static bool IsPressed(Key key) => Pressed.Contains(key);

    /// <summary>Hides a press from everybody else, because somebody has made use of it.</summary>
    internal static void Consume(Key key) => Pressed.Remove(key);

    /// <summary>Hides what was typed from everybody else, because a text has taken it in.</summary>
    internal static void ConsumeText()
    {
        Typed = "";
        Commands.Clear();
    }

    /// <summary>Called by the host once per frame with all keys that are down.</summary>
    internal static void Advance(ReadOnlySpan<Key> down, string typed = "", params ReadOnlySpan<TextCommand> textCommands)
    {
        Pressed.Clear();
        foreach (var key in down)
            if (!Held.Contains(key))
                Pressed.Add(key);
        // Who has the mouse in hand fires with the space bar, too.
        if (Pressed.Count > (Pressed.Contains(Key.Space) ? 1 : 0))
            LastInput.Device = InputDevice.Keyboard;
        Repeat(isHolding: down.Length > 0);
        Held.Clear();
        foreach (var key in down)
            Held.Add(key);
        Typed = typed;
        Commands.Clear();
        Commands.AddRange(textCommands);
    }

    private static void Repeat(bool isHolding)
    {
        IsRepeating = isHolding && !IsAnyPressed && Clock.RealTime >= _nextRepeat;
        if (IsAnyPressed || IsRepeating)
            _nextRepeat = Clock.RealTime + (IsAnyPressed ? SecondsToFirstRepeat : SecondsBetweenRepeats);
    }
}
