using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>What a slot holds.</summary>
public readonly record struct MergeSlotContent(ItemId Item, MergeSlotState State)
{
    public static MergeSlotContent Empty => new(ItemId.UNDEFINED, MergeSlotState.Empty);

    public Ship? Ship => GameData.Instance.GetShipData(Item);
}

/// <summary>
/// The fifteen slots of a track. They exist, and earn, even if nothing shows them. Every change is in the save data at once.
/// </summary>
public sealed partial class MergeGrid
{
    public const int NumSlots = 15;
    public const int MinNumUnlockedSlots = 4;

    private static readonly MergeGrid?[] Grids = new MergeGrid?[(int)TrackId.NUM_TRACKS];

    private readonly Saved<int>[] _savedItems;
    private readonly Saved<int>[] _savedStates;
    private readonly MergeSlotContent[] _slots;

    static MergeGrid() => StaticState.OnReset(() => Array.Clear(Grids));

    private MergeGrid(TrackId track)
    {
        Track = track;
        int[] slots = [.. Enumerable.Range(0, NumSlots)];
        _savedItems = Array.ConvertAll(slots, slot => Saved.Int($"MS_IID_{track}_{slot}", (int)ItemId.UNDEFINED));
        _savedStates = Array.ConvertAll(
            slots,
            slot => Saved.Int($"MS_ST_{track}_{slot}", (int)(slot < MinNumUnlockedSlots ? MergeSlotState.Empty : MergeSlotState.Locked))
        );
        _slots = Array.ConvertAll(slots, Load);
    }

    public TrackId Track { get; }

    /// <summary>The lowest ship that is built on this track.</summary>
    public Ship FirstShip =>
        GameData.Instance.ShipData.GetFirstShipInClass(GameData.Instance.TrackData.GetTrack(Track)!.MergeModeShipClass)!;

    public MergeSlotContent this[int slot]
    {
        get => _slots[slot];
        set
        {
            if (_slots[slot] == value)
                return;
            _slots[slot] = value;
            _savedItems[slot].Write((int)value.Item);
            _savedStates[slot].Write((int)value.State);
        }
    }

    public static MergeGrid Of(TrackId track) => Grids[(int)track] ??= new MergeGrid(track);

    /// <summary>Opens the next locked slot on every track.</summary>
    public static void UnlockNextMergeSlot()
    {
        for (var track = TrackId.VEXHOLT; track < TrackId.NUM_TRACKS; track++)
        {
            var grid = Of(track);
            int slot = Array.FindIndex(grid._slots, content => content.State == MergeSlotState.Locked);
            if (slot >= 0)
                grid[slot] = MergeSlotContent.Empty;
        }
    }

    /// <summary>Puts a ship into the first free slot. False when there is none.</summary>
    public bool TryAdd(ItemId ship)
    {
        int slot = Array.FindIndex(_slots, static content => content.State == MergeSlotState.Empty);
        if (slot >= 0)
            this[slot] = new(ship, MergeSlotState.Full);
        return slot >= 0;
    }

    /// <summary>Resets the grid to how a new player finds it.</summary>
    public void Delete()
    {
        for (int slot = 0; slot < _slots.Length; slot++)
        {
            _savedItems[slot].Delete();
            _savedStates[slot].Delete();
            _slots[slot] = Load(slot);
        }
    }

    /// <summary>Makes sure that the grid has a ship to begin with, if need be in place of what lies in the first slot.</summary>
    public void EnsureFirstShip()
    {
        if (!Array.Exists(_slots, content => content.Item == FirstShip.ItemId))
            this[0] = new(FirstShip.ItemId, MergeSlotState.InPlay);
        KnownShips.Unlock(FirstShip.ItemId);
    }

    /// <summary>
    /// Whether the slot's ship is one of the best, of which as many fly as the pilot's rank allows. The others wait for a place.
    /// </summary>
    public bool MayFly(int slot) => HasPlaceAmong(slot, static content => content.State is not MergeSlotState.Crate);

    /// <summary>
    /// Coins per second of the ships, without bonuses on the whole grid. While the player is away the best ships earn, even if they
    /// were just being dragged or merged or lay in a crate: a moment later they would have taken off.
    /// </summary>
    public double GetGoldPerSecond(bool includeNotInPlay, bool isOfflineEarnings)
    {
        bool doBestFly = isOfflineEarnings && GameData.Instance.AutoDeploy;
        double sum = 0;
        for (int slot = 0; slot < _slots.Length; slot++)
        {
            var content = _slots[slot];
            bool doesEarn = doBestFly
                ? content.Item != ItemId.UNDEFINED && HasPlaceAmong(slot, static _ => true)
                : content.State == MergeSlotState.InPlay || (includeNotInPlay && content.State == MergeSlotState.Full);
            if (doesEarn)
                sum += content.Ship!.GetGoldPerSecond(isOfflineEarnings);
        }
        return sum;
    }

    /// <summary>
    /// Coins per second that the ship in the slot earns more than the one that would get its place on the track, without bonuses on the
    /// whole grid.
    /// </summary>
    public double GetLossPerSecond(int slot)
    {
        if (!MayFly(slot))
            return 0;
        double next = 0;
        for (int other = 0; other < _slots.Length; other++)
            if (_slots[other].State == MergeSlotState.Full && !MayFly(other))
                next = Math.Max(next, _slots[other].Ship!.GetGoldPerSecond());
        return Math.Max(0, _slots[slot].Ship!.GetGoldPerSecond() - next);
    }

    /// <summary>
    /// Whether better ships leave this one a place on the track. Of equal ones the one in the earlier slot counts as better.
    /// </summary>
    private bool HasPlaceAmong(int slot, Func<MergeSlotContent, bool> counts)
    {
        int better = 0;
        for (int other = 0; other < _slots.Length; other++)
            if (
                _slots[other].Item != ItemId.UNDEFINED
                && counts(_slots[other])
                && (_slots[other].Item > _slots[slot].Item || (_slots[other].Item == _slots[slot].Item && other < slot))
            )
                better++;
        return better < PilotProgress.MaxShipsInPlay;
    }

    /// <summary>
    /// Loads the models of all ships on the grid, and of those that merging two of them would give. That takes a while, so call it
    /// again and again.
    /// </summary>
    /// <returns>Whether all ships on the grid can fly.</returns>
    public bool PrepareShips()
    {
        bool canAllFly = true;
        foreach (var content in _slots)
        {
            if (content.Ship is not { } ship)
                continue;
            canAllFly &= ship.IsTemplateReady && ship.Template;
            // Asking whether a model is ready has it loaded.
            _ = GameData.Instance.GetShipData(ship.Merge(ship))?.IsTemplateReady;
        }
        return canAllFly;
    }

    /// <summary>
    /// Reads a slot from the save data. It can be used whatever was stored: without a known ship it is empty, and a known ship is
    /// never lost.
    /// </summary>
    private MergeSlotContent Load(int slot)
    {
        var item = (ItemId)_savedItems[slot].Value;
        var state = (MergeSlotState)_savedStates[slot].Value;
        return state == MergeSlotState.Locked ? new(ItemId.UNDEFINED, state)
            : state == MergeSlotState.Empty || !GameData.Instance.ValidateShip(item) ? MergeSlotContent.Empty
            : new(item, Enum.IsDefined(state) ? state : MergeSlotState.Full);
    }
}
