using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>Lies over the view of the track: a ship that is dropped there flies.</summary>
public sealed class GameSlot : Component, IDrop
{
    private static GameSlot? _instance;

    static GameSlot() => StaticState.OnReset(() => _instance = null);

    /// <summary>Where the player drags ships to send them to the track.</summary>
    public static Transform? Place => _instance.OrNone()?.Transform;

    public void OnDrop(PointerEvent pointer)
    {
        if (MergeManager.Instance is not { DraggedSlot: { State: MergeSlotState.Full } dragged } grid)
            return;
        if (grid.AreMaxShipsInPlay())
            MergeManager.Refuse("TEXT_ALL_SHIPS_DEPLOYED");
        else
            dragged.PutItemInPlay();
    }

    protected override void OnCreated() => _instance = this;
}
