using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// Marks an element that nothing shines through. Where it fills the lower part of the window, the 3D view behind it isn't drawn.
/// </summary>
public sealed class ViewCover : InterfacePart
{
    protected override void OnLateUpdate()
    {
        var rect = Rect;
        var area = rect.GetScreenArea();
        bool covers = area.X <= 0 && area.Y <= 0 && area.Max.X >= Screen.Width && InterfacePainting.AlphaAbove(rect) >= 1;
        Screen.CoveredBelow = covers ? Math.Clamp(area.Max.Y / Screen.Height, 0, 1) : 0;
    }

    protected override void OnDisabled() => Screen.CoveredBelow = 0;
}
