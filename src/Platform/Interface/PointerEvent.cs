using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// What the pointer does, from its press to its release. The same object comes with all events of a gesture and stays
/// up to date, so that a routine may hold on to it. Positions are window pixels from the lower left.
/// </summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; internal set; }

    /// <summary>Way since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>Whether keys have taken something up. They do that without pressing or pulling it before.</summary>
    public bool IsByKey { get; internal init; }

    /// <summary>The foremost element under the pointer.</summary>
    public SceneObject? Hit
    {
        get => field.OrNone();
        internal set;
    }

    /// <summary>The element that got the press. It also gets the release, wherever that happens.</summary>
    public SceneObject? Pressed
    {
        get => field.OrNone();
        internal set;
    }

    /// <summary>
    /// The element that gets the drag. In its <see cref="IBeginDrag"/> it can clear this, which leaves the gesture a tap, or set another
    /// element, which gets the drag instead.
    /// </summary>
    public SceneObject? Dragged { get; set; }

    /// <summary>
    /// Where the dragged element belongs. In its <see cref="IBeginDrag"/> it may set that, and the focus carries it there at once. Pointers
    /// don't care.
    /// </summary>
    public Component? Aim { get; set; }

    public bool IsDragging { get; internal set; }

    /// <summary>The element on which something was dropped doesn't take it, so that it goes back.</summary>
    public bool IsRefused { get; set; }

    /// <summary>Steps that the wheel was turned.</summary>
    public float Scroll { get; internal set; }

    /// <summary>If the pointer is let go over the pressed element now, that is a click.</summary>
    internal bool MayClick { get; set; }
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Told when the pointer was pressed and released on the same element, without a drag in between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Told when the pointer comes onto the element or one inside it.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

/// <summary>Told about a press that becomes a drag of this element if the pointer moves.</summary>
public interface IBeforeDrag
{
    void OnBeforeDrag(PointerEvent pointer);
}

public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent pointer);
}

public interface IDrag
{
    void OnDrag(PointerEvent pointer);
}

/// <summary>Told at the end of a drag, after the element below got the drop.</summary>
public interface IEndDrag
{
    void OnEndDrag(PointerEvent pointer);
}

/// <summary>Told when another element was dragged here and let go.</summary>
public interface IDrop
{
    void OnDrop(PointerEvent pointer);
}

public interface IScroll
{
    void OnScroll(PointerEvent pointer);
}

/// <summary>
/// Takes each press, also one that comes right after the element itself: it only leads on without harm, or wants a quick hand.
/// </summary>
public interface IAlwaysReady;
