using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>What the player does with the slot.</summary>
public sealed partial class MergeSlot
{
    public bool IsDragged => _manager.DraggedSlot == this;

    /// <summary>Dropping the dragged ship here would merge it.</summary>
    public bool CanMergeWithDragged() =>
        _manager.DraggedSlot is { MergeableObject: { } ship } dragged
        && dragged != this
        && IsOccupied
        && !IsBeyondThisGrid(ship)
        && MergeableObject!.CanMerge(ship);

    /// <summary>A crate on the ground opens or shows its offer, a ship in play comes back.</summary>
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
            RecalculateItem();
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        CompleteMerge();
        if (!IsOccupied)
        {
            pointer.Dragged = null;
            return;
        }
        RecalculateItem();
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
        if (_manager.DraggedSlot is not { MergeableObject: { } ship } dragged || dragged == this)
            return;
        if (State == MergeSlotState.Empty)
            Exchange(dragged, pointer.Position);
        else if (IsOccupied)
            TakeIn(dragged, ship, pointer.Position);
    }

    /// <summary>No better ship can be built here.</summary>
    private bool IsBeyondThisGrid(Ship ship) => ship.IsMaxLevelInClass && ship.Class >= _manager.ShipClassForCurrentGrid;

    private void TakeIn(MergeSlot dragged, Ship ship, Vector2 from)
    {
        if (IsBeyondThisGrid(ship))
        {
            bool isBestOfAll = ship.ItemLevel == GameData.Instance.ShipData.Ships.Length;
            string track = GameData.Instance.TrackData.GetTrack(_manager.CurrentlyLoadedGrid)!.Name;
            MergeManager.Refuse(isBestOfAll ? "TEXT_BEST_SHIP_OF_ALL" : "TEXT_TECH_LIMIT_CAP", track);
            return;
        }
        var result = MergeableObject!.Merge(ship);
        if (result != ItemId.UNDEFINED)
        {
            RecalculateItem();
            dragged.ResetToEmpty();
            StartMerge(result);
        }
        else if (State == MergeSlotState.Full || GameData.Instance.AutoDeploy)
        {
            RecalculateItem();
            Exchange(dragged, from);
        }
    }

    /// <summary>The dragged ship slides into this place, and what was here into its own.</summary>
    private void Exchange(MergeSlot dragged, Vector2 from)
    {
        (Content, dragged.Content) = (dragged.Content, Content);
        dragged.StopDragging();
        dragged.GlideFrom(Rect.LocalToScreen(Vector2.Zero));
        GlideFrom(from);
        PlaySound(GlobalDefines.AudioGroupGuiShipMovedToEmptySlot);
    }

    private void StopDragging()
    {
        if (!IsDragged)
            return;
        _manager.DraggedSlot = null;
        MoveTo(Vector2.Zero);
    }

    /// <summary>From where the ship is drawn now.</summary>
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
