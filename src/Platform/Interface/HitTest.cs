using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Interface;

/// <summary>An area of the window in which an element takes touches, in pixels from the lower left, and the hole in it.</summary>
internal readonly record struct Touchable(Rect Area, Rect? Opening)
{
    public bool Contains(Vector2 point) => Area.Contains(point) && Opening?.Contains(point) != true;
}

/// <summary>Finds the elements at a window pixel. Invisible ones count, too, as long as they take touches.</summary>
public static class HitTest
{
    /// <summary>The element that a touch at that pixel reaches.</summary>
    public static SceneObject? Foremost(Vector2 screen)
    {
        var canvases = InterfaceSystem.CanvasesInOrder;
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].IsSortedAlone && Visit(canvases[i], screen, null) is { } hit)
                return hit;
        return null;
    }

    /// <summary>Collects all elements at that pixel, front first.</summary>
    public static void All(Vector2 screen, List<SceneObject> hits)
    {
        hits.Clear();
        var canvases = InterfaceSystem.CanvasesInOrder;
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].IsSortedAlone)
                Visit(canvases[i], screen, hits);
    }

    /// <summary>Tells of everything that takes touches now, front first.</summary>
    internal static void CollectTouchables(Action<Touchable, SceneObject> found)
    {
        var canvases = InterfaceSystem.CanvasesInOrder;
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i] is { IsSortedAlone: true, Transform: InterfaceRect rect } && TakesTouchesAround(rect))
                Collect(rect, new Rect(0, 0, Screen.Width, Screen.Height), found);
    }

    private static void Collect(InterfaceRect rect, Rect view, Action<Touchable, SceneObject> found)
    {
        if (rect.Parts.Group is { TakesTouches: false })
            return;
        if (rect.Parts.Mask is not null)
            view = Rect.Common(view, rect.GetTouchArea());
        if (view.IsEmpty)
            return;
        for (int i = rect.ChildCount - 1; i >= 0; i--)
            if (rect[i] is InterfaceRect { IsShownWithParent: true } child)
                Collect(child, view, found);
        if (rect.Parts.Graphic is { TakesTouches: true } graphic && Rect.Common(view, rect.GetTouchArea()) is { IsEmpty: false } area)
            found(new(area, graphic.Opening is { } opening ? rect.GetScreenArea(opening) : null), rect.Object);
    }

    private static bool TakesTouchesAround(InterfaceRect canvas)
    {
        for (var at = canvas.ParentRect; at is not null; at = at.ParentRect)
            if (at.Parts.Group is { TakesTouches: false })
                return false;
        return true;
    }

    private static SceneObject? Visit(Canvas canvas, Vector2 screen, List<SceneObject>? hits) =>
        canvas.Transform is InterfaceRect rect && TakesTouchesAround(rect) ? Visit(rect, canvas.RayThrough(screen), hits) : null;

    /// <summary>Looks for hits from the front to the back: the last child first, the element itself last.</summary>
    private static SceneObject? Visit(InterfaceRect rect, Ray ray, List<SceneObject>? hits)
    {
        if (rect.Parts.Group is { TakesTouches: false })
            return null;
        bool isOver = rect.HitPlane(ray, out var local) && rect.Area.GrownBy(rect.TouchMargin).Contains(local);
        if (rect.Parts.Mask is not null && !isOver)
            return null;
        for (int i = rect.ChildCount - 1; i >= 0; i--)
            if (rect[i] is InterfaceRect child && child.IsShownWithParent && Visit(child, ray, hits) is { } hit)
                return hit;
        if (!isOver || rect.Parts.Graphic is not { TakesTouches: true } graphic || graphic.Opening?.Contains(local) == true)
            return null;
        if (hits is null)
            return rect.Object;
        hits.Add(rect.Object);
        return null;
    }
}
