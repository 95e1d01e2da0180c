using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>Brings ships onto the grid: in free crates every few seconds, and whatever else the player gets.</summary>
public sealed partial class MergeBoard
{
    private const float TimeBetweenFreeItems = 10;
    private const float TimeUntilFirstItem = 1;
    private const float ShortestCrateWait = 2.5f;
    private const float LongestCrateWait = 3.5f;

    /// <summary>Seconds by which an offer may come too early, so that it comes with this crate and not with the next one.</summary>
    private const double OfferTolerance = 0.1;

    private static readonly BooleanStateRequests _crateGifts = new("Crate gifts", defaultState: true);

    /// <summary>Pictures by <see cref="CrateType"/>.</summary>
    public Sprite?[] CrateSprites = [];

    /// <summary>
    /// A free crate brings a better ship than usual. That is an offer for a video or gems where there are ads; otherwise everybody gets
    /// it.
    /// </summary>
    public static event Action? BetterShipGiven;

    private float _timeTillFreeItem;
    private double _timestampOfFirstTimeShown;
    private double _timeOfNextFreeShipUpgradeCrate;

    /// <summary>Nobody keeps crates away that the player hasn't bought.</summary>
    internal static bool AreCrateGiftsWelcome => _crateGifts.IsOn;

    /// <summary>The ship that is offered in place of the one in a free crate.</summary>
    private Ship BetterShip => GameData.Instance.GetFreeShipUpgrade(KnownShips.GetQuickBuyShip(ShipClassForCurrentGrid));

    /// <summary>Stops free crates, or lets them fall again. They stay away while any requester wants that.</summary>
    public static void RequestDisableCrateGifts(bool wantDisabled, object requester) =>
        _crateGifts.RequestState(wantDisabled, requester, wantState: false);

    public void ResetFreeShipTimer() => _timeTillFreeItem = TimeBetweenFreeItems;

    public Sprite? GetCrateSprite(CrateType crateType)
    {
        if (Enum.IsDefined(crateType))
            return CrateSprites[(int)crateType];
        Log.Error($"MergeManager.{nameof(GetCrateSprite)}() - unhandled {nameof(crateType)}: {crateType}");
        return null;
    }

    /// <summary>Drops a crate with a ship onto the grid. False when there is no room for it.</summary>
    public bool AddCrate(Ship ship, CrateType crateType, MergeSlot? slotOverride = null)
    {
        var slot = slotOverride is { State: MergeSlotState.Empty } ? slotOverride : GetRandomFreeMergeSlot();
        if (slot is null)
            return false;
        float wait =
            crateType == CrateType.TIMED
                ? GameData.Instance.FreeShipUpgrade.CrateTimeout
                : SharedRandom.Range(ShortestCrateWait, LongestCrateWait);
        slot.AddCrate(ship, new MergeCrate(crateType, wait));
        return true;
    }

    /// <summary>Adds a ship without a crate. False when there is no room for it.</summary>
    /// <param name="from">The place on the track from which it comes.</param>
    public bool CreateItem(Ship ship, Vector3 from)
    {
        if (GetRandomFreeMergeSlot().OrNone() is not { } slot)
            return false;
        slot.CreateItem(ship, from);
        return true;
    }

    /// <summary>Sells a ship, which comes in a crate. The next one of its kind is dearer. False without the money or a free slot.</summary>
    public bool BuyShip(Ship ship, in Price price, CrateType crateType) =>
        price.Pay(() =>
        {
            if (!AddCrate(ship, crateType))
                return false;
            KnownShips.IncreaseShipPurchaseCount(ship.ItemId);
            return true;
        });

    /// <summary>
    /// Starts the wait for the next free crate and the next offer, which begins anew whenever the player returns to the grid.
    /// </summary>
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
        if (!AreCrateGiftsWelcome)
            return;
        _timeTillFreeItem = Math.Max(0, _timeTillFreeItem - Clock.Delta);
        if (_timeTillFreeItem > 0)
            return;
        var ship = KnownShips.GetFreeGiftShip(ShipClassForCurrentGrid);
        bool isOffer = IsOfferDue(ship);
        bool isGiven = isOffer && AdMoments.AreRewardsGiven;
        if (!AddCrate(isGiven ? BetterShip : ship, isOffer && !isGiven ? CrateType.TIMED : CrateType.STANDARD))
            return;
        ResetFreeShipTimer();
        if (isGiven)
            BetterShipGiven.Raise();
    }

    /// <summary>Decides whether the next free crate is an offer of a better ship. An offer for which there is no room is dropped.</summary>
    private bool IsOfferDue(Ship ship)
    {
        if (Clock.RealTime < _timeOfNextFreeShipUpgradeCrate - OfferTolerance || ship.Number >= BetterShip.Number)
            return false;
        _timeOfNextFreeShipUpgradeCrate = Clock.RealTime + GameData.Instance.FreeShipUpgrade.TimeSecondsSpawnInterval;
        return true;
    }
}
