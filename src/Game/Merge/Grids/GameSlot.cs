using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>Lies over the view of the track. A ship that is dropped there flies.</summary>
public sealed class GameSlot : OneInScene<GameSlot>, IDrop
{
    /// <summary>Where the player drags ships to send them to the track.</summary>
    public static Transform? DropArea => Instance?.Transform;

    public void OnDrop(PointerEvent pointer)
    {
        if (MergeBoard.Instance is not { DraggedSlot: { State: MergeSlotState.Full } dragged } board)
            return;
        if (board.AreMaxShipsInPlay())
            MergeBoard.Refuse(GameData.Instance.AutoDeploy ? "TEXT_BEST_SHIPS_FLY" : "TEXT_ALL_SHIPS_DEPLOYED");
        else
            dragged.PutItemInPlay();
    }
}
