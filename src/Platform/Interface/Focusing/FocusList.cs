using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Interface.Focusing;

/// <summary>A way through a list that is longer than an arrow's.</summary>
internal enum ListWay
{
    PageUp,
    PageDown,
    ToStart,
    ToEnd,
}

/// <summary>Lets lists follow the focus, and keys turn their pages.</summary>
internal static class FocusList
{
    /// <summary>How far an arrow scrolls a text, in design units.</summary>
    private const float LineStep = 150;

    /// <summary>Share of the view by which a page turns. The rest is seen on both pages.</summary>
    private const float PageStep = 0.85f;

    /// <summary>Share of the view that one thing in a list takes at most.</summary>
    private const float LargestThing = 0.4f;

    /// <summary>Window pixels from one test to the next for something that lies over a list.</summary>
    private const float Grain = 6;

    /// <summary>Further than any list is long.</summary>
    private const float Beyond = 1e6f;

    private static readonly List<SceneObject> Hits = [];

    /// <summary>The list whose page was turned, until the focus has followed, and the place in the window where that looks.</summary>
    private static ScrollView? _turned;
    private static Vector2 _aim;

    static FocusList() => StaticState.OnReset(static () => (_turned, _aim) = (null, default));

    /// <summary>Brings the control wholly into view with its ring and what it belongs to, out from under bars that lie over the list.</summary>
    public static void Reveal(Control control)
    {
        ScrollView.RevealInAll(control.Rect, FocusRing.Reach);
        if (FocusSearch.ListAround(control) is not { IsVertical: true } list)
            return;
        var thing = ThingAround(control, list);
        list.Reveal(thing, FocusRing.Reach);
        float ring = FocusRing.Reach * Canvas.WindowScale;
        var area = thing.GetScreenArea();
        var view = list.ScreenArea;
        float below = FindFree(list, area, view.Y, view.Centre.Y) - (area.Y - ring);
        float above = area.Max.Y + ring - FindFree(list, area, view.Max.Y, view.Centre.Y);
        if (below > 0)
            list.ScrollBy(new Vector2(0, below / Canvas.WindowScale));
        else if (above > 0)
            list.ScrollBy(new Vector2(0, -above / Canvas.WindowScale));
    }

    /// <summary>
    /// Scrolls a text instead of moving the focus: one that lies on the way to the next control, or any if there is none that way.
    /// </summary>
    public static bool TryScroll(List<Control> controls, Control? from, Control? next, Edge edge)
    {
        if (
            edge is not (Edge.Top or Edge.Bottom)
            || KeyDrag.IsCarrying
            || FindList(from) is not { } list
            || controls.Exists(control => control.Rect.IsBelowOrSame(list.Rect))
        )
            return false;
        if (next && from && !IsBetween(list.ScreenArea.Centre.Y, from!.Rect.GetScreenArea().Centre.Y, next!.Rect.GetScreenArea().Centre.Y))
            return false;
        return list.ScrollBy(new Vector2(0, edge == Edge.Bottom ? LineStep : -LineStep));
    }

    /// <summary>Turns the page of the list around the focus, or else of the largest one. The focus follows in the next frame.</summary>
    public static void Turn(Control? from, ListWay way)
    {
        if (FindList(from) is not { } list)
            return;
        bool isUp = way is ListWay.PageUp or ListWay.ToStart;
        bool isPage = way is ListWay.PageUp or ListWay.PageDown;
        float distance = isPage ? list.ScreenArea.Height / Canvas.WindowScale * PageStep : Beyond;
        _aim = from && FocusSearch.ListAround(from!) == list ? from!.Rect.GetScreenArea().Centre : list.ScreenArea.Centre;
        if (!list.ScrollBy(new Vector2(0, isUp ? -distance : distance)) || !isPage)
            _aim.Y = isUp ? Beyond : -Beyond;
        _turned = list;
    }

    /// <summary>What gets the focus after a page was turned: what now lies where it was. Null if none was, or it has nothing to choose.</summary>
    public static Control? TakeLanding(List<Control> controls)
    {
        var list = _turned;
        _turned = null;
        return list.Exists() ? FindLanding(controls, list) : null;
    }

    private static Control? FindLanding(List<Control> controls, ScrollView list)
    {
        return controls
            .FindAll(control =>
                FocusSearch.ListAround(control) == list && FocusSearch.CanVisit(control, controls) && Elements.CanReach(control.Rect)
            )
            .MinBy(static control =>
                Distance(control.Rect.GetScreenArea()) + (control.IsOnlyChosen ? control.Rect.GetScreenArea().Height : 0)
            );

        // The row counts first, then the place in it. There, what costs nothing comes before what does.
        static float Distance(in Rect area) => MathF.Abs(area.Centre.Y - _aim.Y) + MathF.Abs(area.Centre.X - _aim.X) * 0.1f;
    }

    /// <summary>What a button in a list belongs to, such as the pack that it buys, unless that is more than fits into the view together.</summary>
    private static InterfaceRect ThingAround(Control control, ScrollView list)
    {
        var thing = control.Rect;
        while (
            thing.ParentRect is { } around
            && around != list.Content
            && around.IsBelowOrSame(list.Rect)
            && around.GetScreenArea().Height < list.ScreenArea.Height * LargestThing
        )
            thing = around;
        return thing;
    }

    private static bool IsBetween(float value, float a, float b) => value > MathF.Min(a, b) && value < MathF.Max(a, b);

    /// <summary>The list around the focus, or else the largest one in sight.</summary>
    private static ScrollView? FindList(Control? from)
    {
        if (from && FocusSearch.ListAround(from!) is { IsVertical: true } around && Elements.CanReach(around.Rect))
            return around;
        return World
            .FindAll<ScrollView>()
            .Where(static list => list.IsVertical && list.IsEnabled && Elements.CanReach(list.Rect))
            .MaxBy(static list => list.ScreenArea.Width * list.ScreenArea.Height);
    }

    /// <summary>Goes from an end of the list towards its middle until nothing lies over it there. Returns the height in the window.</summary>
    private static float FindFree(ScrollView list, in Rect area, float from, float to)
    {
        Span<float> columns = [area.X + Grain, area.Centre.X, area.Max.X - Grain];
        float at = from;
        foreach (float column in columns)
            while (MathF.Abs(at - to) > Grain && IsCovered(list, new Vector2(column, at)))
                at += MathF.Sign(to - at) * Grain;
        return at;
    }

    private static bool IsCovered(ScrollView list, Vector2 pixel)
    {
        HitTest.All(pixel, Hits);
        return Hits.FindIndex(hit => hit.Transform.IsBelowOrSame(list.Transform)) > 0;
    }
}
