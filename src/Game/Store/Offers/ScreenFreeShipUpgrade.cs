using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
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
    public Offer Offer1 = null!;
    public Offer Offer2 = null!;
    public InterfaceRect Popup = null!;

    /// <summary>Height that the popup needs for its button with gems.</summary>
    public float HeightForGems;
    public Button Ship2ClaimGemsButton = null!;
    public Label Ship2ClaimGemsCostText = null!;

    /// <summary>For players without ads, who get the better ship for nothing.</summary>
    public SceneObject FreeClaim = null!;
    public SceneObject PaidClaim = null!;

    /// <summary>The slot with the crate.</summary>
    private MergeSlot? _mergeSlot;
    private Ship? _shipUpgraded;
    private float _height;

    [Designer]
    public sealed record Offer(ShipInfoHeader Header, MergeSlotSimple Slot, Label EarningsPerSecond);

    protected override Action BackAction => AdMoments.AreVideosFree ? OnShip2ClaimFreeButton : OnShip1ClaimButton;

    private static Price Price =>
        new(GameData.Instance.FreeShipUpgrade.GemsCostToUpgrade, CurrencyUnit.GEM, Wallet.CurrencySpendReason.FREE_SHIP_UPGRADE);

    public void Prepare(Ship ship, Ship shipUpgraded)
    {
        _shipUpgraded = shipUpgraded;
        Show(Offer1, ship);
        Show(Offer2, shipUpgraded);
    }

    public void OnShip1ClaimButton() => Close(doUpgradeShip: false);

    public void OnShip2ClaimFreeButton() => Close(doUpgradeShip: true);

    public void OnShip2ClaimAdButton()
    {
        if (!IsInputBlocked)
            AdMoments.OfferRewardVideo(AdMoments.AdPlacementId.RV_FREE_SHIP_UPGRADE, isRewarded => Close(doUpgradeShip: isRewarded));
    }

    public void OnShip2ClaimGemsButton()
    {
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
        MergeBoard.RequestDisableCrateGifts(true, this);
        bool isFree = AdMoments.AreVideosFree;
        FreeClaim.SetActive(isFree);
        PaidClaim.SetActive(!isFree);
        Ship2ClaimGemsButton.Object.SetActive(!isFree);
        Popup.Height = isFree ? _height - HeightForGems : _height;
        Ship2ClaimGemsCostText.Text = $"{Price.Amount}";
        Ship2ClaimGemsButton.IsInteractable = Price.IsAffordable;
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
        crate.IsCrateOpenTimerPaused = ScreenStack.Instance.ShowPopupOverlay(this);
    }

    /// <returns>False if the crate was gone.</returns>
    private bool Close(bool doUpgradeShip)
    {
        if (IsInputBlocked)
            return false;
        BlockInput();
        bool isOpened = _mergeSlot.OrNone()?.OpenCrate(doUpgradeShip ? _shipUpgraded : null) == true;
        EndFlow();
        return isOpened;
    }
}
