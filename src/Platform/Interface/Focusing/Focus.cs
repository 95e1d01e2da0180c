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

    internal static readonly List<Control> Controls = [];
    private static readonly List<IKeyOwner> KeyOwners = [];

    private static Control? _current;

    private static Arrival _arrival;

    /// <summary>When the focus was on something, or last looked for it.</summary>
    private static double _lastLook;

    static Focus() =>
        StaticState.OnReset(static () =>
        {
            Controls.Clear();
            KeyOwners.Clear();
            _current = null;
            _arrival = Arrival.ByItself;
            LastOffer = _lastLook = double.NegativeInfinity;
            IsShown = false;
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
    public static bool IsUsing => FocusKeys.IsUsing;

    /// <summary>A key is still down on what it presses, which counts when it is let go.</summary>
    public static bool IsPressing => KeyPress.IsHeld;

    /// <summary>The confirm key would use something in the place that the player is shown.</summary>
    public static bool IsInLight => FocusLight.HasFocus;

    /// <summary>The player has gone on from the place that is shown, and wasn't only too quick for the focus to get there.</summary>
    public static bool HasLeftLight => FocusLight.IsLeft;

    /// <summary>When the focus last came to something else without the player's doing.</summary>
    internal static double LastOffer { get; private set; } = double.NegativeInfinity;

    /// <summary>The player was led to the control, and the confirm key uses it at once, also while nothing is marked.</summary>
    internal static bool IsOffered => _arrival == Arrival.Offered;

    /// <summary>A press anywhere leads on.</summary>
    internal static bool IsSpokenTo => Current is { } current && FocusSearch.CanReach(current) && FocusSearch.FillsWindow(current);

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
        bool isWantedBack = control is { IsOnlyChosen: false, Role: not FocusRole.Way };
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
        FocusKeys.Begin();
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
            FocusKeys.Take();
    }

    /// <summary>Something went with the focus and is put back: the focus returns with it, and doesn't stay on what lay below.</summary>
    internal static void PutBack()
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

    internal static Control? FindMarked() =>
        IsShown
        && Current is { } control
        && FocusSearch.IsInSight(control)
        && !FocusSearch.FillsWindow(control)
        && (_arrival == Arrival.Chosen || !IsClaimed(Key.Confirm))
            ? control
            : null;

    /// <summary>Whether somebody answers the key by itself.</summary>
    internal static bool IsClaimed(Key key) => KeyOwners.Exists(owner => owner.Claims(key));

    /// <summary>Where the choice begins: in sight, and never with a purchase, which the key could make by mistake.</summary>
    internal static Control? FindStart(Predicate<Control> isMeant) =>
        FocusSearch.FindFirst(
            Controls,
            control =>
                !control.IsOnlyChosen
                && (control.Role == FocusRole.Goal || KeyPress.CanPress(control) || KeyDrag.CanTake(control))
                && isMeant(control)
                && FocusSearch.IsInSight(control)
        );

    /// <summary>Leads the focus to something else when a popup has come over its control, or that has gone.</summary>
    private static void StayOnSomething()
    {
        double now = Clock.SeenTime;
        bool isOnWay = FocusPage.IsNew && Current is { Role: FocusRole.Way };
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
        ?? FindStart(static control => control.Role != FocusRole.Way);

    /// <summary>Brings the focus to a control that the player hasn't chosen, and may not have noticed yet.</summary>
    private static void LeadTo(Control control)
    {
        if (!FocusMemory.IsAt(control))
            LastOffer = Clock.SeenTime;
        bool isChosen = _arrival == Arrival.Chosen;
        // Where only a lesson has led the player, nobody wants back, nor to what has led to the page.
        if (Current is { } before && before != control && !(before.Role == FocusRole.Way && (!isChosen || FocusPage.IsNew)))
            FocusMemory.Cover(before, isChosen);
        FocusPage.OnReached();
        Current = control;
        if (IsShown)
            FocusList.Reveal(control);
    }

    /// <summary>Brings the focus back to where the player has taken something up, and may take the next thing at once.</summary>
    internal static void ReturnTo(Control control)
    {
        LeadTo(control);
        LastOffer = double.NegativeInfinity;
    }

    /// <summary>The player has chosen with a key, and knows where the focus is.</summary>
    internal static void OnChosen(bool hasMoved)
    {
        _arrival = Arrival.Chosen;
        if (hasMoved)
            LastOffer = double.NegativeInfinity;
    }

    internal static void Choose(Control? next)
    {
        if (!next)
            return;
        FocusMemory.ForgetOpen();
        Current = next;
        FocusList.Reveal(next);
        KeyDrag.Follow(next);
    }

    internal static void Show(bool isShown)
    {
        if (IsShown == isShown)
            return;
        IsShown = isShown;
        InterfaceSystem.MarkChanged();
    }
}
