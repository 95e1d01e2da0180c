using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>Something that an interface element shows. An element has one; put several things into several elements.</summary>
public abstract class Graphic : InterfacePart
{
    /// <summary>The pointer hits the graphic, even while it is invisible. Without this, touches go through.</summary>
    public bool TakesTouches = true;

    /// <summary>A part of the graphic, in its own space, that lets touches through.</summary>
    public Rect? Opening;

    /// <summary>Masks around the graphic cut it off. What lies on it is cut off in any case.</summary>
    public bool IsMaskable
    {
        get;
        set => Set(ref field, value);
    } = true;

    /// <summary>Colour that the graphic is multiplied with.</summary>
    public Color Color
    {
        get;
        set => Set(ref field, value);
    } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    protected internal abstract void Paint(Painter painter);

    /// <summary>Alpha that everything on the graphic is multiplied with.</summary>
    protected internal virtual float ContentAlpha => 1;

    /// <summary>How far away from its place everything on the graphic is drawn.</summary>
    protected internal virtual Vector2 ContentShift => Vector2.Zero;

    /// <summary>The size that shows the whole content; negative when any size is right.</summary>
    protected internal virtual float PreferredSize(Axis axis) => -1;

    protected override void OnEnabled()
    {
        Rect.Parts.Graphic = this;
        MarkContentChanged();
    }

    protected override void OnDisabled()
    {
        if (ReferenceEquals(Rect.Parts.Graphic, this))
            Rect.Parts.Graphic = null;
        InterfaceSystem.MarkChanged();
    }

    /// <summary>Stores a value and has the interface drawn again only when it differs.</summary>
    protected static bool Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        InterfaceSystem.MarkChanged();
        return true;
    }

    /// <summary>To be called when the preferred size may have changed.</summary>
    protected void MarkContentChanged()
    {
        InterfaceSystem.MarkChanged();
        if (Object is null || Transform is not InterfaceRect rect)
            return;
        Layouts.MarkChanged(rect);
        rect.MarkLayout();
    }
}
