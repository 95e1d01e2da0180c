using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>What comes onto the grid: free crates every few seconds, and all that others have for the player.</summary>
public sealed partial class MergeManager
{
    private const float TIME_BETWEEN_FREE_ITEMS = 10;
    private const float TimeUntilFirstItem = 1;
    private const float ShortestCrateWait = 2.5f;
    private const float LongestCrateWait = 3.5f;

    private static readonly BooleanStateRequests _crateGiftsDisabledRequests = new(
        state => _crateGiftsDisabled = state,
        () => _crateGiftsDisabled
    );

    private static bool _crateGiftsDisabled;

    /// <summary>By <see cref="eCrateType"/>.</summary>
    public Sprite?[] _crateSprites = [];

    private float _timeTillFreeItem;
    private double _timestampOfFirstTimeShown;
    private double _timeOfNextFreeShipUpgradeCrate;

    /// <summary>Free crates stop until everybody who asked for it has withdrawn.</summary>
    public static void RequestDisableCrateGifts(bool wantDisabled, object requester, int priority = BooleanStateRequests.DEFAULT_PRIORITY) =>
        _crateGiftsDisabledRequests.RequestState(wantDisabled, requester, priority);

    public void ResetFreeShipTimer() => _timeTillFreeItem = TIME_BETWEEN_FREE_ITEMS;

    public Sprite? GetCrateSprite(eCrateType crateType) => _crateSprites[(int)crateType];

    /// <summary>False when there is no room for it.</summary>
    public bool AddCrate(int level, eCrateType crateType, MergeSlot? slotOverride = null)
    {
        var slot = slotOverride is { _pState: eMergeSlotState.EMPTY } ? slotOverride : GetRandomFreeMergeSlot();
        if (slot is null || GameData._pInstance.GetShipData(level) is not { } ship)
            return false;
        float wait =
            crateType == eCrateType.TIMED
                ? GameData._pInstance._pFreeShipUpgrade._crateTimeout
                : SharedRandom.Range(ShortestCrateWait, LongestCrateWait);
        slot.AddCrate(ship, new MergeCrate(crateType, wait));
        ControllerProgression.UnlockShip(level);
        return true;
    }

    private void StartCrateTimers()
    {
        var offer = GameData._pInstance._pFreeShipUpgrade;
        _timeTillFreeItem = Array.Exists(_mergeSlots, slot => slot._pIsOccupied) ? TIME_BETWEEN_FREE_ITEMS : TimeUntilFirstItem;
        _timeOfNextFreeShipUpgradeCrate = Math.Max(
            _timestampOfFirstTimeShown + offer._timeSecondsAfterSessionStartBeforeStartSpawning,
            Clock.RealTime + offer._timeSecondsSpawnInterval
        );
    }

    private void DropFreeCrates()
    {
        if (_crateGiftsDisabled)
            return;
        _timeTillFreeItem = Math.Max(0, _timeTillFreeItem - Clock.Delta);
        if (_timeTillFreeItem > 0)
            return;
        int level = ControllerProgression.GetShipLevelFreeGift(_pShipClassForCurrentGrid);
        if (AddCrate(level, NextTypeOf(level)))
            ResetFreeShipTimer();
    }

    /// <summary>Now and then the crate offers a better ship, for a short time. An offer that finds no room is over.</summary>
    private eCrateType NextTypeOf(int level)
    {
        int quickBuyLevel = ControllerProgression.GetShipLevelQuickBuy(_pShipClassForCurrentGrid);
        if (
            Clock.RealTime < _timeOfNextFreeShipUpgradeCrate
            || level >= GameData._pInstance.GetFreeShipUpgradeLevel(_pShipClassForCurrentGrid, quickBuyLevel)
        )
            return eCrateType.STANDARD;
        _timeOfNextFreeShipUpgradeCrate = Clock.RealTime + GameData._pInstance._pFreeShipUpgrade._timeSecondsSpawnInterval;
        return eCrateType.TIMED;
    }
}
