using System.Collections;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>What the player takes from the row or from a round, and where it is dropped.</summary>
public sealed partial class ScreenSelectShips : ScrollingPooledListBase.IOwner
{
    private const float PauseAfterDrop = 0.75f;

    /// <summary>In the player's hand.</summary>
    private int? _held;

    private bool IsHolding => _held is not null;

    public int ElementCount => ElementOf(Loadout.Choice?.Count ?? 0);

    /// <summary>Before all that the player can choose. For three rounds only events tell it: a cup has its class for weeks.</summary>
    internal Ship? BarredShip =>
        Loadout.Phase == SelectionPhase.Ship && (Loadout.Rounds == 1 || ControllerRace.Criterion.Type != RaceCriterion.CriterionType.Open)
            ? Loadout.BarredShip
            : null;

    public void InitialiseElementUI(SceneObject elementUI, int elementIdx) => elementUI.Get<ScreenSelectShipsToken>()!.Show(elementIdx - ElementOf(0));

    public void UninitialiseElementUI(SceneObject elementUI, int elementIdx) { }

    /// <summary>The place of something in the row.</summary>
    internal int ElementOf(int option) => BarredShip is null ? option : option + 1;

    internal bool IsTaken(int option) => option == _held || Loadout.Choice?.IsTaken(option) == true;

    /// <summary>Puts it into the next free round, or in place of what is in the only one. False when it is in one already, or all are full.</summary>
    internal bool Choose(int option)
    {
        if (IsInputBlocked || IsHolding || IsTaken(option) || (Loadout.NextRound ?? (Loadout.Rounds == 1 ? 0 : null)) is not { } round)
            return false;
        Put(option, Slots[round]);
        return true;
    }

    /// <summary>False when the player can't take it now.</summary>
    internal bool Take(int option, PointerEvent pointer)
    {
        if (IsInputBlocked || IsHolding)
            return false;
        _held = option;
        DraggingToken.Take(option, pointer);
        RefreshChoice();
        return true;
    }

    /// <summary>The round loses it, wherever it is dropped.</summary>
    internal bool TakeOut(ScreenSelectShipsSlot slot, PointerEvent pointer)
    {
        if (Loadout.Choice is not { } choice || choice.OptionOf(slot.Round) is not { } option || !Take(option, pointer))
            return false;
        choice.Clear(slot.Round);
        Prompt();
        return true;
    }

    /// <summary>Shows the ship alone; there the player can also paint it.</summary>
    internal void Inspect(Ship ship)
    {
        if (IsInputBlocked || ScreenShipPopup.Instance is not { IsShowing: false } popup)
            return;
        popup.Configure(ship, ControllerShipUpgrades.GetShipLevel(ship.ItemId), showColorSlider: true);
        ShowPopupOverlay(popup, onPopupOverlayEnd: Refresh);
    }

    /// <summary>Also the opponent's.</summary>
    internal void Inspect(OwnedWeapon weapon)
    {
        if (!IsInputBlocked)
            ScreenWeaponPopup.Show(weapon);
    }

    internal void Drag(PointerEvent pointer)
    {
        DraggingToken.Follow(pointer);
        foreach (var slot in Slots)
            slot.IsHovered = slot.Rect.ContainsScreenPoint(pointer.Position);
    }

    internal void DropOn(ScreenSelectShipsSlot slot)
    {
        if (_held is not { } option)
            return;
        _held = null;
        DraggingToken.Hide();
        Put(option, slot);
    }

    private void Put(int option, ScreenSelectShipsSlot slot)
    {
        Loadout.Choice!.Put(option, slot.Round);
        PlayDrop(slot);
        slot.ShowNew();
        RefreshChoice();
        PromptAfter(Pause());

        static IEnumerator Pause()
        {
            yield return Wait.RealSeconds(PauseAfterDrop);
        }
    }

    /// <summary>After a drop on a round there is nothing left to end.</summary>
    internal void EndDrag()
    {
        foreach (var slot in Slots)
            slot.IsHovered = false;
        if (!IsHolding)
            return;
        _held = null;
        DraggingToken.FadeOut();
        RefreshChoice();
    }

    /// <summary>It slams down, and the team or the weapon announces itself.</summary>
    private static void PlayDrop(ScreenSelectShipsSlot slot)
    {
        HapticManager.DoHaptic(HapticType.MediumImpact);
        if (!SoundFacade.Exists)
            return;
        SoundFacade.Instance.PlayOneShotSFX(GlobalDefines.AudioGroupGuiShipSelectTokenPlace);
        SoundFacade.Instance.PlayOneShotSFX(
            slot.Phase == SelectionPhase.Ship
                ? GlobalDefines.GetTeamNameVOSoundGroupId(slot.Ship!.Team)
                : GlobalDefines.GetWeaponVOSoundGroupId(slot.Weapon!.Type)
        );
    }
}
