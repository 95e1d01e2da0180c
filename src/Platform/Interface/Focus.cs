using System.Numerics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>Lets arrow keys and gamepad choose a control and the confirm key use it. Covered controls can't be reached.</summary>
public static class Focus
{
    /// <summary>
    /// Cost of a unit to the side, compared with a unit ahead. Sideways distance within the control's own width costs less.
    /// </summary>
    private const float SideCost = 2.5f;
    private const float ReachedSideCost = 0.2f;

    /// <summary>Controls with at least this share of the largest one's area look as large to the eye.</summary>
    private const float AboutAsLarge = 0.75f;

    private static readonly BoxPaint Frame = new(Color.Clear, Color.Clear, 16, 4, Color.Hex(0x02DFF9));
    private static readonly List<Control> Controls = [];

    /// <summary>What the confirm key would press.</summary>
    private static readonly PressTarget Target = new();
    private static Control? _current;
    private static bool _isOffered;

    static Focus() =>
        StaticState.OnReset(static () =>
        {
            Controls.Clear();
            _current = null;
            _isOffered = false;
            IsShown = false;
            Guide = null;
            Target.Reset();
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
        Current = control;
        _isOffered = true;
        Target.Find(control.Object, control.ShownSince);
    }

    internal static void Add(Control control) => Controls.Add(control);

    internal static void Remove(Control control)
    {
        Controls.Remove(control);
        if (!ReferenceEquals(_current, control))
            return;
        Current = null;
        Target.Arrive(null);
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
        if (IsShown)
            RefreshTarget();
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
            RefreshTarget();
            Target.Choose();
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
        if (!IsShown || Current is not { } control || control.Rect.Canvas is not { } canvas || !CanReach(control))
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
        if ((IsShown || _isOffered) && Current is { CanBeUsed: true } current && CanReach(current))
        {
            Use(current);
            return;
        }
        var inReach = Controls.FindAll(static control => control.CanBeUsed && CanReach(control));
        if (inReach.Count == 0)
            return;
        if (inReach is not [var only] || !FillsWindow(only))
        {
            Current = FindFirst(static control => control is not Button { Buys: true } && (KeyPress.CanPress(control) || KeyDrag.CanTake(control))) ?? FindFirst();
            Show(true);
            if (Current is { } chosen)
                Target.Find(chosen.Object, chosen.ShownSince);
        }
        if (inReach.Count == 1)
            Use(inReach[0]);
    }

    /// <summary>Notices when the confirm key would press something else than before.</summary>
    private static void RefreshTarget()
    {
        var target = Current is { } current && CanReach(current) ? current.Object : null;
        if (Target.Object != target)
            Target.Arrive(target);
    }

    private static void Use(Control control)
    {
        if (KeyDrag.IsCarrying ? KeyDrag.TryDrop(control) : KeyDrag.TryTake(control))
        {
            // From here on the arrows lead to where it is dropped.
            Show(true);
            return;
        }
        if (Target.Object != control.Object)
            Target.Find(control.Object, control.ShownSince);
        if (Target.TryPress())
            KeyPress.Begin(control);
    }

    private static void Move(Edge edge)
    {
        // A button that can't be used any more still tells where the player has been.
        bool hasPlace = Current is { } place && CanReach(place);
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
        if (((hasPlace ? FindNext(Current!, edge) : null) ?? (hasStart ? null : FindFirst())) is not { } next)
            return;
        Current = next;
        ScrollView.RevealInAll(next.Rect);
        KeyDrag.Follow(next);
    }

    /// <summary>
    /// The control where the choice begins: the uppermost of the largest ones, where the eye goes first. Controls that fill the window,
    /// are never first or have to be scrolled into view, and spots on which something can only be dropped, count only if there are no others.
    /// </summary>
    private static Control? FindFirst(Predicate<Control>? isMeant = null)
    {
        var inReach = Controls.FindAll(control => control.CanBeUsed && KeyDrag.CanVisit(control) && CanReach(control) && isMeant?.Invoke(control) != false);
        var inPlace = inReach.FindAll(static control =>
            !control.IsNeverFirst && Elements.CanReach(control.Rect) && !FillsWindow(control) && (control is not FocusSpot || KeyDrag.CanTake(control))
        );
        var candidates = inPlace.Count > 0 ? inPlace : inReach;
        float largest = candidates.Select(SizeOf).DefaultIfEmpty().Max();
        return candidates.Where(control => SizeOf(control) >= largest * AboutAsLarge).MaxBy(static control => control.Rect.GetScreenArea().Centre.Y);
    }

    private static float SizeOf(Control control)
    {
        var area = control.Rect.GetScreenArea();
        return area.Width * area.Height;
    }

    private static bool FillsWindow(Control control) =>
        control.Rect.GetScreenArea() is var area && area.Width >= Screen.Width && area.Height >= Screen.Height;

    /// <summary>
    /// The next control in a direction. In a list the focus goes to the list's end before it leaves. From outside, only visible controls
    /// can be reached.
    /// </summary>
    private static Control? FindNext(Control from, Edge edge) =>
        (ListAround(from) is { } list ? FindNearest(from, edge, control => CanReach(control) && ListAround(control) == list) : null)
        ?? FindNearest(from, edge, static control => Elements.CanReach(control.Rect));

    /// <summary>The outermost list around a control. It may have other lists as its rows.</summary>
    private static ScrollView? ListAround(Control control)
    {
        var list = control.GetInParents<ScrollView>();
        while (list?.ViewAround is { } around)
            list = around;
        return list;
    }

    private static Control? FindNearest(Control from, Edge edge, Predicate<Control> isMeant)
    {
        var ahead = edge switch
        {
            Edge.Left => -Vector2.UnitX,
            Edge.Right => Vector2.UnitX,
            Edge.Top => Vector2.UnitY,
            _ => -Vector2.UnitY,
        };
        var start = from.Rect.GetScreenArea();
        Control? best = null;
        float bestCost = float.MaxValue;
        foreach (var control in Controls)
        {
            if (ReferenceEquals(control, from) || !control.CanBeUsed || !KeyDrag.CanVisit(control))
                continue;
            var area = control.Rect.GetScreenArea();
            var way = area.Centre - start.Centre;
            float distance = Vector2.Dot(way, ahead);
            float aside = (way - ahead * distance).Length();
            float reached = MathF.Min(aside, Extent(area, new Vector2(ahead.Y, ahead.X)));
            float cost = distance + SideCost * (aside - reached) + ReachedSideCost * reached;
            // A neighbour in the same row doesn't count as above, however much taller it is. One that lies across a corner does.
            bool isBeside = aside > distance && distance < MathF.Max(Extent(start, ahead), Extent(area, ahead));
            if (distance < 1 || isBeside || cost >= bestCost || !isMeant(control))
                continue;
            best = control;
            bestCost = cost;
        }
        return best;
    }

    /// <summary>Distance from the area's middle to its edge in that direction.</summary>
    private static float Extent(in Rect area, Vector2 direction) => MathF.Abs(Vector2.Dot(area.Size, direction)) / 2;

    /// <summary>Whether nothing covers the control, or it only has to be scrolled into view.</summary>
    internal static bool CanReach(Control control)
    {
        if (Elements.CanReach(control.Rect) || IsBehindOpening(control))
            return true;
        return control.GetInParents<ScrollView>() is { IsEnabled: true } scroll && Elements.CanReach(scroll.Rect);
    }

    /// <summary>Whether a control that fills the window is only open in its middle, where something below it is lit.</summary>
    private static bool IsBehindOpening(Control control) =>
        FillsWindow(control) && HitTest.Foremost(Vector2.One) is { } hit && hit.Transform.IsBelowOrSame(control.Rect);

    private static void Show(bool isShown)
    {
        if (IsShown == isShown)
            return;
        IsShown = isShown;
        InterfaceSystem.MarkChanged();
    }
}
