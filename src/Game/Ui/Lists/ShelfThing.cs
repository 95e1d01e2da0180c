using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Lists;

/// <summary>One thing on a <see cref="Lists.Shelf"/>.</summary>
public sealed class ShelfThing : DrawnElement, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    public Shelf Shelf = null!;

    /// <summary>Counted from the left.</summary>
    public int Index { get; private set; }

    public bool IsHeld => Shelf.Held == Index;

    public void OnPointerClick(PointerEvent pointer) => Shelf.Tap(Index);

    public void OnBeginDrag(PointerEvent pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        if (MathF.Abs(way.X) > way.Y && way != default)
            pointer.Dragged = Shelf.List.ScrollRect.Object;
        else if (!Shelf.Take(Index, pointer))
            pointer.Dragged = null;
    }

    public void OnDrag(PointerEvent pointer) => Shelf.Drag(pointer);

    public void OnEndDrag(PointerEvent pointer) => Shelf.EndDrag(pointer);

    internal void Show(int index)
    {
        Index = index;
        Object.Name = $"Thing {index + 1}";
        Redraw();
    }
}
