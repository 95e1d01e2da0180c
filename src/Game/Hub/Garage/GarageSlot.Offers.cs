using System.Globalization;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Hub.Flights;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using CurrencySpendReason = Quennarvolt.Game.Merge.Money.Wallet.CurrencySpendReason;

namespace Quennarvolt.Game.Hub.Garage;

/// <summary>The prices of the ship and of its next upgrade.</summary>
public sealed partial class GarageSlot
{
    public Button BuyButton = null!;
    public UITextIcon CostText = null!;
    public Label BuyText = null!;
    public Sprite? CoinPicture;
    public Sprite? GemPicture;

    /// <summary>Looks of the button by the currency that it takes.</summary>
    public ShapeStyle CoinFace = ShapeStyle.Plain(Color.White);
    public ShapeStyle GemFace = ShapeStyle.Plain(Color.White);

    /// <summary>Light around the price, in the colour of its currency. It shows that the player has enough of it.</summary>
    public Shape BuyGlow = null!;

    /// <summary>Shown in place of a price while the player hasn't found the ship.</summary>
    public SceneObject Locked = null!;

    /// <summary>Shown in place of a price for the newest ship.</summary>
    public SceneObject NotYetForSale = null!;
    public Label WhenForSaleText = null!;

    public Button ShipUpgradeButton = null!;
    public UITextIcon UpgradeCostText = null!;
    public Sprite? ShardPicture;
    public SceneObject UpgradeGlow = null!;

    /// <summary>Shown in place of the upgrade's price while the player hasn't found the ship.</summary>
    public SceneObject NoUpgradeYet = null!;

    /// <summary>Shown in place of the upgrade's price when the ship can't get better.</summary>
    public SceneObject AllUpgradesDone = null!;

    /// <summary>Shown while the pilot's rank is too low for upgrades.</summary>
    public UILockOverlay UpgradeLocked = null!;

    private double _shownCost = -1;

    private int _shownUpgradeCost = -1;

    public Price Cost =>
        _state == PurchasableState.GemPurchase
            ? new(Ship.BaseGemCost, CurrencyUnit.GEM, CurrencySpendReason.PURCHASE_SHIP)
            : new(KnownShips.GetShipPurchaseCost(Ship), CurrencyUnit.CREDIT, CurrencySpendReason.PURCHASE_SHIP);

    /// <summary>The ship costs the player nothing.</summary>
    private bool IsPresent => ScreenGarage.Instance!.Present == Ship.ItemId;

    public bool IsForSale => _state is PurchasableState.CoinPurchase or PurchasableState.GemPurchase;

    private bool CanBeUpgraded => IsKnown && ShipUpgrades.CanBeUpgraded(Ship);

    public void OnPurchaseButton()
    {
        if (!IsForSale || MergeBoard.Instance is not { IsAGridLoaded: true } board)
            return;
        var price = Cost;
        if (IsPresent)
            TakePresent(price);
        if (price.IsAffordable)
            Buy(board, price);
    }

    public void OnUpgradeButton()
    {
        if (ScreenShipLevelUp.Instance is not { IsShowing: false } celebration || !CanBeUpgraded || !ShipUpgrades.Upgrade(Ship))
            return;
        celebration.Show(Ship, onClosed: Refresh);
        ShipUpgraded.Raise(this);
    }

    /// <summary>Gives the player the price at the moment of paying, so that the counter shows no payment. The next ship costs something.</summary>
    private void TakePresent(in Price price)
    {
        Wallet.CurrencyAdd(price.Amount, price.Currency, Wallet.CurrencySource.FTUE);
        ScreenGarage.Instance!.Present = null;
        BuyButton.ChangeMeaning();
    }

    private void Buy(MergeBoard board, in Price price)
    {
        if (!board.BuyShip(Ship, price, CrateType.PURCHASED))
        {
            if (!board.IsThereFreeMergeSlot())
                ScreenMessagePopup.ShowPopup(LocalisedTexts.Of("TEXT_NO_ROOM_FOR_SHIPS"));
            return;
        }
        bool isInGems = price.Currency == CurrencyUnit.GEM;
        if (isInGems)
            BuyButton.ChangeMeaning();
        Sounds.Play(SoundGroups.GuiQuickBuy);
        if (RewardCounter.Of(isInGems ? RewardKind.Gems : RewardKind.Coins).OrNone() is { } counter)
            counter.Pulse.OrNone()?.RewindAndPlay();
        ShipBought.Raise(this);
    }

    /// <summary>Called in each frame, because money comes in all the time.</summary>
    private void ShowOffers()
    {
        BuyButton.Object.SetActive(IsForSale);
        Locked.SetActive(!IsKnown);
        NotYetForSale.SetActive(_state == PurchasableState.NonPurchasable);
        if (IsForSale)
            ShowPrice(Cost);
        else
            BuyGlow.Object.SetActive(false);
        ShowUpgrade();
    }

    private void ShowPrice(in Price price)
    {
        bool isInGems = price.Currency == CurrencyUnit.GEM;
        bool isAffordable = BuyButton.IsInteractable = IsPresent || price.IsAffordable;
        var color = isInGems ? GameColors.Gems : GameColors.Coins;
        BuyText.Color = isAffordable ? color : Color.White;
        BuyGlow.Color = color;
        BuyGlow.Object.SetActive(isAffordable);
        double cost = IsPresent ? 0 : price.Amount;
        if (_shownCost == cost)
            return;
        _shownCost = cost;
        BuyButton.Get<Shape>()!.Style = isInGems ? GemFace : CoinFace;
        if (IsPresent)
            CostText.SetTextImage(LocalisedTexts.Of("PREMIUM_STORE.FREE"), null);
        else
            CostText.SetTextImage(NumberTexts.Short(cost), isInGems ? GemPicture : CoinPicture);
    }

    private void ShowUpgrade()
    {
        bool hasUpgrades = PilotProgress.IsFeatureUnlocked(Feature.UPGRADES);
        UpgradeLocked.Object.SetActive(!hasUpgrades);
        ShipUpgradeButton.Object.SetActive(hasUpgrades);
        var price = ShipUpgrades.GetUpgradePrice(Ship);
        int cost = CanBeUpgraded ? (int)price.Amount : 0;
        ShipUpgradeButton.IsInteractable = CanBeUpgraded && price.IsAffordable;
        UpgradeGlow.SetActive(hasUpgrades && ShipUpgradeButton.IsInteractable);
        if (_shownUpgradeCost == cost)
            return;
        _shownUpgradeCost = cost;
        NoUpgradeYet.SetActive(!IsKnown);
        AllUpgradesDone.SetActive(IsKnown && !CanBeUpgraded);
        if (CanBeUpgraded)
            UpgradeCostText.SetTextImage(cost.ToString("N0", CultureInfo.CurrentCulture), ShardPicture);
        else
            UpgradeCostText.SetTextImage("", null);
    }
}
