using System.Numerics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Input;

/// <summary>The mouse or first finger, as it is in this frame. It can be read at any time, also over interface elements.</summary>
public static class Pointer
{
    private static readonly Queue<(Vector2 Position, bool IsHeld, float Scroll, bool IsSecondHeld)> Reports = [];
    private static bool _wasHeld;

    static Pointer() =>
        StaticState.OnReset(() =>
        {
            Reports.Clear();
            Position = default;
            IsHeld = _wasHeld = IsSecondHeld = false;
            Scroll = 0;
        });

    public static Vector2 Position { get; private set; }

    public static bool IsHeld { get; private set; }

    /// <summary>The pointer went down in this frame.</summary>
    public static bool IsPressed => IsHeld && !_wasHeld;

    /// <summary>The pointer was let go in this frame.</summary>
    public static bool IsReleased => !IsHeld && _wasHeld;

    /// <summary>
    /// Steps that the mouse wheel was turned in this frame; up and away from the player is positive. It stands in for a pinch.
    /// </summary>
    public static float Scroll { get; private set; }

    /// <summary>The other mouse button is held. It stands in for a second finger.</summary>
    public static bool IsSecondHeld { get; private set; }

    /// <summary>Called by the host whenever it learns something, also several times between two frames.</summary>
    internal static void Report(Vector2 position, bool isHeld, float scroll = 0, bool isSecondHeld = false) =>
        Reports.Enqueue((position, isHeld, scroll, isSecondHeld));

    /// <summary>
    /// Called by the host once per frame, before everything else. A frame ends with the next press or release, however
    /// many were reported, so that the game sees each of them.
    /// </summary>
    internal static void Advance()
    {
        _wasHeld = IsHeld;
        Scroll = 0;
        while (IsHeld == _wasHeld && Reports.TryDequeue(out var report))
        {
            (Position, IsHeld, IsSecondHeld) = (report.Position, report.IsHeld, report.IsSecondHeld);
            Scroll += report.Scroll;
        }
        if (IsPressed)
            LastInput.Device = InputDevice.Mouse;
    }
}
