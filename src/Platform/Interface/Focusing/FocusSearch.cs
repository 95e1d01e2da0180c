using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>Finds the control to which an arrow key leads, and the one where the choice begins.</summary>
internal static class FocusSearch
{
    /// <summary>
    /// Cost of a unit to the side, compared with a unit ahead. Sideways distance within the control's own width costs less.
    /// </summary>
    private const float SideCost = 2.5f;
    private const float ReachedSideCost = 0.2f;
    private const float LeftFirst = 0.001f;

    /// <summary>To the left and right, what lies further off the way than 60 degrees isn't meant: it may be pages away.</summary>
    private static readonly float MostSideways = MathF.Tan(MathF.PI / 3);

    /// <summary>Controls with at least this share of the largest one's area look as large to the eye.</summary>
    private const float AboutAsLarge = 0.75f;

    /// <summary>A control that is about to come or to go is less opaque.</summary>
    private const float LeastAlpha = 0.3f;

    /// <summary>
    /// The control where the choice begins: what the page is there for, or else the uppermost of the largest ones, where the eye goes first.
    /// Controls that fill the window, are never first or have to be scrolled into view, and spots on which something can only be dropped, count
    /// only if there are no others.
    /// </summary>
    public static Control? FindFirst(List<Control> controls, Predicate<Control>? isMeant = null)
    {
        var inReach = controls.FindAll(control =>
            control.CanBeUsed && CanVisit(control, controls) && CanReach(control) && isMeant?.Invoke(control) != false
        );
        var preferred = inReach.FindAll(static control =>
            !control.IsNeverFirst
            && Elements.CanReach(control.Rect)
            && !FillsWindow(control)
            && (control is not FocusSpot || KeyDrag.CanTake(control))
        );
        if (Ordered(preferred.FindAll(static control => control.IsFirst)) is [var first, ..])
            return first;
        var candidates = preferred.Count > 0 ? preferred : inReach;
        float largest = candidates.Select(SizeOf).DefaultIfEmpty().Max();
        return Ordered(candidates.FindAll(control => SizeOf(control) >= largest * AboutAsLarge)).FirstOrDefault();
    }

    /// <summary>
    /// The next control in a direction. In a list the focus goes to the list's end before it leaves. From outside, only visible controls
    /// can be reached, unless a list has none that can be used. Up and down, it goes through all rows of spots, also to a short one, before it
    /// leaves them.
    /// </summary>
    public static Control? FindNext(List<Control> controls, Control from, Edge edge) =>
        (
            from is FocusSpot && edge is Edge.Top or Edge.Bottom
                ? FindNearest(controls, from, edge, control => AreTogether(control, from) && Elements.CanReach(control.Rect))
                : null
        )
        ?? (
            ListAround(from) is { } list
                ? FindNearest(controls, from, edge, control => CanReach(control) && ListAround(control) == list)
                : null
        )
        ?? FindNearest(controls, from, edge, CanEnter(controls));

    /// <summary>
    /// What the player may want next after this thing was taken out of its list: the nearest one that can still be taken, or its place if there
    /// is none.
    /// </summary>
    public static Control FindSuccessor(List<Control> controls, Control from)
    {
        var place = from.Rect.GetScreenArea().Centre;
        return controls
                .FindAll(control => control is { IsFirst: true, CanBeUsed: true } && ListAround(control) == ListAround(from))
                .MinBy(control => Vector2.DistanceSquared(control.Rect.GetScreenArea().Centre, place))
            ?? from;
    }

