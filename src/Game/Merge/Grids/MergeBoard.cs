using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>The merge grid of the hub. It shows the slots of one track at a time.</summary>
public sealed partial class MergeBoard : OneInScene<MergeBoard>
{
    public MergeSlot[] MergeSlots = [];

    private static readonly BooleanStateRequests _plainMerges = new("Plain merges");

    private MergeSlot? _draggedSlot;
    private MergeGrid? _grid;

    static MergeBoard() => StaticState.OnReset(static () => IsHeldStill = false);

    /// <summary>Raised with an explanation when the player tries something that isn't possible.</summary>
    public static event Action<string>? Refused;

    /// <summary>Raised before another grid, or the same one once more, takes the place of the loaded one.</summary>
    public static event Action<TrackId>? WillUnloadGrid;

    public static event Action<TrackId>? GridLoaded;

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

    /// <summary>Stops all slots, for developers who want to look at them.</summary>
    public static bool IsHeldStill { get; set; }

    /// <summary>Merges give their ship at once, without animation and experience.</summary>
    internal static bool AreMergesPlain => _plainMerges.IsOn;

    /// <summary>Keeps merges plain while any requester wants that, because the player is being shown something greater.</summary>
    public static void RequestPlainMerges(bool wantPlain, object requester) => _plainMerges.RequestState(wantPlain, requester);

    /// <summary>Shows a track's grid when the player comes to it, or back to it from a menu.</summary>
    public void OnShow(TrackId gridId)
    {
        if (IsAGridLoaded)
            WillUnloadGrid.Raise(CurrentlyLoadedGrid);
        _draggedSlot = null;
        var grid = MergeGrid.Of(gridId);
        Array.ForEach(MergeSlots, slot => slot.Show(this, grid));
        _grid = grid;
        CurrentlyLoadedGrid = gridId;
        ShipClassForCurrentGrid = GameData.Instance.TrackData.GetTrack(gridId)!.MergeModeShipClass;
        HideLockedSlots();
        StartCrateTimers();
        GridLoaded.Raise(gridId);
    }

    /// <summary>Sends the ships to a track that was just loaded. Menus show the track, too, so the grid may be out of sight.</summary>
    public void LaunchShips()
    {
        if (IsAGridLoaded)
            Array.ForEach(MergeSlots, static slot => slot.LaunchMissingShip());
    }

    internal static void Refuse(string key, params string[] values) =>
        Refused.Raise(string.Format(LocalisedTexts.Instance.GetString(key), values));

    protected override void OnCreated()
    {
        base.OnCreated();
        _timestampOfFirstTimeShown = Clock.RealTime;
    }

    protected override void OnUpdate()
    {
        if (!IsAGridLoaded)
            return;
        HideLockedSlots();
        DropFreeCrates();
        _grid!.PrepareShips();
    }

    /// <summary>Takes locked slots out of the layout.</summary>
    private void HideLockedSlots()
    {
        foreach (var slot in MergeSlots)
            slot.Object.SetActive(slot.State != MergeSlotState.Locked);
    }
}
