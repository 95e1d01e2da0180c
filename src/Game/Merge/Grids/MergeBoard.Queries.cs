using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>Answers questions about the grid.</summary>
public sealed partial class MergeBoard
{
    public bool AreThereCratesOnGrid => Count(MergeSlotState.Crate) > 0;

    /// <summary>Whether two ships are just becoming one.</summary>
    public bool IsMerging => Count(MergeSlotState.Merging) > 0;

    public bool IsThereFreeMergeSlot() => GetFirstFreeMergeSlot().Exists();

    public MergeSlot? GetFirstFreeMergeSlot() => Array.Find(MergeSlots, static slot => slot.State == MergeSlotState.Empty);

    /// <summary>The place of a slot in the grid, from 0; -1 for one that isn't there.</summary>
    public int GetSlotIndex(MergeSlot slot) => Array.IndexOf(MergeSlots, slot);

    /// <summary>The n-th slot with a ship, counted from 1.</summary>
    public MergeSlot? GetNthOccupiedMergeSlot(int n) => MergeSlots.Where(slot => slot.IsOccupied).ElementAtOrDefault(n - 1);

    /// <summary>Slots whose ships wait for the player to send them to the track; none if ships take off by themselves.</summary>
    public MergeSlot[] SlotsNotInPlay() =>
        GameData.Instance.AutoDeploy ? [] : Array.FindAll(MergeSlots, static slot => slot.State == MergeSlotState.Full);

    /// <summary>Whether a ship of this kind flies, or will in a moment.</summary>
    public bool IsShipInPlay(ItemId ship) => Array.Exists(MergeSlots, slot => slot.IsInPlay && slot.MergeableObject?.ItemId == ship);

    public int GetNumberOfShipsInPlay() => Count(MergeSlotState.InPlay);

    public int MaxShipsInPlay() => PilotProgress.MaxShipsInPlay;

    public bool AreMaxShipsInPlay() => GetNumberOfShipsInPlay() >= MaxShipsInPlay();

    /// <summary>Whether there are two ships that can be merged here.</summary>
    public bool HasPair => FindPair(notMax: true) is not null;

    /// <summary>The first two slots with the same ship; empty without such a pair.</summary>
    /// <param name="notMax">Whether to leave out the best ship of the grid, which can't be merged here.</param>
    public MergeSlot[] FindDuplicates(bool notMax) => FindPair(notMax) is var (one, other) ? [one, other] : [];

    /// <summary>
    /// On a full grid without a pair, the ship that the player can best do without. That is the weakest one if the player can buy a
    /// better one, else the best of those without a partner. Null while there is room or a pair, or if only the best
    /// ships are left.
    /// </summary>
    public MergeSlot? FindShipInTheWay()
    {
        bool isFull = Count(MergeSlotState.Empty) + Count(MergeSlotState.Crate) + Count(MergeSlotState.Merging) == 0;
        return isFull && !HasPair ? FindLeastNeeded() : null;
    }

    private MergeSlot? FindLeastNeeded()
    {
        var best = GameData.Instance.ShipData.GetLastShipInClass(ShipClassForCurrentGrid);
        var ships = MergeSlots
            .Where(slot => slot.IsOccupied && slot.MergeableObject != best)
            .OrderBy(static slot => slot.MergeableObject!.Number)
            .ToArray();
        return ships is [var weakest, ..] && weakest.MergeableObject!.Number < KnownShips.GetQuickBuyShip(ShipClassForCurrentGrid).Number
            ? weakest
            : ships.LastOrDefault();
    }

    public MergeSlot? GetRandomFreeMergeSlot()
    {
        int choice = SharedRandom.Range(0, Count(MergeSlotState.Empty));
        foreach (var slot in MergeSlots)
            if (slot.State == MergeSlotState.Empty && choice-- == 0)
                return slot;
        return null;
    }

    private (MergeSlot One, MergeSlot Other)? FindPair(bool notMax)
    {
        var best = notMax ? GameData.Instance.ShipData.GetLastShipInClass(ShipClassForCurrentGrid) : null;
        for (int i = 0; i < MergeSlots.Length; i++)
        for (int j = i + 1; j < MergeSlots.Length; j++)
            if (
                MergeSlots[i].IsOccupied
                && MergeSlots[j].IsOccupied
                && MergeSlots[i].MergeableObject is { } ship
                && ship == MergeSlots[j].MergeableObject
                && ship != best
            )
                return (MergeSlots[i], MergeSlots[j]);
        return null;
    }

    private int Count(MergeSlotState state)
    {
        int count = 0;
        foreach (var slot in MergeSlots)
            if (slot.State == state)
                count++;
        return count;
    }
}
