using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Text;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>Lets arrow keys and gamepad choose a control and the confirm key use it. Covered controls can't be reached.</summary>
public static class Focus
{
    /// <summary>Seconds after which the focus looks for something else when its control can't be reached. Much flickers while screens change.</summary>
    private const double Patience = 0.1;

    /// <summary>Seconds for which the space bar presses nothing after it had another use: the last of many shots may come late.</summary>
    private const double SecondsAfterOtherUse = 1;

    /// <summary>Seconds for which nothing is taken up where a page or a popup has just gone: the key was meant for that.</summary>
    private const double SecondsBeforeTaking = 0.6;

    /// <summary>Seconds for which nothing is taken up where something was just dropped. The player first sees what has become of it.</summary>
    private const double SecondsAfterDrop = 1;

    private static readonly List<Control> Controls = [];
    private static readonly List<IKeyOwner> KeyOwners = [];

    private static Control? _current;

    /// <summary>When the focus last came to something else without the player's doing.</summary>
    private static double _lastOffer = double.NegativeInfinity;

    private static Arrival _arrival;

    /// <summary>When the focus was on something, or last looked for it.</summary>
    private static double _lastLook;
    private static double _lastOtherUse;

    static Focus() =>
        StaticState.OnReset(static () =>
        {
            Controls.Clear();
            KeyOwners.Clear();
            _current = null;
            _arrival = Arrival.ByItself;
            _lastOffer = _lastLook = _lastOtherUse = double.NegativeInfinity;
            IsShown = IsUsing = false;
            Guide = null;
        });

    /// <summary>How the focus has come to its control.</summary>
    private enum Arrival
    {
        ByItself,

        /// <summary>The player was led there, and the confirm key uses it at once, also while nothing is marked.</summary>
        Offered,

        /// <summary>The player has gone there with an arrow.</summary>
        Chosen,
    }

    public static Control? Current
    {
        get => _current.OrNone();
        set
        {
            if (ReferenceEquals(_current, value))
                return;
            _current = value;
            _arrival = Arrival.ByItself;
            if (value is null)
                FocusMemory.Leave();
            else
                FocusMemory.Enter(value);
            if (value is TextField { IsWholePage: true } text)
                text.EditAll();
            InterfaceSystem.MarkChanged();
        }
    }

    /// <summary>The player uses keys, so the current control is marked.</summary>
    public static bool IsShown { get; private set; }

    /// <summary>Leads from the current control to the next by rules of its own, instead of by distance.</summary>
    public static Action<Edge>? Guide { get; set; }

    /// <summary>The player edits a text, so letters are no commands.</summary>
    public static bool IsTyping => Current is TextField { IsEditing: true };

    /// <summary>The player has taken something up with the confirm key and hasn't dropped it yet.</summary>
    public static bool IsCarrying => KeyDrag.IsCarrying;

    /// <summary>The player has just fired: the space bar was for somebody who answers it by itself.</summary>
    public static bool IsFiring => Keys.IsPressed(Key.Space) && IsClaimed(Key.Space);

    /// <summary>A key has just pressed or taken up something, such as behind somebody who speaks.</summary>
    public static bool IsUsing { get; private set; }

    /// <summary>A key is still down on what it presses, which counts when it is let go.</summary>
    public static bool IsPressing => KeyPress.IsHeld;

    /// <summary>The confirm key would use something in the place that the player is shown.</summary>
    public static bool IsInLight => FocusLight.HasFocus;

    /// <summary>The player has gone on from the place that is shown, and wasn't only too quick for the focus to get there.</summary>
    public static bool HasLeftLight => FocusLight.IsLeft;

    /// <summary>
    /// Makes the confirm key use this control until the player chooses another. Nothing is marked for somebody with a mouse.
    /// </summary>
    public static void Offer(Control control)
    {
        LeadTo(control);
        if (_arrival != Arrival.Chosen)
            _arrival = Arrival.Offered;
        if (IsInLight && !FocusSearch.FillsWindow(control))
            FocusLight.OnReached();
    }

