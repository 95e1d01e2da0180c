using GameDefines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>Lies over the view of the track: a ship that is dropped there flies.</summary>
public sealed class GameSlot : Component, IDrop
{
    public void OnDrop(PointerEvent pointer)
    {
        if (MergeManager._pInstance is { _pDraggedSlot: { _pState: eMergeSlotState.FULL } dragged } grid && !grid.AreMaxShipsInPlay())
            dragged.PutItemInPlay();
    }
}
