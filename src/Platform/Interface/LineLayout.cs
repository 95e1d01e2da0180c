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
        Measure(axis, out int count, out float sum, out float largest, out _);
        return Padding.Both(axis) + (axis == _direction ? sum + _spacing * Math.Max(0, count - 1) : largest);
    }

    protected internal override void Place(Axis axis)
    {
        Measure(axis, out int count, out float sum, out _, out float texts);
        float room = Rect.SizeAlong(axis) - Padding.Both(axis);
        bool isAlong = axis == _direction;
        bool fills = Fills(axis);
        float spare = isAlong ? room - sum - _spacing * Math.Max(0, count - 1) : 0;
        // Texts can shrink, so they give way when there is too little room.
        float squeeze = isAlong && axis == Axis.Horizontal && spare < 0 && texts > 0 ? Math.Max(0, 1 + spare / texts) : 1;
        if (squeeze < 1)
            spare += texts * (1 - squeeze);
        float at = Padding.Before(axis) + (fills ? 0 : spare * Align(axis));
        for (int i = 0; i < Rect.ChildCount; i++)
        {
            if (!TakesSpace(Rect[i]))
                continue;
            var child = (InterfaceRect)Rect[i];
            float size = ChildSize(child, axis) * (IsText(child) ? squeeze : 1);
            if (isAlong)
            {
                size += fills ? spare / count : 0;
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

    private void Measure(Axis axis, out int count, out float sum, out float largest, out float texts)
    {
        count = 0;
        sum = largest = texts = 0;
        for (int i = 0; i < Rect.ChildCount; i++)
        {
            if (!TakesSpace(Rect[i]))
                continue;
            var child = (InterfaceRect)Rect[i];
            float size = ChildSize(child, axis);
            count++;
            sum += size;
            texts += IsText(child) ? size : 0;
            largest = Math.Max(largest, size);
        }
    }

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
}
