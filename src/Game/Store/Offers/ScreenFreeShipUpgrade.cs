using GameDefines;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Services.Monetisation.Ads;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Store;

/// <summary>What a timed crate offers: the ship that is in it, or a better one for a video or gems. Either way the crate opens.</summary>
public sealed class ScreenFreeShipUpgrade : ScreenBaseProject<ScreenFreeShipUpgrade>
{
    public Offer _offer1 = null!;
    public Offer _offer2 = null!;
    public Button _btnShip2ClaimGems = null!;
    public Label _txtShip2ClaimGemsCost = null!;

    /// <summary>Instead of the video for players without ads.</summary>
    public SceneObject _gameObjectFreeClaimBttn = null!;
    public SceneObject _gameObjectPaidClaimBttn = null!;

    private MergeSlot? _mergeSlot;
    private Ship? _shipUpgraded;

    [Designer]
    public sealed record Offer(MergeSlotSimple Slot, Label Name, Label EarningsPerSecond);

    protected override Action BackAction => OnBtnShip1Claim;

    private static int Cost => GameData._pInstance._pFreeShipUpgrade._gemsCostToUpgrade;

    /// <summary>Whose crate it is.</summary>
    public void SetMergeSlot(MergeSlot mergeSlot) => _mergeSlot = mergeSlot;

    public void SetShips(Ship ship, Ship shipUpgraded)
    {
        _shipUpgraded = shipUpgraded;
        Show(_offer1, ship);
        Show(_offer2, shipUpgraded);
    }

    public void OnBtnShip1Claim() => Close(doUpgradeShip: false);

    public void OnBtnShip2ClaimFree() => Close(doUpgradeShip: true);

    public void OnBtnShip2ClaimAd()
    {
        if (!_pIsInputBlocked)
            ProjectAdFacade.OfferRewardVideo(ProjectAdFacade.EAdPlacementID.RV_FREE_SHIP_UPGRADE, Close);
    }

    public void OnBtnShip2ClaimGems()
    {
        if (_pIsInputBlocked || !ControllerCurrency.GemsCanAfford(Cost))
            return;
        ControllerCurrency.GemsRemove(Cost, ControllerCurrency.ECurrencySpendReason.FREE_SHIP_UPGRADE);
        Close(doUpgradeShip: true);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        MergeManager.RequestDisableCrateGifts(true, this);
        _gameObjectFreeClaimBttn.SetActive(ProjectAdFacade._pHaveAdsBeenRemoved);
        _gameObjectPaidClaimBttn.SetActive(!ProjectAdFacade._pHaveAdsBeenRemoved);
        _txtShip2ClaimGemsCost.Text = $"{Cost}";
        _btnShip2ClaimGems.IsInteractable = ControllerCurrency.GemsCanAfford(Cost);
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        MergeManager.RequestDisableCrateGifts(false, this);
    }

    private static void Show(Offer offer, Ship ship)
    {
        offer.Slot.SetShip(ship);
        offer.Name.Text = ship._pDisplayName;
        double earnings = ship.GetGoldPerSecond(includeShipLevelUpgrade: true, isOfflineEarnings: false);
        offer.EarningsPerSecond.Text = string.Format(Localise("TEXT_EARNINGS_PER_SEC"), GlobalDefines.DoubleToFormattedString(earnings, ""));
    }

    private void Close(bool doUpgradeShip)
    {
        if (_pIsInputBlocked)
            return;
        BlockInput();
        _mergeSlot.OrNone()?.OpenCrate(doUpgradeShip ? _shipUpgraded : null);
        EndFlow();
    }
}
