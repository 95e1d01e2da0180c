using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Input;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
}

/// <summary>One finger, or the mouse as the first. Positions are window pixels from the lower left.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta, int TapCount = 1);

/// <summary>The mouse or first finger, as it is in this frame. It can be read at any time, also over interface elements.</summary>
public static class Pointer
{
    private static bool _wasHeld;

    static Pointer() =>
        StaticState.OnReset(() =>
        {
            Position = Delta = default;
            IsHeld = _wasHeld = false;
            Scroll = 0;
            TouchList.Clear();
        });

    public static Vector2 Position { get; private set; }

    public static Vector2 Delta { get; private set; }

    public static bool IsHeld { get; private set; }

    /// <summary>Went down in this frame.</summary>
    public static bool IsPressed => IsHeld && !_wasHeld;

    /// <summary>Went up in this frame.</summary>
    public static bool IsReleased => !IsHeld && _wasHeld;

    /// <summary>Steps of the wheel; up and away from the player is positive. It stands in for a pinch.</summary>
    public static float Scroll { get; private set; }

    /// <summary>All fingers; a held or just released mouse button counts as one.</summary>
    public static IReadOnlyList<Touch> Touches => TouchList;

    private static readonly List<Touch> TouchList = [];

    /// <summary>Called by the host once per frame, before everything else.</summary>
    internal static void Advance(Vector2 position, bool isHeld, float scroll = 0)
    {
        _wasHeld = IsHeld;
        Delta = position - Position;
        Position = position;
        IsHeld = isHeld;
        Scroll = scroll;
        TouchList.Clear();
        if (!IsHeld && !_wasHeld)
            return;
        var phase =
            IsPressed ? TouchPhase.Began
            : IsReleased ? TouchPhase.Ended
            : Delta == Vector2.Zero ? TouchPhase.Stationary
            : TouchPhase.Moved;
        TouchList.Add(new Touch(0, phase, position, Delta));
    }
}
