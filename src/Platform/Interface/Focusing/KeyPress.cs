using System.Numerics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>A key presses a control as a finger would: it goes down with the key and is clicked when that is let go.</summary>
internal static class KeyPress
{
    private static readonly PointerEvent Gesture = new();
    private static Control? _pressed;
    private static Key _key;

    static KeyPress() => StaticState.OnReset(static () => (_pressed, _key) = (null, default));

    /// <summary>Something is pressed, and counts when the key is let go.</summary>
    public static bool IsHeld => _pressed is not null;

    /// <summary>Only controls that can be clicked are pressed: a press would move a slider.</summary>
    public static bool CanPress(Control control) => PointerMessage.Click.FindListener(control.Object) == control.Object;

    public static void Begin(Control control, Key key)
    {
        if (!CanPress(control))
            return;
        // Quick fingers press the next key before they let go of the last.
        End();
        if (!FocusSearch.CanReach(control))
            return;
        (_pressed, _key) = (control, key);
        var area = control.Rect.GetScreenArea();
        Gesture.Position = Gesture.PressPosition = new Vector2(area.Max.X, area.Centre.Y);
        Gesture.Hit = Gesture.Pressed = control.Object;
        PointerMessage.Down.Tell(control.Object, Gesture);
    }

    public static void Step()
    {
        if (!InterfaceEvents.IsEnabled || !Keys.IsHeld(_key))
            End();
    }

    private static void End()
    {
        if (_pressed is not { } control)
            return;
        _pressed = null;
        PointerMessage.Up.Tell(control.Object, Gesture);
        if (InterfaceEvents.IsEnabled && control && FocusSearch.CanReach(control))
            PointerMessage.Click.Tell(control.Object, Gesture);
    }
}
