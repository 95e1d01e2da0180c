using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>The window's drawing area in pixels.</summary>
public static class Screen
{
    static Screen() =>
        StaticState.OnReset(() =>
        {
            Resize(720, 1280);
            IsFull = false;
            StaysOn = false;
            IsComplete = true;
            StandsStill = false;
            ViewArea = new(0, 0, 1, 1);
            CoveredBelow = 0;
        });

    /// <summary>The game has a window. Without one, things that only look good needn't be made.</summary>
    [NeedsNoReset]
    public static bool IsWatched { get; internal set; }

    /// <summary>False while pictures in the interface are still being made.</summary>
    public static bool IsComplete { get; internal set; } = true;

    /// <summary>Nothing moves, so a long frame disturbs nobody and missing pictures can be made at once.</summary>
    public static bool StandsStill { get; set; }

    /// <summary>The window fills the display, or does so from the next frame on. The player's key changes it, too.</summary>
    public static bool IsFull { get; set; }

    /// <summary>The system neither dims nor locks the display while the game runs and isn't put away.</summary>
    public static bool StaysOn { get; set; }

    public static int Width { get; private set; } = 720;

    public static int Height { get; private set; } = 1280;

    /// <summary>The part of the window that nothing covers; on a desktop all of it.</summary>
    public static Rect SafeArea => new(0, 0, Width, Height);

    /// <summary>
    /// The part of the window, 0 to 1 from the lower left, that the interface leaves to the 3D view. All cameras share it.
    /// </summary>
    public static Rect ViewArea { get; internal set; } = new(0, 0, 1, 1);

    /// <summary>The lower part of the window, 0 to 1, in which the interface hides the 3D view.</summary>
    internal static float CoveredBelow { get; set; }

    /// <summary>Width and height of each display of this machine.</summary>
    [NeedsNoReset]
    public static IReadOnlyList<(int Width, int Height)> Displays { get; internal set; } = [];

    internal static void Resize(int width, int height)
    {
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
    }
}
