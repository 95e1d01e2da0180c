using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>What happens when a ship is dropped onto a slot.</summary>
public enum DropKind
{
    /// <summary>The ship stays in its slot.</summary>
    None,

    /// <summary>The ship stays in its slot, since this track builds no better one.</summary>
    Refused,

    /// <summary>The two slots exchange what they hold.</summary>
    Exchanged,

    /// <summary>Both ships become one, which is there when the merge is completed.</summary>
    Merging,
}

/// <summary>The rules of merging.</summary>
public sealed partial class MergeGrid
{
    private const int XpPerMerge = 5;

    /// <summary>Drops a ship onto a slot. Ships that were flying are on the ground afterwards.</summary>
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

    /// <summary>Gives the player the new ship together with the experience for the merge.</summary>
    /// <param name="place">Where the player sees the merge, in window pixels.</param>
    public void CompleteMerge(int slot, Vector2 place)
    {
        EndMerge(slot, isShown: true);
        Rewards.Give(RewardKind.Xp, XpPerMerge, RewardSource.MERGE, place, InitialImpulse.Small);
    }

    /// <summary>Gives the player the new ship alone.</summary>
    /// <param name="isShown">Whether the first ship of its kind is celebrated.</param>
    public void EndMerge(int slot, bool isShown)
    {
        this[slot] = this[slot] with { State = MergeSlotState.Full };
        KnownShips.Unlock(this[slot].Item, isShown);
    }

    /// <summary>Puts a crate into a slot, or another ship into the crate that is there. The player may buy this ship from then on.</summary>
    /// <param name="isShown">Whether the first ship of its kind is celebrated.</param>
    public void PutCrate(int slot, Ship ship, bool isShown = false)
    {
        this[slot] = new(ship.ItemId, MergeSlotState.Crate);
        KnownShips.Unlock(ship.ItemId, isShown);
    }

    /// <summary>Replaces a crate by its ship. A timed one vanishes with its ship, since nobody took the offer.</summary>
    public void OpenCrate(int slot, CrateType type) =>
        this[slot] = type == CrateType.TIMED ? MergeSlotContent.Empty : this[slot] with { State = MergeSlotState.Full };

    private DropKind Foresee(int dropped, int onto)
    {
        if (dropped == onto || _slots[dropped].Ship is not { } ship)
            return DropKind.None;
        return _slots[onto].State switch
        {
            MergeSlotState.Empty => DropKind.Exchanged,
            not (MergeSlotState.Full or MergeSlotState.InPlay) => DropKind.None,
            _ when ship.IsBestInClass && ship.Class >= GameData.Instance.TrackData.GetTrack(Track)!.MergeModeShipClass => DropKind.Refused,
            _ when _slots[onto].Ship!.CanMerge(ship) => DropKind.Merging,
            MergeSlotState.InPlay when !GameData.Instance.AutoDeploy => DropKind.None,
            _ => DropKind.Exchanged,
        };
    }

    private static MergeSlotContent Landed(MergeSlotContent content) =>
        content.State == MergeSlotState.InPlay ? content with { State = MergeSlotState.Full } : content;
}
