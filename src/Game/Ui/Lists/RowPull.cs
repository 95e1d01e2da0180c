using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Lists;

/// <summary>
/// A drag that begins on a thing in a row. Sideways it moves the row until the pointer leaves it. Then the row goes back and the
/// thing follows the pointer, because in a wide window the place to drop it lies beside the row.
/// </summary>
public sealed class RowPull
{
    private ScrollView? _row;
    private float _start;

    /// <summary>True if the drag moves the row. False if the thing follows the pointer at once.</summary>
    public bool Begin(ScrollView row, PointerEvent pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        _row = MathF.Abs(way.X) > way.Y && way != default ? row : null;
        _start = row.HorizontalPosition;
        _row.OrNone()?.OnBeginDrag(pointer);
        return _row != null;
    }

    /// <summary>True while the drag moves the row.</summary>
    public bool Drag(PointerEvent pointer, out bool hasLeft)
    {
        hasLeft = _row != null && !((InterfaceRect)_row.Transform).ContainsScreenPoint(pointer.Position);
        if (hasLeft)
        {
            _row!.HorizontalPosition = _start;
            End(pointer);
        }
        _row.OrNone()?.OnDrag(pointer);
        return _row != null;
    }

    public bool End(PointerEvent pointer)
    {
        bool hasMoved = _row != null;
        _row.OrNone()?.OnEndDrag(pointer);
        _row = null;
        return hasMoved;
    }
}
