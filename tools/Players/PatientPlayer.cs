using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Players;

/// <summary>
/// Somebody who plays as people do: follows the hand, listens, merges and buys ships, flies races to their end, and otherwise tries
/// what can be pressed, or goes back.
/// </summary>
public sealed class PatientPlayer(Hands hands, Surroundings surroundings, Journal journal, Random random)
{
    private const double Pause = 0.4;

    private int _attempts;

    /// <summary>Whether the player goes racing from the hub, and doesn't stay there.</summary>
    public bool WantsRace { get; set; }

    /// <summary>Whether the player also tries buttons that nothing leads to.</summary>
    public bool IsCurious { get; init; } = true;

    /// <summary>How often the player has moved, merged or bought a ship on the hub.</summary>
    public int Deeds { get; private set; }

    private static MergeBoard Board => MergeBoard.Instance!;

    /// <summary>The trash can comes in the place of this button as soon as a ship is dragged.</summary>
    private static InterfaceRect TrashCan => ScreenLayerNavigationPanel.Instance!.BuyShipButton.Rect;

    public void Act()
    {
        if (PointingHand.IsThere)
            FollowHand();
        else if (
            ScreenComicPopup.Instance is { IsShowing: true }
            || (ScreenCharacterPopup.Instance is { IsShowing: true } && ScreenMessagePopup.Instance is not { IsShowing: true })
        )
            Tap(Screen.SafeArea.Centre, "on");
        // On the hub there may always be something to fire.
        else if (surroundings.FindAny<ThumbButton>() is { } shot && (!ScreenStack.IsHubUncovered || random.Next(2) == 0))
            Fire(shot);
        else if (RaceSession.IsRaceInProgress && ScreenMessagePopup.Instance is not { IsShowing: true })
            Fly();
        else if (
            ScreenSelectShips.Instance is { IsShowing: true, Loadout.NextRound: { } round } selection
            && surroundings.FindAny<ScreenSelectShipsToken>() is { } token
        )
            Drag(Elements.MiddleOf(token), Elements.MiddleOf(selection.Slots[round].Rect), "a ship or weapon onto its round");
        else if (!IsCurious && ScreenSelectShips.Instance is { IsShowing: true, Loadout.NextRound: null, ConfirmButton: var confirm })
            TapIfOffered(confirm);
        else if (ScreenStack.IsHubUncovered && !ScreenLayerDusk.IsSignGiven)
            PlayOnHub();
        else if (ScreenStack.IsHubUncovered)
            // Something is about to come, and waits until the hands rest.
            hands.Wait(Pause);
        else
            LookForWayOn();
        hands.Wait(Pause);
    }

    private void FollowHand()
    {
        if (PointingHand.Watch(hands) is not var (from, to))
            return;
        if (from != to)
            Drag(from, to, "as the hand does");
        else
            Tap(to, "what the hand shows");
    }

    /// <summary>Launches when the race begins, and fires.</summary>
    private void Fly()
    {
        if (IsCurious && ++_attempts % 4 == 0 && surroundings.FindRarest() is { } button)
            Tap(button);
        else
            hands.Wait(Pause);
    }

    private void Fire(InterfaceRect shot)
    {
        const double longestHold = 2;
        journal.Note($"hold {shot.Object.Path}");
        hands.MoveTo(Elements.MiddleOf(shot));
        hands.Hold(true);
        hands.Wait(++_attempts % 3 * longestHold / 2);
        hands.Hold(false);
    }

    private void PlayOnHub()
    {
        if (WantsRace && Elements.Find("Tab RACE_AREA") is { } races && Features.IsOpen(Feature.RACE_AREA) && Elements.CanReach(races))
            Tap(races);
        else if (HubTurn.Pair is var (one, other))
            Move(one, other.Rect);
        else if (HubTurn.Crate is { } crate)
            Tap(crate.Rect);
        else if (++_attempts % 2 == 0 && HubTurn.BuyButton is { } buy)
            Tap(buy.Rect);
        else
            MoveWorst();
    }

    /// <summary>Moves the worst ship to any slot, or throws it away if there is no room for a better one.</summary>
    private void MoveWorst()
    {
        var slots = Array.FindAll(Board.MergeSlots, static slot => slot.State != MergeSlotState.Locked && Elements.CanReach(slot.Rect));
        if (slots.Where(static slot => slot.IsOccupied).MinBy(static slot => slot.MergeableObject!.Number) is { } worst)
            Move(
                worst,
                worst.MergeableObject!.IsBestInClass && !Board.IsThereFreeMergeSlot() ? TrashCan : random.GetItems(slots, 1)[0].Rect
            );
    }

    private void Move(MergeSlot ship, InterfaceRect target)
    {
        var before = ship.MergeableObject;
        Drag(Elements.MiddleOf(ship.Rect), Elements.MiddleOf(target), $"{ship.Name} onto {target.Name}");
        if (ship.MergeableObject != before)
            Deeds++;
    }

    /// <summary>Goes back, and tries a button now and then. Where there are races, somebody who wants one tries more.</summary>
    private void LookForWayOn()
    {
        // Nobody taps the same thing for ever: every few times the player goes back.
        if (
            !IsCurious
            && ++_attempts % 4 > 0
            && Focus.Current is { CanBeUsed: true, Role: not FocusRole.Way } offered
            && Elements.CanReach(offered.Rect)
        )
        {
            if (offered is TextField)
                hands.Press(Key.Confirm);
            else
                Tap(offered.Rect);
            return;
        }
        bool isOnWayToRace =
            WantsRace
            && ScreenStack.IfThere.OrNone()?.CurrentScreen
                is ScreenRaceMenu
                    or ScreenSelectShips
                    or ScreenChampionshipCupSelect
                    or ScreenChampionshipRaceSelect;
        bool hasToChoose = ScreenRewardBoard.Instance is { IsShowing: true };
        // At random, or the player would keep step with a page that comes again and again.
        bool isToTry = (IsCurious || hasToChoose) && random.Next(12) < (isOnWayToRace ? 11 : 4);
        if (isToTry && surroundings.FindRarest() is { } button)
        {
            Tap(button);
            return;
        }
        journal.Note("back");
        hands.Press(Key.Back);
    }

    private void TapIfOffered(Button button)
    {
        if (button.IsInteractable && Elements.CanReach(button.Rect))
            Tap(button.Rect);
    }

    private void Tap(InterfaceRect element) => Tap(Elements.MiddleOf(element), element.Object.Path);

    private void Tap(Vector2 position, string what)
    {
        journal.Note($"tap {what}");
        hands.TapSeen(position);
    }

    private void Drag(Vector2 from, Vector2 to, string what)
    {
        journal.Note($"drag {what}");
        hands.Drag(from, to);
    }
}