    /// <summary>
    /// Draws the focus to a place that the player is shown, as soon as nobody speaks to the player and something there can be used. From there
    /// only an arrow key leads away.
    /// </summary>
    /// <param name="light">What is shown; null if nothing is shown any more.</param>
    /// <param name="aim">What is meant, if more than that is to be seen there.</param>
    public static void DrawTo(InterfaceRect? light, InterfaceRect? aim = null) => FocusLight.Show(light, aim);

    /// <summary>
    /// A page makes room for another. Once that has come, the focus leaves the bars that both have, and goes on to what the page is there for.
    /// </summary>
    public static void LeavePage() => FocusPage.Leave();

    /// <summary>The next page has come.</summary>
    public static void EnterPage() => FocusPage.Enter();

    public static void Add(IKeyOwner owner) => KeyOwners.Add(owner);

    public static void Remove(IKeyOwner owner) => KeyOwners.Remove(owner);

    internal static void Add(Control control) => Controls.Add(control);

    internal static void Remove(Control control)
    {
        Controls.Remove(control);
        // On another visit nobody is led back to a purchase, or to a bar that many pages have.
        bool isWantedBack = control is { IsOnlyChosen: false, IsNeverFirst: false };
        FocusMemory.Forget(control, evenIfChosen: !isWantedBack);
        if (!ReferenceEquals(_current, control))
            return;
        // Its place is remembered: the same thing may come again at once, or later with its page.
        if (isWantedBack && _arrival == Arrival.Chosen)
            FocusMemory.GoWithPage(control);
        _current = null;
        InterfaceSystem.MarkChanged();
    }

    internal static void OnPressed(SceneObject? pressed)
    {
        Show(false);
        KeyDrag.PutBack();
        FocusMemory.Clear();
        // Keys don't go on from a purchase that was clicked.
        Current = pressed.OrNone()?.Get<Control>() is { IsOnlyChosen: false } control ? control : null;
        _arrival = Arrival.ByItself;
    }

    internal static void Step()
    {
        IsUsing = false;
        KeyPress.Step();
        if (!InterfaceEvents.IsEnabled)
        {
            PutBack();
            return;
        }
        // Who speaks is heard out first.
        if (FocusLight.IsDrawing && !KeyDrag.IsCarrying && !IsSpokenTo && FocusLight.FindTarget(Controls) is { } lit)
        {
            Offer(lit);
            FocusLight.OnReached();
        }
        Choose(FocusList.TakeLanding(Controls));
        if (IsShown && Guide is null)
            StayOnSomething();
        if (Keys.IsAnyPressed || Keys.IsRepeating)
            TakeKeys();
    }

    private static void TakeKeys()
    {
        if (Current is TextField { IsEditing: true } field)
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
            PutBack();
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
            Show(true);
        if (movesOn)
            LetChoose(() => MoveInOrder(isBack: Keys.IsPressed(Key.Previous)));
        else if (movesDown)
            LetChoose(() => Move(Edge.Bottom));
        else if (!field.IsWholePage)
            Keys.Consume(Key.Back);
    }

    /// <summary>Something went with the focus and is put back: the focus returns with it, and doesn't stay on what lay below.</summary>
    private static void PutBack()
    {
        if (KeyDrag.PutBack() is { } origin)
            ReturnTo(origin);
    }

    /// <summary>Marks the control that has the focus, unless something covers it or the player may press anywhere.</summary>
    internal static void Paint(Painter painter)
    {
        if (FindMarked() is { } control)
            FocusRing.Paint(painter, control);
    }

    private static Control? FindMarked() =>
        IsShown
        && Current is { } control
        && FocusSearch.IsInSight(control)
        && !FocusSearch.FillsWindow(control)
        && (_arrival == Arrival.Chosen || !IsClaimed(Key.Confirm))
            ? control
            : null;

    /// <summary>A press anywhere leads on.</summary>
    private static bool IsSpokenTo => Current is { } current && FocusSearch.CanReach(current) && FocusSearch.FillsWindow(current);

