using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>What the player can do with the slot.</summary>
public sealed partial class MergeSlot
{
    public bool IsDragged => _board.DraggedSlot == this;

    /// <summary>The place just above the ship, in the window's pixels, while the player holds it.</summary>
    public Vector3 PointAboveShip => Transform.ToWorldPoint(new Vector3(DragPosition + new Vector2(0, 0.75f * Rect.Height), 0));

    /// <summary>Coins per second that are gone if the ship is scrapped.</summary>
    public double LossPerSecond => Earnings.GetLossPerSecond(Track, _index);

    /// <summary>Whether the dragged ship could be merged with the one that lies here, be it only on another track.</summary>
    public bool CanMergeWithDragged() =>
        _board.DraggedSlot is { } dragged && dragged != this && IsOccupied && MergeableObject!.CanMerge(dragged.MergeableObject);

    /// <summary>Opens a crate or shows its offer, or calls a ship back from the track.</summary>
    public void OnPointerClick(PointerEvent pointer)
    {
        if (Crate is { HasLanded: true } crate)
        {
            if (crate.Type != CrateType.TIMED)
                OpenCrate();
            else if (!crate.IsCrateOpenTimerPaused)
                OfferTapped.Raise(this);
        }
        else if (State == MergeSlotState.InPlay && !GameData.Instance.AutoDeploy)
            CallShipBack();
    }

    /// <summary>
    /// Begins to drag the ship. Without one the gesture counts as a tap, so that a quick finger that slips off a crate still opens
    /// it.
    /// </summary>
    public void OnBeginDrag(PointerEvent pointer)
    {
        CompleteMerge();
        if (!IsOccupied)
        {
            pointer.Dragged = null;
            OnPointerClick(pointer);
            return;
        }
        CallShipBack();
        _board.DraggedSlot = this;
        PutAt(pointer.Position);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (IsDragged)
            PutAt(pointer.Position);
    }

    public void OnEndDrag(PointerEvent pointer) => StopDragging();

    public void OnDrop(PointerEvent pointer)
    {
        if (_board.DraggedSlot is not { } dragged)
            return;
        var kind = TakeIn(dragged);
        pointer.IsRefused = kind is DropKind.None or DropKind.Refused;
        if (kind != DropKind.Exchanged)
            return;
        PutAt(pointer.Position);
        if (dragged.IsOccupied)
            dragged.IconScale = NewIconScale;
    }

    /// <summary>Takes the ship of another slot, by the player's hand or by the program.</summary>
    public DropKind TakeIn(MergeSlot dropped)
    {
        var ship = MergeableObject;
        var kind = _grid!.Drop(dropped._index, _index);
        switch (kind)
        {
            case DropKind.Refused:
                MergeBoard.Refuse(
                    Track == TrackId.NUM_TRACKS - 1 ? "TEXT_TECH_LIMIT_LAST" : "TEXT_TECH_LIMIT_CAP",
                    GameData.Instance.TrackData.GetTrack(Track)!.Name
                );
                break;
            case DropKind.Exchanged:
                LandBoth();
                Sounds.Play(SoundGroups.GuiShipMovedToEmptySlot);
                break;
            case DropKind.Merging:
                LandBoth();
                Sounds.Play(SoundGroups.GuiShipsMerged);
                if (MergeBoard.AreMergesPlain)
                {
                    _grid.EndMerge(_index, isShown: false);
                    IsNews = true;
                    break;
                }
                (ShipBeforeMerge, _mergeCounter) = (ship, 0);
                MergeStarted.Raise(this);
                break;
        }
        return kind;

        void LandBoth()
        {
            RecallItem();
            dropped.RecallItem();
        }
    }

    private void StopDragging()
    {
        if (IsDragged)
            _board.DraggedSlot = null;
    }

    /// <summary>Draws the ship at a place of the window. Unless the player holds it, it goes back to its slot from there.</summary>
    private void PutAt(Vector2 screen)
    {
        if (Rect.ScreenToLocal(screen, out var place))
            DragPosition = place;
    }
}
