using System.Numerics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface;

public enum ScrollLimit
{
    /// <summary>The content can be pulled over its end and springs back.</summary>
    Elastic,
    Clamped,
    None,
}

/// <summary>
/// Lets the player move a content that is larger than the view. Code may move the content at any time, also during a
/// drag or a glide, which then goes on from there.
/// </summary>
public sealed class ScrollView : InterfacePart, IBeforeDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    private const float SpringTime = 0.1f;
    private const float WheelStep = 90;
    private const float SlowestSpeed = 1;

    public InterfaceRect? Content;

    /// <summary>The area through which the content is seen; null for the object's own rectangle.</summary>
    public InterfaceRect? Viewport;

    public bool IsHorizontal;
    public bool IsVertical = true;
    public ScrollLimit Limit;

    /// <summary>
    /// Whoever comes back to the page by keys finds what was chosen here, also where it has to be scrolled into view. Elsewhere the page begins
    /// with what it shows.
    /// </summary>
    public bool LeadsBack;

    /// <summary>The content glides on when it is let go.</summary>
    public bool HasInertia = true;

    /// <summary>Share of its speed that a gliding content keeps after a second.</summary>
    public float Glide = 0.135f;

    private Vector2 _pulled;
    private Vector2 _draggedNow;
    private Vector2 _lastPosition;

    /// <summary>Raised with the normalised position when the content has moved: once per frame, before drawing.</summary>
    [field: Designer]
    public event Action<Vector2>? Changed;

    /// <summary>Design units per second.</summary>
    public Vector2 Velocity { get; set; }

    public bool IsDragging { get; private set; }

    /// <summary>x is 0 at the left end and 1 at the right one; y is 0 at the lower end and 1 at the upper one.</summary>
    public Vector2 NormalisedPosition
    {
        get => new(HorizontalPosition, VerticalPosition);
        set
        {
            HorizontalPosition = value.X;
            VerticalPosition = value.Y;
        }
    }

    public float HorizontalPosition
    {
        get => Normalised(Axis.Horizontal);
        set => MoveTo(Axis.Horizontal, value);
    }

    public float VerticalPosition
    {
        get => Normalised(Axis.Vertical);
        set => MoveTo(Axis.Vertical, value);
    }

    /// <summary>The lower end of the content isn't in view yet.</summary>
    public bool HasMoreBelow => Content.OrNone() is { } content && content.Height > View.Height && VerticalPosition > 0;

    /// <summary>The scroll view that this one is a row of.</summary>
    public ScrollView? ViewAround => Transform.Parent?.GetInParents<ScrollView>();

    /// <summary>The part of the window through which the content is seen.</summary>
    public Rect ScreenArea => View.GetScreenArea();

    private Vector2 Axes => new(IsHorizontal ? 1 : 0, IsVertical ? 1 : 0);

    private InterfaceRect View => Viewport.OrNone() ?? Rect;

    /// <summary>The outermost list that shows the element, or null. It may have other lists as its rows.</summary>
    internal static ScrollView? Around(SceneObject element)
    {
        var list = element.GetInParents<ScrollView>();
        while (list?.ViewAround is { } around)
            list = around;
        return list;
    }

    /// <summary>Brings the element into view in all scroll views around it: one may be a row of another.</summary>
    public static void RevealInAll(InterfaceRect element, float margin = 0)
    {
        for (var view = element.GetInParents<ScrollView>(); view is not null; view = view.ViewAround)
            view.Reveal(element, margin);
    }

    /// <summary>Moves the content just far enough to have the element in view.</summary>
    /// <param name="margin">How much of its surroundings shall be in view, too.</param>
    public void Reveal(InterfaceRect element, float margin = 0)
    {
        var area = element.Area.GrownBy(margin);
        var view = View.Area;
        var min = ToView(element, area.Min);
        var max = ToView(element, area.Max);
        var step = Vector2.Max(view.Min - min, Vector2.Zero) + Vector2.Min(view.Max - max, Vector2.Zero);
        ScrollBy(step);
    }

    /// <summary>Moves the element to the middle of the view, as far as the content reaches.</summary>
    public void CentreOn(InterfaceRect element)
    {
        if (Content.OrNone() is not { } content)
            return;
        content.AnchoredPosition = PositionToCentre(element);
        StopMovement();
    }

    /// <summary>Position of the content that has the element in the middle of the view, as far as the content reaches.</summary>
    public Vector2 PositionToCentre(InterfaceRect element)
    {
        var position = Content!.AnchoredPosition + WayToCentre(element) * Axes;
        return position - Overshoot(position);
    }

    /// <summary>The way from the element to the middle of the view.</summary>
    public Vector2 WayToCentre(InterfaceRect element)
    {
        // On a page that has just opened, no element has its place yet.
        Layouts.Rebuild(Content!);
        return View.Area.Centre - ToView(element, element.Area.Centre);
    }

    /// <summary>Moves the content by a distance in design units, y up, as far as it reaches. False if it is at its end already.</summary>
    public bool ScrollBy(Vector2 distance)
    {
        if (Content.OrNone() is not { } content)
            return false;
        var before = content.AnchoredPosition;
        var position = before + distance * Axes;
        content.AnchoredPosition = Limit == ScrollLimit.None ? position : position - Overshoot(position);
        StopMovement();
        return Vector2.Distance(before, content.AnchoredPosition) > 0.5f;
    }

    public void StopMovement() => Velocity = Vector2.Zero;

    public void OnBeforeDrag(PointerEvent pointer)
    {
        for (var view = this; view is not null; view = view.ViewAround)
            view.StopMovement();
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (!IsActiveAndEnabled || !Content.Exists())
            return;
        var way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        if (FindViewFor(way.X > way.Y ? Axis.Horizontal : Axis.Vertical) is { } other)
        {
            pointer.Dragged = other.Object;
            return;
        }
        IsDragging = true;
        _pulled = _draggedNow = Vector2.Zero;
        StopMovement();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsDragging || Content.OrNone() is not { } content)
            return;
        if (!View.ScreenToLocal(pointer.Position, out var now) || !View.ScreenToLocal(pointer.Position - pointer.Delta, out var before))
            return;
        var step = (now - before) * Axes;
        _draggedNow += step;
        if (Limit == ScrollLimit.None)
        {
            content.AnchoredPosition += step;
            return;
        }
        // The way that the content was pulled beyond its end counts in full, so that the pointer and the content meet again on the way
        // back.
        var free = content.AnchoredPosition + _pulled - Stretched(_pulled) + step;
        var over = Overshoot(free);
        _pulled = over;
        content.AnchoredPosition = free - over + Stretched(over);
    }

    /// <summary>Ends the drag. Code can call this before the player lets go.</summary>
    public void OnEndDrag(PointerEvent pointer) => IsDragging = false;

    public void OnScroll(PointerEvent pointer)
    {
        // Where a page scrolls down, the wheel doesn't stop at a row that moves sideways.
        if (!IsVertical && ViewAround is { IsVertical: true } page)
        {
            page.OnScroll(pointer);
            return;
        }
        ScrollBy((IsVertical ? -Vector2.UnitY : Vector2.UnitX) * pointer.Scroll * WheelStep);
    }

    protected override void OnEnabled() => _lastPosition = Content.OrNone()?.AnchoredPosition ?? default;

    protected override void OnDisabled()
    {
        IsDragging = false;
        StopMovement();
    }

    protected override void OnLateUpdate()
    {
        if (Content.OrNone() is not { } content)
            return;
        float seconds = Clock.UnscaledDelta;
        if (IsDragging)
        {
            Velocity = Vector2.Lerp(Velocity, _draggedNow / seconds, Math.Min(1, seconds * 10));
            _draggedNow = Vector2.Zero;
        }
        else
        {
            Settle(content, seconds);
        }
        if (content.AnchoredPosition == _lastPosition)
            return;
        _lastPosition = content.AnchoredPosition;
        Changed.Raise(NormalisedPosition);
    }

    /// <summary>The next scroll view around this one that can move along the axis; null if this one can, or none around it can.</summary>
    private ScrollView? FindViewFor(Axis axis)
    {
        var view = this;
        while (view is not null && !view.MovesAlong(axis))
            view = view.ViewAround;
        return ReferenceEquals(view, this) ? null : view;
    }

    private bool MovesAlong(Axis axis) => IsActiveAndEnabled && (axis == Axis.Horizontal ? IsHorizontal : IsVertical);

    private Vector2 ToView(InterfaceRect element, Vector2 local) =>
        View.ScreenToLocal(element.LocalToScreen(local), out var inView) ? inView : Vector2.Zero;

    /// <summary>Lets the content glide on, and spring back from beyond its end.</summary>
    private void Settle(InterfaceRect content, float seconds)
    {
        var position = content.AnchoredPosition;
        var over = Limit == ScrollLimit.None ? Vector2.Zero : Overshoot(position);
        if (over != Vector2.Zero)
        {
            var rest = Limit == ScrollLimit.Elastic ? over * MathF.Exp(-seconds / SpringTime) : Vector2.Zero;
            if (rest.LengthSquared() < 0.25f)
                rest = Vector2.Zero;
            position += rest - over;
            Velocity *= new Vector2(over.X == 0 ? 1 : 0, over.Y == 0 ? 1 : 0);
        }
        if (Velocity != Vector2.Zero)
        {
            Velocity = HasInertia ? Velocity * MathF.Pow(Glide, seconds) : Vector2.Zero;
            if (Velocity.LengthSquared() < SlowestSpeed * SlowestSpeed)
                Velocity = Vector2.Zero;
            position += Velocity * seconds;
            if (Limit == ScrollLimit.Clamped)
                position -= Overshoot(position);
        }
        content.AnchoredPosition = position;
    }

    /// <summary>How far the content follows a pull beyond its end: the further it is pulled, the less it gives.</summary>
    private Vector2 Stretched(Vector2 over)
    {
        if (Limit == ScrollLimit.Clamped)
            return Vector2.Zero;
        return new Vector2(Give(over.X, View.Width), Give(over.Y, View.Height));

        static float Give(float distance, float size) =>
            size <= 0 ? 0 : (1 - 1 / (MathF.Abs(distance) * 0.55f / size + 1)) * size * MathF.Sign(distance);
    }

    /// <summary>How far beyond its limits the content would lie at that position.</summary>
    private Vector2 Overshoot(Vector2 position)
    {
        var (min, max) = Limits();
        return (position - Vector2.Clamp(position, min, max)) * Axes;
    }

    /// <summary>Positions of the content at which one of its ends meets the same end of the view.</summary>
    private (Vector2 Min, Vector2 Max) Limits()
    {
        var content = Content!;
        var view = View.Size;
        var size = content.Size * new Vector2(content.LocalScale.X, content.LocalScale.Y);
        var parent = content.ParentRect!;
        var position = new Vector2(content.LocalPosition.X, content.LocalPosition.Y);
        var corner = position - content.AnchoredPosition + parent.Pivot * parent.Size - size * content.Pivot;
        // At the start the lower left corners meet, at the end the upper right ones. A content smaller than the view rests at the upper
        // left.
        var atStart = -corner;
        var atEnd = view - size - corner;
        if (size.X <= view.X)
            atEnd.X = atStart.X;
        if (size.Y <= view.Y)
            atStart.Y = atEnd.Y;
        return (Vector2.Min(atStart, atEnd), Vector2.Max(atStart, atEnd));
    }

    private float Normalised(Axis axis)
    {
        if (!Content.Exists())
            return 0;
        var (min, max) = Limits();
        var position = Content.AnchoredPosition;
        return axis == Axis.Horizontal ? Share(max.X - position.X, max.X - min.X, 0) : Share(max.Y - position.Y, max.Y - min.Y, 1);

        static float Share(float part, float whole, float atRest) => whole <= 0.01f ? atRest : part / whole;
    }

    private void MoveTo(Axis axis, float normalised)
    {
        if (!Content.Exists())
            return;
        var (min, max) = Limits();
        var position = max + (min - max) * normalised;
        Content.AnchoredPosition =
            axis == Axis.Horizontal ? Content.AnchoredPosition with { X = position.X } : Content.AnchoredPosition with { Y = position.Y };
        StopMovement();
    }
}
