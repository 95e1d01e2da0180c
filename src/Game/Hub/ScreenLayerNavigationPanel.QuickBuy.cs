/*
 * Sells the ship level that ControllerProgression picks for the current grid's class, and keeps
 * the button's look in step with coins and free slots. A tap goes through OnBtnQuickBuy, which
 * either warns of a high price or puts a crate on the grid and then takes the coins in Pay.
 * UpdateQuickBuyButton runs from the panel's OnUpdate and works out level and price anew each
 * time. The last shown price and level are remembered, so texts and sprites are replaced only when
 * they change.
 */
using System.Globalization;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Game.Tutorials.Popups;
using Quennarvolt.Game.Ui;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>The next ship in one tap: it comes in a crate.</summary>
public sealed partial class ScreenLayerNavigationPanel
{
    private const string PPK_HAS_SHOWN_QUICK_BUY_WARNING_2 = "SLNP_HSQBW2";

    /// <summary>So many times the next ship's price is a bad bargain.</summary>
    private const double DearPrice = 4;
    private const float BounceSpeed = 24;
    private const float BounceSize = 0.15f;

    private static readonly Color ICON_INACTIVE_COLOUR = new(0.5f, 0.5f, 0.5f);

    public Button _btnQuickBuy = null!;
    public Image _imgQuickBuyIcon = null!;
    public UISetHue _imgQuickBuyIconSetHue = null!;
    public Image _imgQuickBuyIconShadow = null!;
    public Graphic _imgQuickBuyItemLevelImage = null!;
    public Label _txtQuickBuyItemLevelText = null!;
    public Label _txtQuickBuyCost = null!;

    /// <summary>Darkens the button while nothing can be bought.</summary>
    public SceneObject _gameObjectQuickBuyButtonOverlay = null!;

    /// <summary>
    /// Minus one stands for nothing shown yet, here and for the level, so the first real values
    /// count as changes and get written.
    /// </summary>
    private double _oldQuickBuyCostValue = -1;
    private int _oldQuickBuyLevel = -1;
    private float _quickBuyBounce;

    /// <summary>A ship was bought.</summary>
    public event Action? _OnBtnQuickBuyPressed;

    public Button _pBtnQuickBuy => _btnQuickBuy;

    public void OnBtnQuickBuy()
    {
        if (_pIsInputBlocked || MergeManager._pInstance.OrNone() is not { } grid)
            return;
        // Level and price are worked out here again by the same calls that UpdateQuickBuyButton
        // uses for the label.
        int level = ControllerProgression.GetShipLevelQuickBuy(grid._pShipClassForCurrentGrid);
        double cost = ControllerProgression.GetShipPurchaseCost(level);
        // The first tap on a bad bargain only shows the warning and buys nothing. The flag is set
        // by then, so the next tap goes on to buy at the same price.
        if (IsBadBargain(level, cost) && !PlayerPrefsFacade.GetBool(PPK_HAS_SHOWN_QUICK_BUY_WARNING_2))
            WarnOfPrice();
        else if (grid.AddCrate(level, eCrateType.STANDARD))
            Pay(level, cost);
    }

    /// <summary>
    /// Compares with the base price of the level above: if that is 100, a cost of 400 still passes
    /// and 401 is bad. The highest level of a class, or a level with no data above it, is never a
    /// bad bargain.
    /// </summary>
    private static bool IsBadBargain(int level, double cost) =>
        !GameData._pInstance._pShipData.IsMaxLevelInClass(level)
        && GameData._pInstance.GetShipData(level + 1) is { } next
        && cost > next._pBaseCost * DearPrice;

    /// <summary>Once for each device.</summary>
    private static void WarnOfPrice()
    {
        ScreenCharacterPopup.ShowCharacter(
            "CHARACTER_POPUP.REFEREE",
            eComicCharacterBackground.REFEREE_BACKGROUND,
            new CharacterPopupData.ComicNode(eComicCharacter.REFEREE, "TEXT_QUICKBUYPOPUP4X")
        );
        PlayerPrefsFacade.SetBool(PPK_HAS_SHOWN_QUICK_BUY_WARNING_2, true);
    }

    private void Pay(int level, double cost)
    {
        // The cost was read before this count goes up, so the player pays the price that was
        // checked, whatever the next one will be.
        ControllerProgression.IncreaseShipPurchaseCount(level);
        ControllerCurrency.CoinsRemove(cost, ControllerCurrency.ECurrencySpendReason.QUICK_BUY_SHIP);
        // Starts the bounce at half a sine wave. At 24 per second it runs down to zero in about
        // 0.13 seconds.
        _quickBuyBounce = MathF.PI;
        SoundFacade._pInstance.OrNone()?.PlayOneShotSFX("GUI_QUICK_BUY");
        _OnBtnQuickBuyPressed.Raise();
    }

    private void UpdateQuickBuyButton()
    {
        // Without a loaded grid there is no ship class to ask for, so the button keeps its last
        // look and a running bounce waits.
        if (MergeManager._pInstance.OrNone() is not { _pIsAGridLoaded: true } grid)
            return;
        int level = ControllerProgression.GetShipLevelQuickBuy(grid._pShipClassForCurrentGrid);
        double cost = ControllerProgression.GetShipPurchaseCost(level);
        // Coins alone aren't enough, as the crate needs a free slot. The result drives the button,
        // the overlay and the icon's colour together.
        bool canBuy = ControllerCurrency.CoinsCanAfford(cost) && grid.IsThereFreeMergeSlot();
        _btnQuickBuy.IsInteractable = canBuy;
        _gameObjectQuickBuyButtonOverlay.SetActive(!canBuy);
        _imgQuickBuyIcon.Color = canBuy ? Color.White : ICON_INACTIVE_COLOUR;
        if (GameData._pInstance.GetShipData(level) is { } ship)
            ShowQuickBuyShip(ship);
        // The assignment inside the call remembers the price, so the text is formatted once for
        // each change and not in every frame.
        if (cost != _oldQuickBuyCostValue)
            _txtQuickBuyCost.Text = GlobalDefines.DoubleToFormattedString(_oldQuickBuyCostValue = cost, GlobalDefines.COINS_COLOUR_STRING);
        _quickBuyBounce = MathF.Max(0, _quickBuyBounce - BounceSpeed * Clock.Delta);
        // The sine rises from 0 to 1 at half of pi and falls back, so the button grows by up to 15
        // percent. The factor multiplies the scale found here, and OnUpdate fades the middle
        // buttons before it calls this method.
        if (_quickBuyBounce > 0)
            _quickBuyButton.Transform.LocalScale *= 1 + BounceSize * MathF.Sin(_quickBuyBounce);
    }

    private void ShowQuickBuyShip(Ship ship)
    {
        // Set ahead of the level check, because the hue can change while the level stays the same.
        _imgQuickBuyIconSetHue._pHue0to1 = ControllerShipCustomisation.GetShipHue0to1(ship._pItemID);
        if (ship._pItemLevel == _oldQuickBuyLevel)
            return;
        _oldQuickBuyLevel = ship._pItemLevel;
        _imgQuickBuyIcon.Sprite = _imgQuickBuyIconShadow.Sprite = ship._pIconSprite;
        _imgQuickBuyItemLevelImage.Color = ship._pColourPanelLevelMain;
        _txtQuickBuyItemLevelText.Text = ship._pItemLevel.ToString(CultureInfo.InvariantCulture);
    }
}
