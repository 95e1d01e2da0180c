using System.Numerics;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Guide;

internal static class Surrounding
{
    /// <summary>How far a frame keeps from the edges of the window, so that all of its sides can be seen.</summary>
    private const float EdgeMargin = 6;

    /// <summary>Lays a frame around two elements and all that is between them. If they still arrive, it waits where they will rest.</summary>
    public static void Surround(this InterfaceRect frame, InterfaceRect one, InterfaceRect other, Vector2 margin)
    {
        var page = frame.ParentRect!;
        var (both, window) = (Rect.Combine(one.RestingAreaOn(page), other.RestingAreaOn(page)), page.WindowArea().GrownBy(-EdgeMargin));
        var min = Vector2.Max(both.Min - margin, window.Min);
        var max = Vector2.Min(both.Max + margin, window.Max);
        frame.Size = max - min;
        frame.LocalPosition = new Vector3((min + max) / 2, 0);
    }

    /// <summary>The area of an element in the coordinates of another one.</summary>
    public static Rect AreaOn(this InterfaceRect element, InterfaceRect page) => page.AreaOf(element.GetScreenArea());

    /// <summary>The same for an element that may still arrive: where it will rest. Before it is shown, it is there already.</summary>
    public static Rect RestingAreaOn(this InterfaceRect element, InterfaceRect page)
    {
        if (!element.Object.IsActiveInHierarchy || element.GetInParents<IArrival>() is not { IsArriving: true } arrival)
            return element.AreaOn(page);
        arrival.Pose(isAtRest: true);
        var area = element.AreaOn(page);
        arrival.Pose(isAtRest: false);
        return area;
    }

    /// <summary>The area of the window in the coordinates of an element.</summary>
    public static Rect WindowArea(this InterfaceRect page) => page.AreaOf(new Rect(0, 0, Screen.Width, Screen.Height));

    private static Rect AreaOf(this InterfaceRect page, Rect pixels)
    {
        page.ScreenToLocal(pixels.Min, out var min);
        page.ScreenToLocal(pixels.Max, out var max);
        return Rect.FromCorners(min, max);
    }
}
