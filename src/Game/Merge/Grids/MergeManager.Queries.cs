using GameDefines;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>What others want to know about the grid.</summary>
public sealed partial class MergeManager
{
    public bool _pAreThereCratesOnGrid => Count(eMergeSlotState.CRATE) > 0;

    public bool IsThereFreeMergeSlot() => Count(eMergeSlotState.EMPTY) > 0;

    public MergeSlot? GetFirstFreeMergeSlot() => Array.Find(_mergeSlots, slot => slot._pState == eMergeSlotState.EMPTY);

    /// <summary>Counted from 1, over the slots with a ship.</summary>
    public MergeSlot? GetNthOccupiedMergeSlot(int n) => _mergeSlots.Where(slot => slot._pIsOccupied).ElementAtOrDefault(n - 1);

    /// <summary>-1 for a slot of another grid.</summary>
    public int GetSlotIndex(MergeSlot slot) => Array.IndexOf(_mergeSlots, slot);

    /// <summary>With auto-deploy also one that is about to fly.</summary>
    public bool IsShipLevelInPlay(eItemID item) =>
        Array.Exists(_mergeSlots, slot => slot._pIsInPlay && slot._pMergeableObject?._pItemID == item);

    /// <summary>Those whose ships wait for the player to send them to the track.</summary>
    public MergeSlot[] SlotsNotInPlay() => Array.FindAll(_mergeSlots, slot => slot._pIsOccupied && !slot._pIsInPlay);

    public int GetNumberOfShipsInPlay() => Count(eMergeSlotState.INPLAY);

    public int MaxShipsInPlay() => GameData._pInstance._pLevelData.GetLevel(ControllerProgression._pPlayerLevel)._pMaxShipsInPlay;

    public bool AreMaxShipsInPlay() => GetNumberOfShipsInPlay() >= MaxShipsInPlay();

    /// <summary>The first two slots with the same ship; none without such a pair.</summary>
    /// <param name="notMax">Leaves out the best ship of the grid, which can't be merged here.</param>
    public MergeSlot[] FindDuplicates(bool notMax)
    {
        var best = notMax ? GameData._pInstance._pShipData.GetLastShipInClass(_pShipClassForCurrentGrid) : null;
        for (int i = 0; i < _mergeSlots.Length; i++)
        for (int j = i + 1; j < _mergeSlots.Length; j++)
            if (
                _mergeSlots[i]._pIsOccupied
                && _mergeSlots[j]._pIsOccupied
                && _mergeSlots[i]._pMergeableObject is { } ship
                && ship == _mergeSlots[j]._pMergeableObject
                && ship != best
            )
                return [_mergeSlots[i], _mergeSlots[j]];
        return [];
    }

    private MergeSlot? GetRandomFreeMergeSlot()
    {
        int choice = SharedRandom.Range(0, Count(eMergeSlotState.EMPTY));
        foreach (var slot in _mergeSlots)
            if (slot._pState == eMergeSlotState.EMPTY && choice-- == 0)
                return slot;
        return null;
    }

    private int Count(eMergeSlotState state)
    {
        int count = 0;
        foreach (var slot in _mergeSlots)
            if (slot._pState == state)
                count++;
        return count;
    }
}
