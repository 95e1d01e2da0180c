using System.Numerics;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>Measures elements, words and the window on a page: in the coordinates of another element.</summary>
internal static class PageAreas
{
    /// <summary>How far a frame keeps from the edges of the window, so that all of its sides can be seen.</summary>
    private const float EdgeMargin = 6;

    /// <summary>Lays an element over an area of its parent.</summary>
    public static void Cover(this InterfaceRect element, Rect area)
    {
        element.Size = area.Size;
        element.LocalPosition = new Vector3(area.Centre, 0);
    }

    /// <summary>The part of the window in which a frame can lie, in the coordinates of an element.</summary>
    public static Rect RoomForFrames(this InterfaceRect page) => page.WindowArea().GrownBy(-EdgeMargin);

    /// <summary>Cuts the area of a frame to where all of its sides can be seen.</summary>
    public static Rect InWindowOf(this Rect area, InterfaceRect page) => area.CutTo(page.RoomForFrames());

    /// <summary>Where the words of a label can be seen, in the coordinates of an element.</summary>
    public static Rect WordsOn(this Label label, InterfaceRect page)
    {
        var words = label.TextArea;
        var area = page.AreaOf(Rect.FromCorners(label.Rect.LocalToScreen(words.Min), label.Rect.LocalToScreen(words.Max)));
        return label.GetInParents<Mask>() is { } mask ? area.CutTo(mask.Rect.AreaOn(page)) : area;
    }

    /// <summary>The area of an element in the coordinates of another one.</summary>
    public static Rect AreaOn(this InterfaceRect element, InterfaceRect page) => page.AreaOf(element.GetScreenArea());

    /// <summary>The area that an element will have when it has come to rest.</summary>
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

    public static Rect CutTo(this Rect area, Rect view) =>
        Rect.FromCorners(Vector2.Max(area.Min, view.Min), Vector2.Min(area.Max, view.Max));

    private static Rect AreaOf(this InterfaceRect page, Rect pixels)
    {
        page.ScreenToLocal(pixels.Min, out var min);
        page.ScreenToLocal(pixels.Max, out var max);
        return Rect.FromCorners(min, max);
    }
}
