using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>What comes onto the grid: free crates every few seconds, and all that others have for the player.</summary>
public sealed partial class MergeManager
{
    private const float TimeBetweenFreeItems = 10;
    private const float TimeUntilFirstItem = 1;
    private const float ShortestCrateWait = 2.5f;
    private const float LongestCrateWait = 3.5f;

    /// <summary>An offer comes with the crate that falls when it is due, not with the one after.</summary>
    private const double OfferTolerance = 0.1;

    private static readonly BooleanStateRequests _crateGifts = new("Crate gifts", defaultState: true);
    private static readonly BooleanStateRequests _crateOffers = new("Crate offers", defaultState: true);

    /// <summary>By <see cref="CrateType"/>.</summary>
    public Sprite?[] CrateSprites = [];

    private float _timeTillFreeItem;
    private double _timestampOfFirstTimeShown;
    private double _timeOfNextFreeShipUpgradeCrate;

    internal static bool AreOffersHeld => !_crateOffers.IsOn;

    /// <summary>By something that the player has to look at first. No crate opens behind it, and no offer runs out.</summary>
    public bool IsCovered { get; set; }

    /// <summary>Free crates stop until everybody who asked for it has withdrawn.</summary>
    public static void RequestDisableCrateGifts(bool wantDisabled, object requester) =>
        _crateGifts.RequestState(wantDisabled, requester, wantState: false);

    /// <summary>Their time stands still while the player can't take them.</summary>
    public static void RequestHoldOffers(bool wantHeld, object requester) =>
        _crateOffers.RequestState(wantHeld, requester, wantState: false);

    public void ResetFreeShipTimer() => _timeTillFreeItem = TimeBetweenFreeItems;

    public Sprite? GetCrateSprite(CrateType crateType) => CrateSprites[(int)crateType];

    /// <summary>False when there is no room for it.</summary>
    public bool AddCrate(int level, CrateType crateType, MergeSlot? slotOverride = null)
    {
        var slot = slotOverride is { State: MergeSlotState.Empty } ? slotOverride : GetRandomFreeMergeSlot();
        if (slot is null || GameData.Instance.GetShipData(level) is not { } ship)
            return false;
        float wait =
            crateType == CrateType.TIMED
                ? GameData.Instance.FreeShipUpgrade.CrateTimeout
                : SharedRandom.Range(ShortestCrateWait, LongestCrateWait);
        slot.AddCrate(ship, new MergeCrate(crateType, wait));
        return true;
    }

    /// <summary>Without a crate. False when there is no room for it.</summary>
    /// <param name="from">Where on the track it comes from.</param>
    public bool CreateItem(Ship ship, Vector3 from)
    {
        if (GetRandomFreeMergeSlot().OrNone() is not { } slot)
            return false;
        slot.CreateItem(ship, from);
        return true;
    }

    /// <summary>In a crate; the next ship of that kind is dearer. False without the money or a free slot.</summary>
    public bool BuyShip(int level, in Price price, CrateType crateType) =>
        price.Pay(() =>
        {
            if (!AddCrate(level, crateType))
                return false;
            ControllerProgression.IncreaseShipPurchaseCount(level);
            return true;
        });

    /// <summary>They count from each return to the grid.</summary>
    private void StartCrateTimers()
    {
        var offer = GameData.Instance.FreeShipUpgrade;
        _timeTillFreeItem = Array.Exists(MergeSlots, slot => slot.IsOccupied) ? TimeBetweenFreeItems : TimeUntilFirstItem;
        _timeOfNextFreeShipUpgradeCrate = Math.Max(
            _timestampOfFirstTimeShown + offer.TimeSecondsAfterSessionStartBeforeStartSpawning,
            Clock.RealTime + offer.TimeSecondsSpawnInterval
        );
    }

    private void DropFreeCrates()
    {
        if (!_crateGifts.IsOn)
            return;
        _timeTillFreeItem = Math.Max(0, _timeTillFreeItem - Clock.Delta);
        if (_timeTillFreeItem > 0)
            return;
        int level = ControllerProgression.GetShipLevelFreeGift(ShipClassForCurrentGrid);
        if (AddCrate(level, NextTypeOf(level)))
            ResetFreeShipTimer();
    }

    /// <summary>Now and then the crate offers a better ship, for a short time. An offer that finds no room is over.</summary>
    private CrateType NextTypeOf(int level)
    {
        int quickBuyLevel = ControllerProgression.GetShipLevelQuickBuy(ShipClassForCurrentGrid);
        if (
            Clock.RealTime < _timeOfNextFreeShipUpgradeCrate - OfferTolerance
            || level >= GameData.Instance.GetFreeShipUpgradeLevel(ShipClassForCurrentGrid, quickBuyLevel)
        )
            return CrateType.STANDARD;
        _timeOfNextFreeShipUpgradeCrate = Clock.RealTime + GameData.Instance.FreeShipUpgrade.TimeSecondsSpawnInterval;
        return CrateType.TIMED;
    }
}