    /// <summary>
    /// The next control as one reads, or the one before: from the left to the right and then down. A list comes as a whole. After the last one
    /// comes the first. Only arrows lead to a purchase that lies aside.
    /// </summary>
    public static Control? FindInOrder(List<Control> controls, Control from, bool isBack)
    {
        var list = ListAround(from);
        var canEnter = CanEnter(controls);
        var inReach = controls.FindAll(control =>
            CanVisit(control, controls)
            && !FillsWindow(control)
            && control is not Button { IsAside: true, IsDeliberate: true }
            && (canEnter(control) || (list && ListAround(control) == list && CanReach(control)))
        );
        var inOrder = Ordered(inReach.FindAll(control => !list || ListAround(control) != list));
        if (list)
        {
            var rows = Ordered(inReach.FindAll(control => ListAround(control) == list));
            float top = list!.Rect.GetScreenArea().Max.Y;
            int below = inOrder.FindIndex(control => control.Rect.GetScreenArea().Centre.Y < top);
            inOrder.InsertRange(below < 0 ? inOrder.Count : below, rows);
        }
        int index = Math.Max(inOrder.IndexOf(from), isBack ? 0 : -1) + (isBack ? -1 : 1);
        return inOrder.Count == 0 ? null : inOrder[(index + inOrder.Count) % inOrder.Count];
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

    /// <summary>Whether an arrow may lead there. A row is only for reading while something in it can be used.</summary>
    public static bool CanVisit(Control control, List<Control> controls) =>
        (control.CanBeUsed || control.KeepsItsStep)
        && KeyDrag.CanVisit(control)
        && (
            control is not RowSpot
            || !controls.Exists(other => other.CanBeUsed && other != control && other.Rect.IsBelowOrSame(control.Rect))
        );

    /// <summary>Whether nothing covers the control, or it only has to be scrolled into view.</summary>
    public static bool CanReach(Control control)
    {
        if (IsInSight(control))
            return true;
        return control.GetInParents<ScrollView>() is { IsEnabled: true } scroll && Elements.CanReach(scroll.Rect);
    }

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

    /// <summary>
    /// Tells which controls can be reached from outside their lists: those in view. Where nothing in view can be used, the list scrolls to the
    /// next thing that can.
    /// </summary>
    private static Predicate<Control> CanEnter(List<Control> controls)
    {
        var waysIn = controls
            .Where(control => ListAround(control) && CanVisit(control, controls) && CanReach(control))
            .GroupBy(static control => ListAround(control)!)
            .Where(static list => !list.Any(static control => Elements.CanReach(control.Rect)))
            .Select(static list =>
                list.MinBy(control => Vector2.DistanceSquared(control.Rect.GetScreenArea().Centre, list.Key.ScreenArea.Centre))
            )
            .ToHashSet();
        return control => Elements.CanReach(control.Rect) || waysIn.Contains(control);
    }

    /// <summary>Where an arrow looks for the control. What is scrolled away counts as lying in the middle of its list, straight ahead.</summary>
    private static Rect AreaOf(Control control, Control from, bool isToSide)
    {
        var area = (isToSide ? control.Rect : control.Row.OrNone() ?? control.Rect).GetScreenArea();
        if (ListAround(control) is not { ScreenArea: var view } list || list == ListAround(from) || view.Overlaps(area))
            return area;
        var start = Vector2.Clamp(from.Rect.GetScreenArea().Centre, view.Min, view.Max);
        return isToSide ? new Rect(view.Centre.X, start.Y, 0, 0) : new Rect(start.X, view.Centre.Y, 0, 0);
    }

    private static bool BelongsTo(Control control, Control other) =>
        control.Rect.IsBelowOrSame(other.Rect.ParentRect!) || other.Rect.IsBelowOrSame(control.Rect.ParentRect!);

    private static bool AreTogether(Control control, Control other) =>
        control is FocusSpot && control.Rect.ParentRect == other.Rect.ParentRect;

    private static Control? FindNearest(List<Control> controls, Control from, Edge edge, Predicate<Control> isMeant)
    {
        var ahead = edge switch
        {
            Edge.Left => -Vector2.UnitX,
            Edge.Right => Vector2.UnitX,
            Edge.Top => Vector2.UnitY,
            _ => -Vector2.UnitY,
        };
        var start = from.Rect.GetScreenArea();
        bool isToSide = edge is Edge.Left or Edge.Right;
        Control? best = null;
        float bestCost = float.MaxValue;
        foreach (var control in controls)
        {
            if (ReferenceEquals(control, from) || !CanVisit(control, controls))
                continue;
            var area = AreaOf(control, from, isToSide);
            var way = area.Centre - start.Centre;
            float distance = Vector2.Dot(way, ahead);
            float aside = (way - ahead * distance).Length();
            float reached = MathF.Min(aside, Extent(area, new Vector2(ahead.Y, ahead.X)));
            float cost = distance + SideCost * (aside - reached) + ReachedSideCost * reached;
            // Of two that are as near, the left one comes first, as one reads.
            if (!isToSide)
                cost += LeftFirst * area.Centre.X;
            // A neighbour in the same row doesn't count as above, however much taller it is. One that lies across a corner does.
            bool isBeside = aside > distance && distance < MathF.Max(Extent(start, ahead), Extent(area, ahead));
            // Nor is a row meant by an arrow to the side that begins above or below it.
            bool isAstray = isToSide && aside > reached && (aside - reached > distance * MostSideways || distance < Extent(area, ahead));
            // What lies aside is only reached from its own line, and from what it belongs to.
            isAstray |= control.IsAside && (!isToSide || aside > reached || !BelongsTo(control, from));
            if (distance < 1 || isBeside || isAstray || cost >= bestCost || !isMeant(control))
                continue;
            best = control;
            bestCost = cost;
        }
        return best;
    }

    /// <summary>Distance from the area's middle to its edge in that direction.</summary>
    private static float Extent(in Rect area, Vector2 direction) => MathF.Abs(Vector2.Dot(area.Size, direction)) / 2;

    /// <summary>Whether a control that fills the window is only open in its middle, where something below it is lit.</summary>
    private static bool IsBehindOpening(Control control) =>
        FillsWindow(control) && HitTest.Foremost(Vector2.One) is { } hit && hit.Transform.IsBelowOrSame(control.Rect);
}
