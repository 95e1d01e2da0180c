using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Guide;

internal static class Surrounding
{
    /// <summary>A frame keeps this far from the edges of the window, so that all of its sides are seen.</summary>
    private const float EdgeMargin = 6;

    /// <summary>Lays a frame around everything from one thing to another, wherever in the window they are.</summary>
    public static void Surround(this InterfaceRect frame, InterfaceRect one, InterfaceRect other, float margin)
    {
        var (first, last) = (one.GetScreenArea(), other.GetScreenArea());
        var page = frame.ParentRect!;
        page.ScreenToLocal(Vector2.Min(first.Min, last.Min), out var min);
        page.ScreenToLocal(Vector2.Max(first.Max, last.Max), out var max);
        page.ScreenToLocal(Vector2.Zero, out var windowMin);
        page.ScreenToLocal(new Vector2(Screen.Width, Screen.Height), out var windowMax);
        min = Vector2.Max(min - new Vector2(margin), windowMin + new Vector2(EdgeMargin));
        max = Vector2.Min(max + new Vector2(margin), windowMax - new Vector2(EdgeMargin));
        frame.Size = max - min;
        frame.LocalPosition = new Vector3((min + max) / 2, 0);
    }
}
