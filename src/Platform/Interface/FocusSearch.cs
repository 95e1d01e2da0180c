using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Interface;

/// <summary>Finds the control to which an arrow key leads, and the one where the choice begins.</summary>
internal static class FocusSearch
{
    /// <summary>
    /// Cost of a unit to the side, compared with a unit ahead. Sideways distance within the control's own width costs less.
    /// </summary>
    private const float SideCost = 2.5f;
    private const float ReachedSideCost = 0.2f;

    /// <summary>Controls with at least this share of the largest one's area look as large to the eye.</summary>
    private const float AboutAsLarge = 0.75f;

    /// <summary>
    /// The control where the choice begins: the uppermost of the largest ones, where the eye goes first. Controls that fill the window,
    /// are never first or have to be scrolled into view, and spots on which something can only be dropped, count only if there are no others.
    /// </summary>
    public static Control? FindFirst(List<Control> controls, Predicate<Control>? isMeant = null)
    {
        var inReach = controls.FindAll(control => control.CanBeUsed && KeyDrag.CanVisit(control) && CanReach(control) && isMeant?.Invoke(control) != false);
        var inPlace = inReach.FindAll(static control =>
            !control.IsNeverFirst && Elements.CanReach(control.Rect) && !FillsWindow(control) && (control is not FocusSpot || KeyDrag.CanTake(control))
        );
        var candidates = inPlace.Count > 0 ? inPlace : inReach;
        float largest = candidates.Select(SizeOf).DefaultIfEmpty().Max();
        return candidates.Where(control => SizeOf(control) >= largest * AboutAsLarge).MaxBy(static control => control.Rect.GetScreenArea().Centre.Y);
    }

    /// <summary>
    /// The next control in a direction. In a list the focus goes to the list's end before it leaves. From outside, only visible controls
    /// can be reached.
    /// </summary>
    public static Control? FindNext(List<Control> controls, Control from, Edge edge) =>
        (ScrollView.Around(from.Object) is { } list ? FindNearest(controls, from, edge, control => CanReach(control) && ScrollView.Around(control.Object) == list) : null)
        ?? FindNearest(controls, from, edge, static control => Elements.CanReach(control.Rect));

    /// <summary>Whether nothing covers the control, or it only has to be scrolled into view.</summary>
    public static bool CanReach(Control control)
    {
        if (Elements.CanReach(control.Rect) || IsBehindOpening(control))
            return true;
        return control.GetInParents<ScrollView>() is { IsEnabled: true } scroll && Elements.CanReach(scroll.Rect);
    }

    public static bool FillsWindow(Control control) =>
        control.Rect.GetScreenArea() is var area && area.Width >= Screen.Width && area.Height >= Screen.Height;

    private static float SizeOf(Control control)
    {
        var area = control.Rect.GetScreenArea();
        return area.Width * area.Height;
    }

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
        Control? best = null;
        float bestCost = float.MaxValue;
        foreach (var control in controls)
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

    /// <summary>Whether a control that fills the window is only open in its middle, where something below it is lit.</summary>
    private static bool IsBehindOpening(Control control) =>
        FillsWindow(control) && HitTest.Foremost(Vector2.One) is { } hit && hit.Transform.IsBelowOrSame(control.Rect);
}
