using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Bars;

/// <summary>
/// The bar below the hub and the main menus: five tabs, and in the middle what the player needs now. That is the next ship
/// to buy, a trash can while a ship is dragged, or the way home.
/// </summary>
public sealed partial class ScreenLayerNavigationPanel : ScreenBase<ScreenLayerNavigationPanel>, IMenuBar
{
    private const float TrashHoldSeconds = 0.4f;
    private const float WayBackScale = 1.35f;
    private const float WayBackSeconds = 0.35f;

    public NavigationTab[] Tabs = [];
    public MiddleButton HomeButton = null!;
    public MiddleButton QuickBuyButton = null!;
    public MiddleButton TrashButton = null!;
    public SceneObject ShipDelete = null!;
    public ClipPlayer ShipDeleteMovement = null!;

    private float _trashHoldCounter;

    /// <summary>The player has pressed a tab or the button that leads home. Its screen comes next, maybe after an ad.</summary>
    public event Action<Feature>? TabPressed;

    public enum MiddleButtonKind
    {
        Home,
        QuickBuy,
        Trash,
        None,
    }

    public bool LeadsAway => true;

    /// <summary>Null on a screen that belongs to no tab.</summary>
    public Feature? ActiveTab { get; private set; } = Feature.HOME;

    public MiddleButtonKind DesiredMiddleButton
    {
        get
        {
            if (_trashHoldCounter > 0)
                return MiddleButtonKind.Trash;
            if (ActiveTab != Feature.HOME)
                return MiddleButtonKind.Home;
            return MergeBoard.Instance is { Dragging: true } ? MiddleButtonKind.Trash : MiddleButtonKind.QuickBuy;
        }
    }

    public NavigationTab? FindTab(Feature feature)
    {
        foreach (var tab in Tabs)
            if (tab.Feature == feature)
                return tab;
        return null;
    }

    /// <summary>The lit tab leads nowhere, also on the further screens of its feature. There it shows the button that leads back.</summary>
    public void OnTab(Feature tab)
    {
        if (IsInputBlocked || !Features.IsOpen(tab))
            return;
        if (tab == ActiveTab)
        {
            if (Features.ScreenOf(tab) is not { IsShowing: true })
                Tweening.PingScale(ScreenLayerCommon.Instance!.BackButton, WayBackScale, WayBackSeconds);
            return;
        }
        if (ScreenMainUI.Instance?.CelebratesBefore(() => OnTab(tab)) == true)
            return;
        ActiveTab = tab;
        TabPressed.Raise(tab);
        Features.Open(tab);
    }

    /// <summary>Removes the dragged ship for good.</summary>
    public void OnTrashCanDrop()
    {
        if (IsInputBlocked || MergeBoard.Instance?.DraggedSlot is not { } dragged)
            return;
        if (dragged.State != MergeSlotState.Full && !(dragged.State == MergeSlotState.InPlay && GameData.Instance.AutoDeploy))
            return;
        dragged.ResetToEmpty();
        _trashHoldCounter = TrashHoldSeconds;
        ShipDelete.SetActive(true);
        ShipDeleteMovement.RewindAndPlay();
        Sounds.Play(SoundGroups.GuiOpenCrate);
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        CountRaces();
        BuyShipButton.Get<ButtonEffects>()!.Refused += RefuseQuickBuy;
        MergeBoard.BetterShipGiven += TellOfBetterShip;
        LocalisedTexts.TextsChanged += () => _oldQuickBuyCostValue = -1;
    }

    protected override void OnNewScreensRegistered()
    {
        base.OnNewScreensRegistered();
        foreach (var tab in Tabs)
            tab.ShowRank();
        WatchHub();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        ShipDelete.SetActive(false);
        MarkTab();
        ShowMiddleButton(seconds: float.MaxValue);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        FollowPressesForHome();
        MarkTab();
        foreach (var tab in Tabs)
            tab.Refresh(isActive: tab.Feature == ActiveTab);
        ShowMiddleButton(Clock.Delta);
        _trashHoldCounter = MathF.Max(0, _trashHoldCounter - Clock.UnscaledDelta);
        UpdateQuickBuyButton();
    }

    /// <summary>
    /// Lights the tab of the screen that is shown, however the player came there. A screen of no feature changes nothing.
    /// </summary>
    private void MarkTab()
    {
        var flow = ScreenStack.Instance.MainScreenFlow;
        if (!flow.IsTransitioningOut && flow.CurrentScreen.OrNone() is { } screen && Features.Of(screen) is { } feature)
            ActiveTab = Features.TabOf(feature) is { } tab ? FindTab(tab).OrNone()?.Feature : null;
    }

    private void ShowMiddleButton(float seconds)
    {
        var desired = DesiredMiddleButton;
        HomeButton.Fade(desired == MiddleButtonKind.Home, seconds);
        QuickBuyButton.Fade(desired == MiddleButtonKind.QuickBuy, seconds);
        TrashButton.Fade(desired == MiddleButtonKind.Trash, seconds);
    }
}
