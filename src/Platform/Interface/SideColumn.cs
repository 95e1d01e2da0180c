using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Interface;

/// <summary>In a wide window, a column of the interface may stand at the right edge. The 3D view then fills the rest.</summary>
public static class SideColumn
{
    static SideColumn() => StaticState.OnReset(static () => IsUsed = false);

    /// <summary>Stays without effect as long as the window isn't wide.</summary>
    public static bool IsUsed
    {
        get;
        set
        {
            field = value;
            MakeRoom();
        }
    }

    /// <summary>In design units; 0 while there is none.</summary>
    public static float Width => IsUsed && Canvas.IsWindowWide ? Canvas.DesignSize.X : 0;

    /// <summary>Also due whenever the window has another size.</summary>
    internal static void MakeRoom() => ViewEffects.CoveredAside = Width * Canvas.WindowScale / Screen.Width;
}
