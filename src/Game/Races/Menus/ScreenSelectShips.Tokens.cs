using System.Collections;
using System.Numerics;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Menus;

/// <summary>The row of ships and weapons, from which the player drags them onto a round, and off it again.</summary>
public sealed partial class ScreenSelectShips : ScrollingPooledListBase.IOwner
{
    /// <summary>Width of what can be seen of a barred ship before the first one that can be chosen.</summary>
    private const float WidthOfPeep = 44;

    /// <summary>Tokens in several rows get no smaller than this share of their usual size.</summary>
    private const float LeastShareOfToken = 0.8f;

    private const float PauseAfterDrop = 0.75f;

    /// <summary>Seconds until something that was dropped hits its place.</summary>
    private const float SlamSeconds = 0.2f;

    /// <summary>Seconds without a touch after which a hand shows how to drag, to players who have never done it.</summary>
    private const float SecondsUntilHint = 1.5f;

    private static readonly Saved<bool> _knowsDragging = Saved.Bool("SSS_DRAGGED");

    /// <summary>Index of what the player is dragging; null for nothing.</summary>
    private int? _held;

    private float _secondsIdle;

    internal bool IsHolding => _held is not null;

    public int ElementCount => TokensBefore + (Loadout.Choice?.Count ?? 0);

    /// <summary>Number of tokens in the row before the first one that can be chosen.</summary>
    private int TokensBefore => BarredShip is null ? 0 : 1;

    /// <summary>
    /// The player's best ship, if the race doesn't admit it. It stands first in the row, as an explanation. For three rounds only
    /// events show it, since a cup keeps the same class for weeks.
    /// </summary>
    public Ship? BarredShip =>
        Loadout.Phase == SelectionPhase.Ship && (Loadout.Rounds == 1 || RaceSession.Current!.Mode == GameModes.GameMode.Event)
            ? Loadout.BarredShip
            : null;

    public void InitialiseElementUI(SceneObject elementUI, int elementIdx) =>
        elementUI.Get<ScreenSelectShipsToken>()!.Show(elementIdx - TokensBefore, "Token");

    public void UninitialiseElementUI(SceneObject elementUI, int elementIdx) { }

    /// <summary>Places the tokens in this many rows.</summary>
    public void ArrangeTokens(int rows)
    {
        Tokens.Lanes = rows;
        FillTokens();
    }

    /// <summary>Shows all tokens anew. In several rows they get a little smaller if that lets all of them stand in sight.</summary>
    private void FillTokens()
    {
        float usual = Tokens.ListElementTemplate!.Rect.Width;
        int columns = Math.Max(1, (ElementCount + Tokens.Lanes - 1) / Tokens.Lanes);
        float room = Tokens.Rect.Width - Tokens.ListPadding.Left - Tokens.ListPadding.Right + Tokens.ListElementSpacing;
        float fitting = room / columns - Tokens.ListElementSpacing;
        Tokens.DestroyAllActiveElementUIs();
        Tokens.SetListElementSize(Tokens.Lanes > 1 && fitting >= usual * LeastShareOfToken ? Math.Min(fitting, usual) : usual);
        Tokens.ManualRefresh();
    }

    /// <summary>
    /// Scrolls to the first ship that can be chosen. For a race of three rounds, the barred one at the start of a single row only peeps in.
    /// </summary>
    private void ShowFirstTokens()
    {
        Tokens.ScrollView.HorizontalPosition = 0;
        if (Loadout.Rounds == 1 || BarredShip is null || Tokens.Lanes > 1)
            return;
        var row = Tokens.ScrollView.Content!;
        float away = Tokens.GetElementPosition(TokensBefore) - Tokens.GetElementPosition(0) - WidthOfPeep;
        row.AnchoredPosition = row.AnchoredPosition with { X = row.AnchoredPosition.X - away };
    }

    /// <summary>Place in the row of something that can be chosen.</summary>
    internal int ElementOf(int option) => TokensBefore + option;

    internal bool IsTaken(int option) => Loadout.Choice?.IsTaken(option) == true;

    /// <summary>Begins to drag something. False while the player can't.</summary>
    internal bool Take(int option, PointerEvent pointer)
    {
        if (IsInputBlocked || IsHolding)
            return false;
        _held = option;
        pointer.Aim = (Slots.Length == 1 ? 0 : Loadout.NextRound) is { } round ? Slots[round] : null;
        DraggingToken.Take(option, pointer);
        return true;
    }

