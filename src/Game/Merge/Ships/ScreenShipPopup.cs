using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>Shows a ship alone. The player can turn it, and paint it if it is the player's own.</summary>
public sealed class ScreenShipPopup : ScreenThingPopup<ScreenShipPopup>
{
    private const float SwingSeconds = 0.3f;
    private const float HalfTurn = 180;
    private const float CountSeconds = 0.5f;

    public ShipInfoHeader ShipInfoHeader = null!;
    public Label DescriptionText = null!;
    public ShipModelViewer ShipModelViewer = null!;

    /// <summary>Lets the ship appear. It begins to turn at the same moment.</summary>
    public UIAnimFade ShipModelViewerFadeIn = null!;

    /// <summary>The stats, by <see cref="ShipStat"/>. Each flickers in, and then counts up.</summary>
    public ShipInfoPopupStat[] Stats = [];

    public Slider ColorSlider = null!;

    /// <summary>The strip behind the slider, which shows the colour for each value.</summary>
    public DrawnElement Rainbow = null!;

    public InterfaceRect Popup = null!;

    /// <summary>The stage on which the ship stands.</summary>
    public ColoredShape Stage = null!;

    /// <summary>Everything about the colour, below the values.</summary>
    public InterfaceRect Paint = null!;

    /// <summary>The foot of the popup, with the button that takes the ship.</summary>
    public InterfaceRect Foot = null!;

    private int _shipLevel;

    public static event Action<Ship>? ColorTouched;

    public Ship? CurrentShipData { get; private set; }

    private float SavedHue => ShipHues.GetShipHue0to1(CurrentShipData!.ItemId);

    /// <summary>Shows one of the player's ships over the current screen.</summary>
    /// <inheritdoc cref="ScreenThingPopup{T}.OfferToTake"/>
    public static void Show(Ship ship, Action? take = null, Action? onClosed = null)
    {
        if (Instance is not { IsShowing: false } popup)
            return;
        popup.Prepare(ship, ShipUpgrades.GetShipLevel(ship.ItemId), showColorSlider: true, take);
        popup.ShowPopupOverlay(popup, onPopupOverlayEnd: onClosed);
    }

    /// <param name="showColorSlider">Whether the player may paint the ship.</param>
    /// <inheritdoc cref="ScreenThingPopup{T}.OfferToTake"/>
    public void Prepare(Ship shipData, int shipLevel, bool showColorSlider, Action? take = null)
    {
        (CurrentShipData, _shipLevel) = (shipData, shipLevel);
        ShipInfoHeader.SetShip(shipData);
        Stage.SetColor(shipData.ColorPanelMain);
        DescriptionText.Text = shipData.Description;
        ShipModelViewer.SetShip(shipData);
        ColorSlider.SetSilently(SavedHue);
        Rainbow.Redraw();
        ShowPart(Paint, showColorSlider);
        ShowPart(Foot, take is not null);
        OfferToTake(take);
    }

    public void OnColorSliderChanged(float hue) => ShipModelViewer.Hue0to1 = hue;

    public void OnSliderPress() => ColorTouched.Raise(CurrentShipData!);

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        for (var stat = ShipStat.SPEED; stat < ShipStat.NUM_STATS; stat++)
        {
            var shown = stat;
            Stats[(int)stat].Get<UIAnimFlickerIn>()!.Completed += _ =>
                Stats[(int)shown].CountUp(CurrentShipData!.GetStatData(shown, _shipLevel), CountSeconds);
        }
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        float yaw = ShipModelViewer.DefaultAngles.Y;
        ShipModelViewer.TweenAngleY(SwingSeconds, yaw - HalfTurn, yaw, delay: ShipModelViewerFadeIn.Delay);
        foreach (var stat in Stats)
            stat.Value = 0;
    }

    /// <summary>The popup is as high as the parts that it shows.</summary>
    private void ShowPart(InterfaceRect part, bool isShown)
    {
        if (part.Object.IsActive != isShown)
            Popup.Height += isShown ? part.Height : -part.Height;
        part.Object.SetActive(isShown);
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        if (ColorSlider.Value != SavedHue)
            ShipHues.SetShipHue(CurrentShipData!.ItemId, ColorSlider.Value, wasUserAction: true);
    }
}
