using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>Places its children row by row in cells of one size.</summary>
public sealed class GridLayout : LayoutGroup
{
    [Designer]
    private Vector2 _cellSize = new(100);

    [Designer]
    private Vector2 _spacing;

    [Designer]
    private int _columns;

    public Vector2 CellSize
    {
        get => _cellSize;
        set => Set(ref _cellSize, value);
    }

    public Vector2 Spacing
    {
        get => _spacing;
        set => Set(ref _spacing, value);
    }

    /// <summary>Number of columns; 0 for as many as fit.</summary>
    public int Columns
    {
        get => _columns;
        set => Set(ref _columns, value);
    }

    protected internal override float PreferredSize(Axis axis)
    {
        int count = Count();
        int columns = ColumnsNow();
        int cells = axis == Axis.Horizontal ? Math.Min(columns, Math.Max(1, count)) : (count + columns - 1) / columns;
        return Padding.Both(axis) + Math.Max(0, cells * Step(axis) - Along(_spacing, axis));
    }

    protected internal override void Place(Axis axis)
    {
        int columns = ColumnsNow();
        float spare = Rect.SizeAlong(axis) - PreferredSize(axis);
        float start = Padding.Before(axis) + spare * Align(axis);
        int index = 0;
        for (int i = 0; i < Rect.ChildCount; i++)
        {
            if (!TakesSpace(Rect[i]))
                continue;
            int cell = axis == Axis.Horizontal ? index % columns : index / columns;
            PlaceChild((InterfaceRect)Rect[i], axis, start + cell * Step(axis), Along(_cellSize, axis));
            index++;
        }
    }

    private static float Along(Vector2 vector, Axis axis) => axis == Axis.Horizontal ? vector.X : vector.Y;

    private float Step(Axis axis) => Along(_cellSize, axis) + Along(_spacing, axis);

    private int ColumnsNow() =>
        _columns > 0
            ? _columns
            : Math.Max(1, (int)((Rect.Width - Padding.Both(Axis.Horizontal) + _spacing.X + 0.01f) / Step(Axis.Horizontal)));

    private int Count()
    {
        int count = 0;
        for (int i = 0; i < Rect.ChildCount; i++)
            if (TakesSpace(Rect[i]))
                count++;
        return count;
    }
}