    private static bool IsClaimed(Key key) => KeyOwners.Exists(owner => owner.Claims(key));

    /// <summary>
    /// Lets a key that somebody else answers do only that. The confirm key leads on where somebody speaks, and presses what the player has
    /// chosen with an arrow, as long as that is marked.
    /// </summary>
    private static void ConfirmUnlessClaimed(Key key)
    {
        double now = Clock.SeenTime;
        if (IsClaimed(key))
        {
            if (key != Key.Confirm || (FindMarked() is null && !IsSpokenTo))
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
    /// where the choice begins. A page that can be tapped anywhere gets no mark, and the ways to other pages are never taken by themselves.
    /// </summary>
    private static void Confirm(Key key)
    {
        if (
            Current is { } current
            && FocusSearch.IsInSight(current)
            && (IsShown || (_arrival == Arrival.Offered && (current.CanBeUsed || current.KeepsItsStep)))
        )
        {
            Show(true);
            Use(current, key);
            return;
        }
        var inReach = Controls.FindAll(static control => control.CanBeUsed && !control.IsNeverFirst && FocusSearch.CanReach(control));
        if (inReach.Count == 0)
            return;
        if (inReach is not [var only] || !FocusSearch.FillsWindow(only))
        {
            if (Current is not { CanBeUsed: true } start || !FocusSearch.IsInSight(start))
                Current = FindStart(static _ => true) ?? FocusSearch.FindFirst(Controls);
            Show(true);
        }
        if (inReach is [var single] && FocusSearch.IsInSight(single))
            Use(single, key);
    }

    /// <summary>Where the choice begins: in sight, and never with a purchase, which the key could make by mistake.</summary>
    private static Control? FindStart(Predicate<Control> isMeant) =>
        FocusSearch.FindFirst(
            Controls,
            control =>
                !control.IsOnlyChosen
                && (control.IsFirst || KeyPress.CanPress(control) || KeyDrag.CanTake(control))
                && isMeant(control)
                && FocusSearch.IsInSight(control)
        );

    /// <summary>Leads the focus to something else when a popup has come over its control, or that has gone.</summary>
    private static void StayOnSomething()
    {
        double now = Clock.SeenTime;
        bool isOnWay = FocusPage.IsNew && Current is { IsNeverFirst: true };
        if (Current is { } held && FocusSearch.CanReach(held) && !isOnWay)
        {
            FocusMemory.Follow(held);
            _lastLook = now;
        }
        else if (now > _lastLook + Patience)
        {
            _lastLook = now;
            // What is in hand can't be dropped in a popup.
            PutBack();
            if (!FocusPage.IsChanging && !IsClaimed(Key.Confirm) && FindSubstitute(isOnWay) is { } next && FocusSearch.IsSeen(next))
                LeadTo(next);
        }
    }

    /// <summary>Where the focus goes when it has lost its control.</summary>
    /// <param name="isOnWay">It still has one, but only on the way to what a new page is there for.</param>
    private static Control? FindSubstitute(bool isOnWay) =>
        (isOnWay ? FocusMemory.FindCovered(Controls) : FocusMemory.FindAgain(Controls))
        ?? FindStart(static control => !control.IsNeverFirst);

    /// <summary>Brings the focus to a control that the player hasn't chosen, and may not have noticed yet.</summary>
    private static void LeadTo(Control control)
    {
        if (!FocusMemory.IsAt(control))
            _lastOffer = Clock.SeenTime;
        bool isChosen = _arrival == Arrival.Chosen;
        // Where only a lesson has led the player, nobody wants back, nor to what has led to the page.
        if (Current is { } before && before != control && !(before.IsNeverFirst && (!isChosen || FocusPage.IsNew)))
            FocusMemory.Cover(before, isChosen);
        FocusPage.OnReached();
        Current = control;
        if (IsShown)
            FocusList.Reveal(control);
    }

    /// <summary>Brings the focus back to where the player has taken something up, and may take the next thing at once.</summary>
    private static void ReturnTo(Control control)
    {
        LeadTo(control);
        _lastOffer = double.NegativeInfinity;
    }

    private static void Use(Control control, Key key)
    {
        // The focus was led on to something that only wants to be pressed.
        if (control is not FocusSpot && !KeyDrag.IsDropTarget(control))
            KeyDrag.PutBack();
        bool isDone = KeyDrag.IsCarrying ? Drop(control) : TakeUp(control, key);
        if (!isDone)
            Press(control, key, _lastOffer);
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
            ReturnTo(from);
        }
        else
        {
            // Something else lies here now, which one press too many doesn't take up.
            control.ChangeMeaning();
            // Unless the drop itself has led the player on.
            if (belongsHere && Current == control)
                ReturnTo(FocusSearch.FindSuccessor(Controls, from));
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
            || PressRule.IsTooEarly(control.Object, Elements.MiddleOf(control.Rect), _lastOffer, SecondsBeforeTaking)
        )
            return true;
        if (!KeyDrag.TryTake(control))
            return false;
        IsUsing = true;
        // From here on the arrows lead to where it is dropped.
        Show(true);
        Choose(KeyDrag.Aim);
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
        var control = Controls.Find(static control =>
            control.Shortcut is { } key && Keys.IsPressed(key) && Elements.CanReach(control.Rect)
        );
        if (control is null)
            return;
        if (!KeyDrag.IsCarrying)
            Press(control, control.Shortcut!.Value);
        else if (Current == control)
            Use(control, control.Shortcut!.Value);
        else if (KeyDrag.IsDropTarget(control))
            LetChoose(() => Choose(control));
    }

    /// <summary>Lets the player choose. The first key only shows where the choice begins.</summary>
    private static void LetChoose(Action move)
    {
        // A button that can't be used any more still tells where the player has been.
        bool hasStart = Current is { CanBeUsed: true } start && FocusSearch.CanReach(start);
        bool wasShown = IsShown;
        var before = _current;
        Show(true);
        FocusPage.OnReached();
        if ((!hasStart || wasShown) && Current is not { HoldsFocus: true })
            move();
        _arrival = Arrival.Chosen;
        // An arrow that leads nowhere was meant for what lay there before, as the presses around it.
        if (wasShown && ReferenceEquals(_current, before))
            return;
        _lastOffer = double.NegativeInfinity;
        PressRule.EndRow();
    }

    private static void Move(Edge edge)
    {
        bool hasStart = Current is { } start && FocusSearch.CanReach(start);
        if (hasStart && Current!.CanBeUsed && Current.OnArrow(edge))
            return;
        if (Guide is { } guide)
        {
            guide(edge);
            return;
        }
        var next = hasStart ? FocusArrow.FindNext(Controls, Current!, edge) : null;
        if (FocusList.TryScroll(Controls, Current, next, edge))
            return;
        if (!hasStart || (!Current!.CanBeUsed && !Current.KeepsItsStep))
            next ??= FocusSearch.FindFirst(Controls);
        Choose(next);
    }

    private static void MoveInOrder(bool isBack)
    {
        if (Guide is { } guide)
            guide(isBack ? Edge.Top : Edge.Bottom);
        else
            Choose(
                Current is { } from && FocusSearch.CanReach(from)
                    ? FocusSearch.FindInOrder(Controls, from, isBack)
                    : FocusSearch.FindFirst(Controls)
            );
    }

    private static void Turn(ListWay way)
    {
        if (Guide is null)
            FocusList.Turn(Current, way);
    }

    private static void Choose(Control? next)
    {
        if (!next)
            return;
        FocusMemory.ForgetOpen();
        Current = next;
        FocusList.Reveal(next);
        KeyDrag.Follow(next);
    }

    private static void Show(bool isShown)
    {
        if (IsShown == isShown)
            return;
        IsShown = isShown;
        InterfaceSystem.MarkChanged();
    }
}
