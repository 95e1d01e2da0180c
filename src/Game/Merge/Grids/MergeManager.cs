using GameDefines;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>The merge grid of the hub: shows the slots of one track after the other.</summary>
public sealed partial class MergeManager : Component
{
    private static MergeManager? _instance;

    public MergeSlot[] _mergeSlots = [];
    public InterfaceRect _rectTransMergeGrid = null!;

    private MergeSlot? _draggedSlot;
    private MergeGrid? _grid;

    static MergeManager() =>
        StaticState.OnReset(() =>
        {
            _instance = null;
            _OnWillUnloadGrid = _OnGridLoaded = null;
            _crateGiftsDisabledRequests.Clear();
        });

    public static event Action<eTrackID>? _OnWillUnloadGrid;

    public static event Action<eTrackID>? _OnGridLoaded;

    public static MergeManager? _pInstance => _instance.OrNone();

    public bool _pIsAGridLoaded => _grid is not null;

    public eTrackID _pCurrentlyLoadedGrid { get; private set; }

    /// <summary>What can be built here.</summary>
    public eShipClass _pShipClassForCurrentGrid { get; private set; }

    /// <summary>Whose ship is under the player's finger.</summary>
    public MergeSlot? _pDraggedSlot
    {
        get => _draggedSlot.OrNone();
        internal set => _draggedSlot = value;
    }

    public bool _pDragging => _draggedSlot;

    /// <summary>The player comes to a track's grid, or back to it from a menu.</summary>
    public void OnShow(eTrackID gridID)
    {
        if (_pIsAGridLoaded)
            _OnWillUnloadGrid.Raise(_pCurrentlyLoadedGrid);
        _grid = MergeGrid.Of(gridID);
        _pCurrentlyLoadedGrid = gridID;
        _pShipClassForCurrentGrid = GameData._pInstance._pTrackData.GetTrack(gridID)!._pMergeModeShipClass;
        _draggedSlot = null;
        for (int i = 0; i < _mergeSlots.Length; i++)
            _mergeSlots[i].Show(this, _grid, i);
        HideLockedSlots();
        StartCrateTimers();
        ControllerOfflineEarnings._pInstance.OnMergeGridSessionStart(gridID);
        _OnGridLoaded.Raise(gridID);
    }

    /// <summary>Lifts all slots over what would cover them.</summary>
    public void SetLayersOfMergeSlotCanvases(int layerId)
    {
        var canvas = _rectTransMergeGrid.Object.GetOrAdd<Canvas>();
        canvas.SortingLayer = layerId;
        canvas.OverridesSorting = true;
    }

    /// <summary>Back into the screen that they are on.</summary>
    public void ResetLayersOfMergeSlotCanvases() => _rectTransMergeGrid.Get<Canvas>().OrNone()?.Destroy();

    protected override void OnCreated()
    {
        _instance = this;
        _timestampOfFirstTimeShown = Clock.RealTime;
        Scenes.ActiveChanged += LeaveGrid;
    }

    protected override void OnUpdate()
    {
        if (!_pIsAGridLoaded)
            return;
        HideLockedSlots();
        DropFreeCrates();
    }

    protected override void OnDestroyed() => Scenes.ActiveChanged -= LeaveGrid;

    /// <summary>The track is gone, and with it the ships that flew there.</summary>
    private void LeaveGrid(Scene from, Scene to)
    {
        if (ControllerOfflineEarnings._pExists)
            ControllerOfflineEarnings._pInstance.OnMergeGridSessionEnd();
    }

    /// <summary>They take no place in the layout.</summary>
    private void HideLockedSlots()
    {
        foreach (var slot in _mergeSlots)
            slot.Object.SetActive(slot._pState != eMergeSlotState.LOCKED);
    }
}
