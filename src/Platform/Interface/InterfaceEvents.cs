using System.Numerics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// Turns the pointer's movements into events of interface elements. Each kind of event goes to the nearest element, from
/// the one under the pointer outwards, that listens to that kind.
/// </summary>
public static class InterfaceEvents
{
    /// <summary>Design units that the pointer has to move before a press becomes a drag.</summary>
    public const float DragDistance = 10;

    private static readonly List<SceneObject> Entered = [];
    private static readonly PointerEvent Gesture = new();
    private static SceneObject? _clickable;
    private static bool _isHeld;
    private static int _seenChanges;

    static InterfaceEvents() =>
        StaticState.OnReset(static () =>
        {
            IsEnabled = true;
            TouchSource = null;
            _clickable = null;
            _isHeld = false;
            _seenChanges = 0;
            Entered.Clear();
            Gesture.Hit = Gesture.Pressed = Gesture.Dragged = null;
            Gesture.Position = default;
            Gesture.IsDragging = false;
        });

    /// <summary>While this is off, no element gets any pointer or key event. A running press ends without a click.</summary>
    public static bool IsEnabled { get; set; } = true;

    /// <summary>The player has just put the pointer down anywhere in the window, whatever lies there.</summary>
    public static bool IsWindowPressed => IsEnabled && Pointer.IsPressed;

    /// <summary>Replaces the player's pointer: where it is and whether it is down. Asked once per frame.</summary>
    public static Func<(Vector2 Position, bool IsHeld)>? TouchSource { get; set; }

    /// <summary>The element under the pointer.</summary>
    public static SceneObject? Hovered => Gesture.Hit;

    /// <summary>The player drags something, by pointer or keys.</summary>
    public static bool IsDragging => Gesture.IsDragging || Focus.IsCarrying;

    /// <summary>A press would be lost now: what lies under the pointer has only just come there.</summary>
    internal static bool IsTooNew => PressRule.IsTooEarly(FindPressed(Gesture.Hit), Gesture.Position);

    internal static void Step()
    {
        if (!IsEnabled)
        {
            Cancel();
            return;
        }
        var (position, isHeld) = TouchSource?.Invoke() ?? (Pointer.Position, Pointer.IsHeld);
        bool hasMoved = position != Gesture.Position;
        Gesture.Delta = position - Gesture.Position;
        Gesture.Position = position;
        if (hasMoved || isHeld != _isHeld || _seenChanges != InterfaceSystem.Changes)
        {
            _seenChanges = InterfaceSystem.Changes;
            Gesture.Hit = HitTest.Foremost(position);
            RefreshEntered();
        }

        if (_isHeld && hasMoved)
            Move();
        if (isHeld && !_isHeld)
            Press();
        if (!isHeld && _isHeld)
            Release();
        _isHeld = isHeld;

        if (Pointer.Scroll != 0)
        {
            Gesture.Scroll = Pointer.Scroll;
            PointerMessage.Scroll.Tell(PointerMessage.Scroll.FindListener(Gesture.Hit), Gesture);
        }
    }

    private static void Press()
    {
        Gesture.PressPosition = Gesture.Position;
        Gesture.Delta = default;
        Gesture.IsDragging = false;
        var pressed = FindPressed(Gesture.Hit);
        // A program that plays in place of the player always means what is there. And whatever has just come can already be dragged: nobody
        // does that by mistake.
        Gesture.MayClick = TouchSource is not null || !PressRule.IsTooEarly(pressed, Gesture.Position);
        Gesture.Dragged = PointerMessage.Drag.FindListener(Gesture.Hit);
        if (Gesture.MayClick)
        {
            _clickable = PointerMessage.Click.FindListener(Gesture.Hit);
            Gesture.Pressed = pressed;
            Focus.OnPressed(pressed);
        }
        PointerMessage.BeforeDrag.Tell(Gesture.Dragged, Gesture);
        PointerMessage.Down.Tell(Gesture.Pressed, Gesture);
    }

    private static void Move()
    {
        if (!Gesture.Dragged.Exists())
            return;
        if (!Gesture.IsDragging && !BeginDrag())
            return;
        PointerMessage.Drag.Tell(Gesture.Dragged, Gesture);
    }

    private static bool BeginDrag()
    {
        if (Vector2.Distance(Gesture.Position, Gesture.PressPosition) < DragDistance * Canvas.WindowScale)
            return false;
        Gesture.IsDragging = true;
        SceneObject? told = null;
        while (Gesture.Dragged != told)
            PointerMessage.BeginDrag.Tell(told = Gesture.Dragged, Gesture);
        if (!Gesture.Dragged.Exists())
        {
            Gesture.IsDragging = false;
            return false;
        }
        Gesture.MayClick = false;
        if (Gesture.Pressed != Gesture.Dragged)
            ReleasePressed();
        return true;
    }

    private static void Release()
    {
        bool isClick = Gesture.MayClick && _clickable.Exists() && PointerMessage.Click.FindListener(Gesture.Hit) == _clickable;
        ReleasePressed();
        if (isClick)
            PointerMessage.Click.Tell(_clickable, Gesture);
        if (Gesture.IsDragging)
            PointerMessage.Drop.Tell(PointerMessage.Drop.FindListener(Gesture.Hit), Gesture);
        EndDrag();
    }

    private static void ReleasePressed()
    {
        var pressed = Gesture.Pressed;
        Gesture.Pressed = null;
        PointerMessage.Up.Tell(pressed, Gesture);
    }

    private static void EndDrag()
    {
        if (Gesture.IsDragging)
            PointerMessage.EndDrag.Tell(Gesture.Dragged, Gesture);
        Gesture.IsDragging = false;
        Gesture.Dragged = null;
    }

    /// <summary>
    /// Ends the running press without a click. Nothing comes of it, even if events are on again before the player lets go.
    /// </summary>
    internal static void Cancel()
    {
        ReleasePressed();
        EndDrag();
        Gesture.MayClick = false;
        _isHeld = Pointer.IsHeld;
        Gesture.Hit = null;
        _seenChanges = -1;
        RefreshEntered();
    }

    /// <summary>The element that gets a press there.</summary>
    internal static SceneObject? FindPressed(SceneObject? hit) =>
        PointerMessage.Down.FindListener(hit) ?? PointerMessage.Click.FindListener(hit);

    /// <summary>Tells elements that the pointer has left or entered them: exits from the inside out, entries from the outside in.</summary>
    private static void RefreshEntered()
    {
        var hit = Gesture.Hit?.Transform;
        while (Entered.Count > 0 && !(Entered[^1].IsAlive && hit is not null && hit.IsBelowOrSame(Entered[^1].Transform)))
        {
            var left = Entered[^1];
            Entered.RemoveAt(Entered.Count - 1);
            PointerMessage.Exit.Tell(left, Gesture);
        }
        if (hit is not null)
            Enter(hit, Entered.Count > 0 ? Entered[^1].Transform : null);
    }

    private static void Enter(Transform at, Transform? known)
    {
        if (ReferenceEquals(at, known))
            return;
        if (at.Parent is { } parent)
            Enter(parent, known);
        Entered.Add(at.Object);
        PointerMessage.Enter.Tell(at.Object, Gesture);
    }
}
