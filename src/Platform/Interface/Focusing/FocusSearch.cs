using System.Numerics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>Knows where keys may lead, in which order, and where the choice begins.</summary>
internal static class FocusSearch
{
    /// <summary>Controls with at least this share of the largest one's area look as large to the eye.</summary>
    private const float AboutAsLarge = 0.75f;

    /// <summary>A control that is about to come or to go is less opaque.</summary>
    private const float LeastAlpha = 0.3f;

    /// <summary>
    /// The control where the choice begins: what the page is there for, or else the uppermost of the largest ones, where the eye goes first.
    /// Controls that fill the window, are only a way or have to be scrolled into view, and spots on which something can only be dropped, count
    /// only if there are no others.
    /// </summary>
    public static Control? FindFirst(List<Control> controls, Predicate<Control>? isMeant = null)
    {
        var inReach = controls.FindAll(control =>
            control.CanBeUsed && CanVisit(control, controls) && CanReach(control) && isMeant?.Invoke(control) != false
        );
        var preferred = inReach.FindAll(static control =>
            control.Role != FocusRole.Way
            && Elements.CanReach(control.Rect)
            && !FillsWindow(control)
            && (control is not FocusSpot || KeyDrag.CanTake(control))
        );
        if (Ordered(preferred.FindAll(static control => control.Role == FocusRole.Goal)) is [var first, ..])
            return first;
        var candidates = preferred.Count > 0 ? preferred : inReach;
        float largest = candidates.Select(SizeOf).DefaultIfEmpty().Max();
        return Ordered(candidates.FindAll(control => SizeOf(control) >= largest * AboutAsLarge)).FirstOrDefault();
    }

    /// <summary>
    /// What the player may want next after this thing was taken out of its list: the nearest one that can still be taken, or its place if there
    /// is none.
    /// </summary>
    public static Control FindSuccessor(List<Control> controls, Control from)
    {
        var place = from.Rect.GetScreenArea().Centre;
        return controls
                .FindAll(control => control is { Role: FocusRole.Goal, CanBeUsed: true } && ListAround(control) == ListAround(from))
                .MinBy(control => Vector2.DistanceSquared(control.Rect.GetScreenArea().Centre, place))
            ?? from;
    }

    /// <summary>
    /// The next control as one reads, or the one before: from the left to the right and then down. A list comes as a whole. After the last one
    /// comes the first.
    /// </summary>
    public static Control? FindInOrder(List<Control> controls, Control from, bool isBack)
    {
        var list = ListAround(from);
        var open = FindOpen(controls, from).FindAll(control => control == from || control.OnlyFrom is null);
        var inOrder = Ordered(open.FindAll(control => !list || ListAround(control) != list));
        if (list)
        {
            var rows = Ordered(open.FindAll(control => ListAround(control) == list));
            float top = list!.Rect.GetScreenArea().Max.Y;
            int below = inOrder.FindIndex(control => control.Rect.GetScreenArea().Centre.Y < top);
            inOrder.InsertRange(below < 0 ? inOrder.Count : below, rows);
        }
        int index = Math.Max(inOrder.IndexOf(from), isBack ? 0 : -1) + (isBack ? -1 : 1);
        return inOrder.Count == 0 ? null : inOrder[(index + inOrder.Count) % inOrder.Count];
    }

    /// <summary>
    /// Where keys may lead from a control: to all of its list, and elsewhere to what is in view. Of a list in which nothing in view can be used,
    /// the next thing that can counts, and the list scrolls there.
    /// </summary>
    public static List<Control> FindOpen(List<Control> controls, Control from)
    {
        var own = ListAround(from);
        var open = controls.FindAll(control => CanVisit(control, controls, from) && CanReach(control) && !FillsWindow(control));
        return
        [
            .. open.GroupBy(ListAround)
                .SelectMany(things => things.Key is { } list && list != own ? FindWaysInto(list, [.. things]) : [.. things]),
        ];
    }

    /// <summary>Sorts controls by lines, and from left to right in a line.</summary>
    private static List<Control> Ordered(List<Control> controls)
    {
        List<Control> ordered = [];
        var left = controls.ConvertAll(static control => (Control: control, Area: control.Rect.GetScreenArea()));
        while (left.Count > 0)
        {
            var uppermost = left.MaxBy(static entry => entry.Area.Centre.Y).Area;
            var line = left.FindAll(entry => entry.Area.Centre.Y >= uppermost.Y);
            ordered.AddRange(line.OrderBy(static entry => entry.Area.Centre.X).Select(static entry => entry.Control));
            left.RemoveAll(line.Contains);
        }
        return ordered;
    }

    /// <summary>Whether a key may lead there. A row is only for reading while something in it can be used.</summary>
    public static bool CanVisit(Control control, List<Control> controls, Control? from = null) =>
        (control.CanBeUsed || control.KeepsItsStep)
        && KeyDrag.CanVisit(control)
        && (control.OnlyFrom.OrNone() is not { } part || from?.Rect.IsBelowOrSame(part) == true)
        && (
            control is not RowSpot
            || !controls.Exists(other => other.CanBeUsed && other != control && other.Rect.IsBelowOrSame(control.Rect))
        );

    /// <summary>Whether nothing covers the control, or it only has to be scrolled into view.</summary>
    public static bool CanReach(Control control) =>
        IsInSight(control) || (ListAround(control) is { IsEnabled: true } list && Elements.CanReach(list.Rect));

    /// <summary>Whether nothing covers the control, and it isn't scrolled away.</summary>
    public static bool IsInSight(Control control) => Elements.CanReach(control.Rect) || IsBehindOpening(control);

    /// <summary>Whether the control has faded in.</summary>
    public static bool IsSeen(Control control) =>
        InterfacePainting.AlphaAbove(control.Rect) * (control.Rect.Parts.Group?.Alpha ?? 1) > LeastAlpha;

    public static bool FillsWindow(Control control) =>
        control.Rect.GetScreenArea() is var area && area.Width >= Screen.Width && area.Height >= Screen.Height;

    private static float SizeOf(Control control)
    {
        var area = control.Rect.GetScreenArea();
        return area.Width * area.Height;
    }

    public static ScrollView? ListAround(Control control) => ScrollView.Around(control.Object);

    private static List<Control> FindWaysInto(ScrollView list, List<Control> things)
    {
        var middle = list.ScreenArea.Centre;
        return things.FindAll(static thing => Elements.CanReach(thing.Rect)) is { Count: > 0 } seen
            ? seen
            : [things.MinBy(thing => Vector2.DistanceSquared(Elements.MiddleOf(thing.Rect), middle))!];
    }

    /// <summary>Whether a control that fills the window is only open in its middle, where something below it is lit.</summary>
    private static bool IsBehindOpening(Control control) =>
        FillsWindow(control) && HitTest.Foremost(Vector2.One) is { } hit && hit.Transform.IsBelowOrSame(control.Rect);
}
