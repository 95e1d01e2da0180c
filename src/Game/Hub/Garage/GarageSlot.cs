using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Garage;

/// <summary>How a ship is offered in the garage.</summary>
public enum PurchasableState
{
    CoinPurchase,
    GemPurchase,

    /// <summary>The newest ship: only merging makes more of it.</summary>
    NonPurchasable,

    /// <summary>The player hasn't found the ship yet.</summary>
    Locked,
}

/// <summary>A row of the garage: a ship that can be looked at, bought and upgraded.</summary>
public sealed partial class GarageSlot : Component
{
    private const string LockedName = "?????";

    private static readonly PanelColors _lockedColors = new(
        Color.Hex(0x38325B),
        Color.Hex(0x827BAD),
        Color.Hex(0x262140),
        Color.Hex(0x524B7C)
    );

    public Shape Stage = null!;
    public Image ShipPicture = null!;
    public Image ShipShadowPicture = null!;
    public Label NumberText = null!;
    public Shape NumberPicture = null!;
    public Label ClassText = null!;
    public Label NameText = null!;
    public Label IncomeText = null!;

    /// <summary>One for each <see cref="ShipStat"/>.</summary>
    public Label[] StatsText = [];

    /// <summary>Hidden for a ship that wasn't found yet.</summary>
    public SceneObject Values = null!;

    /// <summary>Says how to find the ship, in place of its values.</summary>
    public Label WayToFindText = null!;
    public Button ShipPopupButton = null!;

    /// <summary>Says that there is more to see about the ship.</summary>
    public SceneObject Info = null!;

    /// <summary>Runs across the ship when its colour has changed.</summary>
    public Shine Shine = null!;

    /// <summary>Both ways to pay, or the reason why there is none.</summary>
    public SceneObject Offers = null!;
    public Label TechLimitText = null!;

    public Color ColorSilhouette;

    private PurchasableState _state;

    public static event Action<GarageSlot>? ShipBought;

    public static event Action<GarageSlot>? ShipUpgraded;

    public Ship Ship { get; private set; } = null!;

    private int ShipLevel => ShipUpgrades.GetShipLevel(Ship.ItemId);

    private bool IsKnown => _state != PurchasableState.Locked;

    public void Initialise(Ship ship)
    {
        Ship = ship;
        Refresh();
    }

    public void Refresh()
    {
        _state = FindState(Ship);
        _shownCost = _shownUpgradeCost = -1;
        NameText.Text = IsKnown ? Ship.TeamAndModel : LockedName;
        NumberText.Text = Ship.Number.ToString(CultureInfo.InvariantCulture);
        ClassText.Text = ShipInfoHeader.ClassOf(Ship, ShipLevel);
        IncomeText.Text = EarningsText.PerSecond(Ship.GetGoldPerSecond(), unitSize: 70);
        for (var stat = ShipStat.SPEED; stat < ShipStat.NUM_STATS; stat++)
            StatsText[(int)stat].Text = Ship.GetStat(stat, ShipLevel).ToString(CultureInfo.InvariantCulture);
        UpgradeLocked.SetFeatureRankText(Feature.UPGRADES);
        Values.SetActive(IsKnown);
        WayToFindText.Text = IsKnown ? "" : DescribeWayToFind(Ship);
        WhenForSaleText.Text = string.Format(LocalisedTexts.Of("UI.GARAGE.NEWEST"), Ship.Number + 1);
        ShipPopupButton.IsInteractable = IsKnown;
        Info.SetActive(IsKnown);
        ShowPicture();
        ShowLimit();
        ShowOffers();
    }

    public void OnShipPopupButton() => ScreenShipPopup.Show(Ship);

    protected override void OnEnabled() => ShipHues.ShipHueChanged += OnShipHueChanged;

    protected override void OnDisabled() => ShipHues.ShipHueChanged -= OnShipHueChanged;

    protected override void OnUpdate() => ShowOffers();

    /// <summary>Gems buy the ships just below the newest one, and the last ship of all.</summary>
    internal static PurchasableState FindState(Ship ship)
    {
        int newest = KnownShips.GetBestShip()?.Number ?? 0;
        return !KnownShips.IsUnlocked(ship.ItemId) ? PurchasableState.Locked
            : ship.Number >= newest && ship.Number < GameData.Instance.ShipData.Ships.Length ? PurchasableState.NonPurchasable
            : ship.Number > newest + GameData.Instance.BestShipForCoinsFromNewest ? PurchasableState.GemPurchase
            : PurchasableState.CoinPurchase;
    }

    private static string DescribeWayToFind(Ship ship) =>
        Array.Find(GameData.Instance.TrackData.Tracks, track => track.LastShip.Number >= ship.Number) is { } track
            ? string.Format(LocalisedTexts.Of("MERGE_TO_UNLOCK"), ship.Number, track.Name)
            : "";

    private void ShowPicture()
    {
        ShipPicture.Sprite = ShipShadowPicture.Sprite = Ship.ShipRender;
        ShipPicture.Hue = ShipHues.GetShipHue0to1(Ship.ItemId);
        ShipPicture.IsSilhouette = !IsKnown;
        ShipPicture.Color = IsKnown ? Color.White : ColorSilhouette;
        (IsKnown ? PanelColors.Of(Ship) : _lockedColors).Paint(Stage, NumberPicture);
    }

    /// <summary>Says so when the player's track can't build the ship although others can.</summary>
    private void ShowLimit()
    {
        var board = MergeBoard.Instance is { IsAGridLoaded: true } loaded ? loaded : null;
        bool isBeyond = board is not null && Ship.Class > board.ShipClassForCurrentGrid;
        Offers.SetActive(!isBeyond);
        TechLimitText.Object.SetActive(isBeyond);
        if (isBeyond && GameData.Instance.TrackData.GetTrack(board!.CurrentlyLoadedGrid) is { } track)
            TechLimitText.Text = string.Format(LocalisedTexts.Of("UI.GARAGE.TECH_LIMIT"), track.Name, track.LastShip.Number);
    }

    private void OnShipHueChanged(ItemId itemId, float hue, bool wasUserAction)
    {
        if (itemId != Ship.ItemId)
            return;
        ShipPicture.Hue = hue;
        Shine.SinglePulse();
    }
}
