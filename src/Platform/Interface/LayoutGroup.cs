using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

[Designer]
public record struct Padding(float Left = 0, float Right = 0, float Top = 0, float Bottom = 0)
{
    internal readonly float Before(Axis axis) => axis == Axis.Horizontal ? Left : Top;

    internal readonly float Both(Axis axis) => axis == Axis.Horizontal ? Left + Right : Top + Bottom;
}

/// <summary>
/// Places its children. Inactive ones and those that ask to be ignored take no space. Call
/// <see cref="Layouts.Rebuild"/> to see the result before the next drawing.
/// </summary>
public abstract class LayoutGroup : InterfacePart
{
    public Padding Padding
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Where the children lie in spare space: 0 left, 0.5 middle, 1 right.</summary>
    public float AlignX
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>0 top, 0.5 middle, 1 bottom.</summary>
    public float AlignY
    {
        get;
        set => Set(ref field, value);
    }

    protected internal abstract float PreferredSize(Axis axis);

    /// <summary>Moves the children along one axis. Widths come first, so that heights may depend on them.</summary>
    protected internal abstract void Arrange(Axis axis);

    protected override void OnEnabled()
    {
        Rect.Parts.Layout = this;
        MarkChanged();
    }

    protected override void OnDisabled() => Rect.Parts.Layout = null;

    protected void Set<T>(ref T field, T value)
        where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        if (Object is not null)
            MarkChanged();
    }

    protected float Align(Axis axis) => axis == Axis.Horizontal ? AlignX : AlignY;

    protected static bool TakesSpace(Transform child) =>
        child.Object.IsActive && child.Object.IsAlive && child is InterfaceRect { Parts.Item: not { IsIgnored: true } };

    protected static void PlaceChild(InterfaceRect child, Axis axis, float inset, float size) =>
        child.PlaceAtEdge(axis == Axis.Horizontal ? Edge.Left : Edge.Top, inset, size);

    private void MarkChanged()
    {
        Layouts.MarkChanged(Rect);
        Rect.MarkLayout();
    }
}
