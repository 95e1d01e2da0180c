using System.Numerics;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Lists;

/// <summary>
/// One thing in a row, which the player can take out of it. A drag that begins on it moves the row until the thing is pulled up far
/// and steeply enough, or the pointer leaves the row at the top. Then the thing follows the pointer. In a wide window it comes along
/// wherever the pointer leaves the row, because the place to drop it may lie beside that.
/// </summary>
public abstract class RowThing : DrawnElement, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>
    /// Way up, in design units, that takes a thing out of its row. One that was pulled more sideways than up by then stays within the row.
    /// </summary>
    private const float WayUp = 25;

    /// <summary>The thing on which the drag began. While the row moves, this element may come to show another one.</summary>
    private int _pulled;
    private float _start;
    private bool _isOut;
    private bool _isFlat;

    /// <summary>The number of the thing that it shows, among all that the player can take.</summary>
    public int Index { get; private set; }

    protected abstract ScrollView Row { get; }

    public abstract void OnPointerClick(PointerEvent pointer);

    public void OnBeginDrag(PointerEvent pointer)
    {
        (_pulled, _start, _isFlat) = (Index, Row.HorizontalPosition, false);
        _isOut = pointer.IsByKey && Take(_pulled, pointer);
        if (!pointer.IsByKey)
            Row.OnBeginDrag(pointer);
        else if (!_isOut)
            pointer.Dragged = null;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!_isOut)
            Pull(pointer);
        if (_isOut)
            Carry(pointer);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (_isOut)
            Drop();
        else
            Row.OnEndDrag(pointer);
    }

    internal void Show(int index, string name)
    {
        Index = index;
        Object.Name = $"{name} {index + 1}";
        Redraw();
    }

    /// <summary>Gives a thing to the player. False if it stays in the row.</summary>
    protected abstract bool Take(int index, PointerEvent pointer);

    /// <summary>Called while the thing that was taken follows the pointer.</summary>
    protected abstract void Carry(PointerEvent pointer);

    /// <summary>The player has let go of the thing that was taken.</summary>
    protected abstract void Drop();

    private void Pull(PointerEvent pointer)
    {
        if (IsPulledUp(pointer))
        {
            _isOut = Take(_pulled, pointer);
        }
        else if (IsPulledOut(pointer.Position))
        {
            Row.HorizontalPosition = _start;
            _isOut = Take(_pulled, pointer);
        }
        if (_isOut)
            Row.OnEndDrag(pointer);
        else
            Row.OnDrag(pointer);
    }

    private bool IsPulledOut(Vector2 place) =>
        Canvas.IsWindowWide
            ? !Row.Rect.ContainsScreenPoint(place)
            : Row.Rect.ScreenToLocal(place, out var local) && local.Y > Row.Rect.Area.Max.Y;

    private bool IsPulledUp(PointerEvent pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        if (_isFlat || way.Y < WayUp * Canvas.WindowScale)
            return false;
        _isFlat = MathF.Abs(way.X) > way.Y;
        return !_isFlat;
    }
}
