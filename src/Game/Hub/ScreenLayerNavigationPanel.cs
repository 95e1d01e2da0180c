using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data;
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

    /// <summary>By their numbers.</summary>
    public NavigationTab[] _tabs = [];
    public MiddleButton _homeButton = null!;
    public MiddleButton _quickBuyButton = null!;
    public MiddleButton _trashButton = null!;
    public SceneObject _gameObjectShipDelete = null!;
    public ClipPlayer _animatorShipDelete = null!;

    private float _trashHoldCounter;

    public event Action? _OnBtnGaragePressed;

    public event Action? _OnBtnRacePressed;

    public enum eActiveTab
    {
        PROFILE,
        GARAGE,
        HOME,
        RACE,
        SHOP,
        NONE,
        END,
    }

    public enum eMiddleButton
    {
        HOME,
        QUICK_BUY,
        TRASH,
        NONE,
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

    public SceneObject _pGameObjectHomeButton => _homeButton.Object;

    public Transform _pTransFtueGarageBtnCentre => _tabs[(int)eActiveTab.GARAGE].Transform;

    public Transform _pTransFtueRaceBtnCentre => _tabs[(int)eActiveTab.RACE].Transform;

    public Transform _pTransPremiumStoreBtnCentre => _tabs[(int)eActiveTab.SHOP].Transform;

    public Transform _pTransPilotProfileBtn => _tabs[(int)eActiveTab.PROFILE].Transform;

    public Transform _pTransFtueProfileBtnCentre => _pTransPilotProfileBtn;

    /// <summary>Where shards fly to.</summary>
    public Vector2 GetGarageButtonScreenPosition() => Elements.MiddleOf((InterfaceRect)_pTransFtueGarageBtnCentre);

    /// <summary>Only marks the tab.</summary>
    public void SetActiveTab(eActiveTab tab) => _pActiveTab = tab;

    public void OnBtnProfile() => Open(eActiveTab.PROFILE);

    public void OnBtnGarage() => Open(eActiveTab.GARAGE, _OnBtnGaragePressed);

    public void OnBtnRace() => Open(eActiveTab.RACE, _OnBtnRacePressed);

    public void OnBtnShop() => Open(eActiveTab.SHOP);

    /// <summary>A dragged ship was dropped on the trash can.</summary>
    public void OnTrashCanDrop()
    {
        if (_pIsInputBlocked || MergeManager._pInstance.OrNone()?._pDraggedSlot.OrNone() is not { } dragged)
            return;
        if (dragged._pState != eMergeSlotState.FULL && !(dragged._pState == eMergeSlotState.INPLAY && GameData._pInstance._pAutoDeploy))
            return;
        dragged.ResetToEmpty();
        _trashHoldCounter = TrashHoldSeconds;
        _gameObjectShipDelete.SetActive(true);
        _animatorShipDelete.RewindAndPlay();
        SoundFacade._pInstance.OrNone()?.PlayOneShotSFX(GlobalDefines.AUDIOGROUP_GUI_OPEN_CRATE);
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        CountRaces();
    }

    protected override void OnNewScreensRegistered()
    {
        base.OnNewScreensRegistered();
        foreach (var tab in _tabs)
            tab.ShowRank();
        CountRacesSinceHub();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _gameObjectShipDelete.SetActive(false);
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

    private void Open(eActiveTab tab, Action? pressed = null)
    {
        if (_pIsInputBlocked || tab == _pActiveTab)
            return;
        SetActiveTab(tab);
        pressed.Raise();
        _tabs[(int)tab].Opens.Show();
    }

    private void ShowMiddleButton(float seconds)
    {
        var desired = _pDesiredMiddleButton;
        _homeButton.Fade(desired == eMiddleButton.HOME, seconds);
        _quickBuyButton.Fade(desired == eMiddleButton.QUICK_BUY, seconds);
        _trashButton.Fade(desired == eMiddleButton.TRASH, seconds);
    }
}
