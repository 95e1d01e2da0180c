using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>What keys do with the focus: arrows and Tab move it, the confirm key and the space bar use what it is on.</summary>
internal static class FocusKeys
{
    /// <summary>Seconds for which the space bar presses nothing after it had another use: the last of many shots may come late.</summary>
    private const double SecondsAfterOtherUse = 1;

    /// <summary>Seconds for which nothing is taken up where a page or a popup has just gone: the key was meant for that.</summary>
    private const double SecondsBeforeTaking = 0.6;

    /// <summary>Seconds for which nothing is taken up where something was just dropped. The player first sees what has become of it.</summary>
    private const double SecondsAfterDrop = 1;

    private static double _lastOtherUse = double.NegativeInfinity;

    static FocusKeys() => StaticState.OnReset(static () => (_lastOtherUse, IsUsing) = (double.NegativeInfinity, false));

    /// <summary>A key has just pressed or taken up something, such as behind somebody who speaks.</summary>
    public static bool IsUsing { get; private set; }

    /// <summary>To be called first in each frame.</summary>
    public static void Begin() => IsUsing = false;

    public static void Take()
    {
        if (Focus.Current is TextField { IsEditing: true } field)
            EndTyping(field);
        else if (FindPressedArrow() is { } edge)
            LetChoose(() => Move(edge));
        else if (LeadsOn(Key.Next) || LeadsOn(Key.Previous))
            LetChoose(() => MoveInOrder(isBack: LeadsOn(Key.Previous)));
        else if (FindPressedPage() is { } way)
            LetChoose(() => Turn(way));
        else if (Keys.IsPressed(Key.Confirm))
            ConfirmUnlessClaimed(Key.Confirm);
        else if (Keys.IsPressed(Key.Space))
            ConfirmUnlessClaimed(Key.Space);
        else if (Keys.IsPressed(Key.Back) && KeyDrag.IsCarrying)
        {
            Focus.PutBack();
            Keys.Consume(Key.Back);
        }
        else
            PressShortcut();
    }

    private static Edge? FindPressedArrow() =>
        LeadsOn(Key.Up) ? Edge.Top
        : LeadsOn(Key.Down) ? Edge.Bottom
        : LeadsOn(Key.Left) ? Edge.Left
        : LeadsOn(Key.Right) ? Edge.Right
        : null;

    private static bool LeadsOn(Key key) => Keys.IsPressed(key) || Keys.IsRepeating && Keys.IsHeld(key);

    private static ListWay? FindPressedPage() =>
        Keys.IsPressed(Key.PageUp) ? ListWay.PageUp
        : Keys.IsPressed(Key.PageDown) ? ListWay.PageDown
        : Keys.IsPressed(Key.First) ? ListWay.ToStart
        : Keys.IsPressed(Key.Last) ? ListWay.ToEnd
        : null;

    private static void EndTyping(TextField field)
    {
        bool movesOn = Keys.IsPressed(Key.Next) || Keys.IsPressed(Key.Previous);
        bool movesDown = Keys.IsPressed(Key.Down);
        if (!movesOn && !movesDown && !Keys.IsPressed(Key.Confirm) && !Keys.IsPressed(Key.Back))
            return;
        field.StopEditing();
        // The caret has marked the place already, so the first key leads on.
        if (movesOn || movesDown)
            Focus.Show(true);
        if (movesOn)
            LetChoose(() => MoveInOrder(isBack: Keys.IsPressed(Key.Previous)));
        else if (movesDown)
            LetChoose(() => Move(Edge.Bottom));
        else if (!field.IsWholePage)
            Keys.Consume(Key.Back);
    }

    /// <summary>
    /// Lets a key that somebody else answers do only that. The confirm key leads on where somebody speaks, and presses what the player has
    /// chosen with an arrow, as long as that is marked.
    /// </summary>
    private static void ConfirmUnlessClaimed(Key key)
    {
        double now = Clock.SeenTime;
        if (Focus.IsClaimed(key))
        {
            if (key != Key.Confirm || (Focus.FindMarked() is null && !Focus.IsSpokenTo))
            {
                _lastOtherUse = now;
                return;
            }
            Keys.Consume(key);
        }
        if (key == Key.Confirm || now > _lastOtherUse + SecondsAfterOtherUse)
            Confirm(key);
    }

    /// <summary>
    /// Uses the chosen control. Without one, or if that is scrolled away, the key uses the only control there is, or marks one that it can use,
    /// where the choice begins. A page that can be tapped anywhere gets no mark, and the ways to other pages are never taken by themselves. One
    /// that the player is shown, such as by a lesson, is marked.
    /// </summary>
    private static void Confirm(Key key)
    {
        if (
            Focus.Current is { } current
            && FocusSearch.IsInSight(current)
            && (Focus.IsShown || (Focus.IsOffered && (current.CanBeUsed || current.KeepsItsStep)))
        )
        {
            Focus.Show(true);
            Use(current, key);
            return;
        }
        var inReach = Focus.Controls.FindAll(static control =>
            control.CanBeUsed && control.Role != FocusRole.Way && FocusSearch.CanReach(control)
        );
        if (inReach.Count == 0)
        {
            if (FocusLight.FindTarget(Focus.Controls) is { } lit)
            {
                Focus.Current = lit;
                Focus.Show(true);
            }
            return;
        }
        if (inReach is not [var only] || !FocusSearch.FillsWindow(only))
        {
            if (Focus.Current is not { CanBeUsed: true } start || !FocusSearch.IsInSight(start))
                Focus.Current = Focus.FindStart(static _ => true) ?? FocusSearch.FindFirst(Focus.Controls);
            Focus.Show(true);
        }
        if (inReach is [var single] && FocusSearch.IsInSight(single))
            Use(single, key);
    }

