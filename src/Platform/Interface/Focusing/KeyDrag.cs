using System.Numerics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>
/// Lets the player drag by keys: the confirm key takes up an element, which follows the focus, and a second press drops it there.
/// </summary>
internal static class KeyDrag
{
    /// <summary>How far above the focus the dragged element hangs, as a share of the control's height.</summary>
    private const float Lift = 0.25f;

    private static readonly PointerEvent Gesture = new() { IsByKey = true };

    /// <summary>Where the dragged element was taken up.</summary>
    private static Control? _origin;

    static KeyDrag() =>
        StaticState.OnReset(static () =>
        {
            Gesture.Dragged = Gesture.Hit = null;
            Gesture.Aim = null;
            _origin = null;
        });

    public static bool IsCarrying => Gesture.Dragged.Exists();

    /// <summary>Where the dragged element belongs; null if anywhere.</summary>
    public static Control? Aim => IsCarrying ? Gesture.Aim.OrNone()?.Get<Control>() : null;

    public static bool CanTake(Control from) => from is FocusSpot && PointerMessage.BeginDrag.FindListener(from.Object) == from.Object;

    /// <summary>
    /// Whether the focus may come here. With something in hand, it passes by buttons that only want to be pressed, and by a place with a key of
    /// its own: nobody drops anything there by going on.
    /// </summary>
    public static bool CanVisit(Control control) =>
        !IsCarrying || control is FocusSpot || (IsDropTarget(control) && control.Shortcut is null);

    /// <summary>Whether something can be dropped on the control.</summary>
    public static bool IsDropTarget(Control control) => PointerMessage.Drop.FindListener(control.Object) == control.Object;

    /// <summary>False if there is nothing to take.</summary>
    public static bool TryTake(Control from)
    {
        if (!CanTake(from))
            return false;
        MoveTo(from);
        Gesture.PressPosition = Gesture.Position;
        Gesture.Dragged = from.Object;
        Gesture.Aim = null;
        _origin = from;
        PointerMessage.BeginDrag.Tell(from.Object, Gesture);
        return IsCarrying;
    }

    public static void Follow(Control focus)
    {
        if (!IsCarrying)
            return;
        MoveTo(focus);
        PointerMessage.Drag.Tell(Gesture.Dragged, Gesture);
    }

    /// <summary>Drops the dragged element. If nobody takes it, it goes back to where it was taken up.</summary>
    /// <returns>That place, and whether it went back there.</returns>
    public static (Control? Origin, bool IsBack) Drop(Control target)
    {
        bool isTarget = IsDropTarget(target);
        Gesture.IsRefused = !isTarget;
        if (isTarget)
            PointerMessage.Drop.Tell(target.Object, Gesture);
        return (PutBack(), Gesture.IsRefused);
    }

    /// <summary>Ends the drag. Returns where the element was taken up; null if nothing was dragged.</summary>
    public static Control? PutBack()
    {
        var origin = IsCarrying ? _origin.OrNone() : null;
        PointerMessage.EndDrag.Tell(Gesture.Dragged, Gesture);
        Gesture.Dragged = null;
        _origin = null;
        HoverOver(null);
        return origin;
    }

    private static void MoveTo(Control control)
    {
        var area = control.Rect.GetScreenArea();
        Gesture.Position = area.Centre + new Vector2(0, area.Height * Lift);
        HoverOver(control.Object);
    }

    /// <summary>Places on which something can be dropped learn that it hangs over them, as from a pointer.</summary>
    private static void HoverOver(SceneObject? place)
    {
        if (Gesture.Hit == place)
            return;
        PointerMessage.Exit.Tell(Gesture.Hit, Gesture);
        Gesture.Hit = place;
        PointerMessage.Enter.Tell(place, Gesture);
    }
}
