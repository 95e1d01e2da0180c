using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>Decides the size of its own rectangle.</summary>
public abstract class Fitter : InterfacePart
{
    protected internal abstract void Fit(Axis axis);

    /// <summary>Whether the element decides its own size along that axis, instead of the layout around it.</summary>
    protected internal virtual bool Decides(Axis axis) => true;

    /// <summary>The size that the layout around the element has to leave for it.</summary>
    protected internal virtual float Wanted(Axis axis) => Layouts.PreferredSize(Rect, axis);

    protected override void OnEnabled()
    {
        Rect.Parts.Fitter = this;
        Layouts.MarkChanged(Rect);
        Rect.MarkLayout();
    }

    protected override void OnDisabled() => Rect.Parts.Fitter = null;
}

/// <summary>Makes the rectangle as large as its layout or text wants to be.</summary>
public sealed class ContentFitter : Fitter
{
    public bool FitsWidth;
    public bool FitsHeight = true;
    public Vector2 MinSize;
    public Vector2 MaxSize = new(float.PositiveInfinity);

    /// <summary>
    /// If there is one, this element's content is measured instead of the rectangle's own, such as the content of a scroll view.
    /// </summary>
    public InterfaceRect? Content;

    protected internal override bool Decides(Axis axis) => axis == Axis.Horizontal ? FitsWidth : FitsHeight;

    protected internal override float Wanted(Axis axis)
    {
        float size = Layouts.PreferredSize(Content.OrNone() ?? Rect, axis);
        return axis == Axis.Horizontal ? Math.Clamp(size, MinSize.X, MaxSize.X) : Math.Clamp(size, MinSize.Y, MaxSize.Y);
    }

    protected internal override void Fit(Axis axis)
    {
        if (Decides(axis))
            Rect.SetSizeAlong(axis, Wanted(axis));
    }
}

/// <summary>Keeps the rectangle's proportions.</summary>
public sealed class AspectFitter : Fitter
{
    public AspectMode Mode;

    /// <summary>Width over height.</summary>
    public float Aspect = 1;

    protected internal override void Fit(Axis axis)
    {
        switch (Mode)
        {
            case AspectMode.WidthGivesHeight when axis == Axis.Vertical:
                Rect.Height = Rect.Width / Aspect;
                break;
            case AspectMode.HeightGivesWidth when axis == Axis.Horizontal:
                Rect.Width = Rect.Height * Aspect;
                break;
            case AspectMode.FitsInside:
            case AspectMode.Covers:
                if (Rect.ParentRect is not { } parent)
                    return;
                bool isAsWide = parent.Width / Aspect <= parent.Height == (Mode == AspectMode.FitsInside);
                Rect.Size = isAsWide
                    ? new Vector2(parent.Width, parent.Width / Aspect)
                    : new Vector2(parent.Height * Aspect, parent.Height);
                break;
        }
    }
}

public enum AspectMode
{
    WidthGivesHeight,
    HeightGivesWidth,

    /// <summary>The rectangle is as large as the parent allows.</summary>
    FitsInside,

    /// <summary>The rectangle is as small as it can be without leaving a part of the parent uncovered.</summary>
    Covers,
}
