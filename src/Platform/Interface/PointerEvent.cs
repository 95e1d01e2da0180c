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

    /// <summary>Since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>The foremost element under the pointer.</summary>
    public SceneObject? Hit { get; internal set; }

    /// <summary>Got the press, and gets the release wherever that happens.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>
    /// Gets the drag. While the drag begins, clear it to decline it, and the gesture stays a tap, or hand it on to another one.
    /// </summary>
    public SceneObject? Dragged { get; set; }

    public bool IsDragging { get; internal set; }

    /// <summary>Steps of the wheel.</summary>
    public float Scroll { get; internal set; }

    /// <summary>Releasing now over the pressed element is a click.</summary>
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

/// <summary>Pressed and released on the same element, without a drag in between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Also told to the elements around the one that the pointer is on.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

/// <summary>A press that would become a drag of this element, if the pointer moved.</summary>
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

/// <summary>After the drop was told to the element below.</summary>
public interface IEndDrag
{
    void OnEndDrag(PointerEvent pointer);
}

/// <summary>Something else was dragged here and let go.</summary>
public interface IDrop
{
    void OnDrop(PointerEvent pointer);
}

public interface IScroll
{
    void OnScroll(PointerEvent pointer);
}
