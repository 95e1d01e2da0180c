using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// A rectangle of the interface, in design units with y up. Its anchors are points of the parent's rectangle, 0 to 1
/// from the lower left; its size is what lies between them plus <see cref="SizeDelta"/>; its pivot lies
/// <see cref="AnchoredPosition"/> away from the same point between the anchors.
/// </summary>
public sealed class InterfaceRect : Transform
{
    private static readonly Vector2 Half = new(0.5f);

    [Designer]
    private Vector2 _anchorMin = Half;

    [Designer]
    private Vector2 _anchorMax = Half;

    [Designer]
    private Vector2 _pivot = Half;

    [Designer]
    private Vector2 _sizeDelta = new(100);

    [Designer]
    private Vector2 _anchoredPosition;

    [Designer]
    private float _depth;

    private Vector2 _size;
    private bool _isSizeKnown;

    public InterfaceRect()
        : base(isAnchored: true) { }

    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Set(ref _anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Set(ref _anchorMax, value);
    }

    /// <summary>
    /// The point of the rectangle that is placed and around which it turns, scales and grows, 0 to 1 from the lower
    /// left. Setting it leaves the rectangle where it is.
    /// </summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set
        {
            _anchoredPosition += _sizeDelta * (value - _pivot);
            Set(ref _pivot, value);
        }
    }

    /// <summary>How much larger than the distance of its anchors the rectangle is.</summary>
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => Set(ref _sizeDelta, value);
    }

    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set
        {
            if (_anchoredPosition == value)
                return;
            _anchoredPosition = value;
            MarkMoved();
        }
    }

    /// <summary>Way from the lower anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - _pivot);
        }
    }

    /// <summary>Way from the upper anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * _pivot;
        }
    }

    /// <summary>The actual width and height. Setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get
        {
            if (!_isSizeKnown)
            {
                _size = ParentSize * (_anchorMax - _anchorMin) + _sizeDelta;
                _isSizeKnown = true;
            }
            return _size;
        }
        set => SizeDelta = value - ParentSize * (_anchorMax - _anchorMin);
    }

    public float Width
    {
        get => Size.X;
        set => Size = Size with { X = value };
    }

    public float Height
    {
        get => Size.Y;
        set => Size = Size with { Y = value };
    }

    /// <summary>The rectangle in its own space, where the pivot is the origin.</summary>
    public Rect Area => new(-_pivot.X * Size.X, -_pivot.Y * Size.Y, Size.X, Size.Y);

    /// <summary>Touches this close beside the rectangle count, too, unless they hit something in front of it.</summary>
    public float TouchMargin { get; set; }

    public InterfaceRect? ParentRect => Parent as InterfaceRect;

    /// <summary>Position of the pivot, seen from the parent's pivot.</summary>
    private protected override Vector3 AnchoredLocalPosition
    {
        get => new(AnchorPoint + _anchoredPosition, _depth);
        set
        {
            if (_depth != value.Z)
            {
                _depth = value.Z;
                MarkMoved();
            }
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
        }
    }

    /// <summary>The nearest canvas on this object or above it.</summary>
    public Canvas? Canvas
    {
        get
        {
            for (var at = this; at is not null; at = at.ParentRect)
                if (at.Parts.Canvas is { } canvas)
                    return canvas;
            return GetInParents<Canvas>(includeInactive: true);
        }
    }

    /// <summary>The interface components on this object, for code that walks through the whole interface.</summary>
    internal InterfaceParts Parts;

    internal bool IsLayoutQueued;

    private protected override Vector2 FlatSize
    {
        get => Size;
        set => Size = value;
    }

    /// <summary>The element is active, and drawn as a part of what is around it rather than by itself.</summary>
    internal bool IsShownWithParent => Object.IsActive && IsAlive && Parts.Canvas is null or { IsEnabled: true, IsSortedAlone: false };

    private Vector2 ParentSize => ParentRect?.Size ?? Vector2.Zero;

    /// <summary>The point between the anchors from which the pivot is placed, in the parent's space.</summary>
    private Vector2 AnchorPoint =>
        ParentRect is { } parent ? parent.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot - parent._pivot) : Vector2.Zero;

    /// <summary>Sets both anchors at once.</summary>
    public void SetAnchors(Vector2 min, Vector2 max)
    {
        AnchorMin = min;
        AnchorMax = max;
    }

    /// <summary>Hangs the rectangle at one edge of its parent, that far inside and with that size across the edge.</summary>
    public void PlaceAtEdge(Edge edge, float inset, float size)
    {
        bool isHorizontal = edge is Edge.Left or Edge.Right;
        float anchor = edge is Edge.Right or Edge.Top ? 1 : 0;
        float pivot = isHorizontal ? _pivot.X : _pivot.Y;
        float position = anchor == 0 ? inset + size * pivot : -inset - size * (1 - pivot);
        AnchorMin = With(_anchorMin, isHorizontal, anchor);
        AnchorMax = With(_anchorMax, isHorizontal, anchor);
        SizeDelta = With(_sizeDelta, isHorizontal, size);
        AnchoredPosition = With(_anchoredPosition, isHorizontal, position);
    }

    /// <summary>
    /// Corners in the order bottom left, top left, top right, bottom right. On screen canvases they are pixels from the window's lower
    /// left.
    /// </summary>
    public void GetWorldCorners(Span<Vector3> corners) => GetWorldCorners(Area, corners);

    private void GetWorldCorners(in Rect area, Span<Vector3> corners)
    {
        ref readonly var toWorld = ref LocalToWorld;
        corners[0] = Vector3.Transform(new Vector3(area.X, area.Y, 0), toWorld);
        corners[1] = Vector3.Transform(new Vector3(area.X, area.Y + area.Height, 0), toWorld);
        corners[2] = Vector3.Transform(new Vector3(area.X + area.Width, area.Y + area.Height, 0), toWorld);
        corners[3] = Vector3.Transform(new Vector3(area.X + area.Width, area.Y, 0), toWorld);
    }

    /// <summary>The area that encloses the rectangle in the window, in pixels from the lower left.</summary>
    public Rect GetScreenArea() => GetScreenArea(Area);

    /// <summary>The same for the area in which touches count.</summary>
    internal Rect GetTouchArea() => GetScreenArea(Area.GrownBy(TouchMargin));

    internal Rect GetScreenArea(in Rect area)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        GetWorldCorners(area, corners);
        var canvas = Canvas;
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        foreach (var corner in corners)
        {
            var point = canvas is null ? corner : canvas.ToScreen(corner);
            min = Vector2.Min(min, new Vector2(point.X, point.Y));
            max = Vector2.Max(max, new Vector2(point.X, point.Y));
        }
        return Rect.FromCorners(min, max);
    }

    /// <summary>Where a point of this rectangle's space shows in the window, in pixels from the lower left.</summary>
    public Vector2 LocalToScreen(Vector2 local)
    {
        var world = ToWorldPoint(new Vector3(local, 0));
        world = Canvas?.ToScreen(world) ?? world;
        return new Vector2(world.X, world.Y);
    }

    /// <summary>The point of this rectangle's plane under a window pixel; false when the plane is seen from its edge.</summary>
    public bool ScreenToLocal(Vector2 screen, out Vector2 local) =>
        HitPlane(Canvas?.RayThrough(screen) ?? Canvas.RayInto(screen), out local);

    public bool ContainsScreenPoint(Vector2 screen) => ScreenToLocal(screen, out var local) && Area.Contains(local);

    private protected override void OnMoved() => InterfaceSystem.MarkChanged();

    protected override void OnEnabled() => MarkLayout();

    protected override void OnDisabled() => MarkLayout();

    protected override void OnChildrenChanged()
    {
        InterfaceSystem.MarkOrderChanged();
        Layouts.MarkChanged(this);
    }

    protected override void OnParentChanged() => ForgetSize();

    internal float SizeAlong(Axis axis) => axis == Axis.Horizontal ? Size.X : Size.Y;

    internal void SetSizeAlong(Axis axis, float value) => Size = With(Size, axis == Axis.Horizontal, value);

    /// <summary>To be called when the layout of the parent, if it has one, has to place its children again.</summary>
    internal void MarkLayout()
    {
        InterfaceSystem.MarkChanged();
        if (ParentRect is { } parent)
            Layouts.MarkChanged(parent);
    }

    /// <summary>
    /// Finds where a ray meets the plane of the rectangle. It is solved along the plane's two axes, so that a flattened z scale does no
    /// harm.
    /// </summary>
    internal bool HitPlane(Ray ray, out Vector2 local)
    {
        ref readonly var m = ref LocalToWorld;
        var x = new Vector3(m.M11, m.M12, m.M13);
        var y = new Vector3(m.M21, m.M22, m.M23);
        var normal = Vector3.Cross(x, y);
        float slope = Vector3.Dot(normal, ray.Direction);
        float size = normal.LengthSquared();
        if (MathF.Abs(slope) < 1e-12f || size == 0)
        {
            local = default;
            return false;
        }
        float distance = Vector3.Dot(normal, m.Translation - ray.Origin) / slope;
        var hit = ray.At(distance) - m.Translation;
        local = new Vector2(Vector3.Dot(Vector3.Cross(hit, y), normal), Vector3.Dot(Vector3.Cross(x, hit), normal)) / size;
        return distance >= 0;
    }

    private static Vector2 With(Vector2 vector, bool isHorizontal, float value) =>
        isHorizontal ? vector with { X = value } : vector with { Y = value };

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        ForgetSize();
        MarkLayout();
    }

    /// <summary>
    /// To be called when the size has to be worked out again, and with it the position of everything that is anchored to this rectangle.
    /// </summary>
    private void ForgetSize()
    {
        _isSizeKnown = false;
        MarkMoved();
        Layouts.MarkChanged(this);
        for (int i = 0; i < ChildCount; i++)
            if (this[i] is InterfaceRect child)
                child.OnParentResized();
    }

    private void OnParentResized()
    {
        if (_anchorMin != _anchorMax)
            ForgetSize();
        else
            MarkMoved();
        if (Parts.Fitter is AspectFitter)
            Layouts.MarkChanged(this);
    }
}

public enum Edge
{
    Left,
    Right,
    Top,
    Bottom,
}

/// <summary>The running interface components of one object.</summary>
internal struct InterfaceParts
{
    public Canvas? Canvas;
    public FadeGroup? Group;
    public Graphic? Graphic;
    public Mask? Mask;
    public LayoutGroup? Layout;
    public LayoutItem? Item;
    public Fitter? Fitter;

    /// <summary>Something on the object places its children or decides its size.</summary>
    public readonly bool IsArranged => Layout is not null || Fitter is not null;
}
