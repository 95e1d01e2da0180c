using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>The merge grid of the hub. It shows the slots of one track at a time.</summary>
public sealed partial class MergeManager : OneInScene<MergeManager>
{
    public MergeSlot[] MergeSlots = [];

    private MergeSlot? _draggedSlot;
    private MergeGrid? _grid;

    /// <summary>Raised with an explanation when the player tries something that isn't possible.</summary>
    public static event Action<string>? Refused;

    public bool IsAGridLoaded => _grid is not null;

    public TrackId CurrentlyLoadedGrid { get; private set; }

    /// <summary>The class of ships that is built on this track.</summary>
    public ShipClass ShipClassForCurrentGrid { get; private set; }

    /// <summary>The slot whose ship the player is dragging.</summary>
    public MergeSlot? DraggedSlot
    {
        get => _draggedSlot.OrNone();
        internal set => _draggedSlot = value;
    }

    public bool Dragging => _draggedSlot;

    /// <summary>The player holds the key that stops all slots, to look at them.</summary>
    internal bool IsHeldStill { get; private set; }

    /// <summary>Shows a track's grid when the player comes to it, or back to it from a menu.</summary>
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

    /// <summary>Sends the ships to a track that was just loaded. Menus show the track, too, so the grid may be out of sight.</summary>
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
        IsHeldStill = Keys.IsHeld(Key.StopGrid) && !Focus.IsTyping;
        HideLockedSlots();
        DropFreeCrates();
        _grid!.PrepareShips();
    }

    protected override void OnDestroyed() => Scenes.ActiveChanged -= OnSceneChanged;

    /// <summary>
    /// Begins or ends the session on the grid. Races and visits to closed tracks end it; at the printers and in menus it goes on.
    /// </summary>
    private void OnSceneChanged(Scene from, Scene to)
    {
        if (!IsAGridLoaded || !ControllerOfflineEarnings.Exists)
            return;
        if (ControllerGameMode.GameModeIsMerge || ControllerGameMode.Current == ControllerGameMode.GameMode.PrinterRoom)
            ControllerOfflineEarnings.Instance.OnMergeGridSessionStart(CurrentlyLoadedGrid);
        else
            ControllerOfflineEarnings.Instance.OnMergeGridSessionEnd();
    }

    /// <summary>Takes locked slots out of the layout.</summary>
    private void HideLockedSlots()
    {
        foreach (var slot in MergeSlots)
            slot.Object.SetActive(slot.State != MergeSlotState.Locked);
    }
}
