/*
 * Passes the row's drag steps on to the shelf, which keeps the held index and may refuse a take.
 */
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Lists;

/// <summary>One thing on a <see cref="Lists.Shelf"/>.</summary>
public sealed class ShelfThing : RowThing
{
    public Shelf Shelf = null!;

    /// <summary>
    /// False while nothing is held, since a null never equals an index.
    /// </summary>
    public bool IsHeld => Shelf.Held == Index;

    protected override ScrollView Row => Shelf.List.ScrollView;

    public override void OnPointerClick(PointerEvent pointer) => Shelf.Tap(Index);

    protected override bool Take(int index, PointerEvent pointer) => Shelf.Take(index, pointer);

    protected override void Carry(PointerEvent pointer) => Shelf.Drag(pointer);

    protected override void Drop() => Shelf.EndDrag();
}
