using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// The bar below the hub and the main menus: five tabs, and in the middle what the player needs now. That is the next ship
/// to buy, a trash can while a ship is dragged, or the way home.
/// </summary>
public sealed partial class ScreenLayerNavigationPanel : ScreenBaseProject<ScreenLayerNavigationPanel>
{
    private const float TrashHoldSeconds = 0.4f;

    public NavigationTab[] _tabs = [];
    public MiddleButton _homeButton = null!;
    public MiddleButton _quickBuyButton = null!;
    public MiddleButton _trashButton = null!;
    public ClipPlayer? _animatorShipDelete;

    private float _trashHoldCounter;

    public event Action? _OnBtnHomePressed;

    public enum eActiveTab
    {
        PROFILE,
        GARAGE,
        HOME,
        RACE,
        SHOP,
        NONE,
    }

    public enum eMiddleButton
    {
        HOME,
        QUICK_BUY,
        TRASH,
    }

    public eActiveTab _pActiveTab { get; private set; } = eActiveTab.HOME;

    public eMiddleButton _pDesiredMiddleButton
    {
        get
        {
            if (_trashHoldCounter > 0)
                return eMiddleButton.TRASH;
            if (_pActiveTab != eActiveTab.HOME)
                return eMiddleButton.HOME;
            return MergeManager._pInstance.OrNone() is { _pDragging: true } ? eMiddleButton.TRASH : eMiddleButton.QUICK_BUY;
        }
    }

    /// <summary>Where shards fly to.</summary>
    public Vector2 GetGarageButtonScreenPosition() => Elements.MiddleOf((InterfaceRect)_tabs[(int)eActiveTab.GARAGE].Transform);

    /// <summary>Only marks the tab.</summary>
    public void SetActiveTab(eActiveTab tab) => _pActiveTab = tab;

    public void OnBtnTab(eActiveTab tab)
    {
        if (_pIsInputBlocked || tab == _pActiveTab || !Facades<ScreenFacade>.Instance.ShowScreen(_tabs[(int)tab].Screen, doClearHistory: false))
            return;
        SetActiveTab(tab);
        PlayGuiSound(eGuiSounds.GUI_FORWARD);
    }

    public void OnBtnHome()
    {
        if (_pIsInputBlocked)
            return;
        _OnBtnHomePressed.Raise();
        GoToTopLevelMenu();
    }

    /// <summary>A dragged ship was dropped on the trash can.</summary>
    public void OnTrashCanDrop()
    {
        if (_pIsInputBlocked || MergeManager._pInstance.OrNone()?._pDraggedSlot.OrNone() is not { } dragged)
            return;
        dragged.ResetToEmpty();
        _trashHoldCounter = TrashHoldSeconds;
        if (_animatorShipDelete)
        {
            _animatorShipDelete!.Rewind();
            _animatorShipDelete.Play();
        }
        if (SoundFacade._pExists)
            SoundFacade._pInstance.PlayOneShotSFX(GlobalDefines.AUDIOGROUP_GUI_OPEN_CRATE);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        ShowMiddleButton(seconds: float.MaxValue);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        for (int i = 0; i < _tabs.Length; i++)
            _tabs[i].Refresh(isActive: i == (int)_pActiveTab);
        ShowMiddleButton(Clock.Delta);
        _trashHoldCounter = MathF.Max(0, _trashHoldCounter - Clock.UnscaledDelta);
        UpdateQuickBuyButton();
    }

    private void ShowMiddleButton(float seconds)
    {
        var desired = _pDesiredMiddleButton;
        _homeButton.Fade(desired == eMiddleButton.HOME, seconds);
        _quickBuyButton.Fade(desired == eMiddleButton.QUICK_BUY, seconds);
        _trashButton.Fade(desired == eMiddleButton.TRASH, seconds);
    }
}
