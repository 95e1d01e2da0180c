using System.Globalization;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Bars;

/// <summary>The button that buys the next ship in one tap. The ship comes in a crate.</summary>
public sealed partial class ScreenLayerNavigationPanel
{
    /// <summary>The price is a bad bargain when it is this many times that of the next ship.</summary>
    private const double DearPrice = 4;
    private const float BounceSpeed = 24;
    private const float BounceSize = 0.15f;

    private const float SecondsToTurnOff = 0.12f;

    private static readonly Saved<bool> _hasWarnedOfPrice = Saved.Bool("SLNP_HSQBW2").InPreferences();
    private static readonly Color IconInactiveColor = new(0.5f, 0.5f, 0.5f);
    private static readonly Color TooDear = Color.Hex(0xFF8A7A);

    public Image QuickBuyIconPicture = null!;
    public UISetHue QuickBuyIconHue = null!;
    public Image QuickBuyIconShadowPicture = null!;
    public Graphic QuickBuyNumberPicture = null!;
    public Label QuickBuyNumberText = null!;
    public Label QuickBuyCostText = null!;

    /// <summary>What the button does, or why it can't.</summary>
    public Label QuickBuyText = null!;

    /// <summary>Covers the button while nothing can be bought.</summary>
    public SceneObject QuickBuyOverlay = null!;

    /// <summary>The light around the button while a ship can be bought.</summary>
    public SceneObject QuickBuyGlow = null!;

    /// <summary>Says that no slot is free, or that a better ship has come. A price that is too high says so by its red colour.</summary>
    public BriefSign GridNews = null!;

    private double _oldQuickBuyCostValue = -1;
    private int _oldQuickBuyNumber = -1;
    private float _quickBuyBounce;

    /// <summary>0 while a ship can be bought, 1 while none can.</summary>
    private float _quickBuyOff;

    /// <summary>The player has pressed the button, but lacks the coins or a free slot.</summary>
    public static event Action? QuickBuyRefused;

    /// <summary>A ship was bought.</summary>
    public event Action? QuickBuyWasPressed;

    public Button BuyShipButton { get; set; } = null!;

    public void OnQuickBuyButton()
    {
        if (IsInputBlocked || IsStillForHome || MergeBoard.Instance is not { } board)
            return;
        var ship = KnownShips.GetQuickBuyShip(board.ShipClassForCurrentGrid);
        var price = PriceOf(ship);
        if (IsBadBargain(ship, price.Amount) && !_hasWarnedOfPrice.Value)
            WarnOfPrice();
        else if (board.BuyShip(ship, price, CrateType.STANDARD))
            OnBought();
    }

    /// <summary>Answers somebody who wants to merge or buy while the hub takes no touches.</summary>
    internal void AskForPatience()
    {
        PlayGuiSound(GuiSounds.GUI_DECLINE);
        GridNews.Say(Localise("UI.HUB.ONE_MOMENT"));
    }

    private void TellOfBetterShip()
    {
        if (IsShowing)
            GridNews.Say(Localise("UI.FREE_UPGRADE.TITLE"));
    }

    /// <summary>Tells the player why nothing is bought, unless the red price says so already.</summary>
    private void RefuseQuickBuy()
    {
        if (MergeBoard.Instance?.IsThereFreeMergeSlot() is false)
            GridNews.Say(Localise("UI.HUB.NO_FREE_SLOT"));
        QuickBuyRefused.Raise();
    }

    private static Price PriceOf(Ship ship) =>
        new(KnownShips.GetShipPurchaseCost(ship), CurrencyUnit.CREDIT, Wallet.CurrencySpendReason.QUICK_BUY_SHIP);

    private static bool IsBadBargain(Ship ship, double cost) =>
        !ship.IsBestInClass && GameData.Instance.GetShipData(ship.ItemId + 1) is { } next && cost > next.BaseCost * DearPrice;

    /// <summary>Warns of a bad bargain, once on each device.</summary>
    private static void WarnOfPrice()
    {
        ScreenCharacterPopup.ShowCharacter(
            "CHARACTER_POPUP.REFEREE",
            ComicCharacterBackground.REFEREE_BACKGROUND,
            new CharacterPopupData.ComicNode(ComicCharacter.REFEREE, "TEXT_QUICKBUYPOPUP4X")
        );
        _hasWarnedOfPrice.Value = true;
    }

    private void OnBought()
    {
        _quickBuyBounce = MathF.PI;
        Sounds.Play(SoundGroups.GuiQuickBuy);
        QuickBuyWasPressed.Raise();
    }

    private void UpdateQuickBuyButton()
    {
        if (MergeBoard.Instance is not { IsAGridLoaded: true } board)
            return;
        var ship = KnownShips.GetQuickBuyShip(board.ShipClassForCurrentGrid);
        var price = PriceOf(ship);
        bool hasRoom = board.IsThereFreeMergeSlot();
        BuyShipButton.IsInteractable = price.IsAffordable && hasRoom && ScreenMainUI.Instance is not { IsGridHeld: true };
        QuickBuyText.Text = Localise(hasRoom ? "BTN_BUY" : "UI.HUB.GRID_FULL");
        QuickBuyCostText.Color = price.IsAffordable ? Color.White : TooDear;
        ShowQuickBuyOff();
        ShowQuickBuyShip(ship);
        if (price.Amount != _oldQuickBuyCostValue)
            QuickBuyCostText.Text = NumberTexts.Short(_oldQuickBuyCostValue = price.Amount, NumberTexts.CoinTag);
        _quickBuyBounce = MathF.Max(0, _quickBuyBounce - BounceSpeed * Clock.Delta);
        if (_quickBuyBounce > 0)
            QuickBuyButton.Transform.LocalScale *= 1 + BounceSize * MathF.Sin(_quickBuyBounce);
    }

    private void ShowQuickBuyOff()
    {
        _quickBuyOff = Scalars.MoveTowards(_quickBuyOff, BuyShipButton.IsInteractable ? 0 : 1, Clock.UnscaledDelta / SecondsToTurnOff);
        QuickBuyOverlay.SetAlpha(_quickBuyOff);
        QuickBuyGlow.SetAlpha(1 - _quickBuyOff);
        QuickBuyIconPicture.Color = Color.Lerp(Color.White, IconInactiveColor, _quickBuyOff);
    }

    private void ShowQuickBuyShip(Ship ship)
    {
        QuickBuyIconHue.Hue0to1 = ShipHues.GetShipHue0to1(ship.ItemId);
        if (ship.Number == _oldQuickBuyNumber)
            return;
        _oldQuickBuyNumber = ship.Number;
        BuyShipButton.ChangeMeaning();
        QuickBuyIconPicture.Sprite = QuickBuyIconShadowPicture.Sprite = ship.ShipRender;
        QuickBuyNumberPicture.Color = ship.ColorPanelNumberMain;
        QuickBuyNumberText.Text = ship.Number.ToString(CultureInfo.InvariantCulture);
    }
}
