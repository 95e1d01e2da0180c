using GameDefines;
using OrvikEngine.SaveData;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>What a slot holds.</summary>
public readonly record struct MergeSlotContent(eItemID Item, eMergeSlotState State)
{
    public static MergeSlotContent Empty => new(eItemID.UNDEFINED, eMergeSlotState.EMPTY);

    public Ship? Ship => GameData._pInstance.GetShipData(Item);
}

/// <summary>
/// The fifteen slots of a track. They are there, and earn, whether or not anybody looks at them; every change is in the
/// save data at once.
/// </summary>
public sealed class MergeGrid
{
    public const int MIN_NUM_UNLOCKED_SLOTS = 4;

    private static readonly MergeGrid?[] Grids = new MergeGrid?[(int)eTrackID.NUM_TRACKS];

    private readonly eTrackID _track;
    private readonly MergeSlotContent[] _slots;

    static MergeGrid() => StaticState.OnReset(() => Array.Clear(Grids));

    private MergeGrid(eTrackID track)
    {
        _track = track;
        _slots = [.. Enumerable.Range(0, GlobalDefines.NUM_MERGE_SLOTS).Select(Load)];
    }

    public MergeSlotContent this[int slot]
    {
        get => _slots[slot];
        set
        {
            if (_slots[slot] == value)
                return;
            _slots[slot] = value;
            SaveDataFacade.SetInt(ItemKey(slot), (int)value.Item);
            SaveDataFacade.SetInt(StateKey(slot), (int)value.State);
        }
    }

    public static MergeGrid Of(eTrackID track) => Grids[(int)track] ??= new MergeGrid(track);

    /// <summary>The next locked slot of every track.</summary>
    public static void UnlockNextMergeSlot()
    {
        for (var track = eTrackID.VEXHOLT; track < eTrackID.NUM_TRACKS; track++)
        {
            var grid = Of(track);
            int slot = Array.FindIndex(grid._slots, content => content.State == eMergeSlotState.LOCKED);
            if (slot >= 0)
                grid[slot] = MergeSlotContent.Empty;
        }
    }

    /// <summary>Coins per second of the ships, without the bonuses that the whole grid gets.</summary>
    public double GetGoldPerSecond(bool includeNotInPlay, bool isOfflineEarnings)
    {
        double sum = 0;
        foreach (var content in _slots)
            if (content.State == eMergeSlotState.INPLAY || (includeNotInPlay && content.State == eMergeSlotState.FULL))
                sum += content.Ship!.GetGoldPerSecond(includeShipLevelUpgrade: true, isOfflineEarnings);
        return sum;
    }

    private string ItemKey(int slot) => $"MS_IID_{_track}_{slot}";

    private string StateKey(int slot) => $"MS_ST_{_track}_{slot}";

    /// <summary>Whatever was stored, the slot can be used: without a known ship it is empty, and a ship is never lost.</summary>
    private MergeSlotContent Load(int slot)
    {
        var item = (eItemID)SaveDataFacade.GetInt(ItemKey(slot), (int)eItemID.UNDEFINED);
        var state = (eMergeSlotState)
            SaveDataFacade.GetInt(
                StateKey(slot),
                (int)(slot < MIN_NUM_UNLOCKED_SLOTS ? eMergeSlotState.EMPTY : eMergeSlotState.LOCKED)
            );
        return state == eMergeSlotState.LOCKED ? new(eItemID.UNDEFINED, state)
            : state == eMergeSlotState.EMPTY || !GameData._pInstance.ValidateShip(item) ? MergeSlotContent.Empty
            : new(item, Enum.IsDefined(state) ? state : eMergeSlotState.FULL);
    }
}
