namespace Quennarvolt.Platform.Interface;

/// <summary>Places its children side by side or one below the other.</summary>
public sealed class LineLayout : LayoutGroup
{
    public Axis Direction
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Layouts.MarkChanged(Rect);
        }
    }

    public float Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Children become as wide as they want to be instead of keeping their width.</summary>
    public bool GivesWidth
    {
        get;
        set => Set(ref field, value);
    }

    public bool GivesHeight
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>
    /// Children fill the whole width. One below the other each gets all of it. Side by side they share it equally, after what a
    /// <see cref="LayoutItem"/> or <see cref="GivesWidth"/> asks for them.
    /// </summary>
    public bool FillsWidth
    {
        get;
        set => Set(ref field, value);
    }

    public bool FillsHeight
    {
        get;
        set => Set(ref field, value);
    }

    protected internal override float PreferredSize(Axis axis)
    {
        var children = Measure(axis);
        return Padding.Both(axis) + (axis == Direction ? children.Sum + SpaceBetween(children) : children.Largest);
    }

    protected internal override void Arrange(Axis axis)
    {
        var children = Measure(axis);
        float room = Rect.SizeAlong(axis) - Padding.Both(axis);
        bool isAlong = axis == Direction;
        bool fills = Fills(axis);
        float spare = isAlong ? room - children.Sum - SpaceBetween(children) : 0;
        // Texts can shrink, so they give way when there is too little room.
        float squeeze = isAlong && axis == Axis.Horizontal && spare < 0 && children.Texts > 0 ? Math.Max(0, 1 + spare / children.Texts) : 1;
        if (squeeze < 1)
            spare += children.Texts * (1 - squeeze);
        float at = Padding.Before(axis) + (fills ? 0 : spare * Align(axis));
        for (int i = 0; i < Rect.ChildCount; i++)
        {
            if (!TakesSpace(Rect[i]))
                continue;
            var child = (InterfaceRect)Rect[i];
            float size = ChildSize(child, axis) * (IsText(child) ? squeeze : 1);
            if (isAlong)
            {
                size += fills ? spare / children.Count : 0;
                PlaceChild(child, axis, at, size);
                at += size + Spacing;
            }
            else
            {
                size = fills ? room : size;
                PlaceChild(child, axis, at + (room - size) * Align(axis), size);
            }
        }
    }

    private Sizes Measure(Axis axis)
    {
        var sizes = new Sizes();
        for (int i = 0; i < Rect.ChildCount; i++)
        {
            if (!TakesSpace(Rect[i]))
                continue;
            var child = (InterfaceRect)Rect[i];
            float size = ChildSize(child, axis);
            sizes.Count++;
            sizes.Sum += size;
            sizes.Texts += IsText(child) ? size : 0;
            sizes.Largest = Math.Max(sizes.Largest, size);
        }
        return sizes;
    }

    private float SpaceBetween(in Sizes children) => Spacing * Math.Max(0, children.Count - 1);

    private static bool IsText(InterfaceRect child) => child.Parts.Graphic is Label;

    private bool Fills(Axis axis) => axis == Axis.Horizontal ? FillsWidth : FillsHeight;

    private float ChildSize(InterfaceRect child, Axis axis)
    {
        if (child.Parts.Fitter is { } fitter && fitter.Decides(axis))
            return fitter.Wanted(axis);
        bool gives = axis == Axis.Horizontal ? GivesWidth : GivesHeight;
        // Where children share the room, the size that one has only tells who was there the last time.
        if (axis == Direction && Fills(axis))
            return Math.Max(0, gives ? Layouts.WantedSize(child, axis) : child.Parts.Item?.Preferred(axis) ?? 0);
        return gives ? Layouts.PreferredSize(child, axis) : child.SizeAlong(axis);
    }

    /// <summary>What all children take along one axis.</summary>
    private struct Sizes
    {
        public int Count;
        public float Sum;
        public float Largest;

        /// <summary>The part of the sum that texts take.</summary>
        public float Texts;
    }
}
