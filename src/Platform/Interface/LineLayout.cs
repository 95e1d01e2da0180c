using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>Places its children side by side or one below the other.</summary>
public sealed class LineLayout : LayoutGroup
{
    [Designer]
    private Axis _direction;

    [Designer]
    private float _spacing;

    [Designer]
    private bool _givesWidth;

    [Designer]
    private bool _givesHeight;

    [Designer]
    private bool _fillsWidth;

    [Designer]
    private bool _fillsHeight;

    public Axis Direction
    {
        get => _direction;
        set
        {
            if (_direction == value)
                return;
            _direction = value;
            Layouts.MarkChanged(Rect);
        }
    }

    public float Spacing
    {
        get => _spacing;
        set => Set(ref _spacing, value);
    }

    /// <summary>Children become as wide as they want to be instead of keeping their width.</summary>
    public bool GivesWidth
    {
        get => _givesWidth;
        set => Set(ref _givesWidth, value);
    }

    public bool GivesHeight
    {
        get => _givesHeight;
        set => Set(ref _givesHeight, value);
    }

    /// <summary>
    /// Children fill the whole width. One below the other each gets all of it. Side by side they share it equally, after what a
    /// <see cref="LayoutItem"/> or <see cref="GivesWidth"/> asks for them.
    /// </summary>
    public bool FillsWidth
    {
        get => _fillsWidth;
        set => Set(ref _fillsWidth, value);
    }

    public bool FillsHeight
    {
        get => _fillsHeight;
        set => Set(ref _fillsHeight, value);
    }

    protected internal override float PreferredSize(Axis axis)
    {
        var children = Measure(axis);
        return Padding.Both(axis) + (axis == _direction ? children.Sum + SpaceBetween(children) : children.Largest);
    }

    protected internal override void Place(Axis axis)
    {
        var children = Measure(axis);
        float room = Rect.SizeAlong(axis) - Padding.Both(axis);
        bool isAlong = axis == _direction;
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
                at += size + _spacing;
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

    private float SpaceBetween(in Sizes children) => _spacing * Math.Max(0, children.Count - 1);

    private static bool IsText(InterfaceRect child) => child.Parts.Graphic is Label;

    private bool Fills(Axis axis) => axis == Axis.Horizontal ? _fillsWidth : _fillsHeight;

    private float ChildSize(InterfaceRect child, Axis axis)
    {
        if (child.Parts.Fitter is { } fitter && fitter.Decides(axis))
            return fitter.Wanted(axis);
        bool gives = axis == Axis.Horizontal ? _givesWidth : _givesHeight;
        // Where children share the room, the size that one has only tells who was there the last time.
        if (axis == _direction && Fills(axis))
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
