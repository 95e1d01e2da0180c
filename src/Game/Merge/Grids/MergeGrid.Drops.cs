using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>What becomes of a ship that is dropped onto a slot.</summary>
public enum DropKind
{
    /// <summary>It stays where it was.</summary>
    None,

    /// <summary>The same, as this track builds no better ship.</summary>
    Refused,

    /// <summary>It goes there, and what was there comes to its own slot.</summary>
    Exchanged,

    /// <summary>Both become one, which is there once the merge is completed.</summary>
    Merging,
}

/// <summary>The rules of merging.</summary>
public sealed partial class MergeGrid
{
    private const int XpPerMerge = 5;

    public DropKind Foresee(int dropped, int onto)
    {
        if (dropped == onto || _slots[dropped].Ship is not { } ship)
            return DropKind.None;
        return _slots[onto].State switch
        {
            MergeSlotState.Empty => DropKind.Exchanged,
            not (MergeSlotState.Full or MergeSlotState.InPlay) => DropKind.None,
            _ when ship.IsMaxLevelInClass && ship.Class >= GameData.Instance.TrackData.GetTrack(Track)!.MergeModeShipClass => DropKind.Refused,
            _ when _slots[onto].Ship!.Merge(ship) != ItemId.UNDEFINED => DropKind.Merging,
            MergeSlotState.InPlay when !GameData.Instance.AutoDeploy => DropKind.None,
            _ => DropKind.Exchanged,
        };
    }

    /// <summary>Ships that flew are on the ground afterwards.</summary>
    public DropKind Drop(int dropped, int onto)
    {
        var kind = Foresee(dropped, onto);
        var (ship, other) = (Landed(_slots[dropped]), Landed(_slots[onto]));
        if (kind == DropKind.Exchanged)
            (this[onto], this[dropped]) = (ship, other);
        else if (kind == DropKind.Merging)
            (this[onto], this[dropped]) = (new(other.Ship!.Merge(ship.Ship!), MergeSlotState.Merging), MergeSlotContent.Empty);
        return kind;
    }

    /// <summary>The ship and what the merge earns come together: neither is ever had without the other.</summary>
    /// <param name="place">Where the player sees it, in window pixels.</param>
    public void CompleteMerge(int slot, Vector2 place)
    {
        this[slot] = this[slot] with { State = MergeSlotState.Full };
        int level = this[slot].Ship!.ItemLevel;
        if (!ControllerProgression.GetShipUnlocked(level))
            ControllerProgression.ShipToReveal = level;
        ControllerProgression.UnlockShip(level);
        Rewards.Give(RewardKind.Xp, XpPerMerge, RewardSource.MERGE, place, InitialImpulse.Small);
    }

    /// <summary>In place of what was in it, if there is a crate already. The player may build the ship from now on.</summary>
    public void PutCrate(int slot, Ship ship)
    {
        this[slot] = new(ship.ItemId, MergeSlotState.Crate);
        ControllerProgression.UnlockShip(ship.ItemLevel);
    }

    /// <summary>Its ship lies open on the grid. A timed one, which was an offer that nobody took, is gone with what was in it.</summary>
    public void OpenCrate(int slot, CrateType type) =>
        this[slot] = type == CrateType.TIMED ? MergeSlotContent.Empty : this[slot] with { State = MergeSlotState.Full };

    private static MergeSlotContent Landed(MergeSlotContent content) => content.State == MergeSlotState.InPlay ? content with { State = MergeSlotState.Full } : content;
}
