using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Interface;

/// <summary>In a wide window, a column of the interface may stand at the right edge. The 3D view then fills the rest.</summary>
public static class SideColumn
{
    static SideColumn() => StaticState.OnReset(static () => IsUsed = false);

    /// <summary>Has no effect as long as the window isn't wide.</summary>
    public static bool IsUsed
    {
        get;
        set
        {
            field = value;
            MakeRoom();
        }
    }

    /// <summary>Width of the column in design units; 0 while there is none.</summary>
    public static float Width => IsUsed && Canvas.IsWindowWide ? Canvas.DesignSize.X : 0;

    /// <summary>
    /// Leaves the column's part of the window free of the 3D view. Has to be called again whenever the window's size changes.
    /// </summary>
    internal static void MakeRoom() =>
        Screen.ViewArea = new(0, 0, 1 - (InterfaceSystem.IsHidden ? 0 : Width * Canvas.WindowScale / Screen.Width), 1);
}
