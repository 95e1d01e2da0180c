using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Lists;

/// <summary>
/// A drag that begins on a thing in a row. It moves the row until the thing is pulled up far and steeply enough. Then the thing
/// follows the pointer. In a wide window it also comes along when the pointer leaves the row, because the place to drop it may lie
/// beside that.
/// </summary>
public sealed class RowPull
{
    /// <summary>
    /// Way up, in design units, that takes a thing out of its row. One that was pulled more sideways than up by then stays there.
    /// </summary>
    private const float WayUp = 25;

    private ScrollView _row = null!;
    private Func<PointerEvent, bool> _take = null!;
    private float _start;
    private bool _isOut;
    private bool _isFlat;

    /// <param name="take">Gives the thing to the player. False if it stays in the row.</param>
    public void Begin(ScrollView row, PointerEvent pointer, Func<PointerEvent, bool> take)
    {
        (_row, _take, _start, _isFlat) = (row, take, row.HorizontalPosition, false);
        _isOut = pointer.IsByKey && take(pointer);
        if (!pointer.IsByKey)
            row.OnBeginDrag(pointer);
        else if (!_isOut)
            pointer.Dragged = null;
    }

    /// <summary>True once the thing follows the pointer.</summary>
    public bool Drag(PointerEvent pointer)
    {
        if (_isOut)
            return true;
        if (IsPulledUp(pointer))
        {
            _isOut = _take(pointer);
        }
        else if (Canvas.IsWindowWide && !((InterfaceRect)_row.Transform).ContainsScreenPoint(pointer.Position))
        {
            _row.HorizontalPosition = _start;
            _isOut = _take(pointer);
        }
        if (_isOut)
            _row.OnEndDrag(pointer);
        else
            _row.OnDrag(pointer);
        return _isOut;
    }

    /// <summary>True if the thing has followed the pointer.</summary>
    public bool End(PointerEvent pointer)
    {
        if (!_isOut)
            _row.OnEndDrag(pointer);
        return _isOut;
    }

    private bool IsPulledUp(PointerEvent pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        if (_isFlat || way.Y < WayUp * Canvas.WindowScale)
            return false;
        _isFlat = MathF.Abs(way.X) > way.Y;
        return !_isFlat;
    }
}
