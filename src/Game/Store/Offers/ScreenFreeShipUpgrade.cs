/*
 * Lets the player choose between the ship in a tapped crate and a better one. Registering the
 * screen subscribes it to taps on such crates; a tap remembers the slot, fills both offers and
 * shows the popup. Each button ends in the same closing step, which opens the remembered crate
 * with or without the better ship. Whether videos are free decides which buttons are visible and
 * what going back means.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Store.Offers;

/// <summary>Offers the ship that is in a timed crate, or a better one for a video or gems. The crate opens in either case.</summary>
public sealed class ScreenFreeShipUpgrade : ScreenBase<ScreenFreeShipUpgrade>
{
    public Offer ShipInCrate = null!;
    public Offer BetterShip = null!;
    public InterfaceRect Popup = null!;

    /// <summary>Height that the popup needs for its button with gems.</summary>
    public float HeightForGems;
    public Button UpgradeButton = null!;
    public Label UpgradeCostText = null!;

    /// <summary>For players without ads, who get the better ship for nothing.</summary>
    public SceneObject FreeUpgradeButton = null!;
    public SceneObject WatchAdButton = null!;

    /// <summary>The slot with the crate.</summary>
    private MergeSlot? _mergeSlot;
    private Ship? _shipUpgraded;
    /// <summary>
    /// The popup's full height, read once at registration, so that showing the screen repeatedly
    /// never subtracts from a height that was already reduced.
    /// </summary>
    private float _height;

    [Designer]
    public sealed record Offer(ShipInfoHeader Header, MergeSlotSimple Slot, Label EarningsPerSecond);

    /// <summary>
    /// Going back also opens the crate. Where videos are free it brings the better ship, so nobody
    /// loses it by leaving.
    /// </summary>
    protected override Action BackAction => AdMoments.AreVideosFree ? OnFreeUpgradeButton : OnTakeShipButton;

    private static Price Price =>
        new(GameData.Instance.FreeShipUpgrade.GemsCostToUpgrade, CurrencyUnit.GEM, Wallet.CurrencySpendReason.FREE_SHIP_UPGRADE);

    public void Prepare(Ship ship, Ship shipUpgraded)
    {
        _shipUpgraded = shipUpgraded;
        Show(ShipInCrate, ship);
        Show(BetterShip, shipUpgraded);
    }

    public void OnTakeShipButton() => Close(doUpgradeShip: false);

    public void OnFreeUpgradeButton() => Close(doUpgradeShip: true);

    public void OnWatchAdButton()
    {
        // A video without a reward closes the screen too, and the crate then opens with its own
        // ship.
        if (!IsInputBlocked)
            AdMoments.OfferRewardVideo(AdMoments.AdPlacementId.RV_FREE_SHIP_UPGRADE, isRewarded => Close(doUpgradeShip: isRewarded));
    }

    public void OnUpgradeButton()
    {
        // The crate is opened inside the payment, which learns from the result whether that
        // worked.
        if (!IsInputBlocked)
            Price.Pay(() => Close(doUpgradeShip: true));
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        _height = Popup.Height;
        MergeSlot.OfferTapped += ShowOffer;
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        // Paired with the opposite request on exit, made in the name of the same screen.
        MergeBoard.RequestDisableCrateGifts(true, this);
        bool isFree = AdMoments.AreVideosFree;
        FreeUpgradeButton.SetActive(isFree);
        WatchAdButton.SetActive(!isFree);
        UpgradeButton.Object.SetActive(!isFree);
        // With a full height of 600 and 120 for the gems button, the popup is 480 high when videos
        // are free, otherwise 600.
        Popup.Height = isFree ? _height - HeightForGems : _height;
        UpgradeCostText.Text = $"{Price.Amount}";
        UpgradeButton.IsInteractable = Price.IsAffordable;
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        MergeBoard.RequestDisableCrateGifts(false, this);
    }

    private static void Show(Offer offer, Ship ship)
    {
        offer.Header.SetShip(ship);
        offer.Slot.SetShip(ship);
        double earnings = ship.GetGoldPerSecond();
        offer.EarningsPerSecond.Text = string.Format(Localise("TEXT_EARNINGS_PER_SEC"), NumberTexts.Short(earnings));
    }

    /// <summary>The crate's time stands still until the player has decided.</summary>
    private void ShowOffer(MergeSlot slot)
    {
        if (slot is not { Crate: { } crate, MergeableObject: { } ship })
            return;
        _mergeSlot = slot;
        Prepare(ship, GameData.Instance.GetFreeShipUpgrade(KnownShips.GetQuickBuyShip(ship.Class)));
        // The timer is paused only if the popup was really shown; otherwise it runs on.
        crate.IsCrateOpenTimerPaused = ScreenStack.Instance.ShowPopupOverlay(this);
    }

    /// <returns>False if the crate was gone.</returns>
    private bool Close(bool doUpgradeShip)
    {
        // A second tap, or a payment that arrives after closing has begun, gets false and opens
        // nothing.
        if (IsInputBlocked)
            return false;
        BlockInput();
        // Null stands for no upgrade. A missing slot counts as not opened, but the screen still
        // ends.
        bool isOpened = _mergeSlot.OrNone()?.OpenCrate(doUpgradeShip ? _shipUpgraded : null) == true;
        EndFlow();
        return isOpened;
    }
}
