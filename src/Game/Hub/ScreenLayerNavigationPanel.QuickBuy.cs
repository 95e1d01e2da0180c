using System.Globalization;
using GameDefines;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>The next ship in one tap: it comes in a crate.</summary>
public sealed partial class ScreenLayerNavigationPanel
{
    private const float BounceSpeed = 24;
    private const float BounceSize = 0.15f;

    public Button? _btnQuickBuy;
    public Image? _imgQuickBuyIcon;
    public Image? _imgQuickBuyIconShadow;
    public Label? _txtQuickBuyCost;
    public Label? _txtQuickBuyItemLevelText;

    private double _oldQuickBuyCostValue = -1;
    private int _oldQuickBuyLevel = -1;
    private float _quickBuyBounce;

    /// <summary>A ship was bought.</summary>
    public event Action? _OnBtnQuickBuyPressed;

    public void OnBtnQuickBuy()
    {
        if (_pIsInputBlocked || MergeManager._pInstance.OrNone() is not { } grid)
            return;
        int level = ControllerProgression.GetShipLevelQuickBuy(grid._pShipClassForCurrentGrid);
        double cost = ControllerProgression.GetShipPurchaseCost(level);
        if (!ControllerCurrency.CoinsCanAfford(cost) || !grid.AddCrate(level, eCrateType.STANDARD))
            return;
        ControllerProgression.IncreaseShipPurchaseCount(level);
        ControllerCurrency.CoinsRemove(cost, ControllerCurrency.ECurrencySpendReason.QUICK_BUY_SHIP);
        _quickBuyBounce = MathF.PI;
        if (SoundFacade._pExists)
            SoundFacade._pInstance.PlayOneShotSFX("GUI_QUICK_BUY");
        _OnBtnQuickBuyPressed.Raise();
    }

    private void UpdateQuickBuyButton()
    {
        if (MergeManager._pInstance.OrNone() is not { _pIsAGridLoaded: true } grid)
            return;
        int level = ControllerProgression.GetShipLevelQuickBuy(grid._pShipClassForCurrentGrid);
        double cost = ControllerProgression.GetShipPurchaseCost(level);
        _btnQuickBuy!.IsInteractable = ControllerCurrency.CoinsCanAfford(cost) && grid.IsThereFreeMergeSlot();
        if (level != _oldQuickBuyLevel && GameData._pInstance.GetShipData(level) is { } ship)
            ShowQuickBuyShip(ship);
        if (cost != _oldQuickBuyCostValue)
            _txtQuickBuyCost!.Text = GlobalDefines.DoubleToFormattedString(_oldQuickBuyCostValue = cost, "<#FFFA53>");
        _quickBuyBounce = MathF.Max(0, _quickBuyBounce - BounceSpeed * Clock.Delta);
        if (_quickBuyBounce > 0)
            _quickBuyButton.Transform.LocalScale *= 1 + BounceSize * MathF.Sin(_quickBuyBounce);
    }

    private void ShowQuickBuyShip(Ship ship)
    {
        _oldQuickBuyLevel = ship._pItemLevel;
        _imgQuickBuyIcon!.Sprite = _imgQuickBuyIconShadow!.Sprite = ship._pIconSprite;
        _txtQuickBuyItemLevelText!.Text = ship._pItemLevel.ToString(CultureInfo.InvariantCulture);
    }
}
