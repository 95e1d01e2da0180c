using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>What others want to know about the grid.</summary>
public sealed partial class MergeManager
{
    public bool AreThereCratesOnGrid => Count(MergeSlotState.Crate) > 0;

    public bool IsThereFreeMergeSlot() => Count(MergeSlotState.Empty) > 0;

    /// <summary>Counted from 1, over the slots with a ship.</summary>
    public MergeSlot? GetNthOccupiedMergeSlot(int n) => MergeSlots.Where(slot => slot.IsOccupied).ElementAtOrDefault(n - 1);

    /// <summary>Those whose ships wait for the player to send them to the track.</summary>
    public MergeSlot[] SlotsNotInPlay() => Array.FindAll(MergeSlots, slot => slot.IsOccupied && !slot.IsInPlay);

    public int GetNumberOfShipsInPlay() => Count(MergeSlotState.InPlay);

    public int MaxShipsInPlay() => GameData.Instance.LevelData.GetLevel(ControllerProgression.PlayerLevel).MaxShipsInPlay;

    public bool AreMaxShipsInPlay() => GetNumberOfShipsInPlay() >= MaxShipsInPlay();

    /// <summary>The first two slots with the same ship; none without such a pair.</summary>
    /// <param name="notMax">Leaves out the best ship of the grid, which can't be merged here.</param>
    public MergeSlot[] FindDuplicates(bool notMax)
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
                return [MergeSlots[i], MergeSlots[j]];
        return [];
    }

    private MergeSlot? GetRandomFreeMergeSlot()
    {
        int choice = SharedRandom.Range(0, Count(MergeSlotState.Empty));
        foreach (var slot in MergeSlots)
            if (slot.State == MergeSlotState.Empty && choice-- == 0)
                return slot;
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
