using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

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

    private static SceneObject? Visit(Canvas canvas, Vector2 screen, List<SceneObject>? hits)
    {
        if (canvas.Transform is not InterfaceRect rect)
            return null;
        for (var at = rect.ParentRect; at is not null; at = at.ParentRect)
            if (at.Parts.Group is { TakesTouches: false })
                return null;
        return Visit(rect, canvas.RayThrough(screen), hits);
    }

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
