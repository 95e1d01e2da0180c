using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Lists;

/// <summary>One thing on a <see cref="Lists.Shelf"/>.</summary>
public sealed class ShelfThing : DrawnElement, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    public Shelf Shelf = null!;

    private readonly RowPull _pull = new();

    /// <summary>Counted from the left.</summary>
    public int Index { get; private set; }

    public bool IsHeld => Shelf.Held == Index;

    public void OnPointerClick(PointerEvent pointer) => Shelf.Tap(Index);

    public void OnBeginDrag(PointerEvent pointer)
    {
        int pulled = Index;
        _pull.Begin(Shelf.List.ScrollRect, pointer, pointer => Shelf.Take(pulled, pointer));
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (_pull.Drag(pointer))
            Shelf.Drag(pointer);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (_pull.End(pointer))
            Shelf.EndDrag();
    }

    internal void Show(int index)
    {
        Index = index;
        Object.Name = $"Thing {index + 1}";
        Redraw();
    }
}
