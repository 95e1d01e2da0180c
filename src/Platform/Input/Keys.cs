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
    DeveloperMenu,
    Slower,
    NormalSpeed,
    Faster,
}

/// <summary>Which keys went down in this frame and which are held.</summary>
public static class Keys
{
    private static readonly HashSet<Key> Held = [];
    private static readonly HashSet<Key> Pressed = [];

    static Keys() =>
        StaticState.OnReset(() =>
        {
            Held.Clear();
            Pressed.Clear();
            Typed = "";
        });

    /// <summary>Text that was typed in this frame; "\b" deletes.</summary>
    public static string Typed { get; private set; } = "";

    public static bool IsAnyPressed => Pressed.Count > 0;

    public static bool IsHeld(Key key) => Held.Contains(key);

    public static bool IsPressed(Key key) => Pressed.Contains(key);

    /// <summary>A text with what was typed in this frame.</summary>
    public static string ApplyTyped(string text)
    {
        foreach (char c in Typed)
            text =
                c != '\b' ? char.IsControl(c) ? text : text + c
                : text.Length > 0 ? text[..^1]
                : text;
        return text;
    }

    /// <summary>Somebody made use of the press, so nobody else sees it.</summary>
    internal static void Consume(Key key) => Pressed.Remove(key);

    /// <summary>Called by the host once per frame with all keys that are down.</summary>
    internal static void Advance(ReadOnlySpan<Key> down, string typed = "")
    {
        Pressed.Clear();
        foreach (var key in down)
            if (!Held.Contains(key))
                Pressed.Add(key);
        Held.Clear();
        foreach (var key in down)
            Held.Add(key);
        Typed = typed;
    }
}