    /// <summary>Begins to drag what a round has. The round loses it, wherever it is dropped.</summary>
    internal bool TakeOut(ScreenSelectShipsSlot slot, PointerEvent pointer)
    {
        if (Loadout.Choice is not { } choice || choice.OptionOf(slot.Round) is not { } option || !Take(option, pointer))
            return false;
        pointer.Aim = null;
        choice.Clear(slot.Round);
        Prompt();
        return true;
    }

    /// <summary>Shows a ship in a popup, where the player can also paint it.</summary>
    internal void Inspect(Ship ship, Action? take)
    {
        if (!IsInputBlocked)
            ScreenShipPopup.Show(ship, take, onClosed: Refresh);
    }

    /// <summary>Shows a weapon in a popup, which may also be the opponent's.</summary>
    internal void Inspect(OwnedWeapon weapon, Action? take = null)
    {
        if (!IsInputBlocked)
            ScreenWeaponPopup.Show(weapon, take);
    }

    /// <summary>
    /// Gives something from the row to the next round that needs it, as if the player had dragged it there. Null while it can't be had or
    /// nothing is needed.
    /// </summary>
    internal Action? WayToTake(int option) =>
        option < 0 || IsTaken(option) || Loadout.NextRound is not { } round
            ? null
            : () =>
            {
                _held = option;
                DropOn(Slots[round]);
            };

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
        _knowsDragging.Value = true;
        DraggingToken.Hide();
        slot.IsHovered = false;
        // What slams into the round reaches over its neighbours.
        slot.Transform.SetAsLastSibling();
        Loadout.Choice!.Put(option, slot.Round);
        StartRoutine(Slam(slot));
        slot.ShowNew();
        RefreshChoice();
        if (Loadout.NextRound is null)
            OfferWhenFree(() => ConfirmButton);
        PromptAfter(Pause());

        static IEnumerator Pause()
        {
            yield return Wait.UnscaledSeconds(PauseAfterDrop);
        }
    }

    /// <summary>Shows the hand that explains dragging. In a lesson, the lesson does that.</summary>
    private void UpdateHint()
    {
        bool isIdle =
            !_knowsDragging.Value
            && !IsTaught
            && PromptedRound is not null
            && !IsHolding
            && !IsInputBlocked
            && ScreenStack.Instance.IsInFront(this);
        float before = _secondsIdle;
        _secondsIdle = isIdle ? before + Clock.UnscaledDelta : 0;
        if (before > SecondsUntilHint && !isIdle)
            ScreenLayerTutorialHand.Withdraw(this);
        else if (before <= SecondsUntilHint && _secondsIdle > SecondsUntilHint && FindFreeToken().OrNone() is { } token)
            ScreenLayerTutorialHand.DoDragAnim(this, token.Transform, Slots[PromptedRound!.Value].NextPlace);
    }

    /// <summary>The first token that the player can take, among those in sight.</summary>
    /// <param name="isInSight">By default that is what a touch would reach.</param>
    internal ScreenSelectShipsToken? FindFreeToken(Predicate<Component>? isInSight = null)
    {
        isInSight ??= static token => Elements.CanReach(token.Rect);
        var free = new List<ScreenSelectShipsToken>();
        Tokens.ForEachActiveElement(
            (view, _) =>
            {
                if (view.Get<ScreenSelectShipsToken>() is { IsBarred: false, IsTaken: false } token && isInSight(token))
                    free.Add(token);
            }
        );
        return free.MinBy(static token => token.Index);
    }

    /// <summary>Ends a drag. If it ended on a round, <see cref="DropOn"/> has done that already.</summary>
    internal void EndDrag()
    {
        foreach (var slot in Slots)
            slot.IsHovered = false;
        if (!IsHolding)
            return;
        _held = null;
        DraggingToken.FadeOut();
    }

    /// <summary>Lets something hit its place, and the speaker name its team or type.</summary>
    private IEnumerator Slam(ScreenSelectShipsSlot slot)
    {
        string voice = slot.Phase == SelectionPhase.Ship ? SoundGroups.VoTeam(slot.Ship!.Team) : SoundGroups.VoWeapon(slot.Weapon!.Type);
        Sounds.Play(SoundGroups.GuiShipSelectTokenPlace);
        yield return Wait.UnscaledSeconds(SlamSeconds);
        if (((InterfaceRect)SlamSparks.Transform.Parent!).ScreenToLocal(Elements.MiddleOf(slot.NextPlace), out var place))
            SlamSparks.Transform.LocalPosition = new Vector3(place, 0);
        SlamSparks.Restart();
        Haptics.DoHaptic(HapticType.MediumImpact);
        Sounds.Play(voice);
    }
}
