using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Game.Store;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Shell;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>What the player does with the slot.</summary>
public sealed partial class MergeSlot
{
    public bool _pIsDragged => _manager._pDraggedSlot == this;

    /// <summary>Dropping the dragged ship here would merge it.</summary>
    public bool CanMergeWithDragged() =>
        _manager._pDraggedSlot is { _pMergeableObject: { } ship } dragged
        && dragged != this
        && _pIsOccupied
        && !IsBeyondThisGrid(ship)
        && _pMergeableObject!.CanMerge(ship);

    /// <summary>A crate on the ground opens or shows its offer, a ship in play comes back.</summary>
    public void OnPointerClick(PointerEvent pointer)
    {
        if (_pCrate is { _pHasLanded: true } crate)
        {
            if (crate._pType != eCrateType.TIMED)
                OpenCrate();
            else if (!crate._pIsCrateOpenTimerPaused)
                ShowOffer(crate);
        }
        else if (_pState == eMergeSlotState.INPLAY && !GameData._pInstance._pAutoDeploy)
            RecalItem();
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        CompleteMerge();
        if (!_pIsOccupied)
        {
            pointer.Dragged = null;
            return;
        }
        RecalItem();
        _manager._pDraggedSlot = this;
        if (Rect.ScreenToLocal(pointer.Position, out var finger))
            MoveTo(finger);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (_pIsDragged && Rect.ScreenToLocal(pointer.Position, out var finger))
            _finger = finger;
    }

    public void OnEndDrag(PointerEvent pointer) => StopDragging();

    public void OnDrop(PointerEvent pointer)
    {
        if (_manager._pDraggedSlot is not { _pMergeableObject: { } ship } dragged || dragged == this)
            return;
        if (_pState == eMergeSlotState.EMPTY)
            Exchange(dragged, pointer.Position);
        else if (_pIsOccupied)
            TakeIn(dragged, ship, pointer.Position);
    }

    /// <summary>The time of the offer stands still until the player has decided.</summary>
    private void ShowOffer(MergeCrate crate)
    {
        if (ScreenFreeShipUpgrade._pInstance.OrNone() is not { } offer || _pMergeableObject is not { } ship)
            return;
        int level = GameData._pInstance.GetFreeShipUpgradeLevel(ship._pClass, ControllerProgression.GetShipLevelQuickBuy(ship._pClass));
        offer.SetMergeSlot(this);
        offer.SetShips(ship, GameData._pInstance.GetShipData(level)!);
        crate._pIsCrateOpenTimerPaused = Facades<ScreenFacade>.Instance.ShowPopupOverlay(offer);
    }

    /// <summary>No better ship can be built here.</summary>
    private bool IsBeyondThisGrid(Ship ship) => ship._pIsMaxLevelInClass && ship._pClass >= _manager._pShipClassForCurrentGrid;

    private void TakeIn(MergeSlot dragged, Ship ship, Vector2 from)
    {
        if (IsBeyondThisGrid(ship))
        {
            string track = GameData._pInstance._pTrackData.GetTrack(_manager._pCurrentlyLoadedGrid)!._pName;
            ScreenMessagePopup.ShowPopup(string.Format(ScreenBase.Localise("TEXT_TECH_LIMIT_CAP"), track));
            return;
        }
        var result = _pMergeableObject!.Merge(ship);
        if (result != eItemID.UNDEFINED)
        {
            RecalItem();
            dragged.ResetToEmpty();
            StartMerge(result);
        }
        else if (_pState == eMergeSlotState.FULL || GameData._pInstance._pAutoDeploy)
        {
            RecalItem();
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
        PlaySound(GlobalDefines.AUDIOGROUP_GUI_SHIP_MOVED_TO_EMPTY_SLOT);
    }

    private void StopDragging()
    {
        if (!_pIsDragged)
            return;
        _manager._pDraggedSlot = null;
        MoveTo(Vector2.Zero);
    }

    /// <summary>From where the ship is drawn now.</summary>
    private void MoveTo(Vector2 place)
    {
        _glide = new Glide(_pDragPosition - place);
        _finger = place;
    }

    private void GlideFrom(Vector2 screen)
    {
        if (Rect.ScreenToLocal(screen, out var from))
            _glide = new Glide(from);
    }
}
