using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Text;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface;

/// <summary>Lets arrow keys and gamepad choose a control and the confirm key use it. Covered controls can't be reached.</summary>
public static class Focus
{
    private static readonly BoxPaint Frame = new(Color.Clear, Color.Clear, 16, 4, Color.Hex(0x02DFF9));
    private static readonly List<Control> Controls = [];

    private static Control? _current;

    /// <summary>When the confirm key was last given another control without the player's doing.</summary>
    private static double _lastOffer = double.NegativeInfinity;
    private static bool _isOffered;

    static Focus() =>
        StaticState.OnReset(static () =>
        {
            Controls.Clear();
            _current = null;
            _isOffered = false;
            IsShown = false;
            Guide = null;
            _lastOffer = double.NegativeInfinity;
        });

    public static Control? Current
    {
        get => _current.OrNone();
        set
        {
            if (ReferenceEquals(_current, value))
                return;
            _current = value;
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

    /// <summary>
    /// Makes the confirm key use this control until the player chooses another. Nothing is marked for somebody with a mouse.
    /// </summary>
    public static void Offer(Control control)
    {
        if (!ReferenceEquals(_current, control))
            _lastOffer = Clock.SeenTime;
        Current = control;
        _isOffered = true;
    }

    internal static void Add(Control control) => Controls.Add(control);

    internal static void Remove(Control control)
    {
        Controls.Remove(control);
        if (!ReferenceEquals(_current, control))
            return;
        Current = null;
        _lastOffer = Clock.SeenTime;
    }

    internal static void OnPressed(SceneObject? pressed)
    {
        Show(false);
        KeyDrag.PutBack();
        Current = pressed.OrNone()?.Get<Control>();
        _isOffered = false;
    }

    internal static void Step()
    {
        KeyPress.Step();
        if (!InterfaceEvents.IsEnabled)
            KeyDrag.PutBack();
        if (!InterfaceEvents.IsEnabled || !Keys.IsAnyPressed)
            return;
        if (Current is TextField { IsEditing: true } field)
        {
            if (!Keys.IsPressed(Key.Confirm) && !Keys.IsPressed(Key.Back))
                return;
            field.StopEditing();
            Keys.Consume(Key.Back);
            return;
        }
        if (FindPressedArrow() is { } edge)
        {
            Move(edge);
            _lastOffer = double.NegativeInfinity;
            PressRule.EndRow();
        }
        else if (Keys.IsPressed(Key.Confirm))
        {
            Confirm();
        }
        else if (Keys.IsPressed(Key.Back) && KeyDrag.IsCarrying)
        {
            KeyDrag.PutBack();
            Keys.Consume(Key.Back);
        }
    }

    private static Edge? FindPressedArrow() =>
        Keys.IsPressed(Key.Up) ? Edge.Top
        : Keys.IsPressed(Key.Down) ? Edge.Bottom
        : Keys.IsPressed(Key.Left) ? Edge.Left
        : Keys.IsPressed(Key.Right) ? Edge.Right
        : null;

    /// <summary>A bright frame around the current control, unless something covers it.</summary>
    internal static void Paint(Painter painter)
    {
        if (!IsShown || Current is not { } control || control.Rect.Canvas is not { } canvas || !FocusSearch.CanReach(control))
            return;
        if (!InterfacePainting.TryGetPlace(control.Rect, canvas, out var place))
            return;
        painter.Place = place;
        painter.Alpha = 1;
        var frame = Frame with { Lean = control.Get<Shape>()?.Style.Box.Lean ?? 0 };
        painter.Box(control.Rect.Area.GrownBy(6), frame);
    }

    /// <summary>
    /// Uses the chosen control. Without one, the key uses the only control there is, or marks one that it can use, where the choice begins. A
    /// page that can be tapped anywhere gets no mark.
    /// </summary>
    private static void Confirm()
    {
        if ((IsShown || _isOffered) && Current is { CanBeUsed: true } current && FocusSearch.CanReach(current))
        {
            Use(current);
            return;
        }
        var inReach = Controls.FindAll(static control => control.CanBeUsed && FocusSearch.CanReach(control));
        if (inReach.Count == 0)
            return;
        if (inReach is not [var only] || !FocusSearch.FillsWindow(only))
        {
            Current = FocusSearch.FindFirst(Controls, static control => control is not Button { Buys: true } && (KeyPress.CanPress(control) || KeyDrag.CanTake(control)))
                ?? FocusSearch.FindFirst(Controls);
            Show(true);
        }
        if (inReach.Count == 1)
            Use(inReach[0]);
    }

    private static void Use(Control control)
    {
        if (KeyDrag.IsCarrying ? KeyDrag.TryDrop(control) : KeyDrag.TryTake(control))
        {
            // From here on the arrows lead to where it is dropped.
            Show(true);
            return;
        }
        if (!PressRule.IsTooEarly(control.Object, Elements.MiddleOf(control.Rect), _lastOffer))
            KeyPress.Begin(control);
    }

    private static void Move(Edge edge)
    {
        // A button that can't be used any more still tells where the player has been.
        bool hasPlace = Current is { } place && FocusSearch.CanReach(place);
        bool hasStart = hasPlace && Current!.CanBeUsed;
        if (hasStart && !IsShown)
        {
            Show(true);
            return;
        }
        Show(true);
        if (hasStart && Current!.OnArrow(edge))
            return;
        if (Guide is { } guide)
        {
            guide(edge);
            return;
        }
        var next = hasPlace ? FocusSearch.FindNext(Controls, Current!, edge) : null;
        if (!hasStart)
            next ??= FocusSearch.FindFirst(Controls);
        if (!next)
            return;
        Current = next;
        ScrollView.RevealInAll(next.Rect);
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
