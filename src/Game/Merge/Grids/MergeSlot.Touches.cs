using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>What the player can do with the slot.</summary>
public sealed partial class MergeSlot
{
    public bool IsDragged => _manager.DraggedSlot == this;

    /// <summary>Whether dropping the dragged ship here would merge it.</summary>
    public bool CanMergeWithDragged() => _manager.DraggedSlot is { } dragged && _grid!.Foresee(dragged._index, _index) == DropKind.Merging;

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
        _manager.DraggedSlot = this;
        if (Rect.ScreenToLocal(pointer.Position, out var finger))
            MoveTo(finger);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (IsDragged && Rect.ScreenToLocal(pointer.Position, out var finger))
            _finger = finger;
    }

    public void OnEndDrag(PointerEvent pointer) => StopDragging();

    public void OnDrop(PointerEvent pointer)
    {
        if (_manager.DraggedSlot is not { } dragged || TakeIn(dragged) != DropKind.Exchanged)
            return;
        dragged.StopDragging();
        dragged.GlideFrom(Rect.LocalToScreen(Vector2.Zero));
        GlideFrom(pointer.Position);
        if (dragged.IsOccupied)
            dragged.IconScale = SwappedIconScale;
    }

    /// <summary>Takes the ship of another slot, by the player's hand or by the program.</summary>
    public DropKind TakeIn(MergeSlot dropped)
    {
        var ship = MergeableObject;
        var kind = _grid!.Drop(dropped._index, _index);
        switch (kind)
        {
            case DropKind.Refused:
                bool isBestOfAll = dropped.MergeableObject!.ItemLevel == GameData.Instance.ShipData.Ships.Length;
                MergeManager.Refuse(isBestOfAll ? "TEXT_BEST_SHIP_OF_ALL" : "TEXT_TECH_LIMIT_CAP", GameData.Instance.TrackData.GetTrack(Track)!.Name);
                break;
            case DropKind.Exchanged:
                LandBoth();
                Sounds.Play(GlobalDefines.AudioGroupGuiShipMovedToEmptySlot);
                break;
            case DropKind.Merging:
                LandBoth();
                (ShipBeforeMerge, _mergeCounter) = (ship, 0);
                Sounds.Play(GlobalDefines.AudioGroupGuiShipsMerged);
                break;
        }
        return kind;

        void LandBoth()
        {
            TakeShipOffTrack();
            dropped.TakeShipOffTrack();
        }
    }

    private void StopDragging()
    {
        if (!IsDragged)
            return;
        _manager.DraggedSlot = null;
        MoveTo(Vector2.Zero);
    }

    /// <summary>Moves the ship to a place, from where it is drawn now.</summary>
    private void MoveTo(Vector2 place)
    {
        _glide = new Glide(DragPosition - place);
        _finger = place;
    }

    private void GlideFrom(Vector2 screen)
    {
        if (Rect.ScreenToLocal(screen, out var from))
            _glide = new Glide(from);
    }
}
