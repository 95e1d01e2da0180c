using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>The merge grid of the hub: shows the slots of one track after the other.</summary>
public sealed partial class MergeManager : OneInScene<MergeManager>
{
    public MergeSlot[] MergeSlots = [];

    private MergeSlot? _draggedSlot;
    private MergeGrid? _grid;

    /// <summary>What the player tried doesn't go: why, in words.</summary>
    public static event Action<string>? Refused;

    public bool IsAGridLoaded => _grid is not null;

    public TrackId CurrentlyLoadedGrid { get; private set; }

    /// <summary>What can be built here.</summary>
    public ShipClass ShipClassForCurrentGrid { get; private set; }

    /// <summary>Whose ship is under the player's finger.</summary>
    public MergeSlot? DraggedSlot
    {
        get => _draggedSlot.OrNone();
        internal set => _draggedSlot = value;
    }

    public bool Dragging => _draggedSlot;

    /// <summary>The player comes to a track's grid, or back to it from a menu.</summary>
    public void OnShow(TrackId gridId)
    {
        _grid = MergeGrid.Of(gridId);
        CurrentlyLoadedGrid = gridId;
        ShipClassForCurrentGrid = GameData.Instance.TrackData.GetTrack(gridId)!.MergeModeShipClass;
        _draggedSlot = null;
        for (int i = 0; i < MergeSlots.Length; i++)
            MergeSlots[i].Show(this, _grid, i);
        HideLockedSlots();
        StartCrateTimers();
        ControllerOfflineEarnings.Instance.OnMergeGridSessionStart(gridId);
    }

    /// <summary>Onto a track that was just loaded. Menus show it, too, and the player may come back to one of them.</summary>
    public void LaunchShips()
    {
        if (IsAGridLoaded)
            Array.ForEach(MergeSlots, static slot => slot.LaunchMissingShip());
    }

    internal static void Refuse(string key, params string[] values) =>
        Refused.Raise(string.Format(LocalisationFacade.Instance.GetString(key), values));

    protected override void OnCreated()
    {
        base.OnCreated();
        _timestampOfFirstTimeShown = Clock.RealTime;
        Scenes.ActiveChanged += OnSceneChanged;
    }

    protected override void OnUpdate()
    {
        if (!IsAGridLoaded)
            return;
        HideLockedSlots();
        DropFreeCrates();
        _grid!.PrepareShips();
    }

    protected override void OnDestroyed() => Scenes.ActiveChanged -= OnSceneChanged;

    /// <summary>Races and looks at closed tracks lead away from the grid. It earns on at the printers and in the menus, also in those after a race.</summary>
    private void OnSceneChanged(Scene from, Scene to)
    {
        if (!IsAGridLoaded || !ControllerOfflineEarnings.Exists)
            return;
        if (ControllerGameMode.GameModeIsMerge || ControllerGameMode.Current == ControllerGameMode.GameMode.PrinterRoom)
            ControllerOfflineEarnings.Instance.OnMergeGridSessionStart(CurrentlyLoadedGrid);
        else
            ControllerOfflineEarnings.Instance.OnMergeGridSessionEnd();
    }

    /// <summary>They take no place in the layout.</summary>
    private void HideLockedSlots()
    {
        foreach (var slot in MergeSlots)
            slot.Object.SetActive(slot.State != MergeSlotState.Locked);
    }
}