    private static void Use(Control control, Key key)
    {
        // The focus was led on to something that only wants to be pressed.
        if (control is not FocusSpot && !KeyDrag.IsDropTarget(control))
            KeyDrag.PutBack();
        bool isDone = KeyDrag.IsCarrying ? Drop(control) : TakeUp(control, key);
        if (!isDone)
            Press(control, key, Focus.LastOffer);
    }

    /// <summary>Drops what is in hand. False if it was let go where it had been taken up: that was only a press.</summary>
    private static bool Drop(Control control)
    {
        bool belongsHere = KeyDrag.Aim.Exists();
        var (origin, isBack) = KeyDrag.Drop(control);
        if (origin.OrNone() is not { } from)
            return true;
        // The can for scrap goes as soon as it has got something, and the focus comes back here.
        FocusMemory.Cover(from, isChosen: true);
        if (isBack)
        {
            Focus.ReturnTo(from);
        }
        else
        {
            // Something else lies here now, which one press too many doesn't take up.
            control.ChangeMeaning();
            // Unless the drop itself has led the player on.
            if (belongsHere && Focus.Current == control)
                Focus.ReturnTo(FocusSearch.FindSuccessor(Focus.Controls, from));
        }
        return from != control || KeyDrag.IsDropTarget(control);
    }

    /// <summary>Takes the control's element up, unless the player can't mean it yet. False if the control only wants to be pressed.</summary>
    private static bool TakeUp(Control control, Key key)
    {
        // The space bar only taps, which tells more about a thing that the confirm key takes up.
        if (!KeyDrag.CanTake(control) || (key == Key.Space && KeyPress.CanPress(control)))
            return false;
        if (
            Clock.SeenTime < control.LastChange + SecondsAfterDrop
            || PressRule.IsTooEarly(control.Object, Elements.MiddleOf(control.Rect), Focus.LastOffer, SecondsBeforeTaking)
        )
            return true;
        if (!KeyDrag.TryTake(control))
            return false;
        IsUsing = true;
        // From here on the arrows lead to where it is dropped.
        Focus.Show(true);
        Focus.Choose(KeyDrag.Aim);
        return true;
    }

    private static void Press(Control control, Key key, double lastOffer = double.NegativeInfinity)
    {
        if (PressRule.IsTooEarly(control.Object, Elements.MiddleOf(control.Rect), lastOffer))
            return;
        IsUsing = !FocusSearch.FillsWindow(control);
        KeyPress.Begin(control, key);
    }

    /// <summary>
    /// Presses the control to which the key belongs, wherever the focus is. Something in hand comes to hang over it first, and a second press
    /// drops it there.
    /// </summary>
    private static void PressShortcut()
    {
        var control = Focus.Controls.Find(static control =>
            control.Shortcut is { } key && Keys.IsPressed(key) && Elements.CanReach(control.Rect)
        );
        if (control is null)
            return;
        if (!KeyDrag.IsCarrying)
            Press(control, control.Shortcut!.Value);
        else if (Focus.Current == control)
            Use(control, control.Shortcut!.Value);
        else if (KeyDrag.IsDropTarget(control))
            LetChoose(() => Focus.Choose(control));
    }

    /// <summary>Lets the player choose. The first key only shows where the choice begins.</summary>
    private static void LetChoose(Action move)
    {
        // A button that can't be used any more still tells where the player has been.
        bool hasStart = Focus.Current is { CanBeUsed: true } start && FocusSearch.CanReach(start);
        bool wasShown = Focus.IsShown;
        var before = Focus.Current;
        Focus.Show(true);
        FocusPage.OnReached();
        if ((!hasStart || wasShown) && Focus.Current is not { HoldsFocus: true })
            move();
        // An arrow that leads nowhere was meant for what lay there before, as the presses around it.
        bool hasMoved = !wasShown || Focus.Current != before;
        Focus.OnChosen(hasMoved);
        if (hasMoved)
            PressRule.EndRow();
    }

    private static void Move(Edge edge)
    {
        bool hasStart = Focus.Current is { } start && FocusSearch.CanReach(start);
        if (hasStart && Focus.Current!.CanBeUsed && Focus.Current.OnArrow(edge))
            return;
        if (Focus.Guide is { } guide)
        {
            guide(edge);
            return;
        }
        var next = hasStart ? FocusArrow.FindNext(Focus.Controls, Focus.Current!, edge) : null;
        if (FocusList.TryScroll(Focus.Controls, Focus.Current, next, edge))
            return;
        if (!hasStart || (!Focus.Current!.CanBeUsed && !Focus.Current.KeepsItsStep))
            next ??= FocusSearch.FindFirst(Focus.Controls);
        Focus.Choose(next);
    }

    private static void MoveInOrder(bool isBack)
    {
        if (Focus.Guide is { } guide)
            guide(isBack ? Edge.Top : Edge.Bottom);
        else
            Focus.Choose(
                Focus.Current is { } from && FocusSearch.CanReach(from)
                    ? FocusSearch.FindInOrder(Focus.Controls, from, isBack)
                    : FocusSearch.FindFirst(Focus.Controls)
            );
    }

    private static void Turn(ListWay way)
    {
        if (Focus.Guide is null)
            FocusList.Turn(Focus.Current, way);
    }
}
