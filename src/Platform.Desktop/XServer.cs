using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Desktop;

/// <summary>What the window library doesn't tell, straight from the X server.</summary>
internal static partial class XServer
{
    /// <summary>Opens a connection of its own; 0 on systems without X.</summary>
    public static nint Connect()
    {
        try
        {
            return OperatingSystem.IsLinux() ? XOpenDisplay(0) : 0;
        }
        catch (DllNotFoundException)
        {
            return 0;
        }
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);
}
