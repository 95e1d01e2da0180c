using System.Numerics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Guide;

internal static class Surrounding
{
    /// <summary>Lays a frame around everything from one thing to another, wherever in the window they are.</summary>
    public static void Surround(this InterfaceRect frame, InterfaceRect one, InterfaceRect other, float margin)
    {
        var (first, last) = (one.GetScreenArea(), other.GetScreenArea());
        var page = frame.ParentRect!;
        page.ScreenToLocal(Vector2.Min(first.Min, last.Min), out var min);
        page.ScreenToLocal(Vector2.Max(first.Max, last.Max), out var max);
        frame.Size = max - min + new Vector2(2 * margin);
        frame.LocalPosition = new Vector3((min + max) / 2, 0);
    }
}
