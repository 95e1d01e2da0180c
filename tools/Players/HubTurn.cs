using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Players;

/// <summary>What a player with a mouse can do next on the hub. Each is null while there is none, or while something lies over it.</summary>
public static class HubTurn
{
    private static MergeBoard Board => MergeBoard.Instance!;

    /// <summary>Two ships that can be merged.</summary>
    public static (MergeSlot One, MergeSlot Other)? Pair =>
        Board.FindDuplicates(notMax: true) is [var one, var other] && CanReach(one) && CanReach(other) ? (one, other) : null;

    /// <summary>The slot of a crate that can be opened.</summary>
    public static MergeSlot? Crate => Array.Find(Board.MergeSlots, static slot => slot.Crate is { HasLanded: true } && CanReach(slot));

    /// <summary>The button for a new ship, which the player can pay.</summary>
    public static Button? BuyButton =>
        ScreenLayerNavigationPanel.Instance!.BuyShipButton is { IsInteractable: true } buy && Elements.CanReach(buy.Rect) ? buy : null;

    /// <summary>The button of a duel may cover the slot.</summary>
    private static bool CanReach(MergeSlot slot) => Elements.CanReach(slot.Rect);
}
