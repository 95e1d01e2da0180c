/*
 * Tab taps pass through Open, which stores the active tab, tells listeners and shows the tab's
 * screen. What the middle shows isn't stored: DesiredMiddleButton derives it from the active tab,
 * the grid's drag state and a short hold after a ship was trashed. OnUpdate then brings tabs and
 * middle buttons in line with that state in every frame, so other code only has to change the
 * state. The counting of races is hooked up when this screen registers, and the hub's exit is
 * hooked up when new screens do.
 */
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// The bar below the hub and the main menus: five tabs, and in the middle what the player needs now. That is the next ship
/// to buy, a trash can while a ship is dragged, or the way home.
/// </summary>
public sealed partial class ScreenLayerNavigationPanel : ScreenBaseProject<ScreenLayerNavigationPanel>
{
    /// <summary>
    /// How long the trash can stays after a drop, while the delete animation plays.
    /// </summary>
    private const float TrashHoldSeconds = 0.4f;

    /// <summary>By their numbers.</summary>
    public NavigationTab[] Tabs = [];
    public MiddleButton HomeButton = null!;
    public MiddleButton QuickBuyButton = null!;
    public MiddleButton TrashButton = null!;
    public SceneObject GameObjectShipDelete = null!;
    public ClipPlayer AnimatorShipDelete = null!;

    private float _trashHoldCounter;

    public event Action? BtnGaragePressed;

    public event Action? BtnRacePressed;

    /// <summary>
    /// The values are indexes into Tabs, so the order here must match that array. None is 5, beyond
    /// the five tabs, and so marks none of them.
    /// </summary>
    public enum Tab
    {
        Profile,
        Garage,
        Home,
        Race,
        Shop,
        None,
        End,
    }

    public enum MiddleButtonKind
    {
        Home,
        QuickBuy,
        Trash,
        None,
    }

    public Tab ActiveTab { get; private set; } = Tab.Home;

    public MiddleButtonKind DesiredMiddleButton
    {
        get
        {
            // The hold is checked first: the drop has ended the drag, and without it the trash can
            // would give way to another button at once.
            if (_trashHoldCounter > 0)
                return MiddleButtonKind.Trash;
            // Away from the home tab the way home wins, even over a drag.
            if (ActiveTab != Tab.Home)
                return MiddleButtonKind.Home;
            return MergeManager.Instance.OrNone() is { Dragging: true } ? MiddleButtonKind.Trash : MiddleButtonKind.QuickBuy;
        }
    }

    public SceneObject GameObjectHomeButton => HomeButton.Object;

    public Transform TransFtueGarageBtnCentre => Tabs[(int)Tab.Garage].Transform;

    public Transform TransFtueRaceBtnCentre => Tabs[(int)Tab.Race].Transform;

    public Transform TransPremiumStoreBtnCentre => Tabs[(int)Tab.Shop].Transform;

    public Transform TransPilotProfileBtn => Tabs[(int)Tab.Profile].Transform;

    public Transform TransFtueProfileBtnCentre => TransPilotProfileBtn;

    /// <summary>Only marks the tab.</summary>
    public void SetActiveTab(Tab tab) => ActiveTab = tab;

    public void OnBtnProfile() => Open(Tab.Profile);

    public void OnBtnGarage() => Open(Tab.Garage, BtnGaragePressed);

    public void OnBtnRace() => Open(Tab.Race, BtnRacePressed);

    public void OnBtnShop() => Open(Tab.Shop);

    /// <summary>A dragged ship was dropped on the trash can.</summary>
    public void OnTrashCanDrop()
    {
        // No grid or no dragged slot means there is nothing to delete.
        if (IsInputBlocked || MergeManager.Instance.OrNone()?.DraggedSlot.OrNone() is not { } dragged)
            return;
        // A full slot can be emptied at any time, one whose ship is in play only under AutoDeploy.
        // In other states the drop does nothing.
        if (dragged.State != MergeSlotState.Full && !(dragged.State == MergeSlotState.InPlay && GameData.Instance.AutoDeploy))
            return;
        dragged.ResetToEmpty();
        _trashHoldCounter = TrashHoldSeconds;
        GameObjectShipDelete.SetActive(true);
        AnimatorShipDelete.RewindAndPlay();
        SoundFacade.Instance.OrNone()?.PlayOneShotSFX(GlobalDefines.AudioGroupGuiOpenCrate);
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        CountRaces();
    }

    protected override void OnNewScreensRegistered()
    {
        base.OnNewScreensRegistered();
        foreach (var tab in Tabs)
            tab.ShowRank();
        CountRacesSinceHub();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        // Hides a delete animation that may be left from the last time the panel was shown.
        GameObjectShipDelete.SetActive(false);
        // OnUpdate passes one frame's time, this the largest there is, so the fades have no time
        // left to run and the right button is there from the start.
        ShowMiddleButton(seconds: float.MaxValue);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        for (int i = 0; i < Tabs.Length; i++)
            Tabs[i].Refresh(isActive: i == (int)ActiveTab);
        // Runs before the hold is shortened and before UpdateQuickBuyButton, which multiplies the
        // quick buy button's scale for its bounce.
        ShowMiddleButton(Clock.Delta);
        // Unscaled time lets the hold run out even while game time is slowed or stopped.
        _trashHoldCounter = MathF.Max(0, _trashHoldCounter - Clock.UnscaledDelta);
        UpdateQuickBuyButton();
    }

    private void Open(Tab tab, Action? pressed = null)
    {
        if (IsInputBlocked || tab == ActiveTab)
            return;
        // The tab is marked before listeners are told, so they already see the new one. The screen
        // opens last.
        SetActiveTab(tab);
        pressed.Raise();
        Tabs[(int)tab].Opens.Show();
    }

    private void ShowMiddleButton(float seconds)
    {
        // Read once, so that the three fades agree and at most one button fades in.
        var desired = DesiredMiddleButton;
        HomeButton.Fade(desired == MiddleButtonKind.Home, seconds);
        QuickBuyButton.Fade(desired == MiddleButtonKind.QuickBuy, seconds);
        TrashButton.Fade(desired == MiddleButtonKind.Trash, seconds);
    }
}
