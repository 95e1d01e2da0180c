/*
 * Sizes and places children in a grid of equal cells. PreferredSize and Arrange handle one axis
 * per call and share ColumnsNow and Step, so both reckon with the same grid. Unless Columns is
 * set, the row count follows from the current width, which must therefore be settled before the
 * vertical axis.
 */
using System.Numerics;

namespace Quennarvolt.Platform.Interface;

/// <summary>Places its children row by row in cells of one size.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 CellSize
    {
        get;
        set => Set(ref field, value);
    } = new(100);

    public Vector2 Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Number of columns; 0 for as many as fit.</summary>
    public int Columns
    {
        get;
        set => Set(ref field, value);
    }

    protected internal override float PreferredSize(Axis axis)
    {
        int count = Count();
        int columns = ColumnsNow();
        // Rows are rounded up: 7 children in 3 columns make (7 + 2) / 3 = 3. An empty grid keeps
        // one column but no row.
        int cells = axis == Axis.Horizontal ? Math.Min(columns, Math.Max(1, count)) : (count + columns - 1) / columns;
        return Padding.Both(axis) + Math.Max(0, cells * Step(axis) - Along(Spacing, axis));
    }

    protected internal override void Arrange(Axis axis)
    {
        int columns = ColumnsNow();
        float spare = Rect.SizeAlong(axis) - PreferredSize(axis);
        float start = Padding.Before(axis) + spare * Align(axis);
        // Counts only children that take space, so the others leave no empty cell.
        int index = 0;
        for (int i = 0; i < Rect.ChildCount; i++)
        {
            if (!TakesSpace(Rect[i]))
                continue;
            int cell = axis == Axis.Horizontal ? index % columns : index / columns;
            PlaceChild((InterfaceRect)Rect[i], axis, start + cell * Step(axis), Along(CellSize, axis));
            index++;
        }
    }

    private static float Along(Vector2 vector, Axis axis) => axis == Axis.Horizontal ? vector.X : vector.Y;

    private float Step(Axis axis) => Along(CellSize, axis) + Along(Spacing, axis);

    /// <summary>
    /// The last column needs no gap, so one is added to the width: 320 with cells of 100 and gaps
    /// of 10 gives 330.01 / 110, thus 3.
    /// </summary>
    private int ColumnsNow() =>
        Columns > 0
            ? Columns
            : Math.Max(1, (int)((Rect.Width - Padding.Both(Axis.Horizontal) + Spacing.X + 0.01f) / Step(Axis.Horizontal)));

    private int Count()
    {
        int count = 0;
        for (int i = 0; i < Rect.ChildCount; i++)
            if (TakesSpace(Rect[i]))
                count++;
        return count;
    }
}
