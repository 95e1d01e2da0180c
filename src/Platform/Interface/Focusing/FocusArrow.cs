using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>
/// Finds where an arrow key leads: up and down to the nearest thing that way, left and right along the row, and only from its end further up or
/// down.
/// </summary>
internal static class FocusArrow
{
    /// <summary>The next control in a direction. The focus goes to the end of its list or grid before it leaves that.</summary>
    public static Control? FindNext(List<Control> controls, Control from, Edge edge)
    {
        var open = FocusSearch.FindOpen(controls, from);
        return FindNearest(open.FindAll(control => AreTogether(control, from)), from, edge) ?? FindNearest(open, from, edge);
    }

    private static bool AreTogether(Control control, Control other) =>
        FocusSearch.ListAround(other) is { } list
            ? FocusSearch.ListAround(control) == list
            : control is FocusSpot && other is FocusSpot && control.Rect.ParentRect == other.Rect.ParentRect;

    private static Control? FindNearest(List<Control> controls, Control from, Edge edge)
    {
        return controls.Where(IsMeant).MinBy(control => (WayTo(control).LeavesRow, WayTo(control).Cost));

        // An arrow too many to the side leaves the row, but never the page.
        bool IsMeant(Control control) =>
            control != from
            && WayTo(control) is { LeadsThere: true } way
            && (!way.LeavesRow || control.Role != FocusRole.Way || from.Role == FocusRole.Way);

        Way WayTo(Control control) => new(from.Rect.GetScreenArea(), AreaOf(control, from, edge), edge);
    }

    /// <summary>Where the arrow looks for the control. What is scrolled away lies behind its whole list.</summary>
    private static Rect AreaOf(Control control, Control from, Edge edge) =>
        FocusSearch.ListAround(control) is { } list && list != FocusSearch.ListAround(from) && !Elements.CanReach(control.Rect)
            ? list.ScreenArea
            : (IsToSide(edge) ? control.Rect : control.Row.OrNone() ?? control.Rect).GetScreenArea();

    private static bool IsToSide(Edge edge) => edge is Edge.Left or Edge.Right;

    /// <summary>The way of an arrow from one area to another, from edge to edge.</summary>
    private readonly struct Way
    {
        /// <summary>Cost of a unit to the side, compared with a unit ahead.</summary>
        private const float SideCost = 2;

        /// <summary>The same for how far the other middle lies off the way: of several in a row, the one right ahead is meant.</summary>
        private const float OffMiddleCost = 0.4f;

        /// <summary>Left and right don't mean what lies more than 60 degrees further up or down: it may be pages away.</summary>
        private static readonly float MostAside = MathF.Tan(MathF.PI / 3);

        public Way(Rect from, Rect to, Edge edge)
        {
            var gap = from.GapTo(to);
            var toMiddle = to.Centre - from.Centre;
            // One lies on the other, such as a button on its card.
            bool isWithin = gap == Vector2.Zero;
            var (ahead, aside) = Split(isWithin ? toMiddle : gap, edge);
            LeadsThere = ahead >= 1 && (aside <= ahead * MostAside || !(IsToSide(edge) || isWithin));
            LeavesRow = IsToSide(edge) && aside > 0 && !isWithin;
            Cost = OffMiddleCost * Split(toMiddle, edge).Aside + (isWithin ? 0 : ahead + SideCost * aside);
        }

        public bool LeadsThere { get; }

        public bool LeavesRow { get; }

        public float Cost { get; }

        private static (float Ahead, float Aside) Split(Vector2 way, Edge edge) =>
            edge switch
            {
                Edge.Left => (-way.X, MathF.Abs(way.Y)),
                Edge.Right => (way.X, MathF.Abs(way.Y)),
                Edge.Top => (way.Y, MathF.Abs(way.X)),
                Edge.Bottom => (-way.Y, MathF.Abs(way.X)),
            };
    }
}
